// Pools lend copies of a template in the scene, so that lists make and destroy nothing when they change. What is given
// back waits below the template, and goes with it.
#pragma once

#include <optional>

#include "engine/objects/object.h"

// Once it is disposed, or its template is gone, using it is an error.
class StagentPool {
public:
    explicit StagentPool(Ref<Object> original) : prefab(std::move(original)) {}

    // An active copy, the last child of the parent, by default beside the template.
    Object& Create(const Ref<Object>& parent = nullptr);
    void Release(Object& object);
    void ReleaseAll();
    void DestroyAll();  // those that are lent

    void Dispose();  // destroys those that are free
    bool IsDisposed() const { return !prefab; }

private:
    void RefuseIfDisposed() const;

    Ref<Object> prefab;
    std::vector<Ref<Object>> usingObjects, free;  // free: the last is lent first
};

// The pool of the object that it stands on.
class PoolBehaviour : public Component {
public:
    bool disableOnAwake = true;  // the template itself is hidden

    Object& LoadOrCreate(const Ref<Object>& parent = nullptr) { return Pool().Create(parent); }
    void Release(Object& object) { Pool().Release(object); }
    void ReleaseAll() { Pool().ReleaseAll(); }
    void DestroyAll() { Pool().DestroyAll(); }

    void OnWake() override { Pool(); }

private:
    StagentPool& Pool();

    std::optional<StagentPool> pool;
};
