// Keeps the selected item of a scrolled list in view, for players with a gamepad.
#pragma once

#include "engine/objects/event.h"
#include "engine/ui/scrollbar.h"

class SimplePlatformSubUiController;

class SimpleListItemSelecter : public Component, public ISelection {
public:
    Ref<Object> Self, Viewport;  // the item, and what is in view
    Ref<Object> Container;       // the list below that, which hangs from the top
    Ref<::Scrollbar> Scrollbar;
    float AutoAncherYOffset = 0.5f;  // where in the view the selected item stands
    bool AutoPlaySelectSe = true;
    Event<> SelectEvent;

    // The group of the screen's controls that the item joins; "" for none.
    Ref<SimplePlatformSubUiController> SPSC;
    std::string SPSCGroupKey;
    bool listItemAutoStart = false;  // it plays its way in then

    void OnSelect() override;
    void SetViewPosition();             // smoothly
    void SetScrollToCurrentPosition();  // at once

    void OnStart() override;

private:
    float Target() const;
};
