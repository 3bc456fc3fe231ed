// A control that is on or off.
#pragma once

#include "engine/objects/event.h"
#include "engine/ui/selectable.h"

class ToggleGroup;

class Toggle : public Selectable, public IClick {
public:
    Ref<Graphic> CheckMark;  // seen while it is on
    Ref<ToggleGroup> Group;
    Event<bool> OnValueChanged;

    bool IsOn() const { return on; }
    void SetOn(bool value);
    void SetOnSilently(bool value);  // raises no event, neither here nor in the group

    void OnPointerClick(const Pointer& pointer) override;
    void OnConfirm() override;
    void OnEnable() override;

private:
    friend void Describe(Class<Toggle>&);

    void Set(bool value, bool raise);

    bool on = false;
};
