/*
 * Feeds eight small tables to CharacterDataManager and checks the lookups, the complaints and the
 * restoring of a stored character. The tables are known only by their position, so their order in
 * the sheet matters, and it is also the first number in the place of a mistake. Some faults throw
 * and end the reading, while others leave a complaint and let it go on. Each test starts from the
 * same sound sheet and damages or lengthens it.
 */
#include "game/characters/stats/character_data_manager.h"

#include "tests/game/tables.h"

using namespace QavIkuseiEnums;
using enum CardRarity;

class CharacterTables : public TablesTest {
protected:
    // Some names have spaces around them, which must be trimmed for Tarn to match across the
    // tables. The growth table has three lines of headings, the others one.
    std::vector<std::string> sheet{
        "head\n20,Tarn,T, インテリ ,知力腕力,,2,20,000/001/500,,5,1/2,3/4\n3,Maren,M,?,?,,1,3,000,,,,",
        "h\nh\nh\n1,30,5,2,11,12,13,14,15,16,,40,6,3,1,1,1,1,1,1\n2,32,,-1,21,22,23,24,25,26,,42,7,,2,2,2,2,2,2",
        "head\n20,Tarn ,1,2,3,4,10,11,12,13,20,21,22,23,30,31,32,33,40,41,42,43,50,51,52,53,60,61,62,63,70,71,72,73,"
        "80,81,82,83",
        "head\nTarn_1, AtkPower_10 ",
        "head\nx, Tarn ,2,10,1,9,x,9,0,9,281,9,9,weapon_1,",
        "head\nx,0,,7,-1,ev01,12/13,1,bg/room",
        "head\n20,,,,1/2/3,,,",
        "head\n20,,,,,,,4/5/6",
    };
};

TEST_F(CharacterTables, AreReadCellByCell) {
    const auto& people = Read<CharacterDataManager>(sheet);
    const CharacterList& tarn = people.GetCharacterBySpriteId("20");
    EXPECT_EQ(tarn.InclinationType, InclinationType::Intelligence);
    EXPECT_EQ(tarn.growType, GrowType::GROW_TYPE_INT_STR);
    // An empty cell gives the default of 0 and -100, and a single number stands for both
    // coordinates: 5 gives 5 and 5.
    EXPECT_EQ(tarn.BustupFacePositions, (std::array{Vector2(0, -100), Vector2(5, 5), Vector2(1, 2), Vector2(3, 4)}));
    EXPECT_EQ(tarn.BattleMemberSelectFacePositions[0], Vector3(1, 2, 3));
    EXPECT_EQ(tarn.BattleModeFacePositions[3], Vector3(4, 5, 6));
    EXPECT_EQ(people.GetCharacterListByTitle(1).at(0)->Name, "Maren");

    CharacterBaseProperty second;
    second.Set(people.GetGrowthTableByGrowType(GrowType::GROW_TYPE_STRENGTH).at(2));
    // The row of level 2 has no CP and -1 for its recovery, and both mean the same as the level
    // before: 5 and 2.
    EXPECT_EQ(second, (CharacterBaseProperty{2, 32, 32, 5, 0, 2, 0, 21, 22, 23, 24, 25, 26}));
    EXPECT_EQ(people.GetGrowthTableByGrowType(GrowType::GROW_TYPE_VITALITY).at(2).eCpRecover, 3);

    const auto& npc = people.GetNPCList(20, IKUSEI_CARD_RARITY_S);
    EXPECT_EQ(npc.GiveCard, 3);
    // Each stat has four columns, one for each rarity, and this one takes the third: 12 from 10,
    // 11, 12 and 13.
    EXPECT_EQ(npc.GrowProperty, (CharacterBaseProperty{0, 0, 12, 22, 0, 0, 0, 32, 42, 52, 62, 72, 82}));
    EXPECT_EQ(people.GetWakuWakuEffect("Tarn_1"), "AtkPower_10");

    const auto& set = *people.GetTutorialCharacterPartySetByEventName("ev01");
    // The empty cell and the -1 are dropped, while 0 is kept as a member.
    EXPECT_EQ(set.partyMemberMid, (std::vector{0, 7}));
    EXPECT_EQ(set.battleId, (std::vector{12, 13}));
    ASSERT_EQ(set.MakeParty().size(), 1u);
    // Two members are named, but the party table has one row. Its skill cells with x and 0 are
    // passed over.
    EXPECT_EQ(set.MakeParty()[0]->Skills, (std::vector{SkillId{1}, SkillId{281}}));
    EXPECT_TRUE(complaints.empty());
}

TEST_F(CharacterTables, NameTheirMistakes) {
    const struct {
        size_t table;
        // An empty CP is wrong at level 1, because there is no earlier level to take it from. The
        // last case gives face positions to a character whom the first table doesn't have.
        const char *text, *place;
    } cases[] = {
        {0, "head\n3,A,A,,,,1,3,0,,,,\n3,B,B,,,,1,3,0,,,,", "0, line 3, column 1"},
        {1, "h\nh\nh\n1,30,,2,1,1,1,1,1,1", "1, line 4, column 3"},
        {1, "h\nh\nh\n1,30,5,2,1,1,1,1,1,1,", "1, line 4, column 12"},
        {5, "head\nx,,,,,ev01,12/x,0,bg", "5, line 2, column 7"},
        {7, "head\n99,,,,,,,", "7, line 2, column 1"},
    };
    for (const auto& c : cases) {
        // A fresh copy, so that the damage of one case doesn't reach the next.
        auto damaged = sheet;
        damaged[c.table] = c.text;
        EXPECT_EQ(PlaceOfMistake<CharacterDataManager>(damaged), c.place);
    }
}

TEST_F(CharacterTables, PassOverRepeatedEffectsAndSpareTables) {
    sheet[3] += "\nTarn_1,Other";
    sheet.push_back("");
    // The first effect stays when a key is repeated. The ninth table, index 8, is only reported.
    EXPECT_EQ(Read<CharacterDataManager>(sheet).GetWakuWakuEffect("Tarn_1"), "AtkPower_10");
    EXPECT_EQ(complaints, (std::vector<std::string>{"3, line 3: frame cards have no effect Other",
                                                    "Same Key at WakuWaku Data =>Tarn_1Row:2",
                                                    "Skill Data Index was Out of range 8"}));
}

TEST_F(CharacterTables, RestoreAStoredCharacterOrTheNearestSoundOne) {
    // Needed before any LoadData, which checks the stored id against the tables just read.
    Read<CharacterDataManager>(sheet);
    // An unknown id 77 becomes 20, and its rarity is kept. Rarities run from 0 to 3, so 4 and -1
    // both become 0, and each repair gives one warning.
    const struct {
        const char *stored, *restored;
        size_t warnings;
    } cases[] = {
        {R"({"m_ID":3,"m_cardRarity":2})", R"({"m_ID":3,"m_cardRarity":2})", 0},
        {R"({"m_ID":77,"m_cardRarity":3})", R"({"m_ID":20,"m_cardRarity":3})", 1},
        {R"({"m_ID":3,"m_cardRarity":4})", R"({"m_ID":3,"m_cardRarity":0})", 1},
        {R"({"m_ID":3,"m_cardRarity":-1})", R"({"m_ID":3,"m_cardRarity":0})", 1},
    };
    for (const auto& c : cases) {
        // Complaints pile up over the cases, so the count must start from nothing each time.
        complaints.clear();
        CharacterList character;
        character.LoadData(c.stored);
        EXPECT_EQ(character.CreateSaveData(), c.restored);
        EXPECT_EQ(complaints.size(), c.warnings) << c.stored;
    }
}
