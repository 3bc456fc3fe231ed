/*
 * Picks the action that happens next out of those still waiting. Each action gets a rank, made of
 * a priority class and a speed; the highest rank wins, and an even draw settles ties. Actions that
 * cannot be ranked are dropped first, because ranking reads their skill. Nothing is kept between
 * calls, so ranks follow the fighters' present state.
 */
#include "game/battle/rules/turn_order.h"

#include "core/util/weighted_draw.h"
#include "game/characters/combat/combat_log.h"
#include "game/characters/stats/skill_id.h"

namespace {

// Compared by order of declaration: a later name acts sooner, so moving one changes who goes
// first.
enum class Priority { Ordinary, Quick, Guard, First };

Priority PriorityOfSkill(const CharacterSkillBase& skill) {
    using enum SkillBehaviorType;
    switch (skill.m_BehaviorType) {
        case SKILL_BEHAVIOR_MIGAWARI: return Priority::First;
        case SKILL_BEHAVIOR_CHOBOUGYO:
        case SKILL_BEHAVIOR_ELEMENTAL_GUARD: return Priority::Guard;
        case SKILL_BEHAVIOR_SIPPUKEN: return Priority::Quick;
        default: return Priority::Ordinary;
    }
}

Priority PriorityOf(const BattleMessage& action) {
    using enum QavIkuseiEnums::InclinationType;
    if (action.actionType == ActionType::SKILL) return PriorityOfSkill(*action.skill);
    const FighterSlot& actor = action.Actor();
    // An enemy rises above Ordinary through a skill alone.
    if (actor.IsEnemy()) return Priority::Ordinary;

    const auto isSportsBoost = [](auto& effect) { return effect.skillId == SkillId::SKILL_ID_KOGEKIIRYOKU_UP_LV1; };
    if (action.actionType == ActionType::ATTACK && action.Fighter().HasEffect(isSportsBoost)) return Priority::First;
    const bool protects = actor.Inclination == Sports || actor.Inclination == Variety;
    return action.actionType == ActionType::INCLINATIONSKILL && protects ? Priority::First : Priority::Ordinary;
}

// On the board a member's level stands for its agility; against a rival, everybody's.
int SpeedOf(const BattleMessage& action) {
    const BattleProperty& fighter = action.Fighter();
    const bool byLevel = action.Actor().isAtIkusei || action.Field().isNPCBattle;
    return fighter.WithEffects(byLevel ? fighter.property.m_Lv : fighter.battle_property.m_agi,
                               &BattleProperty::Stats::m_agi);
}

std::pair<Priority, int> RankOf(const BattleMessage& action) {
    const Priority priority = PriorityOf(action);
    // The pair compares priority first, so {Quick, 0} beats {Ordinary, 42}. Speed is left at 0
    // above Ordinary, so two guards tie whatever their agility and go to the draw.
    return {priority, priority == Priority::Ordinary ? SpeedOf(action) : 0};
}

bool LacksItsSkill(const BattleMessage& action) {
    if (action.actionType != ActionType::SKILL || action.skill) return false;
    Log::Error("{}: {}", action.Actor().GetBattleName(), EnumName(action.actionType));
    return true;
}

void ReportCandidates(const std::vector<BattleMessage>& candidates) {
    std::vector<std::string> names;
    for (const BattleMessage& action : candidates) names.push_back(action.Actor().GetBattleName());
    ReportCombat("抽選リスト:\n{}", fmt::join(names, ","));
    TraceCombat("TurnActuibMessageCount:{}", candidates.size());
}

}  // namespace

std::optional<BattleMessage> DrawFirstToAct(std::vector<BattleMessage> candidates) {
    // Must precede the ranking, where PriorityOf dereferences the skill of a SKILL action.
    std::erase_if(candidates, LacksItsSkill);
    if (candidates.empty()) return std::nullopt;
    if (IsCombatTraced()) ReportCandidates(candidates);

    // Speeds of 42, 42 and 30 leave the first two for the draw. The maximum needs at least one
    // candidate, hence the check for empty above.
    const auto best = RankOf(std::ranges::max(candidates, {}, RankOf));
    std::erase_if(candidates, [&](const BattleMessage& action) { return RankOf(action) != best; });
    return DrawEvenly(candidates);
}
