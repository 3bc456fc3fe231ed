// A glare that lies over everything its camera shows, where its object stands.
#pragma once

#include "engine/draw/sprite_renderer.h"

class LensFlare : public SpriteRenderer {
public:
    float Brightness = 1;

    LensFlare();

    void Draw(DrawList& list, const Material& material, size_t part) override;
    std::shared_ptr<Material> DefaultMaterial() const override;
};
