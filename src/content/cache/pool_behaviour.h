// Stands on a template in the scene and lends copies of it, so that lists make and destroy nothing when they change.
// What is given back waits below the template.
#pragma once

#include "engine/objects/object.h"

class PoolBehaviour : public Component {
public:
    bool disableOnAwake = true;  // the template itself is hidden

    // An active copy, the last child of the parent, by default beside the template.
    Object& LoadOrCreate(const Ref<Object>& parent = nullptr);
    void Release(Object& object);
    void ReleaseAll();
    void DestroyAll();  // those that are lent

    void OnWake() override { Hide(); }

private:
    void Hide();

    std::vector<Ref<Object>> usingObjects, free;  // free: the last is lent first
};
