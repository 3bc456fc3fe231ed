/*
 * Turns a stop into levels: rolled experience is scaled for the trainee, counted against the run's
 * cap and shown. At the cap, a message takes the place of the gain.
 */
#include "game/board/squares/level_masu.h"

#include "game/board/map/masu_list_manager.h"
#include "game/board/run/board_notices.h"
#include "game/training/record/level_up.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "game/training/routines/record_routines.h"
#include "ui/texts/phrase.h"

DESCRIBE(LevelMasu) { c.Base<Masu>(); }

namespace {

// The reason is told once for each cap.
Routine TellOfCap(int cap) {
    // A cap of 30 is noted as "30_Masu", apart from the "30_NPC" of the battle reward, so each
    // place explains it once.
    if (RunState::Current->NoteLevelMaxHint(fmt::format("{}_Masu", cap))) {
        co_await BoardNotices::TellInPassing(Phrase("msg_grow1_stop_max"));
    } else {
        co_await BoardNotices::ShowNothingHappenMessage();
    }
}

}  // namespace

Routine LevelMasu::BlockAction() {
    CharacterIkuseiData& trainee = Trainee();
    const auto& values =
        MasuListManager::Instance->GetMasuListDataByMasuType(masuType, trainee.CharacterInfo.CardRarity);
    const int cap = RunState::Current->LevelCap();
    const int gain = ScaleReward(trainee, values.RollExperience());
    const LevelUp up = CountLevels(trainee, gain, cap, LevelCounting::OnePastCap);
    // Leaves before the recorder is reached: a stop that gains nothing is not counted.
    if (up.wasAtCap) co_return co_await TellOfCap(cap);
    trainee.MirelRecorder.AddMirelRecode(MirelType::LevelSquares, 1);
    co_await ShowLevelUp(up, Phrase("msg_grow1_stop", {{"level", up.gained}}));
}
