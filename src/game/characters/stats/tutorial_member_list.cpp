/*
 * Turns a party's member ids into fighters through CharacterDataManager, whose Instance must exist
 * before MakeParty runs.
 */
#include "game/characters/stats/tutorial_member_list.h"

#include "game/characters/stats/character_data_manager.h"

namespace TutorialMemberList {

std::vector<const TutorialCharacter*> TutorialCharacterPartySet::MakeParty() const {
    return CharacterDataManager::Instance->GetTutorialMemberListById(partyMemberMid);
}

}  // namespace TutorialMemberList
