/*
 * Filters a camera's picture through a material whose two values are either set from outside or
 * read from curves in each frame. With curves, waking leaves the component and the Animator beside
 * it switched off, so a caller has to switch it on and then start the run. OnFrame moves the
 * values along and switches the component off at the end, and OnImage hands them to the material.
 */
#include "native/render/cameras/pixelate_effect.h"

#include "engine/animation/animator.h"
#include "engine/draw/camera.h"
#include "engine/objects/time.h"

DESCRIBE(PixelateEffect) {
    c.Base<ImagePass>();
    c.Field("shader", &PixelateEffect::shader);
    c.Field("PixelateAmount", &PixelateEffect::PixelateAmount);
    c.Field("PixelatePower", &PixelateEffect::PixelatePower);
    c.Field("useAnimationCurve", &PixelateEffect::useAnimationCurve);
    c.Field("MaxCurveTime", &PixelateEffect::MaxCurveTime);
    c.Field("PixelateAmountAnimCurve", &PixelateEffect::PixelateAmountAnimCurve);
    c.Field("PixelatePowerAnimCurve", &PixelateEffect::PixelatePowerAnimCurve);
    c.Field("enableRenderaa", &PixelateEffect::enableRenderaa);
    c.Operation("DoPlayCurveAnimation", &PixelateEffect::DoPlayCurveAnimation);
}

void PixelateEffect::OnWake() {
    Instance = this;
    // OnImage uses the material unchecked, so without a shader the component must not stay.
    if (!shader) return Destroy(this);
    material = std::make_shared<Material>(shader);
    enableRender = !useAnimationCurve;
    if (!useAnimationCurve) return;
    if (const auto animator = Get<Animator>()) animator->SetSwitchedOn(false);
    SetSwitchedOn(false);
}

void PixelateEffect::DoPlayCurveAnimation() {
    playCurveAnimation = enableRender = true;
    curveStartPlayTime = Time::Now();
}

void PixelateEffect::OnFrame() {
    // Taking the flag back makes one setting of it start the curves once, not anew in each frame.
    if (std::exchange(enableRenderaa, false)) DoPlayCurveAnimation();
    if (!playCurveAnimation) return;
    const auto seconds = static_cast<float>(Time::Now() - curveStartPlayTime);
    // The end is tested before the curves are read, so a MaxCurveTime of 0 ends the run without
    // touching the values.
    if (seconds >= MaxCurveTime) {
        playCurveAnimation = false;
        return SetSwitchedOn(false);
    }
    PixelateAmount = PixelateAmountAnimCurve.At(seconds);
    PixelatePower = PixelatePowerAnimCurve.At(seconds);
}

void PixelateEffect::OnImage(Camera& camera) {
    if (!enableRender) return;
    material->Set("_PixelateAmount", PixelateAmount);
    material->Set("_PixelatePower", PixelatePower);
    camera.Filter(*material);
}
