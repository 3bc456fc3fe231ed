// The tower of trials: four tabs of floors in groups of ten, the arena on a fifth, and the party that will fight.
#pragma once

#include <set>

#include "game/battle/party/battle_menu_screen.h"

class PartyPanel;
class QavBattleMenuInfoObj;
class RowList;
class TabStrip;
class Text;

class QavBattleMenu : public BattleMenuScreen {
public:
    static inline Ref<QavBattleMenu> Instance;

    Ref<TabStrip> Tabs;
    Ref<Text> ListTitle, ListNote;
    Ref<Object> ToGroups;  // leads up from a group's floors
    Ref<RowList> GroupList, LevelList, ArenaList;
    std::vector<Ref<Object>> Lights;  // the tower's windows: one for each group of a tab
    Ref<PartyPanel> Party;

    void OnActivateWidget(ModalOptionPtr option) override;
    void RenderTab();
    void SetDefaultMenuInfo();

    void ClickTab(int tabID);  // from 1
    void ShowGroupsAgain();
    void OnPartyArrowBtnClick(int teamOffset);
    void OnClickGroupUpTeam();
    void OnClickCreate();
    void OnClickHelp();
    void GoToQavMenu();

    // For the debug menu.
    void DebugStartBattleWin();
    void DebugSetMissionClear(int missionIndex);  // 3 only shows the tab anew

private:
    static constexpr int FirstOpen = -1;  // in place of an id to put the cursor on

    void OnReturn() override;
    void BindPad();
    void Cancel();

    void ShowTab(int tabID, int focusGroup);
    void LoadTabInfo(int tabID, int focusGroup);
    void LoadLevelInfo(int group, int focusLevel);
    void ShowList(const Ref<RowList>& list, std::vector<int> ids, std::function<bool(int id)> isOpen);
    void Reveal(const Ref<RowList>& list);
    void PutCursorOn(int id);
    Ref<QavBattleMenuInfoObj> RowOf(int id) const;
    Routine ShowMonsters();
    void ClickInfoBtn(int index);

    Routine GoToBattle(int level);
    Routine ShowWin(int level, bool opensNext);
    Routine battleWinAnimation(int group, int level);
    Routine OpenNextGroup(int group);
    Routine CheckJinkiSoldStatus();
    Routine VisitAndStore(std::string address);
    Routine FadeToQavMenu();

    int LastSelectTabId() const;
    int Last_focus_hierarchy_group_id = 1;
    Ref<RowList> shownList;
    int lastSelectedRow = 0;  // also while the cursor is elsewhere
    RoutineHandle monsterLoading;
    std::set<int> spritesRead;
};
