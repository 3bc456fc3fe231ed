// The opening movie of the start.
#pragma once

#include "core/util/singleton.h"

class CanvasGroup;
class RawImage;
class VideoPlayer;

// Plays a file into a picture.
class AppVideoPlayer : public Component {
public:
    Ref<RawImage> TargetImage;
    bool Loop = false;
    bool useSpecialPlayBackSpeed = false;
    float ForcePlayBackSpeed = 1;

    void StartPlay(const std::string& url);
    void Stop();
    bool IsPlaying() const;
    void updateVolume(float volume);  // nothing calls it
    void OnLateStep() override;

private:
    VideoPlayer& Player();

    Ref<VideoPlayer> player;
};

// Knows which movie it is, and fades it in and out. Without a name nothing plays.
class GameVideoPlayer : public Component {
public:
    static inline Ref<GameVideoPlayer> Instance;

    Ref<AppVideoPlayer> VideoPlayer;
    std::string movieName;  // below the shipped folder

    void FadeIn();
    void StartVideo();
    bool IsPlaying() const { return VideoPlayer->IsPlaying(); }
    void HideVideo();
    void ShowVideo();  // begins at once
    void StopVideo();

    void OnWake() override { Instance = this; }

private:
    bool isFading = false;
};
