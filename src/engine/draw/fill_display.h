// SDL leaves the size of a full-screen X window to the window manager, and takes it for done. Where there is none, the
// picture would be larger than its window, and stay as large as the display afterwards.
#pragma once

struct SDL_Window;

void FillDisplay(SDL_Window* window);                          // with one that is full-screen
void LeaveDisplay(SDL_Window* window, int width, int height);  // with one that was
