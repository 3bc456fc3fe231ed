/*
 * Turns experience into levels in two stages. CountLevels and LastBossLevelUp only work out a
 * LevelUp and change nothing; StatsAfterLevelUp previews its stats, and ApplyLevelUp writes it
 * into the character. Preview before applying, since both work from the character as it stands and
 * both account for the boost of each gained level.
 */
#include "game/training/record/level_up.h"

#include <algorithm>

#include "game/characters/stats/character_data_manager.h"
#include "game/training/record/character_ikusei_data.h"

namespace {

constexpr int LevelAfterLastBoss = 100;

CharacterBaseProperty BaseStatsAt(const CharacterIkuseiData& character, int level) {
    CharacterBaseProperty stats;
    stats.Set(CharacterDataManager::Instance->GetGrowthTableByGrowType(character.CharacterInfo.growType).at(level));
    return stats;
}

}  // namespace

// With cap 99, level 97 and 350 experience, OnePastCap counts 3 levels, gains 2 and leaves 50.
// UpToCap counts 2, gains 2 and leaves 100.
LevelUp CountLevels(int level, int experience, int cap, LevelCounting counting) {
    const int lastCounted = counting == LevelCounting::UpToCap ? cap : cap + 1;
    LevelUp up{.experienceLeft = experience, .wasAtCap = level >= cap};
    while (up.experienceLeft >= ExperiencePerLevel) {
        if (level + up.counted >= lastCounted) {
            // Once counting has to stop, the surplus is cut to one full level's worth: 150 left
            // over becomes 100.
            up.experienceLeft = ExperiencePerLevel;
            break;
        }
        up.experienceLeft -= ExperiencePerLevel;
        up.counted++;
    }
    // A level already at or above the cap is kept, so that min can't lower a level 100 to a cap of
    // 99.
    up.newLevel = up.wasAtCap ? level : std::min(level + up.counted, cap);
    up.gained = up.newLevel - level;
    return up;
}

LevelUp CountLevels(const CharacterIkuseiData& character, int gain, int cap, LevelCounting counting) {
    const CharacterBaseProperty& base = character.Property.BaseProperty;
    return CountLevels(base.m_Lv, base.m_exp + gain, cap, counting);
}

// Skips the counting, since the reward is a fixed level whatever the cap or the experience.
LevelUp LastBossLevelUp(const CharacterIkuseiData& character) {
    return {.counted = 1,
            .gained = 1,
            .newLevel = LevelAfterLastBoss,
            .experienceLeft = character.Property.BaseProperty.m_exp};
}

int ScaleReward(const CharacterIkuseiData& character, int amount) {
    // Doubling comes before the only rounding: 7 with a power of 1.5 gives 21 when doubled, where
    // doubling afterwards would give 20.
    if (character.CardLog.IsDoubleEffect) amount *= 2;
    return static_cast<int>(static_cast<float>(amount) * character.CharacterGlintPieceEffect.CoinAndExpPower);
}

CharacterBaseProperty StatsAfterLevelUp(const CharacterIkuseiData& character, const LevelUp& up) {
    CharacterBaseProperty stats = BaseStatsAt(character, up.newLevel);
    stats.Add(character.GetFullPropertyWithoutEquipmentAndBaseProperty(), false);
    // The boosts of the new levels aren't in the event log yet, so they are added by hand, once
    // per gained level.
    for (int i = 0; i < up.gained; i++) stats.Add(character.CharacterIkuseiPresent.LevelUpBoostProperty, false);
    return stats.CheckLimit(character.CharacterWakuwakuEffect.MaxProperty);
}

void ApplyLevelUp(CharacterIkuseiData& character, const LevelUp& up) {
    const CharacterBaseProperty& boost = character.CharacterIkuseiPresent.LevelUpBoostProperty;
    // A boost of nothing but zeros leaves no entries in the log.
    if (boost.CheckIsNotAllZero()) {
        for (int i = 0; i < up.gained; i++) character.EventLog.AddEvent(IkuseiEventData::EventLog(boost));
    }
    character.Property.Set(BaseStatsAt(character, up.newLevel));
    character.Property.BaseProperty.AddExp(up.experienceLeft);
    character.ResetCurrentHp();
}
