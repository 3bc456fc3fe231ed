// The logical inputs of a gamepad. Face buttons are named by their place.
#pragma once

// clang-format off
enum class PadNameEnum {
    None,
    LeftAxisUp, LeftAxisLeft, LeftAxisRight, LeftAxisDown, LeftAxisButton,
    LeftPadUp, LeftPadLeft, LeftPadRight, LeftPadDown,
    RightAxisUp, RightAxisLeft, RightAxisRight, RightAxisDown, RightAxisButton,
    ButtonRight, ButtonDown, ButtonUp, ButtonLeft,
    ButtonL, ButtonR, ButtonZl, ButtonZr, ButtonSelect, ButtonStart,
};
// clang-format on
