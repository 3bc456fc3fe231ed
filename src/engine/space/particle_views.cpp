/*
 * Hands drawing and bounds on to the ParticleSystem beside the component, looked up anew in each
 * call; without one nothing is drawn and the bounds are the default ones.
 */
#include "engine/space/particle_views.h"

#include "engine/objects/type.h"
#include "engine/space/particle_system.h"

DESCRIBE(ParticleRenderer) { c.Base<Renderer>(); }
DESCRIBE(ParticleGraphic) { c.Base<Graphic>(); }

Bounds ParticleRenderer::LocalBounds() const {
    const auto system = Get<ParticleSystem>();
    return system ? system->LocalBounds() : Bounds();
}

void ParticleRenderer::Draw(DrawList& list, const Material& material, size_t) {
    if (const auto system = Get<ParticleSystem>()) system->Draw(list, material);
}

void ParticleGraphic::Draw(DrawList& list, const Rect&) {
    // The graphic's own Color goes along as the tint; the renderer leaves that at its default.
    if (const auto system = Get<ParticleSystem>()) system->Draw(list, DrawnMaterial(), Color);
}
