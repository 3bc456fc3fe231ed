/*
 * Builds full training records from the fixed descriptions of story fighters, so that battles can
 * use them like trained characters. Each member becomes a fresh record with the stats of its
 * level, its listed skills and its equipment, separate from the player's trainee.
 */
#include "game/training/record/tutorial_party.h"

#include <fmt/format.h>

#include "game/characters/skills/skill_data_manager.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/character_ikusei_data.h"

std::shared_ptr<CharacterIkuseiData> GetIkuseiData(const TutorialMemberList::TutorialCharacter& member) {
    const CharacterDataManager& characters = *CharacterDataManager::Instance;
    const CharacterList& character = characters.GetCharacterByName(member.engName);

    auto record = std::make_shared<CharacterIkuseiData>();
    record->SetIkuseiCharacter(character.m_ID, member.CardRarity);
    record->Property.BaseProperty.Set(characters.GetGrowthTableByGrowType(character.growType).at(member.Level));
    // Skills go straight into the list, so the limit of the card's rarity isn't applied here.
    for (const auto skill : member.Skills) {
        record->LearnedSkills.LeranedSkills.emplace_back(SkillDataManager::Instance->GetSkillBySkillId(skill));
    }
    for (const std::string& key : {member.weaponKey, member.armKey}) {
        // An empty key means that the fighter wears nothing of that kind.
        if (key.empty()) continue;
        const auto* row = IkuseiEquipmenetDataManager::Instance->GetEquipmenetByLanguageKey(key);
        // A wrong key stops the building with the fighter's name and the key, rather than sending
        // someone into battle without the piece.
        if (!row) throw std::runtime_error(fmt::format("{} wears the unknown equipment {}", member.engName, key));
        record->EquipmentInfo.SetEquipment(row->GetSimpleEquipment());
    }
    return record;
}

std::vector<std::shared_ptr<CharacterIkuseiData>> MakePartyForBattle(
    const TutorialMemberList::TutorialCharacterPartySet& set) {
    std::vector<std::shared_ptr<CharacterIkuseiData>> party;
    // The party keeps the order of the set, and a member listed twice gets two independent
    // records.
    for (const auto* member : set.MakeParty()) party.push_back(GetIkuseiData(*member));
    return party;
}
