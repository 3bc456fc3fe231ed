/*
 * Works out what a party member may be told to do, which of its skills can be chosen, what they
 * cost and why one is refused. CommandsOf asks ActiveSkillsOf whether there is anything to choose
 * before it offers the skill command. CanUseSkill is RefusalOf with an empty answer, so the price
 * and the revival rule are decided in one place.
 */
#include "game/battle/rules/commands.h"

#include "ui/texts/phrase.h"

namespace {

// As the keys of texts have it.
std::string WordFor(QavIkuseiEnums::InclinationType inclination) {
    using enum QavIkuseiEnums::InclinationType;
    if (inclination == Variety) return "variety";
    return inclination == Intelligence ? "intelli" : "sports";
}

}  // namespace

CommandChoices CommandsOf(const FighterSlot& member) {
    const int gauge = member.Property->battle_property.m_kakusei;
    // Rounds down to whole halves of the gauge. With a half of 50, a gauge of 70 gives 70 - 20 =
    // 50, and 49 gives 0, which also withholds the awakening below.
    const int percent = gauge - gauge % HalfKakuseiGauge;
    // A member who acts at random gets no command at all, as the flags default to false, but the
    // label still needs its percentage.
    if (member.Property->ForceRandomAction) return {.kakuseiPercent = percent};
    return {.attack = true,
            .skill = !member.Property->NoSkill && !ActiveSkillsOf(member).empty(),
            .kakusei = percent > 0,
            .inclination = member.isAtIkusei && member.isCanUseInclinationSkill,
            .kakuseiPercent = percent};
}

std::vector<const CharacterSkillBase*> ActiveSkillsOf(const FighterSlot& member) {
    std::vector<const CharacterSkillBase*> skills;
    for (const SkillNamePack& skill : member.UsableSkillList) {
        if (skill.m_SystemType == QavIkuseiEnums::SkillInclination::SKILL_INCLINATION_PASSIVE) continue;
        skills.push_back(&skill.GetBase());
    }
    return skills;
}

int CostFor(const FighterSlot& member, const CharacterSkillBase& skill) {
    return member.Property->isKakusei ? 0 : skill.m_MpCost;
}

std::string RefusalOf(const BattleMessage& action, const CharacterSkillBase& skill) {
    const bool revives = skill.m_BehaviorType == SkillBehaviorType::SKILL_BEHAVIOR_REVIVE;
    // Asked before the price, so a revival with nobody to raise gives this reason even when the
    // points are missing too.
    if (revives && !action.Field().CheckHasDeadAllie(&action.Actor())) return "battle_screen_nobody_fell";
    return action.Fighter().CanPay(CostFor(action.Actor(), skill)) ? "" : "battle_screen_no_cp";
}

bool CanUseSkill(const BattleMessage& action, const CharacterSkillBase& skill) {
    return RefusalOf(action, skill).empty();
}

std::string InclinationSkillName(QavIkuseiEnums::InclinationType inclination) {
    return Phrase("battle_command_" + WordFor(inclination));
}

std::string InclinationSkillInfo(QavIkuseiEnums::InclinationType inclination) {
    return Phrase(LanguageDataGroup::OutGameAll, "battle_screen_about_" + WordFor(inclination));
}
