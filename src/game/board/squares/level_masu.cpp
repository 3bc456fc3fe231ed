#include "game/board/squares/level_masu.h"

#include "game/board/map/masu_list_manager.h"
#include "game/board/run/board_notices.h"
#include "game/board/run/talent_plan_game.h"
#include "game/training/record/level_up.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "game/training/routines/record_routines.h"
#include "ui/dialogs/notices.h"
#include "ui/texts/phrase.h"

DESCRIBE(LevelMasu) { c.Base<Masu>(); }

namespace {

// The reason is told once for each cap.
Routine TellOfCap(int cap) {
    if (RunState::Current->NoteLevelMaxHint(fmt::format("{}_Masu", cap))) {
        const YesNoDialogueOption look{.AutoCloseTime = 2, .yesNoWindowType = YesNoWindowType::Rectangle};
        co_await Notice(Phrase("msg_grow1_stop_max"), look);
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
    if (up.wasAtCap) {
        co_await TellOfCap(cap);
        co_return;
    }
    OpenStatusChange({StatsAfterLevelUp(trainee, up), {}, Phrase("msg_grow1_stop", {{"level", up.gained}})});
    ApplyLevelUp(trainee, up);
    trainee.MirelRecorder.AddMirelRecode(MirelType::LevelSquares, 1);
    TalentPlanGame::Instance->UpdateAllUi();
    co_await WaitForStatusChange();
}
