// A state machine for the course of a run. The turns are paced by the run's page, and no scene has this; of its
// states only the first can be reached.
#include "core/util/state_machine.h"

enum class IkuseiMainStates { IkuseiMainInitialize };

class IkuseiMain;
class IkuseiMainSystem : public BaseStateSystem<IkuseiMainSystem, IkuseiMainStates> {};
class IkuseiMainState : public BaseState<IkuseiMain, IkuseiMainStates> {};

class IkuseiMain : public Component {
public:
    // Looks up the state component on the same object and ties it to this owner and to the
    // system's state manager. Both that component and an IkuseiMainSystem instance have to exist
    // by then, as neither is checked.
    void OnStart() override {
        state = Get<IkuseiMainState>();
        state->Initial(this, IkuseiMainSystem::Instance->stateManager, state);
    }
    // Relies on OnStart having set the state.
    void OnFrame() override { state->UpdateState(); }

private:
    Ref<IkuseiMainState> state;
};

// Common base of the steps, so that each of them logs its start without code of its own.
class IkuseiMainStep : public State {
public:
    void PreUpdate(StateSetter&) override { Log::Info("State Start"); }
};

// The one step that also does something on Update: it writes a line each time.
class IkuseiMainInitialize : public IkuseiMainStep {
public:
    void Update(StateSetter&) override { Log::Info("State Start update"); }
};
// This step and those after it add nothing to what IkuseiMainStep gives them.
class IkuseiMainOnTurnStart : public IkuseiMainStep {};
class IkuseiMainOnTurnAction : public IkuseiMainStep {};
class IkuseiMainOnTurnSpecialAction : public IkuseiMainStep {};
class IkuseiMainWaitForAnyAction : public IkuseiMainStep {};
class IkuseiMainOnTurnEnd : public IkuseiMainStep {};
class IkuseiMainOnGameEnd : public IkuseiMainStep {};

DESCRIBE(IkuseiMain) { c.Base<Component>(); }
DESCRIBE(IkuseiMainSystem) { c.Base<Component>(); }
DESCRIBE(IkuseiMainState) { c.Base<StateSetter>(); }
// The steps name State as their base here, passing over IkuseiMainStep, which has no description
// of its own.
DESCRIBE(IkuseiMainInitialize) { c.Base<State>(); }
DESCRIBE(IkuseiMainOnTurnStart) { c.Base<State>(); }
DESCRIBE(IkuseiMainOnTurnAction) { c.Base<State>(); }
DESCRIBE(IkuseiMainOnTurnSpecialAction) { c.Base<State>(); }
DESCRIBE(IkuseiMainWaitForAnyAction) { c.Base<State>(); }
DESCRIBE(IkuseiMainOnTurnEnd) { c.Base<State>(); }
DESCRIBE(IkuseiMainOnGameEnd) { c.Base<State>(); }
