// For played scripts: what the trainee is, and has.
//
//     atlevel N              its level is N, and nothing else changes
//     experience N           towards the next level
//     hp N                   its health
//     gain N                 an event gives N to HP and to every stat
//     doubled on|off         squares give twice as much
//
//     purse COINS            of the run
//     fragments N            so many of each colour
//     hand [CARD…]           the bag holds just the cards of these numbers
//     hold CARD              a card of that number goes into the bag
//     spend CARD             as an occasion would, without the bag's screen
//     wear WEAPON ARMOUR     of these ranks; 0 is none
//     carry ID [ID]          it has these presents along
//     trapproof              it has the present that averts traps
//     outfit                 a weapon, armour, two presents and two special weapons
//
//     belongings             logs coins, fragments, cards, ranks and strength
//     kit                    logs the ids of all that is worn, health, experience, and the sum of two ranks
//     boosts TAG             logs after the tag what the cards have done for it
#include <fmt/ranges.h>

#include "core/util/promise_ex.h"
#include "debug/menu/script_arguments.h"
#include "game/training/events/event_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/record_routines.h"
#include "save/qav_coin_manager.h"

namespace {

using QavIkuseiEnums::EquipmentType;

// ---- what it is

const ScriptCommand atLevel("atlevel 50", HasTrainee,
                            [](Arguments& words) { Trainee().Property.BaseProperty.m_Lv = ReadLevel(words); });

const ScriptCommand experience("experience 40", HasTrainee,
                               [](Arguments& words) { Trainee().Property.BaseProperty.m_exp = words.Number(); });

const ScriptCommand hp("hp 10", HasRun,
                       [](Arguments& words) { Trainee().CurrentHp = words.Number(0, Trainee().MaxHp()); });

const ScriptCommand gain("gain 2", HasRun, [](Arguments& words) {
    const int value = words.Number(-999, 999);
    PromiseEx::Worker().StartRoutine(
        CharacterStateChange(EventManager::CreateHappenPropertyData(value, 0), true, value > 0));
});

const ScriptCommand doubled("doubled on", HasTrainee, [](Arguments& words) {
    const std::string state = words.Word();
    Need(state == "on" || state == "off", "it is on or off");
    Trainee().CardLog.IsDoubleEffect = state == "on";
});

// ---- what it has

const ScriptCommand purse("purse 1000", HasContent,
                          [](Arguments& words) { QAVCoinManager::SetDataByEnum(CoinType::Ikusei, words.Number()); });

const ScriptCommand fragments("fragments 30", HasContent, [](Arguments& words) {
    const int count = words.Number();
    for (const auto colour : {FragmentType::Red, FragmentType::Blue, FragmentType::Green}) {
        QAVCoinManager::SetDataByEnum(colour, count);
    }
});

const ScriptCommand hand("hand 1 2 12", HasTrainee, [](Arguments& words) {
    std::vector<QavIkuseiEnums::Card> cards;
    while (words.AreLeft()) cards.push_back(ReadCard(words));
    Trainee().CardBag.ClearAllCard();
    for (const auto card : cards) Trainee().CardBag.AddCard(card);
});

const ScriptCommand hold("hold 12", HasTrainee, [](Arguments& words) { Trainee().CardBag.AddCard(ReadCard(words)); });

const ScriptCommand spend("spend 12", HasRun, [](Arguments& words) { Trainee().CardBag.UseCard(ReadCard(words)); });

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

const ScriptCommand carry("carry 7 8", HasTrainee, [](Arguments& words) {
    std::vector<int> ids{ReadPresent(words)};
    if (words.AreLeft()) ids.push_back(ReadPresent(words));
    Trainee().CharacterIkuseiPresent.SetUpPresentList(ids);
});

const ScriptCommand trapProof("trapproof", HasTrainee, [] { Trainee().CharacterIkuseiPresent.TrapAvoid = true; });

const ScriptCommand outfit("outfit", HasTrainee, [] {
    for (const char* key : {"weapon_3", "armour_2", "jingi000", "jingi003"}) {
        const auto* row = IkuseiEquipmenetDataManager::Instance->GetEquipmenetByLanguageKey(key);
        Trainee().EquipmentInfo.SetEquipment(row->GetSimpleEquipment());
    }
    Trainee().CharacterIkuseiPresent.SetUpPresentList({0, 5});
});

// ---- for the log

const ScriptCommand belongings("belongings", HasTrainee, [] {
    const auto count = [](auto kind) { return QAVCoinManager::GetDataByEnum(kind); };
    std::vector<int> cards;
    for (const auto& card : Trainee().CardBag.CardBag) cards.push_back(static_cast<int>(card->m_ID));
    Log::Info("belongings: {} coins, fragments {} {} {}, cards {}, ranks {} {}, strength {}", count(CoinType::Ikusei),
              count(FragmentType::Red), count(FragmentType::Blue), count(FragmentType::Green), cards,
              Trainee().EquipmentInfo.Weapon->Rank, Trainee().EquipmentInfo.Armor->Rank,
              Trainee().GetFullPropertyWithoutEquipment().m_str);
});

const ScriptCommand kit("kit", HasTrainee, [] {
    const CharacterIkuseiData& trainee = Trainee();
    std::vector<int> ids;
    for (const auto& item : trainee.EquipmentInfo.Slots()) ids.push_back(item->m_ID);
    for (const auto& item : trainee.EquipmentInfo.Jinki) ids.push_back(item->m_ID);
    Log::Info("kit: {}, health {} of {}, experience {}, {} ranks", ids, trainee.CurrentHp, trainee.MaxHp(),
              trainee.Property.BaseProperty.GetExp(),
              trainee.EquipmentInfo.Weapon->Rank + trainee.EquipmentInfo.Armor->Rank);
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
