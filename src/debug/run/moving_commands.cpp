// For played scripts, on the board between two turns:
//
//     die FACE [POWER]             the next throw
//     place UID                    the pawn stands on that square, and nothing else happens
//     fork UID                     the road below that square halts a walk, as one that forks does
//     npc [UID] [challenges]       one person stands on the board, there; without a square nobody
//     hold CARD                    a card of that number goes into the bag
//     purse COINS                  of the run
//     wear WEAPON ARMOUR           of these ranks; 0 is none
//     outcome ID RESULT [CHOICE]   what comes of that event, without its story: "outcome hap003 Fail"
//     reward                       the choice after a challenge, without its battle
//     secret                       the word for the door is known
//     belongings                   logs coins, fragments, cards, ranks and strength
#include <fmt/ranges.h>

#include <sstream>

#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/training/events/event_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "save/qav_coin_manager.h"
#include "ui/pages/browser.h"

namespace {

using QavIkuseiEnums::EquipmentType;

const RunCommand die("die", [](const std::string& arguments) {
    GameMaster().DebugDicepower = 1;
    std::istringstream(arguments) >> GameMaster().DebugDiceResult >> GameMaster().DebugDicepower;
});

const RunCommand place("place", [](const std::string& uId) {
    GameMaster().Player->SetToMasuPosition(MasuSelecter::Instance->GetMasuByuId(std::stoi(uId)), true);
    GameMaster().DoResetCameraPosition();
});

const RunCommand forks("fork", [](const std::string& uId) {
    MasuSelecter::Instance->GetMasuByuId(std::stoi(uId))->downPath->forceStop = true;
});

const RunCommand npc("npc", [](const std::string& arguments) {
    GameMaster().mapLoader->ChangeNPCMasu({});
    if (arguments.empty()) return;
    GameMaster().mapLoader->CreateRandomNPC(
        {{.currentMasu = MasuSelecter::Instance->GetMasuByuId(std::stoi(arguments))}});
    GameMaster().Player->debugChallenge = arguments.ends_with("challenges");
});

const DebugCommand hold("hold", [](const std::string& number) {
    Trainee().CardBag.AddCard(static_cast<QavIkuseiEnums::Card>(std::stoi(number)));
});

const DebugCommand purse("purse", [](const std::string& coins) {
    QAVCoinManager::SetDataByEnum(CoinType::Ikusei, std::stoi(coins));
});

const DebugCommand wear("wear", [](const std::string& arguments) {
    std::istringstream ranks(arguments);
    for (const auto type : {EquipmentType::Equipment_TYPE_WEAPON, EquipmentType::Equipment_TYPE_ARMOR}) {
        int rank = 0;
        ranks >> rank;
        const auto* row = IkuseiEquipmenetDataManager::Instance->GetEquipmenetByRank(type, rank);
        row ? Trainee().EquipmentInfo.SetEquipment(row->GetSimpleEquipment())
            : Trainee().EquipmentInfo.ReleaseEquipment(type);
    }
});

const RunCommand outcome("outcome", [](const std::string& arguments) {
    std::string id, result;
    std::istringstream(arguments) >> id >> result >> QavEventDramaView::CurrentChoice;
    const Ikusei::Event* event = EventManager::Instance->FindEvent(id);
    if (!event) return Log::Error("there is no event {}", id);
    QavEventDramaView::Result = decltype(QavEventDramaView::Result)(EnumValue<EventManager::Result>(result).value());
    GameMaster().Player->StartRoutine(GameMaster().Player->updateCharacterState(*event));
});

const RunCommand reward("reward", [] { Browser::ShowModal("NPCBattleRewardSelectModal"); });

const RunCommand secret("secret", [] { GameMaster().isGotSecretCode = true; });

const DebugCommand belongings("belongings", [] {
    const auto count = [](auto kind) { return QAVCoinManager::GetDataByEnum(kind); };
    std::vector<int> cards;
    for (const auto& card : Trainee().CardBag.CardBag) cards.push_back(static_cast<int>(card->m_ID));
    Log::Info("belongings: {} coins, fragments {} {} {}, cards {}, ranks {} {}, strength {}", count(CoinType::Ikusei),
              count(FragmentType::Red), count(FragmentType::Blue), count(FragmentType::Green), cards,
              Trainee().EquipmentInfo.Weapon->Rank, Trainee().EquipmentInfo.Armor->Rank,
              Trainee().GetFullPropertyWithoutEquipment().m_str);
});

}  // namespace
