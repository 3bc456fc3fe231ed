// The debug pages for what goes on beside the board: achievements, the Grivvels' marks, people and odd chests.
#include <algorithm>

#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/map/masu_kinds.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/people.h"
#include "game/board/run/talent_plan_game.h"
#include "game/training/achievements/qav_mirel_data_manager.h"
#include "game/training/chests/random_treasure_chest_modal.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/roulette/random_pick_system.h"
#include "save/prefs_formatter.h"
#include "save/simple_save_text_file.h"
#include "ui/pages/browser.h"

namespace {

using Choices = std::vector<DebugMenu::Choice>;

// One choice for each run of neighbouring entries of the same type. It adds the goal of the run's
// first entry as progress and then writes the progress file.
void ScMirelFollower() {
    Choices choices;
    int lastType = 0;
    for (const auto& entry : MirelManager::Instance().MirelList) {
        // The exchange remembers this entry's type and hands back the one before, so types 1, 1, 2
        // give two choices. As the memory begins at 0, a first entry of type 0 would get none.
        if (entry->Type() == std::exchange(lastType, entry->Type())) continue;
        const auto reach = [type = entry->Type(), goal = entry->GoalProgress] {
            MirelManager::Instance().AddMirelProgress(type, goal, false);
            QavMirelDataManager::UpdateMirelProgressFile();
        };
        choices.push_back({fmt::format("Group {} : {}", entry->Type(), entry->MirelText), reach});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

void ScMission() {
    Choices choices;
    for (int island = 1; island <= LastIsland; ++island) {
        const auto mark = [island] {
            // The stored number is ten times the island's: the choice for island 3 writes 30. The
            // flush follows the change, so that it is written too.
            PrefsFormatter::SetInt("MissionProgress", island * 10);
            PlayerSlot::Flush();
        };
        choices.push_back({fmt::format("第{}の島ボス", island), mark});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

// May be repeated for the same grivvel: the mark is set again, but the kill and its achievement
// progress count once, and the highest battle level only ever rises.
void PutOnSale(QavIkuseiEnums::EnemyRole grivvel, int battleLevel) {
    SimpleSaveTextFile::StockTextInMemory(QavMirelDataManager::UnlockMarkEntry(grivvel), "unlocked");
    MirelManager& achievements = MirelManager::Instance();
    if (std::ranges::count(achievements.KilledGrivvel, static_cast<int>(grivvel)) == 0) {
        achievements.KilledGrivvel.push_back(static_cast<int>(grivvel));
        achievements.AddMirelProgress(MirelType::Grivvels, 1, true);
    }
    if (BattleRecords().HighestBattleLevel < battleLevel) BattleRecords().UpdateBattleHighestLevel(battleLevel);
}

void ScIkuseiShop() {
    Choices choices;
    // The counter picks both the role and the level: 虎 is role 0 with level 21, 蛇 role 1 with 41,
    // and so on to 人, role 4 with 101. Each choice copies the counter before it moves on, so this
    // order must be that of GrivvelRoles.
    for (int i = 0; const char* beast : {"虎", "蛇", "鳥", "馬", "人"}) {
        choices.push_back(
            {fmt::format("{}の巻がショップで販売開始", beast), [i] { PutOnSale(GrivvelRoles[i], 21 + 20 * i); }});
        ++i;
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

void ScSetNewNpc() {
    Choices choices;
    for (int count = 1; count <= 6; ++count) {
        const auto place = [count] {
            // Asked when the choice is taken, not when the page opens, since the pawn and the
            // people are there only during a run.
            if (!HasRun()) return;
            People::MoveNPCToRandomMasu(count, 1);
            ThePawn().StartRoutine(People::DoShowNpc());
        };
        choices.push_back({fmt::format("NPC{}人生成", count), place});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

void SlowRouletteDown() {
    // Reaches just the roulettes on the top page at this moment; one that opens later keeps its
    // own interval.
    for (const auto& roulette : Browser::Instance->PageTop->GetAll<RandomPickSystem>(true, false)) {
        roulette->RandomPickInterval = 1;
    }
    DebugMenu::Instance->Hide();
}

void OpenChest(const std::string& name) {
    constexpr size_t slots = 6;
    // All six slots get the same name, so whichever is picked, the result is the one chosen in the
    // menu.
    if (HasTurn()) OpenOddChest(std::vector(slots, name));
}

void ScIkuseiRandomTeasure() {
    constexpr std::pair<const char*, const char*> chests[] = {
        {"オストコインが増加", "O+1000"}, {"カードを入手", "どこでもカード"}, {"縞の棒を入手", "縞の棒"},
        {"縞の靴下を入手", "縞の靴下"},   {"大型地雷", "大型地雷"},           {"大きい転び石", "大きい転び石"},
        {"空腹スイッチ", "空腹スイッチ"}, {"警報スイッチ", "警報スイッチ"},   {"錆罠", "錆罠"},
        {"睡眠ガス", "睡眠ガス"},
    };
    Choices choices{{"ランダムスピードダウン", SlowRouletteDown}};
    // The choice keeps a bare pointer. That holds after the array is gone, because it points to a
    // string literal.
    for (const auto& chest : chests) choices.push_back({chest.first, [name = chest.second] { OpenChest(name); }});
    DebugMenu::OpenTestPage(std::move(choices));
}

// Nothing starts it.
[[maybe_unused]] Routine GotoParticularRandomTreasure(MasuType masuType) {
    co_await Until([] { return !GameMaster().mapLoader->isSwitchMaping; });
    co_await Seconds(1.5f);
    // Looked at only after the waiting, since the board may have gone or a view may have opened in
    // the meantime.
    if (!TalentPlanGame::Instance->operationsCanvasGroup || GameMaster().AnyPopView()) {
        co_return Log::Info("This moment can`t test RandomTeasure");
    }
    ThePawn().SetToMasuPosition(QavPlayer::GetRandomMass(masuType));
    ThePawn().DoStop();
}

// Pages in training_hub.cpp open most of these by name, so a name changed here must change there
// as well.
const DebugCommand commands[] = {
    {"ScMirelFollower", OnlyIf(HasContent, ScMirelFollower)},
    {"ScMission", ScMission},
    {"ScIkuseiShop", ScIkuseiShop},
    {"ScSetNewNpc", ScSetNewNpc},
    {"ScIkuseiRandomTeasure", ScIkuseiRandomTeasure},
};

}  // namespace
