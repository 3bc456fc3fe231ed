// "call TalentPlanGame.DoSleepAction": does what a button with that binding would, for operations that have none yet.
#include "debug/menu/conditions.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"

namespace {

const DebugCommand call("call", [](const std::string& binding) {
    const auto components = World::FindAll<Component>();
    const size_t dot = binding.find('.');
    const auto found = std::ranges::find(components, binding.substr(0, dot), [](auto& it) { return it->ClassName(); });
    if (!Able(found != components.end(), "no active component has this class")) return;
    Component& component = **found;
    const Operation* operation = component.GetType().FindOperation(binding.substr(dot + 1));
    if (!Able(operation && operation->kind == ArgumentKind::None, "it has no such plain operation")) return;
    component.StartRoutine(operation->call(dynamic_cast<void*>(&component), {}));
});

}  // namespace
