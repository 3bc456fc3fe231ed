#include "content/cache/pool_behaviour.h"

#include "engine/animation/animator.h"
#include "engine/objects/type.h"
#include "engine/ui/event_system.h"

DESCRIBE(PoolBehaviour) {
    c.Base<Component>();
    c.Field("disableOnAwake", &PoolBehaviour::disableOnAwake);
}

// Copies carry the cleared flag: they are to be seen.
void PoolBehaviour::Hide() {
    if (std::exchange(disableOnAwake, false)) GetObject().SetActive(false);
}

Object& PoolBehaviour::LoadOrCreate(const Ref<Object>& parent) {
    Hide();
    while (!free.empty() && !free.back()) free.pop_back();
    const Ref<Object> object = free.empty() ? Ref<Object>(Copy(GetObject())) : free.back();
    if (!free.empty()) free.pop_back();
    std::erase_if(usingObjects, [](const Ref<Object>& lent) { return !lent; });  // some are never given back
    usingObjects.push_back(object);
    object->SetParent(parent ? parent.Get() : GetObject().Parent().Get());
    object->SetActive(true);
    return *object;
}

void PoolBehaviour::Release(Object& object) {
    Hide();
    const auto events = EventSystem::Instance;
    if (events && events->Selected() == &object) events->Select(nullptr);
    if (const auto animator = object.Get<Animator>()) animator->Step(0);  // it shows at once that it isn't selected
    std::erase(usingObjects, &object);
    free.emplace_back(&object);
    object.SetParent(&GetObject());
}

void PoolBehaviour::ReleaseAll() {
    for (const auto& object : std::vector(usingObjects)) {
        if (object) Release(*object);
    }
    usingObjects.clear();
}

void PoolBehaviour::DestroyAll() {
    for (const auto& object : std::exchange(usingObjects, {})) Destroy(object);
}
