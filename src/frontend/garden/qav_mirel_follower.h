// Mirel's garden: the achievements page by page, and a flower for each. What has been reached since the last visit is
// paid when the player comes in.
#pragma once

#include "game/training/achievements/mirel_data.h"
#include "ui/pages/page.h"

class FlowerBed;
class GridLayout;
class Image;
class MachineCoins;
class PoolBehaviour;
class QavMirelStagent;
class SimpleGamePadCatcher;
class Sprite;
class Text;

class QavMirelFollower : public Page {
public:
    std::vector<std::shared_ptr<Sprite>> TrophyBigIcons;  // these two by the cups' grades
    std::vector<Ref<Text>> trophyTexts;
    Ref<MachineCoins> Coins;
    Ref<Image> LeftBigIcon;  // the cup of the picked row
    Ref<Text> LeftUpText;    // how many are in flower
    Ref<FlowerBed> Bed;
    Ref<PoolBehaviour> MirelObjectPool;
    Ref<GridLayout> MirelObjGrid;
    Ref<Object> AllInFlower;  // in the list's place when that is empty
    Ref<Text> PageCounterText, FilterText;
    std::vector<Ref<Object>> TouchButtons;
    float TouchRowHeight = 0;
    Ref<SimpleGamePadCatcher> SGPC;

    void OnActivatePage(PageOptionPtr option) override;

    void PickMirel(const Ref<QavMirelStagent>& row);

    // Bound to controls.
    void NextPage(int offset);
    void TouchMirelActiveSwitch();
    void GoToQavMenu();

private:
    void CreateRows();
    void InitializeSGPCAction();
    void CheckCoinAndTrophyCount();
    void ShowFlowers();
    void ShowBigTrophy(TrophyType type);
    void SetFinishedMirelActive(bool active);
    void SetMirelObjectData(int page, int cursor);
    void MovePage(Vector2 axis);
    int MaxPageCnt() const;
    Routine SettleCursor(int index);
    Routine HandOutRewards();

    std::vector<Ref<QavMirelStagent>> mirelObjList;
    Ref<QavMirelStagent> PickedMirel;
    std::vector<MirelData> oriMirelData;  // copies, so the marks of what is new outlast the payment
    int itemCountPerPage = 6;
    int pageCnt = 1;
    int selectingListItemIndex = 0;
    RoutineHandle settling;  // the push that moved the cursor to the edge must not turn the page as well
    bool showFinishedMirel_ = true;
    bool isLeaving = false;
};
