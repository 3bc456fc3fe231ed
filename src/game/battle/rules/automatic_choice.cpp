/*
 * Turns a fighter's state into a complete action in three steps: it reads the situation and
 * fetches that situation's row, draws a kind from the row, and looks for a skill and targets of
 * that kind. Where the last step finds nothing, the action becomes a normal attack. Members and
 * enemies share these steps, but a member may spend its inclination skill instead, and an enemy in
 * an ordinary turn may follow a command from its habit. The claim lists tie successive choices
 * together: they are read when a need is judged and grow when help is chosen, so it matters who
 * chooses first.
 */
#include "game/battle/rules/automatic_choice.h"

#include "core/util/weighted_draw.h"
#include "game/battle/rules/targeting.h"
#include "game/battle/tables/enemy_ai_data_manager.h"
#include "game/characters/combat/combat_log.h"

using enum SkillAIAttribute;
using enum SkillBehaviorType;
using Kind = CommonAiActions;
using Situation = CommonAiStatus;

namespace {

// Counts effects, not kinds: two effects of the same kind make two.
int CountStatuses(const FighterSlot& slot, bool (*test)(StatusEffectKind)) {
    const auto passes = [&](const auto& effect) { return test(effect->statusEffectKind); };
    return static_cast<int>(std::ranges::count_if(slot.Property->Effects(), passes));
}

// Exactly half still counts as low: with an m_hp of 200, a fighter at 100 wants healing and one at
// 101 does not. Whoever isRAKUTAN() holds for is left out however low the HP.
bool WantsHealing(const FighterSlot& slot) {
    const bool low = 0.5f * static_cast<float>(slot.Property->battle_property.m_hp) >= slot.Property->CurrentHp();
    return low && !AutomaticChoice::IsCharacterRakutan(slot);
}

bool WantsCure(const FighterSlot& slot) { return CountStatuses(slot, IsBadStatus) > 0; }

Slots Unclaimed(Slots slots, const Slots& claimed) {
    return Those(std::move(slots), [&](const FighterSlot& slot) { return !IsAmong(claimed, slot); });
}

// The side is the actor's own, so for an enemy these are the living enemies. A living actor is
// among them and can therefore help itself.
Slots OwnSide(const BattleMessage& action) { return action.Field().Living(GroupOf(action.Actor().CharacterGroup)); }

// Starts from what the actor can use now and keeps the learned order, on which SetFirstSkill
// depends.
Skills SkillsFor(const BattleMessage& action, std::initializer_list<SkillAIAttribute> uses) {
    Skills skills = AutomaticChoice::pickTargetSkills(action.Actor());
    std::erase_if(skills, [&](auto skill) { return std::ranges::find(uses, skill->m_AIAttribute) == uses.end(); });
    return skills;
}

// Takes the first skill in learned order without rating it. On false the action is untouched; on
// true its skill is set, even if the caller then finds nobody to use it on.
bool SetFirstSkill(BattleMessage& action, SkillAIAttribute use) {
    const Skills skills = SkillsFor(action, {use});
    if (!skills.empty()) SetSelectedSkill(action, *skills.front(), action.Actor().CharacterGroup);
    return !skills.empty();
}

// Unless the skill is for all.
void AimAt(BattleMessage& action, FighterSlot* target) {
    // The targets already set stay as they are. This return also comes before `target` is read,
    // which lets Cure pass null for a skill for all.
    if (TargetsAll(*action.skill)) return;
    action.targetGroup = GroupOf(target->CharacterGroup);
    action.targets = {target};
}

// The last of those with the most statuses that pass the test; none when nobody has one.
FighterSlot* WithMost(const Slots& slots, bool (*test)(StatusEffectKind)) {
    FighterSlot* found = nullptr;
    // Starting at 1 shuts out slots without a matching status, and the strict comparison below
    // lets a later equal count win: with counts of 2, 0 and 2 the third slot is found.
    int most = 1;
    for (FighterSlot* slot : slots) {
        if (CountStatuses(*slot, test) < most) continue;
        most = CountStatuses(*slot, test);
        found = slot;
    }
    return found;
}

// False when others have seen to all of the action's targets.
bool Claim(const BattleMessage& action, Slots& claimed) {
    // One fresh target is enough. With A claimed and A and B as targets, only B is added and the
    // answer is true; with no targets at all it is false.
    const Slots fresh = Unclaimed(action.targets, claimed);
    claimed.insert(claimed.end(), fresh.begin(), fresh.end());
    return !fresh.empty();
}

bool ChooseBest(BattleMessage& action, std::initializer_list<SkillAIAttribute> uses) {
    const auto ratings = calculSkillValue(action, SkillsFor(action, uses));
    // Nothing usable for these purposes, so the caller falls back to a normal attack.
    if (ratings.empty()) return false;
    const SkillRating best = DrawAmongBest(ratings);
    SetSelectedSkill(action, *best.Skill, action.Actor().CharacterGroup);
    // A fighter under ForceRandomAction gets the best skill but not the best target: it keeps
    // those that came with the selection.
    if (!action.Fighter().ForceRandomAction) AimAt(action, best.Target);
    return true;
}

// Each inclination has its own test. An enemy is tough when its HP is above the member's attack
// with effects counted in: against an attack of 500, one with 501 HP is tough and one with 500 is
// not.
bool IsInclinationWorthIt(const BattleMessage& action, bool worthSports) {
    using enum QavIkuseiEnums::InclinationType;
    const BattleProperty& member = action.Fighter();
    const int attack = member.WithEffects(member.ikuseiATK, &BattleProperty::Stats::m_str);
    const auto outlastsABlow = [&](FighterSlot* enemy) { return enemy->Property->CurrentHp() > attack; };
    const bool facesToughEnemy = std::ranges::any_of(action.Field().Living(TargetGroup::ENEMY), outlastsABlow);
    switch (action.Actor().Inclination) {
        // Whole-number division and a strict comparison: with an m_hp of 101 the limit is 50, so
        // 49 HP passes and 50 does not.
        case Variety: return member.CurrentHp() < member.battle_property.m_hp / 2;
        case Intelligence: return facesToughEnemy;
        case Sports: return facesToughEnemy && worthSports;
        default: return false;
    }
}

// False when the enemy does nothing.
bool FollowCommand(BattleMessage& action, int skillId) {
    constexpr int attack = -1, nothing = -2;
    // The command path does not read the row in which CheckCharacterCurrentStatus puts a normal
    // attack for NoSkill, so the rule is applied here again. It stands before the test for
    // `nothing`, so such an enemy attacks even then.
    if (action.Fighter().NoSkill) skillId = attack;
    if (IsOn_CONFUSE_State(action) || skillId == nothing) return false;
    if (action.Fighter().ForceRandomAction && action.actionType == ActionType::ATTACK) skillId = attack;

    // The attack is set first as the fallback. It stays when the id is `attack`, when the enemy
    // has not learned the skill, or when it cannot pay for it.
    SetCommand(action, ActionType::ATTACK);
    const auto& known = action.Actor().UsableSkillList;
    const auto skill = std::ranges::find(known, skillId, &SkillNamePack::m_ID);
    if (skill != known.end() && action.Fighter().CanPay(skill->GetBase().m_MpCost))
        SetSelectedSkill(action, skill->GetBase(), TurnSet::ENEMY);
    return true;
}

// By what the skill takes from its user's own HP.
bool WouldKillUser(const CharacterSkillBase& skill, const BattleProperty& user) {
    // m_Value_2 is a share of the full HP. At 0.25 and 400 HP the skill takes 100, so a user with
    // 100 left would fall and one with 101 would not.
    return skill.m_BehaviorType == SKILL_BEHAVIOR_MOROHA_ATK &&
           skill.m_Value_2 * static_cast<float>(user.property.m_hp) >= static_cast<float>(user.CurrentHp());
}

}  // namespace

// The result points at the skill rows and copies none. An awakened fighter is spared the MP test,
// just as PayForSkill later spares it the cost.
Skills AutomaticChoice::pickTargetSkills(const FighterSlot& slot) {
    Skills skills;
    for (const SkillNamePack& learned : slot.UsableSkillList) {
        const CharacterSkillBase& skill = learned.GetBase();
        if (WouldKillUser(skill, *slot.Property)) continue;
        if (slot.Property->isKakusei || slot.Property->CanPay(skill.m_MpCost)) skills.push_back(&skill);
    }
    return skills;
}

// ---- the situation

CommonAiList::CommonAiData AutomaticChoice::CheckCharacterCurrentStatus(const BattleMessage& action) const {
    const Situation situation = SituationOf(action);
    // A copy of the row, so that replacing its actions below does not touch the table.
    auto row = CommonAIDataManager::Instance->GetAIActionState(situation);
    // Only these rows are cut down to a normal attack. Skipping, confusion and gathered strength
    // keep their own actions even under NoSkill.
    const bool isOrdinary =
        situation == Situation::CAN_USE_KAKUSEI || situation == Situation::NORMAL || situation == Situation::TURN;
    if (isOrdinary && action.Fighter().NoSkill) row.Actions = {{Kind::NORMAL_ATTACK, 100}};
    return row;
}

// The order is the priority, and the first match wins: being unable to act, confusion, a need for
// help, gathered strength, then the ordinary situations. NeedForHelp is not asked under NoSkill,
// since its answers lead to skills.
Situation AutomaticChoice::SituationOf(const BattleMessage& action) const {
    const BattleProperty& fighter = action.Fighter();
    if (!fighter.IsAlive() || fighter.SkipAction) return Situation::SKIP_TURN;
    if (fighter.ForceRandomAction) return Situation::BADSTATUS_CONFUSE;
    if (const auto need = fighter.NoSkill ? std::nullopt : NeedForHelp(action)) return *need;
    if (HasGatheredStrength(fighter)) return Situation::TMP_POWER_UP;
    if (fighter.IsEnemy()) return Situation::TURN;
    return fighter.battle_property.m_kakusei >= HalfKakuseiGauge ? Situation::CAN_USE_KAKUSEI : Situation::NORMAL;
}

// Needs are tried from the gravest down: the fallen, low HP, bad statuses. Those already claimed
// don't count, so a second helper passes on to the next need or to none.
std::optional<Situation> AutomaticChoice::NeedForHelp(const BattleMessage& action) const {
    const FighterSlot& actor = action.Actor();
    const Skills skills = pickTargetSkills(actor);
    const auto knows = [&](SkillBehaviorType behaviour) {
        return std::ranges::find(skills, behaviour, &CharacterSkillBase::m_BehaviorType) != skills.end();
    };
    if (knows(SKILL_BEHAVIOR_REVIVE) && !Unclaimed(action.Field().GetDeadAllie(&actor), ReviveList).empty())
        return Situation::DEAD_ALLIES;
    // Asks neither for a healing skill nor for HealList, so a wounded enemy reports this whatever
    // it knows and whoever has been seen to.
    if (actor.IsEnemy() && WantsHealing(actor)) return Situation::LOW_HP_ENEMY;

    const Slots wounded = Unclaimed(Those(OwnSide(action), WantsHealing), HealList);
    // The actor's own wound decides the answer, even when others are wounded too.
    if (knows(SKILL_BEHAVIOR_HEAL) && !wounded.empty())
        return IsAmong(wounded, actor) ? Situation::LOW_HP_SELF : Situation::LOW_HP_ALLIES;

    const Slots ailing = Unclaimed(Those(OwnSide(action), WantsCure), RecoverList);
    if (knows(SKILL_BEHAVIOR_RECOVERY) && !ailing.empty())
        return IsAmong(ailing, actor) ? Situation::BADSTATUS_OTHER : Situation::BADSTATUS_ALLIES;
    return std::nullopt;
}

Kind AutomaticChoice::PickAction(const CommonAiList::CommonAiData& row) {
    TraceCombat("{}", EnumName(row.AiStatus));
    // A row without actions leaves nothing to draw from, so it has to be caught before the draw.
    if (row.Actions.empty()) return Kind::SKIP_TURN;
    return DrawFromZero(row.Actions, &CommonAiList::AiActionInfo::ActionProbability).Action;
}

// ---- from a kind to an action

void AutomaticChoice::FinishAction(BattleMessage& action, Kind kind) {
    static constexpr Kind whims[] = {Kind::NORMAL_ATTACK, Kind::SKILL_ATTACK, Kind::SKILL_DEFENSE, Kind::SKIP_TURN};
    // Replaced before the branches below, so that a whim is carried out like any other kind. Each
    // of the four has the same chance, and one of them is to do nothing.
    if (kind == Kind::SKILL_RANDOM) kind = DrawEvenly(whims);

    // Relies on the enum's order: UNKNOW has to stay behind the kinds that are handled below.
    if (kind >= Kind::UNKNOW) {
        Log::Error("!UNKNOW AI ACTION!");
    } else if (kind == Kind::SKIP_TURN) {
        // The flag goes on the fighter as well as the command on the action, so SituationOf also
        // reports a skipped turn while it is set.
        action.Fighter().SkipAction = true;
        SetCommand(action, ActionType::DONOTHING);
    } else if (!ChooseSkill(action, kind)) {
        // NORMAL_ATTACK comes here too, because ChooseSkill answers false for kinds that have no
        // skill.
        SetAutoNormalAttack(action);
    }
}

bool AutomaticChoice::ChooseSkill(BattleMessage& action, Kind kind) {
    switch (kind) {
        case Kind::SKILL_ATTACK:
            // The four uses are rated together, so the best skill wins across them; the kinds
            // below look at one use each.
            return ChooseBest(action, {SKILL_AI_ATTRIBUTE_ATTACK, SKILL_AI_ATTRIBUTE_ATTACK_ENCHANT,
                                       SKILL_AI_ATTRIBUTE_BADSTATUS, SKILL_AI_ATTRIBUTE_DEFENSE_WALL});
        case Kind::SKILL_ATTACK_ENCHANT: return ChooseBest(action, {SKILL_AI_ATTRIBUTE_ATTACK_ENCHANT});
        case Kind::SKILL_BADSTATUS: return ChooseBest(action, {SKILL_AI_ATTRIBUTE_BADSTATUS});
        case Kind::SKILL_DEFENSE: return ChooseBest(action, {SKILL_AI_ATTRIBUTE_GUARD});
        case Kind::SKILL_DEFENSE_WALL: return ChooseBest(action, {SKILL_AI_ATTRIBUTE_DEFENSE_WALL});
        case Kind::SKILL_UCHIKESHI: return Dispel(action);
        case Kind::SKILL_HEAL: return Heal(action);
        case Kind::SKILL_RECOVERY: return Cure(action);
        case Kind::SKILL_REVIVE: return Revive(action);
        case Kind::SKILL_JIBAKU: return SetFirstSkill(action, SKILL_AI_ATTRIBUTE_JIBAKU);
        default: return false;
    }
}

bool AutomaticChoice::Dispel(BattleMessage& action) {
    if (!SetFirstSkill(action, SKILL_AI_ATTRIBUTE_UCHIKESHI)) return false;
    FighterSlot* target = WithMost(Unclaimed(OwnSide(action), UchikeshiList), IsGoodStatus);
    if (!target) return false;
    AimAt(action, target);
    return Claim(action, UchikeshiList);
}

bool AutomaticChoice::Heal(BattleMessage& action) {
    if (!SetFirstSkill(action, SKILL_AI_ATTRIBUTE_HEAL)) return false;
    // Compares HP as it stands, not as a share: 200 of 250 is chosen before 300 of 2000. The side
    // must have someone living, since the minimum of an empty list is undefined.
    AimAt(action, std::ranges::min(OwnSide(action), {}, [](FighterSlot* slot) { return slot->Property->CurrentHp(); }));
    return Claim(action, HealList);
}

bool AutomaticChoice::Cure(BattleMessage& action) {
    if (!SetFirstSkill(action, SKILL_AI_ATTRIBUTE_RECOVERY)) return false;
    FighterSlot* target = WithMost(Unclaimed(OwnSide(action), RecoverList), IsBadStatus);
    // A skill for all needs no single target, so it may go on with null; whether anyone is left to
    // help is then up to Claim.
    if (!target && !TargetsAll(*action.skill)) return false;
    AimAt(action, target);
    return Claim(action, RecoverList);
}

bool AutomaticChoice::Revive(BattleMessage& action) {
    // Claim reads the targets that SetFirstSkill has just set, so the order of the two matters.
    return SetFirstSkill(action, SKILL_AI_ATTRIBUTE_REVIVE) && Claim(action, ReviveList);
}

// ---- whole choices

void AutomaticChoice::ChooseForMember(BattleMessage& action, bool worthSports) {
    const auto row = CheckCharacterCurrentStatus(action);
    // Set before a skill is looked for, because it lifts the MP limit in pickTargetSkills. It
    // holds for an inclination skill as well, which also opens with the awakening.
    if (row.AiStatus == Situation::CAN_USE_KAKUSEI) action.Fighter().isKakusei = true;

    const FighterSlot& member = action.Actor();
    // The draw stands last, so it is made only for members who still have an inclination skill to
    // spend.
    const bool considers = member.isAtIkusei && member.isCanUseInclinationSkill && Random::Range(0, 101) <= 69;
    if (!considers || !IsInclinationWorthIt(action, worthSports)) return FinishAction(action, PickAction(row));

    SetCommand(action, ActionType::INCLINATIONSKILL);
    // The other inclinations aim at the member itself when they are played, so only this one needs
    // a target now.
    if (member.Inclination == QavIkuseiEnums::InclinationType::Intelligence) EnemyRandomPickAllie(action, false);
}

bool AutomaticChoice::ChooseForEnemy(BattleMessage& action) {
    const FighterSlot& enemy = action.Actor();
    const auto* habit = EnemyAIDataManager::Instance->HasAIActionState(enemy.EnemyId());
    if (!habit) return true;  // a normal attack, which finds its target when it is played

    TraceCombat("======== {} | Trun Count=> {}", enemy.GetCharacterName(), enemy.TurnCounter);
    const auto row = CheckCharacterCurrentStatus(action);
    const auto* command = habit->PickAction(enemy.TurnCounter);
    // A command counts only in an ordinary turn. When the enemy is confused, hurt or otherwise
    // pressed, the situation's row decides instead.
    if (command && row.AiStatus == Situation::TURN) return FollowCommand(action, command->SkillId);
    FinishAction(action, PickAction(row));
    return true;
}

// A draw of 2 means doing nothing, 1 a skill, anything else an attack; NoSkill turns the skill
// into an attack. Besides its answer it writes actionType, though not for 2 or for a fighter that
// is not confused.
bool IsOn_CONFUSE_State(BattleMessage& action) {
    if (!action.Fighter().ForceRandomAction) return false;
    const int whim = Random::Range(0, 3);
    if (whim == 2) return true;
    action.actionType = whim == 1 && !action.Fighter().NoSkill ? ActionType::SKILL : ActionType::ATTACK;
    return false;
}
