// The program's window on the desktop, for runs of which several stand side by side. Without a window nothing happens.
#pragma once

#include <string>

class NativeWindow {
public:
    static void SetTitle(const std::string& title);
    static void SetPosition(int x, int y, int width, int height);  // pixels, from the desktop's upper left corner
};
