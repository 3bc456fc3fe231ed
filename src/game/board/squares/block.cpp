/*
 * Settles the log text once, at construction, so that descriptSelf only has to print what is
 * stored.
 */
#include "game/board/squares/block.h"

#include "engine/objects/type_name.h"
#include "engine/services/log.h"

BlockBase::BlockBase(BlockType type, std::string description) : masuType(type), descript(std::move(description)) {
    if (descript.size() < 2) descript = fmt::format("#Block Type : {} ", EnumName(type));
}

void BlockBase::descriptSelf() const { Log::Info(descript); }
