// Sounds, and the device on which they are heard.
//
// Without a sound device, and on the virtual clock, they are mixed into memory. Their positions then advance with
// the clock all the same.
#pragma once

#include "engine/objects/asset.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <span>
#include <vector>

// A tune, an effect, a voice. A long one is decoded while it plays, the others when they are loaded.
class Sound : public Asset {
public:
    Sound() = default;
    Sound(int rate, int channels, std::vector<std::int16_t> samples);
    ~Sound() override;

    int Rate() const { return rate; }          // samples a second
    int Channels() const { return channels; }  // 1 or 2
    int Samples() const { return length; }     // for each channel
    float Length() const { return rate ? static_cast<float>(length) / static_cast<float>(rate) : 0; }  // seconds

    void OnLoad(AssetBytes bytes) override;  // Ogg, FLAC or WAV

private:
    friend class AudioSource;

    unsigned Buffer();               // made when it is loaded, or at the first use
    Sound* Stretched(float factor);  // in the same tone; none of a long one

    int rate = 0, channels = 0, length = 0;
    AssetBytes file;                    // of a tune
    std::vector<std::int16_t> samples;  // a long one lets them go when the buffer is made
    std::map<float, std::unique_ptr<Sound>> stretched;
    unsigned buffer = 0;
};

// Opens the sound device, or does without. To be called when it is settled whether the clock is virtual. Further calls
// do nothing.
void StartSound();
void StepSound();  // one frame's share of it

// What was mixed into memory in this frame: left and right in turn, 44100 times a second. Empty with a real device.
std::span<const float> MixedSound();
inline std::function<void(std::span<const float>)> HearSound;  // is given each frame's mix
