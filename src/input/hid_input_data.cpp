/*
 * Keeps the state of sticks and buttons for this frame and the last, and merges stick and pad into
 * one direction. Refreshed has the devices read first, if that is still due in this frame.
 */
#include "input/hid_input_data.h"

#include "input/hid_controller.h"

using Axis = HidInputData::DATA_AXIS;

const Axis& Axis::Refreshed() const {
    HidController::PadUpdate();
    return *this;
}

const HidInputData::DATA_BUTTON& HidInputData::DATA_BUTTON::Refreshed() const {
    HidController::PadUpdate();
    return *this;
}

void Axis::NextFrame() {
    // Must come before the directions are cleared, else nothing could be compared with the last
    // frame. The click's bit isn't cleared.
    oldButtons = buttons;
    SetDirection(Vector2(0));
}

Vector2 Axis::Merge(const Axis& stick, const Axis& pad) {
    const auto on = [&](ButtonBitEnum bit) { return Either(stick, pad, bit) ? 1.0f : 0.0f; };
    // Opposites cancel out: stick left and pad right give 0.
    return {on(BitRight) - on(BitLeft), on(BitUp) - on(BitDown)};
}

void Axis::SetDirection(Vector2 direction) {
    axis = direction;
    Set(BitUp, direction.y > 0);
    Set(BitDown, direction.y < 0);
    Set(BitLeft, direction.x < 0);
    Set(BitRight, direction.x > 0);
}

void HidInputData::DATA_AXIS_EX::UpdateAxisData(const DATA_AXIS& stick, const DATA_AXIS& pad) {
    const bool vertical = Either(stick, pad, BitUp | BitDown), horizontal = Either(stick, pad, BitLeft | BitRight);
    // When a diagonal loses one direction, one frame of rest follows: after up and right, right
    // alone gives 0 first and counts from the next frame.
    const bool isRest = std::exchange(isBeforeFrameDiagonal, vertical && horizontal) && vertical != horizontal;
    SetDirection(isRest ? Vector2(0) : Merge(stick, pad));
}

float HidInputData::SensitivityOf(PadNameEnum name) {
    // Relies on L, R, Zl and Zr standing together in the enum.
    const bool isBump = name >= PadNameEnum::ButtonL && name <= PadNameEnum::ButtonZr;
    return isBump ? DATA_BUTTON::BumpSensitivity : DATA_AXIS::Sensitivity;
}

void HidInputData::NextFrame() {
    LeftStick.NextFrame();
    RightStick.NextFrame();
    Pad.NextFrame();
    Arrow.NextFrame();
    RawArrow.NextFrame();
    Button.NextFrame();
}
