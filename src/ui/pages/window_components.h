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
