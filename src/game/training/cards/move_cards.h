// Cards that decide how far the pawn walks.
#pragma once

#include "game/training/cards/card.h"

// So many steps, without a throw. With none the square underfoot acts again.
class SusumuCard : public Card {
public:
    Routine CardAction() override;
};

// A throw that counts several times.
class BaisokuSusumuCard : public Card {
public:
    Routine CardAction() override;
};

// To the nearest person on the board.
class DeaiCard : public Card {
public:
    Routine CardAction() override;
};
