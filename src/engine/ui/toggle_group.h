// Of its toggles one at most is on.
#pragma once

#include <vector>

#include "engine/ui/toggle.h"

class ToggleGroup : public Component {
public:
    bool AllowSwitchOff = false;  // the player may switch off the one that is on

    Ref<Toggle> ActiveToggle() const;  // the first that is on
    std::vector<Ref<Toggle>> Toggles() const;
};
