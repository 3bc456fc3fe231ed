// Who has beaten a challenger takes one of three things: levels, fragments or coins. The result is always -1.
#pragma once

#include "ui/pages/page.h"

class PoolBehaviour;
class SimpleAnimplayer;
class SimpleGamePadCatcher;
class Sprite;

class NPCBattleRewardSelectModal : public Modal {
public:
    Ref<PoolBehaviour> CardItemObj;  // a button with a label, and an image called Sign
    std::vector<std::shared_ptr<Sprite>> RewardSigns;
    Ref<SimpleAnimplayer> SAplayer;  // its closing clips only hide the modal, which stays until the reward is given
    Ref<SimpleGamePadCatcher> SGPC;

    void OnActivateWidget(ModalOptionPtr option) override;

    Routine SelectReward(int id);
    void PlayClose();
    void DoClose() { Close(); }

private:
    bool hasChosen = false;
};
