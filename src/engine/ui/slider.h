// A value between two limits, set by dragging; without a handle and not interactable, a progress bar.
//
// The fill and the handle stand below rectangles of their own; the slider sets their horizontal anchors there.
#pragma once

#include "engine/objects/event.h"
#include "engine/ui/selectable.h"

class Slider : public Selectable, public IDrag {
public:
    float MinValue = 0, MaxValue = 1;
    bool WholeNumbers = false;
    Ref<Object> Fill, Handle;
    Event<float> OnValueChanged;

    float Value() const { return value; }
    void SetValue(float next) { Set(next, true); }
    void SetValueSilently(float next) { Set(next, false); }

    void OnPointerDown(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnEnable() override;

private:
    friend void Describe(Class<Slider>&);

    void Set(float next, bool raise);
    void Follow(const Pointer& pointer);
    void Show();

    float value = 0;
};
