/*
 * Shows the inputs live and binds one to the meaning that was clicked, in a mapping of its own
 * that OnSave writes to the player's folder. OnWake must have filled the readings and the mapping
 * before a row asks Instance for them. In each frame ReadInputs notes what moved, Capture binds it
 * once a single input is left, and the rows show the result. Wait begins and ends the time in
 * which a meaning waits for its input.
 */
#include "input/hid_controller_setting.h"

#include <fmt/format.h>

#include "core/json.h"
#include "engine/draw/text.h"
#include "engine/input/input.h"
#include "engine/objects/scene.h"
#include "engine/services/paths.h"
#include "engine/ui/event_system.h"
#include "input/hid_input_data.h"
#include "input/simple_game_pad_catcher.h"
#include "save/simple_save_text_file.h"

namespace HidControllerSetting {

DESCRIBE(HidControllerSetting) {
    c.Base<Component>();
    c.Field("SaveButton", &HidControllerSetting::SaveButton);
    c.Field("DeleteButton", &HidControllerSetting::DeleteButton);
    c.Field("InitializeButton", &HidControllerSetting::InitializeButton);
    c.Operation("OnInitialize", &HidControllerSetting::OnInitialize);
    c.Operation("OnSave", &HidControllerSetting::OnSave);
    c.Operation("OnDelete", &HidControllerSetting::OnDelete);
    c.Operation("Close", &HidControllerSetting::Close);
}

DESCRIBE(InputInfo) {
    c.Base<Component>();
    c.Field("Check", &InputInfo::Check);
    c.Field("Label", &InputInfo::Label);
    c.Field("Value", &InputInfo::Value);
}

DESCRIBE(AxisBoostInfo) {
    c.Base<Component>();
    c.Field("Check", &AxisBoostInfo::Check);
    c.Field("Value", &AxisBoostInfo::Value);
}

DESCRIBE(ButtonInfo) { c.Base<Component>(); }

namespace {

constexpr int axisMax = 15, buttonMax = 25;
constexpr const char* lockOwner = "gamepad settings";
constexpr Color red{0.91f, 0.56f, 0.47f}, green{0.67f, 0.8f, 0.5f}, yellow{0.96f, 0.79f, 0.42f},
    blue{0.6f, 0.75f, 0.93f}, white{1, 1, 1};

// Pressed looks like normal; under the pointer or the selection the colour is a fifth darker.
void ChangeColor(Button& button, const Color& color) {
    button.NormalColor = button.PressedColor = color;
    button.HighlightedColor = color * Color{0.8f, 0.8f, 0.8f, 1};
}

// "LeftStick/Up" for the object Up in LeftStick.
std::string NameOf(const Component& component) {
    // The object must have a parent, whose name makes the first half.
    return component.GetObject().Parent()->Name + "/" + component.GetObject().Name;
}

}  // namespace

// The order of the names has to match PadNameEnum from 1 on: "LeftStick/Up" is at index 0 and
// becomes 1, "CenterButtons/Select" is at 22 and becomes 23. A name put in between shifts the
// meaning of those after it.
PadNameEnum HidControllerSetting::StringToPadNameEnum(std::string_view buttonName) {
    static constexpr std::string_view names[] = {
        "LeftStick/Up",
        "LeftStick/Left",
        "LeftStick/Right",
        "LeftStick/Down",
        "LeftStick/Button",
        "Pad/Up",
        "Pad/Left",
        "Pad/Right",
        "Pad/Down",
        "RightStick/Up",
        "RightStick/Left",
        "RightStick/Right",
        "RightStick/Down",
        "RightStick/Button",
        "RightButtons/Right",
        "RightButtons/Down",
        "RightButtons/Up",
        "RightButtons/Left",
        "Throttle/L",
        "Throttle/R",
        "Throttle/ZL",
        "Throttle/ZR",
        "CenterButtons/Select",
        "CenterButtons/Start",
    };
    const auto found = std::ranges::find(names, buttonName);
    return found == std::end(names) ? PadNameEnum::None : PadNameEnum(found - names + 1);
}

// ---- the file

void HidControllerSetting::OnWake() {
    Instance = this;
    // Axes count from 1, as Axis 0 marks a button. The number is also the index into the mapping's
    // centers and ends.
    for (int n = 1; n <= axisMax; ++n) readings.push_back({fmt::format("A{:02}", n), n});
    for (int n = 0; n < buttonMax; ++n) readings.push_back({fmt::format("B{:02}", n)});
    auto own = HidMappingData::Load(Paths::Persistent());
    // Only a file of the player's own counts as initialized. With the shipped one, or none,
    // InitializeButton stays red until OnInitialize has run.
    isInitialized = own.has_value();
    if (!own) own = HidMappingData::Load(Paths::Shipped());
    mapping = own.value_or(HidMappingData());
    // The mapping takes the present version at once, so that it is saved with it. Under another
    // version the boosts are set back to 1. The four names are those that Boost knows, so its
    // pointer isn't null here.
    if (std::exchange(mapping.Version, HidMappingData::NowVersion) != HidMappingData::NowVersion) {
        for (const char* name : {"LeftAxis/UpDown", "LeftAxis/LeftRight", "RightAxis/UpDown", "RightAxis/LeftRight"}) {
            *Boost(name) = 1;
        }
    }
    // Must be given back under the same owner, which OnDestroy does.
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set(lockOwner, true);
    SaveButton->Select();
}

void HidControllerSetting::OnDestroy() {
    // The screen may close while a meaning still waits. Without this the EventSystem would be left
    // with its directions off.
    Wait(PadNameEnum::None);
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set(lockOwner, false);
}

void HidControllerSetting::OnInitialize() {
    mapping.Version = HidMappingData::NowVersion;
    mapping.BoostLeftAxisUpDown = mapping.BoostLeftAxisLeftRight = 1;
    mapping.BoostRightAxisUpDown = mapping.BoostRightAxisLeftRight = 1;
    // Takes the values of the last ReadInputs as centers, so the sticks must have been at rest in
    // that frame.
    for (const Reading& reading : readings) {
        if (reading.Axis != 0) mapping.AxisCenterValue[size_t(reading.Axis)] = reading.Value;
    }
    // Hits noted so far were judged by the old centers, so a waiting meaning is given up.
    Wait(PadNameEnum::None);
    isInitialized = true;
}

void HidControllerSetting::OnSave() {
    // If the file can't be written, the flag stays and so does the red button.
    if (SimpleSaveTextFile::TrySaveFile(HidMappingData::FileName, ToJson(mapping))) isDarty = false;
}

void HidControllerSetting::OnDelete() {
    // A missing file is no error here. The mapping on the screen is kept, and OnSave can write it
    // again.
    std::filesystem::remove(Paths::Persistent() / HidMappingData::FileName);
    isDarty = false;
}

void HidControllerSetting::Close() { Scenes::Unload("HidControllerSetting"); }

// ---- what the pad does

void HidControllerSetting::OnFrame() {
    ReadInputs();
    // After ReadInputs, so that an input that moved in this frame can be bound in it.
    if (selectedPadName != PadNameEnum::None) Capture();
    ChangeColor(*SaveButton, isDarty ? red : white);
    ChangeColor(*DeleteButton, blue);
    ChangeColor(*InitializeButton, isInitialized ? white : red);
}

void HidControllerSetting::ReadInputs() {
    for (Reading& reading : readings) {
        const auto n = size_t(reading.Axis);
        const float value = n != 0 ? Input::Axis(reading.Name) : Input::ButtonHeld(reading.Name) ? 1.0f : 0.0f;
        // Moved means changed since the last frame and away from rest. Releasing a button changes
        // it to 0, which is rest, and so doesn't count.
        const bool moved = std::exchange(reading.Value, value) != value && IfDifferValue(reading);
        // Only the first movement sets the side, so a stick that swings back past its center keeps
        // it. With a center of 0.1, a first value of -0.4 gives -1.
        if (moved && selectedPadName != PadNameEnum::None && !std::exchange(reading.Checked, true)) {
            reading.Hit = value > (n != 0 ? mapping.AxisCenterValue[n] : 0) ? 1.0f : -1.0f;
        }
        // This is how unchecking a row takes its input out of Capture's count.
        if (!reading.Checked) reading.Hit.reset();
        if (n == 0) continue;
        // Whoever moves each stick to its ends here has measured it.
        mapping.AxisMaxValue[n] = std::max(mapping.AxisMaxValue[n], value);
        // The ends only ever widen. HidController divides by them: a stick that gets no further
        // than 0.9 then counts as 1 there.
        mapping.AxisMinValue[n] = std::min(mapping.AxisMinValue[n], value);
    }
}

// When several inputs move together, the player unchecks those that are not meant.
void HidControllerSetting::Capture() {
    const auto moved = [](const Reading& reading) { return reading.Hit.has_value(); };
    // With two hits nothing is bound yet. Once the player has unchecked one, ReadInputs drops its
    // hit and the other is bound in the same frame.
    if (std::ranges::count_if(readings, moved) != 1) return;
    const Reading& reading = *std::ranges::find_if(readings, moved);
    // Replaces what was bound before. Other meanings aren't searched, so one input can serve
    // several.
    mapping[selectedPadName] = {reading.Name, *reading.Hit};
    isDarty = true;
    Wait(PadNameEnum::None);
}

// A second click on the waiting meaning gives it up. Clicks on others are ignored until then.
void HidControllerSetting::OnClick(PadNameEnum name) {
    if (selectedPadName == PadNameEnum::None) {
        Wait(name);
    } else if (selectedPadName == name) {
        Wait(PadNameEnum::None);
    }
}

// Meanwhile the pad selects and confirms nothing, else its own buttons could not be bound with it.
void HidControllerSetting::Wait(PadNameEnum name) {
    selectedPadName = name;
    // Forgets earlier movements, so that only what moves after the click can be bound.
    for (Reading& reading : readings) reading.Checked = false, reading.Hit.reset();
    if (EventSystem::Instance) EventSystem::Instance->Directions = name == PadNameEnum::None;
}

// ---- what the rows ask

Reading* HidControllerSetting::Find(std::string_view inputName) {
    // The pointer stays good because the list grows in OnWake alone.
    const auto found = std::ranges::find(readings, inputName, &Reading::Name);
    return found == readings.end() ? nullptr : &*found;
}

bool HidControllerSetting::IfDifferValue(const Reading& reading) const {
    return reading.Value != (reading.Axis != 0 ? mapping.AxisCenterValue[size_t(reading.Axis)] : 0);
}

bool HidControllerSetting::IfDown(PadNameEnum name) const {
    if (name == PadNameEnum::None) return false;
    const auto& input = mapping[name];
    const auto reading = std::ranges::find(readings, input.Name, &Reading::Name);
    if (reading == readings.end()) return false;
    // A button is on or off and needs no threshold. An axis is measured against the end it has
    // reached: with an end of 0.8 and a sensitivity of 0.5, say, it is down above 0.4.
    if (reading->Axis == 0) return reading->Value != 0;
    const float sensitivity = HidInputData::SensitivityOf(name);
    const auto n = size_t(reading->Axis);
    return (input.Value > 0 && reading->Value > mapping.AxisMaxValue[n] * sensitivity) ||
           (input.Value < 0 && reading->Value < mapping.AxisMinValue[n] * sensitivity);
}

float* HidControllerSetting::Boost(std::string_view name) {
    return name == "LeftAxis/UpDown"       ? &mapping.BoostLeftAxisUpDown
           : name == "LeftAxis/LeftRight"  ? &mapping.BoostLeftAxisLeftRight
           : name == "RightAxis/UpDown"    ? &mapping.BoostRightAxisUpDown
           : name == "RightAxis/LeftRight" ? &mapping.BoostRightAxisLeftRight
                                           : nullptr;
}

// ---- rows

void InputInfo::OnStart() {
    Label->SetText(GetObject().Name);
    // The object's name must be one of the readings, since the result of Find is used directly.
    Check->OnValueChanged.Add(
        this, [this](bool on) { HidControllerSetting::Instance->Find(GetObject().Name)->Checked = on; });
}

void InputInfo::OnFrame() {
    const HidControllerSetting& screen = *HidControllerSetting::Instance;
    const Reading& reading = *HidControllerSetting::Instance->Find(GetObject().Name);
    // Silently, so that showing the state doesn't call the handler above as if the player had
    // clicked.
    Check->SetOnSilently(reading.Checked);
    const std::string value = reading.Axis != 0    ? fmt::format("{:.3f}", reading.Value)
                              : reading.Value != 0 ? "True"
                                                   : "False";
    Value->SetText(screen.IfDifferValue(reading) ? "<color=green>" + value + "</color>" : value);
}

void AxisBoostInfo::OnStart() {
    Check->OnValueChanged.Add(this,
                              [this](bool on) { *HidControllerSetting::Instance->Boost(NameOf(*this)) = on ? 3 : 1; });
}

void AxisBoostInfo::OnFrame() {
    const float boost = *HidControllerSetting::Instance->Boost(NameOf(*this));
    // A boost of 2 from a file shows as switched on and stays 2. Only a click writes 3 or 1.
    Check->SetOnSilently(boost != 1);
    Value->SetText(fmt::format("{:.3f}", boost));
}

void ButtonInfo::OnStart() {
    // A name that isn't in the list gives None, for which the three tests in OnFrame fail, and the
    // button stays white.
    name = HidControllerSetting::StringToPadNameEnum(NameOf(*this));
    Get<Button>()->OnClick.Add(this, [this] { HidControllerSetting::Instance->OnClick(name); });
}

void ButtonInfo::OnFrame() {
    const HidControllerSetting& screen = *HidControllerSetting::Instance;
    // The first match counts: a waiting meaning stays red even while its present input is pressed.
    ChangeColor(*Get<Button>(), screen.IfSelected(name) ? red
                                : screen.IfDown(name)   ? green
                                : screen.IfNotSet(name) ? yellow
                                                        : white);
}

}  // namespace HidControllerSetting
