/*
 * Fills one entry of the shop's list with a card or a piece of equipment, and hands selection and
 * clicks on to the shop modal. Show has to run first, since it stores the ware and the shop that
 * both handlers call. The price comes separately through ShowPrice, because whether it is too dear
 * depends on the open tab and on a won duel, which the shop knows. Picking only changes the
 * animation here; which entry is picked is remembered by the shop.
 */
#include "game/training/shop/ikuse_equipment_info.h"

#include "core/game_setting.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/training/items/card_pictures.h"
#include "game/training/items/ikusei_card_list.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/wearing.h"
#include "game/training/shop/ikuse_equipment_shop_modal.h"
#include "ui/motion/ui_playable.h"
#include "ui/texts/phrase.h"

DESCRIBE(IkuseEquipmentInfo) {
    c.Base<Component>();
    c.Field("selfButton", &IkuseEquipmentInfo::selfButton);
    c.Field("icon", &IkuseEquipmentInfo::icon);
    c.Field("EquipName", &IkuseEquipmentInfo::EquipName);
    c.Field("Price", &IkuseEquipmentInfo::Price);
    c.Field("Worn", &IkuseEquipmentInfo::Worn);
    c.Field("UiPlayable", &IkuseEquipmentInfo::UiPlayable);
    c.Field("PriceColor", &IkuseEquipmentInfo::PriceColor);
    c.Field("TooDearColor", &IkuseEquipmentInfo::TooDearColor);
    c.Operation("OnSelect", &IkuseEquipmentInfo::OnSelect);
    c.Operation("OnClick", &IkuseEquipmentInfo::OnClick);
}

void IkuseEquipmentInfo::Show(Ref<IkuseEquipmentShopModal> shop, const Ware& offered) {
    ikuseEquipmentShopModal = std::move(shop);
    ware = offered;
    if (IsCard()) {
        icon->Sprite = CardPicture(ware.card->m_ID);
        EquipName->SetText(Phrase(LanguageDataGroup::IkuseiCard, ware.card->m_ItemName));
        ItemDescription = Phrase(LanguageDataGroup::IkuseiCard, ware.card->m_ItemDescription);
    } else {
        icon->Sprite = IkuseiEquipmenetDataManager::Instance->PictureOf(ware.equipment->m_ID);
        EquipName->SetText(Phrase(LanguageDataGroup::IkuseiEquip, ware.equipment->languageKey));
        ItemDescription = Phrase(LanguageDataGroup::IkuseiEquip, "info_" + ware.equipment->languageKey);
    }
    // The test for a card comes first, so that ware.equipment is dereferenced for equipment only.
    Worn->SetActive(!IsCard() && IsWorn(*ware.equipment));
    // Entries are pooled, so this one may still play the highlight of its last use.
    UnPick();
}

void IkuseEquipmentInfo::ShowPrice(const std::string& price, bool isTooDear) {
    Price->SetText(price);
    Price->Color = isTooDear ? TooDearColor : PriceColor;
}

void IkuseEquipmentInfo::Pick() { UiPlayable->Play("fl_wait_on"); }

void IkuseEquipmentInfo::UnPick() { UiPlayable->Play("fl_wait"); }

void IkuseEquipmentInfo::OnSelect() {
    // On a gamepad, moving onto an entry picks it; in touch mode the click does.
    if (!GameSetting::IsTouchMode()) ikuseEquipmentShopModal->PickListObj(this);
}

void IkuseEquipmentInfo::OnClick() { ikuseEquipmentShopModal->ClickListObj(this); }
