/*
 * Plays a chosen action on the live fighters and returns its results in the order in which they
 * are shown. DoAction leads to one routine for each type; attacks, skills and inclination skills
 * first open with the awakening if the fighter's flag asks for it. Then a skill is paid for and
 * targets are renewed, since others may have fallen after the choice was made. Changes to HP, MP,
 * gauge and flags therefore depend on the order in which actions are played, and playing one twice
 * pays and hits twice.
 */
#include "game/battle/rules/battle_message.h"

#include "content/sheets/game_main_parameter.h"
#include "game/battle/rules/targeting.h"
#include "game/characters/combat/combat_log.h"
#include "game/characters/combat/skill_operation.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/characters/stats/skill_id.h"

using enum SkillId;
using enum StatusEffectKind;

namespace {

const CharacterSkillBase& Row(SkillId id) { return SkillDataManager::Instance->GetSkillBySkillId(id); }

// Stands for something that touches nobody but the actor.
BattleSkillCalculateResult ResultWithout(std::shared_ptr<BattleProperty> actor) {
    // Host and target share one object here; no second fighter is involved.
    return {.AttackResult = true, .HostNewProperty = actor, .TargetNewProperty = actor};
}

}  // namespace

BattleResults BattleMessage::DoAction() {
    switch (actionType) {
        case ActionType::ATTACK: return DoNormalAttackAction();
        case ActionType::SKILL: return DoSkillAction();
        case ActionType::KAKUSEI: return DoKakuseiAction();
        case ActionType::INCLINATIONSKILL: return DoBattleInclinationSkillAction();
        default: return {};
    }
}

bool BattleMessage::HasFallenTarget() const { return !std::ranges::all_of(targets, &FighterSlot::IsAlive); }

// ---- the awakening

BattleResults BattleMessage::DoKakuseiAction() {
    // The gauge is emptied and its old value kept, because the mode below depends on it: full
    // gives 2, at least half gives 1, less gives 0.
    const int gauge = std::exchange(Fighter().battle_property.m_kakusei, 0);
    auto awakening = std::make_shared<SkillState>();
    awakening->statusEffectKind = STATUS_EFFECT_KIND_ID_KAKUSEI;
    awakening->EffectTime = 1;
    awakening->IsOnKakuseiMode = true;
    awakening->kakuseiMode = gauge == FullKakuseiGauge ? 2 : gauge >= HalfKakuseiGauge ? 1 : 0;
    Fighter().AddNewSkillState(awakening, true);
    return {ResultWithout(Fighter().Clone())};
}

// Leaves the flag set, so that PayForSkill, which comes after it, still sees an awakened fighter.
BattleResults BattleMessage::OpenWithKakusei() { return Fighter().isKakusei ? DoKakuseiAction() : BattleResults{}; }

// ---- the normal attack

BattleResults BattleMessage::DoNormalAttackAction() {
    BattleResults results = OpenWithKakusei();
    if (HasFallenTarget()) actor->IsEnemy() ? EnemyRandomPickPlayer(*this, false) : EnemyRandomPickAllie(*this, false);
    if (targets.empty()) return results;

    FighterSlot& target = *targets.front();
    // Only the first target is struck, however many the action holds.
    results.push_back(Fighter().NormalAttack(*target.Property));
    if (actor->StrikesTwice()) StrikeAgain(target, results);
    TraceCombat("Got Normal Attact ResultCount:{}", results.size());
    return results;
}

void BattleMessage::StrikeAgain(FighterSlot& firstTarget, BattleResults& results) {
    // A message of its own, so that a new target for the second blow does not replace those of
    // this action.
    BattleMessage second(*field, *actor);
    second.targets = {&firstTarget};
    if (!firstTarget.IsAlive()) EnemyRandomPickPlayer(second, false);
    if (!second.targets.empty()) results.push_back(Fighter().NormalAttack(*second.targets.front()->Property));
}

// ---- skills

BattleResults BattleMessage::DoSkillAction() {
    BattleResults results = OpenWithKakusei();
    // NoSkill is asked first, so a fighter who is barred from skills does not pay. Either way a
    // result still goes out, with the actor on both sides.
    if (Fighter().NoSkill || !PayForSkill()) {
        results.push_back(ResultWithout(actor->Property));
        return results;
    }
    RenewSkillTargets();
    for (FighterSlot* target : targets) UseSkillOn(*target, results);
    TraceCombat("Got Skill ResultCount:{}", results.size());
    return results;
}

bool BattleMessage::PayForSkill() {
    // The awakened pay nothing, and SkillCancle stays as it was.
    if (Fighter().isKakusei) return true;
    // Nothing is taken when the MP falls short: with 15 MP and a cost of 20 the skill is cancelled
    // and the 15 remain.
    Fighter().SkillCancle = !Fighter().CanPay(skill->m_MpCost);
    if (!Fighter().SkillCancle) Fighter().battle_property.AddCurrentMp(-skill->m_MpCost);
    return !Fighter().SkillCancle;
}

void BattleMessage::RenewSkillTargets() {
    const bool isStrongestRevival = skill->m_SkillID == SKILL_ID_TOKONCHUNYU_LV10;
    // One fallen target is enough to keep the choice; only when none is left are targets selected
    // afresh.
    if (isStrongestRevival && std::ranges::none_of(targets, &FighterSlot::IsFallen))  // who was meant stands again
        SetSelectedSkill(*this, *skill, TurnSet::PLAYER);

    // A skill of the variety kind is meant for those whom it was chosen for, fallen or not.
    if (skill->m_SystemType != QavIkuseiEnums::SkillInclination::SKILL_INCLINATION_VARIETY) {
        if (TargetsAll(*skill) && targetGroup == TargetGroup::ENEMY) {
            const Slots living = field->Living(TargetGroup::ENEMY);  // more may have been summoned
            // With two targets and three enemies now living, all three are taken. An equal or
            // longer list is left to the check for the fallen below.
            if (targets.size() < living.size()) targets = living;
        }
        if (HasFallenTarget()) SetSelectedSkill(*this, *skill, actor->CharacterGroup);
    }
    // Stands last, so that it also sifts targets that were selected anew above.
    if (SkillNameHas("SKILL_ID_ZENRYOKUGENGEN")) targets = Those(targets, &FighterSlot::IsAlive);
}

void BattleMessage::UseSkillOn(FighterSlot& target, BattleResults& results) {
    if (skill->m_SkillID == SKILL_ID_TOKONCHUNYU_LV10) target.Property->isRevive = true;
    // Returns here because the repeated strikes add their own results; going on would add one hit
    // more.
    if (SkillNameHas("HAYABUSAGERI")) return StrikeRepeatedly(target, results);

    TraceCombat("通常のスキル結果: {}", target.GetCharacterName());
    results.push_back(Fighter().UseActiveSkill(skill->GetNamePack(), *target.Property));
}

// Only the first hit falls on the live fighter. Each later one goes on from the result before, and reaches the slot
// when it is shown.
void BattleMessage::StrikeRepeatedly(FighterSlot& target, BattleResults& results) {
    const int hits = SkillOperation::Of(skill->Operation, skill->m_Value_1, skill->m_Value_2).HitCount();
    std::shared_ptr<BattleProperty> struck = target.Property;
    // Ends early when the target falls: of three hits, if the second is fatal, only two results
    // are added.
    for (int hit = 0; hit < hits && struck->IsAlive(); ++hit) {
        results.push_back(Fighter().UseActiveSkill(skill->GetNamePack(), *struck));
        // The next hit works on a copy, so the result already stored keeps the state that its own
        // hit left.
        struck = std::make_shared<BattleProperty>(*results.back().TargetNewProperty, false);
    }
}

// ---- inclination skills

BattleResults BattleMessage::DoBattleInclinationSkillAction() {
    using enum QavIkuseiEnums::InclinationType;
    // Spent before anything is played, so it is gone even when no target is left.
    actor->isCanUseInclinationSkill = false;
    BattleResults results = OpenWithKakusei();
    if (actor->Inclination == Sports) UseSportsInclination(results);
    if (actor->Inclination == Intelligence) UseIntelligenceInclination(results);
    if (actor->Inclination == Variety) UseVarietyInclination(results);
    return results;
}

void BattleMessage::AimAtSelf() {
    targetGroup = TargetGroup::ALLIES;
    targets = {actor};
}

// Power and defence, and while they last the member's normal attacks come first.
void BattleMessage::UseSportsInclination(BattleResults& results) {
    AimAtSelf();
    skill = &Row(SKILL_ID_NETSUITAME_LV1);
    SkillCalculate boost(skill->GetNamePack());
    // The borrowed row's own operation has to be replaced before ActiveSkill works with it. The
    // relabelling below needs the state that ActiveSkill makes, and must be done before the result
    // is taken.
    boost.WithOperation(GameMainParameter::Instance.InclinationSkill_Sports).ActiveSkill(Fighter(), Fighter());
    boost.skillState->skillId = SKILL_ID_KOGEKIIRYOKU_UP_LV1;
    boost.SkillBase.m_BehaviorType = SkillBehaviorType::SKILL_BEHAVIOR_NONE;
    boost.SkillBase.m_Attribute = SkillAttribute::SKILL_ATTRIBUTE_STATUS_CHANGE;
    results.push_back(boost.GetAttackResult());
}

// A heavy blow.
void BattleMessage::UseIntelligenceInclination(BattleResults& results) {
    skill = &Row(SKILL_ID_SEIKENDUKI_LV1);
    // A reference to the pointer, so that a replacement is written back into `targets`. Two fallen
    // targets of one side are both replaced by its first living fighter, who is then struck twice.
    for (FighterSlot*& target : targets) {
        if (!target->IsAlive()) {
            const Slots living = field->Living(GroupOf(target->CharacterGroup));
            if (living.empty()) return;
            target = living.front();
        }
        SkillCalculate blow(skill->GetNamePack());
        blow.WithOperation(GameMainParameter::Instance.InclinationSkill_Intelligence);
        results.push_back(blow.ActiveSkill(*target->Property, Fighter()).GetAttackResult());
    }
}

// A barrier against the next hit, and a heal.
void BattleMessage::UseVarietyInclination(BattleResults& results) {
    AimAtSelf();
    skill = &Row(SKILL_ID_CHOBOUGYO_LV10);
    SkillCalculate barrier(skill->GetNamePack());
    barrier.ActiveSkill(Fighter(), Fighter()).skillState->statusEffectKind = STATUS_EFFECT_KIND_ID_BARIA;
    // Written to the live fighter at once, not only to the result.
    Fighter().maxDamage = 1;
    Fighter().isVarietySkill = true;
    results.push_back(barrier.GetAttackResult());

    // `skill` stays on the barrier's row; the heal's row is used only for this calculation.
    SkillCalculate heal(Row(SKILL_ID_HATSUGENCHIRYO_LV1).GetNamePack());
    heal.WithOperation(GameMainParameter::Instance.InclinationSkill_Variety).ActiveSkill(Fighter(), Fighter());
    heal.skillState->statusEffectKind = STATUS_EFFECT_KIND_ID_BARIA;
    results.push_back(heal.GetAttackResult());
}
