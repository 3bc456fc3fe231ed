// State machines built from enumerations: each value's name is also the name of its state's class.
#pragma once

#include <map>
#include <memory>
#include <string>

#include "core/util/singleton.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"

class Animator;
class StateMachine;

// What many screens share: a state acts on its holder and keeps nothing of its own between two holders.
class StateSetter;
class State {
public:
    virtual ~State() = default;
    virtual void PreUpdate(StateSetter& holder) {}
    virtual void Update(StateSetter& holder) {}
    virtual void PostUpdate(StateSetter& holder) {}
};

class StateMachine {
public:
    std::string ID;
    std::map<std::string, std::shared_ptr<State>> States;
    std::shared_ptr<State> CurrentState;
    Ref<StateSetter> MyCharacter;

    explicit StateMachine(std::string id = "") : ID(id.empty() ? "Main" : std::move(id)) {}

    void BindCharacter(Ref<StateSetter> character) { MyCharacter = std::move(character); }
    void AddState(const std::string& id, std::shared_ptr<State> state);
    void RemoveState(const std::string& id) { States.erase(id); }
    void ChangeState(const std::string& id);
    void UpdateState();
    std::shared_ptr<StateMachine> Clone() const;  // the same state objects, no holder
};

// The machines of one family, and the state objects that their holders share.
class StateManager : public Component {
public:
    using Machines = std::map<std::string, std::shared_ptr<StateMachine>>;
    std::function<Machines()> BuildStateMachineAction;

    void Initial(std::function<Machines()> build) { BuildStateMachineAction = std::move(build); }
    void BuildStateMachine();
    std::shared_ptr<StateMachine> GetStateMachine(const std::string& id) const;  // a holder's own copy
    std::shared_ptr<State> CrateState(const std::string& className);             // none for an unknown class

private:
    Machines stateMachines;
    std::map<std::string, std::shared_ptr<State>> states;
};

// Whoever has a state: holds its copy of the machine and shows the animation that is named like the state.
class StateSetter : public Component {
public:
    Ref<Animator> Ani;
    std::string MyID;
    std::string LastState;
    bool AutoStart = true;
    bool isChangingState = false;
    std::shared_ptr<StateMachine> MyStateMachine;

    void ChangeState(const std::string& id);
    virtual void PlayAnimation(const std::string& id);
    void OnDestroy() override { MyStateMachine = nullptr; }
};

// The family of an enumeration's states, beside a StateManager on the same object.
template <class TSystem, class TStates>
class BaseStateSystem : public Component {
public:
    static inline Ref<TSystem> Instance;
    Ref<StateManager> stateManager;

    void OnWake() override {
        Instance = Get<TSystem>();
        stateManager = Get<StateManager>();
        stateManager->Initial([manager = stateManager] {
            auto machine = std::make_shared<StateMachine>();
            for (const auto name : EnumNames<TStates>()) {
                if (name.empty()) continue;
                machine->AddState(std::string(name), manager->CrateState(std::string(name)));
            }
            return StateManager::Machines{{"Main", machine}};
        });
        stateManager->BuildStateMachine();
    }
};

template <class TTarget, class TStates>
class BaseState : public StateSetter {
public:
    TStates InitialStateID{};
    Ref<TTarget> host;

    void Initial(Ref<TTarget> target, Ref<StateManager> manager, Ref<StateSetter> setter) {
        host = std::move(target);
        MyStateMachine = manager->GetStateMachine("");
        if (MyStateMachine) MyStateMachine->BindCharacter(std::move(setter));
        if (AutoStart) ChangeState(InitialStateID);
    }
    void UpdateState() {
        if (MyStateMachine) MyStateMachine->UpdateState();
    }
    void ChangeState(TStates target) {
        Log::Info("{}", EnumName(target));
        StateSetter::ChangeState(std::string(EnumName(target)));
    }
};
