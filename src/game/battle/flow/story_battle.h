// Battles inside stories. `PlayEvent` ends when its story waits for one; this fights it and lets the story go on:
//
//     co_await EventManager::Instance->PlayEvent(story, false, false);
//     co_await FightInStory({.partySet = story.Id, .onResult = [&won](bool result) { won = result; }});
#pragma once

#include <functional>
#include <string>

#include "engine/objects/routine.h"

struct StoryBattleTerms {
    std::string partySet;                    // by its event's id, or one digit
    bool enterEffect = false;                // that of the board's battles
    bool lossEndsStory = true;               // else the story goes on as if nothing had happened
    std::function<void(bool won)> onResult;  // called once, before the story goes on
};

// Ends with the story, or when that waits for its next battle. A battle that can't begin counts as lost.
Routine FightInStory(StoryBattleTerms terms);

// The battle alone. `eventNo` names a party set: by its event, or as one digit by its id. The callback hears whether
// the battle was won; it is not called when none could begin.
Routine TutorialBattle(std::string eventNo, std::function<void(bool won)> callback, bool ikuseiBattleEnterEffect);
// Nothing calls it.
Routine TutorialBattle(int eventId, std::function<void(bool won)> callback, bool ikuseiBattleEnterEffect);
