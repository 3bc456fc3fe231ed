/*
 * Reads curves and finds their value at a given x; reading refuses unsorted keys because At
 * searches by halves.
 */
#include "engine/animation/curve.h"

#include <algorithm>

float Curve::At(float x, float withoutKeys) const {
    if (Keys.empty()) return withoutKeys;
    // The key found lies strictly beyond x, so keys of equal x never make the divisor below 0.
    const auto after = std::ranges::upper_bound(Keys, x, {}, &Vector2::x);
    if (after == Keys.begin()) return Keys.front().y;
    if (after == Keys.end()) return Keys.back().y;
    const Vector2 before = *std::prev(after);
    return Lerp(before.y, after->y, (x - before.x) / (after->x - before.x));
}

void Value<Curve>::Read(Curve& curve, const Data& data, Links& links) {
    FromData(curve.Keys, data, links);
    if (!std::ranges::is_sorted(curve.Keys, {}, &Vector2::x)) throw DataError("the keys of a curve must rise");
}
