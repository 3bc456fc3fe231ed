// For played scripts, on the board between two turns:
//
//     retile UID KIND      that square becomes one of another kind: "retile 5 CardShop_1"
//     modal ADDRESS        opens it: "modal IkuseEquipmentShopModal?island=3"
//     chest N [NAME…]      what the chest of RandomTreasure_N may hold, by the names of the sheet
//     trapproof            the trainee has the present that averts traps
//     doubled on|off       squares give twice as much
//     calm                 no story and no happening follows the next stop
//     experience N         towards the next level
//     kit                  logs the ids of all that is worn, health, experience, and the sum of two ranks
#include <fmt/ranges.h>

#include "debug/menu/script_arguments.h"
#include "engine/services/log.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/chests/treasure_chest_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "ui/pages/browser.h"

namespace {

const ScriptCommand retile("retile 5 CardShop_1", HasRun, [](Arguments& words) {
    const Ref<Masu> square = ReadSquare(words);
    MasuSelecter::Instance->ReplaceMasu(square, words.Named<MasuType>(), false);
});

const ScriptCommand modal("modal QavHelp?LastSelect=0", HasContent, [](Arguments& words) {
    const std::string address = words.Word();
    NeedTemplate(address);
    Browser::ShowModal(address);
});

const ScriptCommand chest("chest 1 O+1000", HasContent, [](Arguments& words) {
    auto& chests = TreasureChestDataManager::Instance->RandomTreasureChestMasuDataDictionary;
    const int number = words.Number();
    Need(chests.contains(number), fmt::format("there is no chest {}", number));
    chests.at(number).m_Treasures = words.Rest();
});

const ScriptCommand trapProof("trapproof", HasTrainee, [] { Trainee().CharacterIkuseiPresent.TrapAvoid = true; });

const ScriptCommand doubled("doubled on", HasTrainee, [](Arguments& words) {
    const std::string state = words.Word();
    Need(state == "on" || state == "off", "it is on or off");
    Trainee().CardLog.IsDoubleEffect = state == "on";
});

const ScriptCommand calm("calm", HasRun, [] { ThePawn().isSkipPlayTurnAndHappenEvent = true; });

const ScriptCommand experience("experience 40", HasTrainee,
                               [](Arguments& words) { Trainee().Property.BaseProperty.m_exp = words.Number(); });

const ScriptCommand kit("kit", HasTrainee, [] {
    const CharacterIkuseiData& trainee = Trainee();
    std::vector<int> ids;
    for (const auto& item : trainee.EquipmentInfo.Slots()) ids.push_back(item->m_ID);
    for (const auto& item : trainee.EquipmentInfo.Jinki) ids.push_back(item->m_ID);
    Log::Info("kit: {}, health {} of {}, experience {}, {} ranks", ids, trainee.CurrentHp, trainee.MaxHp(),
              trainee.Property.BaseProperty.GetExp(),
              trainee.EquipmentInfo.Weapon->Rank + trainee.EquipmentInfo.Armor->Rank);
});

}  // namespace
