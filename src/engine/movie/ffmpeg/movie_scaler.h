// Brings the pictures of a movie into the size and colours of a texture.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

struct AVFrame;
struct SwsContext;

class MovieScaler {
public:
    // Four bytes a pixel, the lowest row first. A picture that keeps its proportions stands in the middle of black.
    std::span<const std::uint8_t> Scale(const AVFrame& picture, int width, int height, bool keepProportions);

private:
    struct Free {
        void operator()(SwsContext* context) const;
    };
    std::unique_ptr<SwsContext, Free> context;
    std::vector<std::uint8_t> pixels;
};
