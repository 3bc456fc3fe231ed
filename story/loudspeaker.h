// Has the game play recordings on its channels. An empty name stops the channel.
#pragma once

#include "story/frame.h"

namespace Story {

class Loudspeaker {
public:
    static constexpr int movieChannel = 43;

    void Music(Frame& frame, const std::string& name) { Play(frame, musicChannel, name); }
    void RestMusic(Frame& frame, bool rests);  // and later goes on where it was
    void Voice(Frame& frame, const std::string& name) { Play(frame, voiceChannel, name); }
    void Movie(Frame& frame, const std::string& name) { Play(frame, movieChannel, name); }
    void Effect(Frame& frame, const std::string& name) {
        Play(frame, firstEffectChannel + effectsPlayed++ % effectChannels, name);
    }

private:
    static constexpr int musicChannel = 0, firstEffectChannel = 3, effectChannels = 24, voiceChannel = 35;

    static void Play(Frame& frame, int channel, const std::string& name);

    int effectsPlayed = 0;
};

}  // namespace Story
