/*
 * Runs state machines whose states are shared objects found by name. StateManager builds the
 * machines and hands out clones; a StateSetter's change of state plays the animation and then lets
 * its clone swap states. BuildStateMachine must have run before GetStateMachine finds anything.
 */
#include "core/util/state_machine.h"

#include "engine/animation/animator.h"
#include "engine/objects/optional.h"
#include "engine/services/log.h"

DESCRIBE(StateManager) { c.Base<Component>(); }
DESCRIBE(StateSetter) {
    c.Base<Component>();
    Optional(c, "Ani", &StateSetter::Ani);
    c.Field("MyID", &StateSetter::MyID);
    c.Field("AutoStart", &StateSetter::AutoStart);
}

void StateMachine::AddState(const std::string& id, std::shared_ptr<State> state) {
    if (!state) return;
    if (!States.emplace(id, std::move(state)).second) Log::Warning("同じStateが存在する：{}", id);
}

void StateMachine::ChangeState(const std::string& id) {
    const auto next = States.find(id);
    if (!MyCharacter || next == States.end()) return;
    // The flag covers only the old state's PostUpdate and the swap; PreUpdate runs with it
    // cleared. Changing to the current state runs both again.
    MyCharacter->isChangingState = true;
    if (CurrentState) CurrentState->PostUpdate(*MyCharacter);
    CurrentState = next->second;
    MyCharacter->isChangingState = false;
    CurrentState->PreUpdate(*MyCharacter);
}

void StateMachine::UpdateState() {
    if (CurrentState && MyCharacter) CurrentState->Update(*MyCharacter);
}

std::shared_ptr<StateMachine> StateMachine::Clone() const {
    auto copy = std::make_shared<StateMachine>(ID);
    // CurrentState isn't copied, so the clone's first change calls no PostUpdate.
    copy->States = States;
    return copy;
}

void StateManager::BuildStateMachine() {
    if (BuildStateMachineAction) stateMachines = BuildStateMachineAction();
}

std::shared_ptr<StateMachine> StateManager::GetStateMachine(const std::string& id) const {
    const auto found = stateMachines.find(id.empty() ? "Main" : id);
    return found == stateMachines.end() ? nullptr : found->second->Clone();
}

std::shared_ptr<State> StateManager::CrateState(const std::string& className) {
    // A failed creation leaves an empty entry, so the next call tries again.
    auto& state = states[className];
    if (!state) state = Type::New<State>(className);
    return state;
}

void StateSetter::ChangeState(const std::string& id) {
    if (!MyStateMachine) return;
    PlayAnimation(id);
    // Set before the machine changes, so both states' hooks already see the new name.
    LastState = id;
    MyStateMachine->ChangeState(id);
}

void StateSetter::PlayAnimation(const std::string& id) {
    if (Ani) Ani->Play(id);
}
