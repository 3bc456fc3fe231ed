// Shows by a button's animated looks that it has the focus: with a gamepad when it is selected, with touch when the
// pointer is over it. No look interrupts the "fl_ok" of a chosen button, nor do those of its neighbours.
#pragma once

#include "engine/ui/button.h"
#include "ui/motion/ui_playable.h"

class SimpleHoverItemManager;

class SimpleHoverItem : public Component, public IHover, public ISelection {
public:
    Ref<SimpleHoverItemManager> HoverItemManager;  // the neighbours'; may be left out
    bool UseSelect = true, UseDeselect = true, UsePointerEnter = true, UsePointerExit = true;

    bool CanDo() const;  // its own "fl_ok" is over

    void OnWake() override;
    void OnStart() override;
    void OnPointerEnter(const Pointer& pointer) override;
    void OnPointerExit(const Pointer& pointer) override;
    void OnSelect() override;
    void OnDeselect() override;

private:
    bool ThisCanDo() const;

    Ref<UIPlayable> uiPlayable_;
    Ref<Button> button_;
};

// Makes buttons neighbours.
class SimpleHoverItemManager : public Component {
public:
    std::vector<Ref<Object>> HoverItemTargets;  // become hover items

    void AddHoverItem(const Ref<SimpleHoverItem>& item);
    bool TargetCanDo() const;

    void OnStart() override;

private:
    std::vector<Ref<SimpleHoverItem>> allTarget_;
};
