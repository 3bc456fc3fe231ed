// The tables of the people: who they are, how they grow, what they give when met, and the parties of the stories.
// Their pictures come from `CharacterPictures`.
#pragma once

#include <map>

#include "content/sheets/data_convert_base.h"
#include "content/sheets/keyed_rows.h"
#include "game/characters/stats/character_list.h"
#include "game/characters/stats/tutorial_member_list.h"

class CharacterDataManager : public DataConvertBase<CharacterDataManager> {
public:
    using NPCList = IkuseiNPCList::NPCList;
    using TutorialCharacter = TutorialMemberList::TutorialCharacter;
    using TutorialCharacterPartySet = TutorialMemberList::TutorialCharacterPartySet;
    using GrowthByLevel = std::map<int, GrothTable>;

    bool useLog = false;  // logs the rows as they are read

    // Somebody unknown gives the first character, with a warning.
    const CharacterList& GetCharacterById(int id) const;
    const CharacterList& GetCharacterByName(const std::string& name) const;
    const CharacterList& GetCharacterBySpriteId(const std::string& spriteId) const;
    bool HasCharacter(int id) const { return characters.Find(id) != nullptr; }
    int GetCharacterInFromDictionary(const CharacterList& row) const;  // 0, with a warning, for a copy
    std::vector<const CharacterList*> GetCharacterListDictionary() const { return characters.All(); }
    std::vector<const CharacterList*> GetCharacterListByTitle(int tag) const;

    // These three raise an error for what the tables lack.
    const GrowthByLevel& GetGrowthTableByGrowType(QavIkuseiEnums::GrowType type) const;
    const std::vector<NPCList>& GetNPCListByCardRarity(QavIkuseiEnums::CardRarity rarity) const;
    const NPCList& GetNPCList(int id, QavIkuseiEnums::CardRarity rarity) const;
    const NPCList* FindNPC(int id, QavIkuseiEnums::CardRarity rarity) const;  // for stored ids

    // What frame cards do. A key is a character's `Name`, "_" and the frame's number.
    std::vector<std::string> GetAllWakuWakuEffect() const;
    std::string GetWakuWakuEffect(const std::string& key) const;  // empty, with a warning, for an unknown key

    // What is unknown gives none, or is left out.
    const TutorialCharacter* GetTutorialMemberListById(int id) const { return tutorialMembers.Find(id); }
    std::vector<const TutorialCharacter*> GetTutorialMemberListById(const std::vector<int>& ids) const;
    const TutorialCharacterPartySet* GetTutorialCharacterPartySetById(int id) const { return partySets.Find(id); }
    const TutorialCharacterPartySet* GetTutorialCharacterPartySetByEventName(const std::string& eventNo) const;

    static QavIkuseiEnums::InclinationType GetInclinationTypeByString(std::string_view word);
    static QavIkuseiEnums::GrowType GetGrowTypeByString(std::string_view word);

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    using PlacesField = std::array<Vector3, 4> CharacterList::*;

    void ReadCharacters(const SheetTable& table);
    void ReadGrowth(const SheetTable& table);
    void ReadNpcs(const SheetTable& table);
    void ReadFrameEffects(const SheetTable& table);
    void ReadTutorialMembers(const SheetTable& table);
    void ReadPartySets(const SheetTable& table);
    void ReadPortraitPlaces(const SheetTable& table, PlacesField places);
    const CharacterList& OrFirst(const CharacterList* found) const;

    KeyedRows<int, CharacterList> characters;
    std::map<QavIkuseiEnums::GrowType, GrowthByLevel> growth;
    std::map<QavIkuseiEnums::CardRarity, std::vector<NPCList>> npcs;
    KeyedRows<std::string, std::string> frameEffects;
    KeyedRows<int, TutorialCharacter> tutorialMembers;
    KeyedRows<int, TutorialCharacterPartySet> partySets;
};
