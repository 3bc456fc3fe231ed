// Reads a sound from its file in memory, a part at a time: Ogg, FLAC or WAV.
#pragma once

#include "engine/objects/asset.h"

#include <cstdint>
#include <memory>
#include <span>

class SoundFile {
public:
    explicit SoundFile(AssetBytes bytes);  // raises an error when it can't be read
    ~SoundFile();

    int Rate() const;      // samples a second
    int Channels() const;  // 1 or 2
    int Samples() const;   // for each channel; a damaged file may tell any length

    void GoTo(int sample);
    size_t Read(std::span<std::int16_t> to);  // as many values as there are; 0 at the end

private:
    struct Reader;
    std::unique_ptr<Reader> reader;
};
