// Puts flat pictures into a frame's list of sprites.
#pragma once

#include <array>

#include "messages/sprites.h"
#include "story/frame.h"

namespace Story {

using Colour = uint32_t;  // 0xRRGGBBAA

namespace Inks {
constexpr Colour white = 0xFFFFFFFF, ink = 0x1D2740FF, paper = 0xF5EBD5FF, lamp = 0xF0B02EFF, sea = 0x22696FFF,
                 coral = 0xBF3F2BFF, blue = 0x2F5C96FF, moss = 0x4F6F2AFF, fog = 0xAFC0C6FF, night = 0x131A2CFF;
}

constexpr std::array<uint8_t, 4> ChannelsOf(Colour colour) {  // red, green, blue, alpha
    return {static_cast<uint8_t>(colour >> 24), static_cast<uint8_t>(colour >> 16), static_cast<uint8_t>(colour >> 8),
            static_cast<uint8_t>(colour)};
}
Colour Faded(Colour colour, float opacity);
Colour Mixed(Colour from, Colour to, float part);

// What lies over what, in all lists. Each has a hundred numbers for its own parts.
namespace Order {
constexpr int place = 100, things = 200, people = 300, effects = 400, sheet = 500, choices = 600, curtain = 700;
}

struct Picture {
    std::string archive, file;  // "story/sheet" and "plate" for sample/pack/Android/all/story/sheet/plate.svg
    Box part{0, 0, 1, 1};       // in shares of the file's size
};

using Sprite = Msg::SpriteList::Types::SpriteInfo;

// Plain blending, for whatever list has sprites.
Msg::ShaderParam PlainShader();
void SetSolid(Msg::ShaderParam& shader, bool isSolid);  // without blending, a large picture costs much less

// The sprite that is given back can be changed until the next one is drawn.
Sprite& Draw(Frame& frame, const Picture& picture, const Box& box, int order, Colour colour = Inks::white);
Sprite& Fill(Frame& frame, const Box& box, int order, Colour colour);

// For the lists that want a point of the canvas from -1 to 1, with y up.
void AddCentredPoint(std::vector<float>& numbers, float x, float y);

// The canvas, made as much larger as it takes to fill the window.
Box Covering(const Box& window);

// How much further to each side a wide window's people stand, and their sheet reaches.
float SpreadOf(const Box& window);

}  // namespace Story
