// The 44 channels of the story library's sounds: music, jingle, effects, voices, and the sound of its movies.
#pragma once

#include "audio/audio_type.h"

class AudioManager : public SerializedTovixSingleton<AudioManager> {
public:
    static constexpr int MovieChannel = 43;
    static inline bool LogEnabled = false;
    static inline bool Enabled = true;  // else it neither plays nor reports
    static inline float VolumeBoost = 2;

    void ResvMessage(const AudioType::Media::MediaInfo& mes);
    Ref<AudioSource> VideoAudioSource() const { return &audio_.at(MovieChannel)->Source(); }

    void OnFirstWake() override;
    void OnFrame() override;

private:
    std::vector<Ref<AudioType>> audio_;  // by channel
};
