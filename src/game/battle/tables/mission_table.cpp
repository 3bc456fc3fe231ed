/*
 * Turns the ids of a level's items into names with icon numbers, in rising order of id. A repeated
 * id keeps an entry for each time it occurs.
 */
#include "game/battle/tables/mission_table.h"

#include <algorithm>

#include "engine/services/log.h"
#include "game/battle/tables/element_data_manager.h"

void LevelMissionData::SetItemMessage(std::vector<int>& items) {
    ItemNameIconIndex.clear();
    std::ranges::sort(items);
    for (const int id : items) {
        const ElementList* element = ElementDataManager::Instance->GetElementByID(id);
        if (!element) {
            Log::Warning("There is no material {}", id);
            continue;
        }
        // Coins 171, 172 and 173 get icons 1, 2 and 3.
        const int icon = ElementList::IsCoin(id) ? id - ElementList::FirstCoin + 1 : 0;
        ItemNameIconIndex.emplace_back(element->ElementName(), icon);
    }
}
