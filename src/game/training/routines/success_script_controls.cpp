/*
 * Shows and hides what lies over a story by the mode, fade and choice in each frame's message. The
 * base button remembers the last mode: Ready after None sets it up, any other change to Ready
 * hides it, and fades during RunEvent show or hide it. The derived controls run that step and add
 * their own, while IsOffered decides whether they may appear.
 */
#include "game/training/routines/success_script_controls.h"

#include "core/game_setting.h"
#include "engine/draw/canvas_group.h"
#include "engine/input/input.h"
#include "game/training/events/event_manager.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/hid.h"

using Drama = Msg::QavEventDrama::Types;

DESCRIBE(SuccessScriptMessageAuto) {
    c.Base<Component>();
    c.Field("OnMark", &SuccessScriptMessageAuto::OnMark);
    c.Operation("OnSelect", &SuccessScriptMessageAuto::OnSelect);
}
DESCRIBE(SuccessScriptMessageHints) {
    c.Base<Component>();
    c.Field("ForTouch", &SuccessScriptMessageHints::ForTouch);
    c.Field("ForLines", &SuccessScriptMessageHints::ForLines);
    c.Field("ForQuestions", &SuccessScriptMessageHints::ForQuestions);
}
DESCRIBE(SuccessScriptMessageEnd) {
    c.Base<Component>();
    c.Operation("OnSelect", &SuccessScriptMessageEnd::OnSelect);
}
DESCRIBE(SuccessScriptAdvChoiceFull) {
    c.Base<TransparentButtonListManager>();
    // Each list copies this in OnWake, so a change reaches only lists that wake later.
    c.Static("ShowCollision", &SuccessScriptAdvChoiceFull::showsCollision);
}
DESCRIBE(SuccessScriptAdvChoiceMini) {
    c.Base<TransparentButtonListManager>();
    c.Static("ShowCollision", &SuccessScriptAdvChoiceMini::showsCollision);
}
DESCRIBE(SuccessScriptWndChoice) {
    c.Base<TransparentButtonListManager>();
    c.Static("ShowCollision", &SuccessScriptWndChoice::showsCollision);
}

void SuccessScriptMessageAuto::OnSelect() {
    // The tap goes out as a virtual R1, and the mark is flipped here because no message reports
    // the state back.
    VirtualInputManager::Instance().PushR1();
    isOn = !isOn;
}

void SuccessScriptMessageAuto::UpdateIInteractive(const Msg::UpdateFrame& frame) {
    SuccessScriptMessageButton::UpdateIInteractive(frame);
    const auto mode = frame.QavEventDrama.Mode;
    if (mode == Drama::None) isOn = false;  // the library has just begun
    if (mode == Drama::RunEvent && Hid::Down(PadNameEnum::ButtonR)) isOn = !isOn;
    OnMark->SetActive(isOn);
}

void SuccessScriptMessageEnd::OnSelect() { QavEventDramaView::EndEventRequest(); }

void SuccessScriptMessageEnd::UpdateIInteractive(const Msg::UpdateFrame& frame) {
    const bool mayLeave = frame.QavEventDrama.Mode == Drama::RunEvent && IsOffered();
    if (mayLeave && QavEventDramaView::IsBackActionEnable && Input::BackPressed()) OnSelect();
    SuccessScriptMessageButton::UpdateIInteractive(frame);
}

bool SuccessScriptMessageEnd::IsOffered() { return QavEventDramaView::IsEventGallery && GameSetting::IsTouchMode(); }

void SuccessScriptMessageHints::UpdateIInteractive(const Msg::UpdateFrame& frame) {
    SuccessScriptMessageButton::UpdateIInteractive(frame);
    using Choice = Msg::SuccessScriptChoice::Types;
    const auto mode = frame.QavEventDrama.EventChoice.Mode;
    const bool asks = mode == Choice::ChoiceStart || mode == Choice::ChoiceWait;
    // The two groups swap even while the strip is hidden, so it appears with the right hints.
    for (const auto& hint : ForLines) hint->SetActive(!asks);
    for (const auto& hint : ForQuestions) hint->SetActive(asks);
}

bool SuccessScriptMessageHints::IsOffered() {
    if (ForTouch != GameSetting::IsTouchMode()) return false;
    // Touch hints are offered only until the TrainMode tutorial event has been played.
    return !ForTouch || !EventManager::Instance->HasPlayedTutorialEvent(TutorialEvent::Titles::TrainMode);
}

bool SuccessScriptMessageButton::IsOffered() { return GameSetting::IsTouchMode(); }

void SuccessScriptMessageButton::UpdateIInteractive(const Msg::UpdateFrame& frame) {
    const auto& drama = frame.QavEventDrama;
    if (drama.Mode == Drama::RunEvent && IsOffered() && button) {
        // Testing ActiveSelf lets Show run once per fade; otherwise each frame of it would start
        // the tween anew.
        if (drama.Fade == Drama::In && !button->ActiveSelf()) Show();
        if (drama.Fade == Drama::Out && button->ActiveSelf()) Hide();
    }
    if (drama.Mode == mode_) return;
    if (drama.Mode == Drama::Ready) mode_ == Drama::None ? Initialize() : Hide();
    mode_ = drama.Mode;
}

void SuccessScriptMessageButton::Initialize() {
    // At least one child must exist. A CanvasGroup may be lacking, and then the button appears
    // without a fade.
    button = GetObject().Children().front();
    canvasGroup_ = Get<CanvasGroup>();
    Hide();
}

void SuccessScriptMessageButton::Show() {
    button->SetActive(true);
    // The button is active at once, but Hide left its alpha at 0, so it stays unseen through the
    // delay.
    if (canvasGroup_) fadeIn = Tween::Alpha(canvasGroup_, 1, 1).Delay(1);
}

void SuccessScriptMessageButton::Hide() {
    // Killed first, or a running fade would raise the alpha again after it is set to 0.
    fadeIn.Kill();
    button->SetActive(false);
    if (canvasGroup_) canvasGroup_->Alpha = 0;
}
