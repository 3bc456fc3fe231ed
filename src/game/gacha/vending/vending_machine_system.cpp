/*
 * Turns a pick into a purchase. In Common mode the item goes straight to the confirmation; in
 * Unified mode it joins or leaves SelectingItem, and the pick that fills the bundle opens the
 * confirmation. The dialogs run as routines begun on the cabinet, and the granting itself happens
 * inside the confirmation. Whatever changes SelectingItem must be followed by CheckSelectingList,
 * directly or through ShowBundle, or the marks on the buttons no longer match the list.
 */
#include "game/gacha/vending/vending_machine_system.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/draw/text.h"
#include "engine/objects/type.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/gacha/vending/character_vending_machine.h"
#include "game/gacha/vending/purchase_modals.h"
#include "game/gacha/vending/qav_vending_machine_modal.h"
#include "ui/texts/phrase.h"

using System = QavVendingMachineVendingMachineSystem;

DESCRIBE(QavVendingMachineVendingMachineSystem) {
    c.Base<Component>();
    c.Field("RemainQuantityObj", &System::RemainQuantityObj);
    c.Field("RemainQuantityText", &System::RemainQuantityText);
    c.Field("RemainBtnText", &System::RemainBtnText);
}

namespace {

constexpr auto Tell = QavVendingPurchaseResultModal::Show;

}  // namespace

void System::BuyItem(const Offered& item) {
    // Owned items are turned away before the mode is looked at, so they can neither be bought
    // again nor join a bundle.
    if (item->IsUnlock) {
        if (!GameSetting::IsTouchMode()) AudioSystem::J7_ErrorSe();
        return;
    }
    if (CurrentPurchaseMode == PurchaseMode::Unified) return SelectItem(item);
    Cabinet().Begin(BuyOne(item));
}

Routine System::BuyOne(Offered item) {
    // The answer is optional. Comparing it with true makes a missing answer count as a refusal,
    // just like false.
    const bool isGranted = co_await ConfirmPurchase(UnifiedPattern::One, {item->Item}) == true;
    co_await Seconds(0.3f);
    if (!isGranted) co_return;
    // The grant is already done, so the shelves are brought up to date before the message appears.
    Cabinet().CharacterVendingMachine->ShowWhatIsOwned();
    co_await Tell({.Message = item->Item.NameWithRarity()});
}

// ---- bundles

void System::ChangePurchaseMode() {
    // The mode does not change yet: ShowUnifiedCountWindow switches it only once a size has been
    // chosen, so backing out leaves single purchases as they were.
    if (CurrentPurchaseMode == PurchaseMode::Common) return Cabinet().Begin(ShowUnifiedCountWindow());
    AudioSystem::Common_CancelSe();
    SetToCommonMode();
    Cabinet().ShowHints();
}

Routine System::ShowUnifiedCountWindow() {
    // With fewer than three cards missing no bundle could be filled, so a message takes the place
    // of an empty choice.
    if (BundlesWithin(Collection().GetRemainUnlockCardCount()).empty()) {
        co_await Tell({.IsUseOtherMsg = true, .Message = Phrase(LanguageDataGroup::Purchase, "no_buying")});
        co_return;
    }
    PurchasePattern = (co_await AskForBundle()).value_or(UnifiedPattern::None);
    if (PurchasePattern == UnifiedPattern::None) co_return;
    CurrentPurchaseMode = PurchaseMode::Unified;
    RemainBtnText->SetText(Phrase(LanguageDataGroup::Purchase, "buy_cancel"));
    ShowBundle();
}

void System::SetToCommonMode() {
    CurrentPurchaseMode = PurchaseMode::Common;
    // Cleared before CheckSelectingList, which then finds nothing selected and takes the mark off
    // each button.
    SelectingItem.clear();
    CheckSelectingList();
    RemainQuantityObj->SetActive(false);
    RemainBtnText->SetText(Phrase(LanguageDataGroup::Purchase, "lot_buying"));
}

void System::SelectItem(const Offered& item) {
    // A second pick of the same item takes it out again. Items are compared by character, rarity
    // and frame and not by button, so the picks outlast a change of the shown character.
    if (std::erase_if(SelectingItem, [&](const auto& entry) { return entry.IsSame(item->Item); }) > 0) {
        AudioSystem::Common_CancelSe();
        return ShowBundle();
    }
    SelectingItem.push_back(item->Item);
    ShowBundle();
    // In a bundle of three, the first two picks only play a sound; the third makes 3 < 3 false and
    // opens the confirmation.
    if (std::ssize(SelectingItem) < BundleCount(PurchasePattern)) return AudioSystem::Common_DecideSe();
    Cabinet().Begin(ConfirmBundle());
}

Routine System::ConfirmBundle() {
    const bool isGranted = co_await ConfirmPurchase(PurchasePattern, SelectingItem) == true;
    co_await Seconds(0.5f);
    if (!isGranted) {
        // Drops the pick that filled the bundle, so 3 of 3 becomes 2 of 3 and the player can
        // choose another. Otherwise the next new pick would make it four.
        SelectingItem.pop_back();
        co_return ShowBundle();
    }
    // Copied first, because SetToCommonMode empties the list and the message still needs the
    // names.
    const auto granted = SelectingItem;
    const auto machine = Cabinet().CharacterVendingMachine;
    SetToCommonMode();
    machine->SetupMachineCardList(machine->CurrSelectCharaSpriteId);
    co_await Tell({.PurchaseMode = PurchaseMode::Unified, .SelectingItem = granted});
    machine->SelectFirstCard();
}

bool System::IsItemSelected(const Offered& item) const {
    return std::ranges::any_of(SelectingItem, [&](const auto& entry) { return entry.IsSame(item->Item); });
}

void System::CheckSelectingList() {
    for (const auto& item : AllRewardBtn) item->Selecting(IsItemSelected(item));
}

void System::ShowBundle() {
    // A bundle of five with two picked shows 3.
    const int left = BundleCount(PurchasePattern) - static_cast<int>(SelectingItem.size());
    RemainQuantityText->SetText(Phrase(LanguageDataGroup::Purchase, "buy_quantity2", {{"quantity", left}}));
    RemainQuantityObj->SetActive(true);
    CheckSelectingList();
}
