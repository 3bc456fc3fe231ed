// A setting of one layer: it overrides the layers below, or lets them show through.
#pragma once

struct Inherit {};

template <class T>
struct Mergeable {
    bool Overrided = false;
    T Value{};

    Mergeable(Inherit = {}) {}
    Mergeable(T value) : Overrided(true), Value(value) {}

    static Mergeable Merge(const Mergeable& base, const Mergeable& merging) {
        return merging.Overrided ? merging : base;
    }
    bool operator==(const Mergeable&) const = default;
};
