// Shows a text in the world. Its sizes are hundredths of a world unit, so that they read as on a canvas.
#pragma once

#include "engine/draw/renderer.h"
#include "engine/draw/text_layout.h"

class TextRenderer : public Renderer, public TextFormat {
public:
    ::Color Color;
    Vector2 Box{0};  // to wrap and align in, around the object's place; 0 is endless

    Bounds LocalBounds() const override;
    void Draw(DrawList& list, const Material& material, size_t part) override;
    std::shared_ptr<Material> DefaultMaterial() const override { return MaterialFor(*this); }

private:
    const TextLayout& Layout() const;

    LaidText shown;
};
