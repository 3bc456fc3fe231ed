// The squares of common and of strong enemies. What a battle does to the run is the battle's own business.
#pragma once

#include "game/battle/tables/battle_data.h"
#include "game/board/squares/masu.h"

class BattleZakoMasu : public Masu {
public:
    Routine BlockAction() override;
};

class BattleKyoutekiMasu : public BattleZakoMasu {};

int BattleGroupOf(MasuType kind);  // as the table of squares has it; -1 without one

// One of that kind's battles, doubled when the card is active. A kind without battles is logged and counts as lost.
Routine FightOnSquare(MasuType kind, std::string bgmName, std::shared_ptr<BattleResultData> result);
