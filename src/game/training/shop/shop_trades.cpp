// The shop's questions before something is bought or sold.
#include "audio/audio_system.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/training/items/ikusei_equipment_list.h"
#include "game/training/record/wearing.h"
#include "game/training/routines/equipment_offer.h"
#include "game/training/shop/ikuse_equipment_info.h"
#include "game/training/shop/ikuse_equipment_shop_modal.h"
#include "ui/dialogs/notices.h"
#include "ui/motion/ui_playable.h"
#include "ui/texts/phrase.h"

void IkuseEquipmentShopModal::OnBuyBtnClick(bool isFree) {
    if (IsBusy() || onlyView || !PickedObj) return;
    const int price = isFree ? 0 : PickedObj->ware.price;
    // Selling skips the purse check because it brings coins in, and the price passed along is then
    // not used: SoldItem takes the one in the ware. Buying for free checks a price of 0.
    if (shopState == ShopState::Sold || CanAfford(price)) return Begin(BuyAction(price));
    AudioSystem::J7_ErrorSe();
    Purse->Play("fl_refuse");
    ItemDescriptionText->SetText(PickedObj->ItemDescription + "\n" + Phrase("shop_too_dear"));
}

Routine IkuseEquipmentShopModal::BuyAction(int price) {
    AudioSystem::Common_MenuOpenSe();
    // Both ways of buying share this step. The price is captured by value, so it stays the one
    // that OnBuyBtnClick checked.
    const auto buy = [this, price] {
        BuyItem(price);
        FinishTrade();
    };
    if (shopState == ShopState::Sold) {
        if (co_await Question(SetShopDialogueOption("msg_sale")) == true) SoldItem();
    } else if (!PickedObj->IsCard()) {
        const auto& equipment = *PickedObj->ware.equipment;
        // For equipment already worn, a line of warning goes ahead of the usual question.
        const std::string hint = IsWorn(equipment) ? Phrase("buy_worn") + "\n" : "";
        co_await OfferEquipment(equipment, hint + Phrase("msg_buy"), buy);
    } else if (!HasRoomForACard()) {
        // Only cards need room in the bag. The window has a single button here, and its answer is
        // ignored because there is nothing to decide.
        co_await Question(SetShopDialogueOption("buy_error", true));
    } else if (co_await Question(SetShopDialogueOption("msg_buy")) == true) {
        buy();
    }
}

ShopYesNoDialogueOption IkuseEquipmentShopModal::SetShopDialogueOption(const std::string& messageKey,
                                                                       bool onlyYes) const {
    ShopYesNoDialogueOption window;
    if (PickedObj->IsCard()) {
        window.UseBackGround = true;
        window.Message = Phrase(messageKey);
        window.ItemName = PickedObj->EquipName->Content;
        window.ItemImageSprite = PickedObj->icon->Sprite;
    } else {
        window = EquipmentWindow(*PickedObj->ware.equipment, Phrase(messageKey));
    }
    // This has to follow the branches: EquipmentWindow replaces the whole option, so a value set
    // earlier would be lost.
    window.OnlyYes = onlyYes;
    return window;
}

// Leaves out FinishTrade, which the buy step in BuyAction calls next; SoldItem calls it itself.
void IkuseEquipmentShopModal::BuyItem(int price) {
    stock->BuyItem(PickedObj->ware, price);
    if (PickedObj->IsCard()) AudioSystem::PlaySe("J7_SE_156");
    SetTavenrokText(ShopEvent::Buy);
}

void IkuseEquipmentShopModal::SoldItem() {
    ShopStock::SoldItem(PickedObj->ware);
    SetTavenrokText(ShopEvent::Sold);
    FinishTrade();
}

// Runs after the stock has changed coins and goods, so that UpdateUI draws the new state.
void IkuseEquipmentShopModal::FinishTrade() {
    AudioSystem::PlaySe("QAV_SE_036");
    Purse->Play("fl_ok");
    UpdateUI();
    SetSkipTavenrokBuyMsgIfNeed();
}
