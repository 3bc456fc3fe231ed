/*
 * Turns the library's media messages into film playback and reports back when a film waits, plays
 * or is over. A play message loads the picture and sound bundles, Prepare hands both to the
 * player, and the player's Prepared event leads to Begin, which reports and starts. The end of the
 * film goes through Finish, which raises OnVideoFinished. Loading and stopping both raise
 * `request`, and each delayed step compares the number it took along with the present one, so that
 * a late step can't disturb a newer film.
 */
#include "audio/video_manager.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "audio/audio_manager.h"
#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "core/outbox.h"
#include "core/util/promise_ex.h"
#include "core/util/text.h"
#include "engine/draw/raw_image.h"
#include "engine/draw/screen.h"
#include "engine/draw/texture.h"
#include "engine/movie/video_player.h"

using Status = Msg::MediaStatusList::Types;

DESCRIBE(VideoManager) {
    c.Base<Component>();
    c.Field("openingMovieClip", &VideoManager::openingMovieClip);
    c.Field("videoPlayer", &VideoManager::videoPlayer);
    c.Field("OnVideoFinished", &VideoManager::OnVideoFinished);
    c.Operation("OnVideoFinish", &VideoManager::OnVideoFinish);
    c.Operation("Play", &VideoManager::Play);
    c.Operation("Pause", &VideoManager::Pause);
    c.Static("DisableMovie", &VideoManager::DisableMovie);
    c.Static("LogEnabled", &VideoManager::LogEnabled);
}

namespace {

constexpr const char* logo = "boot/movie_logo.mp4";
constexpr int framesToPlaying = 10;
constexpr int framesToTheEnd = 30;  // a stopped movie stands still that long

// Movies whose pictures, and whose sounds, exist in more than one language.
constexpr int spokenPictures[] = {0,  1,  2,  3,  5,  8,  9,  10, 11, 12, 13, 14, 15,
                                  16, 17, 19, 34, 35, 36, 37, 38, 42, 46, 56, 61};
constexpr int spokenSounds[] = {3, 33};

template <class... Args>
void LogStep(fmt::format_string<Args...> format, Args&&... args) {
    if (VideoManager::LogEnabled) Log::Write(Log::Level::Info, fmt::format(format, std::forward<Args>(args)...));
}

// As it was recorded at the music's usual level, and less as the player turns the music down.
float FilmVolume() {
    const auto sound = AudioSystem::Instance;
    // With a usual level of 0.6 and the music at 0.3 the factor is 0.5. Without a sound system, or
    // with a usual level of zero, it is 1, which also avoids dividing by zero.
    const float level = sound && sound->defaultBgmVolume > 0 ? sound->mainBGMVolume / sound->defaultBgmVolume : 1;
    return level / AudioSource::Loudness;
}

// Reads the digits between the first underscore and the next dot or underscore: "movie_07.mp4"
// gives 7. The whole path is split, so an underscore in a folder's name would count too. Without a
// number the result is -1, which is in neither table.
int NumberOf(const std::string& filePath) {
    const auto parts = Split(filePath, "_");
    return parts.size() < 2 ? -1 : ParseNumber<int>(parts[1].substr(0, parts[1].find('.'))).value_or(-1);
}

}  // namespace

void VideoManager::OnFirstWake() {
    videoPlayer->Prepared.Add(this, [this] { Begin(); });
    videoPlayer->EndReached.Add(this, [this] {
        if (!isLoading) Finish();  // else the next one takes its place
    });
    videoPlayer->Failed.Add(this, [this](const std::string& reason) {
        Log::Error("[VideoManager] Error:{0}", reason);
        Stop();
        OnVideoFinish();
    });
    videoPlayer->GetObject().SetActive(false);
}

// Preload fetches nothing and only answers that the film waits. A stop command sends no report of
// its own and doesn't raise OnVideoFinished; that is left to films that end or fail.
void VideoManager::ResvMessage(const Media::MediaInfo& mes) {
    LogStep("[VideoManager] filePath:`{0}` cmd:{1}", mes.FilePath, EnumName(mes.Command));
    if (mes.Command == Media::MediaItemCommandPreload) Report(Status::MediaItemStatusPlaywait, false);
    if (mes.Command == Media::MediaItemCommandPlay) LoadAsset(mes.FilePath);
    if (mes.Command == Media::MediaItemCommandStop) {
        AudioManager::Instance->VideoAudioSource()->Pause();  // a tune may follow at once
        Stop();
        ReleaseVideo();
    }
}

VideoManager::Names VideoManager::NamesOf(const std::string& filePath) {
    const int number = NumberOf(filePath);
    const bool isJapanese = GameSetting::TextLang == Master::LangType::Ja;
    // For movie_05 the picture comes from "jp/movie/movie_05" with Japanese texts and from
    // "us/movie/movie_05" with others, while its sound is "all/sound/movie/movie_05" for both.
    // This must come before the case of the opening, which overrides the language found here.
    const auto isSpoken = [&](const auto& movies) { return std::ranges::find(movies, number) != std::end(movies); };
    std::string asset = fmt::format("movie_{0:02}", number);
    std::string language = !isSpoken(spokenPictures) ? "all" : isJapanese ? "jp" : "us";
    if (number == 1) {  // the opening has its own name, and is always sung in Japanese
        language = "jp";
        asset = GameSetting::UseAlternateOpeningSong && isJapanese ? "movie_01_bgm2" : "movie_01_bgm";
    }
    return {fmt::format("{0}/movie/{1}", language, asset),
            fmt::format("{0}/sound/movie/{1}", isSpoken(spokenSounds) && !isJapanese ? "us" : "all", asset), asset};
}

void VideoManager::LoadAsset(const std::string& filePath) {
    if (filePath.empty()) return;
    // From here on the delayed part of an earlier Stop does nothing, so the old picture stays
    // until the new film replaces it. Bundles still on their way for an earlier request are
    // dropped when they arrive.
    ++request;
    isPlaying = false;
    ReleaseVideo();
    if (DisableMovie) {
        Stop();
        return OnVideoFinish();
    }
    // Set before the bundles are asked for: if the previous film ends meanwhile, Finish would call
    // Stop, raise `request` and so throw away this load.
    isLoading = true;
    const Names names = NamesOf(filePath);
    const auto giveUp = [this, current = request](const std::string& reason) {
        Log::Error("[VideoManager] Error:{0}", reason);
        // The error of an outdated load is logged but must not reach Stop, which would cancel the
        // newer film.
        if (current != request) return;
        Stop();  // the one before it may still stand on the screen
        OnVideoFinish();
    };
    try {
        if (filePath == logo) {
            LogStep("[VideoManager] LoadAsset : AvantTitle");
            return Prepare(openingMovieClip, true);
        }
        // Both loads begin before either is waited for, and playback needs both.
        const auto video = ResourceCache::LoadBundle(names.video), sound = ResourceCache::LoadBundle(names.sound);
        All<ResourceCache::Entry>({video, sound})
            .Then(this,
                  [=, this, current = request] {
                      if (current != request) return;
                      // The references are kept until ReleaseVideo, so the bundles stay counted as
                      // in use while the film plays.
                      videoClipAb_ = {*video.Value()};
                      soundClipAb_ = {*sound.Value()};
                      const auto source = AudioManager::Instance->VideoAudioSource();
                      source->SetClip((*sound.Value())->LoadAsset<Sound>(names.asset));
                      Prepare((*video.Value())->LoadAsset<Movie>(names.asset), false);
                  })
            .Catch(this, [giveUp](std::exception_ptr error) { giveUp(MessageOf(error)); });
    } catch (const std::runtime_error& error) {
        // Catches what is thrown before the promise takes over, such as Prepare finding no logo
        // clip.
        giveUp(error.what());
    }
}

// In the window's proportions, which the movie's need not be: the rest stays black. It never has more pixels than the
// window, however flat that is.
static std::shared_ptr<Texture> ScreenFor(const Movie& movie, Vector2 window) {
    const Vector2 size(movie.Width(), movie.Height());
    // The larger ratio lets the whole movie fit without shrinking. A 1280x720 movie in a 2400x1080
    // window gets max(0.53, 0.67), thus 1600x720 with room at the sides; in an 800x600 window the
    // ratio 1.6 is cut to 1, thus 800x600.
    const Vector2 whole = window * std::min(std::max(size.x / window.x, size.y / window.y), 1.0f);
    const int width = std::lround(whole.x), height = std::lround(whole.y);
    return Texture::FromPixels(width, height, std::vector<std::uint8_t>(size_t(width) * height * 4));
}

// Needs the clip to be set, since its size decides the size of the target.
void VideoManager::FitToWindow() {
    window = Screen::Size();
    videoPlayer->Target = ScreenFor(*videoPlayer->Clip, window);
    videoPlayer->Get<RawImage>()->Texture = videoPlayer->Target;
}

void VideoManager::OnFrame() {
    // A paused film isn't refitted at once. `window` keeps the old size, so the difference is
    // noticed when it plays again.
    if (videoPlayer->IsPlaying() && window != Screen::Size()) FitToWindow();
}

void VideoManager::Prepare(std::shared_ptr<Movie> movie, bool ownSound) {
    if (!movie) throw std::runtime_error("there is no such movie");
    videoPlayer->GetObject().SetActive(true);
    videoPlayer->Clip = std::move(movie);
    FitToWindow();
    videoPlayer->OwnSound = ownSound;
    videoPlayer->Output = AudioManager::Instance->VideoAudioSource();
    videoPlayer->Output->SetVolume(FilmVolume());
    // Marks this film as the one that Begin and Play may start. It must be set before the player
    // prepares, as Begin compares it when Prepared is raised.
    prepared = request;
    isLoading = false;
    videoPlayer->Prepare();
}

void VideoManager::Begin() {
    if (prepared != request) return;  // it was stopped before it began
    // Reported even if the window is hidden and Play only makes a note to start later.
    Report(Status::MediaItemStatusPlaying, true);
    Play();
    PromiseEx::DelayFrame(framesToPlaying).Then(this, [this, current = request] {
        if (current == request) isPlaying = true;
    });
}

// Does nothing once a stop or a newer load has raised `request`. While resting it only remembers
// that the film should play, and Rest(false) then starts it.
void VideoManager::Play() {
    if (prepared != request || !videoPlayer->IsPrepared()) return;
    playsAfterRest = isResting;
    if (isResting) return;
    videoPlayer->Play();
    if (!videoPlayer->OwnSound) AudioManager::Instance->VideoAudioSource()->Play();
}

void VideoManager::Pause() {
    videoPlayer->Pause();
    if (!videoPlayer->OwnSound) AudioManager::Instance->VideoAudioSource()->Pause();
}

void VideoManager::Rest(bool rest) {
    // Must change before Play is called below, because Play reads it. Only a film that was playing
    // when the rest began, or wanted to begin during it, goes on afterwards.
    isResting = rest;
    if (!rest) {
        if (playsAfterRest) Play();
    } else if ((playsAfterRest = videoPlayer->IsPlaying())) {
        Pause();
    }
}

// With `toggle` the present state is reversed; otherwise `play` true plays and false pauses.
void VideoManager::SetPause(bool toggle, bool play) {
    if (!videoPlayer->IsEnabled()) return;
    (toggle ? !videoPlayer->IsPlaying() : play) ? Play() : Pause();
}

void VideoManager::Finish() {
    LogStep("[VideoManager] Finish");
    Stop();
    ReleaseVideo();
    OnVideoFinished.Raise();
}

void VideoManager::Stop() {
    LogStep("[VideoManager] Stop");
    isPlaying = isLoading = false;
    // Raising `request` here at once cancels pending loads, starts and earlier stops. The player
    // itself is stopped 30 frames later, and not at all if another film or stop came in between.
    PromiseEx::DelayFrame(framesToTheEnd).Then(this, [this, current = ++request] {
        if (current != request) return;  // another movie has begun
        videoPlayer->Stop();
        AudioManager::Instance->VideoAudioSource()->Stop();
        videoPlayer->GetObject().SetActive(false);
    });
}

void VideoManager::ReleaseVideo() {
    LogStep("[VideoManager] ReleaseVideo");
    videoClipAb_.Release("Video");
    soundClipAb_.Release("Sound");
}

void VideoManager::HeldBundle::Release(std::string_view kind) {
    // An empty holder is left alone, so releasing twice does no harm. The reference goes before
    // the entry, since the entry is still needed to log the count after the release.
    if (!entry) return;
    LogStep("[VideoManager] ReleaseVideo : Before {} RefCount = {}", kind, entry->RefCount);
    reference = {};
    LogStep("[VideoManager] ReleaseVideo : After {} RefCount = {}", kind, entry->RefCount);
    entry = nullptr;
}

void VideoManager::OnVideoFinish() { Report(Status::MediaItemStatusPlayend, true); }

void VideoManager::Report(Status::MediaItemStatus status, bool played) {
    auto report = std::make_shared<Msg::MediaStatusList>();
    report->Channel = AudioManager::MovieChannel;
    report->Status = status;
    report->Played = played;
    report->Ready = true;
    Outbox::Send(std::move(report));
}
