// The three dialogs of the card cabinet. The capsule machines use the last one for their messages.
#pragma once

#include "game/characters/screens/character_modal.h"
#include "game/gacha/vending/purchase.h"

class PoolBehaviour;
class Text;

class QavVendingPurchaseCountSelectOption : public Component {
public:
    Ref<Text> OptionText;
    UnifiedPattern Pattern = UnifiedPattern::None;

    void OnClick();
};

// How many cards shall the bundle have? None when the player wants no bundle.
Promise<UnifiedPattern> AskForBundle();

class QavVendingPurchaseCountSelectModal : public CharacterModal {
public:
    Ref<PoolBehaviour> OptionBase;

    void OnActivateWidget(ModalOptionPtr option) override;
    void OnOptionSelect(UnifiedPattern pattern);
    void OnButtonSelect();
    void OnBack();
};

struct PurchaseConfirmParam {
    UnifiedPattern PurchasePattern = UnifiedPattern::None;
    std::vector<std::string> NameList;
    std::vector<PurchaseItemData> SelectingItem;
};

// Lists what was picked, and grants it when the player agrees. The answer is whether it did.
Promise<bool> ConfirmPurchase(UnifiedPattern pattern, const std::vector<PurchaseItemData>& items);

class QavVendingPurchaseConfirmationModal : public CharacterModal {
public:
    Ref<PoolBehaviour> ItemBase;  // a row with a label
    Ref<Button> OkBtn;
    Ref<Text> MessageText;

    void OnActivateWidget(ModalOptionPtr option) override;
    void OnOk();
    void OnBack();
    void OnPlaySelectingSE();

private:
    PurchaseConfirmParam confirmParam;
    bool skipSeOnceAtFirstIntoModal = true;
};

struct PurchaseResultParam {
    bool IsUseOtherMsg = false;  // the message is shown as it is
    ::PurchaseMode PurchaseMode = ::PurchaseMode::Common;
    std::string Message;                          // else the name of the one item
    std::vector<PurchaseItemData> SelectingItem;  // of a bundle
};

class QavVendingPurchaseResultModal : public CharacterModal {
public:
    Ref<Text> Message;

    static Promise<> Show(PurchaseResultParam result);  // until it has gone

    void OnActivateWidget(ModalOptionPtr option) override;
    void OnOk();
};
