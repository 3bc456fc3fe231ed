// One line of the shop's list.
#pragma once

#include <string>

#include "engine/objects/component.h"
#include "engine/objects/math.h"
#include "game/training/shop/shop_stock.h"

class Button;
class Image;
class IkuseEquipmentShopModal;
class Text;
class UIPlayable;

class IkuseEquipmentInfo : public Component {
public:
    Ref<Button> selfButton;
    Ref<Image> icon;
    Ref<Text> EquipName, Price;
    Ref<Object> Worn;  // marks what the trainee has on already
    Ref<UIPlayable> UiPlayable;
    Color PriceColor, TooDearColor;

    // Set by Show. Whatever has no card is treated as equipment.
    Ware ware;
    // Translated in Show; the shop puts it into the description box when the entry is picked.
    std::string ItemDescription;

    void Show(Ref<IkuseEquipmentShopModal> shop, const Ware& offered);
    void ShowPrice(const std::string& price, bool isTooDear);
    bool IsCard() const { return ware.card != nullptr; }

    void Pick();
    void UnPick();

    void OnSelect();
    void OnClick();

private:
    // Set by Show. OnSelect and OnClick use it without a check, so Show must come before input.
    Ref<IkuseEquipmentShopModal> ikuseEquipmentShopModal;
};
