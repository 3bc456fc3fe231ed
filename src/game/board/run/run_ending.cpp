/*
 * Plays the closing stories of a run and then leads to the final status. WaitingShowEnd picks the
 * ending: the ordinary story outside the bug world, otherwise the last battles with an epilogue or
 * a game over. Giving up goes straight to the final story and the epilogue. Both ways close a bug
 * world run through LeaveBugWorldRun, and the stored mission of the last battle is what tells
 * victory from defeat. The routines run on the board's master, while BackToTitle merely stores the
 * run and leaves.
 */
#include "game/board/run/run_ending.h"

#include "audio/audio_system.h"
#include "game/battle/flow/story_battle.h"
#include "game/board/effects/bug_world_effect_manager.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/board_passage.h"
#include "input/simple_game_pad_catcher.h"
#include "save/simple_save_text_file.h"
#include "ui/pages/browser.h"

namespace RunEnding {

namespace {

using Title = StoryEvent::Titles;

constexpr auto LastPartySet = "8";
constexpr auto LastMission = "ikusei_mission_tavenrokBattle";

const StoryEvent& Story(Title title) { return EventManager::Instance->GetStoryEvent(title); }

Routine Play(Title title, bool skipCurtainFade) {
    return EventManager::Instance->PlayEvent(Story(title), false, skipCurtainFade);
}

void BlackOut() { Browser::Instance->Fader->SetFader(Color::Black(), 1); }

// That screen leads off the board. Should an error close it, it comes again.
Routine OfferFinalStatus() {
    while (true) {
        co_await QAVGameMaster::Instance->StartRoutine(QAVGameMaster::Instance->DoWaitForEndEvent());
        co_await Seconds(2);
        // An open modal makes IsPlayersTurn false, so the loop rests here while the status is
        // shown. The two seconds before give it time to open.
        co_await Until(QAVGameMaster::IsPlayersTurn);
    }
}

void ShowFinalStatus() { QAVGameMaster::Instance->StartRoutine(OfferFinalStatus()); }

// The black fader is set before `hidden` goes out of scope, so the board comes back behind black
// and isn't seen. The sound stays muted on return.
Routine PlayInSilence(Title title) {
    const HiddenBoard hidden;
    AudioSystem::SetMute(true);
    co_await Play(title, true);
    BlackOut();
}

bool HasWonLastBattle() { return Trainee().HasFinishedMission(LastMission); }

// Stored at once, so that whoever ends the game from now on comes back to the epilogue.
void NoteLastBattle(bool won) {
    if (!won) return;
    Trainee().FinishIkuseiMission(LastMission);
    Trainee().DoSave(true);
}

// Losing either of the first two battles doesn't end the story, and their results aren't noted.
// Only the third reports to NoteLastBattle, so it alone decides what HasWonLastBattle says
// afterwards.
Routine FightTheLastBattles() {
    const std::string story = Story(Title::FinalBattle).Id;
    co_await Play(Title::FinalBattle, false);
    co_await FightInStory({.partySet = story, .lossEndsStory = false});
    co_await FightInStory({.partySet = story, .lossEndsStory = false});
    co_await FightInStory({.partySet = LastPartySet, .onResult = NoteLastBattle});
}

Routine EndBugWorld() {
    if (EventManager::Instance->VsTavenrokVictory) {
        // A run continued after the victory was stored skips the battles and goes on with the
        // epilogue. The test is repeated below because the battles may have changed the answer.
        if (!HasWonLastBattle()) co_await FightTheLastBattles();
        co_await PlayInSilence(HasWonLastBattle() ? Title::Epilogue : Title::GameOver2);
        AudioSystem::PauseBgm();
    } else {
        AudioSystem::SetMute(true);
        co_await Play(Title::GameOver, true);
        BlackOut();
    }
}

Routine PlayEnd(bool quickEnd) {
    if (!quickEnd) co_await Seconds(2);
    co_await (InBugWorld() ? EndBugWorld() : Play(Title::FragmentOfDawn, false));
}

Routine PlayGivenUp() {
    // Must be set before the call, since PlayEvent reads and clears the flag when it requests the
    // story.
    EventManager::Instance->GiveUpBattleFlag = true;
    co_await EventManager::Instance->PlayEvent(Story(Title::FinalBattle), true, true);
    co_await PlayInSilence(Title::Epilogue);
}

// In one store, so that nobody finds the whole world with a run of the broken one.
void LeaveBugWorldRun(bool worldIsWhole) {
    TalentPlanGame::Instance->useBugWorldQuickEnd = true;
    if (worldIsWhole) SimpleSaveTextFile::StoreLater(DoSaveEndBugWorldSaveData);
    QAVUserData::Instance->SaveEndIkuseiData(false);
    BlackOut();
}

}  // namespace

// The pad is locked before anything is awaited, so no input reaches the board during the pauses.
// Victory is read after PlayEnd, which may only just have stored it.
Routine WaitingShowEnd(bool quickEnd) {
    TalentPlanGame::Instance->SGPC->LockGamePadInputAndClearSelect(true);
    co_await QAVGameMaster::Instance->StartRoutine(PlayEnd(quickEnd));
    if (InBugWorld()) LeaveBugWorldRun(HasWonLastBattle());
    ShowFinalStatus();
}

// Counts the world as whole without asking HasWonLastBattle: surrender leads to the epilogue
// whatever the battles brought.
Routine DoGiveUpAndShowBugEndStory() {
    co_await QAVGameMaster::Instance->StartRoutine(PlayGivenUp());
    LeaveBugWorldRun(true);
    ShowFinalStatus();
}

bool MayGiveUp() {
    if (!InBugWorld()) return false;
    const EventManager& events = *EventManager::Instance;
    return events.HasPlayedStoryEvent(Title::GameOver) || events.HasPlayedStoryEvent(Title::GameOver2);
}

// Marks the bug world as finished and stores that, then forbids keeping this run's character.
// LeaveBugWorldRun hands it to StoreLater, so it needn't have run when that call returns.
void DoSaveEndBugWorldSaveData() {
    auto& bugWorld = QAVUserData::Instance->bugWorldData;
    bugWorld.ChangeState(QAVUserData::BugWorldState::Finished);
    bugWorld.ChangeBugWorldAudioMuteState(0);
    bugWorld.DoSaveData();
    QAVGameMaster::Instance->isAllowNormalSaveData = false;
    BugWorldEffectManager::ShowFlicker(false);
}

Routine BackToTitle() {
    QAVGameMaster::Instance->SGPC->ClearAllEvent();
    QAVGameMaster::HideCenterMark(true);
    // Stored before the board is covered and left, while the master that writes the record still
    // exists.
    Trainee().DoSave(true);
    co_await Browser::Instance->StartRoutine(BoardPassage::CoverForLeaving(BoardPassage::Cover::BehindFade));
    co_await BoardPassage::Leave();
}

}  // namespace RunEnding
