// What a draw has brought, a cell for each turn.
#pragma once

#include "engine/draw/canvas_group.h"
#include "engine/ui/button.h"
#include "game/gacha/machines/reward_views.h"
#include "ui/pages/page.h"

class MachineCoins;
class QavGachaMachineModal;
class SimpleGamePadCatcher;

struct RewardResultsParam {
    Ref<QavGachaMachineModal> Modal;
    std::vector<QavVending::Reward> RewardList;
};

// The answer is true when the player leaves the machine, false when they have agreed to pay for the same again.
Promise<bool> ShowResults(RewardResultsParam draw);

// One cell.
class QavGachaMachineRewardBase : public Component {
public:
    Ref<QavGachaMachineRewardResultsThumbnailCardTemp> Card;
    Ref<QavGachaPresentImage> Present;
    RewardPermutation SpecialLightType = RewardPermutation::REWARD_CARD_S;  // the lowest rank that shines
    Ref<Object> SpecialLight;
    Ref<Object> Cursor;
    QavVending::Reward reward;

    void SetRewardInfo(const QavVending::Reward& shown);
};

class QavGachaMachineRewardResultsModal : public Modal {
public:
    float delayDuration = 0.5f, FadeDuration = 0.5f;
    Ref<CanvasGroup> MainPanel, RewardsPanel;
    std::vector<Ref<QavGachaMachineRewardBase>> RewardBaseList;  // in reading order
    Ref<Button> AgainButton, BackButton;
    Ref<Text> AgainText;
    Ref<MachineCoins> Coins;
    Ref<SimpleGamePadCatcher> SGPC;

    void OnActivateWidget(ModalOptionPtr option) override;
    void OnTenTurnAgain() { Begin(AskForMore()); }  // also after one turn
    void DoClose();
    void OnPlaySelectingSE();

private:
    void ShowCells(const std::vector<QavVending::Reward>& rewards);
    void SetNavigation();
    Routine ShowRewardDetail(Ref<QavGachaMachineRewardBase> cell);
    Routine AskForMore();

    Ref<QavGachaMachineModal> GachaModal;
    size_t TurnTime = 0;
    bool isFade = false;  // the cells are still coming in
    bool skipSeOnceAtFirstIntoModal = true;
};
