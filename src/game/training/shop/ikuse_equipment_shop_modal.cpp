/*
 * Runs the shop page: fills the list for the open tab, follows which entry is picked, and moves
 * between browsing, the question before a duel and the duel itself. What a press may do depends on
 * FocusLayer, onlyView and isRobbing. ReloadList drops the pick and rebuilds the entries, so
 * FocusList has to follow it to give the pad a button from the new list. Longer actions are
 * routines started with Begin. The way out goes through PlayClose, which sets isLeaving so that
 * OnFree closes the page.
 */
#include "game/training/shop/ikuse_equipment_shop_modal.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "core/game_setting.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/ui/scroll_view.h"
#include "game/board/cameras/off_screen_arrow_marker.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/training/shop/dice_duel.h"
#include "game/training/shop/ikuse_equipment_info.h"
#include "input/pad_links.h"
#include "save/qav_coin_manager.h"
#include "ui/dialogs/notices.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

DESCRIBE(IkuseEquipmentShopModal) {
    using Shop = IkuseEquipmentShopModal;
    c.Base<Modal>();
    c.Field("SGPC", &Shop::SGPC);
    c.Field("MainCanvasGroup", &Shop::MainCanvasGroup);
    c.Field("Window", &Shop::Window);
    c.Field("Counter", &Shop::Counter);
    c.Field("Shelf", &Shop::Shelf);
    c.Field("Purse", &Shop::Purse);
    c.Field("Keeper", &Shop::Keeper);
    c.Field("AttackUI", &Shop::AttackUI);
    c.Field("Tabs", &Shop::Tabs);
    c.Field("FrontTabs", &Shop::FrontTabs);
    c.Field("ConsoleUIObj", &Shop::ConsoleUIObj);
    c.Field("equipInfo", &Shop::equipInfo);
    c.Field("ListObj", &Shop::ListObj);
    c.Field("coinText", &Shop::coinText);
    c.Field("BuyTabText", &Shop::BuyTabText);
    c.Field("ValueText", &Shop::ValueText);
    c.Field("NoWares", &Shop::NoWares);
    c.Field("ItemDescriptionText", &Shop::ItemDescriptionText);
    c.Field("BuyBtnText", &Shop::BuyBtnText);
    c.Field("AttackBtnText", &Shop::AttackBtnText);
    c.Field("AttackBtn", &Shop::AttackBtn);
    c.Field("BuyBtn", &Shop::BuyBtn);
    c.Field("RobBtn", &Shop::RobBtn);
    c.Field("BackBtn", &Shop::BackBtn);
    c.Field("AttackCancelBtn", &Shop::AttackCancelBtn);
    c.Field("AttackCheckMsg", &Shop::AttackCheckMsg);
    c.Operation("OnBoardCovered", &Shop::OnBoardCovered);
    c.Operation("ClickTab", &Shop::ClickTab);
    c.Operation("OnBuyBtnClick", &Shop::OnBuyBtnClick);
    c.Operation("OnDoAttackBtnClick", &Shop::OnDoAttackBtnClick);
    c.Operation("OnAttackCancelBtnClick", &Shop::OnAttackCancelBtnClick);
    c.Operation("RobItem", &Shop::RobItem);
    c.Operation("AskClose", &Shop::AskClose);
    c.Operation("PlayClose", &Shop::PlayClose);
    c.Operation("OnBtnAnimateEnd", &Shop::OnBtnAnimateEnd);
    c.Operation("OnPlaySelectSE", &Shop::OnPlaySelectSE);
    c.Operation("SetShopListUIActive", &Shop::SetShopListUIActive);
    c.Operation("SetConsoleUIActive", &Shop::SetConsoleUIActive);
    c.Operation("showCanvasGroup", &Shop::showCanvasGroup);
    c.Operation("hideCanvasGroup", &Shop::hideCanvasGroup);
    c.Operation("SettingButtonPattern", &Shop::SettingButtonPattern);
}

namespace {

// Both in seconds. WayOut is how long DoClose waits after the closing animation has started.
constexpr float TimeToRead = 1, WayOut = 0.2f;

void SetTalentPlanGameCoinText(bool active) {
    if (const auto page = TalentPlanGame::Instance) page->CoinInfoObj->SetActive(active);
}

// Called from PlayClose and again from OnFinishWidget, so the board also comes back when the page
// ends without its closing animation. The second call only passes the same values again.
void UncoverBoard() {
    QAVGameMaster::SetMainCameraEnable(true);
    SetTalentPlanGameCoinText(true);
}

void AllowArrows(bool allowed) {
    if (const auto marker = OffScreenArrowMarker::Instance) marker->SetShowEnableWithCache(allowed);
}

// Alpha alone would leave an unseen group open to clicks, so input is switched together with it.
void SetShown(CanvasGroup& group, bool shown) {
    group.Alpha = shown ? 1 : 0;
    group.Interactable = group.BlocksRaycasts = shown;
}

}  // namespace

// ---- coming in

void IkuseEquipmentShopModal::OnActivateWidget(ModalOptionPtr option) {
    Instance = this;
    ModalResult = false;
    SetTalentPlanGameCoinText(false);
    const int island = option->GetIntParam("island");
    onlyView = option->GetBoolParam("OnlyView");
    // The stock depends on the island and is empty until now. ShowTab reaches it through
    // ReloadList, so it must be filled before that call.
    stock.emplace(static_cast<QavIkuseiEnums::SellCardLocation>(island));

    Keeper->SetShopOwner(island);
    SetConsoleUIActive(!GameSetting::IsTouchMode());
    SetShortCutButtonAction(Layer::Normal);
    ShowTab(ShopState::Buy);
    // Has to follow ShowTab, which turns on the button of the tab that is not open, and
    // SetConsoleUIActive above. Done earlier, both would be shown again.
    if (onlyView) SetViewableUI();
    AudioSystem::Common_WindowOpenSe();
    Begin(ShowTavenrokEnterText());
}

void IkuseEquipmentShopModal::OnFinishWidget(ModalOptionPtr option) {
    UncoverBoard();
    if (onlyView) AllowArrows(true);
}

void IkuseEquipmentShopModal::OnBoardCovered() { QAVGameMaster::SetMainCameraEnable(false); }

void IkuseEquipmentShopModal::SetViewableUI() {
    AllowArrows(false);
    AttackBtn->GetObject().SetActive(false);
    Tabs.at(static_cast<size_t>(ShopState::Sold))->SetActive(false);
    Keeper->ShopOwnerDialogUiPlayable->GetObject().SetActive(false);
    SetConsoleUIActive(false);
}

Routine IkuseEquipmentShopModal::ShowTavenrokEnterText() {
    SetTavenrokText(ShopEvent::EnterShop);
    // With onlyView the keeper says nothing, so there is no greeting to wait for.
    co_await Seconds(onlyView ? 0.1f : TimeToRead);
    // Must come before FocusList: the pick that the focus brings on a gamepad would otherwise
    // replace the greeting with the line for a tapped ware.
    SetSkipTavenrokBuyMsgIfNeed();
    FocusList();
}

// ---- who has the word

void IkuseEquipmentShopModal::OnFree() { isLeaving ? Close() : Modal::OnFree(); }

void IkuseEquipmentShopModal::SetTavenrokText(ShopEvent shopEvent) {
    Log::Info("shop event : {}", EnumName(shopEvent));
    // While a prize is being chosen, picks leave the keeper's words about the duel standing.
    if (!onlyView && !isRobbing) Keeper->Say(shopEvent);
}

// A gamepad picks a ware as soon as it has the list again.
void IkuseEquipmentShopModal::SetSkipTavenrokBuyMsgIfNeed() {
    // With an empty list no pick would use the flag up, and it would silence a later one instead.
    SkipTavenrokBuyMsg = !GameSetting::IsTouchMode() && !entries.empty();
}

void IkuseEquipmentShopModal::SetShortCutButtonAction(Layer layer) {
    FocusLayer = layer;
    BackBtn->SetActive(layer == Layer::Normal);
    AttackCancelBtn->SetActive(layer == Layer::AskRob);
    AttackCheckMsg->SetActive(layer == Layer::AskRob);
    // The button stays usable in AskRob, where the same button makes the throw.
    AttackBtn->Interactable = layer != Layer::Robbing && !onlyView;
    AttackBtnText->SetText(Phrase(layer == Layer::AskRob ? "shop_duel_throw" : "shop_duel"));
    // LinkList reads FocusLayer, so it comes after the assignment above.
    LinkList();

    // Each layer starts without pad actions. AskRob gets only Cancel, and Robbing gets none, so a
    // duel cannot be left by pad.
    SGPC->ClearAllEvent();
    if (layer == Layer::AskRob) SGPC->Cancel_ButtonDownAction = {this, [this] { OnAttackCancelBtnClick(); }};
    if (layer != Layer::Normal) return;
    SGPC->Cancel_ButtonDownAction = {this, [this] {
                                         AudioSystem::Common_CancelSe();
                                         AskClose();
                                     }};
    if (onlyView) return;
    SGPC->Up_ButtonDownAction = {this, [this] { OnDoAttackBtnClick(); }};
    // Switches to the other tab: from Buy to 1, from Sold to 0.
    SGPC->LS_ButtonAction = SGPC->RS_ButtonAction = {this, [this] { ClickTab(shopState == ShopState::Buy ? 1 : 0); }};
}

std::string IkuseEquipmentShopModal::HintsName() const {
    if (FocusLayer == Layer::AskRob) return "Shop_AskRob";
    if (FocusLayer == Layer::Robbing) return "Shop_Robbing";
    return onlyView ? "Shop_OnlyView" : "IkuseEquipmentShopModal";
}

// ---- the list

void IkuseEquipmentShopModal::ClickTab(int tabIndex) {
    // The layer is also Robbing while a prize is being chosen, so the prizes cannot be swapped for
    // the Sold tab.
    if (IsBusy() || onlyView || FocusLayer != Layer::Normal) return;
    AudioSystem::Common_TabMenuSwithcSe();
    Keeper->FallSilent();
    ShowTab(static_cast<ShopState>(tabIndex));
    FocusList();
}

void IkuseEquipmentShopModal::ShowTab(ShopState tab) {
    shopState = tab;
    const auto tabIndex = static_cast<size_t>(tab);
    for (size_t i = 0; i < Tabs.size(); i++) {
        // A tab has two looks, of which one is on. With Buy open, Tabs is off, on and FrontTabs is
        // on, off. While robbing, both buttons are off and only the front of Buy remains.
        Tabs[i]->SetActive(i != tabIndex && !isRobbing);
        FrontTabs.at(i)->SetActive(i == tabIndex);
    }
    const bool buys = tab == ShopState::Buy;
    BuyTabText->SetText(Phrase(isRobbing ? "msg_shop_rob" : "shop_buy"));
    BuyBtnText->SetText(Phrase(buys ? "shop_buy" : "shop_sale"));
    ValueText->SetText(Phrase(buys ? "buy_price" : "sale_price"));
    Keeper->SetLeftDialogueColor(static_cast<int>(tab));
    // A newly opened tab starts at its first row. UpdateUI does not come through here, so a plain
    // refresh keeps the row.
    lastOnSelectItemIndex = 0;
    ReloadList();
    // Stops scrolling left over from the old list, which would carry the new one away from the
    // position set next.
    ListObj->Velocity = {0, 0};
    ListObj->SetVerticalPosition(1);
    ListObj->Get<UIPlayable>()->Play("fl_in");
}

void IkuseEquipmentShopModal::ReloadList() {
    const bool buys = shopState == ShopState::Buy;
    Log::Info("{}", buys ? "購入リスト" : "売却リスト");
    // Comes before the entries go back to the pool, since it still calls the picked one.
    UnPick();
    coinText->SetText(QAVCoinManager::GetDataByEnum_S(CoinType::Ikusei));
    CreateListObj(buys ? stock->WaresToBuy() : ShopStock::WaresToSell());
    NoWares->SetText(entries.empty() ? Phrase(buys ? "shop_sold_out" : "shop_nothing_to_sell") : "");
    // UnPick has emptied the description. On a gamepad the focus soon picks a ware that fills it;
    // in touch mode nothing is picked yet, so a hint stands there.
    if (GameSetting::IsTouchMode() && !entries.empty()) ItemDescriptionText->SetText(Phrase("shop_pick_ware"));
    LinkList();
}

void IkuseEquipmentShopModal::CreateListObj(const std::vector<Ware>& wares) {
    equipInfo->ReleaseAll();
    entries.clear();
    for (const Ware& ware : wares) {
        const Ref<IkuseEquipmentInfo> entry = equipInfo->LoadOrCreate().Get<IkuseEquipmentInfo>();
        entry->Show(this, ware);
        // Only a purchase can be too dear. A sale costs no coins, and a prize is taken for
        // nothing, so their prices keep the normal colour.
        const bool isTooDear = shopState == ShopState::Buy && !isRobbing && !CanAfford(ware.price);
        entry->ShowPrice(std::to_string(ware.price), isTooDear);
        entries.push_back(entry);
    }
}

// The duel's button lies to the left of the list. Neither leads to the other during a duel.
void IkuseEquipmentShopModal::LinkList() {
    const bool browses = FocusLayer == Layer::Normal && !onlyView;
    PadLinks::Controls buttons;
    for (const auto& entry : entries) {
        // A pooled entry may still point to neighbours from an earlier list, so both links are
        // cleared before the column is built.
        entry->selfButton->UpLink = entry->selfButton->DownLink = nullptr;
        entry->selfButton->LeftLink = browses ? AttackBtn : nullptr;
        buttons.push_back(entry->selfButton);
    }
    PadLinks::Column(buttons);
    // Right after a reload nothing is picked and the link is empty; PickListObj sets it again.
    AttackBtn->RightLink = browses && PickedObj ? PickedObj->selfButton : nullptr;
}

void IkuseEquipmentShopModal::FocusList() {
    // With no wares the focus goes to the duel's button, or to none with onlyView. Returning here
    // also keeps size() - 1 below from wrapping around at zero.
    if (entries.empty()) return SGPC->BindDefaultButtonAndAutoSelect(onlyView ? nullptr : AttackBtn, 0, true);
    // After a trade the list may be shorter. If row 3 was the last of four and three are left,
    // min(3, 2) gives row 2, the new last one.
    lastOnSelectItemIndex = std::min(lastOnSelectItemIndex, entries.size() - 1);
    SGPC->BindDefaultButtonAndAutoSelect(entries[lastOnSelectItemIndex]->selfButton, 0, true);
}

void IkuseEquipmentShopModal::UnPick() {
    if (PickedObj) PickedObj->UnPick();
    PickedObj = nullptr;
    ItemDescriptionText->SetText("");
    BuyBtn->SetActive(false);
    RobBtn->SetActive(false);
}

void IkuseEquipmentShopModal::PickListObj(Ref<IkuseEquipmentInfo> entry) {
    // The sound belongs to a move from one ware to another. The first pick after a reload finds
    // PickedObj empty and stays silent.
    if (PickedObj) {
        PickedObj->UnPick();
        OnPlaySelectSE();
    }
    PickedObj = entry;
    entry->Pick();
    ItemDescriptionText->SetText(entry->ItemDescription);
    // The entry must be one of the current list; for another, find would give entries.size(),
    // which is no valid row.
    lastOnSelectItemIndex = std::ranges::find(entries, entry) - entries.begin();
    AttackBtn->RightLink = entry->selfButton;
    if (!GameSetting::IsTouchMode()) ListObj->ShowRow(lastOnSelectItemIndex, entries.size());
    // Comes after the pick is complete, since only the keeper's line is skipped. The exchange
    // clears the flag, so the next pick is spoken about again.
    if (std::exchange(SkipTavenrokBuyMsg, false)) return;
    SetTavenrokText(shopState == ShopState::Buy ? ShopEvent::TapBuyItem : ShopEvent::TapSoldItem);
}

void IkuseEquipmentShopModal::ClickListObj(Ref<IkuseEquipmentInfo> entry) {
    // Robbing is let through, because the prize is chosen with these same clicks.
    if (IsBusy() || FocusLayer == Layer::AskRob) return;
    if (entry != PickedObj) PickListObj(entry);
    // On a gamepad the ware was picked by moving onto it, so a click already means the decision.
    // In touch mode the click only picks, and brings up the button that acts.
    if (!GameSetting::IsTouchMode()) return isRobbing ? RobItem() : OnBuyBtnClick(false);
    AudioSystem::Common_SelectSe();
    (isRobbing ? RobBtn : BuyBtn)->SetActive(!onlyView);
}

// Leaves out ShowTab, so the tab and the remembered row stay as they are.
void IkuseEquipmentShopModal::UpdateUI() {
    ReloadList();
    FocusList();
}

// ---- leaving

void IkuseEquipmentShopModal::AskClose() { Begin(onlyView ? DoClose() : AskToLeave()); }

Routine IkuseEquipmentShopModal::AskToLeave() {
    AudioSystem::Common_MenuOpenSe();
    // Any answer but yes ends the routine here, and the shop stays open.
    if (co_await Question(Phrase("shop_go_away"), {.UseBackGround = true}) == true) co_await DoClose();
}

Routine IkuseEquipmentShopModal::DoClose() {
    if (!onlyView) {
        SetTavenrokText(ShopEvent::OutShop);
        co_await Seconds(TimeToRead);
    }
    PlayClose();
    co_await Seconds(WayOut);
}

void IkuseEquipmentShopModal::PlayClose() {
    // A second call does nothing, so the closing animation is not started twice.
    if (std::exchange(isLeaving, true)) return;
    Window->Play("fl_out");
    UncoverBoard();
}

// ---- for templates

void IkuseEquipmentShopModal::OnBtnAnimateEnd(Ref<UIPlayable> animation) {
    animation->Play(GameSetting::IsTouchMode() ? "fl_wait" : "fl_wait_on");
}

void IkuseEquipmentShopModal::OnPlaySelectSE() {
    if (!GameSetting::IsTouchMode()) AudioSystem::Common_SelectSe();
}

void IkuseEquipmentShopModal::SetShopListUIActive(bool active) {
    // Touches the open tab only; ShowTab has hidden the front of the other.
    FrontTabs.at(static_cast<size_t>(shopState))->SetActive(active);
    ListObj->Content->SetActive(active);
}

void IkuseEquipmentShopModal::SetConsoleUIActive(bool active) {
    for (const auto& object : ConsoleUIObj) object->SetActive(active);
}

void IkuseEquipmentShopModal::showCanvasGroup(Ref<CanvasGroup> group) { SetShown(*group, true); }

void IkuseEquipmentShopModal::hideCanvasGroup(Ref<CanvasGroup> group) { SetShown(*group, false); }
