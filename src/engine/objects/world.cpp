/*
 * Carries objects and components from creation to the freeing of their memory. A component is
 * woken once, then enabled, which puts it into the lists of its steps and queues its start; steps
 * reach it only when it is both enabled and started. Removal runs the last steps, unlinks the
 * entity and moves it to `dead`, from where DestroyPending frees it once no pin holds it. The
 * lists below are shared by all of this, and any step may change them, so loops that run steps
 * work on copies or look again at each turn.
 */
#include "engine/objects/world.h"

#include <algorithm>

#include "engine/objects/promise.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"

namespace {

constexpr double fixedStep = 0.02;

struct Doomed {
    Ref<Entity> entity;
    double time;
};

// Plain pointers: an object must leave this list before its memory goes, which Remove sees to.
std::vector<Object*> roots;
std::vector<Component*> stepping[3];  // enabled components with that step, in the order in which they run
// May name a component twice, when it was enabled again before its start; RunStarts skips the
// second.
std::vector<Ref<Component>> toStart;
std::vector<Doomed> doomed;

// Destroyed. The memory goes at the end of a frame in which nothing pins it; that of a component keeps its object's.
struct Dead {
    Entity* entity;
    Pin object;
    // Kept when an entry has to wait for another round, so LongPinned can tell for how long it has
    // been held.
    double since = Time::Now();
};
std::vector<Dead> dead;
std::vector<const Object*> going;    // the tops of trees whose destroy steps are running
std::vector<Ref<Object>> goingNext;  // ancestors that these steps destroy: they follow at once

// Time that has passed but doesn't fill a fixed step yet.
double fixedTime = 0;

// The lower order runs first, and the Id decides between equals. UpdateEnabled uses this order to
// find a component again, so neither may change while the component is in a list.
bool RunsBefore(const Component* a, const Component* b, int step) {
    const int first = a->GetType().order[step], second = b->GetType().order[step];
    return first != second ? first < second : a->Id() < b->Id();
}

template <class Visit>
void ForTree(Object& object, const Visit& visit) {
    visit(object);
    // The number of children is read anew each round. Inactive objects are visited too, unlike in
    // CollectActive.
    for (size_t i = 0; i < object.PeekChildren().size(); ++i) ForTree(*object.PeekChildren()[i], visit);
}

// The object and all that is active with it, parents first. References, because steps may change the tree.
void CollectActive(Object& object, std::vector<Ref<Object>>& tree) {
    // The top goes in whatever its own state, because Deactivate runs when it is no longer active.
    tree.push_back(&object);
    for (Object* child : object.PeekChildren()) {
        if (child->ActiveSelf()) CollectActive(*child, tree);
    }
}

// Nothing wakes any more in what is being destroyed, and nothing comes or goes.
bool IsGoing(const Object& object) {
    return object.IsDestroyed() || std::ranges::any_of(going, [&](auto* top) { return object.IsBelow(*top); });
}

void NeedWhole(const Object* object) {
    if (object && IsGoing(*object)) throw std::logic_error(object->Name + " is being destroyed");
}

// None stands for the top of the scene, but a parent that is gone does not.
Object* WholeParent(const Ref<Object>& parent) {
    if (parent.IsDestroyed()) throw std::logic_error("the parent is destroyed");
    NeedWhole(parent.Get());
    return parent.Get();
}

// Compares from the end: for "Ship/Deck" the object must be named "Deck" and its parent "Ship".
// The path may begin at any depth, not just at a root, and a name that contains a slash is never
// found.
bool MatchesPath(const Object& object, std::string_view path) {
    const auto slash = path.rfind('/');
    if (object.Name != path.substr(slash == path.npos ? 0 : slash + 1)) return false;
    if (slash == path.npos) return true;
    const auto parent = object.Parent();
    return parent && MatchesPath(*parent, path.substr(0, slash));
}

template <class Test>
void FindActive(Object& object, const Test& test, std::vector<Ref<Object>>& found, size_t most) {
    // An inactive object hides everything below it. Once `most` are found, the remaining calls
    // return at once.
    if (!object.ActiveSelf() || found.size() >= most) return;
    if (test(object)) found.push_back(&object);
    for (Object* child : object.PeekChildren()) FindActive(*child, test, found, most);
}

template <class Test>
std::vector<Ref<Object>> FindActive(const Test& test, size_t most) {
    std::vector<Ref<Object>> found;
    for (Object* root : roots) FindActive(*root, test, found, most);
    return found;
}

// Whoever listens to an event or a promise of its own would keep its own memory for ever.
void DropOwnFunctions(Entity& destroyed) {
    if (auto* component = dynamic_cast<Component*>(&destroyed)) {
        // The start of the whole object, not of its Component part, because the type's fields and
        // size count from there.
        void* memory = dynamic_cast<void*>(component);
        detail::DropListeners(component->GetType(), memory);
        Holder::LetGoWithin(memory, component->GetType().size);
    }
}

Ref<Object> FirstOf(const std::vector<Ref<Object>>& found) { return found.empty() ? Ref<Object>() : found.front(); }

}  // namespace

void LogStepError(const Entity& of) {
    const auto* component = dynamic_cast<const Component*>(&of);
    // MessageOf gets the exception in flight, so this belongs inside a catch block.
    Log::Error("{}: {}", component ? component->ClassName() + " of " + component->GetObject().Name : "step",
               MessageOf(std::current_exception()));
}

const std::vector<Object*>& World::Roots() { return roots; }

// The live list, not a copy. Null gives the roots, so moving and removing need no special case at
// the top of the scene.
std::vector<Object*>& World::ChildrenOf(Object* parent) { return parent ? parent->children : roots; }

Ref<Object> World::Find(std::string_view path) {
    return FirstOf(FindActive([&](const Object& o) { return MatchesPath(o, path); }, 1));
}

Ref<Object> World::FindTagged(std::string_view tag) {
    return FirstOf(FindActive([&](const Object& o) { return o.Tag == tag; }, 1));
}

std::vector<Ref<Object>> World::FindAllTagged(std::string_view tag) {
    return FindActive([&](const Object& o) { return o.Tag == tag; }, SIZE_MAX);
}

std::vector<std::string> World::LongPinned(double seconds) {
    std::vector<std::string> names;
    for (const Dead& one : dead) {
        const auto* component = dynamic_cast<const Component*>(one.entity);
        if (component && Time::Now() - one.since > seconds) {
            // The object's name can still be read, as the entry in `dead` pins the object along
            // with its component.
            names.push_back(component->ClassName() + " of " + component->GetObject().Name);
        }
    }
    return names;
}

void World::ActivateTogether(const std::vector<Ref<Object>>& objects) {
    // All are switched on before the first step runs, so a wake step finds the others active
    // already. Each reference must hold an object here.
    for (const auto& object : objects) object->activeSelf = true;
    Activate(objects);
}

// An inactive object outside `roots`: searches and Clear don't reach it, and what hangs below it
// doesn't wake.
Object& World::Offstage() {
    static Object& offstage = *new Object();
    offstage.activeSelf = false;
    return offstage;
}

void World::RemoveScenes() {
    // Over a copy, since Remove takes roots out. A root that an earlier one took with it still has
    // its memory, and Remove ignores it.
    for (Object* root : std::vector(roots)) {
        if (!root->survives) Remove(*root);
    }
}

void World::Clear() {
    while (!roots.empty()) Remove(*roots.back());
    DestroyPending();
    doomed.clear();
    toStart.clear();
    fixedTime = 0;
}

// ---- life

void World::Wake(Component& component) {
    // Marked before the step runs, so a call from within OnWake doesn't wake it again. Remove
    // later reads the mark to see who is owed an OnDestroy.
    if (std::exchange(component.woken, true)) return;
    Guarded(component, [&] { component.OnWake(); });
}

// Compares what should be with what is and acts on the difference only, so it may be called after
// any change that could matter.
void World::UpdateEnabled(Component& component) {
    const bool enabled =
        component.woken && component.switchedOn && !component.IsDestroyed() && component.object->IsActive();
    if (component.enabled == enabled) return;
    // Set before any step runs, so that a nested call sees the new state.
    component.enabled = enabled;
    for (int step = 0; step < 3; ++step) {
        if (!component.type->hasStep[step]) continue;
        auto& list = stepping[step];
        // The place to insert at, or the component's own place when it leaves. The erase relies on
        // it being there, which holds as lists and `enabled` change together.
        const auto at = std::lower_bound(list.begin(), list.end(), &component,
                                         [&](auto* a, auto* b) { return RunsBefore(a, b, step); });
        if (enabled) {
            list.insert(at, &component);
        } else {
            list.erase(at);
        }
    }
    if (enabled && !component.started) toStart.push_back(&component);
    // Comes last, when lists and queue are settled, because the step may switch the component off
    // again or destroy it.
    Guarded(component, [&] { enabled ? component.OnEnable() : component.OnDisable(); });
}

void World::Activate(const std::vector<Ref<Object>>& tops) {
    std::vector<Ref<Object>> tree;
    for (const auto& top : tops) {
        // Takes inactive objects as well; the test at each one's turn sorts them out, so an object
        // that a wake step switches on is not missed.
        if (top) ForTree(*top, [&](Object& object) { tree.push_back(&object); });
    }
    // Each object is looked at again just before its turn: an earlier step may have changed it.
    const auto forEach = [&](auto&& step) {
        for (const auto& object : tree) {
            if (!object || !object->IsActive() || IsGoing(*object)) continue;
            for (Component* component : std::vector(object->components)) {
                if (!component->IsDestroyed()) step(*component);
            }
        }
    };
    // All components wake before the first is enabled, so OnEnable can count on what OnWake
    // prepared in its neighbours.
    forEach(Wake);
    forEach(UpdateEnabled);
}

void World::Deactivate(Object& root) {
    std::vector<Ref<Object>> tree;
    CollectActive(root, tree);
    for (const auto& object : tree) {
        if (!object) continue;
        for (Component* component : std::vector(object->components)) {
            if (!object || object->IsActive()) break;  // a disable step destroyed it or brought it back
            UpdateEnabled(*component);
            // UpdateEnabled leaves routines running, so they are stopped here.
            RoutineQueue::StopAll(component);
        }
    }
}

void World::RunStarts() {
    while (!toStart.empty()) {  // what starts may bring up more
        for (const auto& component : std::exchange(toStart, {})) {
            if (!component || component->started) continue;
            if (!component->enabled) continue;  // queued again with its next enable
            // Set before the call, so OnStart doesn't run again if it switches its component off
            // and on.
            component->started = true;
            Guarded(*component, [&] { component->OnStart(); });
        }
    }
}

void World::RunStep(Step step) {
    // In the order of Step, whose number also picks the list in `stepping`.
    static constexpr void (Component::*steps[])() = {&Component::OnFixedStep, &Component::OnFrame,
                                                     &Component::OnLateStep};
    const auto run = steps[static_cast<int>(step)];
    // Memory stays until the end of the frame, so plain pointers will do.
    for (Component* component : std::vector(stepping[static_cast<int>(step)])) {
        // Asked again at its turn, as an earlier step may have disabled or removed it. A component
        // enabled meanwhile is not in the copied list and waits for the next run.
        if (component->enabled && component->started) Guarded(*component, [&] { (component->*run)(); });
    }
}

void World::RunFixedSteps() {
    // With 0.015 left over and a frame of 0.03 there is 0.045: two steps run and 0.005 stays for
    // later. Starts come before each step, so what one step creates takes part in the next.
    for (fixedTime += Time::Delta(); fixedTime >= fixedStep; fixedTime -= fixedStep) {
        RunStarts();
        RunStep(Step::Fixed);
    }
}

// Runs the last steps while the tree is still linked, and only then marks it destroyed and takes
// it apart. The memory stays until DestroyPending.
void World::Remove(Entity& entity) {
    auto* single = dynamic_cast<Component*>(&entity);
    Object& top = single ? *single->object : static_cast<Object&>(entity);
    if (entity.IsDestroyed() || IsGoing(top)) return;
    // A destroy step further down asks for an ancestor of the tree that is going. Taking it now
    // would collect the inner components a second time, so it waits for the end of the inner call.
    if (!single && std::ranges::any_of(going, [&](auto* inner) { return inner->IsBelow(top); })) {
        goingNext.push_back(&top);
        return;
    }
    std::vector<Component*> components, woke;
    std::vector<Object*> objects;
    if (single) {
        if (std::erase(top.components, single) == 0) return;  // one of its last steps asks again
        components.push_back(single);
    } else {
        going.push_back(&top);
        ForTree(top, [&](Object& object) {
            objects.push_back(&object);
            components.insert(components.end(), object.components.begin(), object.components.end());
        });
    }
    for (Component* component : components) {
        // Only what has woken gets OnDestroy. Clearing the mark also makes UpdateEnabled disable
        // the component, so all OnDisable steps run before the first OnDestroy.
        if (std::exchange(component->woken, false)) woke.push_back(component);
        UpdateEnabled(*component);
    }
    for (Component* component : woke) Guarded(*component, [&] { component->OnDestroy(); });
    for (Component* component : components) RoutineQueue::StopAll(component);

    if (!single) {
        std::erase(going, &top);
        // Needs `parent`, which is cleared further down.
        std::erase(ChildrenOf(top.parent), &top);
    }
    for (Component* component : components) {
        component->life->alive = false;
        // Components enter before their objects and each pins its own, so an object can't be freed
        // ahead of them.
        dead.push_back({component, Pin(component->object)});
    }
    for (Object* object : objects) {
        object->life->alive = false;
        object->parent = nullptr;
        object->children.clear();
        object->components.clear();
        dead.push_back({object, {}});
    }
    RoutineQueue::StopAll(nullptr);  // what the end of a routine started on the others
    // The list is emptied first because DestroyNow may add to it: an ancestor with another tree
    // still going inside goes back and waits for that one.
    for (const auto& ancestor : std::exchange(goingNext, {})) DestroyNow(ancestor.Get());
}

void World::DestroyPending() {
    for (size_t i = 0; i < doomed.size();) {  // a destroy step may doom others
        if (doomed[i].entity && doomed[i].time > Time::Now()) {
            ++i;
            continue;
        }
        // Taken out before Remove runs, since its steps may add to `doomed` and move the entries.
        // The index stays, as the next entry has slid into this place.
        const auto entity = std::exchange(doomed[i].entity, nullptr);
        doomed.erase(doomed.begin() + static_cast<std::ptrdiff_t>(i));
        if (entity) Remove(*entity);
    }
    // Destructors may release pins of others, and even destroy.
    for (bool freed = true; freed;) {
        freed = false;
        // Works on the list as it was, so a destructor that destroys something can add to `dead`.
        for (auto& [entity, object, since] : std::exchange(dead, {})) {
            if (entity->life->pins > 0) DropOwnFunctions(*entity);
            // Counted again: dropping its own listeners may have released the last pin.
            if (entity->life->pins > 0) {
                dead.push_back({entity, std::move(object), since});
            } else {
                delete entity;
                // Letting go of the object may free it for the next round. The rounds end when one
                // of them deletes nothing.
                object = {};
                freed = true;
            }
        }
    }
}

void Destroy(Entity* entity, float afterSeconds) {
    // The entity stays whole until DestroyPending finds its time reached, even with no delay. If
    // it is asked for twice, the earlier time wins.
    if (entity && !entity->IsDestroyed()) doomed.push_back({entity, Time::Now() + afterSeconds});
}

void DestroyNow(Entity* entity) {
    if (entity) World::Remove(*entity);
}

// ---- making objects

Ref<Object> Object::Create(std::string name, const Ref<Object>& below, bool active) {
    // Checked before anything is made, so an error leaves no object behind.
    Object* parent = WholeParent(below);
    Object& object = *new Object();
    object.Name = std::move(name);
    object.activeSelf = active;
    object.parent = parent;
    if (parent) object.Layer = parent->Layer;
    World::ChildrenOf(parent).push_back(&object);
    return &object;
}

void Object::SetParent(const Ref<Object>& below, bool keepWorldPlace) {
    NeedWhole(this);
    Object* newParent = WholeParent(below);
    if (newParent && newParent->IsBelow(*this)) throw std::logic_error(Name + " can't stand below itself");
    // Where it stands now, read before the parent changes.
    const Matrix before = keepWorldPlace ? LocalToWorld() : Matrix(1);
    const Quaternion rotation = keepWorldPlace ? WorldRotation() : Quaternion();
    const bool wasActive = IsActive();
    std::erase(World::ChildrenOf(parent), this);
    parent = newParent;
    World::ChildrenOf(parent).push_back(this);
    if (keepWorldPlace) {
        const Matrix around = parent ? parent->LocalToWorld() : Matrix(1);
        for (int axis = 0; axis < 3; ++axis) {
            const float outer = glm::length(Vector3(around[axis]));
            // An axis of length 6 under a parent whose axis has length 2 needs a scale of 3. A
            // parent flattened to 0 can't be divided by and gives 1.
            Scale[axis] = outer > 0 ? glm::length(Vector3(before[axis])) / outer : 1;
        }
        SetWorldPosition(before[3]);
        SetWorldRotation(rotation);
    }
    // Steps run only if the move changed whether the object is active, and they find it in its new
    // place.
    if (IsActive() == wasActive) return;
    if (wasActive) {
        World::Deactivate(*this);
    } else {
        World::Activate({this});
    }
}

Ref<Component> Object::Add(const Type& type) {
    NeedWhole(this);
    if (!type.isComponent || !type.create) throw std::logic_error(type.name + " can't be added to an object");
    Component& component = AddAsleep(type);
    // Below an inactive object it stays asleep until Activate reaches it.
    if (IsActive()) {
        World::Wake(component);
        World::UpdateEnabled(component);
    }
    return &component;
}

Component& Object::AddAsleep(const Type& type) {
    // The Component part need not lie at the start of the created class, so the address is
    // converted before the cast.
    auto* component = static_cast<Component*>(type.Cast(type.create(), typeid(Component)));
    component->object = this;
    component->type = &type;
    components.push_back(component);
    return *component;
}

// Builds the objects and empty components and notes each counterpart in `life->copy`. The fields
// of components are left to Copy, since they may refer to parts that don't exist yet.
Object& Object::CopyTree() const {
    Object& copy = *new Object();
    Type::Of<Object>().CopyFields(&copy, this);
    life->copy = &copy;
    copy.components.reserve(components.size());
    for (const Component* component : components) component->life->copy = &copy.AddAsleep(*component->type);
    copy.children.reserve(children.size());
    for (const Object* child : children) {
        Object& made = child->CopyTree();
        made.parent = &copy;
        copy.children.push_back(&made);
    }
    return copy;
}

Ref<Object> Copy(const Object& original, const Ref<Object>& below) {
    Object* parent = WholeParent(below);
    Object& copy = original.CopyTree();
    // Now that every copy is known, the fields can refer to them.
    ForTree(const_cast<Object&>(original), [](Object& object) {
        for (const Component* component : object.Components()) {
            // Both casts give the start of the whole component, from which CopyFields works.
            component->GetType().CopyFields(dynamic_cast<void*>(component->life->copy),
                                            dynamic_cast<const void*>(component));
        }
    });
    ForTree(const_cast<Object&>(original), [](Object& object) {
        // A mark left behind would turn references towards this copy when another tree is copied.
        object.life->copy = nullptr;
        for (const Component* component : object.Components()) component->life->copy = nullptr;
    });
    copy.Name += "(Clone)";
    copy.parent = parent;
    // Linked only after the last walk over the original: `below` may lie inside it, and the walk
    // would then run into the copy. Waking comes last, with all fields filled.
    World::ChildrenOf(parent).push_back(&copy);
    if (copy.IsActive()) World::Activate({&copy});
    return &copy;
}
