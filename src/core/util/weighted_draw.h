// Choosing by weights. Who draws decides where the roll begins, and so how exact the weights are.
#pragma once

#include <functional>
#include <iterator>
#include <ranges>

#include "engine/services/random.h"

// The first entry at which the running sum of the weights reaches the roll; the end when none does. With a roll from 1
// to the sum, each entry has exactly its weight.
template <class Entries, class Weight = std::identity>
auto EntryReachedBy(const Entries& entries, int roll, Weight weight = {}) {
    auto entry = std::ranges::begin(entries);
    while (entry != std::ranges::end(entries) && (roll -= std::invoke(weight, *entry)) > 0) ++entry;
    return entry;
}

// The draw of battles. Its roll begins at 0, so the first entry has one chance more than its weight and the last one
// less; the tables are tuned to that. There must be an entry.
template <class Entries, class Weight = std::identity>
const auto& DrawFromZero(const Entries& entries, Weight weight = {}) {
    int sum = 0;
    for (const auto& entry : entries) sum += std::invoke(weight, entry);
    const auto drawn = EntryReachedBy(entries, Random::Range(0, sum), weight);
    return drawn == std::ranges::end(entries) ? *std::ranges::begin(entries) : *drawn;
}

// Each with the same chance. There must be an entry.
template <class Entries>
const auto& DrawEvenly(const Entries& entries) {
    return entries[static_cast<size_t>(Random::Range(0, static_cast<int>(std::size(entries))))];
}
