// Something happens on the island, and the trainee grows by the answer. Two such squares are known by their names: a
// challenger waits on "NpcChallenge", and "Door" leads to the hidden boss.
#pragma once

#include "game/board/squares/masu.h"

class EventMasu : public Masu {
public:
    Routine BlockAction() override;

private:
    Routine PlayIslandEvent();
    Routine doChallenge();
    Routine LastBossEvent();
};
