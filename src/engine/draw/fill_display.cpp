#include "engine/draw/fill_display.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <dlfcn.h>

void FillDisplay(SDL_Window* window) {
    SDL_SysWMinfo system;
    SDL_VERSION(&system.version);
    void* const library = dlopen("libX11.so.6", RTLD_LAZY | RTLD_NOLOAD);
    if (!library || !SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_X11) return;
    const auto nameAtom = reinterpret_cast<decltype(&XInternAtom)>(dlsym(library, "XInternAtom"));
    const auto ownerOf = reinterpret_cast<decltype(&XGetSelectionOwner)>(dlsym(library, "XGetSelectionOwner"));
    const auto place = reinterpret_cast<decltype(&XMoveResizeWindow)>(dlsym(library, "XMoveResizeWindow"));

    const auto& x11 = system.info.x11;
    const bool hasManager = ownerOf(x11.display, nameAtom(x11.display, "WM_S0", False)) != None;
    SDL_Rect display;
    if (hasManager || SDL_GetDisplayBounds(SDL_GetWindowDisplayIndex(window), &display) != 0) return;
    place(x11.display, x11.window, display.x, display.y, static_cast<unsigned>(display.w),
          static_cast<unsigned>(display.h));
}
