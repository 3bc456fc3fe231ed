// Small components and helpers around input that screens carry.
#pragma once

#include <vector>

#include "engine/objects/event.h"
#include "engine/ui/button.h"

class ListButtonNavigationSetter {
public:
    // Links the buttons of a list from top to bottom. All other links stay.
    static void SettingVerticalNavigation(const std::vector<Ref<Button>>& buttons);
};

// What the back key does on a phone. Nothing uses it yet.
class AndroidBackKeyHandler : public Component {
public:
    static inline bool EmulationBackKey = false;  // with gamepad layouts too
    Event<> BackButtonAction;

    void Init() { SetSwitchedOn(false); }
    void OnFrame() override;
};

// Keeps a rectangle clear of the screen's notches and round corners. Nothing uses it yet.
class SafeAreaPadding : public Component {
public:
    void OnWake() override;
    void OnFrame() override;

    Ref<Object> RectTransform;
};

class SimpleScrollRectMultiTouchFixer : public Component {
public:
    void SetMultiTouch(bool enable);
};

class CustomStandaloneInputModule {
public:
    // The left mouse button or the first finger; none when there is neither.
    static const Pointer* GetPointData();
};
