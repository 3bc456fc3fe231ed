/*
 * Runs the shop page, where the player points at a machine, visits it and comes back. Pad
 * selections and clicks meet in SelectMachine, which keeps the choice in lastSelectMachineType,
 * moves the labels and banners and frees the decide button. Deciding starts Visit: zoom and fade,
 * the machine's modal with this page's panels hidden, then ComeBack to restore the scene, music
 * and banner. Selecting and deciding are both ignored while the page is busy.
 */
#include "game/gacha/machines/qav_vending_page.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "core/util/for_now.h"
#include "core/util/util.h"
#include "engine/objects/scene.h"
#include "game/characters/screens/character_pictures.h"
#include "game/gacha/machines/machine_coins.h"
#include "input/simple_game_pad_catcher.h"
#include "native/link/zarvin3win.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"
#include "ui/pages/replace_page.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(QavVendingPage) {
    c.Base<Page>();
    c.Field("TopPanelCanvasGroup", &QavVendingPage::TopPanelCanvasGroup);
    c.Field("MainPanelCanvasGroup", &QavVendingPage::MainPanelCanvasGroup);
    c.Field("UiSpCanvasGroup", &QavVendingPage::UiSpCanvasGroup);
    c.Field("Coins", &QavVendingPage::Coins);
    c.Field("topPanelUiPlayable", &QavVendingPage::topPanelUiPlayable);
    c.Field("BannerPlayable", &QavVendingPage::BannerPlayable);
    c.Field("MachineButtons", &QavVendingPage::MachineButtons);
    c.Field("MachineTabButtons", &QavVendingPage::MachineTabButtons);
    c.Field("LableList", &QavVendingPage::LableList);
    c.Field("DecideBtn", &QavVendingPage::DecideBtn);
    c.Field("TouchButtons", &QavVendingPage::TouchButtons);
    c.Field("ZoomAnimator", &QavVendingPage::ZoomAnimator);
    c.Field("SGPC", &QavVendingPage::SGPC);
    c.Operation("OnSelect", &QavVendingPage::OnSelect);
    c.Operation("OnDecideBtnClick", &QavVendingPage::OnDecideBtnClick);
    c.Operation("OnHelpBtnClick", &QavVendingPage::OnHelpBtnClick);
    c.Operation("OnClose", &QavVendingPage::OnClose);
}

namespace {

constexpr const char* music = "J7_BGM_088";
constexpr float firstSelectionTime = 0.6f;
// Indexed by MachineType, whose numbers differ from gachaType: TQM is 1 in both, but TQY is 3 here
// and opens gachaType 0. A new machine needs its entry at the matching place.
constexpr std::array addresses{"QavVendingMachineModal?gachaType=-1", "QavGachaMachineModal?gachaType=1",
                               "QavGachaMachineModal?gachaType=2", "QavGachaMachineModal?gachaType=0"};

// Id 1 gives Vending and id 4 gives TQY; an id of 0 would give None.
MachineType MachineOf(const Object& button) { return static_cast<MachineType>(Util::GetId(button) - 1); }

// The story library rests while it lives.
struct LibraryPause {
    LibraryPause() { Tell(true); }
    // A copy would resume the library when it died, while the first pause was still meant to hold.
    LibraryPause(const LibraryPause&) = delete;
    ~LibraryPause() { Tell(false); }

    static void Tell(bool pause) {
        if (!GameSetting::KvNativeEnabled) return;
        Log::Info("Native {}", pause ? "pause" : "resume");
        Zarvin3Win::OnApplicationPause(pause);
    }
};

}  // namespace

void QavVendingPage::OnActivatePage(PageOptionPtr option) {
    Instance = this;
    AudioSystem::ReturnToBgm(music);
    Coins->ShowAll();
    // Nothing is chosen yet; SelectMachine turns it on with the first machine.
    DecideBtn->Interactable = false;
    TouchButtons->SetActive(GameSetting::IsTouchMode());
    for (const auto& buttons : {MachineButtons, MachineTabButtons}) {
        for (const auto& button : buttons) {
            // The machine is worked out now and captured by value. Both rows share the handler, so
            // a tab acts just like the machine it stands for.
            button->OnClick.Add(this, [this, machine = MachineOf(button->GetObject())] { OnClick(machine); });
        }
    }
    // Index 1 is TQM, the same machine that SelectFirstMachine picks for touch.
    SGPC->BindDefaultButtonAndAutoSelect(MachineButtons.at(1), firstSelectionTime);
    SGPC->Cancel_ButtonDownAction = {this, [this] { OnClose(); }};
    SGPC->Option_Start_ButtonDownUpAction = {this, [this] { OnHelpBtnClick(); }};
    StartRoutine(SelectFirstMachine());
}

Routine QavVendingPage::SelectFirstMachine() {
    // With a pad the automatic selection above reaches OnSelect. OnSelect ignores touch mode, so
    // there this routine makes the same choice after the same wait.
    if (!GameSetting::IsTouchMode()) co_return;
    // The panel is deaf during the wait, so that an early tap is not overruled by TQM a moment
    // later.
    const ForNow deaf(MainPanelCanvasGroup, MainPanelCanvasGroup->Interactable, false);
    co_await Seconds(firstSelectionTime);
    SelectMachine(MachineType::TQM);
}

// ---- choosing

void QavVendingPage::OnSelect(Ref<Object> button) {
    if (!GameSetting::IsTouchMode()) SelectMachine(MachineOf(*button));
}

// A first tap only points at a machine.
void QavVendingPage::OnClick(MachineType machine) {
    if (machine != lastSelectMachineType) {
        SelectMachine(machine);
        // Outside touch mode the same click goes on to decide; a finger has to tap the chosen
        // machine a second time.
        if (GameSetting::IsTouchMode()) return;
    }
    OnDecideBtnClick();
}

void QavVendingPage::SelectMachine(MachineType machine) {
    if (IsBusy()) return;
    // This stands before the test for the same machine, so that a repeated selection also uses up
    // the silent turn. After a visit the page may select the old machine again, and the player's
    // next move should be heard.
    if (!std::exchange(skipSeOnceAtFirstIntoPage, false)) AudioSystem::Common_SelectSe();
    if (machine == lastSelectMachineType) return;
    // All labels are put to rest first and the chosen one lit afterwards; the other order would
    // put it out again.
    for (const auto& label : LableList) label->Play("fl_wait");
    LableList.at(static_cast<size_t>(machine))->Play("fl_wait_on");
    // The old banner must leave before lastSelectMachineType is overwritten, as that is the sole
    // record of which one is showing.
    PlayBanner(lastSelectMachineType, "out");
    PlayBanner(machine, "in");
    lastSelectMachineType = machine;
    DecideBtn->Interactable = true;
}

// The cabinet's words are what is left when no machine's are shown.
void QavVendingPage::PlayBanner(MachineType machine, const char* way) {
    // Vending and None have no banner of their own. Going from TQM to Vending plays "fl_01_out"
    // and nothing after it; going on to TQY plays "fl_03_in".
    if (machine > MachineType::Vending) BannerPlayable->Play(fmt::format("fl_0{}_{}", static_cast<int>(machine), way));
}

void QavVendingPage::OnDecideBtnClick() {
    if (IsBusy() || lastSelectMachineType == MachineType::None) return;
    AudioSystem::Common_DecideSe();
    Begin(Visit(lastSelectMachineType));
}

// ---- at a machine

Routine QavVendingPage::Visit(MachineType machine) {
    // ShowMachine's locals are gone once this await ends, so the panels and the library are
    // restored before ComeBack runs.
    co_await StartRoutine(StandBefore(machine));
    ComeBack();
}

Routine QavVendingPage::StandBefore(MachineType machine) {
    topPanelUiPlayable->Play("fl_out");
    // The triggers carry the enumerators' names, so renaming a MachineType also means renaming its
    // trigger in the animator.
    ZoomAnimator->SetTrigger(std::string(EnumName(machine)));
    ScreenFade fade;
    co_await fade.Out(0.6f, machine == MachineType::TQY ? Color::White() : Color::Black());
    co_await ShowMachine(machine);
    fade.HandOver();
}

// The machine's screen clears the fade when its scene stands.
Routine QavVendingPage::ShowMachine(MachineType machine) {
    // Each of these puts back the alpha found on entry, however the routine ends. They are named
    // locals so that they last through the await.
    const ForNow noTop(TopPanelCanvasGroup, TopPanelCanvasGroup->Alpha, 0);
    const ForNow noRoom(MainPanelCanvasGroup, MainPanelCanvasGroup->Alpha, 0);
    const ForNow noBanner(UiSpCanvasGroup, UiSpCanvasGroup->Alpha, 0);
    const LibraryPause pause;
    co_await Browser::ShowModal(addresses.at(static_cast<size_t>(machine)));
}

void QavVendingPage::ComeBack() {
    Scenes::Load("EmptyScene");
    CharacterPictures::ForgetFrameThumbnails();
    CharacterPictures::ForgetCards();
    topPanelUiPlayable->Play("fl_in");
    AudioSystem::ReturnToBgm(music);
    PlayBanner(lastSelectMachineType, "in");
    ZoomAnimator->SetTrigger("Idle");
    // With a pad the coming selection is the page's own. Touch brings no such selection, and a set
    // flag would swallow the sound of the player's next tap.
    skipSeOnceAtFirstIntoPage = !GameSetting::IsTouchMode();
    Coins->ShowAll();
    if (Browser::ExistModal("SimpleFadeModal")) SimpleGuideController::SkipHideGuideOnce();
    ShowHints();
    SimpleGuideController::SkipShowGuideOnce();  // they are there when the page is free
}

// ---- help, and the way out

void QavVendingPage::OnHelpBtnClick() { Begin(ShowHelp()); }

Routine QavVendingPage::ShowHelp() {
    AudioSystem::J7_DecideSe();
    ScreenFade fade;
    co_await fade.Out(1);
    co_await Browser::ShowModalUntilGone("HelpVending?LastSelect=-1");
    // Not awaited: the routine ends while the screen is still clearing.
    fade.In(1);
}

void QavVendingPage::OnClose() {
    // A press during a fade is dropped, not kept for later.
    if (!Browser::ExistModal("SimpleFadeModal")) Begin(Leave());
}

Routine QavVendingPage::Leave() {
    SimpleGuideController::HideGuide();
    for (const auto& label : LableList) label->Play("fl_wait");
    AudioSystem::Common_CancelSe();
    co_await ReplacePage("QavMenu");
}
