/*
 * Shows a picture that can be dragged, pinched and turned, with buttons that come up on touch and
 * go away after a pause. Each frame handles the buttons first, then notes whether a touch has
 * begun, and then either pinches or drags. Drags are measured from the position stored at the
 * touch and pinches from the scale stored at their first frame, so those must be stored anew
 * whenever the gesture changes.
 */
#include "ui/unused/image_viewer.h"

#include "core/util/app_util.h"
#include "engine/draw/image.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "input/unused/touch_area_old.h"

DESCRIBE(ImageFit) {
    c.Base<Component>();
    c.Operation("Fit", &ImageFit::Fit);
}
DESCRIBE(ImageViewer) {
    c.Base<Component>();
    c.Field("touchArea", &ImageViewer::touchArea);
    c.Field("ImageFullSize", &ImageViewer::ImageFullSize);
    c.Field("Buttons", &ImageViewer::Buttons);
    c.Operation("ResetDefault", &ImageViewer::ResetDefault);
    c.Operation("ChangeRotation", &ImageViewer::ChangeRotation);
}

namespace {

constexpr const char* buttonSound = "J7_SE_015";
constexpr float smallestScale = 0.5f, largestScale = 3;
constexpr float largestStep = 0.2f;  // of the scale in one frame; more is a finger that slipped

}  // namespace

void ImageFit::Fit() {
    const auto& shown = Get<Image>()->Shown();
    if (!shown || !shown->Texture) return Log::Info("!! Texture Not Found !!");
    const Vector2 picture = shown->Texture->Size();
    // The smaller ratio makes the whole picture fit: 200 x 100 in a parent of 400 x 300 gives 2
    // and 3, so it becomes 400 x 200.
    const Vector2 room = GetObject().Parent()->LocalRect().Size() / picture;
    GetObject().SizeDelta = picture * std::min(room.x, room.y);
}

void ImageViewer::SetSprite(std::shared_ptr<Sprite> sprite) {
    ImageFullSize->OverrideSprite = std::move(sprite);
    // A new picture starts upright but keeps the scale and position of the last one until
    // ResetDefault.
    ImageFullSize->GetObject().Rotation.z = 0;
}

void ImageViewer::ResetSprite() { ImageFullSize->OverrideSprite = nullptr; }

void ImageViewer::ResetDefault(bool playSe) {
    if (playSe) AppUtil::PlaySe(buttonSound);
    ImageFullSize->GetObject().Scale = Vector3(1);
    ImageFullSize->GetObject().AnchoredPosition = Vector2(0);
    RestartIdleTime();
}

void ImageViewer::ChangeRotation() {
    AppUtil::PlaySe(buttonSound);
    float& angle = ImageFullSize->GetObject().Rotation.z;
    angle = angle == 0 ? 90 : 0;
    RestartIdleTime();
}

void ImageViewer::SetTouchStartAction(Owner owner, std::function<void()> action) {
    touchStartAction = {std::move(owner), std::move(action)};
}

void ImageViewer::SetTouchEndWaitAction(Owner owner, std::function<void()> action, float second) {
    touchEndWaitAction = {std::move(owner), std::move(action)};
    // Zero or less keeps the wait that was set before.
    if (second > 0) touchEndWaitSecond = second;
}

bool ImageViewer::Touching() const { return touchArea->Pushed; }
void ImageViewer::RestartIdleTime() { idleAt = Time::Now() + touchEndWaitSecond; }

Vector2 ImageViewer::Reach() const {
    // How far the picture's centre may move on each axis: half the viewer's size times the scale,
    // so 400 for a width of 800 at scale 1, and 800 at scale 2.
    return GetObject().LocalRect().Size() / 2.0f * ImageFullSize->GetObject().Scale.x;
}

void ImageViewer::OnFrame() {
    // Runs before touchStart is renewed, so the buttons respond one frame after the touch begins.
    UpdateButtons();
    touchStart = Touching() && !wasTouching;
    wasTouching = Touching();
    if (touchStart) positionAtTouch = ImageFullSize->GetObject().AnchoredPosition;

    if (touchArea->TouchCount >= 2) return Pinch();
    if (std::exchange(isPinching, false)) {
        // The finger that is left drags on from where it is.
        touchArea->OverwriteStartPosition();
        positionAtTouch = ImageFullSize->GetObject().AnchoredPosition;
    } else if (touchArea->TouchCount == 1) {
        Drag();
    }
}

void ImageViewer::UpdateButtons() {
    if (touchStart && touchStartAction) {
        touchStartAction();
        for (const auto& button : Buttons) button->SetActive(true);
    }
    if (Touching()) RestartIdleTime();
    // Holds on every frame until a touch or a button moves idleAt on, so the action is called
    // repeatedly and must bear that.
    if (Time::Now() > idleAt && touchEndWaitAction) {
        touchEndWaitAction();
        for (const auto& button : Buttons) button->SetActive(false);
    }
}

void ImageViewer::Drag() {
    if (touchArea->DragDelta == Vector2(0)) return;
    const Vector2 wanted = positionAtTouch + touchArea->DragDelta;
    for (const int axis : {0, 1}) {
        // Each axis is judged alone: at the edge of one, the picture still slides along the other.
        if (std::abs(wanted[axis]) < Reach()[axis]) ImageFullSize->GetObject().AnchoredPosition[axis] = wanted[axis];
    }
}

void ImageViewer::Pinch() {
    Object& picture = ImageFullSize->GetObject();
    // The first frame of a pinch only stores the starting scale and clears the rate; scaling
    // begins with the next rate that isn't 0.
    if (!std::exchange(isPinching, true)) {
        scaleAtPinch = pinchedScale = picture.Scale.x;
        touchArea->PinchRate = 0;  // that of the last pinch
        return;
    }
    if (touchArea->PinchRate == 0 || !std::isfinite(touchArea->PinchRate)) return;
    const float before = pinchedScale;
    pinchedScale = std::clamp(touchArea->PinchRate * scaleAtPinch, smallestScale, largestScale);
    // A jump from 1 to 1.25 exceeds the step and isn't shown, but pinchedScale keeps it, so the
    // next frame is compared with 1.25.
    if (pinchedScale == before || std::abs(pinchedScale - before) > largestStep) return;

    picture.Scale = {pinchedScale, pinchedScale, 1};
    for (const int axis : {0, 1}) {
        float& place = picture.AnchoredPosition[axis];
        // Shrinking reduces the reach, so the picture is pulled back just inside it, where Drag
        // accepts positions again: at a reach of 400, a place of -500 becomes -392.
        if (std::abs(place) > Reach()[axis]) place = std::copysign(0.98f * Reach()[axis], place);
    }
}
