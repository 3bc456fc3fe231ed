/*
 * Drives the battle menu: its tabs, its lists of groups, floors and arena levels, and the way into
 * a fight and back. ShowTab sets the tab, then LoadTabInfo or LoadLevelInfo fills a list through
 * ShowList and puts the cursor on a row. Choosing a group opens its levels; choosing a level runs
 * GoToBattle, which asks ShowLevel, fights, stores and shows what changed. shownList is the list
 * in view, and Last_focus_hierarchy_group_id keeps the group to return to. The win animations rely
 * on the lists still showing the state from before the battle.
 */
#include "game/battle/menu/qav_battle_menu.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "core/util/for_now.h"
#include "engine/draw/canvas_group.h"
#include "engine/ui/event_system.h"
#include "game/battle/flow/fight.h"  // upwards: it starts the fights
#include "game/battle/menu/menu_rows.h"
#include "game/battle/menu/qav_battle_confirm_modal.h"
#include "game/battle/menu/tower_levels.h"
#include "game/battle/party/member_views.h"
#include "game/battle/party/tab_strip.h"
#include "game/battle/rules/missions.h"
#include "game/characters/screens/character_pictures.h"
#include "game/training/achievements/qav_mirel_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/record_routines.h"
#include "save/simple_save_text_file.h"
#include "ui/motion/ui_playable.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

using namespace TowerLevels;

DESCRIBE(QavBattleMenu) {
    c.Base<BattleMenuScreen>();
    c.Field("Tabs", &QavBattleMenu::Tabs);
    c.Field("ListTitle", &QavBattleMenu::ListTitle);
    c.Field("ListNote", &QavBattleMenu::ListNote);
    c.Field("ToGroups", &QavBattleMenu::ToGroups);
    c.Field("GroupList", &QavBattleMenu::GroupList);
    c.Field("LevelList", &QavBattleMenu::LevelList);
    c.Field("ArenaList", &QavBattleMenu::ArenaList);
    c.Field("Lights", &QavBattleMenu::Lights);
    c.Field("Party", &QavBattleMenu::Party);
    c.Operation("ClickTab", &QavBattleMenu::ClickTab);
    c.Operation("ShowGroupsAgain", &QavBattleMenu::ShowGroupsAgain);
    c.Operation("OnPartyArrowBtnClick", &QavBattleMenu::OnPartyArrowBtnClick);
    c.Operation("OnClickGroupUpTeam", &QavBattleMenu::OnClickGroupUpTeam);
    c.Operation("OnClickCreate", &QavBattleMenu::OnClickCreate);
    c.Operation("OnClickHelp", &QavBattleMenu::OnClickHelp);
    c.Operation("GoToQavMenu", &QavBattleMenu::GoToQavMenu);
}

namespace {

constexpr auto Music = "J7_BGM_074";

std::vector<Ref<QavBattleMenuInfoObj>> RowsOf(const RowList& list) {
    std::vector<Ref<QavBattleMenuInfoObj>> rows;
    for (int i = 0; i < list.Count(); ++i) rows.push_back(list.At<QavBattleMenuInfoObj>(i));
    return rows;
}

}  // namespace

// ---- coming and going

void QavBattleMenu::OnActivateWidget(ModalOptionPtr option) {
    ModalResult = false;
    Instance = this;
    // Tabs, lights and rows are drawn from the records, so these are loaded first.
    BattleRecords().LoadAllData();
    for (const auto& list : {GroupList, LevelList, ArenaList}) {
        list->OnPick = {this, [this](int index) { lastSelectedRow = index; }};
        list->OnChoose = {this, [this](int index) { ClickInfoBtn(index); }};
    }
    RenderTab();
    SetDefaultMenuInfo();
    AudioSystem::ReturnToBgm(Music);
    BindPad();
}

void QavBattleMenu::BindPad() {
    SGPC->LS_ButtonAction = {this, [this] { Party->ChangeTeam(-1); }};
    SGPC->RS_ButtonAction = {this, [this] { Party->ChangeTeam(1); }};
    SGPC->Left_ButtonDownAction = {this, [this] { OnClickCreate(); }};
    SGPC->Up_ButtonDownAction = {this, [this] { OnClickGroupUpTeam(); }};
    SGPC->Option_Start_ButtonDownUpAction = {this, [this] { OnClickHelp(); }};
    SGPC->Cancel_ButtonDownAction = {this, [this] { Cancel(); }};
}

// The gamepad walks back: from floors to groups, from there to the tabs, and out.
void QavBattleMenu::Cancel() {
    const auto selected = EventSystem::Instance->Selected();
    // On a touch screen, or with a tab selected, the next step back is the main menu.
    if (GameSetting::IsTouchMode() || (selected && selected->IsBelow(Tabs->GetObject()))) return GoToQavMenu();
    if (shownList == LevelList) return ShowGroupsAgain();
    AudioSystem::J7_CancelSe();
    Select(Tabs->TabButtons.at(static_cast<size_t>(Tabs->Current())));
}

void QavBattleMenu::GoToQavMenu() { Begin(FadeToQavMenu()); }

Routine QavBattleMenu::FadeToQavMenu() {
    AudioSystem::J7_CancelSe();
    SaveMenuRecord(Last_focus_hierarchy_group_id);
    SimpleSaveTextFile::StoreSaveData();
    ScreenFade fade;
    co_await fade.Out(1);
    // The windows are closed once the fade has ended, so their going is not seen.
    Browser::CloseModal("QavBattleBackgroundModal");
    Close();
    fade.HandOver();  // to the main menu
}

// ---- the other screens

void QavBattleMenu::OnPartyArrowBtnClick(int teamOffset) { Party->ChangeTeam(teamOffset); }
void QavBattleMenu::OnClickGroupUpTeam() { Begin(VisitAndStore("QavBattlePartyPage")); }
void QavBattleMenu::OnClickCreate() { Begin(VisitAndStore("QavBattleCreatePage")); }
void QavBattleMenu::OnClickHelp() { Begin(VisitAndStore("HelpBattle?LastSelect=-1")); }

Routine QavBattleMenu::VisitAndStore(std::string address) {
    AudioSystem::J7_DecideSe();
    SaveMenuRecord(Last_focus_hierarchy_group_id);
    co_await Visit(address);
    // Stored after the visit, so that what changed in the save data meanwhile goes to the file
    // too.
    SimpleSaveTextFile::StoreSaveData();
}

// GoToBattle calls this as well after a fight, so music and team are restored in both cases.
void QavBattleMenu::OnReturn() {
    AudioSystem::SwitchBgm(Music, true);
    Party->ShowTeam();
}

// ---- tabs

int QavBattleMenu::LastSelectTabId() const { return Tabs->Current() + 1; }

void QavBattleMenu::RenderTab() {
    PadLinks::Controls open;
    // tab counts from 1, as tab ids do, while Tabs counts from 0.
    for (int tab = 1; const auto& button : Tabs->TabButtons) {
        button->Interactable = IsTabOpen(tab++);
        button->Get<::CanvasGroup>()->Alpha = button->Interactable ? 1 : 0.45f;
        if (button->Interactable) open.push_back(button);
    }
    // Closed tabs are left out of the row, so the gamepad passes over them.
    PadLinks::Row(open, PadLinks::Ends::Joined);
}

void QavBattleMenu::SetDefaultMenuInfo() {
    Party->ShowTeam();
    // Without a stored record the menu opens on group 1.
    Last_focus_hierarchy_group_id = LoadMenuRecord().value_or(1);
    ShowTab(TabOf(Last_focus_hierarchy_group_id), Last_focus_hierarchy_group_id);
}

void QavBattleMenu::ClickTab(int tabID) { ShowTab(tabID, FirstOpen); }

void QavBattleMenu::ShowGroupsAgain() {
    AudioSystem::J7_CancelSe();
    ShowTab(LastSelectTabId(), Last_focus_hierarchy_group_id);
}

void QavBattleMenu::ShowTab(int tabID, int focusGroup) {
    // This comes first, because Reveal and LastSelectTabId read the current tab from Tabs.
    Tabs->Show(tabID - 1);
    // group runs along with the lights from the tab's first group: with five groups on a tab, tab
    // 2 starts at 6, and if group 7 is reached, two lights are on. The arena lights them all.
    for (int group = (tabID - 1) * GroupsOnTab + 1; const auto& light : Lights)
        light->SetActive(tabID == ArenaTab || group++ <= ReachedGroup());
    tabID == ArenaTab ? LoadLevelInfo(ArenaGroup, FirstOpen) : LoadTabInfo(tabID, focusGroup);
}

// ---- lists

void QavBattleMenu::LoadTabInfo(int tabID, int focusGroup) {
    ShowList(GroupList, GroupsOfTab(tabID), [](int group) { return group <= ReachedGroup(); });
    PutCursorOn(focusGroup);
}

void QavBattleMenu::LoadLevelInfo(int group, int focusLevel) {
    // A visit to the arena leaves the remembered group alone. This is set before ShowList, because
    // Reveal names the list of floors after it.
    if (group != ArenaGroup) Last_focus_hierarchy_group_id = group;
    ShowList(group == ArenaGroup ? ArenaList : LevelList, LevelsOfGroup(group), IsLevelOpen);
    PutCursorOn(focusLevel);
    // Started after the cursor is placed, as the order of loading depends on it.
    monsterLoading = StartRoutine(ShowMonsters());
}

// These lists are short, and keep all their rows.
void QavBattleMenu::ShowList(const Ref<RowList>& list, std::vector<int> ids, std::function<bool(int)> isOpen) {
    Reveal(list);
    list->Show<QavBattleMenuInfoObj>(this, ids.size(), [ids, isOpen](QavBattleMenuInfoObj& row) {
        const int id = ids.at(static_cast<size_t>(row.Index));
        row.Show(id, !isOpen(id));
    });
}

void QavBattleMenu::Reveal(const Ref<RowList>& list) {
    // A loading still under way would put its old pictures into rows that are being filled again.
    monsterLoading.Stop();
    shownList = list;
    for (const auto& one : {GroupList, LevelList, ArenaList}) one->GetObject().Parent()->SetActive(one == list);

    PadLinks::Controls tabs = PadLinks::Of(Tabs->TabButtons);
    // The current tab moves to the front: of four tabs with Current() at 2, the order becomes 2,
    // 3, 0, 1.
    std::ranges::rotate(tabs, tabs.begin() + Tabs->Current());
    list->SetNeighbours(tabs, {});

    const int tab = LastSelectTabId(), group = Last_focus_hierarchy_group_id;
    ToGroups->SetActive(list == LevelList && GameSetting::IsTouchMode());
    if (list == GroupList) {
        ListTitle->SetText(Phrase(LanguageDataGroup::OutGameAll, "tower_rooms"));
        // With five groups on a tab and ten levels in a group, tab 2 covers groups 6 to 10, floors
        // 51 to 100.
        ListNote->SetText(FloorsOf((tab - 1) * GroupsOnTab + 1, tab * GroupsOnTab));
    } else {
        ListTitle->SetText(GroupNameOf(list == LevelList ? group : ArenaGroup));
        ListNote->SetText(list == LevelList ? FloorsOf(group, group)
                                            : Phrase(LanguageDataGroup::OutGameAll, "tower_arena_note"));
    }
}

Ref<QavBattleMenuInfoObj> QavBattleMenu::RowOf(int id) const {
    for (const auto& row : RowsOf(*shownList)) {
        // FirstOpen is not looked up as an id; it asks for the first row without a lock.
        if (id == FirstOpen ? !row->IsLock() : row->Id == id) return row;
    }
    return nullptr;
}

void QavBattleMenu::PutCursorOn(int id) {
    // An id that is not in the list falls back to the first open row; with no open row the cursor
    // stays where it is.
    const auto row = RowOf(id) ? RowOf(id) : RowOf(FirstOpen);
    if (!row) return;
    Select(shownList->ScrollTo(row->Index));
    shownList->Pick(row->Index);
}

// From the cursor outwards, and no more than one new picture in a frame.
Routine QavBattleMenu::ShowMonsters() {
    auto rows = RowsOf(*shownList);
    // Sorted by distance from the picked row: with row 3 picked, 3 comes first, then 2 and 4 in
    // either order.
    std::ranges::sort(rows, {}, [this](const auto& row) { return std::abs(row->Index - shownList->Picked()); });
    for (const auto& row : rows) {
        const std::vector<int> sprites = MonsterSpritesOf(row->Id);
        for (size_t i = 0; i < std::min(sprites.size(), row->MonsterImg.size()); ++i) {
            // insert tells whether this menu meets the sprite for the first time; a known one
            // costs no frame.
            if (spritesRead.insert(sprites[i]).second) co_await NextFrame();
            row->ShowMonster(i, CharacterPictures::GetEnemySpriteBySpriteId(std::to_string(sprites[i])));
        }
    }
}

void QavBattleMenu::ClickInfoBtn(int index) {
    if (IsBusy()) return;
    const QavBattleMenuInfoObj& row = *shownList->At<QavBattleMenuInfoObj>(index);
    if (row.IsLock()) return AudioSystem::J7_ErrorSe();
    if (GameSetting::IsTouchMode()) AudioSystem::J7_DecideSe();
    shownList == GroupList ? LoadLevelInfo(row.Id, FirstOpen) : Begin(GoToBattle(row.Id));
}

// ---- battles

Routine QavBattleMenu::GoToBattle(int level) {
    AudioSystem::Common_WindowOpenSe();
    PutCursorOn(level);
    const auto answer = co_await ShowLevel(ConfirmationOf(level));
    // The window can change the team even when the player then cancels, so this stands before the
    // return.
    Party->ShowTeam();
    if (answer != true) co_return;

    // Both values are taken before the fight, which may raise the records they are compared with.
    const int bestBefore = BattleRecords().GetHighestRecord(level);
    const bool opensNext = level == BattleRecords().HighestBattleLevel;
    SaveMenuRecord(Last_focus_hierarchy_group_id);
    std::optional<BattleResultData> result;
    {
        const ForNow hidden(CanvasGroup, CanvasGroup->Alpha, 0);
        result = co_await Fight(BattleOf(level, BattleRecords().GetLastSelectParty()));
    }
    OnReturn();
    Window->Play("fl_in");
    SimpleSaveTextFile::StoreSaveData();  // before it is shown
    // Arena levels lie beyond LastTowerGroup and go on to the comparison of scores.
    if (GroupOf(level) <= LastTowerGroup && result && result->IsBattleWin) co_return co_await ShowWin(level, opensNext);
    if (BattleRecords().GetHighestRecord(level) > bestBefore) co_await battleWinAnimation(ArenaGroup, level);
}

Routine QavBattleMenu::ShowWin(int level, bool opensNext) {
    // A floor won before opens nothing; its list is filled anew so that new stars show.
    if (!opensNext) co_return LoadLevelInfo(GroupOf(level), level);
    co_await battleWinAnimation(GroupOf(level), level);
    co_await CheckJinkiSoldStatus();
    SimpleSaveTextFile::StoreSaveData();
}

Routine QavBattleMenu::battleWinAnimation(int group, int level) {
    co_await Seconds(0.3f);  // the menu is coming back
    co_await RowOf(level)->PlayUpdateInfoAnimate();
    if (group > LastTowerGroup) co_return;
    // The group's last floor has no next row in this list: with ten levels in a group, group 3
    // ends at level 30.
    if (level == group * LevelsInGroup) co_return co_await OpenNextGroup(group);
    PutCursorOn(level + 1);
    co_await RowOf(level + 1)->PlayUnLockInfoAnimate();
}

// The list of groups still shows how things stood before the battle.
Routine QavBattleMenu::OpenNextGroup(int group) {
    // Reveal and not ShowList, which would fill the rows with the new state before the flash.
    Reveal(GroupList);
    PutCursorOn(group);
    co_await RowOf(group)->PlayUpdateInfoAnimate();
    if (group == LastTowerGroup) co_return;
    if (group % GroupsOnTab != 0) {
        PutCursorOn(group + 1);
        // The remainder is the index of the next group's light: with five groups on a tab,
        // finishing group 7 lights index 2, which belongs to group 8.
        Lights.at(static_cast<size_t>(group % GroupsOnTab))->SetActive(true);
        co_return co_await RowOf(group + 1)->PlayUnLockInfoAnimate();
    }
    for (int tab = 1; const auto& button : Tabs->TabButtons) {
        // Interactable still holds the state before the win, so this loop must run before
        // RenderTab overwrites it.
        const bool opensNow = IsTabOpen(tab++) && !button->Interactable;
        if (opensNow) button->GetObject().GetInParents<UIPlayable>()->Play("fl_flash_in");
    }
    RenderTab();
    ClickTab(TabOf(group + 1));
}

Routine QavBattleMenu::CheckJinkiSoldStatus() {
    for (const auto grivvel : GrivvelRoles) co_await CheckIsJinkiUnlock(grivvel);
}

// ---- for the debug menu

void QavBattleMenu::DebugStartBattleWin() {
    const int level = BattleRecords().HighestBattleLevel;
    if (IsBusy() || level > LastTowerLevel) return;
    ClickTab(TabOf(GroupOf(level)));
    LoadLevelInfo(GroupOf(level), level);
    // The list is drawn first and the record raised after, so that ShowWin has an old state to
    // change from.
    BattleRecords().UpdateBattleHighestLevel(level + 1);
    Begin(ShowWin(level, true));
}

void QavBattleMenu::DebugSetMissionClear(int missionIndex) {
    if (IsBusy()) return;
    // 3 stands for no mission but draws the current tab anew; 0 to 2 pick a star.
    if (missionIndex == 3) return ShowTab(LastSelectTabId(), Last_focus_hierarchy_group_id);
    const auto row = shownList->At<QavBattleMenuLevelInfoObj>(lastSelectedRow);
    if (!row || missionIndex < 0 || missionIndex > 3) return;
    auto stars = BattleRecords().GetBattleMissionRecord(row->Id);
    stars.at(static_cast<size_t>(missionIndex)) = true;
    BattleRecords().UpdateBattleMissionRecord(row->Id, stars);
    row->updateInfo();
    // The highest level is the one not yet won, so a mission met there is played as a win.
    if (row->Id == BattleRecords().HighestBattleLevel) DebugStartBattleWin();
}
