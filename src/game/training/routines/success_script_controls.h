// What lies over a story while the library plays it: buttons for going on by itself and for ending a replay, and three
// lists of unseen buttons over the three ways in which the library lays out its choices.
#pragma once

#include "engine/animation/tween.h"
#include "ui/views/transparent_button_list_manager.h"

// A button that is there while a message is shown, with touch only.
class SuccessScriptMessageButton : public KinetorEx, public IInteractive {
public:
    void UpdateIInteractive(const Msg::UpdateFrame& frame) override;

protected:
    // While an event runs. Whether the button may be shown at all.
    virtual bool IsOffered() { return true; }

private:
    void Initialize();
    void Show();
    void Hide();

    Msg::QavEventDrama::Types::Mode mode_{};
    Ref<Object> button;  // the first below
    Ref<CanvasGroup> canvasGroup_;
    Tween fadeIn;
};

class SuccessScriptMessageAuto : public SuccessScriptMessageButton {
public:
    void OnSelect();
};

class SuccessScriptMessageEnd : public SuccessScriptMessageButton {
public:
    void OnSelect();

protected:
    bool IsOffered() override;  // in the gallery
};

class SuccessScriptAdvChoiceFull : public TransparentButtonListManager {
    bool Enabled(const Msg::UpdateFrame& frame) const override;
};
class SuccessScriptAdvChoiceMini : public TransparentButtonListManager {
    bool Enabled(const Msg::UpdateFrame& frame) const override;
};
class SuccessScriptWndChoice : public TransparentButtonListManager {
    bool Enabled(const Msg::UpdateFrame& frame) const override;
};
