// An island's shop: "IkuseEquipmentShopModal?island=3", and with "&OnlyView=true" a look at its wares from afar.
//
// Buying and selling are in shop_trades.cpp, the duel and its prize in shop_robbery.cpp, the rules in shop_stock.h.
#pragma once

#include <optional>

#include "game/training/shop/shop_keeper.h"
#include "game/training/shop/shop_stock.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/page.h"

class CanvasGroup;
class DiceDuel;
class IkuseEquipmentInfo;
class PoolBehaviour;
class ScrollView;
struct ShopYesNoDialogueOption;

class IkuseEquipmentShopModal : public Modal {
public:
    enum class ShopState : int32_t { Buy, Sold };  // the tabs
    enum class ShopModalFocusLayer : int32_t { Normal, AskRob, Robbing };

    static inline Ref<IkuseEquipmentShopModal> Instance;

    Ref<SimpleGamePadCatcher> SGPC;
    Ref<CanvasGroup> MainCanvasGroup;
    Ref<UIPlayable> Window, Counter, Shelf;  // all of it; the buttons below the keeper; the list with its tabs
    Ref<UIPlayable> Purse;
    Ref<ShopKeeper> Keeper;
    Ref<DiceDuel> AttackUI;
    std::vector<Ref<Object>> Tabs;       // the buttons of Buy and Sold
    std::vector<Ref<Object>> FrontTabs;  // how each looks while it is open
    std::vector<Ref<Object>> ConsoleUIObj;
    Ref<PoolBehaviour> equipInfo;
    Ref<ScrollView> ListObj;
    Ref<Text> coinText, BuyTabText, ValueText, NoWares, ItemDescriptionText, BuyBtnText, AttackBtnText;
    Ref<Button> AttackBtn;
    Ref<Object> BuyBtn, RobBtn, BackBtn, AttackCancelBtn, AttackCheckMsg;

    void OnActivateWidget(ModalOptionPtr option) override;
    void OnFinishWidget(ModalOptionPtr option) override;
    void OnBoardCovered();  // called at the end of the way in: the board need not be drawn until the way out

    // ---- the list
    void ClickTab(int tabIndex);
    void PickListObj(Ref<IkuseEquipmentInfo> entry);
    void ClickListObj(Ref<IkuseEquipmentInfo> entry);
    void OnBuyBtnClick(bool isFree);

    // ---- the duel
    void OnDoAttackBtnClick();  // asks first
    void OnAttackCancelBtnClick();
    void RobItem();

    // ---- leaving
    void AskClose();
    void PlayClose();

    // For templates; the sample's calls none of these.
    void OnBtnAnimateEnd(Ref<UIPlayable> animation);
    void OnPlaySelectSE();
    void SetShopListUIActive(bool active);
    void SetConsoleUIActive(bool active);
    void showCanvasGroup(Ref<CanvasGroup> group);
    void hideCanvasGroup(Ref<CanvasGroup> group);
    void SettingButtonPattern() {}

private:
    using Layer = ShopModalFocusLayer;

    void OnFree() override;
    Ref<CanvasGroup> Controls() const override { return MainCanvasGroup; }  // the duel's lie beside it

    void SetViewableUI();
    Routine ShowTavenrokEnterText();
    void SetTavenrokText(ShopEvent shopEvent);
    void SetSkipTavenrokBuyMsgIfNeed();
    void SetShortCutButtonAction(Layer layer);
    std::string HintsName() const override;

    void ShowTab(ShopState tab);
    void ReloadList();
    void CreateListObj(const std::vector<Ware>& wares);
    void LinkList();
    void FocusList();
    void UnPick();
    void UpdateUI();

    Routine BuyAction(int price);
    ShopYesNoDialogueOption SetShopDialogueOption(const std::string& messageKey, bool onlyYes = false) const;
    void BuyItem(int price);
    void SoldItem();
    void FinishTrade();

    Routine OnAttackBtnClick();
    Routine FightForWares();
    Routine DoAttackEvent();
    Routine ShowRobUI();
    Routine AskToRob();
    void EndRobbery();
    Routine ThrowOut();

    Routine AskToLeave();
    Routine DoClose();

    std::optional<ShopStock> stock;
    bool onlyView = false;
    ShopState shopState = ShopState::Buy;
    Layer FocusLayer = Layer::Normal;
    std::vector<Ref<IkuseEquipmentInfo>> entries;
    Ref<IkuseEquipmentInfo> PickedObj;
    size_t lastOnSelectItemIndex = 0;
    bool SkipTavenrokBuyMsg = false;  // the next pick leaves the keeper's line as it is
    bool isRobbing = false;           // a won duel waits for its prize to be chosen
};
