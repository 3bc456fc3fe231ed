/*
 * Membership lives in each toggle's Group alone: the list is built anew by a search of the world
 * at each call, so nothing has to be registered.
 */
#include "engine/ui/toggle_group.h"

#include "engine/objects/type.h"
#include "engine/objects/world.h"

DESCRIBE(ToggleGroup) {
    c.Base<Component>();
    c.Field("AllowSwitchOff", &ToggleGroup::AllowSwitchOff);
}

std::vector<Ref<Toggle>> ToggleGroup::Toggles() const {
    auto toggles = World::FindAll<Toggle>(true);
    std::erase_if(toggles, [this](const Ref<Toggle>& toggle) { return toggle->Group != this; });
    return toggles;
}

Ref<Toggle> ToggleGroup::ActiveToggle() const {
    for (const auto& toggle : Toggles()) {
        if (toggle->IsOn()) return toggle;
    }
    return nullptr;
}
