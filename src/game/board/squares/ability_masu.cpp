/*
 * Turns a landing into a visit to the modal: the multiplier depends on the trainee's card rarity
 * and on an active double effect, and travels as a number in the page address. The visit is
 * recorded before the modal opens.
 */
#include "game/board/squares/ability_masu.h"

#include <fmt/format.h>

#include "game/board/map/masu_list_manager.h"
#include "game/training/record/qav_user_data.h"
#include "ui/pages/browser.h"

DESCRIBE(AbilityMasu) { c.Base<Masu>(); }
DESCRIBE(AbilityDoubleMasu) { c.Base<AbilityMasu>(); }

Routine AbilityMasu::BlockAction() {
    CharacterIkuseiData& trainee = Trainee();
    const auto& values =
        MasuListManager::Instance->GetMasuListDataByMasuType(masuType, trainee.CharacterInfo.CardRarity);
    const int power = values.FragmentPower(trainee.CardLog.IsDoubleEffect);
    trainee.MirelRecorder.AddMirelRecode(MirelType::AbilitySquares, 1);
    co_await Browser::ShowModalUntilGone(fmt::format("AbilityMasuEventModal?FragmentPower={}", power));
}
