// What the system tells the program as a whole. Each is raised once, at the beginning of a frame.
#pragma once

#include "engine/objects/event.h"

class Application {
public:
    static inline Event<> OnQuit;       // the last moment to store something
    static inline Event<> CouldQuit;    // for trials: in each frame, at the moment at which that would come
    static inline Event<bool> OnFocus;  // true: the window has the keyboard again
    static inline Event<bool> OnPause;  // true: hidden, false: shown again

    static void Quit();        // asks like the window's close button
    static bool IsQuitting();  // the main loop then ends with the frame
};
