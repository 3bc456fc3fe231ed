// Breaks a camera's picture into blocks, along two curves. A battle begins with it.
#pragma once

#include "engine/animation/curve.h"
#include "engine/draw/image_pass.h"

class PixelateEffect : public ImagePass {
public:
    static inline Ref<PixelateEffect> Instance;

    std::shared_ptr<Shader> shader;
    float PixelateAmount = 0;        // the size of a block, in pixels of a picture 1080 high
    float PixelatePower = 0;         // from the picture as it is, 0, to blocks only, 1
    bool useAnimationCurve = false;  // it then waits, switched off, until it is played
    float MaxCurveTime = 0;
    Curve PixelateAmountAnimCurve, PixelatePowerAnimCurve;  // over seconds
    bool enableRenderaa = false;                            // plays it, for clips

    void DoPlayCurveAnimation();  // switch it on first; at the end it switches itself off

    void OnWake() override;
    void OnFrame() override;
    void OnImage(Camera& camera) override;

private:
    std::shared_ptr<Material> material;
    double curveStartPlayTime = 0;
    bool playCurveAnimation = false, enableRender = false;
};
