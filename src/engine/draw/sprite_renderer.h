// Shows a sprite in the world.
#pragma once

#include "engine/draw/renderer.h"
#include "engine/draw/sprite.h"

class SpriteRenderer : public Renderer {
public:
    std::shared_ptr<::Sprite> Sprite;
    ::Color Color;

    Bounds LocalBounds() const override;
    void Draw(DrawList& list, const Material& material, size_t part) override;
    std::shared_ptr<Material> DefaultMaterial() const override;
};
