// A row of tabs, of which one lies in front.
#pragma once

#include "engine/ui/button.h"

class TabStrip : public Component {
public:
    std::vector<Ref<Button>> TabButtons;
    std::vector<Ref<Object>> TabSelected;  // the look of each while it is in front

    int Current() const { return current; }  // from 0; -1 before the first
    int Beside(int offset) const;            // beyond the last comes the first
    bool Show(int tab);                      // false when it was in front already

private:
    int current = -1;
};
