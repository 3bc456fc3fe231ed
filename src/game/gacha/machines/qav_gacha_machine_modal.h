// The screen of one capsule machine, "?gachaType=1". The machine itself stands in a scene of its own behind it.
#pragma once

#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/ui/button.h"
#include "game/gacha/machines/gacha.h"
#include "ui/pages/page.h"

class MachineCoins;
class QavGachaMachinePlayableDirectorManager;
class SimpleGamePadCatcher;

// Three cards that a machine may give, fanned out.
class GachaBannerController : public Component {
public:
    std::vector<Ref<Image>> Cards;
    std::vector<int> Characters;  // as many for each machine as there are cards

    void Show(GachaType machine);
};

class QavGachaMachineModal : public Modal {
public:
    static inline Ref<QavGachaMachineModal> Instance;  // while one is open

    Ref<CanvasGroup> MainContainer;
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<Gacha> gacha;
    Ref<MachineCoins> Coins;
    Ref<Text> TitleText;
    Ref<GachaBannerController> Banner;
    Ref<Button> OneTurnButton, TenTurnButton, ProbabilityButton, ProbabilityCloseButton;
    Ref<Text> OneTurnText, TenTurnText, OneCostText, TenCostText;
    Ref<Text> ProbabilityText, ProbabilityValues;  // the odds: what comes, and how often
    std::vector<Ref<Image>> CoinImages;
    std::vector<std::shared_ptr<Sprite>> CoinSprites;  // by machine
    GachaType gachaType = GachaType::tumbPorrine;

    void OnActivateWidget(ModalOptionPtr option) override;
    void SetupTopPanel();

    void OnTurnBtnSelect(int turns) { Begin(TakeTurns(turns)); }
    // Asks, and says so when the coins are too few. True when the draw may follow.
    Promise<bool> AskForCoins(int turns, bool proposeNo);
    void OnProbabilityBtnSelect();
    void OnProbabilityDialogClose();
    void OnPlaySelectingSE();
    void DoClose(bool playSE);
    bool IsBusy() const override { return isClosing || Modal::IsBusy(); }

    // For developers; neither takes coins.
    void DebugDrowParticularCard(RewardType kind, int turns);
    std::string DebugDrowMillionTime();  // how many of each kind came

private:
    using Rewards = std::vector<QavVending::Reward>;

    Routine Open();
    Routine LoadMachine();
    void SetupControls();
    void CancelCloses();
    Routine TakeTurns(int turns);
    Rewards CoinEnough(int turns, bool playSE);
    Routine ShowGachaPreformace(Rewards rewards);
    Routine WatchPerformance(Rewards rewards);
    void ShowOdds(const std::string& lines);
    Routine FadeAndClose();

    Ref<QavGachaMachinePlayableDirectorManager> DirectorManager;
    bool skipSeOnceAtFirstIntoModal = true;
    bool isClosing = false;
};
