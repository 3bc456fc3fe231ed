/*
 * Keeps the curtain of each screen by name, rebuilt from the sheets by `DataProcess`. A pointer
 * from the lookup is good only until the next rebuild, which clears the map.
 */
#include "ui/pages/qav_curtain_data_manager.h"

DESCRIBE(QavCurtainDataManager) { QavCurtainDataManager::DescribeBase(c); }

const CurtainSettingData* QavCurtainDataManager::GetPageOrModalCurtainData(const std::string& name) {
    if (!Instance) return nullptr;
    const auto found = Instance->curtains.find(name);
    return found == Instance->curtains.end() ? nullptr : &found->second;
}

void QavCurtainDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    curtains.clear();
    for (const SheetTable& table : tables) {
        for (const SheetRow& row : table.Rows(1)) {
            if (!row.Has(1)) continue;
            CurtainSettingData data;
            // A row with a name but no picture is kept with `Show` false: it hides the curtain,
            // whereas a missing row gives null.
            if (row.Has(2)) data = {true, row.Text(2), row.Float(3)};
            if (!curtains.emplace(row.Text(1), data).second) row.Fail(1, "a name that did not occur yet");
        }
    }
}
