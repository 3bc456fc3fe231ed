/*
 * Runs the main menu: activation wires the gamepad, refreshes coins, reward mark and the mascot's
 * line, and then cuts the menu down if the bug world is on. Each entry is a routine given to
 * Visit, which wraps it in StayAt, so a visit lasts until no modal, page change or curtain fade is
 * left. An entry either replaces the page through TurnTo or opens a modal and waits until it is
 * gone. OnFree undoes what a visit did to the menu's opacity, the fade and the guide.
 */
#include "frontend/qav_menu.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "core/util/for_now.h"
#include "core/util/undo.h"
#include "engine/animation/tween.h"
#include "engine/objects/scene.h"
#include "frontend/qav_option.h"
#include "game/battle/menu/tower_levels.h"
#include "game/board/effects/bug_world_effect_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/training/achievements/mirel_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "game/training/setup/talent_plan_menu_modal.h"
#include "save/qav_coin_manager.h"
#include "save/simple_save_text_file.h"
#include "ui/dialogs/loading_modal.h"
#include "ui/dialogs/notices.h"
#include "ui/motion/simple_platform_sub_ui_controller.h"
#include "ui/pages/app_browser.h"
#include "ui/pages/replace_page.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/language_swapers.h"
#include "ui/texts/phrase.h"

DESCRIBE(QavMenu) {
    c.Base<Page>();
    c.Field("canvasGroup", &QavMenu::canvasGroup);
    c.Field("TavenrokShirubaCoin", &QavMenu::TavenrokShirubaCoin);
    c.Field("TavenrokKiniroCoin", &QavMenu::TavenrokKiniroCoin);
    c.Field("FelniaCoin", &QavMenu::FelniaCoin);
    c.Field("defaultSelectButton", &QavMenu::defaultSelectButton);
    c.Field("IkuseiButton", &QavMenu::IkuseiButton);
    c.Field("HelpButton", &QavMenu::HelpButton);
    c.Field("OptionButton", &QavMenu::OptionButton);
    c.Field("BackButton", &QavMenu::BackButton);
    c.Field("ErrorBoxs", &QavMenu::ErrorBoxs);
    c.Field("ErrorButtons", &QavMenu::ErrorButtons);
    c.Field("SGPC", &QavMenu::SGPC);
    c.Field("ExclamationMarkImg", &QavMenu::ExclamationMarkImg);
    c.Field("MirelImg", &QavMenu::MirelImg);
    c.Field("Speech", &QavMenu::Speech);
    c.Field("SpeechBubble", &QavMenu::SpeechBubble);
    c.Field("KeepersBoat", &QavMenu::KeepersBoat);
    c.Operation("GoToTalentPlanMenu", &QavMenu::GoToTalentPlanMenu);
    c.Operation("GoToBattle", &QavMenu::GoToBattle);
    c.Operation("GoToShop", &QavMenu::GoToShop);
    c.Operation("GoToOption", &QavMenu::GoToOption);
    c.Operation("GoToEventGallery", &QavMenu::GoToEventGallery);
    c.Operation("GoToMirelFollower", &QavMenu::GoToMirelFollower);
    c.Operation("GoToHelp", &QavMenu::GoToHelp);
    c.Operation("GoToHandbook", &QavMenu::GoToHandbook);
    c.Operation("ExplainCoins", &QavMenu::ExplainCoins);
    c.Operation("BackToTitle", &QavMenu::BackToTitle);
    c.Operation("PlaySelectSe", &QavMenu::PlaySelectSe);
    c.Operation("SetExclamationMarkFollowMascot", &QavMenu::SetExclamationMarkFollowMascot);
    c.Operation("SetExclamationMarkJumpingSelf", &QavMenu::SetExclamationMarkJumpingSelf);
}

namespace {

constexpr const char* music = "J7_BGM_066";

void ShowGuide() {
    SimpleGuideController::UnlockTargetPageOrModal("QavMenu");
    SimpleGuideController::ShowGudieByPageOrModalChange("QavMenu");
}

Until CurtainStands() {
    return Until([] { return !AppBrowser::Instance->IsCurtainFading(); });
}

// Nothing lies over the menu, and no other page is coming.
Until MenuIsBack() {
    return Until([] { return !Browser::AnyModal() && !Browser::IsChangingPage(); });
}

constexpr int FloorsToGreatOne = TowerLevels::LevelsInGroup * TowerLevels::GroupsOnTab;  // who closes each tab

// Integer division drops a tab that is not finished. With N floors to a tab, a HighestBattleLevel
// of N still gives 0, and N + 1 gives 1.
int GreatOnesFallen() { return (BattleRecords().HighestBattleLevel - 1) / FloorsToGreatOne; }

// Behind the tower's screens, as long as the player is there.
struct TowerBackground {
    // Bound to a scope, so the background closes however the routine holding it ends. Copying is
    // forbidden because each copy would close the modal once more.
    TowerBackground() { Browser::ShowModal("QavBattleBackgroundModal"); }
    TowerBackground(const TowerBackground&) = delete;
    ~TowerBackground() {
        Undo([] {
            // The destructor may run when there is no Browser left to ask.
            if (Browser::HasInstance()) Browser::CloseModal("QavBattleBackgroundModal");
        });
    }
};

}  // namespace

void QavMenu::OnActivatePage(PageOptionPtr option) {
    Instance = this;
    SGPC->BindDefaultButtonAndAutoSelect(defaultSelectButton, 0.15f, true);
    SGPC->Up_ButtonDownAction = {this, [this] { GoToOption(); }};
    SGPC->Cancel_ButtonDownAction = {this, [this] { BackToTitle(); }};
    SGPC->Option_Start_ButtonDownUpAction = {this, [this] { GoToHelp(); }};

    StartRoutine(ActivePageActions());
    AudioSystem::ReturnToBgm(music);
    AudioSystem::SetMute(false);
    KeepersBoat->SetActive(EventManager::Instance->HasPlayedStoryEvent(StoryEvent::Titles::Epilogue));
    CheckMirelMission();
    ShowCoins();
    // Has to follow the music and the mascot's line, because in the bug world it pauses the one
    // and hides the bubble of the other.
    CheckBugWorldStateAndSetupUi();
    BattleRecords().LoadAllData();
    QavEventDramaView::SetMainCharacterRequest(-1);
    if (!Scenes::IsLoaded("EmptyScene")) Scenes::Load("EmptyScene");
}

Routine QavMenu::ActivePageActions() {
    co_await LoadingModal::CloseBehindFade(0.5f);
    if (EventManager::Instance->IsShowFragmentStoryEventMessage(true)) {
        co_await NextFrame();  // the page is still being set up
        // Lives to the end of this block, so the lock is gone again before the guide is shown
        // below.
        const PadLock pad(SGPC);
        co_await StartRoutine(EventManager::ShowFragmentStoryEventMessage());
    }
    ShowGuide();
}

void QavMenu::ShowCoins() {
    TavenrokShirubaCoin->SetText(QAVCoinManager::GetDataByEnum_S(CoinType::Tavenrok));
    TavenrokKiniroCoin->SetText(QAVCoinManager::GetDataByEnum_S(CoinType::GoldTavenrok));
    FelniaCoin->SetText(QAVCoinManager::GetDataByEnum_S(CoinType::Felnia));
}

void QavMenu::CheckMirelMission() {
    // Comes before the question for rewards, so that one reached just now already counts.
    MirelManager::Instance().RaiseToWhatIsOwned();
    const bool hasReward = MirelManager::Instance().HavingNewReward();
    ExclamationMarkImg->GetObject().SetActive(hasReward);
    SuggestWhatNext(hasReward);
    SimpleSaveTextFile::StoreSaveData();
}

// The first case that fits wins. With a run in progress and a reward waiting, the mascot speaks of
// the sea, while the mark still shows the reward. The morning line appears twice: at the top right
// after the epilogue, and near the bottom as the later replacement for the plain greeting.
void QavMenu::SuggestWhatNext(bool hasReward) {
    const EventManager& events = *EventManager::Instance;
    const bool hasMorning = events.HasPlayedStoryEvent(StoryEvent::Titles::Epilogue);
    // Coins are worth a hint only while there is still a card to unlock with them.
    const bool hasUseForCoins =
        QAVCoinManager::GetDataByEnum(CoinType::Tavenrok) > 0 && Collection().GetRemainUnlockCardCount() > 0;
    // Whoever comes from the tale's last page hears of nothing else.
    const bool isFirst = hasMorning && events.CurrentEvent == &events.GetStoryEvent(StoryEvent::Titles::Epilogue);
    Say(isFirst                             ? "menu_speech_morning"
        : CharacterSaves::IsRunInProgress() ? "menu_speech_at_sea"
        : hasReward                         ? "menu_speech_reward"
        : hasUseForCoins                    ? "menu_speech_coins"
        : hasMorning                        ? "menu_speech_morning"
                                            : "menu_speech");
}

void QavMenu::Say(const std::string& key) {
    Speech->Key = key;
    // The key has to be set first, as the update is what brings the new line up.
    Speech->DoUpdate();
    // Set anew with each line, so the bubble can be pressed for the reward line alone. The floor
    // lines from ShowBattle switch it off again.
    SpeechBubble->Interactable = key == "menu_speech_reward";
    SpeechBubble->Get<ClipPlayer>()->Play();
}

// The last chapter's world is broken: half of the menu is, too.
void QavMenu::CheckBugWorldStateAndSetupUi() {
    // Called with false as well, so that a menu opened outside the bug world does not keep the
    // flicker.
    BugWorldEffectManager::ShowFlicker(InBugWorld());
    if (!InBugWorld()) return;
    auto& bugWorld = QAVUserData::Instance->bugWorldData;
    bugWorld.SetBGMState(1);
    bugWorld.SetSEState(0);
    bugWorld.DoSaveData();
    AudioSystem::PauseBGMAndAroundBGM();
    SpeechBubble->GetObject().SetActive(false);

    // The pad's links are laid anew among the four buttons that are left, so that it does not stop
    // at the disabled ones. From IkuseiButton, right leads to HelpButton, left and down lead to
    // BackButton, and from there up, down and right lead back. Links not set here stay as they
    // were.
    IkuseiButton->UpLink = nullptr;
    IkuseiButton->DownLink = IkuseiButton->LeftLink = BackButton;
    IkuseiButton->RightLink = HelpButton;
    HelpButton->UpLink = nullptr;
    HelpButton->LeftLink = IkuseiButton;
    OptionButton->DownLink = nullptr;
    OptionButton->LeftLink = IkuseiButton;
    BackButton->UpLink = BackButton->DownLink = BackButton->RightLink = IkuseiButton;
    for (const auto& box : ErrorBoxs) box->SetActive(true);
    for (const auto& button : ErrorButtons) button->Interactable = false;
}

// ---- the entries

void QavMenu::OnFree() {
    // The tween from EnterShop runs for two seconds and could otherwise go on writing over the
    // opacity set below.
    Tween::KillAll(canvasGroup);
    canvasGroup->Alpha = 1;
    Browser::FadeIn(1);
    ShowGuide();
}

// The place may be done while something else is still open, such as a second help page that
// followed the first. So the wait goes on for modals and page changes, and then for the curtain.
// Without it the menu would count as free too early.
Routine QavMenu::StayAt(Routine place) {
    co_await StartRoutine(std::move(place));
    co_await MenuIsBack();
    co_await CurtainStands();
}

// The name is taken by value, because the coroutine can outlive the string of its caller. ShowHelp
// does the same.
Routine QavMenu::TurnTo(std::string page) { co_await ReplacePage(page); }

void QavMenu::GoToTalentPlanMenu() { Visit(ShowTraining()); }

Routine QavMenu::ShowTraining() {
    const auto mark = ExclamationMarkImg->Get<Image>();
    // 160 of 255 is an opacity of about 0.63. The object lives as long as the routine, and so past
    // the wait for the menu below.
    const ForNow pale(mark, mark->Color.a, 160 / 255.0f);
    ExclamationMarkImg->Stop();
    co_await OfferVoyage();
    co_await MenuIsBack();
    ExclamationMarkImg->Play();
    // The selection that comes back with the menu is not the player's, so PlaySelectSe has to stay
    // silent once more.
    isFirstIn = true;
}

void QavMenu::GoToBattle() {
    // Asked here as well as by disabling the buttons, so that a call that comes another way does
    // nothing in the bug world either. The shop, the gallery and the mascot's page do the same.
    if (!InBugWorld()) Visit(ShowBattle());
}

Routine QavMenu::ShowBattle() {
    // Counted before the visit, so that the comparison at the end finds only those who fell during
    // it.
    const int fallenBefore = GreatOnesFallen();
    if (!EventManager::Instance->HasPlayedTutorialEvent(TutorialEvent::Titles::BattleMode)) {
        // The menu stays invisible behind the story and the tower; OnFree brings it back.
        canvasGroup->Alpha = 0;
        co_await StartRoutine(playTutorialEvent(TutorialEvent::Titles::BattleMode));
        AudioSystem::SwitchBgm("J7_BGM_074", true);  // the tower's, which the story had
    }
    ScreenFade fade;
    co_await fade.Out(1);
    const TowerBackground background;
    co_await NextFrame();
    // Only the opening happens here. The wait comes after the fade in is started, otherwise the
    // tower would stay dark until it was closed again.
    const auto gone = Browser::ShowModalUntilGone("QavBattleMenu");
    fade.In(1);
    co_await gone;
    AudioSystem::ReturnToBgm(music);
    ShowCoins();  // the floors have paid meanwhile
    CheckMirelMission();
    // Has to follow CheckMirelMission, whose own line would otherwise replace this one. If two
    // fell in one visit, only the last is spoken of: going from 0 to 2 takes the key with twice
    // FloorsToGreatOne.
    if (const int fallen = GreatOnesFallen(); fallen > fallenBefore) {
        Say(fmt::format("menu_speech_floor_{}", fallen * FloorsToGreatOne));
    }
}

void QavMenu::GoToShop() {
    if (!InBugWorld()) Visit(EnterShop());
}

Routine QavMenu::EnterShop() {
    if (EventManager::Instance->HasPlayedTutorialEvent(TutorialEvent::Titles::Shop)) {
        co_return co_await TurnTo("QavVendingPage");
    }
    // Not awaited, so the menu fades while the story is already starting.
    Tween::Alpha(canvasGroup, 0, 2).Ease(Ease::InOutBack);
    co_await StartRoutine(playTutorialEvent(TutorialEvent::Titles::Shop));
    // The menu does not show itself again in between.
    Browser::Instance->Fader->SetFader(Color::Black(), 1);
    AppBrowser::Instance->ShowCurtanByPage(false);
    co_await CurtainStands();
    // Lifts the black that was set above, once the change of page has ended.
    co_await ReplacePage("QavVendingPage", false).Finally(nullptr, [] { Browser::FadeIn(1); });
}

// Leaves the music paused, so the caller has to see to what plays next, as ShowBattle does with
// the tower's tune.
Routine QavMenu::playTutorialEvent(TutorialEvent::Titles title) {
    SimpleGuideController::HideGuide();
    co_await EventManager::Instance->PlayEvent(EventManager::Instance->GetTutorialEvent(title), true, false);
    AudioSystem::PauseBgm();
}

void QavMenu::GoToOption() { Visit(ShowOption()); }

Routine QavMenu::ShowOption() {
    AudioSystem::J7_DecideSe();
    // The default entry becomes the remembered one, wherever the cursor stood. The options can
    // also be opened with the up button, without their entry being selected.
    SGPC->lastSelect = defaultSelectButton;
    ScreenFade fade;
    co_await fade.Out(1);
    const auto gone = Browser::ShowModalUntilGone("QavOption");
    // QavOption sets its Instance when it is activated, and the next lines read it. They rely on
    // the modal having opened by the end of this wait.
    co_await CurtainStands();
    // They came in behind the fade; now that they can be seen, they do it again.
    const auto groups = QavOption::Instance->Get<SimplePlatformSubUiController>();
    // Stopped first, so that the entrance plays from its beginning.
    groups->AllTopLevelPlay("fl_stop");
    groups->AllTopLevelPlay("fl_in");
    fade.In(1);
    co_await gone;
    // The options switch to music of their own when they open.
    AudioSystem::ReturnToBgm(music);
}

void QavMenu::GoToEventGallery() {
    if (!InBugWorld()) Visit(TurnTo("QavEventGalleryMenu"));
}

void QavMenu::GoToMirelFollower() {
    if (!InBugWorld()) Visit(TurnTo("QavMirelFollower"));
}

void QavMenu::GoToHelp() { Read("HelpCredit?LastSelect=-1"); }
// QavHelp looks its button up with at() and so needs a real index; 0 is the first.
void QavMenu::GoToHandbook() { Read("QavHelp?LastSelect=0"); }
void QavMenu::Read(const std::string& page) { Visit(ShowHelp(page)); }

Routine QavMenu::ShowHelp(std::string page) {
    AudioSystem::J7_DecideSe();
    SGPC->lastSelect = defaultSelectButton;
    ScreenFade fade;
    co_await fade.Out(1);
    const auto gone = Browser::ShowModalUntilGone(page);
    AppBrowser::Instance->SkipCurtainFade();
    // QavHelp closes itself before it shows the chosen page, so this can end with the first of
    // several modals. StayAt waits for the rest.
    co_await gone;
    fade.HandOver();  // to another page of the help, perhaps
}

void QavMenu::ExplainCoins() { Visit(TellAboutCoins()); }

Routine QavMenu::TellAboutCoins() {
    AudioSystem::J7_DecideSe();
    co_await Notice(Phrase(LanguageDataGroup::OutGameAll, "menu_about_coins"),
                    {.UseBackGround = true, .UesSizeMockup = YesNoSzieType::X1200_Y500});
}

void QavMenu::BackToTitle() {
    SimpleGuideController::HideGuide();
    AudioSystem::Common_CancelSe();
    Visit(TurnTo("QavTitle"));
}

void QavMenu::PlaySelectSe() {
    // The exchange stands first, so the silent turn is used up in touch mode too.
    if (!std::exchange(isFirstIn, false) && !GameSetting::IsTouchMode()) AudioSystem::DefaultCursorSelectSe();
}

// ---- the mark beside the mascot

void QavMenu::SetExclamationMarkFollowMascot() {
    // While the mark is hidden neither of these two calls changes anything, and markFollows keeps
    // its value.
    if (!ExclamationMarkImg->GetObject().IsActive()) return;
    ExclamationMarkImg->Stop();
    // The player must be off while OnLateStep writes position and scale, or both would move the
    // mark.
    ExclamationMarkImg->SetSwitchedOn(false);
    markFollows = true;
}

void QavMenu::SetExclamationMarkJumpingSelf() {
    if (!ExclamationMarkImg->GetObject().IsActive()) return;
    // The reverse order: following ends before the player takes over.
    markFollows = false;
    ExclamationMarkImg->SetSwitchedOn(true);
    ExclamationMarkImg->Play();
}

void QavMenu::OnLateStep() {
    if (!markFollows) return;
    Object& mark = ExclamationMarkImg->GetObject();
    const Object& mascot = MirelImg->GetObject();
    // With the mascot at a height of 10 the mark stands at (10 + 30) * 1.5 = 60. Its sideways
    // position is left alone.
    mark.AnchoredPosition.y = (mascot.AnchoredPosition.y + 30) * 1.5f;
    mark.Scale = mascot.Scale;
}
