// The squares that give nothing: empty ones, roads, the harbour, and the doors of buildings.
#pragma once

#include "game/board/squares/masu.h"
#include "game/characters/stats/masu_type.h"

// Nothing builds it: a block of this kind gets no square at all.
class NoneMasu : public Masu {
public:
    void OnWake() override { SetInit(MasuType::None); }
};

class RoadMasu : public Masu {
public:
    void OnWake() override { SetInit(MasuType::Road); }
};

// Where a run begins. In the bug world, Tavenrok's memories wait here for who has found both secrets.
class StartMasu : public Masu {
public:
    void OnWake() override { DoAwake(); }
    void DoAwake() override;
    Routine BlockAction() override;
    static bool AreMemoriesDue();
};

class EntranceMasu : public Masu {
public:
    Routine BlockAction() override;
};
