// The ready-made fighters and parties of the battles that stories ask for.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/characters/stats/qav_ikusei_enums.h"

namespace TutorialMemberList {

struct TutorialCharacter {
    int m_Id = -1;
    std::string engName;  // the `Name` of a character
    QavIkuseiEnums::CardRarity CardRarity = QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_N;
    int Level = 1;
    std::vector<QavIkuseiEnums::SkillId> Skills;
    std::string weaponKey, armKey;  // text keys of training equipment; may be empty
};

struct TutorialCharacterPartySet {
    int m_Id = 0;
    std::vector<int> partyMemberMid;
    std::string eventId;        // the story that asks for it
    std::vector<int> battleId;  // battle groups, one a wave
    int battleMode = 0;         // 0: the members, or else the trainee alone; 1: the player forms the party
    std::string battleBackgroundFilePath;

    std::vector<const TutorialCharacter*> MakeParty() const;
};

}  // namespace TutorialMemberList
