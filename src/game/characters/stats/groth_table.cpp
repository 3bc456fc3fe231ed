/*
 * Scales, sums and prints a row of gains, and describes its fields by name for the engine's type
 * system. Both arithmetic methods change the row they are called on, and DoMultiply hands that
 * same row back, so copy a row first if its old values are still needed. Scaling leaves the level
 * and both CP fields alone, while Add sums the CP fields too.
 */
#include "game/characters/stats/groth_table.h"

#include <cmath>

#include "engine/objects/type.h"
#include "engine/services/log.h"

DESCRIBE(GrothTable) {
    c.Field("tableType", &GrothTable::tableType);
    c.Field("eLv", &GrothTable::eLv);
    c.Field("eHp", &GrothTable::eHp);
    c.Field("eCp", &GrothTable::eCp);
    c.Field("eCpRecover", &GrothTable::eCpRecover);
    c.Field("eStr", &GrothTable::eStr);
    c.Field("eVit", &GrothTable::eVit);
    c.Field("eInt", &GrothTable::eInt);
    c.Field("eEnd", &GrothTable::eEnd);
    c.Field("eAgi", &GrothTable::eAgi);
    c.Field("eLck", &GrothTable::eLck);
}

GrothTable::GrothTable(QavIkuseiEnums::GrowType type, int hp, int str, int vit, int intelligence, int end, int agi,
                       int lck)
    : tableType(type), eHp(hp), eStr(str), eVit(vit), eInt(intelligence), eEnd(end), eAgi(agi), eLck(lck) {}

GrothTable& GrothTable::DoMultiply(float factor, bool showDebug) {
    // Floor rounds towards minus infinity, so a loss rounds differently from a gain: at factor 0.5
    // a 3 becomes 1, but a -3 becomes -2.
    for (int* gain : {&eHp, &eStr, &eVit, &eInt, &eEnd, &eAgi, &eLck}) {
        *gain = static_cast<int>(std::floor(static_cast<float>(*gain) * factor));
    }
    if (showDebug) ShowData();
    return *this;
}

void GrothTable::Add(const GrothTable& other) {
    eHp += other.eHp;
    eCp += other.eCp;
    eCpRecover += other.eCpRecover;
    eStr += other.eStr;
    eVit += other.eVit;
    eInt += other.eInt;
    eEnd += other.eEnd;
    eAgi += other.eAgi;
    eLck += other.eLck;
}

std::string GrothTable::ShowData() const {
    const std::string text = fmt::format(
        "|GrothTable|\nLv:{}\n発言:{}\n集中初期:{}\n集中回復:{}\n腕力:{}\n体力:{}\n知力:{}\n忍耐:{}\n素早:{}\n幸運:{}",
        eLv, eHp, eCp, eCpRecover, eStr, eVit, eInt, eEnd, eAgi, eLck);
    Log::Info(text);
    return text;
}
