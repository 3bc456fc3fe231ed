// The workbench: recipes by type, what each one needs, and making it. A modal, in spite of its name.
#pragma once

#include "game/battle/party/battle_menu_screen.h"

class ItemDetails;
class RowList;
class TabStrip;
class Text;
struct BattleEquipmentList;

class QavBattleCreatePage : public BattleMenuScreen {
public:
    Ref<TabStrip> Tabs;
    Ref<RowList> equipmentListInfo, elementListInfo;  // recipes, and the materials of the picked one
    Ref<Object> NoRecipeMsg;
    Ref<ItemDetails> Details;
    Ref<Object> Sparks;  // fly when something is made
    Ref<Button> CreateBtn;
    Ref<Text> CreateBtnText;

    void OnActivateWidget(ModalOptionPtr option) override;
    void OnEquipmentTabClick(int equipmentTypeIndex);  // from 1
    void ChangeTab(int offset);
    void OnCreateButtonClick();
    void GoToQavBattleMenu();

private:
    const BattleEquipmentList* PickedRecipe() const;  // or none
    bool CanBeCreated() const;
    void CreateList();
    void OnEquipmentSelect();
    void RenderNeedElement();
    void SetCreateBtn();
    Routine CheckAndCreate();

    std::vector<const BattleEquipmentList*> EquipmentList;
};
