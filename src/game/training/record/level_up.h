// Experience becomes levels, whoever gives it: a square, a battle, a rival or the hidden boss.
//
//     const LevelUp up = CountLevels(Trainee(), gain, run.LevelCap(), LevelCounting::OnePastCap);
//     const StatusChangeData notice{StatsAfterLevelUp(Trainee(), up), {}, message};
//     ApplyLevelUp(Trainee(), up);
#pragma once

#include "game/characters/stats/character_base_property.h"

class CharacterIkuseiData;

inline constexpr int ExperiencePerLevel = 100;

// A rival's reward stops counting at the cap; squares and battles count one level more.
enum class LevelCounting { UpToCap, OnePastCap };

struct LevelUp {
    int counted = 0;  // may pass the cap; only the message of a battle shows it
    int gained = 0;
    int newLevel = 0;
    int experienceLeft = 0;
    bool wasAtCap = false;  // then there is nothing to apply
};

LevelUp CountLevels(int level, int experience, int cap, LevelCounting counting);
LevelUp CountLevels(const CharacterIkuseiData& character, int gain, int cap, LevelCounting counting);
LevelUp LastBossLevelUp(const CharacterIkuseiData& character);  // level 100; the experience stays

// Experience or coins, with the double card and the fragments of dawn.
int ScaleReward(const CharacterIkuseiData& character, int amount);

CharacterBaseProperty StatsAfterLevelUp(const CharacterIkuseiData& character, const LevelUp& up);
void ApplyLevelUp(CharacterIkuseiData& character, const LevelUp& up);  // with the presents' boost, and full HP
