// For played scripts about cards, on the board:
//
//     hand [CARD…]    the bag holds just the cards of these numbers
//     spend CARD      as an occasion would, without the bag's screen
//     mission N       that mission of the run is the current one
//     whither TAG     logs after the tag where the pawn is, with how many steps and turns
//     boosts TAG      logs after the tag what the cards have done for the trainee
#include <fmt/ranges.h>

#include "debug/menu/script_arguments.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/talent_plan_game.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/record/qav_user_data.h"

namespace {

const ScriptCommand hand("hand 1 2 12", HasTrainee, [](Arguments& words) {
    std::vector<QavIkuseiEnums::Card> cards;
    while (words.AreLeft()) cards.push_back(ReadCard(words));
    Trainee().CardBag.ClearAllCard();
    for (const auto card : cards) Trainee().CardBag.AddCard(card);
    if (TalentPlanGame::Instance) TalentPlanGame::Instance->CheckCommandButtons(false);
});

const ScriptCommand spend("spend 12", HasRun, [](Arguments& words) { Trainee().CardBag.UseCard(ReadCard(words)); });

const ScriptCommand mission("mission 3", HasTrainee, [](Arguments& words) {
    const int number = words.Number();
    Need(MissionDataManager::Instance->GetProgressMissionData(number), fmt::format("there is no mission {}", number));
    Trainee().MissionProgress = number;
});

const ScriptCommand whither("whither now", HasRun, [](Arguments& words) {
    const std::string tag = words.Word();
    const Masu& square = *ThePawn().currentStopMasu;
    Log::Info("{}: {} island {} {}", tag, EnumName(GameMaster().mapLoader->CurrentMapName), square.islandID,
              EnumName(square.masuType));
    Log::Info("{}: square {}", tag, square.uId);
    Log::Info("{}: {} steps, {} turns", tag, GameMaster().canMoveAmount, GameMaster().RemainTurn());
    Log::Info("{}: {}, {} people about", tag, square.NPCdata ? "in company" : "alone",
              GameMaster().mapLoader->NowActiveNPCList.size());
});

const ScriptCommand boosts("boosts now", HasTrainee, [](Arguments& words) {
    const std::string tag = words.Word();
    const CharacterIkuseiData& trainee = Trainee();
    const CharacterBaseProperty gains = trainee.GetCardLogProperty();
    std::vector<int> stats;
    for (const auto stat : CharacterBaseProperty::SixStats) stats.push_back(gains.*stat);
    Log::Info("{}: {} cards, gains {}", tag, trainee.CardBag.CardBag.size(), stats);
    Log::Info("{}: attack {}, defence {}, double {}", tag, trainee.CharacterCardStatusInfo().UseTmpATKPowerUp,
              trainee.CharacterCardStatusInfo().UseTmpDEFPowerUp, trainee.CardLog.IsDoubleEffect);
});

}  // namespace
