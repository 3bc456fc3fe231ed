/*
 * Runs the player of the opening film through fade-in, playing, hiding and stopping, on a virtual
 * clock that moves 0.05 seconds a frame. The film is written to a temporary folder that stands in
 * for the shipped files, so names are looked up there. Play counts the frames until the film
 * begins and until it ends, and the tests compare these counts with the expected times.
 */
#include "boot/boot_movie.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/draw/canvas_group.h"
#include "engine/draw/raw_image.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/jobs.h"
#include "engine/services/paths.h"
#include "engine/sound/audio_source.h"
#include "engine/sound/sound.h"
#include "tests/engine/movie/movie_file.h"
#include "tests/temp_folder.h"

class BootMovieTest : public testing::Test {
protected:
    BootMovieTest() {
        Time::UseVirtualClock(0.05);
        StartSound();
        Paths::SetShipped(folder.path);
        MovieFile(folder / "opening", 20);  // a second
        Object& screen = *Object::Create("Movie");
        screen.Add<CanvasGroup>();
        movie.VideoPlayer = screen.Add<AppVideoPlayer>();
        movie.VideoPlayer->TargetImage = screen.Add<RawImage>();
    }
    // Frames of the clock from the fade-in to the beginning, and to the end.
    std::pair<int, int> Play() {
        movie.FadeIn();
        // The limits of 30 and 60 frames keep a film that does not begin or end from hanging the
        // test.
        int begin = 0, end = 0;
        while (!movie.IsPlaying() && begin < 30) World::Frame(), ++begin;
        movie.FadeIn();  // changes nothing
        while (movie.IsPlaying() && end < 60) World::Frame(), ++end;
        return {begin, end};
    }

    const TempFolder folder;
    GameVideoPlayer& movie = *Object::Create("Opening")->Add<GameVideoPlayer>();
};

TEST_F(BootMovieTest, PlaysAsFastAsTheGameRuns) {
    movie.movieName = "opening";
    const auto [begin, length] = Play();
    // Ten frames of 0.05 seconds make half a second before the film begins.
    EXPECT_NEAR(begin, 10, 2);
    EXPECT_NEAR(length, 20, 3);
    movie.HideVideo();

    Time::SetScale(4);
    const auto [fastBegin, fastLength] = Play();
    // At four times the speed the twenty frames of film pass in about five.
    EXPECT_NEAR(fastLength, 5, 3);
}

// The 30 is the limit in Play: the film had not begun by then.
TEST_F(BootMovieTest, WithoutANameNothingPlays) { EXPECT_EQ(Play(), std::pair(30, 0)); }

TEST_F(BootMovieTest, AFilmThatCannotBeReadKeepsNobodyWaiting) {
    std::ofstream(folder / "broken") << "no film";
    for (const char* name : {"missing", "broken"}) {
        SCOPED_TRACE(name);
        movie.movieName = name;
        // A film that fails has to be over sooner than the twenty frames of a real one.
        EXPECT_LT(Play().second, 20);
        EXPECT_FALSE(movie.IsPlaying());
        movie.HideVideo();
    }
}

TEST_F(BootMovieTest, ShowsAtOnceAndStops) {
    movie.movieName = "opening";
    const auto player = movie.VideoPlayer;
    // The source is added late, and the player still has to find it for the volume below.
    const auto sound = player->GetObject().Add<AudioSource>();
    movie.ShowVideo();
    EXPECT_TRUE(movie.IsPlaying());
    EXPECT_TRUE(player->TargetImage->IsSwitchedOn());
    player->updateVolume(0.25f);
    EXPECT_EQ(sound->Volume(), 0.25f);

    movie.StopVideo();
    EXPECT_FALSE(movie.IsPlaying());
    EXPECT_FALSE(player->TargetImage->IsSwitchedOn());
}
