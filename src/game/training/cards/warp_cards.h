// Cards that carry the pawn through the air to a square of their choice, where it stops.
#pragma once

#include "game/training/cards/card.h"

class Masu;

class WarpCard : public Card {
protected:
    static Routine WarpTo(Ref<Masu> target);  // without one the pawn comes down again, and the card comes to nothing
};

// To any square but a boss's.
class TakatobiCard : public WarpCard {
public:
    Routine CardAction() override;
};

// To any square of one island.
class ShimaDensouCard : public WarpCard {
public:
    Routine CardAction() override;
};

// To the shop of this island.
class SyoopueidouCard : public WarpCard {
public:
    Routine CardAction() override;
};

// To where the challenger waits.
class HatasichoCard : public WarpCard {
public:
    Routine CardAction() override;
};

// To the goal of the current mission.
class MokudekichiCard : public WarpCard {
public:
    Routine CardAction() override;
};
