/*
 * Keeps a fighter's battle numbers and its list of effects, and answers what the damage and skill
 * rules ask about them. Construction copies the stats, sums up the passive skills and adds that
 * sum to the battle stats. Later, effects arrive through AddNewSkillState, and RemoveEffects takes
 * them off and tells the slot as well. A snapshot has stats of its own but points at the same
 * effect list, so an effect removed through one is gone from the other too. The attacks themselves
 * are worked out by SkillCalculate, and awakening points go to the property that the slot holds.
 */
#include "game/characters/combat/battle_property.h"

#include <array>
#include <limits>

#include "game/characters/combat/combat_log.h"
#include "game/characters/combat/fighter_slot.h"
#include "game/characters/combat/skill_calculate.h"

using enum StatusEffectKind;

namespace {

constexpr int AllyStatLimit = 99999;
constexpr int TurnKakuseiLimit = 20;

// These leave an effect without a kind, which a dispel takes all the same.
bool IsWallOrBoost(SkillId id) {
    // Compared with the whole first word after the prefix, so each level of a family matches while
    // a longer word that merely begins the same does not.
    static constexpr std::string_view families[] = {
        "HYOSAIBOHEKI", "RAIGEKIBOHEKI", "SIPPUBOUHEKI", "WANRYOKUZOZO", "TAIRYOKUZOZO",
        "KENNOZOZO",    "SOSOZOZO",      "NINTAIZOZO",   "KOUNZOZO",     "MAHOHANSYA",
    };
    return std::ranges::find(families, SkillFamily(id)) != std::end(families);
}

bool IsCurable(StatusEffectKind kind) {
    // Fainting has to be named because its nature in the status table is Neither. SOKUSHI is Bad
    // there but stays out, so a cure leaves it listed.
    return kind == STATUS_EFFECT_KIND_ID_KIZETSU || (IsBadStatus(kind) && kind != STATUS_EFFECT_KIND_ID_SOKUSHI);
}

struct KakuseiAward {
    int BattleProperty::*counter;
    int points;
};

// With useLimit, the points for misses and for most dodges go to the acting counter, which feeds
// the capped total. DodgeNormalAttack, for example, puts its 15 points on battleKakuseiAddValue
// with the limit and on battleOnDodgeKakuseiAddValue without it. The bad-status cases at the end
// ignore the flag.
KakuseiAward AwardFor(AddKakuseiStates state, bool useLimit) {
    using enum AddKakuseiStates;
    constexpr auto acting = &BattleProperty::battleKakuseiAddValue;
    constexpr auto beingHit = &BattleProperty::battleOnDamageKakuseiAddValue;
    constexpr auto dodging = &BattleProperty::battleOnDodgeKakuseiAddValue;
    const auto missing = useLimit ? acting : dodging;
    switch (state) {
        case NormalAttackSuccessed: return {acting, 15};
        case NormalAttackFail: return {missing, 5};
        case OnNormalAttack: return {beingHit, 10};
        case DodgeNormalAttack: return {missing, 15};
        case CriticalAttackSuccessed: return {acting, 30};
        case OnCriticalAttack: return {beingHit, 10};
        case SkillAttackSuccessed: return {acting, 20};
        case SkillAttackFail: return {missing, 10};
        case OnSkillAttack: return {beingHit, 10};
        case DodgeSkillAttack: return {missing, 20};
        case BadStateAttackSuccessed: return {acting, 20};
        case BadStateAttackFail: return {acting, 10};
        case OnBadStateAttack: return {beingHit, 5};
        case DodgeBadStateAttack: return {dodging, 10};
        case UseHealOrRecorvey: return {acting, 20};
    }
    return {acting, 0};
}

}  // namespace

BattleProperty::BattleProperty(FighterSlot& slot, const Stats& host, const std::vector<SkillNamePack>& learnedSkills)
    : BattleSlot(&slot) {
    // Both copies start from the host's stats, but ApplyPassives changes only battle_property. The
    // stats must be in place before LearnPassives, which hands this object to the skill
    // calculation, and the sums must be complete before ApplyPassives reads them.
    property.Set(host, false);
    battle_property.Set(host, false);
    LearnPassives(learnedSkills);
    ApplyPassives();
    KeepConfusedByNature();
}

// The list of effects is shared through its pointer, not copied. Members that are not named here
// start from their defaults, among them the flags, the awakening counters and the full-HP
// passives.
BattleProperty::BattleProperty(const BattleProperty& other, bool isSetHpToCurrentHp)
    : BattleSlot(other.BattleSlot),
      ikuseiATK(other.ikuseiATK),
      ikuseiDef(other.ikuseiDef),
      passiveSkills(other.passiveSkills),
      passiveSkillCalculate(other.passiveSkillCalculate),
      currentSkillStates(other.currentSkillStates),
      isVarietySkill(other.isVarietySkill),
      GotDamageValue(other.GotDamageValue),
      maxDamage(other.maxDamage) {
    property.Set(other.property, isSetHpToCurrentHp);
    battle_property.Set(other.battle_property, isSetHpToCurrentHp);
}

std::shared_ptr<BattleProperty> BattleProperty::Clone() const {
    // This is the ordinary copy constructor, so unlike a snapshot the clone takes the flags,
    // counters and full-HP passives along. It still shares the list of effects.
    auto clone = std::make_shared<BattleProperty>(*this);
    clone->VarietySkillActive = false;
    return clone;
}

void BattleProperty::LearnPassives(const std::vector<SkillNamePack>& learnedSkills) {
    for (const SkillNamePack& skill : learnedSkills) {
        if (skill.GetBase().m_SystemType != QavIkuseiEnums::SkillInclination::SKILL_INCLINATION_PASSIVE) continue;
        learnedPassiveSkills.push_back(skill);
        // Full-HP passives are recognised by name and summed apart, because they count only while
        // the fighter is at full HP. Their sum never enters the battle stats; the damage rule
        // reads it at each hit.
        SkillStates& group = SkillNameHas(skill.m_SkillID, "_ISEI_UP_") ? fullHpOnlyPassiveSkills : passiveSkills;
        group.push_back(SkillCalculate(skill).PassiveSkill(*this).skillState);
    }
    for (const auto& passive : passiveSkills) passiveSkillCalculate.AddPassive(*passive);
    for (const auto& passive : fullHpOnlyPassiveSkills) fullHpOnlyPassiveSkillCalculate.AddPassive(*passive);
}

void BattleProperty::ApplyPassives() {
    if (passiveSkillCalculate.Excite_Kakusei > 0) {
        TraceCombat("battle_property add Kakusei : {}", passiveSkillCalculate.Excite_Kakusei);
        // The bonus is taken out of the sum as it is paid, so snapshots and clones that copy the
        // sum carry 0 and cannot grant it again.
        battle_property.AddKakusei(std::exchange(passiveSkillCalculate.Excite_Kakusei, 0));
    }
    // The largest int amounts to no limit for enemies, whose stats may lie above what a party
    // member can reach.
    const int limit = IsEnemy() ? std::numeric_limits<int>::max() : AllyStatLimit;
    battle_property.AddPropertyWithLimitValue(passiveSkillCalculate.property_for_Calculate, limit, false);
}

void BattleProperty::KeepConfusedByNature() {
    if (!BattleSlot->IsAlwaysConfused()) return;
    ForceRandomAction = true;
    BattleSlot->AddNewStatus(STATUS_EFFECT_KIND_ID_CONFUSE);
}

bool BattleProperty::IsEnemy() const { return BattleSlot->IsEnemy(); }

int BattleProperty::PhysicalAttack() const { return BattleSlot->isAtIkusei ? ikuseiATK : battle_property.m_str; }
int BattleProperty::MagicAttack() const { return BattleSlot->isAtIkusei ? ikuseiATK : battle_property.m_int; }
int BattleProperty::PhysicalDefence() const { return BattleSlot->isAtIkusei ? ikuseiDef : battle_property.m_vit; }

// ---- effects

bool BattleProperty::HasStatus(StatusEffectKind kind) const {
    return HasEffect([kind](const SkillState& effect) { return effect.statusEffectKind == kind; });
}

// An effect that has run out stays listed until DropExpiredEffects takes it off, so the turns are
// tested here too.
bool BattleProperty::IsOnMahohansya() const {
    return HasEffect([](const SkillState& effect) { return effect.Mahohansya && effect.HasTurnsLeft(); });
}

bool BattleProperty::IsOnBadStateGard() const {
    return HasEffect([](const SkillState& effect) { return effect.BadStateGard && effect.HasTurnsLeft(); });
}

int BattleProperty::KakuseiLevel() const {
    // The first awakening in order of arrival decides; 0 means that none is active.
    for (const auto& effect : Effects()) {
        if (effect->IsOnKakuseiMode && effect->HasTurnsLeft()) return effect->kakuseiMode;
    }
    return 0;
}

float BattleProperty::KakuseiPower() const {
    static constexpr std::array powers{1.0f, 1.4f, 2.0f};
    // The level is the index: 0 gives 1.0, 1 gives 1.4 and 2 gives 2.0. at() throws for a level
    // outside the table, so a new level needs an entry here.
    return powers.at(KakuseiLevel());
}

int BattleProperty::HealingOn(const BattleProperty& target, float percent) const {
    // The HP is the target's maximum, the awakening is the healer's. With 30 percent, a maximum of
    // 500 and level 2, this gives 150 * 2 = 300.
    return Truncate(percent * static_cast<float>(target.battle_property.m_hp) / 100 * KakuseiPower());
}

BattleProperty* BattleProperty::GetMIGAWARI_Character() const {
    for (const auto& effect : Effects()) {
        // The slot keeps ownership of the returned property, so the pointer is for use at once and
        // not for storing. Null means that nobody stands in.
        if (effect->MIGAWARI_Character) return effect->MIGAWARI_Character->Property.get();
    }
    return nullptr;
}

BattleProperty::Stats BattleProperty::GetCurrentSkillEffect_Status() const {
    Stats sum;
    for (const auto& effect : Effects()) sum.Add(effect->property_for_Calculate, true);
    return sum;
}

int BattleProperty::WithEffects(int value, int Stats::*stat) const {
    // Effects can lower a stat as well: 40 with a sum of -60 gives 0, not -20.
    return std::max(value + GetCurrentSkillEffect_Status().*stat, 0);
}

SkillState BattleProperty::GetCurrentSkillEffect_ForDamageCalculate() const {
    SkillState sum;
    for (const auto& effect : Effects()) {
        // The damage rule takes the full-HP passives from their own sum.
        if (!SkillNameHas(effect->skillId, "SKILL_ID_ISEI_UP")) sum.AddForDamageCalculate(*effect);
    }
    return sum;
}

// A listed effect with a kind is matched by that kind, so a second poison from another skill takes
// the place of the first instead of stacking. One without a kind is matched by its skill. A
// replacement keeps the old position in the list, and forceAdd appends the new state in either
// case.
void BattleProperty::AddNewSkillState(const std::shared_ptr<SkillState>& newState, bool forceAdd) {
    bool replaced = false;
    for (auto& effect : Effects()) {
        const bool same = effect->statusEffectKind == STATUS_EFFECT_KIND_ID_NONE
                              ? effect->skillId == newState->skillId
                              : effect->statusEffectKind == newState->statusEffectKind;
        if (!same) continue;
        effect = newState;
        replaced = true;
    }
    if (!replaced || forceAdd) Effects().push_back(newState);
}

template <class Test>
bool BattleProperty::RemoveEffects(Test test) {
    // The slot is told while the effect still exists, since its kind is needed for that. The
    // number of erased effects becomes the result, true from one upwards. The body of this
    // template is visible in this source file only, so others need a plain method such as
    // DropExpiredEffects.
    return std::erase_if(Effects(), [&](const auto& effect) {
        if (!test(*effect)) return false;
        BattleSlot->removeStatus(effect->statusEffectKind);
        return true;
    });
}

bool BattleProperty::RemoveGood() {
    const bool hadGood = RemoveEffects([](const SkillState& effect) { return IsGoodStatus(effect.statusEffectKind); });
    // IsGoodStatus is false for an effect without a kind, hence a second pass by skill family.
    RemoveEffects([](const SkillState& effect) { return IsWallOrBoost(effect.skillId); });
    return hadGood;
}

bool BattleProperty::RemoveAllBadState() {
    // Must come before the removal, because afterwards the curse is no longer in the list to be
    // found.
    if (HasStatus(STATUS_EFFECT_KIND_ID_CURSE)) NoSkill = false;
    return RemoveEffects([](const SkillState& effect) { return IsCurable(effect.statusEffectKind); });
}

void BattleProperty::RemoveStatus(StatusEffectKind kind) {
    RemoveEffects([kind](const SkillState& effect) { return effect.statusEffectKind == kind; });
}

void BattleProperty::DropExpiredEffects() {
    RemoveEffects([](const SkillState& effect) { return !effect.HasTurnsLeft(); });
}

bool BattleProperty::CheckVarietySkillActive() {
    // The exchange lowers the barrier while asking, so only the first call after it went up
    // returns true.
    if (!std::exchange(isVarietySkill, false)) return false;
    VarietySkillActive = true;
    return true;
}

void BattleProperty::AddBattkeKakusei(AddKakuseiStates state, bool useLimit) {
    if (!BattleSlot->IsAlive()) return;
    // This object may be a snapshot, whose counters nobody would pay out, so the points go to the
    // slot's own property.
    BattleProperty& live = *BattleSlot->Property;
    const KakuseiAward award = AwardFor(state, useLimit);
    live.*award.counter += award.points;

    int& total = live.battleTurnKakuseiAddTotalValue;
    // A critical hit under the limit puts 30 on the counter, but the total stops at 20.
    if (useLimit) total = std::min(total + live.battleKakuseiAddValue, TurnKakuseiLimit);
    BattleSlot->ShowKakuseiNote(fmt::format("Got Kakusei :{}", live.EarnedKakusei()));
}

int BattleProperty::EarnedKakusei() const {
    // The capped total stands in for the acting counter once it is above 0, so the two are not
    // added together. Points for being hit and for dodging come on top without a cap: a total of
    // 20 and one hit taken for 10 make 30.
    const int acting = battleTurnKakuseiAddTotalValue > 0 ? battleTurnKakuseiAddTotalValue : battleKakuseiAddValue;
    return acting + battleOnDamageKakuseiAddValue + battleOnDodgeKakuseiAddValue;
}

// ---- actions

BattleSkillCalculateResult BattleProperty::NormalAttack(BattleProperty& target) {
    // ActiveSkill takes the target first and the acting fighter second.
    return SkillCalculate().ActiveSkill(target, *this).NormalAttack().GetAttackResult();
}

BattleSkillCalculateResult BattleProperty::UseActiveSkill(const SkillNamePack& skill, BattleProperty& target) {
    return SkillCalculate(skill).ActiveSkill(target, *this).GetAttackResult();
}

BattleSkillCalculateResult BattleProperty::GetDummyActiveSkill(const SkillNamePack& skill,
                                                               const BattleProperty& target) const {
    BattleProperty dummy(target, true);
    dummy.currentSkillStates = std::make_shared<SkillStates>(target.Effects());  // a trial leaves nothing on anybody
    return dummy.UseActiveSkill(skill, dummy);
}
