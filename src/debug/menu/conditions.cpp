/*
 * Answers whether a command may act now by looking at which singletons exist and what they hold.
 * Most conditions hand Able a reason to log on a no, and the stricter ones build on the simpler.
 * As && stops at the first no, one choice logs one reason, the most basic.
 */
#include "debug/menu/conditions.h"

#include "game/battle/flow/battle_system.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/on_board.h"
#include "game/board/run/talent_plan_game.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/hid.h"

// The start gives the gamepad free after its last load.
bool IsContentLoaded() {
    return Hid::Enabled && EventManager::Instance && !EventManager::Instance->StoryEvents.empty();
}

bool IsBoardWaiting() {
    const auto page = TalentPlanGame::Instance;
    return page && page->TakesCommands() && !GameMaster().mapLoader->isSwitchMaping;
}

bool HasContent() { return Able(IsContentLoaded(), "the game has not finished starting"); }
bool HasRun() { return Able(QAVGameMaster::Instance && TalentPlanGame::Instance, "no run is on the board"); }
bool HasBattle() { return Able(BattleSystem::Instance, "no battle is on"); }
bool HasNoBattle() { return HasContent() && Able(!BattleSystem::Instance, "a battle is on"); }
bool IsAshore() { return HasNoBattle() && Able(!QAVGameMaster::Instance, "a run is on the board"); }
// HasContent comes first, so Trainee() is not asked before the start is done.
bool HasTrainee() { return HasContent() && Able(!Trainee().CharacterInfo.SpriteId.empty(), "nobody is in training"); }
// Without a run the log says so, instead of blaming a turn.
bool HasTurn() { return HasRun() && Able(IsBoardWaiting(), "the board is in the middle of a turn"); }

std::function<void()> OnlyIf(bool (*condition)(), std::function<void()> action) {
    return [condition, action = std::move(action)] {
        if (condition()) action();
    };
}
