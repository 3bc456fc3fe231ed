// A block of the board on which an enemy waits.
#pragma once

#include "game/board/squares/block.h"

class EnemyBlock : public BlockBase {
public:
    EnemyBlock() : BlockBase(BlockType::Enemy) {}
};
