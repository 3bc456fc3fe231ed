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

#include <iterator>
#include <sstream>

#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "engine/services/log.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/training/chests/treasure_chest_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "ui/pages/browser.h"

namespace {

const RunCommand retile("retile", [](const std::string& arguments) {
    int uId = 0;
    std::string kind;
    std::istringstream(arguments) >> uId >> kind;
    MasuSelecter& board = *MasuSelecter::Instance;
    board.ReplaceMasu(board.GetMasuByuId(uId), EnumValue<MasuType>(kind).value(), false);
});

const DebugCommand modal("modal", [](const std::string& address) { Browser::ShowModal(address); });

const DebugCommand chest("chest", [](const std::string& arguments) {
    std::istringstream words(arguments);
    int number = 0;
    words >> number;
    auto& square = TreasureChestDataManager::Instance->RandomTreasureChestMasuDataDictionary.at(number);
    square.m_Treasures.assign(std::istream_iterator<std::string>(words), {});
});

const DebugCommand trapProof("trapproof", [] { Trainee().CharacterIkuseiPresent.TrapAvoid = true; });

const DebugCommand doubled("doubled",
                           [](const std::string& state) { Trainee().CardLog.IsDoubleEffect = state == "on"; });

const RunCommand calm("calm", [] { ThePawn().isSkipPlayTurnAndHappenEvent = true; });

const DebugCommand experience("experience", [](const std::string& amount) {
    Trainee().Property.BaseProperty.m_exp = std::stoi(amount);
});

const DebugCommand kit("kit", [] {
    const CharacterIkuseiData& trainee = Trainee();
    std::vector<int> ids;
    for (const auto& item : trainee.EquipmentInfo.Slots()) ids.push_back(item->m_ID);
    for (const auto& item : trainee.EquipmentInfo.Jinki) ids.push_back(item->m_ID);
    Log::Info("kit: {}, health {} of {}, experience {}, {} ranks", ids, trainee.CurrentHp, trainee.MaxHp(),
              trainee.Property.BaseProperty.GetExp(),
              trainee.EquipmentInfo.Weapon->Rank + trainee.EquipmentInfo.Armor->Rank);
});

}  // namespace
