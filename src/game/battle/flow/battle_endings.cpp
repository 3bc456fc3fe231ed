// What follows the decision: nothing in a story, rewards on the board, missions or a score in the menu.
#include "audio/audio_system.h"
#include "engine/services/random.h"
#include "game/battle/flow/battle_states.h"
#include "game/battle/menu/qav_battle_confirm_modal.h"
#include "game/battle/menu/tower_levels.h"
#include "game/battle/rules/missions.h"
#include "game/battle/rules/spoils.h"
#include "game/training/record/qav_user_data.h"
#include "save/simple_save_text_file.h"
#include "ui/dialogs/yes_no_dialogue_modal.h"
#include "ui/pages/browser.h"

namespace {

Routine StoryBattleEndAction(Ref<BattleSystem> battle) {
    ScreenFade fade;
    co_await fade.Out(1);
    co_await Seconds(0.5f);
    battle->RestoreMusic();
    AudioSystem::PauseBgm();

    // The last story of the bug world goes on in the dark.
    const auto& bugWorld = QAVUserData::Instance->bugWorldData;
    const bool staysDark = bugWorld.FinalBUGWorldMode && bugWorld.LastState == QAVUserData::BugWorldState::Finished;
    staysDark ? fade.HandOver() : void(fade.In(1));
}

// The battle may have been decided behind the question whether to give it up, or behind its missions.
Routine DismissDialogs(Ref<BattleSystem> battle) {
    if (battle->battleModal->IsDialogOpen()) {
        if (const auto question = Browser::Instance->PageTop->GetInChildren<YesNoDialogueModal>()) question->No();
        if (Browser::ExistModal("QavBattleConfirmModal")) Browser::CloseModal("QavBattleConfirmModal");
        co_await battle->WaitForDialogs();
        battle->battleModal->StopInput();
    }
    if (battle->battleModal->IsWaveBannerOpen()) Browser::CloseModal("BattleWaveModal");
}

Routine ShowLoseMessage(Ref<BattleSystem> battle) {
    if (!battle->IsBattleEscape) co_return co_await Seconds(2);
    AudioSystem::PlaySe("QAV_SE_033");
    ScreenFade fade;
    co_await fade.Out(1);
    fade.In(1);
}

void MakeUpDebugWin(BattleData& request) {
    for (BattleMission& mission : request.MissionDatas) mission.cleared = mission.cleared || Random::Range(1, 101) > 50;
    request.GotElements = DebugWinKillAllEnemy(request.BattleWaveEnemyDatas);
}

BattleConfirmModalOption SettleArena(const BattleSystem& battle) {
    auto result = CalculateTougiMissionScore(battle.Request->hierarchyID, battle.MissionRecord);
    result.newPlace = BattleRecords().SetNewTougiData(*result.insertTougiRecord);
    return result;
}

BattleConfirmModalOption SettleFloor(BattleSystem& battle) {
    BattleData& request = *battle.Request;
    if (battle.useDebugWin) MakeUpDebugWin(request);
    CheckMission(battle.MissionRecord, battle.Field, battle.TurnCounter);
    auto result = SettleTowerLevel(request, battle.MissionRecord);
    result.hasPaidCoins = TowerLevels::IsRewardDue(result);
    if (!result.hasPaidCoins) return result;
    TowerLevels::RewardOf(request.hierarchyID).Pay();
    BattleRecords().UpdateGotRewardLevel(request.hierarchyID);
    return result;
}

Routine ShowBattleResultModal(Ref<BattleSystem> battle) {
    auto result = battle->Request->hierarchyID > LastTowerLevel ? SettleArena(*battle) : SettleFloor(*battle);
    SimpleSaveTextFile::StoreSaveData();  // before it is shown, for as long as the player likes
    co_await ShowLevel(std::move(result));
}

// The arena scores a lost battle too.
Routine BattleEndAction(Ref<BattleSystem> battle) {
    co_await DismissDialogs(battle);
    const bool counts = battle->Result.IsBattleWin || battle->Request->hierarchyID > LastTowerLevel;
    co_await (counts ? ShowBattleResultModal(battle) : ShowLoseMessage(battle));
    battle->RestoreMusic();
}

}  // namespace

Routine PlayEnding(Ref<BattleSystem> battle) {
    battle->battleModal->StopInput();
    battle->AutoPlay.Remember(battle->CurrentOptionType);
    while (!battle->battleModal->IsLoadEnd()) co_await NextFrame();  // the opening has fades of its own
    if (QAVUserData::Instance->StoryBattle) co_return co_await StoryBattleEndAction(battle);
    co_await (battle->Request->IkuseiEnemyDatas.empty() ? BattleEndAction(battle) : IkuseiEndAction(battle));
}
