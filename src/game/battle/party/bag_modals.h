// The two windows on the bag of equipment: one to look through it, one to dress a member from it.
#pragma once

#include "game/battle/party/battle_menu_screen.h"
#include "game/battle/party/outfitting.h"

class ItemDetails;
class RowList;
class TabStrip;
class Text;

class BagModal : public BattleMenuScreen {
public:
    Ref<RowList> List;
    Ref<ItemDetails> Details;

    void OnResortBtnClick();
    void CloseModal();

protected:
    explicit BagModal(Outfitting::BagOrder order) : order(order) {}

    void Open();
    void UpdateItemList(Outfitting::EquipmentType type);
    virtual void ShowPicked();  // or that nothing is
    Outfitting::Item Picked() const;
    Routine TellEmpty();

private:
    const Outfitting::BagOrder order;
    bool decreasingSort = true;
    Outfitting::EquipmentType shownType{};
    std::vector<Outfitting::Item> items;
};

class QavBattleItemModal : public BagModal {
public:
    QavBattleItemModal() : BagModal(Outfitting::BagOrder::ByBonus) {}

    Ref<TabStrip> Tabs;

    void OnActivateWidget(ModalOptionPtr option) override;
    void OnTabClick(int tabIndex);
    void ChangeTab(int offset);
};

struct QavBattlePartyEquipmentModalOption {
    int CharacterIndex = 0;  // in the selected party
    int EquipmentIndex = 1;  // the slot's type
};

class QavBattleEquipmentModal : public BagModal {
public:
    QavBattleEquipmentModal() : BagModal(Outfitting::BagOrder::ById) {}

    Ref<Text> Wearer;
    Ref<Object> EquipmentMessageObj;  // the button that acts, for touch
    Ref<Text> EquipmentBtnText;

    void OnActivateWidget(ModalOptionPtr option) override;
    void OnEquipmentItemBtnClick();

private:
    void ShowPicked() override;
    void RemoveItem(const Outfitting::Item& item);
    Routine EquipItem(Outfitting::Item item);
    Routine LeaveEmptyHanded();

    Outfitting::Member member;
};
