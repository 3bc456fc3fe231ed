/*
 * Lends copies of a template and takes them back: objects move between the list of lent ones and
 * the list of free ones, and a copy is made just when no free one is left. The component makes its
 * pool at the first use, be it waking up or an earlier call.
 */
#include "content/cache/pool_behaviour.h"

#include "engine/animation/animator.h"
#include "engine/objects/type.h"
#include "engine/ui/event_system.h"

DESCRIBE(PoolBehaviour) {
    c.Base<Component>();
    c.Field("disableOnAwake", &PoolBehaviour::disableOnAwake);
}

StagentPool& PoolBehaviour::Pool() {
    if (!pool) pool.emplace(&GetObject());
    // Copies carry the cleared flag: they are to be seen.
    if (std::exchange(disableOnAwake, false)) GetObject().SetActive(false);
    return *pool;
}

void StagentPool::RefuseIfDisposed() const {
    if (IsDisposed()) throw std::logic_error("Already disposed");
}

Object& StagentPool::Create(const Ref<Object>& parent) {
    RefuseIfDisposed();
    while (!free.empty() && !free.back()) free.pop_back();
    const Ref<Object> object = free.empty() ? Copy(*prefab) : free.back();
    if (!free.empty()) free.pop_back();
    std::erase_if(usingObjects, [](const Ref<Object>& lent) { return !lent; });  // some are never given back
    usingObjects.push_back(object);
    object->SetParent(parent ? parent : prefab->Parent());
    object->SetActive(true);
    return *object;
}

void StagentPool::Release(Object& object) {
    RefuseIfDisposed();
    const auto events = EventSystem::Instance;
    if (events && events->Selected() == &object) events->Select(nullptr);
    if (const auto animator = object.Get<Animator>()) animator->Step(0);  // it shows at once that it isn't selected
    std::erase(usingObjects, &object);
    free.emplace_back(&object);
    // The object isn't switched off itself; below an inactive template it is hidden.
    object.SetParent(prefab);
}

void StagentPool::ReleaseAll() {
    RefuseIfDisposed();
    // Release erases from usingObjects, so the loop runs over a copy.
    for (const auto& object : std::vector(usingObjects)) {
        if (object) Release(*object);
    }
    usingObjects.clear();
}

void StagentPool::DestroyAll() {
    RefuseIfDisposed();
    for (const auto& object : std::exchange(usingObjects, {})) Destroy(object);
}

void StagentPool::Dispose() {
    // This marks the pool as disposed; lent objects are left alone.
    prefab = nullptr;
    for (const auto& object : std::exchange(free, {})) Destroy(object);
}
