// For played scripts about cards, on the board:
//
//     hand [CARD…]    the bag holds just the cards of these numbers
//     spend CARD      as an occasion would, without the bag's screen
//     mission N       that mission of the run is the current one
//     whither TAG     logs after the tag where the pawn is, with how many steps and turns
//     boosts TAG      logs after the tag what the cards have done for the trainee
#include <fmt/ranges.h>

#include <sstream>

#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/talent_plan_game.h"
#include "game/training/record/qav_user_data.h"

namespace {

const DebugCommand hand("hand", [](const std::string& numbers) {
    Trainee().CardBag.ClearAllCard();
    std::istringstream words(numbers);
    for (int number; words >> number;) Trainee().CardBag.AddCard(static_cast<QavIkuseiEnums::Card>(number));
    if (TalentPlanGame::Instance) TalentPlanGame::Instance->CheckCommandButtons(false);
});

const DebugCommand spend("spend", [](const std::string& number) {
    Trainee().CardBag.UseCard(static_cast<QavIkuseiEnums::Card>(std::stoi(number)));
});

const DebugCommand mission("mission", [](const std::string& number) { Trainee().MissionProgress = std::stoi(number); });

const RunCommand whither("whither", [](const std::string& tag) {
    const Masu& square = *ThePawn().currentStopMasu;
    Log::Info("{}: {} island {} {}", tag, EnumName(GameMaster().mapLoader->CurrentMapName), square.islandID,
              EnumName(square.masuType));
    Log::Info("{}: square {}", tag, square.uId);
    Log::Info("{}: {} steps, {} turns", tag, GameMaster().canMoveAmount, GameMaster().RemainTurn());
    Log::Info("{}: {}, {} people about", tag, square.NPCdata ? "in company" : "alone",
              GameMaster().mapLoader->NowActiveNPCList.size());
});

const DebugCommand boosts("boosts", [](const std::string& tag) {
    const CharacterIkuseiData& trainee = Trainee();
    const CharacterBaseProperty gains = trainee.GetCardLogProperty();
    std::vector<int> stats;
    for (const auto stat : CharacterBaseProperty::SixStats) stats.push_back(gains.*stat);
    Log::Info("{}: {} cards, gains {}", tag, trainee.CardBag.CardBag.size(), stats);
    Log::Info("{}: attack {}, defence {}, double {}", tag, trainee.CharacterCardStatusInfo().UseTmpATKPowerUp,
              trainee.CharacterCardStatusInfo().UseTmpDEFPowerUp, trainee.CardLog.IsDoubleEffect);
});

}  // namespace
