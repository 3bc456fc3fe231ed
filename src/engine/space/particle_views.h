// What shows the particles of the system beside it.
#pragma once

#include "engine/draw/graphic.h"
#include "engine/draw/renderer.h"

class ParticleRenderer : public Renderer {
public:
    // The field is inherited, so its other starting value has to be set in the constructor.
    ParticleRenderer() { FacesCamera = true; }

    Bounds LocalBounds() const override;
    void Draw(DrawList& list, const Material& material, size_t part) override;
};

class ParticleGraphic : public Graphic {
public:
    // Particles are there to be looked at, so they begin as no target of raycasts.
    ParticleGraphic() { RaycastTarget = false; }

    void Draw(DrawList& list, const Rect& rect) override;
};
