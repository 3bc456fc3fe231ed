// For played scripts, on the board between two turns:
//
//     die FACE [POWER]             the next throw
//     place UID                    the pawn stands on that square, and nothing else happens
//     fork UID                     the road below that square halts a walk, as one that forks does
//     npc [UID [N]] [challenges]   one person stands on the board, there, N steps away; without a square nobody
//     hold CARD                    a card of that number goes into the bag
//     purse COINS                  of the run
//     wear WEAPON ARMOUR           of these ranks; 0 is none
//     outcome ID RESULT [CHOICE]   what comes of that event, without its story: "outcome hap003 Fail"
//     reward                       the choice after a challenge, without its battle
//     secret                       the word for the door is known
//     belongings                   logs coins, fragments, cards, ranks and strength
#include <fmt/ranges.h>

#include "debug/menu/script_arguments.h"
#include "game/board/islands/map_data_loader.h"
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

const ScriptCommand die("die 6 2", HasRun, [](Arguments& words) {
    const int face = words.Number(1, 6), power = words.NumberOr(1, 1, 5);
    GameMaster().DebugDiceResult = face;
    GameMaster().DebugDicepower = power;
});

const ScriptCommand place("place 11", HasRun, [](Arguments& words) {
    GameMaster().Player->SetToMasuPosition(ReadSquare(words), true);
    GameMaster().DoResetCameraPosition();
});

const ScriptCommand forks("fork 17", HasRun, [](Arguments& words) {
    const Ref<Masu> square = ReadSquare(words);
    Need(static_cast<bool>(square->downPath), "no road leads down from there");
    square->downPath->forceStop = true;
});

const ScriptCommand npc("npc 30 challenges", HasRun, [](Arguments& words) {
    const bool challenges = words.Have("challenges");
    const Ref<Masu> square = words.AreLeft() ? ReadSquare(words) : nullptr;
    const int steps = words.NumberOr(0, 0, 99);
    GameMaster().mapLoader->ChangeNPCMasu({});
    if (!square) return;
    GameMaster().mapLoader->CreateRandomNPC({{.currentMasu = square, .distanceToPlayer = steps}});
    GameMaster().Player->debugChallenge = challenges;
});

const ScriptCommand hold("hold 12", HasTrainee, [](Arguments& words) { Trainee().CardBag.AddCard(ReadCard(words)); });

const ScriptCommand purse("purse 1000", HasContent,
                          [](Arguments& words) { QAVCoinManager::SetDataByEnum(CoinType::Ikusei, words.Number()); });

int ReadRank(Arguments& words, EquipmentType type) {
    return words.Number(0, IkuseiEquipmenetDataManager::Instance->GetEquipmenetTopRankByEquipmentType(type));
}

void Wear(EquipmentType type, int rank) {
    const auto* row = IkuseiEquipmenetDataManager::Instance->GetEquipmenetByRank(type, rank);
    row ? Trainee().EquipmentInfo.SetEquipment(row->GetSimpleEquipment())
        : Trainee().EquipmentInfo.ReleaseEquipment(type);
}

const ScriptCommand wear("wear 1 2", HasTrainee, [](Arguments& words) {
    using enum EquipmentType;
    const int weapon = ReadRank(words, Equipment_TYPE_WEAPON), armour = ReadRank(words, Equipment_TYPE_ARMOR);
    Wear(Equipment_TYPE_WEAPON, weapon);
    Wear(Equipment_TYPE_ARMOR, armour);
});

const ScriptCommand outcome("outcome hap003 Fail", HasRun, [](Arguments& words) {
    const std::string id = words.Word();
    const Ikusei::Event* event = EventManager::Instance->FindEvent(id);
    Need(event, "there is no event " + id);
    const auto result = words.Named<EventManager::Result>();
    QavEventDramaView::CurrentChoice = words.NumberOr(QavEventDramaView::CurrentChoice, 0, 3);
    QavEventDramaView::Result = decltype(QavEventDramaView::Result)(result);
    GameMaster().Player->StartRoutine(GameMaster().Player->updateCharacterState(*event));
});

const ScriptCommand reward("reward", HasRun, [] { Browser::ShowModal("NPCBattleRewardSelectModal"); });

const ScriptCommand secret("secret", HasRun, [] { GameMaster().isGotSecretCode = true; });

const ScriptCommand belongings("belongings", HasTrainee, [] {
    const auto count = [](auto kind) { return QAVCoinManager::GetDataByEnum(kind); };
    std::vector<int> cards;
    for (const auto& card : Trainee().CardBag.CardBag) cards.push_back(static_cast<int>(card->m_ID));
    Log::Info("belongings: {} coins, fragments {} {} {}, cards {}, ranks {} {}, strength {}", count(CoinType::Ikusei),
              count(FragmentType::Red), count(FragmentType::Blue), count(FragmentType::Green), cards,
              Trainee().EquipmentInfo.Weapon->Rank, Trainee().EquipmentInfo.Armor->Rank,
              Trainee().GetFullPropertyWithoutEquipment().m_str);
});

}  // namespace
