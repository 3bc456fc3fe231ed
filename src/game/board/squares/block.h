// What squares and tokens have in common: a place on the board, a behaviour, and a word about themselves for the log.
#pragma once

#include <optional>
#include <string>

#include "engine/objects/object.h"

enum class BlockType { None, Masu, Player, Npc, Enemy, Item };

class BlockBase {
public:
    // A description of less than two characters gives way to the usual one.
    explicit BlockBase(BlockType type, std::string description = "");

    void descriptSelf() const;
    BlockType getType() const { return masuType; }

private:
    BlockType masuType;
    std::string descript;
};

template <class Behavior>
class Block : public Component {
public:
    BlockBase BaseBlockBehavior{BlockType::None};
    std::optional<Behavior> BlockBehavior;  // none before `init`

    void init(Behavior behavior, BlockBase block) {
        BlockBehavior = std::move(behavior);
        BaseBlockBehavior = std::move(block);
    }
    virtual void DoAwake() {}

    void doCheckBlockInfo() const { BaseBlockBehavior.descriptSelf(); }
    BlockType GetBlockType() const { return BaseBlockBehavior.getType(); }

    Vector3 GetPosition() const { return GetObject().WorldPosition(); }
    Vector3 SetPosition(Vector3 position) {
        GetObject().SetWorldPosition(position);
        return GetPosition();
    }
};
