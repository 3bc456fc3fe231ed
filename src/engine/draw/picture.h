// Pictures as bytes: reading PNG and JPEG, writing PNG. Rows run from the bottom up.
#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

struct Picture {
    int width = 0, height = 0;
    int channels = 4;  // or 1: gray
    std::vector<std::uint8_t> pixels;
};

struct PictureSize {
    int width, height;
};

// These raise an error that says what is wrong with the bytes.
Picture ReadPicture(std::string_view bytes);
PictureSize ReadPictureSize(std::string_view bytes);

// Large blocks come fresh from the system, and to get them in small pages takes longer than decoding the picture.
void ResizePixels(std::vector<std::uint8_t>& pixels, size_t size);

// With a palette of four bytes a colour, the picture has one channel: the places in it.
std::string WritePng(const Picture& picture, std::span<const std::uint8_t> palette = {});

// Gives wholly transparent pixels the colour of their neighbours, so that edges don't darken when they are smoothed.
void SpreadColors(Picture& picture);
