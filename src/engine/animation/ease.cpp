#include "engine/animation/ease.h"

#include <cmath>
#include <numbers>

namespace {

// The ways in; out is the same from the other end, in-out is one after the other.
float In(int family, float t) {
    switch (family) {
        case 0: return 1 - std::cos(t * std::numbers::pi_v<float> / 2);
        case 1: return t * t;
        case 2: return t * t * t;
        case 3: return t * t * t * t;
        case 4: return t * t * t * t * t;
        case 5: return std::exp2(10 * (t - 1));
        case 6: return 1 - std::sqrt(1 - t * t);
        case 7: return t * t * (2.70158f * t - 1.70158f);
        default: {  // bounces: parabolas that grow towards the end
            float u = 1 - t;
            if (u < 1 / 2.75f) return 1 - 7.5625f * u * u;
            if (u < 2 / 2.75f) return u -= 1.5f / 2.75f, 1 - (7.5625f * u * u + 0.75f);
            if (u < 2.5f / 2.75f) return u -= 2.25f / 2.75f, 1 - (7.5625f * u * u + 0.9375f);
            return u -= 2.625f / 2.75f, 1 - (7.5625f * u * u + 0.984375f);
        }
    }
}

}  // namespace

float Eased(Ease ease, float t) {
    if (ease == Ease::Linear || t <= 0 || t >= 1) return t;  // the ends are exact
    const int index = static_cast<int>(ease) - 1, family = index / 3;
    switch (index % 3) {
        case 0: return In(family, t);
        case 1: return 1 - In(family, 1 - t);
        default: return t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2;
    }
}
