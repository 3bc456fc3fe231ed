// A part of a texture, as scenes and screens show it.
#pragma once

#include "engine/draw/texture.h"

class Sprite : public Asset {
public:
    std::shared_ptr<::Texture> Texture;
    ::Rect Rect;                // pixels of the texture
    Vector2 Pivot{0.5f};        // from 0 to 1 in the rectangle
    Vector4 Border{0};          // of a nine-slice, in pixels: left, bottom, right, top
    float PixelsPerUnit = 100;  // in the world; on a canvas, a hundredth of this many make one unit

    // Where nothing shines through, and where else something of it is seen. Both are empty when that is not known.
    std::vector<::Rect> SolidParts, OtherParts;

    // The whole texture.
    static std::shared_ptr<Sprite> Of(std::shared_ptr<::Texture> texture, Vector2 pivot = Vector2(0.5f));

    ::Rect Uv() const;
    Vector2 CanvasSize() const { return Rect.Size() * (100 / PixelsPerUnit); }
    // Up to eight points, clockwise around all that is seen of it, from 0 to 1 in the rectangle.
    const std::vector<Vector2>& Outline() const;

private:
    mutable std::vector<Vector2> outline;
};
