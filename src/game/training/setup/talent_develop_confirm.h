// The last question before a run, and after a yes the way to the board: the set-up goes, the opening story plays, the
// presents are spent.
#pragma once

#include "game/training/setup/present_slots.h"
#include "ui/pages/page.h"

class CanvasGroup;
class SimpleGamePadCatcher;
class SimplePlatformSubUiController;
class Text;

Promise<bool> AskToSetSail(PresentSlots presents);

class TalentDevelopConfirm : public Modal {
public:
    Ref<CanvasGroup> mainCanvasGroup;
    Ref<Text> Message;
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<SimplePlatformSubUiController> SPSC;

    void OnActivateWidget(ModalOptionPtr option) override;

    // Of several answers the first counts.
    Routine Ok();
    Routine Cancel();

    Routine GoGame(std::string target);  // the board's scene, or any other one alone

private:
    bool TakeAnswer();
    Routine PlayOut();
    void CloseSetUp();
    static Routine PlayOpeningStory();

    PresentSlots presentSlots{0};
    bool isAnswered = false;
};
