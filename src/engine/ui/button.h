// A control that can be clicked.
#pragma once

#include "engine/objects/event.h"
#include "engine/ui/selectable.h"

class Button : public Selectable, public IClick {
public:
    Event<> OnClick;

    void OnPointerClick(const Pointer& pointer) override;
    void OnConfirm() override;
};
