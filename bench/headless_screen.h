// For benchmarks that draw.
#pragma once

#include <GLES3/gl3.h>

#include <algorithm>
#include <cmath>

#include "engine/draw/font.h"
#include "engine/draw/screen.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"

// In an empty world: an earlier benchmark may have left its own.
inline void StartHeadlessScreen() {
    World::Clear();
    static bool isStarted = false;
    if (std::exchange(isStarted, true)) return;
    Screen::Start({.headless = true});
    Time::UseVirtualClock(1.0 / 60);
}

// Ends when its picture is done.
inline void DrawnFrame() {
    World::Frame();
    glFinish();
}

// Every letter is a disc, which costs as much to draw as any other.
inline std::shared_ptr<Font> DiscFont() {
    constexpr int size = 48, spread = 6;
    std::vector<std::uint8_t> field;
    for (int i = 0; i < size * size; ++i) {
        const float distance = std::hypot(float(i % size) - size / 2, float(i / size) - size / 2);
        field.push_back(static_cast<std::uint8_t>(std::clamp(0.5f + (16 - distance) / (2 * spread), 0.0f, 1.0f) * 255));
    }
    auto font = std::make_shared<Font>();
    font->Atlases.push_back(Texture::FromPixels(size, size, field, Texture::Formats::Gray));
    for (std::uint32_t code = 33; code < 127; ++code) {
        font->Codes.push_back(code);
        font->Glyphs.push_back({.Advance = 0.7f, .Corner = {-0.15f, -0.15f}, .Source = {0, 0, size, size}});
    }
    font->OnLoad({});
    return font;
}
