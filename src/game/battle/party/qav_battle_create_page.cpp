/*
 * Lets the player pick an open recipe, see its materials and make the item. A tab click replaces
 * EquipmentList and refills the rows, and a pick then runs down one chain: details, materials,
 * create button. The picked row's index leads into EquipmentList, so the list and the rows have to
 * change together. Making goes through a routine that asks, crafts, stores the save and shows the
 * new numbers.
 */
#include "game/battle/party/qav_battle_create_page.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "game/battle/party/item_views.h"
#include "game/battle/party/outfitting.h"
#include "game/battle/party/tab_strip.h"
#include "game/battle/tables/element_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "save/simple_save_text_file.h"
#include "ui/dialogs/notices.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

// Members are registered here under names given as strings, so renaming one in C++ doesn't change
// the name it is known by.
DESCRIBE(QavBattleCreatePage) {
    using Screen = QavBattleCreatePage;
    c.Base<BattleMenuScreen>();
    c.Field("Tabs", &Screen::Tabs);
    c.Field("equipmentListInfo", &Screen::equipmentListInfo);
    c.Field("elementListInfo", &Screen::elementListInfo);
    c.Field("NoRecipeMsg", &Screen::NoRecipeMsg);
    c.Field("Details", &Screen::Details);
    c.Field("Sparks", &Screen::Sparks);
    c.Field("CreateBtn", &Screen::CreateBtn);
    c.Field("CreateBtnText", &Screen::CreateBtnText);
    c.Operation("OnEquipmentTabClick", &Screen::OnEquipmentTabClick);
    c.Operation("OnCreateButtonClick", &Screen::OnCreateButtonClick);
    c.Operation("GoToQavBattleMenu", &Screen::GoToQavBattleMenu);
}

namespace {

constexpr auto Creation = LanguageDataGroup::BattleItemCreation;
constexpr float SparkSeconds = 0.6f;

// The number beside a recipe counts the items in the bag that have the recipe's id, so it rises
// once one is made.
void ShowRecipe(QavBattleItemInfo& row, const BattleEquipmentList& recipe) {
    const auto having =
        std::ranges::count(BattleRecords().EquipmentBag, recipe.m_ID, &IkuseiEquipmentList::SimpleEquipment::m_ID);
    row.Show(recipe.languageKey, ItemNameOf(recipe.languageKey), Outfitting::CanBeCreated(recipe),
             std::to_string(having));
}

// An unknown material gets a blank name but still shows its numbers. The spaces pad one-digit
// stocks: needing 2 gives "2 /   5" with 5 owned and "2 / 12" with 12.
void ShowMaterial(QavBattleItemInfo& row, int id, int needed) {
    const ElementList* material = ElementDataManager::Instance->GetElementByID(id);
    const int owned = BattleRecords().GetElementCount(id);
    row.Show(material ? material->name_Key : "", material ? material->ElementName() : "", owned >= needed,
             fmt::format("{0} /{1}{2}", needed, owned < 10 ? "   " : " ", owned));
}

}  // namespace

void QavBattleCreatePage::OnActivateWidget(ModalOptionPtr option) {
    ModalResult = -1;
    AudioSystem::SwitchBgm("J7_BGM_076", true);
    equipmentListInfo->HasOwnSound = true;
    // Losing the pick makes no sound, but the details and the button still have to follow it.
    equipmentListInfo->OnPick = {this, [this](int row) {
                                     if (row != RowList::None) AudioSystem::PlaySe("J7_SE_005");
                                     OnEquipmentSelect();
                                 }};
    // With touch, choosing a row doesn't craft; the create button has to be pressed.
    equipmentListInfo->OnChoose = {this, [this](int) {
                                       if (!GameSetting::IsTouchMode()) OnCreateButtonClick();
                                   }};
    // Comes after the list's callbacks are set, since it fills the list and selects its first row.
    OnEquipmentTabClick(1);
    SGPC->Cancel_ButtonDownAction = {this, [this] { GoToQavBattleMenu(); }};
    SGPC->LS_ButtonAction = {this, [this] { ChangeTab(-1); }};
    SGPC->RS_ButtonAction = {this, [this] { ChangeTab(1); }};
    Browser::FadeIn(1);
}

void QavBattleCreatePage::GoToQavBattleMenu() {
    if (IsBusy()) return;
    AudioSystem::J7_CancelSe();
    Leave();
}

// ---- recipes

void QavBattleCreatePage::ChangeTab(int offset) { OnEquipmentTabClick(Tabs->Beside(offset) + 1); }

void QavBattleCreatePage::OnEquipmentTabClick(int equipmentTypeIndex) {
    // Types count from 1 and tabs from 0, so type 1 is tab 0. When the strip refuses the tab, the
    // list and the pick stay as they are.
    if (IsBusy() || !Tabs->Show(equipmentTypeIndex - 1)) return;
    EquipmentList = Outfitting::OpenRecipes(static_cast<Outfitting::EquipmentType>(equipmentTypeIndex));
    CreateList();
    // Called here as well as from OnPick, so an empty list also clears what the last tab showed.
    OnEquipmentSelect();
}

// The rows read EquipmentList by their index, so it must hold the new recipes before this runs.
void QavBattleCreatePage::CreateList() {
    equipmentListInfo->Show<QavBattleItemInfo>(this, EquipmentList.size(), [this](QavBattleItemInfo& row) {
        ShowRecipe(row, *EquipmentList.at(static_cast<size_t>(row.Index)));
    });
    NoRecipeMsg->SetActive(EquipmentList.empty());
    Select(equipmentListInfo->ScrollTo(0));
}

const BattleEquipmentList* QavBattleCreatePage::PickedRecipe() const {
    const int picked = equipmentListInfo->Picked();
    return picked == RowList::None ? nullptr : EquipmentList.at(static_cast<size_t>(picked));
}

bool QavBattleCreatePage::CanBeCreated() const { return PickedRecipe() && Outfitting::CanBeCreated(*PickedRecipe()); }

void QavBattleCreatePage::OnEquipmentSelect() {
    PickedRecipe() ? Details->Show(PickedRecipe()->languageKey) : Details->Clear(!EquipmentList.empty());
    RenderNeedElement();
}

void QavBattleCreatePage::RenderNeedElement() {
    const BattleEquipmentList* recipe = PickedRecipe();
    // With no recipe the count is 0, so no row is filled and the null pointer isn't read.
    const size_t count = recipe ? recipe->createElementList.size() : 0;
    elementListInfo->Show<QavBattleItemInfo>(this, count, [recipe](QavBattleItemInfo& row) {
        const auto [material, needed] = recipe->createElementList.at(static_cast<size_t>(row.Index));
        ShowMaterial(row, material, needed);
    });
    SetCreateBtn();
}

// Hidden without a pick; with one, it stays visible but can't be pressed while materials are
// short, and its text says so.
void QavBattleCreatePage::SetCreateBtn() {
    CreateBtn->GetObject().SetActive(PickedRecipe() != nullptr);
    CreateBtn->Interactable = CanBeCreated();
    CreateBtnText->SetText(Phrase(Creation, CanBeCreated() ? "create_start" : "needfully_error"));
}

// ---- making

void QavBattleCreatePage::OnCreateButtonClick() {
    if (IsBusy()) return;
    // Choosing a row also leads here without passing the button, so the button's Interactable
    // wouldn't be enough.
    if (!CanBeCreated()) return AudioSystem::J7_ErrorSe();
    AudioSystem::J7_DecideSe();
    Begin(CheckAndCreate());
}

Routine QavBattleCreatePage::CheckAndCreate() {
    // Taken before the first wait, so the question, the crafting and the success message all speak
    // of the same recipe, whatever is picked by then.
    const BattleEquipmentList& recipe = *PickedRecipe();
    const std::string name = ItemNameOf(recipe.languageKey);
    const std::string question = Phrase(Creation, "ask_creation", {{"item", name}});
    if (co_await Question(question, {.UseBackGround = true}) != true) co_return;
    // Create checks the materials again after the wait for an answer; if it refuses, nothing is
    // stored and no success is shown.
    if (!Outfitting::Create(recipe)) co_return;
    SimpleSaveTextFile::StoreSaveData();

    AudioSystem::PlaySe("QAV_SE_013");
    Sparks->Get<UIPlayable>()->Play("fl_flash");
    // Both are needed: this renews the material counts and the button, Refill the owned numbers
    // and the state of the recipe rows.
    OnEquipmentSelect();
    equipmentListInfo->Refill();
    co_await Seconds(SparkSeconds);
    const std::string success = Phrase(Creation, "success_creation", {{"item", name}});
    co_await Question(success, {.UseBackGround = true, .OnlyYes = true});
}
