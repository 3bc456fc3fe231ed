#include "frontend/introduction.h"

#include "audio/audio_system.h"
#include "game/battle/flow/story_battle.h"
#include "game/training/events/event_manager.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "save/qav_option_data_manager.h"
#include "ui/pages/browser.h"
#include "ui/pages/replace_page.h"

using Story = StoryEvent::Titles;
using Tutorial = TutorialEvent::Titles;

namespace {

Routine playStoryEvent(Story title) {
    return EventManager::Instance->PlayEvent(EventManager::Instance->GetStoryEvent(title), true, false);
}

Routine playTutorialEvent(Tutorial title) {
    return EventManager::Instance->PlayEvent(EventManager::Instance->GetTutorialEvent(title), true, false);
}

// What the title or the fight has left would be heard for a moment at each border between two stories.
void ForgetMusic() { AudioSystem::Instance->Bgm->SetClip(nullptr); }

// The battle takes the cover away by itself. If none comes, the notice of that or the next page of the story has to be
// seen.
Routine UncoverWhatComes() {
    co_await Until([] { return Browser::AnyModal() || !QavEventDramaView::IsPaused; });
    if (!Browser::ExistModal("BattleModal")) Browser::FadeIn(0.5f);
}

Routine GoDark() { co_await Browser::FadeOut(0.5f); }

// By hand, whatever the options say; and the story goes on, whoever wins. The next battle begins as this one has ended.
Routine tutorialBattle() {
    co_await Browser::Instance->StartRoutine(GoDark());  // the battle comes in any case
    Browser::Instance->StartRoutine(UncoverWhatComes());
    int wasAutomatic = 0;
    {
        const QAVOptionDataManager::ForOneBattle byHand;
        QAVOptionDataManager::SetInt("AutoSystemSetting", 0);
        QAVOptionDataManager::SetInt("LastIkuseiBattleAutoSystemSetting", 0);
        co_await FightInStory({.partySet = EventManager::Instance->GetStoryEvent(Story::WelcomeToOstwickIsland).Id,
                               .enterEffect = true,
                               .lossEndsStory = false,
                               .onResult = [](bool) { ForgetMusic(); }});
        wasAutomatic = QAVOptionDataManager::GetInt("LastIkuseiBattleAutoSystemSetting");
    }
    QAVOptionDataManager::SetInt("LastIkuseiBattleAutoSystemSetting", wasAutomatic);
}

Routine PlayIntroduction() {
    ForgetMusic();
    if (!EventManager::Instance->HasPlayedStoryEvent(Story::BeginningOfTrainingCamp))
        co_await playStoryEvent(Story::BeginningOfTrainingCamp);
    co_await playStoryEvent(Story::WelcomeToOstwickIsland);
    co_await playTutorialEvent(Tutorial::EventBattle);
    co_await tutorialBattle();
    co_await playStoryEvent(Story::TavenroksSteak);
    co_await playStoryEvent(Story::ChangeIntoSwimsuits);
    co_await playTutorialEvent(Tutorial::TrainMode);
}

}  // namespace

bool HasSeenIntroduction() { return EventManager::Instance->HasPlayedTutorialEvent(Tutorial::TrainMode); }

Routine playBeginningStoryEvent() {
    try {
        if (!EventManager::IsSkipFirstFourStoryEvent) co_await PlayIntroduction();
    } catch (const std::exception& error) {
        Log::Error("the introduction has ended early: {}", error.what());
    }
    ReplacePage("SelectCharacter", false);
}
