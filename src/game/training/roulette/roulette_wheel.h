// The rule of a roulette: a group of lights goes round the slots, and what is lit at the stop wins.
#pragma once

#include <vector>

#include "game/training/roulette/random_pick_param.h"

class RouletteWheel {
public:
    using Slots = std::vector<size_t>;

    RouletteWheel() = default;
    // Entries beyond `room` are left out, and there are no more lights than entries.
    RouletteWheel(RandomPickParam request, size_t room);

    const RandomPickParam& Request() const { return randomPickParam; }  // its entries in the order of the slots
    const Slots& Lit() const { return pickedIndexs; }

    void Step();            // the first one draws where the lights begin
    Slots Winners() const;  // in a random order

private:
    size_t Lights() const;
    void FillByChance(Slots& slots) const;
    Slots GetSpecifiedResultFromPickDatasAndFillTheVacancy() const;

    RandomPickParam randomPickParam;
    Slots pickedIndexs;
};
