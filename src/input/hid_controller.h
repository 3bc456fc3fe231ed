// The one component that reads the gamepad for the whole run. `Hid` is how everybody else asks.
#pragma once

#include "engine/objects/component.h"
#include "engine/objects/event.h"
#include "input/hid_input_data.h"
#include "input/hid_mapping_data.h"

class HidControllerBase : public Component {
public:
    using PadNameEnum = ::PadNameEnum;

    static inline Ref<HidControllerBase> Instance;
    static inline bool Initialized = false;  // the mapping is loaded
    static inline bool UseKeyboard = false;  // the plain keyboard read steps in while a key is held
    static inline HidInputData HidInput;
    static inline Event<> AfterRead;  // the devices are read; a pad on the screen may add to the state

    // Brings the state up to date, once a frame.
    static void PadUpdate(bool forceUpdate = false);
    // Nothing counts as pressed just now until the next frame.
    static void ClearButtonPushed() { HidInput.Button.NextFrame(); }

    virtual void ReloadSetting() = 0;

    void OnWake() override;
    void OnLateStep() override;

protected:
    virtual void PadDataUpdate() = 0;

private:
    static inline bool necessaryUpdate = true;
};

class HidController : public HidControllerBase {
public:
    // Loads "HidMapping.json" from the data folder; the shipped one while there is none, or none that can be read.
    void ReloadSetting() override;

protected:
    void PadDataUpdate() override;

private:
    using Axis = HidInputData::DATA_AXIS;

    bool IsMapped() const;  // else the plain keyboard is read
    void ReadStick(Axis& record, PadNameEnum up, Vector2 boost) const;
    float ReadPair(PadNameEnum negative, PadNameEnum positive, float boost) const;
    std::optional<bool> ReadButton(PadNameEnum name) const;  // none: not mapped
    static void ReadKeyboard();

    HidMappingData mapping;
};
