/*
 * Sorts the sheets of button hints: the first one describes the strip's animations and goes to the
 * controller, the others fill the map of hints by screen name. Pointers into that map end with the
 * next `DataProcess`.
 */
#include "ui/pages/qav_guide_data_manager.h"

#include "ui/pages/simple_guide_controller.h"

DESCRIBE(QavGuideDataManager) { QavGuideDataManager::DescribeBase(c); }

const QavGuideDataManager::GuideDataPack* QavGuideDataManager::GetTargetPageOrModalGuideData(
    const std::string& name) const {
    const auto found = guides.find(name);
    return found == guides.end() ? nullptr : &found->second;
}

void QavGuideDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    guides.clear();
    for (size_t i = 0; i < tables.size(); ++i) {
        if (i == 0) {
            if (SimpleGuideController::Instance) SimpleGuideController::Instance->SetupUiPlayableAnimations(tables[i]);
            continue;
        }
        for (const SheetRow& row : tables[i].Rows(2)) {
            if (!row.Has(1)) continue;
            GuideDataPack pack{row.Text(2), {}};
            // Pairs of key and text stand in cells 3 and 4, 5 and 6, and so on. The first empty
            // key cell ends the list.
            for (size_t cell = 3; row.Has(cell); cell += 2) pack.Keys.emplace_back(row.Text(cell), row.Text(cell + 1));
            if (!guides.emplace(row.Text(1), std::move(pack)).second) row.Fail(1, "a name that did not occur yet");
        }
    }
}
