/*
 * Raises an action when the back key is pressed, and fits a rectangle's anchors to the screen's
 * safe area frame by frame.
 */
#include "input/unused/device_components.h"

#include "core/game_setting.h"
#include "engine/draw/screen.h"
#include "engine/input/input.h"

DESCRIBE(AndroidBackKeyHandler) {
    c.Base<Component>();
    c.Static("EmulationBackKey", &AndroidBackKeyHandler::EmulationBackKey);
    c.Field("BackButtonAction", &AndroidBackKeyHandler::BackButtonAction);
    c.Operation("Init", &AndroidBackKeyHandler::Init);
}

DESCRIBE(SafeAreaPadding) {
    c.Base<Component>();
    c.Field("RectTransform", &SafeAreaPadding::RectTransform);
}

void AndroidBackKeyHandler::OnFrame() {
    if ((GameSetting::IsTouchMode() || EmulationBackKey) && Input::BackPressed()) BackButtonAction.Raise();
}

void SafeAreaPadding::OnWake() {
    if (!RectTransform) return;
    RectTransform->SizeDelta = Vector2(0);
    // Spans the full anchor range until a safe area with an offset is reported.
    RectTransform->AnchorMin = Vector2(0);
    RectTransform->AnchorMax = Vector2(1);
}

void SafeAreaPadding::OnFrame() {
    const Rect safe = Screen::SafeArea();
    if (!RectTransform || (safe.x == 0 && safe.y == 0)) return;
    RectTransform->SizeDelta = Vector2(0);
    // Anchors are fractions of the screen: a safe x of 100 on a width of 2000 gives 0.05.
    RectTransform->AnchorMin = Vector2(safe.x, safe.y) / Screen::Size();
    RectTransform->AnchorMax = Vector2(safe.XMax(), safe.YMax()) / Screen::Size();
}
