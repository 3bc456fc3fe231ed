// One short pulsing line, "SimpleMessageModal?Message=…", while the game is busy. Who showed it closes it.
#pragma once

#include "engine/animation/tween.h"
#include "ui/pages/page.h"

class CanvasGroup;
class Text;

class SimpleMessageModal : public Modal {
public:
    static inline Ref<SimpleMessageModal> Instance;  // reads as none once the line has faded

    Ref<CanvasGroup> canvasGroup;
    Ref<Text> textUi;

    void OnActivateWidget(ModalOptionPtr option) override;
    void DoClose();

private:
    Tween pulse;
};
