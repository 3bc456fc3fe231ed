/*
 * Builds the main object from type names and reads its progress from the log, then asks the state
 * manager for the remaining states by name.
 */
#include <gtest/gtest.h>

#include "core/util/state_machine.h"
#include "engine/objects/world.h"

// Its classes are known by name only, as a scene would know them.
TEST(IkuseiMain, EntersItsFirstStateAndRunsItEveryFrame) {
    std::vector<std::string> said;
    // The sink writes into a local list, so the former one has to be put back before the test
    // ends.
    const Log::Sink former = Log::SetSink([&](Log::Level, std::string_view line) { said.emplace_back(line); });
    // Created inactive, so that nothing starts before all four components are in place.
    Object& object = *Object::Create("Main", nullptr, false);
    for (const char* type : {"StateManager", "IkuseiMainSystem", "IkuseiMainState", "IkuseiMain"}) {
        object.Add(*Type::Find(type));
    }
    object.SetActive(true);
    World::Frame();
    World::Frame();
    World::Clear();
    Log::SetSink(former);
    // Two frames give two updates but one start.
    EXPECT_EQ(said, (std::vector<std::string>{"IkuseiMainInitialize", "State Start", "State Start update",
                                              "State Start update"}));
}

TEST(IkuseiMain, ItsOtherStatesCanBeMadeByName) {
    auto& manager = *Object::Create("Main")->Add<StateManager>();
    for (const char* state :
         {"OnTurnStart", "OnTurnAction", "OnTurnSpecialAction", "WaitForAnyAction", "OnTurnEnd", "OnGameEnd"}) {
        EXPECT_TRUE(manager.CrateState(std::string("IkuseiMain") + state)) << state;
    }
    World::Clear();
}
