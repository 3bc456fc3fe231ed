// What a pick in the card cabinet leads to: one card is taken at once, or it joins a bundle of three or five. A bundle
// may hold cards of any people, and is granted when it is full.
#pragma once

#include "game/gacha/vending/offered_item.h"

class Text;

class QavVendingMachineVendingMachineSystem : public Component {
public:
    using Offered = Ref<QavVendingMachineSimpleReward>;

    Ref<Object> RemainQuantityObj;
    Ref<Text> RemainQuantityText;
    Ref<Text> RemainBtnText;  // of the button that begins and ends a bundle

    std::vector<Offered> AllRewardBtn;  // of the shown character
    PurchaseMode CurrentPurchaseMode = PurchaseMode::Common;

    void InitializeVendingMachineSystem() { SetToCommonMode(); }
    void ChangePurchaseMode();
    void BuyItem(const Offered& item);
    void CheckSelectingList();  // marks what is in the bundle

private:
    Routine BuyOne(Offered item);
    Routine ShowUnifiedCountWindow();
    Routine ConfirmBundle();
    void SetToCommonMode();
    void SelectItem(const Offered& item);
    bool IsItemSelected(const Offered& item) const;
    void ShowBundle();

    UnifiedPattern PurchasePattern = UnifiedPattern::None;
    std::vector<PurchaseItemData> SelectingItem;  // in the order of picking
};
