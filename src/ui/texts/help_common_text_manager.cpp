/*
 * Keeps the pages of three groups of help in the order of their sheets and finds their texts by
 * key. DataProcess fills the groups; the lookup goes through a group's pages one by one and gives
 * back the key if none fits. The methods that list keys all start from KeysOf, and two of them
 * then drop or exchange single pages. Mouse versions are left out of these lists because the
 * lookup picks them by itself.
 */
#include "ui/texts/help_common_text_manager.h"

#include <algorithm>

#include "core/game_setting.h"
#include "core/util/text.h"
#include "engine/input/input.h"
#include "engine/services/log.h"

DESCRIBE(HelpCommonTextManager) { HelpCommonTextManager::DescribeBase(c); }

std::string HelpCommonTextManager::GetLanguageDataByGroupAndKey(HelpLanguageDataGroup group, const std::string& key) {
    const auto index = static_cast<size_t>(group);
    if (key.empty() || index >= Instance->groups.size()) return "";
    const auto& pages = Instance->groups[index];
    auto page = pages.end();
    if (Input::HasMouse()) page = std::ranges::find(pages, key + CommonTextManager::ForMouse, &Page::key);
    if (page == pages.end()) page = std::ranges::find(pages, key, &Page::key);
    return page == pages.end() ? key : page->texts[static_cast<size_t>(CommonTextManager::CurrentUseLanguage)];
}

std::vector<std::string> HelpCommonTextManager::KeysOf(HelpLanguageDataGroup group) {
    std::vector<std::string> keys;
    for (const Page& page : Instance->groups[static_cast<size_t>(group)]) {
        if (!page.key.ends_with(CommonTextManager::ForMouse)) keys.push_back(page.key);
    }
    return keys;
}

std::vector<std::string> HelpCommonTextManager::GetAllIkuseiHelpKeys() {
    return KeysOf(HelpLanguageDataGroup::IkuseiHelp);
}

std::vector<std::string> HelpCommonTextManager::GetAllBattleHelpDicKeys() {
    auto keys = KeysOf(HelpLanguageDataGroup::BattleHelp);
    // These go first, so that the touch page put in below is neither erased nor listed twice.
    std::erase_if(keys, [](const std::string& key) {
        return key == "battle_help12" || key == "battle_help22" || key == "battle_help32" || key == "battle_help42";
    });
    // The page about controls, as they are with touch.
    if (GameSetting::IsTouchMode()) std::ranges::replace(keys, "battle_help02", "battle_help12");
    return keys;
}

std::vector<std::string> HelpCommonTextManager::GetAllKoubaibuHelpDicKeys() {
    auto keys = KeysOf(HelpLanguageDataGroup::KoubaibuHelp);
    // The page is only left out of the list; the lookup still finds its text by key.
    std::erase(keys, "koubaibu_help27");
    return keys;
}

void HelpCommonTextManager::DataProcess(const std::vector<SheetTable>& tables) {
    if (tables.size() > groups.size())
        throw SheetError(tables.back().file, 1, 1, "there are three groups of help only");
    // Cleared only after the check, so too many tables leave the old pages in place.
    groups = {};
    for (size_t i = 0; i < tables.size(); ++i) {
        for (const SheetRow& row : tables[i].Rows(1)) {
            if (row.cells.size() == 1 && Trim(row.cells[0]).empty()) continue;
            const auto cell = [&](size_t at) { return Replace(std::string(Trim(row.At(at))), "\\n", "\n"); };
            // The marks are replaced only in the second text, where a<comma>b becomes "a, b" with
            // a space.
            Page page{cell(0),
                      {cell(1), Replace(Replace(cell(2), "<comma>", ", "), "<double-quotation>", "\""), cell(3)}};
            // The first page with a key stays; a later one is reported and dropped.
            if (std::ranges::find(groups[i], page.key, &Page::key) != groups[i].end()) {
                Log::Error("Error Index:{0} LineData:{1}", row.line, page.key);
                continue;
            }
            groups[i].push_back(std::move(page));
        }
    }
}
