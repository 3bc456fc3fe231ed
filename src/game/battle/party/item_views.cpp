/*
 * Turns an item's language key into its picture, name and description, for a row in a list and for
 * the large view of the picked one. The key alone links these, so a new item needs a picture and
 * phrases under the same key.
 */
#include "game/battle/party/item_views.h"

#include "engine/animation/tween.h"
#include "ui/texts/phrase.h"

DESCRIBE(BagPictures) {
    c.Base<Component>();
    c.Field("Pictures", &BagPictures::Pictures);
    c.Field("Otherwise", &BagPictures::Otherwise);
}

DESCRIBE(QavBattleItemInfo) {
    c.Base<ListRow>();
    c.Field("Icon", &QavBattleItemInfo::Icon);
    c.Field("EquipmentName", &QavBattleItemInfo::EquipmentName);
    c.Field("CountMessage", &QavBattleItemInfo::CountMessage);
    c.Field("EquipmentIcon", &QavBattleItemInfo::EquipmentIcon);
}

DESCRIBE(ItemDetails) {
    c.Base<Component>();
    c.Field("Picture", &ItemDetails::Picture);
    c.Field("ItemName", &ItemDetails::ItemName);
    c.Field("Description", &ItemDetails::Description);
}

std::string ItemNameOf(const std::string& languageKey) {
    return Phrase(LanguageDataGroup::BattleItemName, languageKey);
}

std::shared_ptr<Sprite> BagPictures::Of(const std::string& key) {
    // A key without a picture gets the common substitute. The component must exist by now, as
    // Instance is used unchecked.
    const auto found = Instance->Pictures.find(key);
    return found == Instance->Pictures.end() ? Instance->Otherwise : found->second;
}

void QavBattleItemInfo::Show(const std::string& key, std::string name, bool isMarked, std::string count) {
    Icon->Sprite = BagPictures::Of(key);
    EquipmentName->SetText(std::move(name));
    CountMessage->SetText(std::move(count));
    EquipmentIcon->SetActive(isMarked);
}

void ItemDetails::Show(const std::string& languageKey) {
    Picture->Sprite = BagPictures::Of(languageKey);
    Picture->SetSwitchedOn(true);
    // Starts at 0.8 of its size and grows to full in 0.2 seconds; OutBack takes it slightly past 1
    // before it settles.
    Picture->GetObject().Scale = Vector3(0.8f);
    Tween::Scale(&Picture->GetObject(), Vector3(1), 0.2f).Ease(Ease::OutBack);
    ItemName->SetText(ItemNameOf(languageKey));
    Description->SetText(Phrase(LanguageDataGroup::BattleItemInfo, languageKey));
}

void ItemDetails::Clear(bool hasChoice) {
    // Only switched off: the old sprite stays, and Show sets a new one before switching the
    // picture on again.
    Picture->SetSwitchedOn(false);
    ItemName->SetText("");
    Description->SetText(hasChoice ? Phrase(LanguageDataGroup::OutGameAll, "tower_pick_item") : "");
}
