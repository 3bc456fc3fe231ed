/*
 * Runs the cabinet's screen from loading its display to fading out. SetUp loads the display scene,
 * hangs the tagged object beneath DisplayPlace, and then binds the pad, shows the coins, fills the
 * first town and resets the purchase mode. Until SlantedUiCatcher is set, IsBusy is true and the
 * bound handlers return early. Tabs refill the character list, the offered items register
 * themselves for the large view, and going back leads from the cards to the people before it
 * closes the screen.
 */
#include "game/gacha/vending/qav_vending_machine_modal.h"

#include "audio/audio_system.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/objects/scene.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"
#include "game/gacha/machines/machine_coins.h"
#include "game/gacha/machines/qav_gacha_show_drawn_card_modal.h"
#include "game/gacha/vending/character_vending_machine.h"
#include "game/gacha/vending/vending_machine_system.h"
#include "input/pointer_controls.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(QavVendingMachineModal) {
    c.Base<Modal>();
    c.Field("CharacterVendingMachine", &QavVendingMachineModal::CharacterVendingMachine);
    c.Field("VendingMachineSystem", &QavVendingMachineModal::VendingMachineSystem);
    c.Field("DisplayPlace", &QavVendingMachineModal::DisplayPlace);
    c.Field("Coins", &QavVendingMachineModal::Coins);
    c.Field("VersionBtnList", &QavVendingMachineModal::VersionBtnList);
    c.Field("VersionBtnBG", &QavVendingMachineModal::VersionBtnBG);
    c.Field("VersionTextColors", &QavVendingMachineModal::VersionTextColors);
    c.Field("SGPC", &QavVendingMachineModal::SGPC);
    c.Field("CanvasGroup", &QavVendingMachineModal::CanvasGroup);
    c.Field("LongTap", &QavVendingMachineModal::LongTap);
    c.Operation("OnVersionBtnClick", &QavVendingMachineModal::OnVersionBtnClick);
    c.Operation("OnChangePurchaseMode", &QavVendingMachineModal::OnChangePurchaseMode);
    c.Operation("OnBack", &QavVendingMachineModal::OnBack);
}

namespace {

constexpr auto DisplayScene = "VendindSlantedUI";
constexpr float FadeSeconds = 0.5f;

void ShowDetailHint(bool show) { SimpleGuideController::OfferHint("base_left_button", show); }

}  // namespace

void QavVendingMachineModal::OnActivateWidget(ModalOptionPtr option) {
    ModalResult = false;
    GetObject().SetSiblingIndex(0);
    LongTap->OpenDetectSelecteObject();
    SetPanel(Panel::LeftPanel);
    StartRoutine(Open());
}

// SetPanel withdraws the hint for the left panel, through a static call that is not tied to this
// modal. It is offered again here whichever panel was shown last.
void QavVendingMachineModal::OnDestroy() { ShowDetailHint(true); }

// Without its display there is nothing to do here.
Routine QavVendingMachineModal::Open() {
    // The fade-in waits for the whole setup, so the shelves are filled before they come into view.
    co_await StartRoutine(SetUp());
    Browser::FadeIn(FadeSeconds);
    // Without the catcher IsBusy would stay true and OnBack would return at once, leaving the
    // player no way out; so the screen closes itself.
    if (!SlantedUiCatcher) Close();
}

Routine QavVendingMachineModal::SetUp() {
    co_await Scenes::Load(DisplayScene);
    Log::Info("SceneLoaded {}", DisplayScene);
    // The display belongs to the scene just loaded, so it can be found only after that wait. It
    // has to be in place before ChangeVersion fills the shelves.
    const auto display = World::FindTagged("SlantedUiCatcher");
    display->SetParent(DisplayPlace);
    SlantedUiCatcher = display->Get<::SlantedUiCatcher>();

    BindPad();
    SetAmountOfCoin();
    // Called directly and not through OnVersionBtnClick, so the first town appears without the tab
    // sound.
    ChangeVersion(PurchaseMachineType::J5);
    VendingMachineSystem->InitializeVendingMachineSystem();
}

void QavVendingMachineModal::BindPad() {
    SGPC->Cancel_ButtonDownAction = {this, [this] { OnBack(); }};
    SGPC->Up_ButtonDownAction = {this, [this] { OnChangePurchaseMode(); }};
    SGPC->LS_ButtonAction = {this, [this] { StepVersion(-1); }};
    SGPC->RS_ButtonAction = {this, [this] { StepVersion(1); }};
}

void QavVendingMachineModal::SetAmountOfCoin() { Coins->ShowAll(); }

void QavVendingMachineModal::ShowCollectionAnew() {
    // Before the display has arrived there are no shelves to redraw, and SetUp will fill them
    // anyway.
    if (!SlantedUiCatcher) return;
    CharacterVendingMachine->SetupMachineCardList(CharacterVendingMachine->CurrSelectCharaSpriteId);
}

void QavVendingMachineModal::SetPanel(Panel panel) {
    CurrentPanel = panel;
    ShowDetailHint(panel == Panel::RightPanel);
    // The action holds the item last given to ShowRewardImage. Left in place, it would still open
    // that card while the player moves among the people. Entering the right panel sets no action;
    // ShowRewardImage does.
    if (panel == Panel::LeftPanel) SGPC->Left_ButtonDownAction = {};
}

std::string QavVendingMachineModal::HintsName() const {
    const bool isBundle = VendingMachineSystem->CurrentPurchaseMode == PurchaseMode::Unified;
    return isBundle ? "QavVendingMachineModalMulti" : "QavVendingMachineModal";
}

// ---- the towns

void QavVendingMachineModal::StepVersion(int step) {
    const int tabs = static_cast<int>(VersionBtnList.size());
    // Tabs count from 0 and towns from 1, hence the -1. Adding the number of tabs keeps the
    // remainder from going negative: with 4 tabs, a step of -1 from J5 gives (1 - 1 - 1 + 4) % 4 =
    // 3, the last tab.
    OnVersionBtnClick((static_cast<int>(currVersion) - 1 + step + tabs) % tabs);
}

void QavVendingMachineModal::OnVersionBtnClick(int tab) {
    // The enum's 0 is None, so tab 0 is J5. Choosing the town already shown ends here, without a
    // sound or a rebuilt list.
    const auto version = static_cast<PurchaseMachineType>(tab + 1);
    if (IsBusy() || version == currVersion) return;
    AudioSystem::Common_TabMenuSwithcSe();
    ChangeVersion(version);
}

void QavVendingMachineModal::ChangeVersion(PurchaseMachineType version) {
    currVersion = version;
    SetPanel(Panel::LeftPanel);
    CharacterVendingMachine->VisibleVendingMachine(true);
    CharacterVendingMachine->SetupCharacterList(static_cast<int>(version));
    for (size_t tab = 0; tab < VersionBtnList.size(); ++tab) {
        // Index 1 is the look of the shown tab and 0 that of the others. Both lists need two
        // entries, or at() throws.
        const size_t look = tab + 1 == static_cast<size_t>(version) ? 1 : 0;
        VersionBtnList[tab]->Get<Image>()->Sprite = VersionBtnBG.at(look);
        VersionBtnList[tab]->GetObject().GetInChildren<Text>()->Color = VersionTextColors.at(look);
    }
}

// ---- what takes time

void QavVendingMachineModal::OnFree() {
    CharacterVendingMachine->SkipRewardSeOnce();
    CharacterVendingMachine->ShowWhatIsOwned();
    Modal::OnFree();
}

void QavVendingMachineModal::OnChangePurchaseMode() {
    if (!IsBusy()) VendingMachineSystem->ChangePurchaseMode();
}

void QavVendingMachineModal::ShowRewardImage(Offered item) {
    // The action keeps its own reference to the item, and each call replaces the last, so the
    // button opens the item announced most recently.
    SGPC->Left_ButtonDownAction = {this, [this, item] { Begin(ShowCard(item)); }};
}

void QavVendingMachineModal::UpdateLongTapEvent(Offered item) {
    LongTap->UpdateLongTapEvent(this, [this, item] {
        // The selection may have moved on while the finger was held down, so the card opens only
        // if this item is still the last one selected. A null item makes the tap do nothing.
        if (item && LongTap->lastSelect == &item->GetObject()) Begin(ShowCard(item));
    });
}

Routine QavVendingMachineModal::ShowCard(Offered item) {
    co_await ShowDrawnCard("ShowWakuBtn=false", item->AsReward());
}

void QavVendingMachineModal::OnBack() {
    if (IsBusy()) return;
    // Among the cards, back only returns to the people; a second press is needed to leave the
    // screen.
    if (CurrentPanel == Panel::RightPanel) return CharacterVendingMachine->BackToLeftPanel();
    // A fade that is already showing blocks the closing, so it cannot be started twice.
    if (!Browser::ExistModal("SimpleFadeModal")) Begin(DoClose());
}

Routine QavVendingMachineModal::DoClose() {
    AudioSystem::J7_CancelSe();
    // Gives "SimpleFadeModal?SimpleFadeType=3&Duration=0.5&SimpleFadeColorType=0". The wait below
    // uses the same constant, so the screen closes when the fade's time is up; change both
    // together.
    Browser::ShowModal(
        fmt::format("SimpleFadeModal?SimpleFadeType={0}&Duration={1}&SimpleFadeColorType={2}", 3, FadeSeconds, 0));
    co_await Seconds(FadeSeconds);
    Close();
}
