/*
 * Moves and sizes an X11 window straight through Xlib when no window manager runs. Both entry
 * points work out a rectangle from the bounds of the display that the window is on and hand it to
 * Place. Place does nothing on other video systems, for an empty rectangle, or where a manager
 * answers.
 */
#include "engine/draw/fill_display.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <dlfcn.h>

namespace {

SDL_Rect DisplayOf(SDL_Window* window) {
    SDL_Rect display{};
    SDL_GetDisplayBounds(SDL_GetWindowDisplayIndex(window), &display);
    return display;
}

// SDL asks for a manager in the same way.
bool HasManager(void* library, Display* display) {
    const auto nameAtom = reinterpret_cast<decltype(&XInternAtom)>(dlsym(library, "XInternAtom"));
    const auto read = reinterpret_cast<decltype(&XGetWindowProperty)>(dlsym(library, "XGetWindowProperty"));
    const auto free = reinterpret_cast<decltype(&XFree)>(dlsym(library, "XFree"));
    Atom kind = None;
    int bits = 0;
    unsigned long count = 0, rest = 0;
    unsigned char* value = nullptr;
    read(display, DefaultRootWindow(display), nameAtom(display, "_NET_SUPPORTING_WM_CHECK", False), 0, 1, False,
         AnyPropertyType, &kind, &bits, &count, &rest, &value);
    if (value) free(value);
    // Xlib sets the type to None when the root window lacks the property, so the value itself
    // needn't be looked at.
    return kind != None;
}

void Place(SDL_Window* window, const SDL_Rect& place) {
    SDL_SysWMinfo system;
    // SDL reads this version to learn the layout of the struct, so it must be set before
    // SDL_GetWindowWMInfo.
    SDL_VERSION(&system.version);
    // RTLD_NOLOAD gives a handle only if the library is already in the process, so nothing is
    // loaded where X isn't in use.
    void* const library = dlopen("libX11.so.6", RTLD_LAZY | RTLD_NOLOAD);
    if (!library || !SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_X11) return;
    const auto& x11 = system.info.x11;
    if (place.w <= 0 || place.h <= 0 || HasManager(library, x11.display)) return;
    const auto resize = reinterpret_cast<decltype(&XMoveResizeWindow)>(dlsym(library, "XMoveResizeWindow"));
    resize(x11.display, x11.window, place.x, place.y, unsigned(place.w), unsigned(place.h));
}

}  // namespace

void FillDisplay(SDL_Window* window) { Place(window, DisplayOf(window)); }

void LeaveDisplay(SDL_Window* window, int width, int height) {
    const SDL_Rect display = DisplayOf(window);
    // Centred: 1280 x 720 on a 1920 x 1080 display at 0, 0 goes to 320, 180. Adding display.x and
    // display.y keeps it on its own monitor.
    Place(window, {display.x + (display.w - width) / 2, display.y + (display.h - height) / 2, width, height});
}
