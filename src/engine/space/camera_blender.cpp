/*
 * Gives the real camera the live virtual camera's pose, or one on the way to it. OnLateStep
 * advances the virtual cameras, begins a blend when another is live, and hands the pose to Show,
 * which remembers it as the start of a later blend.
 */
#include "engine/space/camera_blender.h"

#include "engine/animation/ease.h"
#include "engine/draw/camera.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"

DESCRIBE(CameraBlender) {
    c.Base<Component>();
    c.Field("DefaultBlendTime", &CameraBlender::DefaultBlendTime);
    c.Order(Step::Late, -1000);
}

void CameraBlender::OnLateStep() {
    for (VirtualCamera* camera : VirtualCamera::Enabled()) camera->Advance(Time::Delta());
    if (const auto next = VirtualCamera::Live(); next && next != live) BeginBlend(next);
    if (!live) return;

    const CameraPose to = live->Pose();
    blendTime += Time::Delta();
    if (!IsBlending()) return Show(to);
    if (left) {
        left->Advance(Time::Delta());
        from = left->Pose();
    }
    const float part = Eased(Ease::InOutSine, blendTime / blendLength);
    Show({from.position + (to.position - from.position) * part, glm::slerp(from.rotation, to.rotation, part),
          Lerp(from.fieldOfView, to.fieldOfView, part)});
}

void CameraBlender::BeginBlend(const Ref<VirtualCamera>& next) {
    // In the middle of a blend the new one starts from the pose last shown, so the picture doesn't
    // jump.
    left = IsBlending() ? nullptr : live;
    from = shown;
    blendTime = 0;
    // With no camera before it, the new one is shown at once.
    blendLength = live ? DefaultBlendTime : 0;
    live = next;
}

void CameraBlender::Show(const CameraPose& pose) {
    shown = pose;
    GetObject().SetWorldPosition(pose.position);
    GetObject().SetWorldRotation(pose.rotation);
    if (const auto camera = Get<Camera>()) camera->FieldOfView = pose.fieldOfView;
}
