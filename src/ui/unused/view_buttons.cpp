/*
 * Buttons that are driven frame by frame. UpdateIInteractive settles whether a button can be used,
 * keeps that in enabled_ and passes it to the engine's button; VyxTransparentButton::UpdateGame
 * shows or hides its object by enabled_, so it must run afterwards to follow the same frame.
 * TrialVyxGuiButton stands apart and only asks its touch area.
 */
#include "ui/unused/view_buttons.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "input/touch_area.h"

DESCRIBE(VyxBaseButton) {
    c.Base<Component>();
    c.Field("Button", &VyxBaseButton::Button);
}
DESCRIBE(VyxGuiButton) {
    c.Base<VyxBaseButton>();
    c.Field("Transition", &VyxGuiButton::Transition);
}
DESCRIBE(VyxGuiButtonWithLbx) {
    c.Base<VyxGuiButton>();
    c.Field("ButtonName", &VyxGuiButtonWithLbx::ButtonName);
}
DESCRIBE(VyxTransparentButton) {
    c.Base<VyxBaseButton>();
    c.Static("ShowCollisionBase", &VyxTransparentButton::ShowCollisionBase);
}
DESCRIBE(TrialVyxGuiButton) {
    c.Base<Component>();
    c.Field("TouchArea", &TrialVyxGuiButton::TouchArea);
}
DESCRIBE(GironSlow) { c.Base<TrialVyxGuiButton>(); }
DESCRIBE(Concentrate) { c.Base<TrialVyxGuiButton>(); }
DESCRIBE(GironFast) { c.Base<TrialVyxGuiButton>(); }

namespace {

Image& PictureOf(const Button& button) {
    // The picture may sit on another object than the button; one of the two must have an Image.
    return button.TargetGraphic ? *button.TargetGraphic->Get<Image>() : *button.Get<Image>();
}

}  // namespace

void VyxBaseButton::OnWake() {
    if (!Button) Button = Get<::Button>();
}

void VyxBaseButton::SetName(const std::string& newName, const std::string& id) {
    // "Help" and "3" give "Help:3".
    GetObject().Name = newName + ":" + id;
}

void VyxBaseButton::UpdateIInteractive(const Msg::UpdateFrame& frame) {
    WakeNow();  // its view tells it of every frame, also before it was ever shown
    enabled_ = Enabled(frame) && !frame.PndScriptManager.HelpFlashOpen;
    Button->Interactable = enabled_;
}

void VyxGuiButton::Select() {
    if (Transition == Selectable::Transitions::SpriteSwap)
        PictureOf(*Button).OverrideSprite = Button->HighlightedSprite;
    if (Transition == Selectable::Transitions::ColorTint) PictureOf(*Button).Color = Button->HighlightedColor;
}

void VyxGuiButton::Deselect() {
    // Clearing the override is enough, as Select never touched the picture's own sprite.
    if (Transition == Selectable::Transitions::SpriteSwap) PictureOf(*Button).OverrideSprite = nullptr;
    if (Transition == Selectable::Transitions::ColorTint) PictureOf(*Button).Color = Button->NormalColor;
}

void VyxGuiButtonWithLbx::OnWake() {
    // The base looks up Button, which this override would otherwise skip.
    VyxGuiButton::OnWake();
    if (!ButtonName) ButtonName = GetObject().GetInChildren<Text>(true);
}

void VyxGuiButtonWithLbx::SetName(const std::string& newName, const std::string& id) {
    // The name is passed as StagentName too, or the object would be called just ":" and its id.
    SetName(newName, id, {.StagentName = newName});
}

void VyxGuiButtonWithLbx::SetName(const std::string& newName, const std::string& id, const Option& option) {
    // ButtonName may not be found until the button wakes, and naming can come before that.
    WakeNow();
    ButtonName->SetText(newName);
    if (!option.TempOnly) VyxGuiButton::SetName(option.StagentName, id);
}

void VyxTransparentButton::UpdateGame(const Msg::UpdateFrame& frame) {
    // Has to be reached for a hidden object as well, since this is what brings it back.
    GetObject().SetActive(enabled_);
    PictureOf(*Button).Color.a = ShowCollisionBase ? 0.5f : 0;
    if (GetObject().IsActive()) updateGame(frame);
}

void TrialVyxGuiButton::UpdateGame(const Msg::UpdateFrame& frame) {
    if (TouchArea->Pushing) pushAction();
}
