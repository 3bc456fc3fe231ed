// A number that depends on another, given by keys: `[[0, 1], [0.3, 0.2], [1, 0]]`. Straight between them, level beyond.
#pragma once

#include <vector>

#include "engine/objects/value.h"

struct Curve {
    std::vector<Vector2> Keys;  // by rising x

    float At(float x, float withoutKeys = 0) const;
};

template <>
struct Value<Curve> {
    static void Read(Curve& curve, const Data& data, Links& links);
    static Data Write(const Curve& curve) { return ToData(curve.Keys); }
};
