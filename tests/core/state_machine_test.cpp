// State machines made from an enumeration.
#include "core/util/state_machine.h"

#include <gtest/gtest.h>

#include "engine/objects/world.h"
#include "tests/caught_log.h"

namespace {
std::vector<std::string> told;
}

enum class LampStates { LampDark, LampLit, LampBroken };  // LampBroken has no class

class LampSystem : public BaseStateSystem<LampSystem, LampStates> {};
class Lamp : public BaseState<Lamp, LampStates> {};
DESCRIBE(LampSystem) { c.Base<Component>(); }
DESCRIBE(Lamp) { c.Base<StateSetter>(); }

class LampDark : public State {
    void PreUpdate(StateSetter&) override { told.push_back("dark"); }
    // The flag shows whether the old state is left while the change is still under way; a "?"
    // would mean that it isn't.
    void PostUpdate(StateSetter& lamp) override { told.push_back(lamp.isChangingState ? "leaves dark" : "?"); }
};
class LampLit : public State {
    void PreUpdate(StateSetter&) override { told.push_back("lit"); }
    void Update(StateSetter&) override { told.push_back("shines"); }
};
// States are looked up by class name, so these names have to match the constants of LampStates.
DESCRIBE(LampDark) { c.Base<State>(); }
DESCRIBE(LampLit) { c.Base<State>(); }

TEST(StateMachine, EachHolderHasItsOwnStateFromSharedObjects) {
    // The family is switched on only after both components are on it, so neither wakes without the
    // other.
    Object& family = *Object::Create("family", nullptr, false);
    family.Add<StateManager>();
    family.Add<LampSystem>();
    family.SetActive(true);
    Lamp& first = *Object::Create("first")->Add<Lamp>();
    Lamp& second = *Object::Create("second")->Add<Lamp>();
    const auto manager = LampSystem::Instance->stateManager;
    first.Initial(&first, manager, &first);
    second.Initial(&second, manager, &second);
    // Drops what the two starts told, so that only the changes below count.
    told.clear();

    // Changing leaves the old state and enters the new one at once. Of the updates, only the first
    // lamp's tells something, since LampDark has no Update of its own.
    first.ChangeState(LampStates::LampLit);
    first.UpdateState();
    second.UpdateState();
    EXPECT_EQ(told, (std::vector<std::string>{"leaves dark", "lit", "shines"}));
    // Both machines hold the same state objects; which one is current belongs to each machine.
    EXPECT_EQ(first.MyStateMachine->States, second.MyStateMachine->States);

    told.clear();
    first.ChangeState(LampStates::LampBroken);  // the request is kept, the state stays
    first.UpdateState();
    EXPECT_EQ(first.LastState, "LampBroken");
    EXPECT_EQ(told, std::vector<std::string>{"shines"});

    told.clear();
    // The list of states is each machine's own, so removing one here doesn't take it from the
    // second lamp.
    first.MyStateMachine->RemoveState("LampDark");
    first.ChangeState(LampStates::LampDark);
    second.ChangeState(LampStates::LampDark);
    EXPECT_EQ(told, (std::vector<std::string>{"leaves dark", "dark"})) << "only the second still has that state";
    World::Clear();
}

TEST(StateMachine, ACapsuleMachineKnowsAllStagesOfATurn) {
    Object& machine = *Object::Create("Machine");
    machine.Add(*Type::Find("Gacha"));
    // Info level is needed, as the states report their start there.
    CaughtLog log(Log::Level::Info);
    World::Frame();
    EXPECT_EQ(log.Take(), (CaughtLog::Lines{"GachaInitialize", "GachaState Start"}));

    // Asked for by its base type, since the test knows the machine only by name.
    const auto holder = machine.Get<StateSetter>();
    EXPECT_EQ(holder->MyStateMachine->States.size(), 7u);
    holder->ChangeState("GachaPutCoin");
    EXPECT_EQ(log.Take(), CaughtLog::Lines{"State Start"});
    World::Clear();
}
