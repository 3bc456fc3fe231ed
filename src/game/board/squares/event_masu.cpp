/*
 * Plays what waits on an event square. In the bug world that is a bare notice, on the challenger's
 * square a fight with the island's event as a sequel, and elsewhere the event at once. The door is
 * looked at after whichever of these came, so the hidden boss follows in the same visit. Gains go
 * to the trainee through CharacterStateChange, except for the level up at the end.
 */
#include "game/board/squares/event_masu.h"

#include "audio/audio_system.h"
#include "engine/animation/tween.h"
#include "game/battle/flow/fight.h"
#include "game/battle/rules/battle_request.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/map/masu_list_manager.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/board_notices.h"
#include "game/board/squares/battle_masu.h"
#include "game/characters/stats/card_id.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/events/event_manager.h"
#include "game/training/events/square_gains.h"
#include "game/training/record/last_door.h"
#include "game/training/record/level_up.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/record_routines.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

DESCRIBE(EventMasu) { c.Base<Masu>(); }

namespace {

constexpr const char* bossMusic = "J7_BGM_080";

std::shared_ptr<BattleData> BattleWithRival() {
    constexpr auto rival = QavIkuseiEnums::EnemyRole::IKUSEI_ENEMY_ROLE_CHALLENGE_SPORT;
    return std::make_shared<BattleData>(BattleData{
        .BattleScene = "battle_bg_005",
        .IkuseiEnemyDatas = EnemyDataManager::Instance->GetIkuseiEnemyByRoleId(static_cast<int>(rival)),
        .IkuseiAllieDatas = {QAVUserData::Instance->IkuseiData},
        .isDoubleResult = Trainee().CardLog.IsDoubleEffect,
        .isNPCBattle = true,
        .bgmName = "ZR5_BGM_030",
    });
}

void ThrowAwayLetters() {
    for (const auto& card : Trainee().CardBag.GetCardBag()) {
        if (card->m_ID == QavIkuseiEnums::Card::IKUSEI_CARD_Hatasicho) Trainee().CardBag.RemoveCard(card);
    }
}

Promise<bool> FightHere(std::shared_ptr<BattleData> request) {
    AudioSystem::PlaySe("QAV_SE_041");
    // Reduces the outcome to won or not. A fight that ends without a result has no value here
    // either, which is why callers compare with true.
    return Fight(std::move(request)).Then(nullptr, [](const BattleResultData& result) { return result.IsBattleWin; });
}

}  // namespace

Routine EventMasu::BlockAction() {
    Trainee().MirelRecorder.AddMirelRecode(MirelType::EventSquares, 1);
    if (InBugWorld()) {
        co_await Notice(Phrase("msg_nothing"), {.yesNoWindowType = YesNoWindowType::Rectangle});
    } else if (IsChallengeSquare(*this) && ThePawn().isGotChallengeCardState) {
        co_await doChallenge();
    } else {
        co_await PlayIslandEvent();
    }

    // Stands outside the branches on purpose: the door is checked even where the visit itself
    // brought only a notice or a lost challenge.
    if (IsDoorSquare(*this) && IsLastDoorOpen(Trainee(), GameMaster())) co_await LastBossEvent();
}

Routine EventMasu::PlayIslandEvent() {
    Log::Info("Event Masu View Event");
    const IndividualEvent event = EventManager::Instance->GetRandomIndividualEvent(EventTypeOfIsland(islandID));
    co_await EventManager::Instance->PlayEvent(event, false, false);

    // The row is that of Event_1 whatever the square's own type is; only the rarity of the
    // trainee's card changes the values.
    const auto& values =
        MasuListManager::Instance->GetMasuListDataByMasuType(MasuType::Event_1, Trainee().CharacterInfo.CardRarity);
    const GainFactors factors = GainFactors::OfEventSquare(Trainee(), values.NormalEventMagnification);
    // The choice is shared state of the event manager, so it can be read only after PlayEvent has
    // finished, and before another event is played.
    co_await CharacterStateChange(factors.Scale(GainOfAnswer(event, EventManager::CurrentChoice())));
}

// The square's own event follows only for the winner.
Routine EventMasu::doChallenge() {
    AudioSystem::PreloadBgmFromAbFile(bossMusic);
    while (AudioSystem::IsLoadingBgmAssetBound) co_await NextFrame();
    // The letters and the flag go before the fight, so a challenge is used up by a defeat as well
    // as by a victory.
    ThrowAwayLetters();
    ThePawn().isGotChallengeCardState = false;  // before a loss is stored
    // A fight without a result counts as lost.
    const bool won = co_await FightHere(BattleWithRival()) == true;
    // The challenger leaves the map either way, which is why this comes before the check for a
    // win.
    GameMaster().mapLoader->KillChallengeCardNPC();
    if (!won) co_return;

    AudioSystem::PlaySe("J7_SE_226");
    Log::Info("wait reward");
    co_await Browser::ShowModalUntilGone("NPCBattleRewardSelectModal");
    Log::Info("reward finished");
    co_await PlayIslandEvent();
}

Routine EventMasu::LastBossEvent() {
    co_await BoardNotices::TellInPassing(Phrase("msg_last_boss2"));
    AudioSystem::PlaySe("J7_SE_161");
    // The group is looked up for BattleBoss_60, since the door's own type is that of an event and
    // would lead to another row.
    const auto request = BoardBattleOfGroup(BattleGroupOf(MasuType::BattleBoss_60), bossMusic);
    request->isDoubleResult = Trainee().CardLog.IsDoubleEffect;
    Tween::Shake(GameMaster().CameraFollowAndAimTarget, 0.25f, 2);
    co_await Seconds(1.5f);
    // A defeat leaves the secret boss unbeaten and the mission open.
    if (co_await FightHere(request) != true) co_return;

    CharacterIkuseiData& trainee = Trainee();
    GameMaster().isBeatSecretBoss = true;
    trainee.FinishIkuseiMission("ikusei_mission_iseki");
    co_await BoardNotices::TellInPassing(Phrase("msg_last_boss3"));

    trainee.MirelRecorder.AddMirelRecode(MirelType::LevelSquares, 1);
    // The level up is worked out only now, from the trainee as the mission and the record have
    // left him.
    co_await ShowLevelUp(LastBossLevelUp(trainee), Phrase("msg_last_boss4"));
}
