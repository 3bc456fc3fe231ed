#include "game/board/run/run_ending.h"

#include "audio/audio_system.h"
#include "game/board/effects/bug_world_effect_manager.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/board_passage.h"
#include "game/training/routines/story_battle.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/browser.h"

namespace RunEnding {

namespace {

using Title = StoryEvent::Titles;

constexpr auto LastPartySet = "8";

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
        co_await Until(QAVGameMaster::IsPlayersTurn);
    }
}

void ShowFinalStatus() { QAVGameMaster::Instance->StartRoutine(OfferFinalStatus()); }

Routine PlayInSilence(Title title) {
    const HiddenBoard hidden;
    AudioSystem::SetMute(true);
    co_await Play(title, true);
}

Routine FightTheLastBattles() {
    const std::string story = Story(Title::FinalBattle).Id;
    bool won = false;
    co_await Play(Title::FinalBattle, false);
    co_await FightInStory({.partySet = story, .lossEndsStory = false});
    co_await FightInStory({.partySet = story, .lossEndsStory = false});
    co_await FightInStory({.partySet = LastPartySet, .onResult = [&won](bool result) { won = result; }});

    co_await PlayInSilence(won ? Title::Epilogue : Title::GameOver2);
    AudioSystem::PauseBgm();
    if (won) DoSaveEndBugWorldSaveData();
}

Routine EndBugWorld() {
    TalentPlanGame::Instance->useBugWorldQuickEnd = true;
    if (EventManager::Instance->VsTavenrokVictory) {
        co_await FightTheLastBattles();
    } else {
        AudioSystem::SetMute(true);
        co_await Play(Title::GameOver, true);
    }
    BlackOut();
}

Routine PlayEnd(bool quickEnd) {
    if (!quickEnd) co_await Seconds(2);
    co_await (InBugWorld() ? EndBugWorld() : Play(Title::FragmentOfDawn, false));
}

Routine PlayGivenUp() {
    EventManager::Instance->GiveUpBattleFlag = true;
    co_await EventManager::Instance->PlayEvent(Story(Title::FinalBattle), true, true);
    co_await PlayInSilence(Title::Epilogue);
}

}  // namespace

Routine WaitingShowEnd(bool quickEnd) {
    TalentPlanGame::Instance->SGPC->LockGamePadInputAndClearSelect(true);
    co_await QAVGameMaster::Instance->StartRoutine(PlayEnd(quickEnd));
    ShowFinalStatus();
}

Routine DoGiveUpAndShowBugEndStory() {
    co_await QAVGameMaster::Instance->StartRoutine(PlayGivenUp());
    DoSaveEndBugWorldSaveData();
    BlackOut();
    TalentPlanGame::Instance->useBugWorldQuickEnd = true;
    ShowFinalStatus();
}

bool MayGiveUp() {
    if (!InBugWorld()) return false;
    const EventManager& events = *EventManager::Instance;
    return events.HasPlayedStoryEvent(Title::GameOver) || events.HasPlayedStoryEvent(Title::GameOver2);
}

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
    Trainee().DoSave(true);
    co_await Browser::Instance->StartRoutine(BoardPassage::CoverForLeaving(BoardPassage::Cover::BehindFade));
    co_await BoardPassage::Leave();
}

}  // namespace RunEnding
