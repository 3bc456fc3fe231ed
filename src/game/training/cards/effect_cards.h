// Cards that leave the pawn where it is and cost no turn. What lasts of them is their entry in the card log.
#pragma once

#include "game/training/cards/card.h"

// Raises a stat for good.
class PropertyupCard : public Card {
public:
    Routine CardAction() override;
};

// Strengthens attack or defence for this turn.
class PropertyupTmpCard : public Card {
public:
    Routine CardAction() override;
};

// Restores all health.
class HpRecoverCard : public Card {
public:
    Routine CardAction() override;
};

// The next square gives twice as much.
class MasubaiCard : public Card {};

// The other people go home, and new ones come.
class SayonaraCard : public Card {
public:
    Routine CardAction() override;
};
