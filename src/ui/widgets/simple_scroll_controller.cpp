/*
 * Turns the gamepad's axes into movement of a scrollbar. OnStart() hangs the handlers on the
 * catcher; they jump at once, set a target for a glide, or merely note in onDpadMove which control
 * was used last. Each fixed step then asks Drive() first, which gives the view a velocity while a
 * stick or the direction pad drives it. Only when it does not drive does Glide() bring the bar
 * nearer to nextMoveValue.
 */
#include "ui/widgets/simple_scroll_controller.h"

#include <algorithm>
#include <cmath>

#include "engine/objects/time.h"
#include "input/simple_game_pad_catcher.h"

DESCRIBE(SimpleScrollController) {
    c.Base<Component>();
    c.Field("UseLeftStick", &SimpleScrollController::UseLeftStick);
    c.Field("SGPC", &SimpleScrollController::SGPC);
    c.Field("scrollbar", &SimpleScrollController::scrollbar);
    c.Field("scrollRect", &SimpleScrollController::scrollRect);
    c.Field("UseVelocityScroll", &SimpleScrollController::UseVelocityScroll);
    c.Field("VelocityPower", &SimpleScrollController::VelocityPower);
    c.Field("DpadUpAndDownUseVelocityScroll", &SimpleScrollController::DpadUpAndDownUseVelocityScroll);
    c.Field("scrollSensitivityNormal", &SimpleScrollController::scrollSensitivityNormal);
    c.Field("scrollSensitivitySpeedUp", &SimpleScrollController::scrollSensitivitySpeedUp);
    c.Field("MoveSpeedChangeTime", &SimpleScrollController::MoveSpeedChangeTime);
    c.Field("MoveSpeedChangeByUseVelocityScroll", &SimpleScrollController::MoveSpeedChangeByUseVelocityScroll);
    c.Field("PerUpOrDownButtonMoveValue", &SimpleScrollController::PerUpOrDownButtonMoveValue);
    c.Field("OnePageJumpValue", &SimpleScrollController::OnePageJumpValue);
    c.Field("buttonValue", &SimpleScrollController::buttonValue);
    c.Field("lerpSpeed", &SimpleScrollController::lerpSpeed);
    c.Field("UseStepLerp", &SimpleScrollController::UseStepLerp);
    c.Field("AutoCaculateSteps", &SimpleScrollController::AutoCaculateSteps);
    c.Field("StepLerpData", &SimpleScrollController::StepLerpData);
}

namespace {

constexpr float pressed = 0.6f;  // how far a direction counts

}  // namespace

void SimpleScrollController::OnStart() {
    if (!SGPC->IsEnabled()) return SetSwitchedOn(false);
    const SimpleGamePadCatcher::AxisAction stick = {this, [this](Vector2 axis) { OnStick(axis); }};
    if (UseLeftStick) {
        SGPC->RAxis_ButtonAction = stick;
    } else {
        SGPC->LAxis_ButtonAction = stick;
        // UseStepLerp is read at each call, so it may still change after the start.
        SGPC->LPadAxis_ButtonAction = {this,
                                       [this](Vector2 axis) { UseStepLerp ? OnPadWithLadder(axis) : OnPad(axis); }};
    }
}

void SimpleScrollController::Init() {
    if (SGPC->IsEnabled()) ResetDefauleScrollValue();
}

void SimpleScrollController::ResetDefauleScrollValue() {
    scrollbar->SetValue(1);
    gliding = false;
    scrollSensitivity = scrollSensitivityNormal;
    // A step of 0 or less would never bring the loop below to its end.
    if (!UseStepLerp || !AutoCaculateSteps || PerUpOrDownButtonMoveValue <= 0) return;
    StepLerpData.clear();
    // A step of 0.3 gives 1, 0.7, 0.4 and 0.1, and the 0 is added after the loop: the last gap may
    // be shorter than the others.
    for (float rung = 1; rung > 0; rung -= PerUpOrDownButtonMoveValue) StepLerpData.push_back(rung);
    StepLerpData.push_back(0);
}

// ---- what the player does

void SimpleScrollController::OnStick(Vector2 axis) {
    onDpadMove = false;
    // A stick at rest has no direction: normalizing zero would give a target that is not a number.
    // When the stick drives by velocity, Drive() reads it instead.
    if (UseVelocityScroll || (UseLeftStick && DpadUpAndDownUseVelocityScroll) || axis == Vector2(0)) return;
    // Only the direction counts here, not how far the stick is pushed.
    GlideTo(scrollbar->Value() + glm::normalize(axis).y * scrollSensitivity);
}

void SimpleScrollController::OnPad(Vector2 axis) {
    onDpadMove = true;
    const float value = scrollbar->Value();
    if (std::abs(axis.x) > pressed) {
        // A glide still under way would pull the bar back from the page it jumps to.
        gliding = false;
        scrollbar->SetValue(
            std::clamp(axis.x < 0 ? value + OnePageJumpValue : value - OnePageJumpValue, buttonValue, 1.0f));
    }
    if (axis.x < -pressed || PadDrives() || std::abs(axis.y) <= pressed) return;
    const float step = PerUpOrDownButtonMoveValue > 0 ? PerUpOrDownButtonMoveValue : scrollSensitivity;
    // Counted from where the bar is now and not from the former target, so repeated calls keep the
    // target no more than one step ahead.
    GlideTo(scrollbar->Value() + (axis.y < 0 ? -step : step));
}

void SimpleScrollController::OnPadWithLadder(Vector2 axis) {
    onDpadMove = true;
    // Comes before `last`, which would wrap round for an empty ladder.
    if (currentStepIndex >= StepLerpData.size()) return;
    const size_t last = StepLerpData.size() - 1;
    // The view may have been dragged since.
    if (std::abs(StepLerpData[currentStepIndex] - scrollbar->Value()) > PerUpOrDownButtonMoveValue)
        currentStepIndex = NearestRung();
    // Three rungs up, or to the top if there are fewer: from rung 2 it takes off 2, since an
    // unsigned index must not fall below 0.
    if (axis.x < -pressed) return GoToRung(currentStepIndex - std::min<size_t>(currentStepIndex, 3), true);
    if (axis.x > pressed) GoToRung(std::min(currentStepIndex + 3, last), true);
    if (PadDrives()) return;
    if (axis.y < -pressed) GoToRung(std::min(currentStepIndex + 1, last), false);
    if (axis.y > pressed) GoToRung(currentStepIndex - std::min<size_t>(currentStepIndex, 1), false);
}

// Of two rungs equally near, the first is taken: with 1, 0.5 and 0, a bar at 0.75 gives rung 0.
// The callers see to it that the ladder is not empty.
size_t SimpleScrollController::NearestRung() const {
    const auto nearest =
        std::ranges::min_element(StepLerpData, {}, [this](float rung) { return std::abs(rung - scrollbar->Value()); });
    return static_cast<size_t>(nearest - StepLerpData.begin());
}

void SimpleScrollController::GoToRung(size_t rung, bool atOnce) {
    // Noted before the view arrives, so that the next press can count on from the rung it is
    // heading for.
    currentStepIndex = rung;
    if (!atOnce) return GlideTo(StepLerpData[rung]);
    gliding = false;
    scrollbar->SetValue(StepLerpData[rung]);
}

// ---- the movement

void SimpleScrollController::GlideTo(float value) {
    nextMoveValue = std::clamp(value, buttonValue, 1.0f);
    // Only the start of a glide sets the time. A new target during one leaves it, so a held
    // direction can reach MoveSpeedChangeTime.
    if (!std::exchange(gliding, true)) startTime = Time::Now();
}

void SimpleScrollController::OnFixedStep() {
    if (SGPC->IsEnabled() && !Drive()) Glide();
}

// True while the view is driven smoothly.
bool SimpleScrollController::Drive() {
    // The control that was used last decides, so the pad and a stick never drive together.
    const bool byPad = onDpadMove && PadDrives(), byStick = !onDpadMove && UseVelocityScroll;
    if (!scrollRect || (!byPad && !byStick)) return false;

    const PadNameEnum from = byPad          ? PadNameEnum::LeftPadUp
                             : UseLeftStick ? PadNameEnum::RightAxisUp
                                            : PadNameEnum::LeftAxisUp;
    float y = SimpleGamePadCatcher::GetAxisRealData(from).y;
    const float value = scrollbar->Value();
    // At either end a push further outwards counts as rest.
    if ((value >= 1 && y > 0) || (value <= 0 && y < 0)) y = 0;
    // Up on the stick is a negative velocity: half a push at a power of 1250 gives -625.
    const float before = std::exchange(scrollY, -y * VelocityPower);
    // The former speed is looked at too, so that one zero is still sent to stop the view after a
    // push.
    if (scrollY != 0 || before != 0) scrollRect->Velocity = {0, scrollY};  // at rest it keeps what a finger gave it

    // Reaching an end of the list also counts as letting go, as the speed is 0 there.
    if (byPad && speedUp && scrollY == 0) Release(before);
    return true;
}

// The direction that was held is let go: on to a rung that lies ahead.
void SimpleScrollController::Release(float speed) {
    // With gliding off, the GlideTo() that may follow starts its time afresh.
    speedUp = gliding = false;
    if (!UseStepLerp || StepLerpData.empty() || speed == 0) return;
    const float value = scrollbar->Value();
    // The nearest rung may lie behind the movement, so the view goes two further on. Going up at
    // 0.54 on rungs 0.1 apart, the nearest is 0.5 and the target 0.7.
    const size_t last = StepLerpData.size() - 1, nearest = NearestRung();
    if (speed < 0) {
        GoToRung(value >= 1 - PerUpOrDownButtonMoveValue ? 0 : nearest - std::min<size_t>(nearest, 2), false);
    } else {
        GoToRung(value <= PerUpOrDownButtonMoveValue ? last : std::min(nearest + 2, last), false);
    }
}

void SimpleScrollController::Glide() {
    const auto approach = [this](float sensitivity) {
        // The step size changes gradually: with the default values, the first call on the way from
        // 0.02 to 0.05 gives 0.0206.
        scrollSensitivity = Lerp(scrollSensitivity, sensitivity, 0.02f);
    };
    if (!gliding) return approach(scrollSensitivityNormal);
    const float value = scrollbar->Value(), distance = std::abs(value - nextMoveValue);
    // Covering a share of the remaining way never quite arrives, so the last bit is set outright.
    if (distance < 0.0005f) {
        gliding = speedUp = false;
        scrollbar->SetValue(nextMoveValue);
        return approach(scrollSensitivityNormal);
    }
    // A glide that has almost arrived begins its time anew: only one whose target keeps moving on
    // gets faster.
    if (distance <= 0.001f) startTime = Time::Now();
    // With a lerpSpeed of 0.1, a bar at 0.5 on its way to 0.6 goes to 0.51, then to 0.519.
    scrollbar->SetValue(Lerp(value, nextMoveValue, lerpSpeed));
    if (Time::Now() - startTime <= MoveSpeedChangeTime) return;
    // This makes PadDrives() true: the pad's handlers set no more up and down steps, and Drive()
    // takes over if there is a scrollRect.
    if (MoveSpeedChangeByUseVelocityScroll) speedUp = true;
    approach(scrollSensitivitySpeedUp);
}
