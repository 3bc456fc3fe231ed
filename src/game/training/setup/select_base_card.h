// Which presents go along? All that there are, with how many the player has; two may be taken. Then the run can start.
#pragma once

#include "game/training/setup/present_slots.h"
#include "ui/pages/page.h"

class Button;
class CanvasGroup;
class Image;
class PoolBehaviour;
class SimpleGamePadCatcher;
class SimplePlatformSubUiController;
class Text;
namespace IkuseiCardList {
struct PresentList;
}

class SelectBaseCardPresentSelectButton : public Component {
public:
    Ref<Button> button;
    Ref<Image> PresentImg;
    Ref<Text> NumImg;
    Ref<Object> SelectImg, LockImg;
    Ref<Object> TakenImg;

    int PresentId = -1;
    int PresentCount = 0;  // without the one that is taken
    std::string PresentName, Description;

    void Initialize(const IkuseiCardList::PresentList& present);
    void ShowCount(bool isTaken);
};

class SelectBaseCard : public Modal {
public:
    static inline Ref<SelectBaseCard> Instance;

    int SlotMax = 2;
    int MaxColumn = 8;
    Ref<PoolBehaviour> PresentObjBase;
    Ref<::CanvasGroup> DescriptionCanvasGroup;
    Ref<Object> Advice;  // in the description's place
    Ref<Image> PresentPicture;
    Ref<Text> PresentName, PresentDescription, PresentId, PresentCount;
    Ref<Button> StartTrainingBtn;
    Ref<::CanvasGroup> CanvasGroup;
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<SimplePlatformSubUiController> SPSC;

    void OnActivateWidget(ModalOptionPtr option) override;

    void OnSelect(Ref<SelectBaseCardPresentSelectButton> present);  // takes it, or gives it back
    void OnFocus(Ref<SelectBaseCardPresentSelectButton> present);
    void OnStartFocus();
    Routine ShowConfirmModal();
    Routine Back();
    void DoClose() { Close(); }

private:
    void CreateButtons();
    void SetNavigation();
    void Focus(Ref<SelectBaseCardPresentSelectButton> present);
    void ShowSlots();
    void SetupPresentInfo();
    void Cancel();

    PresentSlots slots{0};
    std::vector<Ref<SelectBaseCardPresentSelectButton>> presents;  // in the table's order
    Ref<SelectBaseCardPresentSelectButton> focused;                // or none
};
