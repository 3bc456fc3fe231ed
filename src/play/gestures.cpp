/*
 * Feeds made-up mouse, key and window input to the game and runs frames so that it takes effect.
 * Time is the game's unscaled clock, and it passes only through the frames run here. An unknown
 * button or window deed raises an error.
 */
#include "play/gestures.h"

#include <SDL.h>

#include <cstdio>
#include <stdexcept>

#include "engine/draw/screen.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"

namespace Gestures {

void Sleep(double seconds) {
    // Zero seconds run no frame at all, so callers that need one ask for it themselves.
    for (const double end = Time::Unscaled() + seconds; Time::Unscaled() < end;) World::Frame();
}

void Drag(Vector2 from, Vector2 by, double secondsHeld) {
    constexpr int steps = 12;
    Input::InjectMouse(from);
    World::Frame();
    Input::InjectMouseButton(0, true);
    World::Frame();
    Sleep(secondsHeld);
    // Each step has a frame of its own: a `by` of (120, 0) moves 10 pixels a frame. A zero `by`
    // skips the loop, which makes the gesture a tap.
    for (int i = 1; i <= steps && by != Vector2(0); ++i) {
        Input::InjectMouse(from + by * (float(i) / steps));
        World::Frame();
    }
    Input::InjectMouseButton(0, false);
    World::Frame();
    World::Frame();  // what it called has begun
}

void Press(const std::string& name, double seconds) {
    // A key of that name, in upper or lower case, goes before a button. An unknown button shows
    // only after a frame, when ButtonHeld still denies it.
    const auto key = EnumValueAnyCase<Key>(name);
    const auto hold = [&](bool down) { key ? Input::InjectKey(*key, down) : Input::InjectButton(name, down); };
    hold(true);
    World::Frame();
    if (!key && !Input::ButtonHeld(name)) throw std::runtime_error("there is no key or button " + name);
    Sleep(seconds);
    hold(false);
    World::Frame();
    World::Frame();
}

void Window(const std::string& deed) {
    SDL_Window* const window = Screen::IsHeadless() ? nullptr : Screen::Window();
    // Without a window, and for its close button, the system's word alone must do.
    const auto tell = [&](SDL_WindowEventID what) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = what;
        event.window.windowID = window ? SDL_GetWindowID(window) : 0;
        SDL_PushEvent(&event);
    };
    if (deed == "close") {
        tell(SDL_WINDOWEVENT_CLOSE);
    } else if (deed == "hide") {
        window ? SDL_HideWindow(window) : tell(SDL_WINDOWEVENT_HIDDEN);
    } else if (deed == "show") {
        window ? SDL_ShowWindow(window) : tell(SDL_WINDOWEVENT_SHOWN);
    } else {
        int width = 0, height = 0;
        // Both numbers must be read: "1280x" fills only the width and raises the error.
        if (std::sscanf(deed.c_str(), "%dx%d", &width, &height) != 2) {
            throw std::runtime_error("a window can close, hide, show, or have a size like 1280x720");
        }
        Screen::SetWindowSize(width, height);
    }
    World::Frame();
}

}  // namespace Gestures
