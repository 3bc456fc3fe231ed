/*
 * Builds a class name from a kind's token and looks it up; None is within the range, Unknow is
 * not.
 */
#include "game/board/squares/masu_class_registry.h"

#include <fmt/format.h>

#include "engine/objects/type.h"
#include "game/board/map/masu_kinds.h"
#include "game/characters/stats/masu_type.h"

const Type* MasuClassRegistry::ClassOf(MasuType kind) {
    if (kind < MasuType::None || kind >= MasuType::Unknow) return nullptr;
    return Type::Find(fmt::format("{}Masu", KindToken(kind)));
}
