// "gamepad in" plugs in a gamepad that does not exist, "gamepad out" pulls it out again, "gamepad 1" presses its button
// of that number for a moment. The game hears of it as of any other one.
#include <SDL.h>

#include "core/debug_command.h"
#include "core/util/promise_ex.h"
#include "core/util/text.h"
#include "debug/menu/conditions.h"
#include "engine/services/log.h"

namespace {

int device = -1;

void PlugIn() {
    SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");
    device = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                       SDL_CONTROLLER_BUTTON_MAX, 0);
    if (device < 0) Log::Warning("no gamepad: {}", SDL_GetError());
}

void Press(int button) {
    if (!Able(device >= 0, "no gamepad is plugged in")) return;
    const auto set = [button](bool down) {
        SDL_Joystick* pad = SDL_JoystickFromInstanceID(SDL_JoystickGetDeviceInstanceID(device));
        if (pad) SDL_JoystickSetVirtualButton(pad, button, down);
    };
    set(true);
    PromiseEx::Delay(0.1f).Then(nullptr, [set] { set(false); });
}

const DebugCommand gamepad("gamepad", [](const std::string& what) {
    if (what == "in") return PlugIn();
    if (what == "out") return void(SDL_JoystickDetachVirtual(std::exchange(device, -1)));
    const auto button = ParseNumber<int>(what);
    if (Able(button, "a gamepad goes in or out, or presses the button of a number")) Press(*button);
});

}  // namespace
