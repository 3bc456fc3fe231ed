// A texture on a canvas: a movie, a camera's picture.
#pragma once

#include "engine/draw/graphic.h"
#include "engine/draw/render_target.h"

class RawImage : public Graphic {
public:
    std::shared_ptr<::Texture> Texture;
    std::shared_ptr<RenderTarget> Target;  // shown in place of the texture
    Rect Uv{0, 0, 1, 1};

    void SetNativeSize();

    void Draw(DrawList& list, const Rect& rect) override;

private:
    ::Texture* Shown() const { return (Target ? Target->GetTexture() : Texture).get(); }
};
