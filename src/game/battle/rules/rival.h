// The opponent of a challenge: somebody who was met on the board, and who fights like the trainee's shadow.
#pragma once

#include "game/battle/tables/enemy_table.h"

bool IsRivalRole(QavIkuseiEnums::EnemyRole role);

// `trainee` is without equipment, `gear` the bonuses of what the rival carries.
CharacterBaseProperty RivalStats(const CharacterBaseProperty& trainee, const std::vector<CharacterBaseProperty>& gear);

// Turns the row of a rival's role into the challenger of the current run.
void MakeRival(EnemyTable::EnemyList& row);
