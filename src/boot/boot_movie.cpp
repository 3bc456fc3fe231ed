/*
 * Plays a shipped movie file into a texture that a picture on the screen shows. GameVideoPlayer
 * chooses the file and the fades and leaves the playing to AppVideoPlayer, which adds its
 * VideoPlayer when first needed. FadeIn starts the film after half a second, ShowVideo at once;
 * both go through StartVideo.
 */
#include "boot/boot_movie.h"

#include "core/util/promise_ex.h"
#include "engine/animation/tween.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/raw_image.h"
#include "engine/movie/video_player.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/services/paths.h"

DESCRIBE(AppVideoPlayer) {
    c.Base<Component>();
    c.Field("TargetImage", &AppVideoPlayer::TargetImage);
    c.Field("Loop", &AppVideoPlayer::Loop);
    c.Field("UseSpecialPlayBackSpeed", &AppVideoPlayer::useSpecialPlayBackSpeed);
    c.Field("ForcePlayBackSpeed", &AppVideoPlayer::ForcePlayBackSpeed);
}
DESCRIBE(GameVideoPlayer) {
    c.Base<Component>();
    c.Field("VideoPlayer", &GameVideoPlayer::VideoPlayer);
    c.Field("MovieName", &GameVideoPlayer::movieName);
    c.Operation("ShowVideo", &GameVideoPlayer::ShowVideo);
    c.Operation("StopVideo", &GameVideoPlayer::StopVideo);
}

VideoPlayer& AppVideoPlayer::Player() {
    if (!player) player = GetObject().Add<VideoPlayer>();
    return *player;
}

void AppVideoPlayer::StartPlay(const std::string& url) {
    VideoPlayer& movie = Player();
    movie.Url = url;
    movie.Loop = Loop;
    movie.Target = Texture::ToDrawInto(1280, 720);
    TargetImage->Texture = movie.Target;
    // The picture starts out clear and turns white, which is untinted, within a second.
    TargetImage->Color = Color::Clear();
    movie.Play();
    Tween::Color(TargetImage, Color::White(), 1);
}

void AppVideoPlayer::Stop() { Player().Stop(); }

bool AppVideoPlayer::IsPlaying() const { return player && player->IsPlaying(); }

void AppVideoPlayer::updateVolume(float volume) {
    if (const auto sound = Get<AudioSource>()) sound->SetVolume(volume);
}

void AppVideoPlayer::OnLateStep() {
    // Set anew on each late step, so the film follows changes of the game's time scale unless a
    // speed of its own is forced.
    if (player) player->Speed = useSpecialPlayBackSpeed ? ForcePlayBackSpeed : Time::Scale();
}

void GameVideoPlayer::FadeIn() {
    // A second call while the first fade is under way does nothing; StartVideo and StopVideo allow
    // it again.
    if (std::exchange(isFading, true)) return;
    VideoPlayer->TargetImage->SetSwitchedOn(true);
    const auto group = VideoPlayer->Get<CanvasGroup>();
    group->Alpha = 0;
    Tween::Alpha(group, 1, 1);
    // The component may be gone when the half second is over, hence the check of the reference.
    PromiseEx::Delay(0.5f).Then(this, [player = Ref(this)] {
        if (player) player->StartVideo();
    });
}

void GameVideoPlayer::StartVideo() {
    if (movieName.empty()) return;
    VideoPlayer->Get<CanvasGroup>()->Alpha = 1;
    VideoPlayer->StartPlay((Paths::Shipped() / movieName).string());
    isFading = false;
}

void GameVideoPlayer::HideVideo() {
    // Ends all tweens, not just those of the movie, so that no running fade raises the alpha
    // again.
    Tween::KillAll();
    VideoPlayer->Get<CanvasGroup>()->Alpha = 0;
    VideoPlayer->TargetImage->SetSwitchedOn(false);
    VideoPlayer->Stop();
}

void GameVideoPlayer::ShowVideo() {
    const auto group = VideoPlayer->Get<CanvasGroup>();
    group->Alpha = 0;
    // Must come before the new fade, which it would otherwise end too.
    Tween::KillAll();
    Tween::Alpha(group, 1, 2);
    VideoPlayer->TargetImage->SetSwitchedOn(true);
    StartVideo();
}

void GameVideoPlayer::StopVideo() {
    isFading = false;
    VideoPlayer->Stop();
    VideoPlayer->TargetImage->SetSwitchedOn(false);
}
