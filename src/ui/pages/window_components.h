// Small parts that complete the interface: rectangles of the screen's areas, the holder of templates, the mouse cursor.
#pragma once

#include "core/util/singleton.h"

// Sizes its rectangle to an area of the screen, in units of the interface.
class AppCanvasScalerRect : public Component {
public:
    enum class ResolutionType {
        PtbRect,             // the story library's canvas
        FullscreenRect,      // what is visible
        TrueFullscreenRect,  // the same on screens beyond the widest layout
        NotchLeftRect,       // as wide as the notch, where it lies on that side
        NotchRightRect,
        RoundBezelNotchRect,
    };
    ResolutionType resolutionType = ResolutionType::FullscreenRect;

    void ForceResize();
    void OnWake() override { ForceResize(); }
    void OnFrame() override { ForceResize(); }
};

// Hands the templates below it to the asset cache.
class WindowTemplate : public Component {
public:
    void OnWake() override;
};

// Lays a frame over the control that is pressed, in that control's own picture. It rests unless it is switched on.
class AppUiManager : public Component {
public:
    static inline bool TouchEnabled = false;

    Ref<Object> highlightImageObj_;  // with an image, and an animator that knows Selected and Clicked

    void OnSubmit(Ref<Object> target);
    void OnPressed(Ref<Object> target);
    void OnUnpressed(Ref<Object> target);

    void OnWake() override;
    void OnLateStep() override;

private:
    void UpdateHighlight();

    Ref<Object> selected, highlighted;
    double restsUntil = 0;  // real time; a click's animation is not disturbed
};

// Hides a mouse cursor that rests.
class WindowsExtension : public TovixSingleton<WindowsExtension> {
public:
    bool AutoHideMouseCursor = false;
    float MouseCursorTime = 3;  // seconds

    void OnStart() override { timeLeft = MouseCursorTime; }
    void OnFrame() override;

private:
    float timeLeft = 0;
    Vector2 lastPosition{0};
};
