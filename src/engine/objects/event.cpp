#include "engine/objects/event.h"

#include "engine/objects/promise.h"
#include "engine/objects/run_surely.h"
#include "engine/objects/world.h"

static ArgumentKind KindOf(const Data& with) {
    if (with.IsNumber()) return ArgumentKind::Number;
    if (with.IsBool()) return ArgumentKind::Bool;
    return with.IsText() ? ArgumentKind::Text : ArgumentKind::Entity;
}

static bool TryToRun(const Binding& binding, const Argument& value) {
    if (!binding.Target) return true;
    Entity& target = *binding.Target;
    const Pin pin(&target);  // the call may destroy it
    const bool constant = binding.With.index() != 0;
    bool went = false;
    Guarded(target, [&] {
        Routine routine = CallByName(target, binding.Call, constant ? binding.With : value);
        went = true;
        if (!routine) return;
        if (auto* component = dynamic_cast<Component*>(binding.Target.Get()))
            component->StartRoutine(std::move(routine));
    });
    return went;
}

void Binding::Run(const Argument& value) const { TryToRun(*this, value); }

static Routine RunInTheNextFrame(Binding binding) {
    co_await NextFrame();
    binding.Run({});
}

void RunSurely(const Binding& binding) {
    if (TryToRun(binding, {})) return;
    if (auto* component = dynamic_cast<Component*>(binding.Target.Get()))
        component->StartRoutine(RunInTheNextFrame(binding));
}

void Value<Binding>::Read(Binding& binding, const Data& data, Links& links) {
    binding.Target = links.FindEntity(data["target"]);
    binding.Call = data["call"].Text();
    binding.With = {};
    if (!binding.Target) throw DataError("a binding needs a target");
    const Data* with = data.Find("with");
    const Type& type = Type::Of(*binding.Target);
    const ArgumentKind kind = with ? KindOf(*with) : ArgumentKind::None;
    const Operation* operation = type.FindOperation(binding.Call, kind);
    if (!operation) throw DataError(type.name + " has no operation " + binding.Call);
    if (!with) return;
    switch (operation->kind) {
        case ArgumentKind::None: throw DataError(type.name + "." + binding.Call + " takes nothing");
        case ArgumentKind::Bool: binding.With = with->Bool(); break;
        case ArgumentKind::Number: binding.With = with->Number(); break;
        case ArgumentKind::Text: binding.With = with->Text(); break;
        case ArgumentKind::Enum: {
            operation->argumentType->read(operation->argumentType->make().get(), *with, links);  // a known value?
            if (with->IsText()) {
                binding.With = with->Text();
            } else {
                binding.With = with->Integer();
            }
            break;
        }
        case ArgumentKind::Entity: binding.With = Ref<Entity>(links.FindEntity(*with)); break;
        case ArgumentKind::Asset: binding.With = links.FindAsset(operation->argumentType->name, with->Text()); break;
    }
}

void Value<Binding>::Copy(Binding& to, const Binding& from) {
    to = from;
    CopyValue(to.Target, from.Target);
    if (const auto* entity = std::get_if<Ref<Entity>>(&from.With)) CopyValue(std::get<Ref<Entity>>(to.With), *entity);
}

bool detail::LacksArgument(const Binding& binding) {
    const Operation* operation = Type::Of(*binding.Target).FindOperation(binding.Call, ArgumentKind::None);
    return binding.With.index() == 0 && operation->kind != ArgumentKind::None;
}

void detail::LogListenerError() { Log::Error("listener: {}", MessageOf(std::current_exception())); }
