// A level's missions and finds, or its ranking: before its battle, during it, and as its result.
#pragma once

#include "game/battle/party/battle_menu_screen.h"
#include "game/battle/party/row_list.h"
#include "game/battle/rules/battle_confirm_modal_option.h"

class Image;
class MemberFace;
class PartyPanel;
class Sprite;
class Text;

// Resolves when the window has gone: true for "fight" or "OK".
Promise<bool> ShowLevel(BattleConfirmModalOption level);

class BattleConfirmInfo : public Component {
public:
    std::vector<Ref<Text>> missionText;
    std::vector<Ref<Image>> star;
    std::shared_ptr<Sprite> blackStar, Star;
    Ref<RowList> ItemInfo;
    Ref<Object> NoFindsMsg;

    // For a result, the stars are first as they were before the battle.
    void SetMissionInfo(const LevelMissionData& data, bool isResult);
    Routine LightStars(LevelMissionData data);
};

class TougiTeamInfo : public ListRow {
public:
    std::vector<Ref<MemberFace>> membersImg;
    Ref<Text> order, highScore, battleValue;
    Ref<Object> NewRecordRemind;

    void Show(const TougiRecordData& record, bool isNew);
};

class TougiConfirmInfo : public Component {
public:
    Ref<RowList> infoObj;
    Ref<Object> NoRecordMsg;

    void SetTeamRecordData(std::vector<TougiRecordData> data, int newPlace = RowList::None);
    Ref<Button> InsertTeamRecord(int level, int place);  // its row; none when it is not among the best
};

class QavBattleConfirmModal : public BattleMenuScreen {
public:
    Ref<Object> Dialogue;
    Ref<Text> LevelName, Title;
    Ref<Text> Score;  // of an arena's battle that is not in its ranking
    Ref<BattleConfirmInfo> battleConfirmInfo;
    Ref<TougiConfirmInfo> tougiConfirmInfo;
    Ref<Object> Reward, RewardTaken;
    Ref<Image> CoinIcon;
    Ref<Text> CoinCount;
    std::vector<std::shared_ptr<Sprite>> CoinTypeIcon;  // coral, gold, silver
    Ref<PartyPanel> Party;                              // before a battle it can still be changed
    Ref<Object> NoneMemberMsg;
    Ref<Button> BattleStartBtn, BattleCancelBtn, BattleResultOKBtn;

    void OnActivateWidget(ModalOptionPtr option) override;
    void StartBattle() { DoClose(true); }
    void BattleResultBtnClick() { DoClose(true); }
    void CloseModal() { DoClose(false); }
    void ChangeTeam(int teamOffset);

private:
    bool IsArena() const;
    bool IsBeforeBattle() const;
    void ShowButtons();
    void SetStartBtnInteractable(bool interactable);
    void SetCoinIcon();
    void DoClose(bool result);

    void SetButtonNavigation();
    Routine BeforeOK(Routine result);
    Routine ShowTowerResult();
    Routine ShowCoinRewardModal();
    Routine ShowTougiResult();

    BattleConfirmModalOption shown;
};
