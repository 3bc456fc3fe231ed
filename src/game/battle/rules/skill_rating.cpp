/*
 * Scores skills against the fighters they could be used on. For each skill, calculSkillValue lets
 * UsefulRatings gather the living candidates, rate them and keep those above zero, and then one of
 * the highest is drawn; a skill without any rating left is dropped. Points start at 1, and a large
 * negative number is added for whatever makes the use pointless, so that one such reason outweighs
 * ordinary points. Ties are settled at random, so the same state may give different targets.
 */
#include "game/battle/rules/skill_rating.h"

#include "core/util/weighted_draw.h"
#include "game/battle/rules/targeting.h"
#include "game/characters/combat/enemy_resistance.h"
#include "game/characters/combat/skill_operation.h"

using enum SkillAIAttribute;
using enum SkillTarget;
using enum StatusEffectKind;

namespace {

constexpr float Useless = -999;

Slots CandidatesFor(const BattleMessage& action, const CharacterSkillBase& skill) {
    FighterSlot& actor = action.Actor();
    // Targets are written from the party's side. An enemy's skill against ENEMY is therefore
    // mirrored to FRIEND and looks for candidates in the party.
    switch (actor.IsEnemy() ? Mirror(skill.m_SkillTarget) : skill.m_SkillTarget) {
        // Matters when an enemy helps its own side: it may not pick itself. For a party member
        // nothing is taken out, as the actor isn't among the enemies.
        case SKILL_TARGET_ENEMY: return Without(action.Field().Enemies, &actor);
        case SKILL_TARGET_ENEMY_ALL: return action.Field().Enemies;
        case SKILL_TARGET_FRIEND: return GetTargetFriendLegalGroup(action, skill);
        case SKILL_TARGET_FRIEND_ALL: return action.Field().Party;
        case SKILL_TARGET_SELF: return {&actor};
    }
    return {};
}

// The last test goes by behaviour, so a skill that gathers strength counts as a boost whatever its
// AI attribute says.
bool IsBoost(const CharacterSkillBase& skill) {
    const SkillAIAttribute use = skill.m_AIAttribute;
    return use == SKILL_AI_ATTRIBUTE_GUARD || use == SKILL_AI_ATTRIBUTE_ATTACK_ENCHANT ||
           use == SKILL_AI_ATTRIBUTE_GUARD_ENCHANT ||
           skill.m_BehaviorType == SkillBehaviorType::SKILL_BEHAVIOR_NETSUITAME;
}

float Rate(const CharacterSkillBase& skill, const FighterSlot& candidate) {
    const StatusEffectKind kind = FindStatusEffectKind(skill.Operation);
    // A passive leaves an effect without turns, which is no boost.
    const bool hasAlready = candidate.Property->HasEffect(
        [kind](const SkillState& effect) { return effect.statusEffectKind == kind && effect.HasTurnsLeft(); });
    float points = 1;
    if (skill.m_AIAttribute == SKILL_AI_ATTRIBUTE_BADSTATUS) {
        const float resistance = ResistanceOf(candidate, kind);
        // A higher value means more points here, and 0 means that the effect can't take hold: 0.5
        // gives 1.5 points, 0 gives 1 - 999 = -998 and drops the candidate.
        points += resistance == 0 ? Useless : resistance;
        if (hasAlready) points += Useless;
    }
    if (skill.m_AIAttribute == SKILL_AI_ATTRIBUTE_ATTACK) {
        if (skill.m_BehaviorType == SkillBehaviorType::SKILL_BEHAVIOR_INSTANT_KILL) {
            // Puts an instant kill ahead of a plain attack with the same attribute: at a value of
            // 1 it gets 2.5 points against 2. A candidate who can't be killed that way is ruled
            // out below.
            points += 0.5f;
            if (ResistanceOf(candidate, STATUS_EFFECT_KIND_ID_SOKUSHI) == 0) points += Useless;
        }
        // Unlike above, a 0 doesn't rule anybody out here: the attack keeps its starting point and
        // stays in the list.
        points += ResistanceOf(candidate, skill.m_Attribute);
    }
    if (IsBoost(skill)) {
        // Strength that is already gathered rules out every boost, not just another gathering.
        if (HasGatheredStrength(*candidate.Property)) points += Useless;
        if (hasAlready) points += Useless;
    }
    return points;
}

std::vector<SkillRating> UsefulRatings(const BattleMessage& action, const CharacterSkillBase& skill) {
    std::vector<SkillRating> ratings;
    for (FighterSlot* candidate : Those(CandidatesFor(action, skill), &FighterSlot::IsAlive)) {
        const bool reflects = candidate->Property->HasStatus(STATUS_EFFECT_KIND_ID_MAHOHANSYA);
        // One living candidate who reflects spoils a skill that hits the whole group, so the
        // ratings collected so far are thrown away as well. A skill with a single target goes on
        // to be rated.
        if (reflects && skill.m_SkillTarget == SKILL_TARGET_ENEMY_ALL) return {};
        if (const float points = Rate(skill, *candidate); points > 0) ratings.push_back({&skill, candidate, points});
    }
    return ratings;
}

}  // namespace

std::vector<SkillRating> calculSkillValue(const BattleMessage& action, const Skills& skills) {
    std::vector<SkillRating> best;
    for (const CharacterSkillBase* skill : skills) {
        const auto ratings = UsefulRatings(action, *skill);
        // The check also keeps an empty list away from the draw, which needs at least one rating.
        if (!ratings.empty()) best.push_back(GetRandomInMaxPoint(ratings));
    }
    return best;
}

SkillRating GetRandomInMaxPoint(std::vector<SkillRating> ratings) {
    return ratings.size() == 1 ? ratings.front() : DrawAmongBest(std::move(ratings));
}

SkillRating DrawAmongBest(std::vector<SkillRating> ratings) {
    // The list must not be empty, as std::ranges::max has no result for an empty range. The
    // maximum is copied from the list, so the exact comparison below leaves at least one entry: of
    // 2.5, 2 and 2.5, the two with 2.5 remain.
    const float most = std::ranges::max(ratings, {}, &SkillRating::Points).Points;
    std::erase_if(ratings, [most](const SkillRating& rating) { return rating.Points < most; });
    return DrawEvenly(ratings);
}

Slots GetTargetFriendLegalGroup(const BattleMessage& action, const CharacterSkillBase& skill) {
    // Somebody who covers another can't cover themselves. For other skills nullptr matches nobody
    // and the whole party stays, the fallen included, until UsefulRatings filters them.
    const bool coversAnother = SkillNameHas(skill.m_SkillID, "SKILL_ID_MIGAWARI");
    return Without(action.Field().Party, coversAnother ? &action.Actor() : nullptr);
}

bool HasGatheredStrength(const BattleProperty& fighter) {
    // Goes by the family of the skill that left the effect, not by the kind of status.
    return fighter.HasEffect([](const SkillState& effect) { return SkillFamily(effect.skillId) == "NETSUITAME"; });
}
