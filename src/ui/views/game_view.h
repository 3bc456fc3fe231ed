// A view that follows the story library's screen state, frame by frame.
#pragma once

#include "engine/objects/entity.h"
#include "ui/pages/app_browser_state.h"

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
    static inline Ref<TouchArea> touchArea_;  // the game manager's, below all screens

    virtual ~IGameView() = default;
    virtual GameViewState& GetState() = 0;
    virtual void UpdateView(const Msg::UpdateFrame& frame) = 0;
};
