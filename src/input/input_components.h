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

class SimpleScrollRectMultiTouchFixer : public Component {
public:
    void SetMultiTouch(bool enable);
};

class CustomStandaloneInputModule {
public:
    // The left mouse button or the first finger; none when there is neither.
    static const Pointer* GetPointData();
};
