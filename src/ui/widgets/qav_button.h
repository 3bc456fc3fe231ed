// A button that takes no click from a press that became a swipe.
#pragma once

#include "engine/ui/button.h"

class QavButton : public Button {
public:
    bool IsClick() const { return !isSwipe; }  // of the last press

    void OnPointerDown(const Pointer& pointer) override;
    void OnPointerClick(const Pointer& pointer) override;
    void OnConfirm() override;
    void OnFrame() override;

private:
    bool isSwipe = false;  // also when it came back to where it began
};
