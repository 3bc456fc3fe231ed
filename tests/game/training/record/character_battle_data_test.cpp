/*
 * Checks how parties, equipment, materials, mission results and arena rankings are kept in memory
 * and in their stored texts. Stock plants enciphered text for LoadAllData to read, and Stored
 * deciphers what the records wrote, so the tests can compare the exact plain format. Party members
 * wear the very items that lie in EquipmentBag, which is why loading has to join the two again and
 * why spending equipment can undress a member. All tests work on the one set of records that the
 * fixture hands out.
 */
#include "core/util/qav_encoder.h"
#include "tests/game/training/record/player_fixture.h"

class BattleRecordsTest : public PlayerFixture {
protected:
    using PartyIndex = QavIkuseiEnums::PartyIndex;
    static constexpr auto First = PartyIndex::PARTY_01;

    // Makes a new object on each call, so two members with the same id share no equipment or other
    // state.
    static CharacterBattleData::Member Member(int id, QavIkuseiEnums::CardRarity rarity = N) {
        auto member = std::make_shared<CharacterIkuseiData>();
        member->SetIkuseiCharacter(id, rarity);
        return member;
    }
    IkuseiEquipmentList::Item Craft(int id) {
        records.AddEquipment(IkuseiEquipmenetDataManager::Instance->GetBattleEquipmentByID(id)->GetSimpleEquipment());
        // Relies on AddEquipment putting the new item last. The bag's own item is returned, so
        // wearing it links the member to the bag.
        return records.EquipmentBag.back();
    }
    static std::string Stored(const std::string& name) {
        return QavEncoder::Decrypt(Store::ReadTextFromMemory("UserDataFile/" + name));
    }
    static void Stock(const std::string& name, const std::string& text) {
        Store::StockTextInMemory("UserDataFile/" + name, QavEncoder::Encrypt(text));
    }

    CharacterBattleData& records = BattleRecords();
};

TEST_F(BattleRecordsTest, EverythingComesBackFromItsFixedForm) {
    Finish(12, U);
    records.SetParty(First, {Member(12, U), Member(7)});
    for (const auto& member : records.PartyAt(First)) member->EquipmentInfo.SetEquipment(Craft(1));
    records.SavePartyData();
    // One step back from the first page wraps round to the last: index 4 is stored, and
    // LastTeamPage reports it counted from one, as 5.
    records.GetNextParty(-1);
    records.AddElement(20, 3);
    records.UpdateBattleMissionRecord(3, {true, false, true});
    records.UpdateGotRewardLevel(5);
    records.UpdateBattleHighestLevel(9000);
    records.SetNewTougiData({202, 720, 3900, {5, 6}});
    records.SetNewTougiData({202, 880, 4100, {12, 7}});

    const std::string worn = R"({"Weapon":1,"HeadGear":-1,"Armor":-1,"Shoes":-1,"Accessory":-1,"Jimki":[]})";
    // A page is its index followed by members as id, rarity and worn equipment; U is written as 3
    // and N as 0. Empty pages are written too.
    EXPECT_EQ(Stored("party.data"), "0_12|3|" + worn + "_7|0|" + worn + "_;1_;2_;3_;4_;");
    EXPECT_EQ(Stored("lastPartyIndex.data"), "lastSelectPartyIndex:4");
    EXPECT_EQ(Stored("Equipment.data"), "1:1;1:1;");
    EXPECT_EQ(Stored("Element.data"), "20:3;");
    EXPECT_EQ(Stored("MissionRecord.data"), "3:True:False:True;");
    EXPECT_EQ(Stored("GotRewardLevel.data"), "5,");
    // Ordered by score, not by time: 880 comes before 720 although it was added later. The score
    // stands last in each entry, after the team and the battle value.
    EXPECT_EQ(Stored("tougiRecord.data"), "202:12,7;4100;880:5,6;3900;720\n");

    const auto ranking = records.GetTougiRecord(202);
    // Empties the memory, so everything checked below has to come from the stored texts. The
    // ranking was copied beforehand for comparison.
    records = {};
    records.LoadAllData();
    ASSERT_EQ(records.PartyAt(First).size(), 2u);
    EXPECT_EQ(records.PartyAt(First)[0]->EquipmentInfo.Weapon, records.EquipmentBag.at(0));
    // Both members wear the same kind of weapon, yet each has to get its own item back from the
    // bag.
    EXPECT_EQ(records.PartyAt(First)[1]->EquipmentInfo.Weapon, records.EquipmentBag.at(1));
    EXPECT_EQ(records.LastTeamPage(), 5);
    EXPECT_EQ(records.GetElementCount(20), 3);
    EXPECT_EQ(records.GetBattleMissionTotalClearCount(), 2);
    // The 9000 reported above comes back as 210, the highest level that is kept.
    EXPECT_EQ(records.HighestBattleLevel, 210);
    EXPECT_EQ(records.GetTougiRecord(202), ranking);

    records.ClearAllData();
    EXPECT_TRUE(records.PartyAt(First).empty() && records.EquipmentBag.empty() && records.TougiRecord.empty());
    EXPECT_EQ(records.HighestBattleLevel, 1);
}

TEST_F(BattleRecordsTest, ADamagedEntryCostsOnlyItself) {
    // Id 999 is unknown, rarity 7 is out of range and page 9 does not exist, so only member 4
    // remains.
    Stock("party.data", R"(0_999|0|{}_3|7|{}_4|1|{}_;9_;)");
    Stock("Equipment.data", "1:777;1:1;");
    // Pages run from 0 to 4, so 5 falls back to the first.
    Stock("lastPartyIndex.data", "lastSelectPartyIndex:5");
    // Written in small letters here, while saving writes True and False; reading takes both.
    Stock("MissionRecord.data", "3:true:false:true;");
    Store::StockTextInMemory("UserDataFile/Element.data", "not enciphered");
    records.LoadAllData();

    ASSERT_EQ(records.PartyAt(First).size(), 1u);
    EXPECT_EQ(records.PartyAt(First)[0]->CharacterInfo.m_ID, 4);
    EXPECT_EQ(records.EquipmentBag.size(), 1u);
    EXPECT_EQ(records.lastSelectPartyIndex, First);
    EXPECT_EQ(records.GetBattleMissionTotalClearCount(), 2);
    EXPECT_EQ(Store::ReadTextFromMemory("UserDataFile/Element.data.damaged"), "not enciphered");
}

TEST_F(BattleRecordsTest, WhatOnlyAnotherVersionKnowsIsKeptForIt) {
    Stock("party.data", R"(0_999|0|{"Weapon":3}_4|1|{"Weapon":777}_;)");
    Stock("Equipment.data", "1:777;1:1;");
    Stock("Element.data", "20:3;7777:5;");
    records.LoadAllData();
    EXPECT_EQ(records.PartyAt(First).size(), 1u);
    EXPECT_EQ(records.EquipmentBag.size(), 1u);
    records.SavePartyData();
    records.SaveEquipmentData();
    // Stores the elements by itself; no save call follows.
    records.AddElement(20, 1);
    EXPECT_NE(Stored("party.data").find(R"(_4|1|{"Weapon":777,)"), std::string::npos);
    // The unknown member moves behind the known ones with its text unchanged. Member 4 is written
    // anew with all slots but keeps the unknown weapon id 777.
    EXPECT_NE(Stored("party.data").find(R"(_999|0|{"Weapon":3}_;)"), std::string::npos);
    EXPECT_EQ(Stored("Equipment.data"), "1:1;1:777;");
    EXPECT_EQ(Stored("Element.data"), "20:4;7777:5;");
}

TEST_F(BattleRecordsTest, NobodyStandsInAPartyTwice) {
    const struct {
        int id;
        size_t slot;
        std::vector<int> party;
    } cases[] = {{3, 0, {3, 2, 1}}, {9, 1, {1, 9, 3}}, {9, 3, {1, 2, 3, 9}}, {2, 3, {1, 2, 3}}, {9, 4, {1, 2, 3}}};
    for (const auto& c : cases) {
        records.SetParty(First, {Member(1), Member(2), Member(3)});
        records.ChangeMemberToParty(First, Member(c.id, U), c.slot);
        std::vector<int> party;
        for (const auto& member : records.PartyAt(First)) party.push_back(member->CharacterInfo.m_ID);
        EXPECT_EQ(party, c.party) << c.id << " at " << c.slot;
    }
}

TEST_F(BattleRecordsTest, WhoIsChosenAgainKeepsTheirEquipment) {
    // Covers the member's own slot, a swap with the other member and the place just past the end.
    // Member(1, U) arrives without equipment, so the weapon has to be carried over from the old
    // object.
    for (const size_t slot : {0, 1, 2}) {
        records.SetParty(First, {Member(1), Member(2)});
        records.PartyAt(First)[0]->EquipmentInfo.SetEquipment(Craft(1));
        records.ChangeMemberToParty(First, Member(1, U), slot);
        const auto party = records.PartyAt(First);
        const auto runa = std::ranges::find(party, 1, [](const auto& member) { return member->CharacterInfo.m_ID; });
        EXPECT_EQ((*runa)->EquipmentInfo.Slots()[0]->m_ID, 1) << "at " << slot;
    }
}

TEST_F(BattleRecordsTest, TheArenaKeepsTheBestTwentyAndTheOlderOfEquals) {
    for (int i = 0; i < 20; i++) records.SetNewTougiData({201, i == 0 ? 900 : 800, i, {}});
    // The list is full and its last entry also has 800; the older one wins the tie, and -1 means
    // no place.
    EXPECT_EQ(records.SetNewTougiData({201, 800, 50, {}}), -1);
    EXPECT_EQ(records.SetNewTougiData({201, 850, 51, {}}), 1);
    EXPECT_EQ(records.GetTougiRecord(201).size(), 20u);
    // The 850 went in at index 1 and pushed out battle value 19, the newest of the equal scores.
    EXPECT_EQ(records.GetTougiRecord(201).back().BattleValue, 18);
    EXPECT_EQ(records.GetHighestRecord(201), 900);
}

TEST_F(BattleRecordsTest, MaterialsMayBeCoinsOrEquipment) {
    // Id 171 stands for a coin, so the amount goes to the coin manager and never enters
    // ElementBag.
    records.AddElement(171, 50);
    records.MinusElement(171, 8);
    EXPECT_EQ(QAVCoinManager::GetDataByEnum(CoinType::Tavenrok), 42);
    EXPECT_TRUE(records.ElementBag.empty());

    constexpr int knife = 100;
    records.SetParty(First, {Member(1)});
    auto& worn = records.PartyAt(First)[0]->EquipmentInfo;
    worn.SetEquipment(Craft(1));
    Craft(1);
    EXPECT_EQ(records.GetElementCount(knife), 2);
    records.MinusElement(knife, 1);
    // The worn knife was made first, yet the unworn one is spent first. Only the next call takes
    // the worn one and empties the slot.
    EXPECT_EQ(records.EquipmentBag, std::vector{worn.Weapon});
    records.MinusElement(knife, 1);
    EXPECT_TRUE(worn.Weapon->IsEmpty());
    EXPECT_ANY_THROW(records.MinusElement(knife, 1));
}
