/*
 * Checks that the row of status icons logs an error for a status it has no icon for and stays
 * empty, while a listed status fills it.
 */
#include "game/battle/screen/battle_status_icons.h"

#include "tests/caught_log.h"
#include "tests/ui/ui_fixture.h"

using enum QavIkuseiEnums::StatusEffectKind;

class BattleStatusIconsTest : public UiFixture {};

TEST_F(BattleStatusIconsTest, AStatusThatLacksItsIconIsTold) {
    auto& icons = Make<BattleStatusIcons>("Icons", *ui);
    icons.effectKinds = {STATUS_EFFECT_KIND_ID_POISON, STATUS_EFFECT_KIND_ID_SLEEP};
    icons.StatusChangeIcons = {nullptr};
    CaughtLog log;
    icons.Add(STATUS_EFFECT_KIND_ID_NONE);  // walls and boosts
    EXPECT_EQ(log.Take(), CaughtLog::Lines{});
    // Sleep is the second kind but there is one icon, and the curse is not among the kinds at all.
    for (const auto kind : {STATUS_EFFECT_KIND_ID_SLEEP, STATUS_EFFECT_KIND_ID_CURSE}) {
        icons.Add(kind);
        EXPECT_EQ(log.Take(), CaughtLog::Lines{"error: " + std::string(EnumName(kind)) + " has no icon"});
    }
    EXPECT_TRUE(icons.IsEmpty());
    // A null picture still counts as an entry.
    icons.Add(STATUS_EFFECT_KIND_ID_POISON);
    EXPECT_FALSE(icons.IsEmpty());
}
