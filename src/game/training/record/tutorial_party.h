// The ready-made fighters of the stories' battles, as records that can fight.
#pragma once

#include <memory>
#include <vector>

#include "game/characters/stats/tutorial_member_list.h"

class CharacterIkuseiData;

std::shared_ptr<CharacterIkuseiData> GetIkuseiData(const TutorialMemberList::TutorialCharacter& member);
std::vector<std::shared_ptr<CharacterIkuseiData>> MakePartyForBattle(
    const TutorialMemberList::TutorialCharacterPartySet& set);
