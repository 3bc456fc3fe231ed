// SDL leaves it to the window manager to make an X window as large as the display, and takes that for done. Where there
// is none, the picture would be larger than its window.
#pragma once

struct SDL_Window;

void FillDisplay(SDL_Window* window);  // with one that is full-screen
