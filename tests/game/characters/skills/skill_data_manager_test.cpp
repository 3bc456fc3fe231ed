/*
 * Reads small skill sheets, and then the sample, through SkillDataManager. Empty cells are filled
 * from the line before, so the order of the rows is part of the data, and the tests check both
 * what is carried on and what is not. Mistakes are expected as table, line and column, with the
 * table counted from 0 and the rest from 1. The learned list is tested on the same sheet, since it
 * tells levels of one skill from other skills by their group.
 */
#include "game/characters/skills/skill_data_manager.h"

#include "game/characters/combat/skill_operation.h"
#include "game/characters/skills/character_skill_pack.h"
#include "game/characters/stats/skill_id.h"
#include "tests/game/tables.h"

using namespace QavIkuseiEnums;

class SkillTables : public TablesTest {
protected:
    // Level 2 stands after level 10 on purpose, to show which row it inherits from. The row of
    // commas is skipped but still counts as a line.
    const std::string skills =
        "head\n"
        "1,スポーツ,oar,<value1> <value2> <value2>,物理,戦闘中,味方１人,1,,1.5,3,4,5,,,攻撃,1,op,fx,se,4\n"
        ",,,,,,,\n"
        "3,,,,,,,3,,,,-,,6,7\n"
        "10,,,grand,,,敵全体,10,,2,,9,,,,,,,,loud\n"
        "2,,,,,,,2,,,,1,,,\n"
        "81,スポーツ,wall,,,,味方1人,1,,,,-,,,,,0,,,,8";
};

TEST_F(SkillTables, CarryWhatASkillIsFromLineToLine) {
    const auto& table = Read<SkillDataManager>({skills, "head\n1,毒,,0.5,1,,,,op\n2,,,,2,,7\n3,睡眠,,,1,,,4,other"});
    const auto& first = table.GetSkillBySkillId(SkillId::SKILL_ID_SEIKENDUKI_LV1);
    // The description is a pattern: value1 is 1.5, and value2 is put in twice.
    EXPECT_EQ(first.GetNamePack().GetSkillDescription(), "1.5 3 3");
    EXPECT_EQ(first.m_BehaviorType, SkillBehaviorType::SKILL_BEHAVIOR_MULTI_ATK);

    const auto& third = table.GetSkillBySkillId(SkillId{3});
    // The pattern is carried on but the numbers are not: an empty value1 reads as 0 and an empty
    // value2 as -1.
    EXPECT_EQ(third.GetSkillDescription(), "0 -1 -1");
    EXPECT_EQ(third.m_SkillTarget, SkillTarget::SKILL_TARGET_FRIEND);
    // A dash for the cost reads as 0, and so does the empty red price.
    EXPECT_EQ(std::tuple(third.m_MpCost, third.m_FragmentRed, third.m_FragmentBlue, third.m_FragmentGreen),
              std::tuple(0, 0, 6, 7));

    const auto& afterTheTop = table.GetSkillBySkillId(SkillId{2});
    // The text and sound come from level 10, the row just above, and not from level 1. The effect
    // name is empty there and so comes from further up.
    EXPECT_EQ(afterTheTop.m_skillDescription + afterTheTop.Effect_Name + afterTheTop.Se_Name, "grandfxloud");
    EXPECT_EQ(afterTheTop.m_SkillTarget, SkillTarget::SKILL_TARGET_ENEMY_ALL);

    // Groups are numbered as they appear, so skill 81 is in group 2. Its target is written with a
    // narrow 1, which doesn't match the wide one of the first row, and falls back to the user.
    EXPECT_EQ(table.GetSkillGroupByGroupId(2).at(0)->m_SkillTarget, SkillTarget::SKILL_TARGET_SELF) << "a narrow digit";
    // Four of the five rows count without the flag and all five with it. Skill 81 is the one with
    // 0 in column 17.
    EXPECT_EQ(table.GetSingleSkillListByType(SkillInclination::SKILL_INCLINATION_SPORTS, false).size(), 4u);
    EXPECT_EQ(table.GetSingleSkillListByType(SkillInclination::SKILL_INCLINATION_SPORTS, true).size(), 5u);

    const auto poison = table.GetStatusEffectByType(StatusEffectKind::STATUS_EFFECT_KIND_ID_POISON);
    ASSERT_EQ(poison.size(), 2u);
    // In the status sheet an empty first value reads as -1, not 0. The operation is carried on
    // from the line above.
    EXPECT_EQ(poison[1]->WithValues(poison[1]->Operation + " <value1> <value2>"), "op -1 7");
}

TEST_F(SkillTables, NameTheirMistakes) {
    // The sheet already has seven lines, so the repeated id 3 is on the eighth.
    EXPECT_EQ(PlaceOfMistake<SkillDataManager>({skills + "\n3,,,,,,,4,,,,1,,,"}), "0, line 8, column 1");
    EXPECT_EQ(PlaceOfMistake<SkillDataManager>({"head\n1,スポーツ,,,,,,,,,,1,,,"}), "0, line 2, column 8");
    EXPECT_EQ(PlaceOfMistake<SkillDataManager>({"head\n1,スポーツ,,,,,,1,,,,1,,,,,1,,,,99"}), "0, line 2, column 21");
}

TEST_F(SkillTables, LetAnotherLevelTakeTheLearnedOnesPlace) {
    const auto& table = Read<SkillDataManager>({skills});
    CharacterSkillPack learned;
    learned.LoadData(R"({"LearnedSkills":[1]})");
    // Skill 3 is of the same group as the learned skill 1 and takes its place in the list. Skill
    // 81 is new and goes to the end, although it was given first.
    learned.SetNewLeranedSkills(
        {table.GetSkillBySkillId(SkillId{81}).GetNamePack(), table.GetSkillBySkillId(SkillId{3}).GetNamePack()});
    EXPECT_EQ(learned.CreateSaveData(), R"({"LearnedSkills":[3,81]})");
    learned.RemoveSkillByGroupId(1);
    EXPECT_EQ(learned.CreateSaveData(), R"({"LearnedSkills":[81]})");
}

// The learning screen takes each page for the ten levels of one skill.
TEST_F(SkillTables, OfTheSampleFillOnePageEach) {
    const auto& table = ReadSample<SkillDataManager>("skills");
    for (int kind = 1; kind <= 4; ++kind) {
        const auto pages = table.GetSingleSkillPackByType(static_cast<SkillInclination>(kind), false);
        EXPECT_FALSE(pages.empty());
        for (const auto& page : pages) {
            // A page must be the whole group of its first skill, with nothing left out or mixed
            // in.
            EXPECT_EQ(page, table.GetSkillGroupByGroupId(page[0]->GroupId));
            // The names must count up from level 1 without a gap, in the order of the page.
            for (int level = 1; const auto* skill : page) {
                EXPECT_TRUE(SkillIdName(skill->m_SkillID).ends_with(fmt::format("_LV{}", level++))) << skill->m_ID;
            }
        }
    }
}

TEST_F(SkillTables, OfTheSampleSellNoLevelThatChangesNothing) {
    const auto& table = ReadSample<SkillDataManager>("skills");
    // What a buyer can notice: the cost, the first value, and the first value of the status that
    // the operation causes. The level less one is the index, so a status needs a row for each
    // level of the skill.
    const auto use = [&](const CharacterSkillBase& skill) {
        const auto status = table.GetStatusEffectByType(FindStatusEffectKind(skill.Operation));
        return std::tuple(skill.m_MpCost, skill.m_Value_1, status.empty() ? 0 : status[skill.m_Level - 1]->m_Value_1);
    };
    for (int kind = 1; kind <= 4; ++kind) {
        const CharacterSkillBase* before = nullptr;
        for (const auto* skill : table.GetSingleSkillListByType(static_cast<SkillInclination>(kind), false)) {
            const int price = skill->m_FragmentRed + skill->m_FragmentBlue + skill->m_FragmentGreen;
            // A price of 0 means not for sale. The tests for price and level come first and keep
            // the null pointer from being read at the start of a list.
            EXPECT_TRUE(price == 0 || skill->m_Level == 1 || use(*skill) != use(*before)) << skill->m_ID;
            before = skill;
        }
    }
}
