/*
 * Sets up a state machine on the object of a capsule machine and updates it once a frame.
 * `OnStart` adds the manager, the system and the state component, then joins them, and `OnFrame`
 * drives the state from there. The stages themselves do nothing but write a line to the log.
 */
#include "game/gacha/machines/gacha.h"

#include "core/util/state_machine.h"

// Each value has a stage class of the same name below.
enum class GachaStates {
    GachaInitialize,
    GachaMenu,
    GachaStartGacha,
    GachaPutCoin,
    GachaTurnHandle,
    GachaShowResult,
    GachaEndGacha,
};

class GachaSystem : public BaseStateSystem<GachaSystem, GachaStates> {};
class GachaState : public BaseState<Gacha, GachaStates> {};

class GachaInitialize : public State {
public:
    void PreUpdate(StateSetter&) override { Log::Info("GachaState Start"); }
};

// Shared by all the stages after the first, which logs a line of its own.
class GachaStep : public State {
public:
    void PreUpdate(StateSetter&) override { Log::Info("State Start"); }
};
class GachaMenu : public GachaStep {};
class GachaStartGacha : public GachaStep {};
class GachaPutCoin : public GachaStep {};
class GachaTurnHandle : public GachaStep {};
class GachaShowResult : public GachaStep {};
class GachaEndGacha : public GachaStep {};

DESCRIBE(Gacha) {
    c.Base<Component>();
    c.Field("GachaMachine", &Gacha::GachaMachine);
}
DESCRIBE(GachaSystem) { c.Base<Component>(); }
DESCRIBE(GachaState) { c.Base<StateSetter>(); }
DESCRIBE(GachaInitialize) { c.Base<State>(); }
DESCRIBE(GachaMenu) { c.Base<State>(); }
DESCRIBE(GachaStartGacha) { c.Base<State>(); }
DESCRIBE(GachaPutCoin) { c.Base<State>(); }
DESCRIBE(GachaTurnHandle) { c.Base<State>(); }
DESCRIBE(GachaShowResult) { c.Base<State>(); }
DESCRIBE(GachaEndGacha) { c.Base<State>(); }

// The manager and the state must both exist before `Initial` ties them to this machine. `OnFrame`
// relies on `state` being set here.
void Gacha::OnStart() {
    const auto manager = GetObject().Add<StateManager>();
    GetObject().Add<GachaSystem>();
    state = GetObject().Add<GachaState>();
    state->Initial(this, manager, state);
}

void Gacha::OnFrame() { state->UpdateState(); }
