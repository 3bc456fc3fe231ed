/*
 * Holds the actions behind the steps of a skill's operation and the tables that find them by name.
 * Each action gets the running SkillCalculate and its step, and leaves its result in the damage,
 * cost or recovery fields or in skillState, the effect being built. A few change HP or MP at once.
 * GiveStatus runs a further operation on the same action, so steps can nest and later ones may
 * overwrite what earlier ones set.
 */
#include "game/characters/combat/skill_steps.h"

#include <array>
#include <map>

#include "core/util/for_now.h"
#include "engine/services/random.h"
#include "game/characters/combat/combat_log.h"
#include "game/characters/combat/skill_calculate.h"
#include "game/characters/skills/skill_data_manager.h"

using enum StatusEffectKind;

namespace {

using Stats = BattleProperty::Stats;
using Stat = int Stats::*;
using Actions = std::map<std::string_view, SkillStep::Action>;

constexpr int MostNestedStatuses = 8;

float AsFloat(int number) { return static_cast<float>(number); }
// Stat changes are gathered in the effect and not written into the fighter's own stats.
Stats& Changes(SkillCalculate& action) { return action.skillState->property_for_Calculate; }

// Attack and defence are both taken with the effects at work on each fighter. The caller picks the
// field for the result: NormalDamage in Strike, CriticalDamage in MayStrikeCritically.
int Blow(SkillCalculate& action, float power, bool critical) {
    BattleProperty& target = action.Target();
    const int attack = action.Host().WithEffects(action.Host().PhysicalAttack(), &Stats::m_str);
    const int defence = target.WithEffects(target.PhysicalDefence(), &Stats::m_vit);
    return action.DamageCalculate(target, attack, power, defence, critical, ActionType::SKILL);
}

// ---- chances

bool RollChance(const SkillStep& step) {
    // A rate of 30 succeeds on rolls from 0 to 29, and a rate of 0 cannot succeed.
    const int roll = Random::Range(0, 100);
    TraceCombat("{} |randomRate: {} |rate: {}", step.text, roll, step.number);
    return roll < step.number;
}

// Only marks the effect and takes no HP here. A failed roll leaves the kind as it was.
void MayKill(SkillCalculate& action, const SkillStep& step) {
    if (RollChance(step)) action.skillState->statusEffectKind = STATUS_EFFECT_KIND_ID_SOKUSHI;
}

// The critical blow has a fixed power of 1, because the step's number is already used as the
// chance.
void MayStrikeCritically(SkillCalculate& action, const SkillStep& step) {
    if (RollChance(step)) action.CriticalDamage = Blow(action, 1, true);
}

// ---- scaled steps

void Strike(SkillCalculate& action, const SkillStep& step) { action.NormalDamage = Blow(action, step.value, false); }

// A reflected spell hits the host with the host's own attack, so the defence must come from the
// victim and not from the target. The defence starts from plain m_end, where Blow asks
// PhysicalDefence().
void Cast(SkillCalculate& action, const SkillStep& step) {
    const bool reflected = action.Target().IsOnMahohansya();
    if (reflected) TraceCombat("! Magic Mahohansya !");
    BattleProperty& victim = reflected ? action.Host() : action.Target();
    const int attack = action.Host().WithEffects(action.Host().MagicAttack(), &Stats::m_int);
    const int defence = victim.WithEffects(victim.battle_property.m_end, &Stats::m_end);
    action.MagicDamage = action.DamageCalculate(victim, attack, step.value, defence, false, ActionType::SKILL);
}

// Keeps only the gain over the present attack: a factor of 1.5 on 100 stores 50. A factor below 1
// stores 0, not a loss.
void MultiplyStrength(SkillCalculate& action, const SkillStep& step) {
    const float strength = AsFloat(action.Host().PhysicalAttack());
    // Assigns where ChangeStat adds, so it replaces an m_str change made by an earlier step of the
    // same action.
    Changes(action).m_str = Truncate(std::max(step.value * strength - strength, 0.0f));
}

// The cost is a part of m_hp, not of the HP left. Value 0.5, share 0.5 and an m_hp of 1000 give a
// change of -250: the HP get -250, while SkillHpCost and GotDamageValue hold 250.
void PayWithHp(SkillCalculate& action, const SkillStep& step) {
    BattleProperty& host = action.Host();
    const int change = Truncate(step.value * step.share * AsFloat(-host.property.m_hp));
    action.SkillHpCost = std::abs(change);
    host.battle_property.AddCurrentHp(change);
    host.GotDamageValue = -change;
}

// Only stores the loss, as a negative number; for a poison, SufferPoison applies it at each turn
// end. The floor of 1 matters for small fighters: 0.05 of 10 HP truncates to 0 but still takes 1.
void TakeHpEachTurn(SkillCalculate& action, const SkillStep& step) {
    const int loss = Truncate(step.value * step.share * AsFloat(action.Target().battle_property.m_hp));
    Changes(action).m_currentHp = -std::max(loss, 1);
}

// Uses no attack or defence stat: the damage grows with the host's m_hp, whatever HP the host has
// left.
void StrikeWithAllHp(SkillCalculate& action, const SkillStep& step) {
    // Indexed by the target's KakuseiLevel, so the level must be 0 to 2; at() throws for others.
    static constexpr std::array againstAwakened{1.0f, 0.5f, 0.1f};
    const SkillState shields = action.Target().GetCurrentSkillEffect_ForDamageCalculate();
    const float guard = shields.CHOBOUGYODamageDecrease;
    // The general guard and the one against the skill's attribute add up: 0.5 and 0.25 let 0.25
    // through. The clamp keeps a sum above 1 from turning the damage negative.
    const float through = std::max(1 - (guard + shields.DecreaseOf(action.SkillBase.m_Attribute)), 0.0f);

    const float blast = (guard == 0 ? 1 : guard) * (step.value * AsFloat(action.Host().property.m_hp));
    const float damage = (through == 0 ? 1 : through) * (againstAwakened.at(action.Target().KakuseiLevel()) * blast);
    action.NormalDamage = std::max(Truncate(damage), 1);
}

// ---- values

// Whichever stat it is, the host's endurance tells by how much.
template <Stat stat, int sign>
void ChangeStat(SkillCalculate& action, const SkillStep& step) {
    // The sign is applied after truncation, so a rise and a fall of the same value cancel out:
    // 0.25 of an m_end of 30 is 7.5, which gives 7 or -7. Adding lets several steps change one
    // stat.
    Changes(action).*stat += sign * Truncate(step.value * AsFloat(action.Host().battle_property.m_end));
}

// Here the value is a percent, and each stat is measured by the host's own same stat, not by
// m_end: 10 with a stat of 55 gives 5.
template <int sign>
void ChangeAllStats(SkillCalculate& action, const SkillStep& step) {
    for (const Stat stat : Stats::SixStats)
        Changes(action).*stat += sign * Truncate(step.value * AsFloat(action.Host().battle_property.*stat) / 100);
}

// Grows with the host's m_vit, whereas Vit_Up changes the same stat by a part of m_end.
void RaiseDefence(SkillCalculate& action, const SkillStep& step) {
    Changes(action).m_vit += Truncate(step.value * AsFloat(action.Host().battle_property.m_vit));
}

// The value goes in unscaled and replaces what an earlier step set in that field.
template <float SkillState::*field>
void Set(SkillCalculate& action, const SkillStep& step) {
    (*action.skillState).*field = step.value;
}

// The text gives percents and the fields hold fractions: 25 becomes 0.25. One step can fill
// several fields, as DamageDecrease_ALL does for the three elements.
template <float SkillState::*... fields>
void SetPercent(SkillCalculate& action, const SkillStep& step) {
    (((*action.skillState).*fields = step.value / 100), ...);
}

void Cover(SkillCalculate& action, const SkillStep& step) {
    action.skillState->NormalDamageDecrease = step.value / 100;
    action.skillState->MIGAWARI_Character = action.Host().BattleSlot;
}

void Guard(SkillCalculate& action, const SkillStep& step) {
    action.skillState->CHOBOUGYODamageDecrease = step.value / 100;
    action.skillState->BadStateGard = true;
}

void Excite(SkillCalculate& action, const SkillStep& step) {
    action.skillState->Excite_Kakusei += Truncate(step.value);
}
// Stored as a negative number, since AgeEffects adds it to the gauge: a value of 20 becomes -20.
void Dull(SkillCalculate& action, const SkillStep& step) { action.skillState->Kyomu_Kakusei += Truncate(-step.value); }
void Dismay(SkillCalculate& action, const SkillStep&) { Changes(action).m_cpRecover = 0; }
// Keeps a name known to the table, so that looking it up does not give nullptr.
void DoNothing(SkillCalculate&, const SkillStep&) {}

// MpRecover is negative here: a value of 15 records -15 and takes 15 from the target.
void DrainCp(SkillCalculate& action, const SkillStep& step) {
    action.MpRecover = Truncate(-step.value);
    action.Target().battle_property.AddCurrentMp(action.MpRecover);
}

void Restore(SkillCalculate& action, float percent) {
    BattleProperty& target = action.Target();
    action.HpRecover = action.Host().HealingOn(target, percent);
    // Must be asked before the HP are added; afterwards a target healed to the top would look as
    // if it had needed nothing.
    if (!target.IsAtFullHp()) action.hasHpHeal = true;
    target.battle_property.AddCurrentHp(action.HpRecover);
}

// A target that is down or isRAKUTAN is passed over, and HpRecover keeps its earlier value.
void Heal(SkillCalculate& action, const SkillStep& step) {
    if (action.Target().IsAlive() && !action.Target().isRAKUTAN()) Restore(action, step.value);
}

// The opposite condition to Heal: it works only at 0 HP, and does not ask about isRAKUTAN.
void Revive(SkillCalculate& action, const SkillStep& step) {
    if (action.Target().CurrentHp() == 0) Restore(action, step.value);
}

// The keys are string views, so the tables may hold only text that outlives them, such as
// literals.
SkillStep::Action Find(const Actions& actions, std::string_view name) {
    const auto found = actions.find(name);
    return found == actions.end() ? nullptr : found->second;
}

}  // namespace

SkillStep::Action SkillSteps::FindChance(std::string_view name) {
    static const Actions actions{{"SOKUSHI", MayKill}, {"CriticalDamage", MayStrikeCritically}};
    return Find(actions, name);
}

SkillStep::Action SkillSteps::FindScaled(std::string_view kind) {
    static const Actions actions{
        {"Normal", Strike},    {"Magic", Cast},        {"Str", MultiplyStrength},
        {"SelfHp", PayWithHp}, {"Hp", TakeHpEachTurn}, {"SelfTotalHp", StrikeWithAllHp},
    };
    return Find(actions, kind);
}

SkillStep::Action SkillSteps::FindValue(std::string_view name) {
    using S = SkillState;
    // Names are matched exactly, case included: ALL_Up but All_Down.
    static const Actions actions{
        {"Str_Up", ChangeStat<&Stats::m_str, 1>},
        {"Vit_Up", ChangeStat<&Stats::m_vit, 1>},
        {"Int_Up", ChangeStat<&Stats::m_int, 1>},
        {"End_Up", ChangeStat<&Stats::m_end, 1>},
        {"Agi_Up", ChangeStat<&Stats::m_agi, 1>},
        {"Lck_Up", ChangeStat<&Stats::m_lck, 1>},
        {"Str_Down", ChangeStat<&Stats::m_str, -1>},
        {"Vit_Down", ChangeStat<&Stats::m_vit, -1>},
        {"Int_Down", ChangeStat<&Stats::m_int, -1>},
        {"End_Down", ChangeStat<&Stats::m_end, -1>},
        {"Agi_Down", ChangeStat<&Stats::m_agi, -1>},
        {"Lck_Down", ChangeStat<&Stats::m_lck, -1>},
        {"Def_Up", RaiseDefence},
        {"ALL_Up", ChangeAllStats<1>},
        {"All_Down", ChangeAllStats<-1>},

        {"Str_Power", Set<&S::StrPower>},
        {"Critical_Power", Set<&S::CriticalPower>},
        {"Normal_STRINT_Power", Set<&S::Normal_STRINT_Power>},
        {"Skill_STRINT_Power", Set<&S::Skill_STRINT_Power>},
        {"ICE_STRINT_Power", Set<&S::ICE_STRINT_Power>},
        {"THUNDER_STRINT_Power", Set<&S::THUNDER_STRINT_Power>},
        {"WIND_STRINT_Power", Set<&S::WIND_STRINT_Power>},
        {"ALL_STRINT_Power", Set<&S::All_STRINT_Power>},

        {"DamageDecrease", Cover},
        {"DamageDecrease_ICE", SetPercent<&S::ICE_DamageDecrease>},
        {"DamageDecrease_THUNDER", SetPercent<&S::THUNDER_DamageDecrease>},
        {"DamageDecrease_WIND", SetPercent<&S::WIND_DamageDecrease>},
        {"DamageDecrease_ALL", SetPercent<&S::ICE_DamageDecrease, &S::THUNDER_DamageDecrease, &S::WIND_DamageDecrease>},
        {"DamageDecrease_BadStateGard", Guard},
        {"DamageDecrease_Power", DoNothing},
        {"BadStateGardRate", SetPercent<&S::BadStateGardRate>},

        {"Accuracy_Down", Set<&S::AccuracyDown>},
        {"DROP_UP", Set<&S::DrapRate>},
        {"KAKUSEI_UP", Excite},
        {"KAKUSEI_Down", Dull},
        {"RAKUTAN", Dismay},
        {"Mp_Down", DrainCp},
        {"HpRecover", Heal},
        {"Revive", Revive},
    };
    return Find(actions, name);
}

// Asks about the host, not the target.
bool SkillSteps::IsAtFullHp(SkillCalculate& action, const SkillStep&) { return action.Host().IsAtFullHp(); }

bool SkillSteps::RollFaint(SkillCalculate& action, const SkillStep& step) {
    // A value of 0.25 succeeds on draws below 0.25, and a value of 0 never does.
    if (step.value <= Random::Range(0.0f, 1.0f)) return false;
    action.WeakAttackKizetsu = true;
    action.skillState->statusEffectKind = STATUS_EFFECT_KIND_ID_KIZETSU;
    return true;
}

void SkillSteps::SetTurns(SkillCalculate& action, const SkillStep& step) {
    action.skillState->EffectTime = step.number;
}

// The skill's level picks the row, counting from 1, so level 3 reads rows[2]. The row's own
// operation then runs on the same action and fills in the rest of the effect.
void SkillSteps::GiveStatus(SkillCalculate& action, const SkillStep& step) {
    const auto kind = static_cast<StatusEffectKind>(step.number);
    const int level = action.SkillBase.m_Level;
    const auto rows = SkillDataManager::Instance->GetStatusEffectByType(kind);
    // Guards the index below; a kind without rows throws at every level.
    if (level < 1 || level > std::ssize(rows))
        throw std::runtime_error(fmt::format("the status {} has no level {}", StatusWord(kind), level));

    // Statuses that name each other would never end.
    static int depth = 0;
    const ForNow deeper(nullptr, depth, depth + 1);
    // The first call runs at depth 1, so eight nested statuses pass and a ninth throws.
    if (depth > MostNestedStatuses)
        throw std::runtime_error(fmt::format("the status {} gives itself", StatusWord(kind)));

    const auto& row = *rows[level - 1];
    action.Operation = &SkillOperation::Of(row.Operation, row.m_Value_1, row.m_Value_2);
    // Set before the row's operation runs, so a status given inside that operation replaces this
    // one.
    action.skillState->statusEffectKind = kind;
    if (kind == STATUS_EFFECT_KIND_ID_MAHOHANSYA) action.skillState->Mahohansya = true;
    TraceCombat("Lv {} of {}: {} {}", level, rows.size(), StatusWord(kind), action.Operation->Text());
    action.Operation->DoCalculateResult(action);
}

// Only notes in the effect what is to be removed; nothing is removed here.
void SkillSteps::AskForRemoval(SkillCalculate& action, const SkillStep& step) {
    action.skillState->effectRemove = static_cast<QavIkuseiEnums::EffectRemove>(step.number);
}

void SkillSteps::CallHelp(SkillCalculate& action, const SkillStep&) { action.skillState->CallHelp = true; }
void SkillSteps::RollInVain(SkillCalculate&, const SkillStep& step) { RollChance(step); }
