/*
 * Turns each frame of the library into the state of small controls: a subclass supplies a value or
 * a test, and the code here writes it to a picture, text, number or canvas group. A GameViewChild
 * does the same for the back button through its BackButtonHandler, which must get the view's state
 * in Init before it can write there.
 */
#include "ui/views/view_parts.h"

#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/ui/toggle.h"
#include "ui/widgets/image_number.h"

DESCRIBE(GameViewChild) { c.Base<Component>(); }
DESCRIBE(ActiveController) {
    c.Base<Component>();
    c.Field("canvasGroup", &ActiveController::canvasGroup);
}
DESCRIBE(ActiveControllerWithFader) {
    c.Base<ActiveController>();
    c.Field("ViewContents", &ActiveControllerWithFader::ViewContents);
}
DESCRIBE(TextUpdater) {
    c.Base<Component>();
    c.Field("Text", &TextUpdater::Text);
}
DESCRIBE(Number) {
    c.Base<Component>();
    c.Field("ImageNumber", &Number::ImageNumber);
}
DESCRIBE(Question) {
    c.Base<Component>();
    c.Field("Image", &Question::Image);
    c.Field("QuestionOn", &Question::QuestionOn);
    c.Operation("OnClick", &Question::OnClick);
}
DESCRIBE(IdManager) {
    c.Base<Component>();
    c.Operation("SetId", &IdManager::SetId);
}
DESCRIBE(TechouKisekae) {
    c.Base<Component>();
    c.Field("Image", &TechouKisekae::Image);
}
DESCRIBE(ToggleBehaviour) {
    c.Base<Component>();
    c.Field("Toggle", &ToggleBehaviour::Toggle);
    c.Operation("OnValueChanged", &ToggleBehaviour::OnValueChanged);
}

void BackButtonHandler::Init(GameViewState& gameViewState, Action backButtonAction, Test predicate) {
    // Only the address is kept, so the view's state must outlive the handler.
    gameViewState_ = &gameViewState;
    backButtonAction_ = std::move(backButtonAction);
    predicate_ = std::move(predicate);
}

void BackButtonHandler::UpdateAction(const Msg::UpdateFrame& frame) const {
    if (gameViewState_) gameViewState_->State.ShowBackButton = GetBackButtonAction(frame);
}

BackButtonHandler::Action BackButtonHandler::GetBackButtonAction(const Msg::UpdateFrame& frame) const {
    // Holds an empty function. The state is thus overwritten in both cases, and an action from an
    // earlier frame can't stay behind. Enabled calls predicate_, which throws while it is empty,
    // so Init must have come first.
    const Action hidden{std::function<void()>()};
    return Enabled(frame) ? backButtonAction_ : hidden;
}

void GameViewChild::Init(GameViewState& ofItsView) {
    // The action and the test are fetched once, here; after that only the test's result can change
    // from frame to frame.
    backButtonHandler_.Init(ofItsView, getBackButtonAction(), getCanClickBackButton());
}

void ActiveController::UpdateIInteractive(const Msg::UpdateFrame& frame) {
    // Set before the hook runs, so that updateIInteractive and subclasses that call this method
    // first can rely on it.
    isActive_ = Enabled(frame) && !frame.PndScriptManager.HelpFlashOpen;
    canvasGroup->BlocksRaycasts = canvasGroup->Interactable = isActive_;
    updateIInteractive(frame, isActive_);
}

void ActiveControllerWithFader::UpdateIInteractive(const Msg::UpdateFrame& frame) {
    ActiveController::UpdateIInteractive(frame);
    isActive_ ? ViewContents->Show() : ViewContents->Hide();
}

void TextUpdater::UpdateGame(const Msg::UpdateFrame& frame) {
    if (!GetObject().IsActive()) return;
    if (const auto codes = GetText(frame); !codes.empty()) Text->SetText(Msg::TextOf(codes));
}

void Number::UpdateGame(const Msg::UpdateFrame& frame) {
    if (!Enabled(frame)) return ImageNumber->Hide();
    ImageNumber->Show();
    // A negative number shows as 0. SetNumber takes digits with % 10, so -3 would give -3, which
    // as an unsigned index lies far outside NumberImages.
    ImageNumber->SetNumber(std::max(0, getNumber(frame)));
}

void Question::UpdateGame(const Msg::UpdateFrame& frame) {
    Image->OverrideSprite = Enabled(frame) ? QuestionOn : nullptr;
}

void IdManager::SetId(int no) {
    for (const auto& part : GetObject().GetAll<IId>(true, true)) part->PlaceId = no;
}

void TechouKisekae::OnWake() { defaultColor = Image->Color; }

void TechouKisekae::UpdateGame(const Msg::UpdateFrame& frame) {
    WakeNow();  // its own colour is known before it gets another
    Image->Color = GetColor(frame);
}

void ToggleBehaviour::OnValueChanged() { Toggle->IsOn() ? ToggleOn() : ToggleOff(); }
