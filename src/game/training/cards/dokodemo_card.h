// The card that leads anywhere: all open squares are marked, and the player picks one. There is no backing out.
#pragma once

#include "game/training/cards/card.h"

class Masu;

class DokodemoCard : public Card {
public:
    Routine CardAction() override;

private:
    class Targeting;

    void SelectSquare();
    Routine Confirm(Ref<Masu> square);
    Routine DoTeleport();

    Ref<Masu> OnSelectingMasuByController;
    bool isSelectedMasu = false;  // and confirmed
};
