// The objects with which a renderer shows a list. They are used again in their order, and hidden rather than destroyed.
//
//     const auto showing = pool.Begin();
//     for (const auto& item : list.Items) Show(item, pool.Take([&] { return MakeOne(); }));
#pragma once

#include <vector>

#include "engine/objects/object.h"
#include "native/render/list_checks.h"

template <class Part>  // the component by which the renderer knows an object
class ObjectPool {
public:
    // At its end, also an early one, what was not taken is hidden.
    class [[nodiscard]] Showing {
    public:
        explicit Showing(ObjectPool& pool) : pool(pool) { pool.taken = 0; }
        ~Showing() { pool.HideFrom(pool.taken); }
        Showing(const Showing&) = delete;

    private:
        ObjectPool& pool;
    };
    Showing Begin() { return Showing(*this); }

    // The next one, active. `make` gives a Ref<Part> when the pool has none left.
    Part& Take(const auto& make) {
        if (taken == parts.size()) {
            Counted(static_cast<std::int64_t>(taken) + 1, "objects");
            parts.push_back(make());
        }
        Part& part = *parts[taken++];
        part.GetObject().SetActive(true);
        return part;
    }

    size_t Taken() const { return taken; }
    const std::vector<Ref<Part>>& All() const { return parts; }

    void DestroyAll() {
        for (const auto& part : std::exchange(parts, {})) {
            if (part) Destroy(&part->GetObject());
        }
        taken = 0;
    }

private:
    void HideFrom(size_t first) {
        for (size_t i = first; i < parts.size(); ++i) {
            if (parts[i]) parts[i]->GetObject().SetActive(false);
        }
    }

    std::vector<Ref<Part>> parts;
    size_t taken = 0;
};
