/*
 * Checks the arithmetic of the character stats: adding within limits, multiplying, the chances and
 * damage of a battle, and storing. Most cases put the result beside a whole set of stats, so a
 * field that changes by accident fails too. The limits and the direction of rounding are the
 * point, since gains, losses and battle values each treat them differently. The damage tests set
 * the seed of the shared random generator before they roll.
 */
#include "game/characters/stats/character_base_property.h"

#include <gtest/gtest.h>

#include <climits>
#include <set>

#include "core/json.h"
#include "engine/services/random.h"
#include "game/characters/skills/qav_character_property.h"

using Stats = CharacterBaseProperty;

TEST(CharacterStats, AreAddedWithinTheirLimits) {
    // HP stops at 999, luck at 99999 and m_kakusei at 100. Without allowMinus a loss stops at 0,
    // so 20 less 50 gives 0, and with it -30. The current HP stays at 0 even when the maximum goes
    // below.
    const struct {
        const char* what;
        Stats own, added;
        bool allowMinus;
        Stats sum;
    } cases[] = {
        {"HP",
         {.m_currentHp = 500, .m_hp = 500},
         {.m_currentHp = 900, .m_hp = 900},
         false,
         {.m_currentHp = 999, .m_hp = 999}},
        {"CP, by the former maximum",
         {.m_cp = 30, .m_maxCp = 10},
         {.m_cp = 5, .m_maxCp = 10},
         false,
         {.m_cp = 30, .m_maxCp = 20}},
        {"a loss", {.m_str = 20}, {.m_str = -50}, false, {}},
        {"a debt", {.m_str = 20}, {.m_str = -50}, true, {.m_str = -30}},
        {"a debt of HP leaves none", {.m_currentHp = 5, .m_hp = 5}, {.m_hp = -9}, true, {.m_hp = -4}},
        {"the rest",
         {.m_Lv = 3, .m_kakusei = 90, .m_lck = 99990},
         {.m_Lv = 2, .m_kakusei = 20, .m_lck = 20, .m_exp = 7},
         false,
         {.m_Lv = 5, .m_kakusei = 100, .m_lck = 99999, .m_exp = 7}},
    };
    // Copied, because Add changes the stats it is called on and the table is constant.
    for (auto c : cases) EXPECT_EQ(c.own.Add(c.added, c.allowMinus).ToJSON(), c.sum.ToJSON()) << c.what;

    Stats giant{.m_hp = INT_MAX - 1};
    // The plain sum would overflow an int, so the limit must be applied before it wraps round.
    EXPECT_EQ(giant.AddPropertyWithLimitValue({.m_hp = 5}, INT_MAX, false).m_hp, INT_MAX);

    Stats wounded{.m_Lv = 4, .m_currentHp = 3, .m_hp = 10};
    // Only the maximum grows: the level and the current HP of a wounded character stay as they
    // were.
    EXPECT_EQ(wounded.AddBaseProperty({.m_Lv = 1, .m_currentHp = 5, .m_hp = 5}),
              (Stats{.m_Lv = 4, .m_currentHp = 3, .m_hp = 15}));
}

TEST(CharacterStats, KeepOnePointOfWhatAnEventTakes) {
    // A loss stops at 1: 10 less 10 leaves 1, so only 9 are taken. A stat that is already 0 isn't
    // lifted to 1.
    const struct {
        int before, after, lost;
    } cases[] = {{20, 10, -10}, {11, 1, -10}, {10, 1, -9}, {5, 1, -4}, {1, 1, 0}, {0, 0, 0}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.before);
        Stats stats{.m_Lv = 9, .m_hp = 40, .m_str = c.before};
        // Made anew for each case, because AddEventProperty writes the real loss back into it.
        GrothTable event({}, 12, -10, 0, 0, 0, 0, 0);
        stats.AddEventProperty(event, true);
        EXPECT_EQ(stats, (Stats{.m_Lv = 0, .m_currentHp = 12, .m_hp = 52, .m_str = c.after}));
        EXPECT_EQ(event.eStr, c.lost);
    }
}

TEST(CharacterStats, AreCutTowardsZeroButGainsAreRoundedDown) {
    Stats stats{.m_hp = 10, .m_str = 10, .m_vit = -10};
    // The pair 0 and 0 changes nothing and doesn't divide by zero. The pair 1 and 3 adds a third:
    // 13.3 becomes 13 and -13.3 becomes -13. HP isn't multiplied.
    EXPECT_EQ(stats.DoMultiply(0, 0).DoMultiply(1, 3), (Stats{.m_hp = 10, .m_str = 13, .m_vit = -13}));

    GrothTable gains({}, 7, -7, 0, 0, 0, 0, 0);
    gains.eCp = 7;
    gains.DoMultiply(1.5f);
    // 10.5 becomes 10, but -10.5 becomes -11, since gains are rounded down and not towards zero.
    // CP keeps its 7.
    EXPECT_EQ(std::tuple(gains.eHp, gains.eStr, gains.eCp), std::tuple(10, -11, 7));
}

TEST(CharacterStats, GiveTheChancesOfABattle) {
    EXPECT_EQ(Stats::GetCriticalRate(60, 0), 10);
    EXPECT_EQ(Stats::GetCriticalRate(0, 1), 4);
    EXPECT_EQ(Stats::GetCriticalRate(0, 240), 0);
    // The rate ends at 240 however great the luck, and at 0 on the other side.
    EXPECT_EQ(Stats::GetCriticalRate(99999, 0), 240);
    const Stats nimble{.m_agi = 10};
    EXPECT_EQ(nimble.GetCalculateAccuracyRate(21), 100);
    // Accuracy doesn't fall below 1 here, and blindness leaves about a tenth of it.
    EXPECT_EQ(nimble.GetCalculateAccuracyRate(999), 1);
    EXPECT_EQ(nimble.GetOnBlindStateAccuracyRate(30), 9);
}

TEST(CharacterStats, SpreadDamageByATenth) {
    // Seeds again for each formula, so the order of the checks doesn't matter. The set is sorted,
    // so its first and last elements are the least and the greatest roll.
    const auto span = [](auto roll) {
        Random::SetSeed(1);
        std::set<int> seen;
        for (int i = 0; i < 2000; ++i) seen.insert(roll());
        return std::pair(*seen.begin(), *seen.rbegin());
    };
    // With the same numbers this form can give 69, while the member function below starts at 70.
    // Keep them apart when changing the rounding.
    EXPECT_EQ(span([] { return Stats::GetCalculateAtk(100, 41); }), std::pair(69, 89));
    EXPECT_EQ(span([] { return Stats{.m_str = 100}.GetCalculateAtk(41); }), std::pair(70, 89));
    EXPECT_EQ(span([] { return Stats::GetCalculateCriticalDamage(100); }), std::pair(162, 197));
    // However strong the defence, 1 is left.
    EXPECT_EQ(span([] { return Stats::GetCalculateMatk(5, 900); }), std::pair(1, 1));
}

TEST(CharacterStats, AreStoredInOrderAndComeBackRested) {
    CharacterSimplePropertyPack pack;
    // Filled by position, so this also fixes the order of the fields, which is the order in the
    // stored text.
    pack.BaseProperty = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14};
    const std::string text = pack.CreateSaveData();
    EXPECT_EQ(text, R"({"m_Lv":1,"m_currentHp":2,"m_hp":3,"m_cp":4,"m_maxCp":5,"m_cpRecover":6,"m_kakusei":7,)"
                    R"("m_str":8,"m_vit":9,"m_int":10,"m_end":11,"m_agi":12,"m_lck":13,"m_exp":14})");
    pack.LoadData(R"({"m_hp":9})");
    // Fields that the text leaves out become 0, and the current HP is set to the maximum.
    EXPECT_EQ(pack.BaseProperty, (Stats{.m_currentHp = 9, .m_hp = 9}));
    pack.LoadData(text);
    // The stored current HP of 2 comes back as 3, the maximum.
    EXPECT_EQ(pack.BaseProperty, (Stats{1, 3, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14}));
    EXPECT_THROW(pack.LoadData("[1"), DataError);
}

TEST(CharacterStats, OfAPawnFallBackBelowLevelOne) {
    const CharacterSimplePropertyPack usual({}, {}, Stats{.m_Lv = 1, .m_str = 5});
    // The usual stats have strength 5 and the current ones 50, so the result tells which of the
    // two was copied.
    const auto strengthAt = [&](int level) {
        const CharacterSimplePropertyPack current({}, {}, Stats{.m_Lv = level, .m_str = 50});
        return QavCharacterBaseProperty(current, usual).Copy(false).BaseProperty.m_str;
    };
    EXPECT_EQ(strengthAt(0), 5);
    EXPECT_EQ(strengthAt(1), 50);
}
