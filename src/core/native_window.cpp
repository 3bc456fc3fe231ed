/*
 * Both methods ask Screen for the window on each call; position goes straight to SDL, the size
 * through Screen.
 */
#include "core/native_window.h"

#include <SDL.h>

#include "engine/draw/screen.h"

void NativeWindow::SetTitle(const std::string& title) {
    if (Screen::Window()) SDL_SetWindowTitle(Screen::Window(), title.c_str());
}

void NativeWindow::SetPosition(int x, int y, int width, int height) {
    if (!Screen::Window()) return;
    SDL_SetWindowPosition(Screen::Window(), x, y);
    Screen::SetWindowSize(width, height);
}
