// A font for tests: every character from U+0021 to U+007E is a square of half the font's size, every Japanese one of
// the whole size. Blanks are half as wide as the font is high.
#pragma once

#include "engine/draw/font.h"

inline std::shared_ptr<Font> SquareFont() {
    constexpr int size = 8;
    auto font = std::make_shared<Font>();
    const std::vector<std::uint8_t> solid(size * size, 255);
    font->Atlases.push_back(Texture::FromPixels(size, size, solid, Texture::Formats::Gray));
    font->PixelSize = size;
    font->Spread = 1;
    font->Ascent = 1, font->Descent = 0, font->LineHeight = 1;
    const auto add = [&](std::uint32_t code, float width) {
        font->Codes.push_back(code);
        font->Glyphs.push_back({.Advance = width, .Source = {0, 0, width * size, size}});
    };
    font->Codes.push_back(' ');
    font->Glyphs.push_back({.Advance = 0.5f});
    for (std::uint32_t code = 0x21; code < 0x7f; ++code) add(code, 0.5f);
    for (std::uint32_t code = 0x3000; code < 0x3100; ++code) add(code, 1);
    for (const char32_t code : U"今夜凪賭") add(code, 1);
    font->OnLoad({});
    return font;
}
