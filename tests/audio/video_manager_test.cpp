// Movies for the story library, with what it is told about them.
#include "audio/video_manager.h"

#include "audio/audio_manager.h"
#include "audio_fixture.h"
#include "core/game_setting.h"
#include "engine/draw/raw_image.h"
#include "engine/draw/screen.h"
#include "engine/draw/texture.h"
#include "engine/movie/video_player.h"
#include "engine/services/local_file.h"
#include "tests/engine/movie/movie_file.h"

namespace {

using Media = Msg::MediaList::Types;

// The manager is fed messages directly, and the tests look at the player for the picture and at
// the audio manager's video source for the sound. The bundles hold the same film under different
// names, so the name of the clip tells which one was chosen.
class VideoManagerTest : public AudioFixture {
protected:
    void SetUp() override {
        AudioFixture::SetUp();
        MovieFile(folder / "movie.mkv", 20);  // a second
        for (const char* movie : {"all/movie/movie_04", "us/movie/movie_03", "jp/movie/movie_01_bgm"}) {
            const std::string name = ResourceCache::AssetName(movie);
            std::filesystem::create_directories((folder / movie).parent_path());
            ReplaceFile(folder / (std::string(movie) + ".ab"),
                        WriteBundle({{"Movie", name, Data::Map(), ReadFile(folder / "movie.mkv")}}));
        }
        // movie_01_bgm has its picture in the Japanese folder but its sound in the common one, so
        // the two have to be looked up separately.
        for (const char* sound :
             {"all/sound/movie/movie_04", "us/sound/movie/movie_03", "all/sound/movie/movie_01_bgm"}) {
            AddSound(sound);
        }
        // The sound of a movie comes from this manager, which the tests reach through its static
        // Instance.
        Object::Create("channels")->Add<AudioManager>();
        Object& screen = *Object::Create("screen", nullptr, false);
        player = screen.Add<VideoPlayer>();
        screen.Add<RawImage>();
        // The object starts inactive so that the player and the handler are in place before the
        // manager comes to life. The screen stays inactive, and playing a movie has to switch it
        // on.
        Object& object = *Object::Create("movies", nullptr, false);
        manager = object.Add<VideoManager>();
        manager->videoPlayer = player;
        manager->OnVideoFinished.Add(nullptr, [this] { ++finished; });
        object.SetActive(true);
    }

    void Send(Media::MediaItemCommand command, const std::string& file = "") const {
        Media::MediaInfo info;
        info.Channel = AudioManager::MovieChannel;
        info.Command = command;
        info.FilePath = file;
        manager->ResvMessage(info);
    }
    // The clip is touched only while the player runs, so a paused or absent movie both read as an
    // empty name.
    std::string Shown() const { return player->IsPlaying() ? player->Clip->Name : ""; }

    Ref<VideoManager> manager;
    Ref<VideoPlayer> player;
    int finished = 0;
};

TEST_F(VideoManagerTest, PlaysPictureAndSoundToTheEnd) {
    Send(Media::MediaItemCommandPlay, "movie_04.mp4");
    // Eight frames are enough to load and prepare the movie but too few to finish its twenty
    // frames. Many tests here rely on that.
    Frames(8);
    EXPECT_EQ(Shown(), "movie_04");
    EXPECT_TRUE(player->GetObject().IsActive());
    EXPECT_EQ(Playing(AudioManager::Instance->VideoAudioSource()), "movie_04");
    EXPECT_EQ(finished, 0);
    Frames(25);
    EXPECT_EQ(finished, 1);
    // The screen is switched off some time after the end is reported, not necessarily in the same
    // frame.
    Frames(40);
    EXPECT_FALSE(player->GetObject().IsActive());
}

TEST_F(VideoManagerTest, RestsWhileTheWindowIsHidden) {
    const auto sound = AudioManager::Instance->VideoAudioSource();
    // With 0 the window is hidden before loading has finished, so the movie has to hold back its
    // start and not just pause.
    for (const int before : {8, 0}) {  // it plays already, or would begin meanwhile
        SCOPED_TRACE(before);
        finished = 0;
        Send(Media::MediaItemCommandPlay, "movie_04.mp4");
        Frames(before);
        manager->Rest(true);
        // Forty frames would outlast the movie if its clock went on, so no end may be counted
        // here.
        Frames(40);
        EXPECT_EQ(Shown() + Playing(sound), "");
        EXPECT_EQ(finished, 0);
        manager->Rest(false);
        Frames(1);
        EXPECT_EQ(Shown() + Playing(sound), "movie_04movie_04");
        Frames(40);
        EXPECT_EQ(finished, 1);
    }
}

TEST_F(VideoManagerTest, ChoosesTheLanguage) {
    GameSetting::TextLang = Master::LangType::Us;
    // With English text movie_03 comes from the English folder. For movie_1 the number is filled
    // up to 01 and the Japanese film serves, as there is no English one. movie_04 is common to
    // both.
    const std::pair<const char*, const char*> cases[] = {
        {"movie_03.mp4", "movie_03"}, {"movie_1", "movie_01_bgm"}, {"movie_04.mp4", "movie_04"}};
    for (const auto& [file, movie] : cases) {
        Send(Media::MediaItemCommandPlay, file);
        Frames(8);
        EXPECT_EQ(Shown(), movie);
    }
}

TEST_F(VideoManagerTest, ALateStopSparesTheNextMovie) {
    Send(Media::MediaItemCommandPlay, "movie_04.mp4");
    Frames(8);
    Send(Media::MediaItemCommandStop);
    // The sound goes silent within the stop itself, while the picture may stay a few frames
    // longer.
    EXPECT_EQ(Playing(AudioManager::Instance->VideoAudioSource()), "");
    Frames(5);
    // The stop is still being carried out when this movie is asked for, and what is left of it
    // must not end the new one. The single end counted below belongs to this second movie.
    Send(Media::MediaItemCommandPlay, "movie_04.mp4");
    Frames(10);
    EXPECT_EQ(Shown(), "movie_04");
    Frames(40);
    EXPECT_EQ(finished, 1);

    for (int frames = 0; frames < 8; ++frames) {  // still loading, or being prepared
        Send(Media::MediaItemCommandPlay, "movie_04.mp4");
        Frames(frames);
        // A stop before the first picture must keep the movie from appearing at all. After it, the
        // picture is still running four frames later and gone after forty more.
        const bool hasBegun = !Shown().empty();
        Send(Media::MediaItemCommandStop);
        Frames(4);
        EXPECT_EQ(!Shown().empty(), hasBegun) << "after " << frames << " frames";
        Frames(40);
        EXPECT_EQ(Shown(), "");
    }
    Send(Media::MediaItemCommandPlay, "movie_05.mp4");  // there is none
    Frames(4);
    EXPECT_EQ(errors.size(), 1u);

    Send(Media::MediaItemCommandPlay, "movie_04.mp4");
    Frames(10);
    Send(Media::MediaItemCommandStop);
    // The new request takes the place of the stop that is under way, and its load fails. The old
    // picture has to go all the same.
    Send(Media::MediaItemCommandPlay, "movie_05.mp4");
    Frames(40);
    EXPECT_EQ(Shown(), "") << "a missing movie leaves the one before it on the screen";
}

TEST_F(VideoManagerTest, TheEndOfAMovieSparesTheNextOne) {
    Send(Media::MediaItemCommandPlay, "movie_04.mp4");
    Frames(8);
    Send(Media::MediaItemCommandPlay, "movie_01.mp4");
    // The end of the old movie is raised by hand after the new one was asked for. It must neither
    // stop the new movie nor count as its end.
    player->EndReached.Raise();  // while that one is loaded, which a test's clock waits for
    Frames(8);
    EXPECT_EQ(Shown(), "movie_01_bgm");
    EXPECT_EQ(finished, 0);

    Frames(20);
    EXPECT_EQ(finished, 1);
    // The flag is static, so it is up just for this one message. A movie that is refused still has
    // to clear the screen of the one before.
    VideoManager::DisableMovie = true;
    Send(Media::MediaItemCommandPlay, "movie_04.mp4");
    VideoManager::DisableMovie = false;
    Frames(40);
    EXPECT_FALSE(player->GetObject().IsActive()) << "the last picture stays on the screen";
}

TEST_F(VideoManagerTest, ThePictureFollowsTheWindow) {
    const auto shown = [this] { return player->Get<RawImage>()->Texture->Size(); };
    Send(Media::MediaItemCommandPlay, "movie_04.mp4");
    Frames(8);
    const Vector2 movie(player->Clip->Width(), player->Clip->Height());
    // The picture takes the shape of the window, shrunk until the film just fits at its own size.
    // A window 4 times as wide and 2 times as high is divided by 2, the smaller factor, which
    // leaves 2 by 1. Strips already smaller than the film in one direction are not changed.
    const std::pair<Vector2, Vector2> cases[] = {
        {movie * 4.0f, movie},
        {movie * Vector2(4, 2), movie * Vector2(2, 1)},
        {{1500, 1}, {1500, 1}},
        {{1, 900}, {1, 900}},
    };
    for (const auto& [window, size] : cases) {
        Screen::SetWindowSize(int(window.x), int(window.y));
        Frames(1);
        EXPECT_EQ(shown(), size) << window.x << " x " << window.y;
    }
    // The window size outlives the test, so later ones are given a usual one again.
    Screen::SetWindowSize(1920, 1080);
}

TEST_F(VideoManagerTest, PictureAndSoundRestTogether) {
    const auto sound = AudioManager::Instance->VideoAudioSource();
    // A pause without a movie must do no harm and must not hold up the next one.
    manager->SetPause(false, true);  // there is no movie
    Send(Media::MediaItemCommandPlay, "movie_04.mp4");
    Frames(8);
    // Despite its name this is false while the movie runs, and true once SetPause was called with
    // true as its first argument.
    EXPECT_FALSE(manager->IfPlaying());
    manager->SetPause(true, true);
    Frames(40);
    EXPECT_EQ(Shown() + Playing(sound), "");
    EXPECT_EQ(finished, 0);
    EXPECT_TRUE(manager->IfPlaying());
    // Picture and sound go on within the call, without a frame.
    manager->SetPause(true, false);
    EXPECT_EQ(Shown(), "movie_04");
    EXPECT_EQ(Playing(sound), "movie_04");

    manager->SetPause(false, false);
    Send(Media::MediaItemCommandStop);
    manager->Play();
    EXPECT_FALSE(manager->IfPlaying());
    EXPECT_EQ(Shown(), "") << "a movie that was stopped goes on";
}

}  // namespace
