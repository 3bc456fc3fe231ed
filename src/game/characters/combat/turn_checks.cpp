// What the effects on a fighter do at the start of a turn, when they arrive, and at the turn's end.
#include "game/characters/combat/battle_property.h"
#include "game/characters/combat/combat_log.h"
#include "game/characters/combat/fighter_slot.h"
#include "game/characters/combat/skill_calculate.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/characters/stats/skill_id.h"
#include "game/training/achievements/mirel_manager.h"

using enum StatusEffectKind;

namespace {

// The line of an effect that hinders its holder as the turn begins; none for all others.
const char* HindranceKey(const SkillState& effect, bool isOnDamage) {
    if (!effect.HasTurnsLeft()) return nullptr;
    switch (effect.statusEffectKind) {
        // A sleeper that has been hit gets neither the line nor, in DoTurnStartCheck, the
        // hindrance.
        case STATUS_EFFECT_KIND_ID_SLEEP: return isOnDamage ? nullptr : "sleep";
        case STATUS_EFFECT_KIND_ID_CONFUSE: return "battle_confusion";
        case STATUS_EFFECT_KIND_ID_CURSE: return "curse";
        case STATUS_EFFECT_KIND_ID_KIZETSU: return "battle_faint";
        default: return nullptr;
    }
}

// Only raises flags, so several effects can pile up; clearing them is left to the callers.
void Hinder(BattleProperty& fighter, StatusEffectKind kind) {
    if (kind == STATUS_EFFECT_KIND_ID_SLEEP || kind == STATUS_EFFECT_KIND_ID_KIZETSU) fighter.SkipAction = true;
    if (kind == STATUS_EFFECT_KIND_ID_CONFUSE) fighter.ForceRandomAction = true;
    if (kind == STATUS_EFFECT_KIND_ID_CURSE) fighter.NoSkill = true;
}

std::string TakesHoldLine(StatusEffectKind kind, const std::string& name) {
    if (kind == STATUS_EFFECT_KIND_ID_KIZETSU) return BattleLine("badstatus_faint", {{"target", name}});
    return BattleLine("badstatus_succeed", {{"target", name}, {"badstatus", StatusName(kind)}});
}

// Losses come in as negative numbers, so a change of -20 is told as 20.
std::string AmountLine(const std::string& key, const std::string& name, int amount) {
    return BattleLine(key, {{"target", name}, {"damage", std::abs(amount)}});
}

// An effect whose status has a name gets that one line. The others are told by the skill that made
// them, or not at all.
void AddExpiryLines(const SkillState& effect, const std::string& name, BattleLines& lines) {
    const StatusEffectKind kind = effect.statusEffectKind;
    if (!StatusNameKey(kind).empty()) {
        lines.push_back(BattleLine("strong_badstatus_clear", {{"target", name}, {"badstatus", StatusName(kind)}}));
        return;
    }
    // Both ends are shut out, so that the lookups below get only ids of real skills.
    if (effect.skillId <= SkillId::SKILL_ID_NONE || effect.skillId >= SkillId::SKILL_ID_MAX) return;
    if (SkillFamily(effect.skillId) == "CHOBOUGYO")
        lines.push_back(BattleLine("chobougyo_clear", {{"attacker", name}}));

    const auto& skill = SkillDataManager::Instance->GetSkillBySkillId(effect.skillId);
    if (skill.m_BehaviorType != SkillBehaviorType::SKILL_BEHAVIOR_ELEMENTAL_GUARD) return;
    lines.push_back(BattleLine("elemental_guard_clear", {{"elemental_guard", SkillName(skill.m_skillName)}}));
}

// Truncates: 10 percent of 255 is 25. A percent below 1 gives 0, so a negative bonus takes nothing
// away.
int PercentOf(int amount, int percent) {
    return percent >= 1 ? Truncate(static_cast<float>(percent) / 100 * static_cast<float>(amount)) : 0;
}

}  // namespace

// ---- the start of a turn

BattleLines BattleProperty::DoTurnStartCheck(const std::string& characterName) {
    // The flags are built anew each turn from the effects that still hold.
    SkipAction = ForceRandomAction = NoSkill = false;
    KeepConfusedByNature();
    // Taken before anything is dropped or reset, as it reads the same effects and the same
    // isOnDamage as the loop below. That way each hindrance has its line.
    BattleLines lines = GetTurnStartCheckLog(characterName);
    for (const auto& effect : Effects()) {
        if (HindranceKey(*effect, isOnDamage)) Hinder(*this, effect->statusEffectKind);
    }
    DropExpiredEffects();
    RenewFullHpPassives();
    // Cleared last, since HindranceKey needs it above to know that a sleeper was hit.
    isOnDamage = false;
    return lines;
}

BattleLines BattleProperty::GetTurnStartCheckLog(const std::string& characterName) const {
    BattleLines lines;
    for (const auto& effect : Effects()) {
        const char* key = HindranceKey(*effect, isOnDamage);
        if (key) lines.push_back(BattleLine(key, {{"attacker", characterName}}));
    }
    return lines;
}

// Pushes a fresh effect for each learned ISEI_UP passive without looking for an earlier one, so
// each call can add more. DoTurnStartCheck calls it once the expired effects are gone.
void BattleProperty::RenewFullHpPassives() {
    for (const SkillNamePack& skill : learnedPassiveSkills) {
        if (!SkillNameHas(skill.m_SkillID, "ISEI_UP")) continue;
        Effects().push_back(SkillCalculate(skill).PassiveSkill(*this).skillState);
    }
}

// ---- when something has happened to the fighter

BattleLines BattleProperty::CheckIsNeedSkipAction(const std::string& characterName, const CharacterSkillBase* skill) {
    // Also drops a skip set earlier; the loop below raises it again if an effect still calls for
    // it. A fallen fighter keeps the skip and gets no lines.
    SkipAction = !BattleSlot->IsAlive();
    if (SkipAction) return {};

    BattleLines lines;
    for (const auto& effect : Effects()) {
        if (!effect->HasTurnsLeft()) continue;
        const StatusEffectKind kind = effect->statusEffectKind;
        Hinder(*this, kind);  // so a sleeper still loses the action in which a hit wakes it
        if (kind == STATUS_EFFECT_KIND_ID_SLEEP && isOnDamage) {
            lines.push_back(
                BattleLine("badstatus_clear", {{"target", characterName}, {"badstatus", StatusName(kind)}}));
            // Only marks the sleep as spent. Erasing it here would break the loop over the same
            // list, so that waits until the loop is done.
            effect->EffectTime = 0;
            BattleSlot->removeStatus(kind);
        } else if (ShowEffect(*effect, skill) && IsAlive() && !StatusNameKey(kind).empty()) {
            // ShowEffect stands first in the condition because it also registers the status with
            // the slot, which has to happen even when no line follows.
            lines.push_back(TakesHoldLine(kind, characterName));
        }
    }
    // A revived fighter sits out until DoTurnEndCheck clears isRevive.
    if (isRevive) SkipAction = true;
    // Only spent sleep goes now. Other spent effects stay for the turn's end, where their expiry
    // lines are written.
    std::erase_if(Effects(), [](const auto& effect) {
        return effect->statusEffectKind == STATUS_EFFECT_KIND_ID_SLEEP && !effect->HasTurnsLeft();
    });
    return lines;
}

// Whether that is news: the icon is new, or the skill has just renewed the effect.
bool BattleProperty::ShowEffect(const SkillState& effect, const CharacterSkillBase* skill) {
    // Not a mere question: it hands the status to the slot, so a second call may answer
    // differently.
    if (BattleSlot->AddNewStatus(effect.statusEffectKind)) return true;
    return skill && SkillFamily(skill->m_SkillID) == SkillFamily(effect.skillId);
}

// ---- the end of a turn

BattleLines BattleProperty::DoTurnEndCheck(const std::string& characterName) {
    isRevive = false;
    TraceCombat("Turn End Check");
    FillKakuseiGauge();

    // Worked out first because AgeEffects takes it by reference and sets it to 0 under RAKUTAN. An
    // m_hp of 500 and a TurnRecover of 10 give 50.
    int heal = PercentOf(battle_property.m_hp, BattleSlot->Bonuses.TurnRecover);
    BattleLines lines = AgeEffects(characterName, heal);
    // Asked after the effects have acted, so a fighter whom poison has just killed is not healed
    // back.
    if (IsAlive()) {
        battle_property.AddCurrentHp(heal);
        battle_property.AddCurrentMp(battle_property.m_cpRecover);
    }

    // Runs after the countdown: an effect with one turn left acts a last time above and goes here.
    // BARIA stays even without turns.
    std::erase_if(Effects(), [&](const auto& effect) {
        if (effect->HasTurnsLeft() || effect->statusEffectKind == STATUS_EFFECT_KIND_ID_BARIA) return false;
        // A dead fighter gets no expiry lines, but its statuses are still taken off the slot.
        if (!isDead) AddExpiryLines(*effect, characterName, lines);
        BattleSlot->removeStatus(effect->statusEffectKind);
        return true;
    });
    return lines;
}

// Adds what the turn has earned, plus a percentage: 40 earned with a bonus of 25 percent adds 50.
// Without a gain in any of the three counters nothing is changed or reported.
void BattleProperty::FillKakuseiGauge() {
    if (battleKakuseiAddValue <= 0 && battleOnDodgeKakuseiAddValue <= 0 && battleOnDamageKakuseiAddValue <= 0) return;
    const int earned = EarnedKakusei();
    const int bonus = PercentOf(earned, BattleSlot->Bonuses.BattleKakuseiRecover);
    BattleSlot->ShowKakuseiNote(fmt::format("Kakusei:B({})+W({})={}", earned, bonus, earned + bonus));
    ReportCombat("battle_property ori Kakusei : {}", battle_property.m_kakusei);
    ReportCombat("battle_property add Kakusei : {}", earned + bonus);
    battle_property.AddKakusei(earned + bonus);
    ReportCombat("battle_property after Kakusei : {}", battle_property.m_kakusei);

    // Reset only after EarnedKakusei has been used, so that the same gains are not counted again
    // next turn.
    battleKakuseiAddValue = battleOnDodgeKakuseiAddValue = battleOnDamageKakuseiAddValue = 0;
    battleTurnKakuseiAddTotalValue = 0;
}

// Lets each effect act once and then takes a turn off it. Dead fighters still go through the
// countdown, only without most of the lines.
BattleLines BattleProperty::AgeEffects(const std::string& characterName, int& heal) {
    BattleLines lines;
    for (const auto& effect : Effects()) {
        // Keeps spent effects from acting again and their count from falling below 0.
        if (!effect->HasTurnsLeft()) continue;
        switch (effect->statusEffectKind) {
            case STATUS_EFFECT_KIND_ID_POISON: SufferPoison(*effect, characterName, lines); break;
            case STATUS_EFFECT_KIND_ID_KYOMU:
                if (IsAlive()) lines.push_back(AmountLine("kyomu_subtraction", characterName, effect->Kyomu_Kakusei));
                // Dull stores this as a negative number, so adding it lowers the gauge.
                battle_property.AddKakusei(effect->Kyomu_Kakusei);
                break;
            case STATUS_EFFECT_KIND_ID_RAKUTAN:
                if (IsAlive()) lines.push_back(BattleLine("effective_rakutan", {{"target", characterName}}));
                // Cancels the whole heal of this turn end, wherever the effect stands in the list.
                heal = 0;
                break;
            case STATUS_EFFECT_KIND_ID_EXCITE:
                if (IsAlive()) lines.push_back(AmountLine("excite_addition", characterName, effect->Excite_Kakusei));
                battle_property.AddKakusei(effect->Excite_Kakusei);
                break;
            default: break;
        }
        --effect->EffectTime;
    }
    return lines;
}

void BattleProperty::SufferPoison(const SkillState& poison, const std::string& characterName, BattleLines& lines) {
    // Already negative, as TakeHpEachTurn stored it when the poison was given; it is not measured
    // again each turn.
    const int change = poison.property_for_Calculate.m_currentHp;
    battle_property.AddCurrentHp(change);
    lines.push_back(AmountLine("poison_damage", characterName, change));
    BattleSlot->DoDamageAnimation();
    BattleSlot->UpdateStatus();
    if (IsAlive()) return;

    // Only an enemy's death by poison counts as progress, and not in isIkuseiMode.
    if (IsEnemy() && !BattleSlot->isIkuseiMode)
        MirelManager::Instance().AddMirelProgress(MirelType::PoisonKills, 1, true);
    lines.push_back(BattleLine("party_death", {{"target", characterName}}));
}
