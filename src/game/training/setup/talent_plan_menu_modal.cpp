/*
 * Offers a new run, the one in progress or the fragment story that is due, and carries out the
 * first choice made. Each button hands a routine to CarryOut, and the modal stays open, if need be
 * transparent, until that routine has ended. The answer to OfferVoyage is false unless
 * ChooseApprentice sets it. A fragment story may lead through a fight and on into the bug world;
 * the stored story level tells where to resume if the game ends on the way.
 */
#include "game/training/setup/talent_plan_menu_modal.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "engine/draw/text.h"
#include "engine/objects/time.h"
#include "game/battle/flow/story_battle.h"
#include "game/board/effects/bug_world_effect_manager.h"
#include "game/board/run/qav_game_master.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/board_passage.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/pad_links.h"
#include "input/simple_game_pad_catcher.h"
#include "save/simple_save_text_file.h"
#include "ui/dialogs/loading_modal.h"
#include "ui/dialogs/notices.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/pages/replace_page.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

DESCRIBE(TalentPlanMenuModal) {
    c.Base<Modal>();
    c.Field("defaultButton", &TalentPlanMenuModal::defaultButton);
    c.Field("ContinueTraining", &TalentPlanMenuModal::ContinueTraining);
    c.Field("replayStoryButton", &TalentPlanMenuModal::replayStoryButton);
    c.Field("replayStoryButtonText", &TalentPlanMenuModal::replayStoryButtonText);
    c.Field("ContinueNote", &TalentPlanMenuModal::ContinueNote);
    c.Field("SGPC", &TalentPlanMenuModal::SGPC);
    c.Field("canvasGroup", &TalentPlanMenuModal::canvasGroup);
    c.Field("SPSC", &TalentPlanMenuModal::SPSC);
    c.Operation("NewGame", &TalentPlanMenuModal::NewGame);
    c.Operation("Continue", &TalentPlanMenuModal::Continue);
    c.Operation("StoryRetry", &TalentPlanMenuModal::StoryRetry);
    c.Operation("Quit", &TalentPlanMenuModal::Quit);
    c.Operation("PlaySelectSe", &TalentPlanMenuModal::PlaySelectSe);
}

namespace {

using Titles = StoryEvent::Titles;

std::string MenuText(const std::string& key) { return Phrase(LanguageDataGroup::OutGameAll, key); }

// A fragment's story is only ever cancelled by the end of its library.
bool WasCutShort() {
    // While the drama view is paused, a Cancel result doesn't count as an end.
    return !QavEventDramaView::IsPaused && EventManager::EventResult() == EventManager::Result::Cancel;
}

// Counts from FragmentOfZinnik as 0, so the titles must stay in order in their enum. The one two
// places after it gives 2, which makes the keys "episode002" and, with the 1 added there,
// "msg_ikusei_up03".
int EpisodeOf(Titles title) { return static_cast<int>(title) - static_cast<int>(Titles::FragmentOfZinnik); }

Promise<> Pressed(const Ref<Button>& entry) {
    AudioSystem::Common_DecideSe();
    return entry->Get<UIPlayable>()->Played("fl_ok");
}

}  // namespace

Promise<bool> OfferVoyage() { return Browser::ShowModalUntilGone<bool>("TalentPlanMenuModal"); }

void TalentPlanMenuModal::OnActivateWidget(ModalOptionPtr option) {
    ModalResult = false;
    Log::Info("Last Ikusei Chara=>{}", SimpleSaveTextFile::ReadTextFromMemory(CharacterSaves::CurrentEntry));
    QAVUserData::Instance->useContinueStart = false;
    OfferContinuing();
    checkFragmentStory();
    // Comes after the two calls above, because it links the entries by the state in which they
    // leave them.
    CheckButtonState();
    AudioSystem::Common_WindowOpenSe();
    SGPC->Cancel_ButtonDownAction = {this, [this] { Quit(); }};
}

void TalentPlanMenuModal::OfferContinuing() {
    const bool inProgress = CharacterSaves::IsRunInProgress();
    ContinueTraining->Interactable = inProgress;
    if (!inProgress) ContinueTraining->Get<UIPlayable>()->Play("fl_disable");
    if (const auto run = CharacterSaves::RunInProgress()) {
        const std::string& name = CharacterDataManager::Instance->GetCharacterById(run->id).Name;
        ContinueNote->SetText(Phrase(LanguageDataGroup::OutGameAll, "setup_under_way",
                                     {{"chara", Phrase(LanguageDataGroup::CharacterName, name)}}));
    } else {
        ContinueNote->SetText(MenuText("setup_nobody_out"));
    }
    // The first selection goes to the run in progress only if there is one, so it doesn't land on
    // a disabled entry.
    SGPC->BindDefaultButtonAndAutoSelect(inProgress ? ContinueTraining : defaultButton, 0.25f);
}

void TalentPlanMenuModal::checkFragmentStory() {
    fragmentStoryEvent = EventManager::Instance->TryGetFragmentStoryEvent();
    replayStoryButton->GetObject().SetActive(fragmentStoryEvent.has_value());
    if (!fragmentStoryEvent) return;
    replayStoryButtonText->SetText(MenuText(fmt::format("episode00{0}", EpisodeOf(*fragmentStoryEvent))));
}

// Takes disabled and hidden entries out before linking, or the pad's cursor could stop on one that
// does nothing. With nobody under way and no story due, only defaultButton is left in the column.
void TalentPlanMenuModal::CheckButtonState() {
    PadLinks::Controls entries{defaultButton, ContinueTraining, replayStoryButton};
    std::erase_if(entries, [](const auto& entry) { return !entry->Interactable || !entry->GetObject().ActiveSelf(); });
    PadLinks::Column(entries);
}

void TalentPlanMenuModal::PlaySelectSe() {
    // The exchange comes first in the condition, so the flag is set in touch mode, too, and the
    // first selection after a change to the pad isn't silent by mistake.
    if (std::exchange(hasSelected, true) && !GameSetting::IsTouchMode()) AudioSystem::DefaultCursorSelectSe();
}

Routine TalentPlanMenuModal::CarryOut(Routine choice) {
    isLeaving = true;  // whatever comes of it
    SimpleGuideController::HideGuide();
    co_await StartRoutine(std::move(choice));
    // With the main menu still there the choice has led nowhere else, so a loading modal left over
    // would cover it. After a change of page it is left alone.
    if (LoadingModal::Instance && Browser::ExistPage("QavMenu")) LoadingModal::Instance->CloseModal();
}

Routine TalentPlanMenuModal::Leave() {
    AudioSystem::Common_CancelSe();
    co_await SPSC->TopLevel("Main")->Played("fl_out");
}

Routine TalentPlanMenuModal::ChooseApprentice() {
    co_await Pressed(defaultButton);
    co_await SPSC->TopLevel("Main")->Played("fl_out");
    // Set before the page is replaced, so that the answer is right however soon the modal goes.
    ModalResult = true;
    ReplacePage("SelectCharacter");
}

Routine TalentPlanMenuModal::SailOn() {
    co_await Pressed(ContinueTraining);
    if (BoardPassage::LoadStoredRun()) {
        co_await BoardPassage::CoverForEntering(BoardPassage::Cover::BehindFade);
        // Hidden only after the cover has come, since the modal itself has to last until the board
        // is entered.
        canvasGroup->Alpha = 0;
        co_await Seconds(0.7);
        if (InBugWorld()) QAVUserData::BugWorldData::SetAudioMuteState(false);
        co_await BoardPassage::Enter();
    } else {
        co_await BoardPassage::TellOfDamagedRun();
    }
}

// ---- fragment stories

Routine TalentPlanMenuModal::PlayStory() {
    co_await Pressed(replayStoryButton);
    canvasGroup->Alpha = 0;
    LetsInputThrough = true;
    if (fragmentStoryEvent) co_await PlayFragmentStory(*fragmentStoryEvent);
    // Asked after a lost fight or a story cut short as well, since PlayFragmentStory simply
    // returns in those cases.
    if (EventManager::Instance->IsShowFragmentStoryEventMessage(true)) {
        co_await EventManager::ShowFragmentStoryEventMessage();
    }
}

Routine TalentPlanMenuModal::PlayFragmentStory(Titles title) {
    if (EventManager::Instance->FragmentStoryEventLevel() == Titles::Velmorrow) {  // beaten, and then the game ended
        const HiddenBoard dark;
        co_return co_await FallIntoBugWorld();
    }
    const StoryEvent story = EventManager::Instance->GetStoryEvent(title);
    co_await EventManager::Instance->PlayEvent(story, true, true);
    if (WasCutShort()) co_return;
    std::optional<HiddenBoard> dark;
    // Only for Velmorrow is the board hidden during the fight; dark lives in this routine's frame
    // until it is replaced or the routine ends.
    if (title == Titles::Velmorrow) dark.emplace();

    bool won = true;
    // FragmentOfLumfy has no fight, so won keeps its true and the level is raised after the story
    // alone.
    if (title != Titles::FragmentOfLumfy) {
        const auto onResult = [&won, title](bool result) {
            // The reference to won holds because this routine is suspended, with its frame alive,
            // while the fight goes on.
            won = result;
            Time::SetScale(1);
            // Velmorrow's level is stored at the moment of victory. If the game ends before the
            // next story is through, the branch at the top skips the fight and goes straight on.
            if (won && title == Titles::Velmorrow) EventManager::Instance->SetFragmentStoryEventLevel(title);
        };
        co_await FightInStory({.partySet = story.Id, .enterEffect = true, .onResult = onResult});
        AudioSystem::SwitchBgm("J7_BGM_066", true);
    }
    if (!won || WasCutShort()) co_return;

    EventManager::Instance->SetFragmentStoryEventLevel(title);
    if (title == Titles::Velmorrow) {
        // emplace destroys the first HiddenBoard before it makes the new one.
        dark.emplace();  // the story has brought the menu back
        co_return co_await FallIntoBugWorld();
    }
    co_await Notice(MenuText(fmt::format("msg_ikusei_up0{0}", EpisodeOf(title) + 1)),
                    {.UesSizeMockup = YesNoSzieType::X1000_Y360});
}

// The run in progress does not come along.
Routine TalentPlanMenuModal::FallIntoBugWorld() {
    const auto events = EventManager::Instance;
    AudioSystem::SetMute(true);
    co_await events->PlayEvent(events->GetStoryEvent(Titles::AmbitionOfTavenrok), true, true);
    // Nothing has been changed yet, so the level is still Velmorrow and the next try comes
    // straight back here. Only this way out turns the sound on again.
    if (WasCutShort()) co_return AudioSystem::SetMute(false);
    BugWorldEffectManager::ShowFlicker(false);
    SimpleSaveTextFile::DeleteStockText(CharacterSaves::CurrentEntry);
    auto& bugWorld = QAVUserData::Instance->bugWorldData;
    // The state changes before DoSaveData, so that the new one is what gets stored. The level
    // follows, and from then on the Velmorrow branch no longer applies.
    bugWorld.ChangeState(QAVUserData::BugWorldState::OnBugWorld);
    SimpleSaveTextFile::StoreLater([&] { bugWorld.DoSaveData(); });
    events->SetFragmentStoryEventLevel(Titles::AmbitionOfTavenrok);
    SimpleGuideController::SkipShowGuideOnce();
    ReplacePage("QavTitle", false);
}
