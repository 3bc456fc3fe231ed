/*
 * Runs everything between the pawn's last step and the next turn as one chain of awaited routines.
 * The pawn is brought to rest, meets whoever is there and lets the square act; then a defeat is
 * dealt with, stories are played and the turn is paid for. The number of remaining turns, noted at
 * the start, shows at the end whether another stop has already paid. Resuming after a defeat
 * enters the same chain at its second half.
 */
#include "game/board/moving/stop_sequence.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "content/sheets/game_main_parameter.h"
#include "core/util/for_now.h"
#include "engine/objects/time.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/cameras/vantry_moving_controller.h"
#include "game/board/effects/effect_spawn_manager.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/board_graph.h"
#include "game/board/moving/board_squares.h"
#include "game/board/moving/character_animation_manager.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/people.h"
#include "game/board/moving/throw_dice_modal.h"
#include "game/board/run/board_notices.h"
#include "game/board/run/event_outcomes.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/events/event_manager.h"
#include "game/training/events/turn_events.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

namespace StopSequence {

namespace {

Routine PlayMusicOfThePlace() {
    GameMaster().SwitchBgmByMapName();
    co_await Until([] { return !AudioSystem::IsLoadingBgmAssetBound; });
}

Routine ComeToAHalt(Ref<QavPlayer> pawn) {
    if (ThrowDiceModal::Instance) ThrowDiceModal::Instance->SGPC->ClearAllEvent();
    // The walk may have been hurried, and without this the rest of the stop would run at that
    // speed.
    Time::SetScale(1);
    co_await PlayMusicOfThePlace();

    pawn->AnimationManager->DoIdle();
    pawn->ForgetWalk();
    // The die refuses a throw while steps are left, so this has to be zero before the next one.
    GameMaster().canMoveAmount = 0;
    if (const auto explorer = BoardCameras().currentxploreCameraController) explorer->FollowMode = false;
    BoardCameras().ThrowDiceMoveing = false;
    QAVGameMaster::HideCenterMark(true);
}

Routine MeetWhoStandsHere(Ref<QavPlayer> pawn) {
    if (!pawn->currentStopMasu->NPCdata) co_return;
    pawn->isMatchNpc = true;
    co_await People::MatchNpc(*pawn->currentStopMasu->NPCdata);
}

Routine DoWhatTheSquareDoes(Ref<Masu> square) {
    square->doCheckBlockBehaviorInfo();
    square->doCheckBloackMasuSe();
    MoveHints().files.Clear();
    co_await square->BlockAction();
    if (Trainee().CurrentHp == 0) BoardCameras().ChangeToNormalState();
    TalentPlanGame::Instance->UpdateMoveAmount(0, false);  // closes the die's modal, if the pawn has not
    // Defeat and stories come after this, so they must not start while a dialog of the square is
    // still open.
    co_await Until([] { return !Browser::AnyModal(); });
}

// The harbour, or in a building its door.
Ref<Masu> PlaceOfRecovery() {
    if (GameMaster().mapLoader->CurrentMapName == MapName::MainMap) return FirstSquareOf(MasuType::Start_1);
    return FirstSquareWhere([](const Masu& square) { return IsEntranceKind(square.GetMasuType()); });
}

// Moves the pawn while the screen is dark and tells of the defeat once it is light again. The
// health is restored last, so `IsDefeated` stays true until the end of this routine and turns
// false after it.
Routine Recover(Ref<QavPlayer> pawn) {
    ScreenFade fade;
    co_await fade.Out(0.5f);
    pawn->SetToMasuPosition(PlaceOfRecovery());
    co_await PlayMusicOfThePlace();
    BoardCameras().ChangeToNormalState();
    co_await fade.In(1.5f);
    co_await DialogsAreGone();
    co_await Notice(Phrase("msg_battle_defeat"), {.yesNoWindowType = YesNoWindowType::Rectangle});

    BoardCameras().SetNormalCameraDampTime(20);
    GameMaster().DoResetCameraPosition();
    Trainee().ResetCurrentHp();
}

// ---- stories

int TurnNumber() { return GameMainParameter::Instance.GameTotalTurn - GameMaster().RemainTurn() + 1; }

Routine showEffect(Ref<QavPlayer> pawn) {
    AudioSystem::PlaySe("J7_SE_155");
    const Vector3 place = pawn->GetPosition() + Vector3(0, 0.5f, 0);
    // The effect is removed after one second, which is also how long the routine waits, so the
    // story begins as the effect goes.
    Destroy(EffectSpawnManager::SpawnInNormalEffect("HappendEvent", place, nullptr, false), 1);
    co_await Seconds(1);
}

Routine PlayWithOutcome(Ikusei::Event event) {
    co_await EventManager::Instance->PlayEvent(std::move(event), false, false);
    // The outcome is taken from the event that the manager holds after playing, not from the one
    // passed in. If it holds none, nothing is applied.
    if (const Ikusei::Event* played = EventManager::Instance->CurrentEvent) co_await updateCharacterState(*played);
}

Routine PlaySeason(SeasonEvent season) {
    // Looked up before the season's event plays, because that call has to be told whether a
    // festival follows.
    const StoryEvent* festival = TurnEvents::canPlayFirstFestival(season, QAVUserData::GetFragmentOfDawns());
    co_await EventManager::Instance->PlayEvent(season, false, festival != nullptr);
    if (festival) {
        // Lives only in this block, so the board is hidden for the festival and not for the
        // outcome below.
        const HiddenBoard hidden;
        co_await EventManager::Instance->PlayEvent(*festival, false, false);
    }
    co_await updateCharacterState(season);
}

// What ends with the evening, such as a card's help, is seen to go with it.
Routine SpendEvening(bool defeated) {
    const ForNow untold(nullptr, RunState::HasUntoldNews, true);
    GameMaster().CostGameTurn();
    co_await BoardNotices::ShowFishRotMessage();
    if (defeated) AudioSystem::PlaySe("J7_SE_161");
    TalentPlanGame::Instance->UpdateTurnInfo();
}

// The end of a stop that began on that evening.
Routine EndStop(Ref<QavPlayer> pawn, int evening) {
    // Kept in a variable because `Recover` restores the health, after which asking again would say
    // no, and the defeat's sound in `SpendEvening` would be lost.
    const bool defeated = IsDefeated();
    if (defeated) co_await Recover(pawn);
    co_await WithdrawFromBoss(pawn);

    // The flag is used up here: it skips the stories of one stop, and the next stop has them
    // again.
    if (!std::exchange(pawn->isSkipPlayTurnAndHappenEvent, false)) {
        co_await PlayTurnEvent(pawn);
        if (!pawn->isSleepByTrap) co_await PlayHappenEvent(pawn);
    }
    // Say 30 turns remained when the stop began. If a story carried the pawn elsewhere and the
    // stop there spent one, 29 remain, and going on would charge a second turn for the same
    // evening. With 30 still remaining, this stop pays.
    const bool wasCarriedOff = GameMaster().RemainTurn() != evening;
    if (wasCarriedOff) co_return;  // the stop over there has spent the evening

    co_await SpendEvening(defeated);
    co_await People::DoMoveNpcAnimation();
    // Comes after the turn is spent, since it looks at the turns that are left then.
    co_await CheckShowSleepTrapMessage(pawn);
}

}  // namespace

Routine DoStopMove(Ref<QavPlayer> pawn) {
    const Acting stopping(Act::onMasuEvent);
    // Noted before the first wait, because anything awaited below may spend the turn.
    const int evening = GameMaster().RemainTurn();
    co_await ComeToAHalt(pawn);
    co_await MeetWhoStandsHere(pawn);
    co_await DoWhatTheSquareDoes(pawn->currentStopMasu);
    if (IsDefeated()) Trainee().DoSave(true);
    co_await EndStop(pawn, evening);
}

Routine WithdrawFromBoss(Ref<QavPlayer> pawn) {
    if (!IsBossKind(pawn->currentStopMasu->GetMasuType())) co_return;
    ScreenFade fade;
    co_await fade.Out(0.5f);
    pawn->SetToMasuPosition(PlaceOfRecovery(), true);
    GameMaster().DoResetCameraPosition();
    co_await PlayMusicOfThePlace();
    co_await fade.In(0.5f);
}

bool IsDefeated() { return Trainee().CurrentHp == 0; }

// Takes up a stop whose fight is already lost: the meeting and the square's action are not
// repeated, only what follows them. The turn has not been paid yet, so the present count serves as
// the evening.
Routine DoDefeat(Ref<QavPlayer> pawn) {
    const Acting stopping(Act::onMasuEvent);
    co_await EndStop(pawn, GameMaster().RemainTurn());
}

Routine PlayTurnEvent(Ref<QavPlayer> pawn) {
    // With 60 turns in total, 60 remaining gives turn 1 and 1 remaining gives turn 60. This is
    // read before the evening is spent, so it names the turn now ending.
    const int turn = TurnNumber();
    // This world has stories of its own. They are played without applying an outcome, and the
    // ordinary ones are not tried even when none fits.
    if (InBugWorld()) {
        const StoryEvent* story = TurnEvents::canPlayBugSeasonEvent(turn);
        if (!story) co_return;
        co_await showEffect(pawn);
        co_await EventManager::Instance->PlayEvent(*story, false, false);
        co_return;
    }
    const CharacterList& trainee = Trainee().CharacterInfo;
    const Ikusei::Event* ownStory = TurnEvents::canPlaySrEvent(trainee, turn);
    // At most one story plays in a turn: the first list is asked, then the second, and the
    // season's event only if neither has one.
    if (!ownStory) ownStory = TurnEvents::canPlayUrEvent(trainee, turn);
    if (ownStory) {
        co_await showEffect(pawn);
        co_await PlayWithOutcome(*ownStory);
    } else if (const SeasonEvent* season = TurnEvents::canPlaySeasonEvent(trainee, turn)) {
        co_await showEffect(pawn);
        co_await PlaySeason(*season);
    }
}

Routine PlayHappenEvent(Ref<QavPlayer> pawn) {
    if (InBugWorld()) co_return;
    const HappenEvent* happening = EventManager::Instance->CanPlayHappenEvent();
    if (happening) co_await showEffect(pawn);
    // The choice was made above with the old chances, so the rise counts from the next call. It
    // happens whether or not something was found. The reset must follow it, or the rank just drawn
    // would begin again with the rise already added.
    EventManager::Instance->AddHappenProbabilities();
    if (!happening) co_return;
    EventManager::Instance->ResetHappenProbability(happening->Rank);
    co_await PlayWithOutcome(*happening);
}

Routine CheckShowSleepTrapMessage(Ref<QavPlayer> pawn) {
    // After the last turn there is no evening left to sleep through, so the trap has no effect
    // then.
    if (!pawn->isSleepByTrap || GameMaster().RemainTurn() <= 0) co_return;
    const auto name = Phrase(LanguageDataGroup::CharacterName, Trainee().CharacterInfo.Name);
    co_await Notice(Phrase("msg_trap8", {{"chara", name}}), {.UesSizeMockup = YesNoSzieType::X1000_Y360});
    co_await TalentPlanGame::Instance->ShowSleepResult();
}

}  // namespace StopSequence
