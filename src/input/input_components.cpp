#include "input/input_components.h"

#include "core/game_setting.h"
#include "engine/draw/screen.h"
#include "engine/input/input.h"
#include "engine/services/log.h"
#include "engine/ui/event_system.h"
#include "input/pad_links.h"

DESCRIBE(AndroidBackKeyHandler) {
    c.Base<Component>();
    c.Field("BackButtonAction", &AndroidBackKeyHandler::BackButtonAction);
    c.Operation("Init", &AndroidBackKeyHandler::Init);
}

DESCRIBE(SafeAreaPadding) {
    c.Base<Component>();
    c.Field("RectTransform", &SafeAreaPadding::RectTransform);
}

DESCRIBE(SimpleScrollRectMultiTouchFixer) {
    c.Base<Component>();
    c.Operation("SetMultiTouch", &SimpleScrollRectMultiTouchFixer::SetMultiTouch);
}

void ListButtonNavigationSetter::SettingVerticalNavigation(const std::vector<Ref<Button>>& buttons) {
    PadLinks::Column(PadLinks::Of(buttons));
}

void AndroidBackKeyHandler::OnFrame() {
    if ((GameSetting::IsTouchMode() || EmulationBackKey) && Input::BackPressed()) BackButtonAction.Raise();
}

void SafeAreaPadding::OnWake() {
    if (!RectTransform) return;
    RectTransform->SizeDelta = Vector2(0);
    RectTransform->AnchorMin = Vector2(0);
    RectTransform->AnchorMax = Vector2(1);
}

void SafeAreaPadding::OnFrame() {
    const Rect safe = Screen::SafeArea();
    if (!RectTransform || (safe.x == 0 && safe.y == 0)) return;
    RectTransform->SizeDelta = Vector2(0);
    RectTransform->AnchorMin = Vector2(safe.x, safe.y) / Screen::Size();
    RectTransform->AnchorMax = Vector2(safe.XMax(), safe.YMax()) / Screen::Size();
}

void SimpleScrollRectMultiTouchFixer::SetMultiTouch(bool enable) {
    if (std::exchange(Input::MultiTouch, enable) == enable) return;
    Log::Info("Set Input.multiTouchEnabled : {}", enable ? "True" : "False");
}

const Pointer* CustomStandaloneInputModule::GetPointData() {
    return EventSystem::Instance ? EventSystem::Instance->GetPointer() : nullptr;
}
