// A view that follows the story library's screen state, frame by frame.
#pragma once

#include "engine/objects/entity.h"
#include "ui/pages/app_browser_state.h"

class FloatingJoystick;
class TouchArea;

namespace Msg {
struct UpdateFrame;
}

struct GameViewState {
    bool Active = false;
    AppBrowserState State;  // what it asks of the screen's furniture while active
};

class IGameView {
public:
    // What all views share with the game manager.
    static inline Ref<TouchArea> touchArea_;  // below all screens
    static inline Ref<FloatingJoystick> joystick_;
    static inline int SelectNo = -1;  // what the player has picked; it goes to the library with each frame's input

    virtual ~IGameView() = default;
    virtual GameViewState& GetState() = 0;
    virtual void UpdateView(const Msg::UpdateFrame& frame) = 0;
};
