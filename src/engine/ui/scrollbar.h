// Shows which part of a list is in view, and moves it. The value is 1 at the top and 0 at the bottom.
#pragma once

#include <optional>

#include "engine/objects/event.h"
#include "engine/ui/selectable.h"

class Scrollbar : public Selectable, public IDrag {
public:
    Ref<Object> Handle;  // in a rectangle of its own; the bar sets its vertical anchors there
    Event<float> OnValueChanged;

    float Value() const { return value; }
    void SetValue(float next) { Set(next, true); }
    void SetValueSilently(float next) { Set(next, false); }

    float Size() const { return size; }  // the part of the list that is in view, from 0 to 1
    void SetSize(float next);

    void OnPointerDown(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnEnable() override;

private:
    friend void Describe(Class<Scrollbar>&);

    void Set(float next, bool raise);
    void Show();
    std::optional<float> OnTrack(const Pointer& pointer) const;

    float value = 1, size = 1;
    float grip = 0;  // where the handle was taken, from its lower end
};
