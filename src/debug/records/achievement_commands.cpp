// Pages for testers, which only a menu's item or a script opens: the achievements, and two that just write to the log.
#include "core/debug_command.h"
#include "core/util/text.h"
#include "debug/menu/debug_menu.h"
#include "debug/menu/script_command.h"
#include "engine/services/log.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/training/achievements/qav_mirel_data_manager.h"

namespace {

using Choices = std::vector<DebugMenu::Choice>;

void CheckMissionData() {
    for (const auto* level : MissionDataManager::Instance->GetBattleNameDictionary()) {
        if (const auto* first = level->missionList.front()) {
            Log::Info("id : {0}, mission1 : {1}", level->hierarchy_ID, first->mission_Description);
        } else {
            Log::Info("id : {0} has no mission", level->hierarchy_ID);
        }
    }
}

// The progress file is updated once, after the last entry, not for each.
void Unlock(const std::vector<std::shared_ptr<MirelData>>& entries) {
    for (const auto& entry : entries) entry->Unlock();
    QavMirelDataManager::UpdateMirelProgressFile();
}

void Increase(int type, int amount) {
    MirelManager::Instance().AddMirelProgress(type, amount, false);
    QavMirelDataManager::UpdateMirelProgressFile();
}

// The page is built from the lists as they are when it opens. Three achievements and two counters
// make nine choices: the two fixed ones, one per achievement, and for each counter one that adds 1
// and one that adds 10.
void AchievementTest() {
    const MirelManager& garden = MirelManager::Instance();
    Choices choices{{"CheckMissionData", CheckMissionData},
                    {"Unlock All", [] { Unlock(MirelManager::Instance().MirelList); }}};
    for (const auto& entry : garden.MirelList) {
        choices.push_back(
            {fmt::format("Unlock {0} id {1}", entry->MirelText, entry->ID), [entry] { Unlock({entry}); }});
    }
    for (const auto& counter : garden.MirelProgressDictionary) {
        for (const int amount : {1, 10}) {
            // The type is copied into the action, since the loop's reference to the counter is
            // gone when the choice is made.
            choices.push_back({fmt::format("Performance Type : {0} Increasing {1}", counter.first, amount),
                               [type = counter.first, amount] { Increase(type, amount); }});
        }
    }
    DebugMenu::OpenTree("実績テスト", std::move(choices));
}

// Four numbered items. Each logs its number, after `logged`.
void OpenLogTest(const std::string& title, const std::string& label, const std::string& logged) {
    Choices choices;
    for (const std::string number : {"01", "02", "03", "04"}) {
        // The line is put together now and kept by the action: the first item of the label page
        // logs "テスト01".
        choices.push_back({label + number, [line = logged + number] { Log::Info(line); }});
    }
    DebugMenu::OpenTree(title, std::move(choices));
}

// As these names begin with a capital, the tour runs them too and goes through the choices of
// their pages.
const DebugCommand achievements("AchievementTest", AchievementTest);
const DebugCommand textures("TextureLogTest", [] { OpenLogTest("テクスチャテスト", "テクスチャ", ""); });
const DebugCommand labels("LabelLogTest", [] { OpenLogTest("ラベルテスト", "テスト", "テスト"); });

// The achievements of these types are reached. Without a type, all are.
const ScriptCommand flowers("flowers 11 12", HasContent, [](Arguments& words) {
    // This is a copy of the list, so erasing from it leaves the manager's own intact. Its pointers
    // still lead to the same achievements, which is why unlocking them works.
    auto entries = MirelManager::Instance().MirelList;
    const auto types = words.Rest();
    std::erase_if(entries, [&](const auto& entry) {
        // Types are compared as text and an unknown one is passed over: "flowers 11 99" unlocks
        // type 11 if 99 doesn't exist, and "011" matches nothing.
        return !types.empty() && std::ranges::count(types, std::to_string(entry->Type())) == 0;
    });
    // Refused before anything is unlocked.
    Need(!entries.empty(), "no achievement is of such a type");
    Unlock(entries);
});

}  // namespace
