// One card or present, large. It takes a `QavVending::Reward`; "?ShowWakuBtn=true" offers what the character's frames
// do, "?ShowCardSE=false" opens it silently.
#pragma once

#include "engine/ui/button.h"
#include "game/gacha/machines/reward_views.h"
#include "ui/pages/page.h"

class SimpleGamePadCatcher;

Routine ShowDrawnCard(std::string query, QavVending::Reward card);  // until the player closes it

class QavGachaShowDrawnCardModal : public Modal {
public:
    Ref<QavGachaCardImage> CardImage;
    Ref<QavGachaPresentImage> PresentImage;
    Ref<Button> FullScreenButton, ShowWakuButton, ShowSwimSuitButton;
    Ref<SimpleGamePadCatcher> SGPC;

    void OnActivateWidget(ModalOptionPtr option) override;
    void OnDestroy() override;

    void OnCheck() { CloseHighestModal(); }
    Routine OnShowWakuBtnClick();
    Routine OnShowSwimSuitBtnClick();  // the large picture of an S card

private:
    bool IsS() const { return reward.Rarity == RewardType::REWARD_CARD_S; }
    void ShowGuide() const;

    QavVending::Reward reward;
};

class QavGachaShowSwimDetailModal : public Modal {
public:
    struct SwimDetailParam {
        std::string SpriteId;
        bool IsUnlock = false;
    };

    Ref<Image> Picture;
    Ref<Button> FullScreenButton;
    Ref<SimpleGamePadCatcher> SGPC;

    void OnActivateWidget(ModalOptionPtr option) override;
    void OnBack();
};
