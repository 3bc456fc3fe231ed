// The harbour shop: the card cabinet and the three capsule machines in a row.
#pragma once

#include "engine/animation/animator.h"
#include "engine/draw/canvas_group.h"
#include "engine/ui/button.h"
#include "ui/pages/page.h"

class MachineCoins;
class SimpleGamePadCatcher;
class UIPlayable;

enum class MachineType { None = -1, Vending, TQM, GTQ, TQY };  // the cabinet, Tavenrok's, the golden one, Felnia's

class QavVendingPage : public Page {
public:
    static inline Ref<QavVendingPage> Instance;

    Ref<CanvasGroup> TopPanelCanvasGroup, MainPanelCanvasGroup, UiSpCanvasGroup;
    Ref<MachineCoins> Coins;
    Ref<UIPlayable> topPanelUiPlayable, BannerPlayable;
    // In the order of the machines. A button's id is its machine's number plus one.
    std::vector<Ref<Button>> MachineButtons, MachineTabButtons;
    std::vector<Ref<UIPlayable>> LableList;
    Ref<Button> DecideBtn;
    Ref<Object> TouchButtons;
    Ref<Animator> ZoomAnimator;
    Ref<SimpleGamePadCatcher> SGPC;

    void OnActivatePage(PageOptionPtr option) override;
    void OnSelect(Ref<Object> button);
    void OnDecideBtnClick();
    void OnHelpBtnClick();
    void OnClose();

private:
    Routine SelectFirstMachine();
    void OnClick(MachineType machine);
    void SelectMachine(MachineType machine);
    void PlayBanner(MachineType machine, const char* way);
    Routine Visit(MachineType machine);
    Routine StandBefore(MachineType machine);
    Routine ShowMachine(MachineType machine);
    void ComeBack();
    Routine ShowHelp();
    Routine Leave();

    MachineType lastSelectMachineType = MachineType::None;
    bool skipSeOnceAtFirstIntoPage = true;  // the next selection is the page's own
};
