/*
 * Checks the rules that belong to the kinds of squares. Plain functions tell what a beaten square
 * turns into, which island it opens and whether a person may still appear. The values come from a
 * sheet, which the fixture writes as text and passes to MasuListManager; the rows found there, or
 * made by hand, then roll experience and work out the power of fragments.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/objects/world.h"
#include "game/board/map/masu_kinds.h"
#include "game/board/map/masu_list_manager.h"
#include "game/board/map/npc_choice.h"
#include "game/characters/stats/masu_type.h"

namespace {

using enum MasuType;
using enum QavIkuseiEnums::CardRarity;

TEST(MasuKinds, TellWhatIsLeftOfASquareAndWhichFogLifts) {
    // An empty left means that the kind has no successor, an empty opens that no island is opened.
    // The two are independent: boss 50 leaves a level square but opens nothing.
    const struct {
        MasuType kind;
        std::optional<MasuType> left;
        std::optional<int> opens;
    } cases[] = {
        {BattleBoss_3, Level_3, {}}, {Treasure_5, Level_5, {}},    {Treasure_6, {}, {}},    {BattleBoss_10, Level_1, 2},
        {BattleBoss_40, Level_1, 5}, {BattleBoss_50, Level_1, {}}, {BattleBoss_60, {}, {}}, {RandomTreasure_1, {}, {}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(EnumName(c.kind));
        EXPECT_EQ(KindOnceBeaten(c.kind), c.left);
        EXPECT_EQ(IslandOpenedBy(c.kind), c.opens);
    }
}

TEST(NpcChoice, NobodyComesTwiceInEitherForm) {
    EXPECT_FALSE(MayBeNpc("7", {"3", "7"}));
    // 111 and 112 bar each other although the ids differ, and so do 136 and 120. Neighbouring
    // numbers alone do not: 137 may come after 136.
    EXPECT_FALSE(MayBeNpc("111", {"112"}));
    EXPECT_FALSE(MayBeNpc("136", {"120"}));
    EXPECT_TRUE(MayBeNpc("137", {"136", "7"}));
}

class SquareValues : public testing::Test {
protected:
    ~SquareValues() override { World::Clear(); }

    // A row for each kind, with its position as its id.
    void Read(std::initializer_list<const char*> kinds) {
        std::string text = "header";
        // The kind is written with blanks around it, which must not keep it from being recognised.
        for (int id = 0; const char* kind : kinds)
            text += fmt::format("\n{}, {} ,,,1,3,1.5,1,1,false,0,0,false,0", id++, kind);
        values.DataProcess({{.text = text}});
    }

    MasuListManager& values = *Object::Create("Sheets", nullptr, false)->Add<MasuListManager>();
};

TEST_F(SquareValues, RowsTakeTheRaritiesInTurn) {
    // The rows of one kind count on even when others stand between them: the Level_1 rows have the
    // ids 1, 2, 4 and 5, and S, the third rarity, gets 4.
    Read({"None", "Level_1", "Level_1", "Unknow", "Level_1", "Level_1", "Ability"});
    EXPECT_EQ(values.GetMasuListDataByMasuType(Level_1, IKUSEI_CARD_RARITY_N).m_ID, 1);
    EXPECT_EQ(values.GetMasuListDataByMasuType(Level_1, IKUSEI_CARD_RARITY_S).m_ID, 4);
    EXPECT_EQ(values.GetMasuListDataByMasuType(Ability, IKUSEI_CARD_RARITY_N).m_ID, 6);
    // Ability has a single row, which went to N, so nothing is there for R.
    EXPECT_THROW(values.GetMasuListDataByMasuType(Ability, IKUSEI_CARD_RARITY_R), std::out_of_range);
    // There are four rarities, so a fifth row of the same kind has none to take and the sheet is
    // refused.
    EXPECT_THROW(Read({"Level_1", "Level_1", "Level_1", "Level_1", "Level_1"}), SheetError);
}

TEST_F(SquareValues, TheUpperBoundOfLevelsIsNeverDrawn) {
    // A roll gives 1 or 2, each worth 100; 300 would mean that MaxValue was included.
    const IkuseiMasuList::MasuList row{.MinValue = 1, .MaxValue = 3};
    std::set<int> drawn;
    for (int i = 0; i < 100; ++i) drawn.insert(row.RollExperience());
    EXPECT_EQ(drawn, (std::set{100, 200}));
}

TEST_F(SquareValues, HalvesOfThePowerGoToTheEvenNumber) {
    // Doubling comes before rounding: 1.5 doubled is 3, whereas rounding first would make it 4.
    // 1.25 doubled is 2.5, which goes down to the even 2, as does a plain 2.5.
    const std::tuple<float, bool, int> cases[] = {
        {1.5f, false, 2}, {2.5f, false, 2}, {1.25f, true, 2}, {1.5f, true, 3}};
    for (const auto& [magnification, doubled, power] : cases) {
        EXPECT_EQ(IkuseiMasuList::MasuList{.FragmentMagnification = magnification}.FragmentPower(doubled), power);
    }
}

}  // namespace
