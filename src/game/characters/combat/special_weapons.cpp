/*
 * Tells which enemies a member's special weapons were made for, and whether the one against a
 * given enemy is missing.
 */
#include "game/characters/combat/special_weapons.h"

#include <algorithm>
#include <map>
#include <string>

#include "game/training/record/character_ikusei_data.h"

static const std::map<std::string, int> preyOf{
    {"jingi000", 1004}, {"jingi001", 1019}, {"jingi002", 1009}, {"jingi003", 1014}, {"jingi004", 1024},
};

std::vector<int> PreyOfSpecialWeapons(const CharacterIkuseiData& member) {
    std::vector<int> prey;
    for (const auto& weapon : member.EquipmentInfo.Jinki) {
        // Weapons outside the table are skipped, as at() would throw.
        if (preyOf.contains(weapon->languageKey)) prey.push_back(preyOf.at(weapon->languageKey));
    }
    return prey;
}

// An enemy without a weapon in the table gives false, even if the member owns none.
bool LacksWeaponAgainst(const CharacterIkuseiData& member, int enemy) {
    const auto isEnemy = [&](const auto& weapon) { return weapon.second == enemy; };
    return std::ranges::any_of(preyOf, isEnemy) && std::ranges::count(PreyOfSpecialWeapons(member), enemy) == 0;
}
