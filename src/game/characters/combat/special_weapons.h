// Each special weapon was made for one enemy of the board.
#pragma once

#include <vector>

class CharacterIkuseiData;

std::vector<int> PreyOfSpecialWeapons(const CharacterIkuseiData& member);
bool LacksWeaponAgainst(const CharacterIkuseiData& member, int enemy);
