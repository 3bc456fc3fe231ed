#include "engine/objects/component.h"

#include "engine/objects/type.h"
#include "engine/objects/world.h"

DESCRIBE(Component) { c.Field("Enabled", &Component::switchedOn, &Component::SetSwitchedOn); }

const std::string& Component::ClassName() const { return type->name; }

void Component::SetSwitchedOn(bool on) {
    switchedOn = on;
    World::UpdateEnabled(*this);
}

RoutineHandle Component::StartRoutine(Routine routine) { return RoutineQueue::Start(this, std::move(routine)); }

void Component::StopRoutines() { RoutineQueue::StopAll(this); }

void Component::WakeNow() { World::Wake(*this); }
