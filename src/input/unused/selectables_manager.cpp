/*
 * Compares the event system's selection with the group in each frame and deselects other members
 * that still show themselves selected.
 */
#include "input/unused/selectables_manager.h"

#include <algorithm>

#include "engine/objects/type.h"
#include "engine/ui/event_system.h"

DESCRIBE(SelectablesManager) { c.Base<Component>(); }

void SelectablesManager::OnWake() { items = GetObject().GetAll<ISelectableGroupElement>(true, true); }

void SelectablesManager::OnFrame() {
    const auto selected = EventSystem::Instance ? EventSystem::Instance->Selected() : nullptr;
    const auto isSelected = [&](const auto& item) { return item && selected == &item->Stagent(); };
    // With nothing selected, or something outside the group, the members keep their look.
    if (!selected || std::none_of(items.begin(), items.end(), isSelected)) return;
    for (const auto& item : items) {
        if (item && !isSelected(item) && item->IsSelect()) item->Deselect();
    }
}
