// A row of gains: the stats of one level of one growth type, or what an event adds and takes.
#pragma once

#include <string>

#include "game/characters/stats/qav_ikusei_enums.h"

namespace CharacterGrothTable {

struct GrothTable {
    QavIkuseiEnums::GrowType tableType = QavIkuseiEnums::GrowType::GROW_TYPE_NONE;
    int eLv = 0;
    int eHp = 0, eCp = 0, eCpRecover = 0;
    int eStr = 0, eVit = 0, eInt = 0, eEnd = 0, eAgi = 0, eLck = 0;

    GrothTable() = default;
    GrothTable(QavIkuseiEnums::GrowType type, int hp, int str, int vit, int intelligence, int end, int agi, int lck);

    GrothTable& DoMultiply(float factor, bool showDebug = false);  // HP and the six stats, rounded down
    void Add(const GrothTable& other);                             // type and level stay
    std::string ShowData() const;                                  // also logs it

    bool operator==(const GrothTable&) const = default;
};

}  // namespace CharacterGrothTable

using CharacterGrothTable::GrothTable;
