/*
 * Lays a message, a count of seconds and a gamepad for fingers over the game. The message is put
 * together late in a step from strings that commands fill, while the count runs as a routine until
 * its flag falls. The gamepad listens for the end of HidController's read, because its presses
 * have to be added to input that is already there.
 */
#include "debug/tools/overlays.h"

#include "core/debug_command.h"
#include "core/game_setting.h"
#include "core/util/util.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "input/hid.h"
#include "input/touch_area.h"

DESCRIBE(DebugMessage) {
    c.Base<Component>();
    c.Field("Label", &DebugMessage::Label);
    c.Field("isShow", &DebugMessage::isShow);
}

DESCRIBE(DebugText) {
    c.Base<Component>();
    c.Field("Text", &DebugText::Text);
}

DESCRIBE(DebugVirtualPad) {
    c.Base<Component>();
    c.Field("AnalogPads", &DebugVirtualPad::AnalogPads);
    // Belongs to the class and not to an object, so it can be set before any pad has been made.
    c.Static("ShownAtStart", &DebugVirtualPad::ShownAtStart);
}

// Not among the modals: there the game would take it for a window that waits for an answer.
void PutAmongOverlays(Object& overlay) {
    overlay.SetParent(DebugMenu::Instance->Overlays);
    overlay.SetActive(true);
}

// ---- the message

void DebugMessage::OnWake() {
    // The first one stays: a second removes itself and leaves Instance alone.
    if (Instance) return DestroyNow(this);
    Instance = this;
}

// The strings are kept while the label is off, so lines logged in the meantime appear once it is
// shown.
void DebugMessage::OnLateStep() {
    constexpr size_t ruleLength = 39;
    Label->SetSwitchedOn(isShow);
    if (isShow) Label->SetText(debugText + '\n' + std::string(ruleLength, '-') + '\n' + debugLog);
}

// ---- the seconds

void DebugText::OnStart() { Text->SetSwitchedOn(IsShowing); }

// The flag must be up before the routine starts, since its loop tests it first.
void DebugText::StartShowing() {
    IsShowing = true;
    StartRoutine(UpdateProcess());
}

// Shows 1 at once, 2 after one second and 3 after two. If the flag falls at 2.3 seconds, the 3
// stays until the wait ends at 3 seconds, and then the text goes.
Routine DebugText::UpdateProcess() {
    Text->SetSwitchedOn(true);
    for (int count = 1; IsShowing; ++count) {
        Text->SetText(std::to_string(count));
        co_await Seconds(1);
    }
    Text->SetSwitchedOn(false);
}

// ---- the gamepad

namespace {

using Axis = HidInputData::DATA_AXIS;
using Buttons = HidInputData::DATA_BUTTON;

// Keys 4 to 7 set direction bits of the pad, the others buttons. A number outside 0 to 13 does
// nothing.
void Push(int id) {
    Buttons& buttons = HidController::HidInput.Button;
    switch (id) {
        case 0: return buttons.Set(Buttons::Right, true);
        case 1: return buttons.Set(Buttons::Up, true);
        case 2: return buttons.Set(Buttons::Left, true);
        case 3: return buttons.Set(Buttons::Down, true);
        case 4: return Hid::Pad().Set(Axis::BitDown, true);
        case 5: return Hid::Pad().Set(Axis::BitLeft, true);
        case 6: return Hid::Pad().Set(Axis::BitRight, true);
        case 7: return Hid::Pad().Set(Axis::BitUp, true);
        case 8: return buttons.Set(Buttons::L, true);
        case 9: return buttons.Set(Buttons::R, true);
        case 10: return buttons.Set(Buttons::Zl, true);
        case 11: return buttons.Set(Buttons::Zr, true);
        case 12: return buttons.Set(Buttons::Select, true);
        case 13: return buttons.Set(Buttons::Start, true);
    }
}

// A distance of 60 gives 0.5, and one of 300 is cut to 1. Each axis is cut by itself, so {120,
// 120} gives {1, 1}. An area that isn't touched leaves the stick as the real gamepad set it.
void Tilt(Axis& stick, const TouchArea& area) {
    constexpr float reach = 120;
    if (area.Pushing) stick.SetAxis(glm::clamp(area.CurrentPosition / reach, -1.0f, 1.0f));
}

}  // namespace

void DebugVirtualPad::OnWake() {
    buttons = GetObject().GetAll<TouchArea>(true);
    // Touch areas with other names are no keys and must not reach GetId and Push.
    std::erase_if(buttons, [](const auto& area) { return !area->GetObject().Name.starts_with("Button"); });
    afterRead = HidController::AfterRead.Add(this, [this] { GameUpdate(); });
}

// The listener holds this object's address, so it must not outlive it.
void DebugVirtualPad::OnDestroy() { HidController::AfterRead.Remove(afterRead); }

void DebugVirtualPad::GameUpdate() {
    // The call comes from the listener, so a pad that is off has to hold itself back.
    if (!IsEnabled()) return;
    for (const auto& area : buttons) {
        area->Get<Image>()->Color = area->Pushing ? Color{1, 0, 0, 1} : Color::White();
        if (area->Pushing) Push(Util::GetId(area->GetObject()));
    }
    // AnalogPads needs two entries; at() throws if one is absent.
    Tilt(Hid::LeftStick(), *AnalogPads.at(0));
    Tilt(Hid::RightStick(), *AnalogPads.at(1));
}

// ---- commands

namespace {

// The library's line is renewed before the flag flips, so it is up to date when the message
// appears.
void ToggleMessage() {
    if (!Able(DebugMessage::Instance, "there is no message overlay")) return;
    DebugMessage& overlay = *DebugMessage::Instance;
    const std::string& library = GameSetting::StoryLibrary;
    overlay.AddMessage("Story library: " + (library.empty() ? "the one beside the program" : library));
    overlay.isShow = !overlay.isShow;
}

void AddToMessage(const std::string& line) {
    if (DebugMessage::Instance) DebugMessage::Instance->AddLog(line);
}

const DebugCommand commands[] = {
    {"message", AddToMessage},
    {"ToggleDebugMessage", ToggleMessage},
    {"ToggleVirtualPad", OnlyIf(HasContent, DebugVirtualPad::Toggle)},
};

}  // namespace
