/*
 * Shows the saved bag one equipment type at a time, and in the second window lets a member of the
 * selected party put a piece on or take it off. Both windows call Open first, to bind the list and
 * the gamepad, and then UpdateItemList, which fills the list from the bag and shows what is
 * picked. Bag and party belong to the battle records and are changed there; the windows keep only
 * the list on show.
 */
#include "game/battle/party/bag_modals.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/draw/canvas_group.h"
#include "game/battle/party/item_views.h"
#include "game/battle/party/member_views.h"
#include "game/battle/party/tab_strip.h"
#include "game/training/record/qav_user_data.h"
#include "ui/dialogs/notices.h"
#include "ui/texts/phrase.h"

using namespace Outfitting;

DESCRIBE(BagModal) {
    c.Base<BattleMenuScreen>();
    c.Field("List", &BagModal::List);
    c.Field("Details", &BagModal::Details);
    c.Operation("OnResortBtnClick", &BagModal::OnResortBtnClick);
    c.Operation("CloseModal", &BagModal::CloseModal);
}

DESCRIBE(QavBattleItemModal) {
    c.Base<BagModal>();
    c.Field("Tabs", &QavBattleItemModal::Tabs);
    c.Operation("OnTabClick", &QavBattleItemModal::OnTabClick);
}

DESCRIBE(QavBattleEquipmentModal) {
    c.Base<BagModal>();
    c.Field("Wearer", &QavBattleEquipmentModal::Wearer);
    c.Field("EquipmentMessageObj", &QavBattleEquipmentModal::EquipmentMessageObj);
    c.Field("EquipmentBtnText", &QavBattleEquipmentModal::EquipmentBtnText);
    c.Operation("OnEquipmentItemBtnClick", &QavBattleEquipmentModal::OnEquipmentItemBtnClick);
}

namespace {

// Looks only in the selected party, so a piece worn by somebody outside it gets no mark.
Member WearerInParty(const Item& item) { return WearerOf(BattleRecords().GetLastSelectParty(), item); }

std::string NameWithRarity(const Member& member) {
    return fmt::format("{} {}", NameOf(member->CharacterInfo), RarityLetter(member->CharacterInfo.CardRarity));
}

}  // namespace

// ---- both

void BagModal::Open() {
    ModalResult = -1;
    List->OnPick = {this, [this](int) {
                        if (GameSetting::IsTouchMode()) AudioSystem::Common_SelectSe();
                        ShowPicked();
                    }};
    SGPC->Cancel_ButtonDownAction = {this, [this] { CloseModal(); }};
    SGPC->Left_ButtonDownAction = {this, [this] { OnResortBtnClick(); }};
}

void BagModal::UpdateItemList(EquipmentType type) {
    shownType = type;
    // Set before the list is shown, because its rows find their item here by index.
    items = ItemsOfType(BattleRecords().EquipmentBag, type);
    List->Show<QavBattleItemInfo>(this, items.size(), [this](QavBattleItemInfo& row) {
        const Item& item = items.at(static_cast<size_t>(row.Index));
        const Member wearer = WearerInParty(item);
        row.Show(item->languageKey, ItemNameOf(item->languageKey), wearer != nullptr,
                 wearer ? NameOf(wearer->CharacterInfo) : "");
    });
    ShowPicked();
    Select(List->ScrollTo(0));
}

// Null when no row is picked, so callers have to check before using it.
Item BagModal::Picked() const {
    return List->Picked() == RowList::None ? nullptr : items.at(static_cast<size_t>(List->Picked()));
}

void BagModal::ShowPicked() { Picked() ? Details->Show(Picked()->languageKey) : Details->Clear(!items.empty()); }

Routine BagModal::TellEmpty() {
    co_await NextFrame();  // the window may still be opening
    co_await Question(Phrase(LanguageDataGroup::OutGameAll, "no_inventory"), {.OnlyYes = true});
}

void BagModal::OnResortBtnClick() {
    if (IsBusy()) return;
    AudioSystem::Common_DecideSe();
    // Sorts the whole bag, not just the type on show. The list keeps the former order until
    // UpdateItemList reads the bag again.
    ReSortEquipmentList(BattleRecords().EquipmentBag, order, decreasingSort);
    BattleRecords().SaveEquipmentData();
    UpdateItemList(shownType);
}

void BagModal::CloseModal() {
    if (IsBusy()) return;
    AudioSystem::J7_CancelSe();
    Leave();
}

// ---- looking through the bag

void QavBattleItemModal::OnActivateWidget(ModalOptionPtr option) {
    Open();
    SGPC->LS_ButtonAction = {this, [this] { ChangeTab(-1); }};
    SGPC->RS_ButtonAction = {this, [this] { ChangeTab(1); }};
    OnTabClick(0);
}

void QavBattleItemModal::ChangeTab(int offset) { OnTabClick(Tabs->Beside(offset)); }

void QavBattleItemModal::OnTabClick(int tabIndex) {
    if (IsBusy() || !Tabs->Show(tabIndex)) return;
    // Tabs count from 0 and types from 1, so tab 0 shows type 1.
    UpdateItemList(static_cast<EquipmentType>(tabIndex + 1));
    if (List->Count() == 0) Begin(TellEmpty());
}

// ---- dressing

void QavBattleEquipmentModal::OnActivateWidget(ModalOptionPtr option) {
    const auto slot = std::any_cast<QavBattlePartyEquipmentModalOption>(option->Param);
    // Must be set before UpdateItemList, which calls ShowPicked, and that compares the wearer with
    // this member. An index outside the party throws.
    member = BattleRecords().GetLastSelectParty().at(static_cast<size_t>(slot.CharacterIndex));
    Open();
    Wearer->SetText(NameWithRarity(member));
    // With a gamepad, choosing a row acts at once; in touch mode a pick only shows the piece, and
    // the button does the rest.
    List->OnChoose = {this, [this](int) {
                          if (!GameSetting::IsTouchMode()) OnEquipmentItemBtnClick();
                      }};
    UpdateItemList(static_cast<EquipmentType>(slot.EquipmentIndex));
    if (List->Count() == 0) Begin(LeaveEmptyHanded());
}

Routine QavBattleEquipmentModal::LeaveEmptyHanded() {
    // Hides the empty window, so that only the message is seen before it closes.
    CanvasGroup->Alpha = 0;
    co_await TellEmpty();
    Leave();
}

void QavBattleEquipmentModal::ShowPicked() {
    BagModal::ShowPicked();
    EquipmentMessageObj->SetActive(Picked() != nullptr);
    if (!Picked()) return;
    // A piece that another member wears is offered for equipping too; EquipItem then asks about
    // the exchange.
    EquipmentBtnText->SetText(WearerInParty(Picked()) == member ? Phrase(LanguageDataGroup::OutGameAll, "btn_remove")
                                                                : Phrase(LanguageDataGroup::Status, "equip"));
}

void QavBattleEquipmentModal::OnEquipmentItemBtnClick() {
    const Item item = Picked();
    if (IsBusy() || !item) return;
    AudioSystem::J7_DecideSe();
    WearerInParty(item) == member ? RemoveItem(item) : Begin(EquipItem(item));
}

void QavBattleEquipmentModal::RemoveItem(const Item& item) {
    AudioSystem::Common_DecideSe();
    member->EquipmentInfo.ReleaseEquipment(item->EquipmentType);
    Leave();
}

// The item comes by value, because the routine can go on after the handler that began it has
// returned and its local is gone.
Routine QavBattleEquipmentModal::EquipItem(Item item) {
    if (const Member wearer = WearerInParty(item)) {
        const std::string question = Phrase(LanguageDataGroup::OutGameAll, "equip_change",
                                            {{"chara1", NameWithRarity(wearer)}, {"chara2", NameWithRarity(member)}});
        // Anything but a yes leaves both members as they were and the window open.
        if (co_await Question(question) != true) co_return;
        // Taken off the former wearer before the new one gets it, so that the two don't both wear
        // it.
        wearer->EquipmentInfo.ReleaseEquipment(item->EquipmentType);
    }
    member->EquipmentInfo.SetEquipment(item);
    Leave();
}
