// One thing that the cabinet offers: an unseen button over the place of the display that draws it.
#pragma once

#include "engine/ui/button.h"
#include "game/gacha/vending/purchase.h"
#include "game/gacha/vending/slanted_ui.h"

class QavVendingMachineSimpleReward : public Component {
public:
    Ref<Button> BuyBtn;

    PurchaseItemData Item;
    bool IsUnlock = false;     // the player owns it
    bool IsSelecting = false;  // it is in the bundle

    void ShowOn(const Ref<SlantedCharacterUiItem>& place);  // until then it has no looks
    UiData GetUiData() const { return {Item.uId, Item.Rarity, Item.WakuId, IsUnlock}; }
    QavVending::Reward AsReward() const;

    void Buy();  // it has been granted
    void Selecting(bool selecting);
    void VisableCursor(bool enable);

    // Bound to its button.
    void OnClick();
    void OnSelect();
    void OnDeselect();
    void UpdateLongTapEvent();

protected:
    void Offer(const std::string& spriteId, RewardType rarity, int frame);

private:
    void PlayLook();

    Ref<SlantedCharacterUiItem> SlantedUI;
};

class QavVendingMachineCharacterRarityBase : public QavVendingMachineSimpleReward {
public:
    void Initialize(const std::string& spriteId, RewardType rarity);
};

class QavVendingMachineWakuCardBase : public QavVendingMachineSimpleReward {
public:
    void Initialize(const std::string& spriteId, int frame, int listIndex);
};
