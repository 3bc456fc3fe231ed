/*
 * Shows the pad's state as text, and counts presses to try the stored preferences. In the first
 * scene, each recorded step reads sixteen inputs in a fixed order and adds one glyph per input to
 * its strip, and each frame prints the strips beside the inputs' names. In the second, the count
 * is loaded at the start and then lives in memory until Select stores it. Both write to the Text
 * on their own object, which must therefore have one.
 */
#include "debug/scenes/pad_tests.h"

#include <fmt/ranges.h>

#include "engine/draw/text.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "input/hid.h"
#include "save/prefs_formatter.h"

DESCRIBE(TestHidController) { c.Base<Component>(); }
DESCRIBE(TestPlayerSlot) { c.Base<Component>(); }

namespace {

using Axis = HidInputData::DATA_AXIS;
using Buttons = HidInputData::DATA_BUTTON;

// A full-width space, as wide as the other full-width signs, so that the strips keep their
// columns. It also stands for "nothing pressed" when UpdateCommandText looks for activity.
constexpr const char* Blank = "　";

struct Reading {
    const char* name;
    const char* glyph;
};

const char* Pressed(bool isPressed) { return isPressed ? "〇" : Blank; }

// Entry i feeds strips[i], so both arrays need the same length and the order must be the same at
// every call.
std::array<Reading, 16> ReadInputs() {
    const auto way = TestHidController::DirectionGlyph;
    const auto held = [](Buttons::ButtonBitEnum button) {
        return Pressed(HidController::HidInput.Button.Held(button));
    };
    return {{
        {"LS", way(Hid::LeftStick())},
        {"LB", Pressed(Hid::LeftStick().Button())},
        {"RS", way(Hid::RightStick())},
        {"RB", Pressed(Hid::RightStick().Button())},
        {"PA", way(Hid::Pad())},
        {"AR", way(Hid::Arrow())},
        {"BR", held(Buttons::Right)},
        {"BD", held(Buttons::Down)},
        {"BU", held(Buttons::Up)},
        {"BL", held(Buttons::Left)},
        {"L ", held(Buttons::L)},
        {"R ", held(Buttons::R)},
        {"ZL", held(Buttons::Zl)},
        {"ZR", held(Buttons::Zr)},
        {"Se", held(Buttons::Select)},
        {"St", held(Buttons::Start)},
    }};
}

std::string LineOf(const char* name, const Axis& axis) {
    return fmt::format("{} x:{:.3f} y:{:.3f}\n", name, axis.AxisX() + 0.0f, axis.AxisY() + 0.0f);  // + 0: no "-0.000"
}

}  // namespace

// ---- the gamepad

const char* TestHidController::DirectionGlyph(const Axis& axis) {
    constexpr const char* contradiction = "Ｅ";
    // From here on, at most one of left and right is set, so the diagonals below need not look for
    // the opposite side.
    if (axis.Left() && axis.Right()) return contradiction;
    if (axis.Up() && axis.Left()) return "↖";
    if (axis.Up() && axis.Right()) return "↗";
    if (axis.Up()) return axis.Down() ? contradiction : "↑";
    if (axis.Down()) return axis.Left() ? "↙" : axis.Right() ? "↘" : "↓";
    return axis.Left() ? "←" : axis.Right() ? "→" : Blank;
}

// The strips start full of blanks, so that each step can drop one glyph and add one while the
// length stays at 32. The forced update then records the first step without waiting for the timer.
void TestHidController::OnStart() {
    HidController::Instance->ReloadSetting();
    for (auto& strip : strips) strip.assign(StripLength, Blank);
    UpdateCommandText(true);
}

void TestHidController::UpdateCommandText(bool force) {
    const auto inputs = ReadInputs();
    // Comparing with a string_view compares the text of the glyphs, not their addresses.
    const bool isActive =
        std::ranges::any_of(inputs, [](const Reading& r) { return r.glyph != std::string_view(Blank); });
    timer += Time::Delta();
    // Any of the three reasons is enough to record. A button held for 32 frames fills its whole
    // strip, while an idle pad adds one blank after a second. Each recorded step starts that
    // second again.
    if (!force && !isActive && timer < AutoSkipTime) return;
    timer = 0;
    for (size_t i = 0; i < strips.size(); ++i) {
        strips[i].pop_front();
        strips[i].push_back(inputs[i].glyph);
    }
}

void TestHidController::OnFrame() {
    UpdateCommandText(false);
    std::string text = LineOf("LeftStick", Hid::LeftStick()) + LineOf("RightStick", Hid::RightStick()) +
                       LineOf("Pad", Hid::Pad()) + LineOf("Arrow", Hid::Arrow()) + '\n';
    // The inputs are read again only for their names; the glyphs come from the strips, which have
    // already moved on for this frame.
    for (size_t i = 0; const Reading& input : ReadInputs()) {
        text += fmt::format("{}:{}\n", input.name, fmt::join(strips[i++], ""));
    }
    Get<Text>()->SetText(std::move(text));
}

// ---- the preferences

void TestPlayerSlot::OnStart() { counter = PrefsFormatter::GetInt("counter", 0); }

void TestPlayerSlot::OnFrame() {
    const Buttons& buttons = HidController::HidInput.Button;
    // The order matters when buttons coincide: a press of Right is counted before Select stores
    // the number, and Start with Select deletes the file first and then stores 0.
    if (buttons.Pushed(Buttons::Right)) ++counter;
    if (buttons.Pushed(Buttons::Start)) {
        counter = 0;
        PlayerSlot::DeleteFile();
    }
    if (buttons.Pushed(Buttons::Select)) {
        PrefsFormatter::SetInt("counter", counter);
        PlayerSlot::Flush();
    }
    Get<Text>()->SetText(fmt::format("count:{0}\n", counter));
}
