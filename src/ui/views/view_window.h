// A strip of tabs: one board with a picture for each tab, and the tabs' buttons.
#pragma once

#include "engine/draw/image.h"
#include "engine/ui/button.h"

struct ViewWindow {
    Ref<Image> View;
    std::vector<std::shared_ptr<Sprite>> Boards;
    std::vector<Ref<Button>> Buttons;
    std::vector<Color> TextColors;  // normal, selected

    void SelectTab(int tag);  // from 1
};
