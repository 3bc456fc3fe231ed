// For a pawn that begins its turn on an entrance: the button that goes through it in place of a walk.
#pragma once

#include "engine/objects/object.h"

class CanvasGroup;
class Text;
class UIPlayable;

class PassingEntranceButtonController : public Component {
public:
    Ref<Text> textMesh;
    Ref<UIPlayable> uiPlayable;
    Ref<CanvasGroup> canvasGroup;

    static bool NeedShowButton();
    void InitializeButtonSetting();  // labels and shows it
    void ShowButton();
    void ShowButtonIfNeeded();
    void HideButton();
    bool IsOffered() const;

    void OnButtonClick();

private:
    Routine AskToPass();
};
