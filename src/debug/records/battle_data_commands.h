// Finished characters without a voyage, for the debug pages that need some.
#pragma once

#include "game/characters/stats/character_base_property.h"

class CharacterIkuseiData;

struct UnlockCharacterData {
    int M_id = -1;  // nobody
    QavIkuseiEnums::CardRarity CardRarity{};
    int Lv = 1;
};

CharacterBaseProperty StatsOfLevel(const CharacterIkuseiData& character, int level);
void StoreAsFinished(CharacterIkuseiData& character);  // in the store's memory, in place of an earlier one

void DoUnlockCharacter(const UnlockCharacterData& data);
void UnlockCharacterWithAmount(int amount, int level = 1);  // the first of the table, at rarity N
