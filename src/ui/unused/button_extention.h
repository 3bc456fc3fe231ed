// Shows by a button's animator that it is pressed, and lets it be one of a group of which a single one looks selected.
#pragma once

#include "engine/animation/animator.h"
#include "engine/ui/pointer.h"
#include "input/unused/selectables_manager.h"

class ButtonExtention : public Component, public IPress, public IHover, public ISelectableGroupElement {
public:
    Object& Stagent() override { return GetObject(); }
    bool IsSelect() override { return animator_->StateName() != "Normal"; }
    void Deselect() override { animator_->SetTrigger("Normal"); }

    void OnPointerDown(const Pointer& pointer) override { pressed_ = true; }
    void OnPointerExit(const Pointer& pointer) override { Deselect(); }
    void OnWake() override { animator_ = Get<Animator>(); }
    void OnFrame() override;

private:
    Ref<Animator> animator_;
    bool pressed_ = false;  // and not shown yet
};
