// Base of all controls: whether they can be used, how they show their state, and where directions lead from them.
#pragma once

#include "engine/draw/graphic.h"
#include "engine/draw/sprite.h"
#include "engine/ui/pointer.h"

class Selectable : public Component, public IHover, public IPress, public ISelection {
public:
    bool Interactable = true;
    bool IsInteractable() const;  // together with the groups above it

    // How it shows that it is highlighted (selected, or under the mouse), pressed or disabled.
    enum class Transitions { None, ColorTint, SpriteSwap, Animation };
    Transitions Transition = Transitions::ColorTint;
    Ref<Graphic> TargetGraphic;  // none: the one on the same object

    Color NormalColor, HighlightedColor, PressedColor{0.78f, 0.78f, 0.78f, 1}, DisabledColor{0.78f, 0.78f, 0.78f, 0.5f};
    float FadeDuration = 0.1f;  // seconds between two colours

    std::shared_ptr<Sprite> HighlightedSprite, PressedSprite, DisabledSprite;

    // Triggers of the animator on the same object.
    std::string NormalTrigger = "Normal", HighlightedTrigger = "Highlighted", PressedTrigger = "Pressed",
                DisabledTrigger = "Disabled";

    // Where directions lead. A link that is set wins, and leads nowhere while its control is inactive or can't be
    // used. Without one, Automatic takes the nearest control that way and Explicit stays. With None no direction leads
    // away, none finds the control by itself, and a press does not select it.
    enum class Navigations { None, Automatic, Explicit };
    Navigations Navigation = Navigations::Automatic;
    Ref<Selectable> UpLink, DownLink, LeftLink, RightLink;

    Ref<Selectable> Neighbour(Vector2 direction) const;

    void Select();
    bool IsSelected() const;
    bool ShowsSelection() const;
    bool IsPressed() const { return pressed; }
    bool IsUnderPointer() const { return hovered; }

    virtual void OnConfirm() {}  // while it is selected

    void OnPointerEnter(const Pointer& pointer) override;
    void OnPointerExit(const Pointer& pointer) override;
    void OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;
    void OnEnable() override;
    void OnDisable() override;

    static void UpdateLooks();

private:
    enum class Look { None, Normal, Highlighted, Pressed, Disabled };

    Look LookNow() const;
    Ref<Graphic> Target() const { return TargetGraphic ? TargetGraphic : Get<Graphic>(); }
    void Show(Look next, bool atOnce);
    void FadeTo(const Color& color, bool atOnce);

    bool hovered = false, pressed = false;
    bool fresh = false;  // just enabled: what its screen makes of it at once shows without a fade
    Look look = Look::None;
    Color fadeFrom, fadeTo;
    float faded = 1;
};
