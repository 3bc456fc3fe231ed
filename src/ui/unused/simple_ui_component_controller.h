// Switches between a group of controls for touch and one for gamepads when the screen is made.
#pragma once

#include "core/util/singleton.h"
#include "ui/motion/ui_playable.h"

class Button;
class EventTrigger;
class GridLayout;
class Image;

class SimpleUIComponentController : public KinetorEx {
public:
    struct UiComponent {
        std::vector<Ref<Object>> UiObj;
        std::vector<Ref<Button>> ButtonClickEvents;  // lose the listeners that code added, while the group is off
        std::vector<Ref<UIPlayable>> UIPlayables;
        std::vector<Ref<Button>> Buttons;
        std::vector<Ref<Image>> Images;
        int ListItemHeight = 0;  // 0 keeps it
    };
    UiComponent ConsoleGroup, MobileGroup;
    std::vector<Ref<EventTrigger>> EventTriggers;  // for gamepads only
    std::vector<Ref<Button>> HighlightAnimate;     // these look the same when highlighted, with touch
    Ref<GridLayout> GridLayoutElement;             // gets the height of a list's items,
    Ref<Object> ListItemTargtet;                   // or else this one

    void OnWake() override;
};
