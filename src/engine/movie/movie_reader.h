// A movie file as FFmpeg reads it.
//
// FFmpeg brings some eighty libraries along, and they take longer to load than the window. So whatever uses it, below
// `ffmpeg/`, is a library beside the program and comes with the first movie.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/objects/asset.h"

class MovieReader {
public:
    static std::unique_ptr<MovieReader> Open(AssetBytes bytes);  // raises an error for what is no movie
    virtual ~MovieReader() = default;

    virtual int Width() const = 0;
    virtual int Height() const = 0;
    virtual double FrameRate() const = 0;
    virtual int CountPictures() = 0;  // goes through the whole file when it doesn't tell

    static constexpr int SoundRate = 44100;
    virtual std::vector<std::int16_t> DecodeSound() = 0;  // left and right in turn; nothing of a silent one

    virtual int GoTo(double time) = 0;  // the number of pictures that came since the last one
    virtual bool IsOver(double time) const = 0;
    virtual void Rewind() = 0;
    // The present one, if there is any: four bytes a pixel, the lowest row first. One that keeps its proportions stands
    // in the middle of black.
    virtual std::span<const std::uint8_t> Picture(int width, int height, bool keepProportions) = 0;
};
