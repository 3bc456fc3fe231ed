// Parts of a view that have modes of their own. They are entered, run and left as a view's are.
#pragma once

#include "ui/views/base_game_view.h"

// Is told its mode.
template <class TMode>
class ModeMachineOld : public KinetorEx {
public:
    bool logEnabled = false;

    void UpdateGame(TMode next, const Msg::UpdateFrame& mes) {
        if (next != mode) {
            if (logEnabled) Log::Info("{0} enterMode: {1} > {2}", ClassName(), EnumName(mode), EnumName(next));
            exitMode(mode, mes);
            mode = next;
            enterMode(next, mes);
        }
        process(mode, mes);
    }

protected:
    virtual void enterMode(TMode next, const Msg::UpdateFrame& mes) {}
    virtual void process(TMode now, const Msg::UpdateFrame& mes) {}
    virtual void exitMode(TMode old, const Msg::UpdateFrame& mes) {}

    TMode mode{};
};

// Reads it from each frame of its view.
template <class TMode>
class ModeMachine : public ModeMachineOld<TMode>, public IGameUpdate {
public:
    void UpdateGame(const Msg::UpdateFrame& mes) override { ModeMachineOld<TMode>::UpdateGame(getMode(mes), mes); }

protected:
    virtual TMode getMode(const Msg::UpdateFrame& mes) = 0;
};
