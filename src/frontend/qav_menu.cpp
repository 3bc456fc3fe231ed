#include "frontend/qav_menu.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/animation/tween.h"
#include "engine/objects/scene.h"
#include "frontend/qav_option.h"
#include "game/board/effects/bug_world_effect_manager.h"
#include "game/training/achievements/mirel_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/simple_game_pad_catcher.h"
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

void ShowGuide() { SimpleGuideController::ShowGudieByPageOrModalChange("QavMenu"); }

Until CurtainStands() {
    return Until([] { return !AppBrowser::Instance->IsCurtainFading(); });
}

}  // namespace

void QavMenu::OnActivatePage(PageOptionPtr option) {
    Instance = this;
    StartRoutine(ActivePageActions());
    AudioSystem::SwitchBgm(music, true);
    AudioSystem::SetMute(false);
    CheckMirelMission();
    ShowCoins();

    SGPC->BindDefaultButtonAndAutoSelect(EntryLeft(), 0.15f, true);
    SGPC->Up_ButtonDownAction = {this, [this] { GoToOption(); }};
    SGPC->Cancel_ButtonDownAction = {this, [this] { BackToTitle(); }};
    SGPC->Option_Start_ButtonDownUpAction = {this, [this] { GoToHelp(); }};
    CheckBugWorldStateAndSetupUi();
    BattleRecords().LoadAllData();
    QavEventDramaView::SetMainCharacterRequest(-1);
    if (!Scenes::IsLoaded("EmptyScene")) Scenes::Load("EmptyScene");
}

Routine QavMenu::ActivePageActions() {
    if (LoadingModal::Instance) {
        co_await Browser::FadeOut(0.5f);
        LoadingModal::Instance->DoClose();
        co_await Until([] { return !Browser::ExistModal("LoadingModal"); });
        co_await Browser::FadeIn(0.5f);
    }
    SimpleGuideController::UnlockTargetPageOrModal("QavMenu");
    if (EventManager::Instance->IsShowFragmentStoryEventMessage(true)) {
        co_await NextFrame();  // the page is still being set up
        const PadLock pad(SGPC);
        co_await EventManager::ShowFragmentStoryEventMessage();
    }
    ShowGuide();
}

void QavMenu::ShowCoins() {
    TavenrokShirubaCoin->SetText(QAVCoinManager::GetDataByEnum_S(CoinType::Tavenrok));
    TavenrokKiniroCoin->SetText(QAVCoinManager::GetDataByEnum_S(CoinType::GoldTavenrok));
    FelniaCoin->SetText(QAVCoinManager::GetDataByEnum_S(CoinType::Felnia));
}

void QavMenu::CheckMirelMission() {
    MirelManager::Instance().RaiseToWhatIsOwned();
    const bool hasReward = MirelManager::Instance().HavingNewReward();
    ExclamationMarkImg->GetObject().SetActive(hasReward);
    SuggestWhatNext(hasReward);
    SimpleSaveTextFile::StoreSaveData();
}

void QavMenu::SuggestWhatNext(bool hasReward) {
    Speech->Key = CharacterSaves::IsRunInProgress()                       ? "menu_speech_at_sea"
                  : hasReward                                             ? "menu_speech_reward"
                  : QAVCoinManager::GetDataByEnum(CoinType::Tavenrok) > 0 ? "menu_speech_coins"
                                                                          : "menu_speech";
    Speech->DoUpdate();
    SpeechBubble->Interactable = Speech->Key == "menu_speech_reward";
}

// The last chapter's world is broken: half of the menu is, too.
void QavMenu::CheckBugWorldStateAndSetupUi() {
    BugWorldEffectManager::ShowFlicker(InBugWorld());
    if (!InBugWorld()) return;
    auto& bugWorld = QAVUserData::Instance->bugWorldData;
    bugWorld.SetBGMState(1);
    bugWorld.SetSEState(0);
    bugWorld.DoSaveData();
    AudioSystem::PauseBGMAndAroundBGM();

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

void QavMenu::SetUsable(bool usable) { canvasGroup->Interactable = canvasGroup->BlocksRaycasts = usable; }

// ---- the entries

void QavMenu::NoteEntry() { leftBy = SGPC->lastSelect ? SGPC->lastSelect->GetObject().Name : ""; }

Ref<Button> QavMenu::EntryLeft() const {
    if (leftBy.empty() || InBugWorld()) return defaultSelectButton;
    const auto entry = GetObject().FindDeep(leftBy);
    return entry ? entry->Get<Button>() : defaultSelectButton;
}

void QavMenu::GoToTalentPlanMenu() {
    if (onChanging) return;
    leftBy.clear();
    SGPC->LockGamePadInput();
    canvasGroup->Interactable = false;
    onChanging = true;
    const auto mark = ExclamationMarkImg->Get<Image>();
    ExclamationMarkImg->Stop();
    mark->Color.a = 160 / 255.0f;
    Browser::ShowModal<bool>("TalentPlanMenuModal").Then(this, [this, mark](bool movedOn) {
        if (movedOn || !canvasGroup) return;  // a run that goes on has taken the menu down
        isFirstIn = true;
        canvasGroup->Interactable = true;
        onChanging = false;
        SGPC->UnlockGamePadInput(0.15f);
        ShowGuide();
        ExclamationMarkImg->Play();
        mark->Color.a = 1;
    });
}

void QavMenu::GoToBattle() {
    if (InBugWorld()) return;
    SGPC->LockGamePadInputAndClearSelect();
    if (!std::exchange(onChanging, true)) StartRoutine(ShowBattle());
}

Routine QavMenu::ShowBattle() {
    if (!EventManager::Instance->HasPlayedTutorialEvent(TutorialEvent::Titles::BattleMode)) {
        canvasGroup->Alpha = 0;
        SimpleGuideController::LockTargetPageOrModal("QavMenu");
        co_await playTutorialEvent(TutorialEvent::Titles::BattleMode);
    }
    co_await Browser::FadeOut(1);
    SimpleGuideController::UnlockTargetPageOrModal("QavMenu");
    Browser::ShowModal("QavBattleBackgroundModal");
    co_await NextFrame();
    Browser::FadeIn(1);
    SGPC->BindDefaultButtonAndAutoSelect(defaultSelectButton, 0.5f);
    Browser::ShowModal("QavBattleMenu");
    co_await Until([] { return !Browser::ExistModal("QavBattleBackgroundModal"); });

    ShowCoins();  // the floors have paid meanwhile
    ShowGuide();
    canvasGroup->Alpha = 1;
    SetUsable(true);
    Browser::FadeIn(1);
    AudioSystem::SwitchBgm(music, true);
    SGPC->UnlockGamePadInput(0.15f);
    onChanging = false;
    CheckMirelMission();
}

void QavMenu::GoToShop() {
    if (InBugWorld()) return;
    SGPC->LockGamePadInputAndClearSelect(true);
    NoteEntry();
    if (std::exchange(onChanging, true)) return;
    if (EventManager::Instance->HasPlayedTutorialEvent(TutorialEvent::Titles::Shop)) {
        ReplacePage("QavVendingPage");
    } else {
        StartRoutine(playTutorialEventThenGoPage(TutorialEvent::Titles::Shop, "QavVendingPage"));
    }
}

Routine QavMenu::playTutorialEvent(TutorialEvent::Titles title) {
    SetUsable(false);
    SimpleGuideController::HideGuide();
    co_await EventManager::Instance->PlayEvent(EventManager::Instance->GetTutorialEvent(title), true, false);
    AudioSystem::PauseBgm();
}

// The menu does not show itself again in between.
Routine QavMenu::playTutorialEventThenGoPage(TutorialEvent::Titles title, std::string page) {
    Tween::Alpha(canvasGroup, 0, 2).Ease(Ease::InOutBack);
    co_await playTutorialEvent(title);
    Browser::Instance->Fader->SetFader(Color::Black(), 1);
    AppBrowser::Instance->ShowCurtanByPage(false);
    co_await CurtainStands();
    ReplacePage(page, false).Then(nullptr, [] { Browser::FadeIn(1); });
}

void QavMenu::GoToOption() { StartRoutine(ShowOption()); }

Routine QavMenu::ShowOption() {
    SGPC->LockGamePadInputAndClearSelect();
    NoteEntry();
    AudioSystem::J7_DecideSe();
    SGPC->ClearLastSelect();
    SetUsable(false);
    co_await Browser::FadeOut(1);
    const auto closed = Browser::ShowModal<bool>("QavOption");
    co_await CurtainStands();
    // They came in behind the fade; now that they can be seen, they do it again.
    const auto groups = QavOption::Instance->Get<SimplePlatformSubUiController>();
    groups->AllTopLevelPlay("fl_stop");
    groups->AllTopLevelPlay("fl_in");
    Browser::FadeIn(1);

    co_await closed;
    co_await Until([] { return !Browser::ExistModal("QavOption"); });
    co_await CurtainStands();
    Browser::FadeIn(1);
    AudioSystem::SwitchBgm(music, true);
    SGPC->UnlockGamePadInput();
    ShowGuide();
    SGPC->BindDefaultButtonAndAutoSelect(EntryLeft());
    SetUsable(true);
}

void QavMenu::GoToEventGallery() {
    if (InBugWorld()) return;
    SGPC->LockGamePadInput();
    NoteEntry();
    ReplacePage("QavEventGalleryMenu");
}

void QavMenu::GoToMirelFollower() {
    if (InBugWorld()) return;
    SGPC->LockGamePadInput();
    NoteEntry();
    ReplacePage("QavMirelFollower");
}

void QavMenu::GoToHelp() { LeaveForHelp("HelpCredit?LastSelect=-1"); }
void QavMenu::GoToHandbook() { LeaveForHelp("QavHelp?LastSelect=0"); }

// What opens gives the gamepad back.
void QavMenu::LeaveForHelp(std::string address) {
    SGPC->LockGamePadInputAndClearSelect();
    NoteEntry();
    AudioSystem::J7_DecideSe();
    Browser::FadeOut(1).Then(this, [this, address] {
        SGPC->ClearLastSelect();
        SGPC->BindDefaultButtonAndAutoSelect(nullptr, 0.5f, true);
        Browser::ShowModal(address);
        AppBrowser::Instance->SkipCurtainFade();
    });
}

Routine QavMenu::ExplainCoins() {
    AudioSystem::J7_DecideSe();
    const PadLock pad(SGPC);
    co_await Notice(Phrase(LanguageDataGroup::OutGameAll, "menu_about_coins"),
                    {.UseBackGround = true, .UesSizeMockup = YesNoSzieType::X1200_Y500});
}

void QavMenu::TakeGamePad() {
    SGPC->UnlockGamePadInput(0.15f);
    ShowGuide();
    SGPC->BindDefaultButtonAndAutoSelect(EntryLeft(), 0.15f);
}

void QavMenu::BackToTitle() {
    leftBy.clear();
    SGPC->LockGamePadInputAndClearSelect();
    SimpleGuideController::HideGuide();
    AudioSystem::Common_CancelSe();
    ReplacePage("QavTitle");
}

void QavMenu::PlaySelectSe() {
    if (!std::exchange(isFirstIn, false) && !GameSetting::IsTouchMode()) AudioSystem::DefaultCursorSelectSe();
}

// ---- the mark beside the mascot

void QavMenu::SetExclamationMarkFollowMascot() {
    if (!ExclamationMarkImg->GetObject().IsActive()) return;
    ExclamationMarkImg->Stop();
    ExclamationMarkImg->SetSwitchedOn(false);
    markFollows = true;
}

void QavMenu::SetExclamationMarkJumpingSelf() {
    if (!ExclamationMarkImg->GetObject().IsActive()) return;
    markFollows = false;
    ExclamationMarkImg->SetSwitchedOn(true);
    ExclamationMarkImg->Play();
}

void QavMenu::OnLateStep() {
    if (!markFollows) return;
    Object& mark = ExclamationMarkImg->GetObject();
    const Object& mascot = MirelImg->GetObject();
    mark.AnchoredPosition.y = (mascot.AnchoredPosition.y + 30) * 1.5f;
    mark.Scale = mascot.Scale;
}
