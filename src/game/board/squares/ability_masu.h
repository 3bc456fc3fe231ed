// The squares with fragments. The poor one and the rich one differ only in their row of the square values.
#pragma once

#include "game/board/squares/masu.h"

class AbilityMasu : public Masu {
public:
    Routine BlockAction() override;
};

class AbilityDoubleMasu : public AbilityMasu {};
