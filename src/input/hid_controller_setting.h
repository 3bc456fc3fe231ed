// The screen on which a gamepad's inputs are given their meaning. Its scene opens from the debug menu.
//
// It shows every input live. Who clicks a meaning and then moves one input has bound the two. What is saved counts from
// the next start.
#pragma once

#include "engine/ui/button.h"
#include "engine/ui/toggle.h"
#include "input/hid_mapping_data.h"

class Text;

namespace HidControllerSetting {

// One input of the platform, "A01" to "A15" or "B00" to "B24".
struct Reading {
    std::string Name;
    int Axis = 0;  // 0 for a button
    float Value = 0;
    bool Checked = false;           // seen to move while a meaning waits for its input. Unchecking drops it
    std::optional<float> Hit = {};  // which side of it moved
};

class HidControllerSetting : public Component {
public:
    static inline Ref<HidControllerSetting> Instance;

    Ref<Button> SaveButton, DeleteButton, InitializeButton;

    // "LeftStick/Up", as the objects of the screen are called; None for any other name.
    static PadNameEnum StringToPadNameEnum(std::string_view buttonName);

    Reading* Find(std::string_view inputName);
    bool IfDifferValue(const Reading& reading) const;

    void OnClick(PadNameEnum name);  // waits for its input, or doesn't any more
    bool IfSelected(PadNameEnum name) const { return selectedPadName == name && name != PadNameEnum::None; }
    bool IfDown(PadNameEnum name) const;
    bool IfNotSet(PadNameEnum name) const { return name != PadNameEnum::None && mapping[name].Name.empty(); }

    float* Boost(std::string_view name);  // "LeftAxis/UpDown" and so on; none for any other name

    // Bound to buttons
    void OnInitialize();  // the sticks are at rest now
    void OnSave();
    void OnDelete();
    void Close();

    void OnWake() override;
    void OnDestroy() override;
    void OnFrame() override;

private:
    void ReadInputs();
    void Capture();
    void Wait(PadNameEnum name);

    HidMappingData mapping;
    std::vector<Reading> readings;
    PadNameEnum selectedPadName = PadNameEnum::None;  // waits for its input
    bool isInitialized = false;
    bool isDarty = false;  // bound something since the last save
};

// A row for an input. Its object bears the input's name.
class InputInfo : public Component {
public:
    Ref<Toggle> Check;
    Ref<Text> Label, Value;

    void OnStart() override;
    void OnFrame() override;
};

// A switch for a stick whose way is too short: it then counts three times.
class AxisBoostInfo : public Component {
public:
    Ref<Toggle> Check;
    Ref<Text> Value;

    void OnStart() override;
    void OnFrame() override;
};

// A meaning. Its colour tells whether it waits for its input, is pressed, has no input, or has one.
class ButtonInfo : public Component {
public:
    void OnStart() override;
    void OnFrame() override;

private:
    PadNameEnum name = PadNameEnum::None;
};

}  // namespace HidControllerSetting
