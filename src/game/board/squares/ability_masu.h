// The beaches of fragments. The short one and the long one differ only in their row of the square values.
#pragma once

#include "game/board/squares/masu.h"

class AbilityMasu : public Masu {
public:
    Routine BlockAction() override;
};

class AbilityDoubleMasu : public AbilityMasu {};
