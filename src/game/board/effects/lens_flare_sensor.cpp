/*
 * Fades a flare in while the sun's bounds are in the camera's view and out when they leave it, and
 * moves it sideways with the camera. OnFrame chooses the step, and OnChanging keeps a second fade
 * from starting during the first. PutOut is the shared way back to darkness and to the place
 * remembered in OnWake.
 */
#include "game/board/effects/lens_flare_sensor.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "engine/space/lens_flare.h"

DESCRIBE(LensFlareSensor) {
    c.Base<Component>();
    c.Field("lensFlare", &LensFlareSensor::lensFlare);
    c.Field("ViewCamera", &LensFlareSensor::ViewCamera);
    c.Field("m_Renderer", &LensFlareSensor::m_Renderer);
    c.Field("OnBrightness", &LensFlareSensor::OnBrightness);
    c.Field("powerDistance", &LensFlareSensor::powerDistance);
    c.Field("lerpSpeed", &LensFlareSensor::lerpSpeed);
    c.Field("minMoveDistance", &LensFlareSensor::minMoveDistance);
    c.Field("CameraOffset", &LensFlareSensor::CameraOffset);
}

namespace {
constexpr float fadeInSeconds = 2, fadeOutSeconds = 1;
constexpr float leftmost = -3.8f, rightmost = -3.2f;
}  // namespace

void LensFlareSensor::OnWake() {
    if (lensFlare) nextPosition = defaultFlarePosition = lensFlare->GetObject().Position;
}

void LensFlareSensor::OnDisable() { PutOut(); }

void LensFlareSensor::SetLensFlareVisable() {
    if (lensFlare) lensFlare->SetSwitchedOn(true);
}

void LensFlareSensor::SetLensFlareUnvisable() {
    PutOut();
    if (lensFlare) lensFlare->SetSwitchedOn(false);
}

void LensFlareSensor::PutOut() {
    if (!lensFlare) return;
    // The fades stop first, or a running one would write its brightness over the zero below.
    Tween::KillAll(lensFlare);
    lensFlare->Brightness = 0;
    lensFlare->GetObject().Position = defaultFlarePosition;
    OnChanging = false;
}

void LensFlareSensor::OnFrame() {
    if (!lensFlare || !lensFlare->IsSwitchedOn()) return;
    if (IsInside) {
        lensFlare->Brightness = 0;
    } else if (ViewCamera->Sees(m_Renderer->WorldBounds())) {
        isOn = true;
        // Starts only from full darkness. If the sun returns during a fade-out, that fade ends
        // first, and PutOut then makes a new start possible.
        if (lensFlare->Brightness == 0 && !OnChanging) FadeIn();
        Drift();
    } else if (isOn && !OnChanging && lensFlare->Brightness > 0) {
        // Reached only after a fade-in has ended, so a sun seen briefly still brightens fully
        // before it fades.
        isOn = false;
        FadeOut();
    }
}

void LensFlareSensor::FadeIn() {
    OnChanging = true;
    Tween::Member(lensFlare, lensFlare->Brightness, OnBrightness, fadeInSeconds).OnEnd(this, [this] {
        OnChanging = false;
    });
}

void LensFlareSensor::FadeOut() {
    OnChanging = true;
    Tween::Member(lensFlare, lensFlare->Brightness, 0, fadeOutSeconds).OnEnd(this, [this] { PutOut(); });
}

void LensFlareSensor::Drift() {
    Vector3& place = lensFlare->GetObject().Position;
    // With the camera at x 10, an offset of -6 and the sun at 2, toCamera is 2. At a powerDistance
    // of 0.1, a flare at -3.6 gets the goal -3.4.
    const float toCamera = ViewCamera->GetObject().WorldPosition().x + CameraOffset.x - GetObject().WorldPosition().x;
    if (std::abs(toCamera) != lastDistance) {
        lastDistance = std::abs(toCamera);
        nextPosition = place;
        nextPosition.x = std::clamp(place.x + toCamera * powerDistance, leftmost, rightmost);
    }
    // Each frame covers a share of the remaining way, 0.03 of 0.2 at a lerpSpeed of 0.15. The
    // flare rests once it is within minMoveDistance, which avoids endless tiny steps.
    if (glm::distance(Vector2(nextPosition), Vector2(place)) > minMoveDistance) {
        place += (nextPosition - place) * Clamp01(lerpSpeed);
    }
}
