/*
 * Runs a camera's picture through a transition material as an image pass. OnStart creates the
 * material, and OnImage brings its values up to date before handing it to the camera's filter.
 */
#include "core/unused/scene_transition.h"

#include "engine/draw/camera.h"

DESCRIBE(SceneTransition) {
    c.Base<ImagePass>();
    c.Field("shader", &SceneTransition::shader);
    c.Field("TransitionTexture", &SceneTransition::TransitionTexture);
    c.Field("Step", &SceneTransition::Step);
    c.Field("SmoothStep", &SceneTransition::SmoothStep);
    c.Field("TransitionTextureRevert", &SceneTransition::TransitionTextureRevert);
    c.Field("UseMainTextureColor", &SceneTransition::UseMainTextureColor);
    c.Field("DoRender", &SceneTransition::DoRender);
    c.Field("DoUpdate", &SceneTransition::DoUpdate);
}

void SceneTransition::OnStart() {
    material = std::make_shared<Material>(shader);
    SetValues();
}

void SceneTransition::SetValues() {
    material->Set("_TransitionTexture", TransitionTexture);
    material->Set("_SmoothStep", SmoothStep);
    material->Set("_TransitionTextureRevert", TransitionTextureRevert ? 1.0f : 0.0f);
    material->Set("_UseMainTextureColor", UseMainTextureColor ? 1.0f : 0.0f);
}

void SceneTransition::OnImage(Camera& camera) {
    // Returning here leaves the picture unfiltered, also before OnStart has made the material.
    if (!DoRender || !material) return;
    // Clears the request as it reads it. Whoever changes a value other than Step must set DoUpdate
    // again, or the material keeps the old one.
    if (std::exchange(DoUpdate, false)) SetValues();
    material->Set("_Step", Step);
    camera.Filter(*material);
}
