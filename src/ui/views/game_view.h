// A view that follows the story library's screen state, frame by frame.
#pragma once

#include "ui/pages/app_browser_state.h"

namespace Msg {
struct UpdateFrame;
}

struct GameViewState {
    bool Active = false;
    AppBrowserState State;  // what it asks of the screen's furniture while active
};

class IGameView {
public:
    virtual ~IGameView() = default;
    virtual GameViewState& GetState() = 0;
    virtual void UpdateView(const Msg::UpdateFrame& frame) = 0;
};
