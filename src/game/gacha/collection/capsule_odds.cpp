/*
 * Draws a position from percentage weights by turning them into whole chances. ProbabilityRandom
 * fills the open place, gets the number of decimals from the smallest weight through GetMultiple,
 * and hands both to Pick.
 */
#include "game/gacha/collection/capsule_odds.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <numeric>

#include "core/util/weighted_draw.h"

namespace CapsuleOdds {

int GetMultiple(float min) {
    if (min == 0) return 1;
    // The digits after the point are counted in the text: 0.25 gives 2, and 5 gives 0.
    const std::string text = fmt::format("{:.7g}", min);
    const size_t point = text.find('.');
    return point == text.npos ? 0 : static_cast<int>(text.size() - point - 1);
}

int Pick(std::span<const float> weights, int decimals) {
    constexpr int mostDecimals = 6;  // a hundred percent must fit into an int
    const auto scale = static_cast<float>(std::pow(10, std::min(decimals, mostDecimals)));
    const auto chances = [scale](float weight) { return static_cast<int>(weight * scale); };
    // Starting `highest` at 1 keeps the range of the draw from being empty when all chances are 0.
    int sum = 0, highest = 1;
    for (const float weight : weights) highest = std::max(highest, sum += chances(weight));
    const auto drawn = EntryReachedBy(weights, Random::Range(1, highest + 1), chances);
    return drawn == weights.end() ? 0 : static_cast<int>(drawn - weights.begin());
}

int ProbabilityRandom(std::vector<float> weights, bool evenIfNothingIsLeft) {
    if (weights.empty()) return 0;
    const float rest = 100 - std::accumulate(weights.begin(), weights.end(), 0.0f);
    const auto open = std::ranges::find(weights, 0.0f);
    // With {30, 0, 50} the open place gets 20; at one decimal the chances are 300, 200 and 500.
    if (open != weights.end() && (rest > 0 || evenIfNothingIsLeft)) *open = rest;
    const float smallest = std::ranges::min(weights);
    return Pick(weights, smallest <= 0 ? 1 : std::max(1, GetMultiple(smallest)));
}

}  // namespace CapsuleOdds
