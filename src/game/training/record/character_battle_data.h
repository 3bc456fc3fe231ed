// What the battles of the menu keep: five parties of finished characters, the bags of equipment and materials, the
// missions' stars and the arena's rankings. Each is an enciphered entry of the save store; a change stocks its entry,
// and whoever writes the store next writes it. Parties are stocked only by SavePartyData.
#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "game/training/items/ikusei_equipment_list.h"

class CharacterIkuseiData;

struct TougiRecordData {
    int HierarchyId = 0;  // the arena's level
    int Score = 0;
    int BattleValue = 0;
    std::vector<int> TeamMemberId;

    bool operator==(const TougiRecordData&) const = default;
};

class CharacterBattleData {
public:
    using PartyIndex = QavIkuseiEnums::PartyIndex;
    using Member = std::shared_ptr<CharacterIkuseiData>;
    using Party = std::vector<Member>;
    using Stars = std::array<bool, 3>;
    using Item = IkuseiEquipmentList::Item;

    static constexpr size_t PartyCount = static_cast<size_t>(PartyIndex::ENUM_COUNT);
    static constexpr size_t PartySize = 4;
    static constexpr size_t RankingSize = 20;

    std::array<Party, PartyCount> PartyCharacterBattleDataDictionary;
    std::array<std::vector<std::string>, PartyCount> ForeignMembers;  // whom only another version knows, as stored
    std::vector<Item> EquipmentBag;
    std::vector<std::string> ForeignEquipment;  // that only another version knows, as it is stored, kept for that one
    std::map<int, Stars> BattleMissionClearRecord;  // by level
    std::vector<int> GotRewardLevel;
    int HighestBattleLevel = 0;
    std::map<int, std::vector<TougiRecordData>> TougiRecord;  // by level, the best first
    PartyIndex lastSelectPartyIndex = PartyIndex::PARTY_01;
    std::map<int, int> ElementBag;  // counts by material, also of those that only another version knows

    void LoadAllData();
    void ClearAllData();  // writes the store

    // Parties.
    Party& PartyAt(PartyIndex index) { return PartyCharacterBattleDataDictionary.at(static_cast<size_t>(index)); }
    Party& GetParty(PartyIndex index);  // and selects it
    Party& GetLastSelectParty() { return PartyAt(lastSelectPartyIndex); }
    Party& GetNextParty(int offset);
    int LastTeamPage() const { return static_cast<int>(lastSelectPartyIndex) + 1; }
    void SetParty(PartyIndex index, Party members) { PartyAt(index) = std::move(members); }
    void AddMemberToParty(PartyIndex index, Member member);
    void RemoveMemberFromParty(PartyIndex index, const Member& member);
    // No character stands in a party twice; who is in it already keeps their equipment.
    void ChangeMemberToParty(PartyIndex index, Member member, size_t slot);
    void ClearParty(PartyIndex index) { PartyAt(index).clear(); }
    void UpdatePartyMemberData();  // from their finished saves
    void SavePartyData() const;
    static int GetBattleValue(const Party& party);

    // Equipment.
    void AddEquipment(Item item);
    static bool IsEquipmentInParty(const Party& party, const Item& item);
    std::vector<Item> GetUnEquipmentedList(std::string_view languageKey) const;
    void AllCharacterReleaseEquipment(Item item);
    void SaveEquipmentData() const;

    // Materials. Some are coins, and some are pieces of equipment.
    int GetElementCount(int id) const;
    void AddElement(int id, int count);
    void MinusElement(int id, int count);
    static bool CheckMinusCoin(int id, int count);
    void MinusEquipment(int id, int count);  // unworn ones first; the bag is stocked with its next change

    // Levels.
    Stars GetBattleMissionRecord(int level) { return BattleMissionClearRecord[level]; }
    int GetBattleMissionTotalClearCount() const;
    void UpdateBattleMissionRecord(int level, Stars stars);
    void UpdateBattleHighestLevel(int level);
    void UpdateGotRewardLevel(int level);

    // The arena. A new record gives its place in the ranking, from 0, or -1 when it is not among the best.
    int SetNewTougiData(const TougiRecordData& record);
    std::vector<TougiRecordData> GetTougiRecord(int level) const;
    int GetHighestRecord(int level) const;

    // For the debug menu. False when no party has a member whose place could be taken.
    bool CreateRandomParty();
    static int GetRandomCharacter();  // an id
    static void SetRandomSkill(CharacterIkuseiData& member);
    void SetRandomEquipment(CharacterIkuseiData& member) const;

private:
    Member RandomMember() const;

    void SaveLastSelectPartyIndex() const;
    void SaveElementData() const;
    void SaveMissionRecordData() const;
    void SaveGotRewardLevel() const;
    void SaveHightestLevelData() const;
    void SaveTougiData() const;

    void LoadElementData();
    void LoadEquipmentData();
    void LoadMissionRecordData();
    void LoadPartyData();
    void LoadLastSelectPartyIndex();
    void LoadHighestBattleLevelData();
    void LoadTougiData();
    void LoadGotRewardLevel();
};
