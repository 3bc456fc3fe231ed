/*
 * Checks the weighted draw and the tables that enemies take their commands from. Draws are left to
 * chance, so they are checked as shares. The tests in the middle read short texts with odd cells
 * in them, and the last one compares the loaded sample tables with each other.
 */
#include "core/util/weighted_draw.h"
#include "tests/game/characters/combat/combat_fixture.h"

class AiTablesTest : public CombatFixture {};

// With {2, 2} the first weight wins 3 draws of 4, and with {0, 5} it wins 1 of 5. Comparing
// addresses tells equal weights apart.
TEST_F(AiTablesTest, TheFirstWeightCountsOneMoreAndTheLastOneLess) {
    const struct {
        std::vector<int> weights;
        double first;
    } cases[] = {{{1, 1}, 100}, {{0, 5}, 20}, {{0, 0}, 100}, {{2, 2}, 75}};
    for (const auto& c : cases)
        EXPECT_NEAR(Percent([&] { return &DrawFromZero(c.weights) == &c.weights.front(); }), c.first, 3);
}

TEST_F(AiTablesTest, AnEnemysTurnsRepeatWithOneGap) {
    // Enemy 8 is named again in the last text, without commands, and keeps those of the first. The
    // cell "twelve" is read as 0, and neither 99 is ever picked.
    const auto& habits = Read<EnemyAIDataManager>({
        "title\nids,7,x,8\n-\n1,10,,1\n2,,,,11,,1\n3,twelve,,1\n,99,,1\n5,99,,1",
        "",
        "title\nids,8,9",
    });
    std::vector<int> skills;
    for (int turn = 0; turn <= 6; ++turn) {
        const auto* command = habits.HasAIActionState(8)->PickAction(turn);
        skills.push_back(command ? command->SkillId : -9);
    }
    // Three rows repeat, but turn 3, just after the last row, gets no command. Turns 4, 5 and 6
    // then take what turns 1, 2 and 0 had.
    EXPECT_EQ(skills, (std::vector{10, 11, 0, -9, 11, 0, 10}));
    EXPECT_EQ(habits.HasAIActionState(9)->PickAction(5), nullptr);
    EXPECT_EQ(habits.HasAIActionState(10), nullptr);
}

TEST_F(AiTablesTest, TheCommonRowsFollowTheSituations) {
    std::string text = "header";
    // The first action's weight is the line number, so it tells which row a situation got. Actions
    // start at the seventh cell and take three cells each; the last one is cut short and still
    // counts.
    for (int line = 1; line <= 25; ++line) text += fmt::format("\nrow,,, 13,,1, 3 ,, {},x,,2,9", line);
    const auto& common = Read<CommonAIDataManager>({text});
    const auto weightOf = [&](CommonAiStatus status) {
        return common.GetAIActionState(status).Actions.at(0).ActionProbability;
    };
    EXPECT_EQ(weightOf(CommonAiStatus::LOW_HP_ENEMY), 12);
    EXPECT_EQ(weightOf(CommonAiStatus::TURN), 13);
    EXPECT_EQ(weightOf(CommonAiStatus::JOTAIUCHIKESHI), 24);
    EXPECT_EQ(weightOf(CommonAiStatus::UNKNOW), 25);
    const auto actions = common.GetAIActionState(CommonAiStatus::NORMAL).Actions;
    ASSERT_EQ(actions.size(), 3u);
    // The x is no number and becomes SKIP_TURN.
    EXPECT_EQ(actions[1].Action, CommonAiActions::SKIP_TURN);
}

TEST_F(AiTablesTest, TheSamplesCommandsNameSkillsThatTheirEnemiesKnow) {
    auto enemies = EnemyDataManager::Instance->GetEnemyDictionary();
    for (const auto* enemy : EnemyDataManager::Instance->GetIkuseiEnemyLists()) enemies.push_back(enemy);
    for (const auto* enemy : enemies) {
        const auto* habit = EnemyAIDataManager::Instance->HasAIActionState(enemy->m_ID);
        // Stops the test here, as the habit is dereferenced next.
        ASSERT_TRUE(habit) << enemy->m_ID << " would never use a skill";
        for (const auto& command : habit->TurnAIActionDictionary | std::views::join) {
            const auto known = std::ranges::count(enemy->m_Skills, static_cast<SkillId>(command.SkillId));
            // Negative ids are not looked up among the skills.
            EXPECT_TRUE(command.SkillId < 0 || known) << enemy->m_ID << " lacks " << command.SkillId;
        }
    }
}
