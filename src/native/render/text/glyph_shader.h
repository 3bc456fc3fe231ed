// The shader "Glyph" draws a letter from its signed-distance field at any size and slant. These are its values.
#pragma once

#include "engine/draw/shader.h"

namespace GlyphShader {

// Lengths count in 15 pixels of the atlas, so a rim of 0.1 is about a thirtieth of the font's size.
extern const int FaceColor, FaceDilate;
extern const int OutlineOn, OutlineColor, OutlineWidth, OutlineSoftness;
extern const int UnderlayOn, UnderlayColor, UnderlayOffset, UnderlayDilate, UnderlaySoftness;

}  // namespace GlyphShader
