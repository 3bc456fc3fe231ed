// Beside a camera: moves all virtual cameras, and puts the real one where the live one stands. When another becomes
// live, it glides there. It is the first of the late steps, so all others see this frame's camera.
#pragma once

#include "engine/space/virtual_camera.h"

class CameraBlender : public Component {
public:
    float DefaultBlendTime = 2;  // seconds; a blend keeps the time with which it began

    // The real camera has the virtual one's pose. Places alone may differ by rounding below moved or turned parents.
    bool HasArrivedAt(const VirtualCamera& camera) const { return live == &camera && !IsBlending(); }

    void OnLateStep() override;

private:
    bool IsBlending() const { return blendTime < blendLength; }
    void BeginBlend(const Ref<VirtualCamera>& next);
    void Show(const CameraPose& pose);

    Ref<VirtualCamera> live;
    Ref<VirtualCamera> left;  // goes on moving while the blend lasts; none when that began in the middle of another
    CameraPose from, shown;
    float blendTime = 0, blendLength = 0;
};
