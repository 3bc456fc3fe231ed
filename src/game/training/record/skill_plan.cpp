/*
 * Collects skill levels to buy as a list of rows from the skill data, without touching the
 * character or the fragments. A group's planned level is its learned level plus the number of its
 * rows in the list, so those rows must follow on from the learned level without gaps. Raise and
 * Lower keep to this by adding or removing only the topmost level. Learn pays for the whole list
 * and hands the resulting skills to the character.
 */
#include "game/training/record/skill_plan.h"

#include <algorithm>

#include "content/sheets/game_main_parameter.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/training/record/character_ikusei_data.h"
#include "save/qav_coin_manager.h"

void FragmentCost::Add(const CharacterSkillBase& level) {
    RedCost += level.m_FragmentRed;
    BlueCost += level.m_FragmentBlue;
    GreenCost += level.m_FragmentGreen;
}

// Each colour must suffice by itself; a surplus of one doesn't make up for another.
bool FragmentCost::IsAffordable() const {
    return QAVCoinManager::CheckEnoughDataByEnum(FragmentType::Red, RedCost) &&
           QAVCoinManager::CheckEnoughDataByEnum(FragmentType::Blue, BlueCost) &&
           QAVCoinManager::CheckEnoughDataByEnum(FragmentType::Green, GreenCost);
}

int SkillLimitOf(const CharacterIkuseiData& character) {
    const auto rarity = static_cast<size_t>(character.CharacterInfo.CardRarity);
    return GameMainParameter::Instance.CharacterLearnSkillLimitByRarity.at(rarity);
}

const CharacterSkillBase* SkillPlan::LevelOf(int group, int level) {
    for (const CharacterSkillBase* row : SkillDataManager::Instance->GetSkillGroupByGroupId(group)) {
        if (row->m_Level == level) return row;
    }
    return nullptr;
}

int SkillPlan::LearnedLevel(int group) const {
    const auto& learned = character->LearnedSkills.LeranedSkills;
    const auto skill = std::ranges::find(learned, group, &SkillNamePack::GroupId);
    // With 0 for an unlearned skill, the next level to plan is 1.
    return skill == learned.end() ? 0 : skill->m_Level;
}

int SkillPlan::PlannedLevel(int group) const {
    // Learned at 3 with levels 4 and 5 planned gives 3 + 2 = 5.
    return LearnedLevel(group) + static_cast<int>(std::ranges::count(levels, group, &CharacterSkillBase::GroupId));
}

FragmentCost SkillPlan::Cost() const {
    FragmentCost cost;
    for (const CharacterSkillBase* level : levels) cost.Add(*level);
    return cost;
}

SkillPlan::Raising SkillPlan::Raise(int group, bool beyondMeans) {
    const CharacterSkillBase* next = LevelOf(group, PlannedLevel(group) + 1);
    if (!next) return Raising::AtTop;
    // Nothing has been paid yet, so the new level is tested together with the whole plan: with 10
    // red in hand, 8 planned and 3 more needed, 11 is too dear.
    FragmentCost cost = Cost();
    cost.Add(*next);
    if (!beyondMeans && !cost.IsAffordable()) return Raising::TooDear;
    levels.push_back(next);
    return Raising::Done;
}

// With nothing planned, this looks for the learned level's row, or for null at level 0. Neither is
// in the list, so nothing is erased and the answer is false. Rows are compared by address.
bool SkillPlan::Lower(int group) { return std::erase(levels, LevelOf(group, PlannedLevel(group))) > 0; }

void SkillPlan::Drop(int group) {
    std::erase_if(levels, [group](const CharacterSkillBase* level) { return level->GroupId == group; });
}

std::vector<SkillNamePack> SkillPlan::NewSkills() const {
    CharacterSkillPack highest;
    // A scratch pack merges the rows in planning order, so a group's higher level comes after its
    // lower ones.
    for (const CharacterSkillBase* level : levels) highest.SetNewLeranedSkills({level->GetNamePack()});
    return highest.LeranedSkills;
}

std::vector<SkillNamePack> SkillPlan::AllSkills() const {
    std::vector<SkillNamePack> skills = NewSkills();
    for (const SkillNamePack& learned : character->LearnedSkills.LeranedSkills) {
        // A learned skill with planned levels is already among the new ones. Leaving it out here
        // keeps each group to one place, so raising a known skill doesn't count against the limit
        // twice.
        if (PlannedLevel(learned.GroupId) == learned.m_Level) skills.push_back(learned);
    }
    return skills;
}

bool SkillPlan::IsOverLimit() const { return std::ssize(AllSkills()) > SkillLimitOf(*character); }

void SkillPlan::GiveUp(int group) {
    // Planned rows must go too: with level 3 forgotten but 4 and 5 still listed, the planned level
    // would come out as 2.
    Drop(group);
    character->LearnedSkills.RemoveSkillByGroupId(group);
}

// Takes the plan's cost as it stands, without asking about means or the skill limit; callers
// settle those first. The list is cleared last because both the cost and the new skills are read
// from it.
void SkillPlan::Learn() {
    const FragmentCost cost = Cost();
    QAVCoinManager::DecreaseDataByEnum(FragmentType::Red, cost.RedCost);
    QAVCoinManager::DecreaseDataByEnum(FragmentType::Blue, cost.BlueCost);
    QAVCoinManager::DecreaseDataByEnum(FragmentType::Green, cost.GreenCost);
    character->LearnedSkills.SetNewLeranedSkills(NewSkills());
    levels.clear();
}
