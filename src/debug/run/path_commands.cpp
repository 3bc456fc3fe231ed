// The tools for the path files of the main map. They need a run on the board.
#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "game/board/moving/character_move_direction_hint.h"

namespace {

std::function<void()> OnTheBoard(auto tool) {
    return InRun([tool] { std::invoke(tool, *CharacterMoveDirectionHint::Instance); });
}

void Load(CharacterMoveDirectionHint& search) {
    search.LoadCacheData();
    search.UseQuickCaculateData = true;
}

const DebugCommand create("CreateMasuData", OnTheBoard(&CharacterMoveDirectionHint::CaculateAllMasuMovePaths));
const DebugCommand load("LoadMasuData", OnTheBoard(Load));
const DebugCommand convert("ConvertMasuData", OnTheBoard(&CharacterMoveDirectionHint::ConvertDataToSimpleData));

}  // namespace
