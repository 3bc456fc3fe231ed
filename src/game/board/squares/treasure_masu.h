// The squares with chests.
#pragma once

#include "game/board/squares/masu.h"

// Its chest holds certain cards. Those behind the buildings' bosses open once and then become level squares.
class TreasureMasu : public Masu {
public:
    Routine BlockAction() override;
    void ResetMasu(bool bindToPlayer);  // this component is gone afterwards, if it was one of those
};

// Its chest holds what the roulette says. One of them hides the secret code besides.
class RandomTreasureMasu : public Masu {
public:
    Routine BlockAction() override;
    void PrepareAction() override;

private:
    bool HidesSecretCode() const;
};
