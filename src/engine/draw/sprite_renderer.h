// Shows a sprite in the world.
#pragma once

#include "engine/draw/renderer.h"
#include "engine/draw/sprite.h"

class SpriteRenderer : public Renderer {
public:
    std::shared_ptr<::Sprite> Sprite;
    ::Color Color;
    float Height = 0;  // of the whole picture in the object's space; 0 goes by its pixels

    Bounds LocalBounds() const override;
    void Draw(DrawList& list, const Material& material, size_t part) override;

protected:
    void DrawSprite(DrawList& list, const Material& material, const ::Color& tint) const;
};
