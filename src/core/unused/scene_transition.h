// Hides what a camera shows behind the shades of a picture, the darkest first.
#pragma once

#include "engine/draw/image_pass.h"

class SceneTransition : public ImagePass {
public:
    std::shared_ptr<Shader> shader;
    std::shared_ptr<Texture> TransitionTexture;
    float Step = 0;                       // up to which shade it is hidden: 0 nothing, 1 everything
    float SmoothStep = 0;                 // how softly
    bool TransitionTextureRevert = true;  // the brightest first
    bool UseMainTextureColor = true;      // hidden by darkness, else by the picture itself
    bool DoRender = false;
    bool DoUpdate = false;  // all values are new, not only Step

    void OnStart() override;
    void OnImage(Camera& camera) override;

private:
    void SetValues();

    std::shared_ptr<Material> material;
};
