/*
 * Derives a rival's stats from the trainee's own plus a list of gear bonuses, and gives a
 * challenge row its ID from its role.
 */
#include "game/battle/tables/rival.h"

#include "core/missing.h"

using QavIkuseiEnums::EnemyRole;

namespace {

constexpr int FirstRivalId = 1026;

}  // namespace

bool IsRivalRole(EnemyRole role) {
    return role >= EnemyRole::IKUSEI_ENEMY_ROLE_CHALLENGE_SPORT && role <= EnemyRole::IKUSEI_ENEMY_ROLE_CHALLENGE_VARIETY;
}

CharacterBaseProperty RivalStats(const CharacterBaseProperty& trainee, const std::vector<CharacterBaseProperty>& gear) {
    CharacterBaseProperty rival = trainee;
    --rival.m_Lv;
    for (const auto stat : CharacterBaseProperty::SixStats) rival.*stat = std::max(rival.*stat - 1, 0);
    rival.CheckLimit(CharacterBaseProperty::StatLimit);
    for (const CharacterBaseProperty& bonus : gear) rival.Add(bonus, false);
    // Half is added in whole numbers, rounded down: a stat of 121 after the gear gains 60 and ends
    // at 181. m_vit goes without this rise.
    for (const auto stat : CharacterBaseProperty::SixStats) {
        if (stat != &CharacterBaseProperty::m_vit) rival.*stat += rival.*stat / 2;
    }
    return rival.CheckLimit(CharacterBaseProperty::StatLimit);
}

void MakeRival(EnemyTable::EnemyList& row) {
    // The IDs follow the enum's order: the first challenge role gets 1026, the next value 1027.
    row.m_ID = FirstRivalId + static_cast<int>(row.m_role) - static_cast<int>(EnemyRole::IKUSEI_ENEMY_ROLE_CHALLENGE_SPORT);
    Missing("the run's trainee and challenger");
}
