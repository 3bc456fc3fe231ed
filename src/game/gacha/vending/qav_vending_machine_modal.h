// The card cabinet of the harbour shop: a tab for each town, and the cards of its people.
#pragma once

#include "ui/pages/page.h"

class Button;
class CanvasGroup;
class MachineCoins;
class QavLongTap;
class QavVendingMachineCharacterVendingMachine;
class QavVendingMachineSimpleReward;
class QavVendingMachineVendingMachineSystem;
class SimpleGamePadCatcher;
class SlantedUiCatcher;
class Sprite;

// The tabs, numbered like the towns. No tab leads to presents.
enum class PurchaseMachineType { None, J5, J6, QXT, J7, Present };

class QavVendingMachineModal : public Modal {
public:
    enum class Panel { LeftPanel, RightPanel };  // where the gamepad works: among the people, or among the cards
    using Offered = Ref<QavVendingMachineSimpleReward>;

    static inline Ref<QavVendingMachineModal> Instance;

    Ref<QavVendingMachineCharacterVendingMachine> CharacterVendingMachine;
    Ref<QavVendingMachineVendingMachineSystem> VendingMachineSystem;
    Ref<Object> DisplayPlace;  // takes the display in once its scene is there
    Ref<MachineCoins> Coins;
    std::vector<Ref<Button>> VersionBtnList;
    std::vector<std::shared_ptr<Sprite>> VersionBtnBG;  // normal, shown
    std::vector<Color> VersionTextColors;               // likewise
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<::CanvasGroup> CanvasGroup;
    Ref<QavLongTap> LongTap;

    Ref<::SlantedUiCatcher> SlantedUiCatcher;

    void OnStartWidget(ModalOptionPtr option) override { Instance = this; }
    void OnActivateWidget(ModalOptionPtr option) override;
    void OnDestroy() override;

    // Bound to controls.
    void OnVersionBtnClick(int tab);
    void OnChangePurchaseMode();
    void OnBack();

    void SetAmountOfCoin();
    void ShowCollectionAnew();  // after somebody else has changed it
    void SetPanel(Panel panel);
    std::string HintsName() const override;

    // An item is shown large on a button of the gamepad, or when a finger stays on it.
    void ShowRewardImage(Offered item);
    void UpdateLongTapEvent(Offered item);

    bool IsBusy() const override { return !SlantedUiCatcher || Modal::IsBusy(); }

private:
    void OnFree() override;
    Routine Open();
    Routine SetUp();
    void BindPad();
    void StepVersion(int step);
    void ChangeVersion(PurchaseMachineType version);
    Routine ShowCard(Offered item);
    Routine DoClose();

    Panel CurrentPanel = Panel::LeftPanel;
    PurchaseMachineType currVersion = PurchaseMachineType::None;
};

inline QavVendingMachineModal& Cabinet() { return *QavVendingMachineModal::Instance; }  // while it is open
