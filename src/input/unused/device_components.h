#pragma once

#include "engine/objects/event.h"
#include "engine/objects/object.h"

// What the back key does on a phone.
class AndroidBackKeyHandler : public Component {
public:
    static inline bool EmulationBackKey = false;  // with gamepad layouts too
    Event<> BackButtonAction;

    void Init() { SetSwitchedOn(false); }
    void OnFrame() override;
};

// Keeps a rectangle clear of the screen's notches and round corners.
class SafeAreaPadding : public Component {
public:
    void OnWake() override;
    void OnFrame() override;

    Ref<Object> RectTransform;
};
