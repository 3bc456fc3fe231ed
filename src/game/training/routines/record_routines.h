// What changes the player's record and shows the change: new stats, a bag that is too full, the battles of stories, and
// a special weapon coming into the shops.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/objects/routine.h"
#include "game/characters/stats/qav_ikusei_enums.h"
#include "game/training/events/event_property_data.h"
#include "game/training/record/status_change_data.h"

struct LevelUp;
namespace IkuseiCardList {
struct CardList;
}

// The notice compares with the trainee as it is at the call. So: open it, apply the change, wait.
void OpenStatusChange(StatusChangeData change);
Routine WaitForStatusChange();

// Without a message, the usual one for a gain or a loss.
Routine CharacterStateChange(EventPropertyData gain, bool doSave = true, bool parameterUp = true,
                             std::string message = "");

Routine ShowLevelUp(LevelUp up, std::string message);  // applies it, too

// What a square or a chest gives, into the bag; two of each while the doubling card is active. Tells how many of each.
int ReceiveCards(const std::vector<const IkuseiCardList::CardList*>& cards);

Routine CheckCardbackpack();

// `eventNo` names a party set: by its event, or as one digit by its id. The callback hears whether the battle was won;
// it is not called when none could begin.
Routine TutorialBattle(std::string eventNo, std::function<void(bool won)> callback, bool ikuseiBattleEnterEffect);
Routine TutorialBattle(int eventId, std::function<void(bool won)> callback, bool ikuseiBattleEnterEffect);

Routine CheckIsJinkiUnlock(QavIkuseiEnums::EnemyRole currentEnemyRole);
