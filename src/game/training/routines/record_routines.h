// What changes the player's record and shows the change: new stats, a bag that is too full, and a special weapon coming
// into the shops.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/promise.h"
#include "game/characters/stats/qav_ikusei_enums.h"
#include "game/training/events/event_property_data.h"
#include "game/training/record/status_change_data.h"

struct LevelUp;
namespace IkuseiCardList {
struct CardList;
}

// The notice compares with the trainee as it is at the call. So: open it, apply the change, and wait until it has gone.
Promise<> OpenStatusChange(StatusChangeData change);

// Without a message, the usual one for a gain or a loss.
Routine CharacterStateChange(EventPropertyData gain, bool doSave = true, bool parameterUp = true,
                             std::string message = "");

Routine ShowLevelUp(LevelUp up, std::string message);  // applies it, too

// What a square or a chest gives, into the bag; two of each while the doubling card is active. Tells how many of each.
int ReceiveCards(const std::vector<const IkuseiCardList::CardList*>& cards);

Routine CheckCardbackpack();

// Tells of the Grivvel's special weapon, once, when it has come into the shops.
Routine CheckIsJinkiUnlock(QavIkuseiEnums::EnemyRole currentEnemyRole);
