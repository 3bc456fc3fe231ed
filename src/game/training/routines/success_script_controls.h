// What lies over a story while the library plays it: buttons for going on by itself and for ending a replay, hints how
// to read it, and three lists of unseen buttons over the three ways in which the library lays out its choices.
#pragma once

#include "engine/animation/tween.h"
#include "ui/views/button_lists.h"

// What is there while a message is shown: the first object below it.
class SuccessScriptMessageButton : public KinetorEx, public IInteractive {
public:
    void UpdateIInteractive(const Msg::UpdateFrame& frame) override;

protected:
    virtual bool IsOffered();  // whether it may be shown at all: with touch only

private:
    void Initialize();
    void Show();
    void Hide();

    Msg::QavEventDrama::Types::Mode mode_{};
    Ref<Object> button;
    Ref<CanvasGroup> canvasGroup_;
    Tween fadeIn;
};

class SuccessScriptMessageAuto : public SuccessScriptMessageButton {
public:
    Ref<Object> OnMark;

    void OnSelect();
    void UpdateIInteractive(const Msg::UpdateFrame& frame) override;

private:
    bool isOn = false;  // as in the library, which keeps it from one story to the next and doesn't tell
};

// The strip of a gamepad, or in the first stories what a finger does.
class SuccessScriptMessageHints : public SuccessScriptMessageButton {
public:
    bool ForTouch = false;
    std::vector<Ref<Object>> ForLines, ForQuestions;  // the hints that stand only there

    void UpdateIInteractive(const Msg::UpdateFrame& frame) override;

protected:
    bool IsOffered() override;
};

// It leaves a replay, as the back key does.
class SuccessScriptMessageEnd : public SuccessScriptMessageButton {
public:
    void OnSelect();
    void UpdateIInteractive(const Msg::UpdateFrame& frame) override;

protected:
    bool IsOffered() override;  // in the gallery
};

// Can be used while the library waits for a choice of that layout.
template <Msg::QavEventDrama::Types::SuccessScriptChoiceTpye Layout>
class SuccessScriptChoiceList : public TransparentButtonListManager {
public:
    static inline bool showsCollision = false;  // for whoever fits the buttons to this layout

    void OnWake() override { showCollision_ = showsCollision; }

protected:
    bool Enabled(const Msg::UpdateFrame& frame) const override {
        const auto& drama = frame.QavEventDrama;
        return drama.Mode == Msg::QavEventDrama::Types::RunEvent && drama.EventChoiceType == Layout &&
               drama.EventChoice.Mode == Msg::SuccessScriptChoice::Types::ChoiceWait;
    }
};

class SuccessScriptAdvChoiceFull : public SuccessScriptChoiceList<Msg::QavEventDrama::Types::AdvFull> {};
class SuccessScriptAdvChoiceMini : public SuccessScriptChoiceList<Msg::QavEventDrama::Types::AdvMini> {};
class SuccessScriptWndChoice : public SuccessScriptChoiceList<Msg::QavEventDrama::Types::Wnd> {};
