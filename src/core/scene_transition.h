// Hides what a camera shows behind the shades of a picture, the darkest first.
#pragma once

#include "engine/draw/camera.h"
#include "engine/draw/material.h"

class SceneTransition : public Component {
public:
    std::shared_ptr<Shader> shader;
    std::shared_ptr<Texture> TransitionTexture;
    float Step = 0;        // up to which shade it is hidden: 0 nothing, 1 everything
    float SmoothStep = 0;  // how softly
    bool TransitionTextureRevert = true;  // the brightest first
    bool UseMainTextureColor = true;      // hidden by darkness, else by the picture itself
    bool DoRender = false;
    bool DoUpdate = false;  // all values are new, not only Step

    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void SetValues();
    void Draw(const Camera& camera);

    Ref<Camera> camera;
    ListenerId drawing = 0;
    std::shared_ptr<Material> material;
    std::shared_ptr<Texture> shown;  // what the camera has drawn
};
