#include "engine/objects/entity.h"

#include <algorithm>
#include <vector>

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

Owner::Owner(SharedOwner* owner) : shared(owner->weak_from_this().lock()) {
    if (!shared) throw std::logic_error("an owner of functions or routines must be held by a shared_ptr");
}

Holder* Holder::first = nullptr;

Holder::Holder() noexcept : next(std::exchange(first, this)) {
    if (next) next->previous = this;
}

Holder::~Holder() {
    (previous ? previous->next : first) = next;
    if (next) next->previous = previous;
}

void Holder::LetGoWithin(const void* memory, std::size_t size) {
    std::vector<Holder*> members;
    for (Holder* holder = first; holder; holder = holder->next) {
        const auto offset = reinterpret_cast<std::uintptr_t>(holder) - reinterpret_cast<std::uintptr_t>(memory);
        if (offset < size) members.push_back(holder);
    }
    std::vector<std::shared_ptr<void>> dropped;  // their destructors run when the search is over
    for (Holder* member : members) {
        const Held held = member->Holding();
        const auto holdsSame = [&](const Holder* other) { return other->Holding().what == held.what; };
        if (std::ranges::count_if(members, holdsSame) == held.handles) dropped.push_back(member->LetGo());
    }
}
