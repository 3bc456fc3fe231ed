// A texture on a canvas: a movie, a camera's picture.
#pragma once

#include "engine/draw/graphic.h"

class RawImage : public Graphic {
public:
    std::shared_ptr<::Texture> Texture;
    Rect Uv{0, 0, 1, 1};

    void SetNativeSize();

    void Draw(DrawList& list, const Rect& rect) override;
};
