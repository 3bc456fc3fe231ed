/*
 * Answers whether a button is down or held by turning its name into the place where its state
 * lies: a bit of the button record, or the click of a stick. A name with neither gives false.
 * AnyDown and AnyHold run these tests over the pressable names and then look for a direction in
 * the axis records.
 */
#include "input/hid.h"

#include <algorithm>
#include <initializer_list>
#include <optional>

namespace {

using Button = HidInputData::DATA_BUTTON;
using enum PadNameEnum;

constexpr PadNameEnum pressable[] = {ButtonUp, ButtonLeft, ButtonDown,     ButtonRight,     ButtonZl,    ButtonZr,
                                     ButtonL,  ButtonR,    LeftAxisButton, RightAxisButton, ButtonStart, ButtonSelect};

// The sticks' clicks have no bit here. Down and Hold must take them out first, else they would end
// as nullopt and count as not pressed.
std::optional<Button::ButtonBitEnum> BitOf(PadNameEnum name) {
    switch (name) {
        case ButtonRight: return Button::Right;
        case ButtonDown: return Button::Down;
        case ButtonUp: return Button::Up;
        case ButtonLeft: return Button::Left;
        case ButtonL: return Button::L;
        case ButtonR: return Button::R;
        case ButtonZl: return Button::Zl;
        case ButtonZr: return Button::Zr;
        case ButtonSelect: return Button::Select;
        case ButtonStart: return Button::Start;
        default: return std::nullopt;
    }
}

bool AnyDirection() {
    const HidInputData::DATA_AXIS* records[] = {&Hid::Arrow(), &Hid::RawArrow(), &Hid::LeftStick(), &Hid::Pad(),
                                                &Hid::RightStick()};
    return std::any_of(std::begin(records), std::end(records), [](const auto* record) { return record->IsAxis(); });
}

}  // namespace

bool Hid::Down(PadNameEnum name) {
    if (!Enabled) return false;
    if (name == LeftAxisButton) return LeftStick().PushedButton();
    if (name == RightAxisButton) return RightStick().PushedButton();
    const auto bit = BitOf(name);
    return bit && HidController::HidInput.Button.Pushed(*bit);
}

bool Hid::Hold(PadNameEnum name) {
    if (name == LeftAxisButton) return LeftStick().Button();
    if (name == RightAxisButton) return RightStick().Button();
    const auto bit = BitOf(name);
    return bit && HidController::HidInput.Button.Held(*bit);
}

bool Hid::AnyDown() {
    HidController::PadUpdate();
    // While Enabled is false, Down fails for each name, so only a direction can still give true.
    return std::any_of(std::begin(pressable), std::end(pressable), Down) || AnyDirection();
}

bool Hid::AnyHold() { return std::any_of(std::begin(pressable), std::end(pressable), Hold) || AnyDirection(); }
