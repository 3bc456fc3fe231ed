/*
 * Joins list buttons vertically through PadLinks, switches multi-touch on or off, and hands out
 * the event system's current pointer.
 */
#include "input/input_components.h"

#include "engine/input/input.h"
#include "engine/services/log.h"
#include "engine/ui/event_system.h"
#include "input/pad_links.h"

DESCRIBE(SimpleScrollRectMultiTouchFixer) {
    c.Base<Component>();
    c.Operation("SetMultiTouch", &SimpleScrollRectMultiTouchFixer::SetMultiTouch);
}

void ListButtonNavigationSetter::SettingVerticalNavigation(const std::vector<Ref<Button>>& buttons) {
    PadLinks::Column(PadLinks::Of(buttons));
}

void SimpleScrollRectMultiTouchFixer::SetMultiTouch(bool enable) {
    // The exchange stores the new value and returns the old one, so a call that changes nothing
    // isn't logged.
    if (std::exchange(Input::MultiTouch, enable) == enable) return;
    Log::Info("Set Input.multiTouchEnabled : {}", enable ? "True" : "False");
}

const Pointer* CustomStandaloneInputModule::GetPointData() {
    return EventSystem::Instance ? EventSystem::Instance->GetPointer() : nullptr;
}
