// A sprite as the story library could write it straight into the game's memory. The layout is agreed on and reserved:
// the library is handed no such block, and sends its sprites as messages.
#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

struct SpriteMem {
    using Flag = std::uint8_t;  // true unless 0

    float Pos[16];
    std::int32_t Color[4];
    float Rotation;
    std::int32_t No, TexFileNo, Alpha, OpacityMode, Pri;
    Flag Disp, FilterX, FilterY, Triangle;
    std::int32_t Code, FontType, FontOutlineThickness;
    std::int32_t FontOutlineColor[4];
    std::int32_t PalType;
    float SccisorPos[4];
    float Scale;
    float FontCx, FontCy, FontW, FontH, FontRotation;
    Flag IsFlag, IsFlashSprite, IsRight, IsCenter, IsBreakPoly, IsPoly, IsScreenShot, IsFullscreen, IsRightPatch;
    Flag IsSccisorMode, IsAutosize;
    std::uint8_t BmpNo;
};
using SpriteMemBlock = std::array<SpriteMem, 4096>;

static_assert(sizeof(SpriteMem) == 192);
static_assert(offsetof(SpriteMem, Rotation) == 80 && offsetof(SpriteMem, Disp) == 104);
static_assert(offsetof(SpriteMem, PalType) == 136 && offsetof(SpriteMem, Scale) == 156);
static_assert(offsetof(SpriteMem, IsFlag) == 180 && offsetof(SpriteMem, BmpNo) == 191);
