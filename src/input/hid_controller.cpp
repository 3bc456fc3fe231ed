/*
 * Turns the platform's axes, buttons and keys into one shared HidInput, once a frame unless
 * forced. PadUpdate shifts the old state, has PadDataUpdate read through the mapping or the plain
 * keyboard, raises AfterRead, and last merges left stick and pad into the arrows. OnLateStep then
 * allows the next round. Until an Instance has woken, nothing is read.
 */
#include "input/hid_controller.h"

#include "engine/input/input.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"
#include "engine/services/paths.h"
#include "engine/ui/event_system.h"

DESCRIBE(HidControllerBase) {
    c.Base<Component>();
    c.Order(Step::Late, 1000);  // after everybody who may read the pad in a late step
}

DESCRIBE(HidController) { c.Base<HidControllerBase>(); }

// ---- the library's side

void HidControllerBase::OnWake() {
    // A second controller goes before it touches anything, so the state and the mapping of the
    // first stay as they are.
    if (Instance) return DestroyNow(this);
    Instance = this;
    GetObject().SurviveSceneLoads();
    HidInput = {};
    ReloadSetting();
    Initialized = true;
}

// A second read in one frame would shift the state again, and a press seen by the first would
// already be old for whoever asks next.
void HidControllerBase::OnLateStep() { necessaryUpdate = true; }

void HidControllerBase::PadUpdate(bool forceUpdate) {
    if ((!forceUpdate && !necessaryUpdate) || !Instance) return;
    // Cleared before the reading, since a record that is refreshed meanwhile calls PadUpdate
    // again. That inner call then returns at once instead of starting over.
    necessaryUpdate = false;
    HidInput.NextFrame();
    Instance->PadDataUpdate();
    // Comes before the arrows are merged, so what a listener adds to the left stick or the pad
    // reaches them too.
    AfterRead.Raise();
    HidInput.Arrow.UpdateAxisData(HidInput.LeftStick, HidInput.Pad);
    HidInput.RawArrow.UpdateAxisData(HidInput.LeftStick, HidInput.Pad);
}

// ---- the mapping

namespace {

PadNameEnum operator+(PadNameEnum name, int offset) { return PadNameEnum(int(name) + offset); }

// Whether the value is far enough on the side that the hit value names.
bool IfAxisOn(float value, float hitValue, float sensitivity) {
    // With a sensitivity of 0.5, say, a hit value of -1 asks for a value below -0.5. A hit value
    // of 0 names no side and is never on.
    return hitValue > 0 ? value > hitValue * sensitivity : hitValue < 0 && value < hitValue * sensitivity;
}

}  // namespace

void HidController::ReloadSetting() {
    auto loaded = HidMappingData::Load(Paths::Persistent());
    if (!loaded) loaded = HidMappingData::Load(Paths::Shipped());
    mapping = loaded.value_or(HidMappingData());
    // The function stays with the EventSystem, so it checks at each call whether the controller is
    // still there and mapped. Stick and pad are added: both fully right give 2.
    EventSystem::MappedPad = [self = Ref(this)]() -> std::optional<EventSystem::Pad> {
        if (!self || !self->IsMapped()) return std::nullopt;
        const Axis &stick = HidInput.LeftStick, &pad = HidInput.Pad;
        return EventSystem::Pad{{stick.AxisX() + pad.AxisX(), stick.AxisY() + pad.AxisY()},
                                HidInput.Button.Pushed(HidInputData::DATA_BUTTON::Right)};
    };
}

// ---- reading

bool HidController::IsMapped() const {
    // Version 0 stands for having no mapping. The keyboard is asked anew each time, so the pad is
    // back as soon as the key is released.
    return mapping.Version != 0 && !(UseKeyboard && Input::FirstHeldKey() != Key::None);
}

void HidController::PadDataUpdate() {
    if (!IsMapped()) return ReadKeyboard();

    using enum PadNameEnum;
    ReadStick(HidInput.LeftStick, LeftAxisUp, {mapping.BoostLeftAxisLeftRight, mapping.BoostLeftAxisUpDown});
    ReadStick(HidInput.RightStick, RightAxisUp, {mapping.BoostRightAxisLeftRight, mapping.BoostRightAxisUpDown});
    ReadStick(HidInput.Pad, LeftPadUp, {1, 1});
    // An input that isn't mapped leaves its bit as it is, here and for the buttons below.
    if (const auto on = ReadButton(LeftAxisButton)) HidInput.LeftStick.Set(Axis::BitButton, *on);
    if (const auto on = ReadButton(RightAxisButton)) HidInput.RightStick.Set(Axis::BitButton, *on);

    using Button = HidInputData::DATA_BUTTON;
    static constexpr std::pair<PadNameEnum, Button::ButtonBitEnum> buttons[] = {
        {ButtonRight, Button::Right}, {ButtonDown, Button::Down},    {ButtonUp, Button::Up}, {ButtonLeft, Button::Left},
        {ButtonL, Button::L},         {ButtonR, Button::R},          {ButtonZl, Button::Zl}, {ButtonZr, Button::Zr},
        {ButtonStart, Button::Start}, {ButtonSelect, Button::Select}};
    for (const auto& [name, bit] : buttons) {
        if (const auto on = ReadButton(name)) HidInput.Button.Set(bit, *on);
    }
}

void HidController::ReadStick(Axis& record, PadNameEnum up, Vector2 boost) const {
    // Relies on the enum listing up, left, right and down of a stick one after the other.
    const PadNameEnum left = up + 1, right = up + 2, down = up + 3;
    const Vector2 value(ReadPair(left, right, boost.x), ReadPair(down, up, boost.y));
    // The record keeps the exact value, while the bits need it to pass the threshold. A slight
    // tilt therefore gives an axis value without a direction.
    record.SetAxis(value);
    const auto points = [&](float along, PadNameEnum name, float side) {
        return IfAxisOn(along, std::abs(mapping[name].Value) * side, Axis::Sensitivity);
    };
    record.Set(Axis::BitUp, points(value.y, up, 1));
    record.Set(Axis::BitDown, points(value.y, down, -1));
    record.Set(Axis::BitLeft, points(value.x, left, -1));
    record.Set(Axis::BitRight, points(value.x, right, 1));
}

// Two opposite directions as one value.
float HidController::ReadPair(PadNameEnum negative, PadNameEnum positive, float boost) const {
    const auto &minus = mapping[negative], &plus = mapping[positive];
    const auto number = HidMappingData::AxisNumber(plus.Name);
    // Both directions lie on one axis. The value is scaled by its measured end: -0.5 with an end
    // of -1 gives the size 0.5, and the sign follows from the side. If the negative direction was
    // bound to the higher side, the sign turns round.
    if (number && minus.Name == plus.Name) {
        const size_t n = size_t(*number);
        const float value = Input::Axis(plus.Name), center = mapping.AxisCenterValue[n];
        if (value == 0 || value == center) return 0;
        const float limit = value > center ? mapping.AxisMaxValue[n] : mapping.AxisMinValue[n];
        const float size = limit != 0 ? value / limit : std::abs(value);
        return ((value > center) == (minus.Value <= plus.Value) ? size : -size) * boost;
    }
    const auto read = [](const HidMappingData::Input& input, float side) {
        if (!HidMappingData::AxisNumber(input.Name)) return Input::ButtonHeld(input.Name) ? side : 0;
        // Turns the reading to the side it is meant for: an axis bound to the negative direction
        // by its positive half gives -0.7 for 0.7.
        return Input::Axis(input.Name) * (input.Value * side > 0 ? 1.0f : -1.0f);
    };
    const float down = read(minus, -1), up = read(plus, 1);
    // The stronger direction wins. At a tie, as with two buttons held together, it is the negative
    // one.
    return std::abs(up) > std::abs(down) ? up : down;
}

std::optional<bool> HidController::ReadButton(PadNameEnum name) const {
    const auto& input = mapping[name];
    if (HidMappingData::AxisNumber(input.Name)) {
        return IfAxisOn(Input::Axis(input.Name), input.Value, HidInputData::SensitivityOf(name));
    }
    return input.Name.starts_with('B') ? std::optional(Input::ButtonHeld(input.Name)) : std::nullopt;
}

// Without a mapping there are only sticks and direction pad. Space turns the left stick's keys into the right one's.
void HidController::ReadKeyboard() {
    const auto held = [](Key key) { return Input::KeyHeld(key) ? 1.0f : 0.0f; };
    const auto way = [&](Key right, Key left, Key up, Key down) {
        // Of two opposite keys, right and up win.
        return Vector2(held(right) > 0 ? 1 : -held(left), held(up) > 0 ? 1 : -held(down));
    };
    const Vector2 letters = way(Key::L, Key::J, Key::I, Key::K);
    const Vector2 arrows = way(Key::Right, Key::Left, Key::Up, Key::Down);
    const auto either = [](float arrow, float letter) { return arrow > 0 || letter > 0 ? 1 : std::min(arrow, letter); };
    const bool shift = Input::KeyHeld(Key::Space);
    const Vector2 none(0);
    HidInput.LeftStick.SetDirection(shift ? none : letters);
    // SetDirection leaves the click alone, so without this line a click read from the pad would
    // stay on.
    HidInput.LeftStick.Set(Axis::BitButton, false);
    HidInput.RightStick.SetDirection(shift ? Vector2(either(arrows.x, letters.x), either(arrows.y, letters.y)) : none);
    HidInput.RightStick.Set(Axis::BitButton, Input::KeyHeld(Key::W));
    HidInput.Pad.SetDirection(shift ? none : arrows);
}
