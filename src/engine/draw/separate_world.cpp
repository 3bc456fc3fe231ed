/*
 * Enters the root object that carries the component when it wakes and erases it when it is
 * destroyed; an object belongs to a separate world when its root stands in that list.
 */
#include "engine/draw/separate_world.h"

#include <algorithm>

#include "engine/objects/type.h"

DESCRIBE(SeparateWorld) { c.Base<Component>(); }

const Object* SeparateWorld::Of(Object& object) {
    const Object* root = &object.Root();
    return std::ranges::find(roots, root) == roots.end() ? nullptr : root;
}

void SeparateWorld::OnWake() { roots.push_back(&GetObject()); }
void SeparateWorld::OnDestroy() { std::erase(roots, &GetObject()); }
