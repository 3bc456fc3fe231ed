// What each step of an operation does.
#pragma once

#include "game/characters/combat/skill_operation.h"

namespace SkillSteps {

// By the name in the text; none for a name that is not known.
SkillStep::Action FindChance(std::string_view name);  // 30xAnyReturn_Bool=Set_NAME
SkillStep::Action FindScaled(std::string_view kind);  // KINDx1.5Return_Int=Set_Any
SkillStep::Action FindValue(std::string_view name);   // 1.5Return_Int=Set_NAME

bool IsAtFullHp(SkillCalculate& action, const SkillStep& step);
bool RollFaint(SkillCalculate& action, const SkillStep& step);

void SetTurns(SkillCalculate& action, const SkillStep& step);
void GiveStatus(SkillCalculate& action, const SkillStep& step);  // as its row of the skill's level has it
void AskForRemoval(SkillCalculate& action, const SkillStep& step);
void CallHelp(SkillCalculate& action, const SkillStep& step);
void RollInVain(SkillCalculate& action, const SkillStep& step);  // a chance of nothing still takes its draw

}  // namespace SkillSteps
