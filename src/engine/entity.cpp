/*
 * The destructor empties the shared life record before releasing it; a second Drop does nothing.
 */
#include "engine/entity.h"

std::uint64_t Entity::nextId = 1;

Entity::~Entity() {
    life->alive = false;
    life->entity = nullptr;
    life->Release();
}

void Pin::Drop() {
    if (!life) return;
    --life->pins;
    life->Release();
    life = nullptr;
}
