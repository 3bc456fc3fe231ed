// What gives an object its behaviour. The engine calls the steps below; a class overrides those it needs.
#pragma once

#include <string>

#include "engine/objects/entity.h"
#include "engine/objects/routine.h"

class Object;
class Type;
template <class T>
class Class;

class Component : public Entity {
public:
    Object& GetObject() const { return *object; }
    template <class T>
    Ref<T> Get() const;  // another part of the same object
    const Type& GetType() const { return *type; }
    const std::string& ClassName() const;

    bool IsSwitchedOn() const { return switchedOn; }
    void SetSwitchedOn(bool on);
    bool IsEnabled() const { return enabled; }  // switched on, and its object is active

    RoutineHandle StartRoutine(Routine routine);
    void StopRoutines();

    // Once, when the object is first active, also if the component itself is switched off.
    virtual void OnWake() {}
    // Whenever "switched on and its object active" changes.
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    // Once, after the first enable, before the first other step.
    virtual void OnStart() {}
    virtual void OnFixedStep() {}
    virtual void OnFrame() {}
    virtual void OnLateStep() {}
    // Once, at destruction, if it woke.
    virtual void OnDestroy() {}

    // Runs the wake step early; the engine then does not run it again.
    void WakeNow();

private:
    friend class Object;
    friend class World;
    friend void Describe(Class<Component>&);

    Object* object = nullptr;
    const Type* type = nullptr;
    bool switchedOn = true;
    bool woken = false, enabled = false, started = false;
};
