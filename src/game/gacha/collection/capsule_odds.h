// The three capsule machines, and how they choose by weights that are percentages.
#pragma once

#include <span>
#include <vector>

enum class GachaType { tumbPorrine, tumbMachine, glodTumbMachine };  // Felnia's, Tavenrok's and the golden one

namespace CapsuleOdds {

constexpr int Machines = 3, Kinds = 8;

// How many decimals of all weights count, given the smallest: as many as it has itself, and one for 0.
int GetMultiple(float min);

// A position, each as likely as its weight cut to so many decimals; the first when all are 0.
int Pick(std::span<const float> weights, int decimals);

// For performances. The first 0 takes what the others leave of 100; with `evenIfNothingIsLeft` also 0 or less.
int ProbabilityRandom(std::vector<float> weights, bool evenIfNothingIsLeft = false);

}  // namespace CapsuleOdds
