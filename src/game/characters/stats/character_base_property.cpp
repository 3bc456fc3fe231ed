/*
 * Does the arithmetic on a character's stats: sets them, adds gains and losses, and works out
 * damage, accuracy and critical rates. Whole records are added through AddRecord and rows of the
 * growth table through the single Add methods; both rely on AddTo and AddWithin for the bounds.
 * Loops over SixStats treat the stats other than HP and CP alike. The battle formulas change
 * nothing in the record, and those for damage roll a random spread, so two calls with the same
 * numbers can differ.
 */
#include "game/characters/stats/character_base_property.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "content/sheets/game_main_parameter.h"
#include "core/json.h"
#include "engine/services/random.h"

// The strings are the keys in the JSON text, so renaming one cuts the link to texts written
// before.
DESCRIBE(CharacterBaseProperty) {
    c.Field("m_Lv", &CharacterBaseProperty::m_Lv);
    c.Field("m_currentHp", &CharacterBaseProperty::m_currentHp);
    c.Field("m_hp", &CharacterBaseProperty::m_hp);
    c.Field("m_cp", &CharacterBaseProperty::m_cp);
    c.Field("m_maxCp", &CharacterBaseProperty::m_maxCp);
    c.Field("m_cpRecover", &CharacterBaseProperty::m_cpRecover);
    c.Field("m_kakusei", &CharacterBaseProperty::m_kakusei);
    c.Field("m_str", &CharacterBaseProperty::m_str);
    c.Field("m_vit", &CharacterBaseProperty::m_vit);
    c.Field("m_int", &CharacterBaseProperty::m_int);
    c.Field("m_end", &CharacterBaseProperty::m_end);
    c.Field("m_agi", &CharacterBaseProperty::m_agi);
    c.Field("m_lck", &CharacterBaseProperty::m_lck);
    c.Field("m_exp", &CharacterBaseProperty::m_exp);
}

namespace {

// Enemies have the largest number as their limit, so the sum is taken in a wider type.
void AddWithin(int& field, int64_t value, int limit) {
    // The lower bound is applied last and wins over a negative limit. A field already above the
    // limit is cut down even by adding 0: 120 with a limit of 99 becomes 99.
    field = static_cast<int>(std::max<int64_t>(0, std::min<int64_t>(field + value, limit)));
}

void AddTo(int& field, int value, bool allowMinus, int limit) {
    if (allowMinus) {
        // Neither bound applies here: 5 and -8 give -3, and a sum above the limit stays as well.
        field += value;
    } else {
        AddWithin(field, value, limit);
    }
}

void AddRecord(CharacterBaseProperty& to, const CharacterBaseProperty& other, bool allowMinus, int hpLimit,
               int statLimit) {
    to.m_Lv += other.m_Lv;
    // The maximum must grow before the current HP, which is capped by it: 100 of 100 plus 20 of 20
    // gives 120 of 120, but in the other order the current HP would stay at 100.
    to.AddHp(other.m_hp, allowMinus, hpLimit);
    to.AddCurrentHp(other.m_currentHp);
    to.AddCurrentMp(other.m_cp);
    to.AddCurrentMpRecover(other.m_cpRecover, hpLimit);
    to.AddKakusei(other.m_kakusei);
    for (const auto stat : CharacterBaseProperty::SixStats) AddTo(to.*stat, other.*stat, allowMinus, statLimit);
    to.m_maxCp += other.m_maxCp;
    to.m_exp += other.m_exp;
}

void CutLoss(int& change, int current) {
    if (change >= 0 || current + change > 0) return;
    // A loss that would reach 0 or less is cut so that 1 remains: with 10 left, -15 becomes -9. A
    // stat already at 1 or below loses nothing.
    change = current < 2 ? 0 : 1 - current;
}

float WithSpread(int value) { return Random::Range(0.9f, 1.1f) * static_cast<float>(value); }

// Rounds down, then lifts the result to 1, so even a hopeless blow does some damage.
int AtLeastOne(float value) { return std::max(1, static_cast<int>(std::floor(value))); }

}  // namespace

void CharacterBaseProperty::Set(const CharacterBaseProperty& other, bool replaceCurrentHpWithHp) {
    *this = other;
    // Without the replacement, a current HP below 0 is raised to 0; it is not compared with the
    // maximum.
    m_currentHp = replaceCurrentHpWithHp ? m_hp : std::max(m_currentHp, 0);
    m_exp = 0;
}

void CharacterBaseProperty::Set(const GrothTable& row) {
    // SetNpcGrow covers neither level, current HP nor CP recovery, so they follow here. m_maxCp
    // and m_kakusei keep their old values.
    SetNpcGrow(row.eHp, row.eCp, row.eStr, row.eVit, row.eInt, row.eEnd, row.eAgi, row.eLck);
    m_Lv = row.eLv;
    m_currentHp = row.eHp;
    m_cpRecover = row.eCpRecover;
    m_exp = 0;
}

CharacterBaseProperty& CharacterBaseProperty::SetNpcGrow(int hp, int cp, int str, int vit, int intelligence, int end,
                                                         int agi, int lck) {
    m_hp = hp;
    m_cp = cp;
    m_str = str;
    m_vit = vit;
    m_int = intelligence;
    m_end = end;
    m_agi = agi;
    m_lck = lck;
    return *this;
}

CharacterBaseProperty& CharacterBaseProperty::Add(const CharacterBaseProperty& other, bool allowMinus) {
    AddRecord(*this, other, allowMinus, HpLimit, StatLimit);
    return *this;
}

CharacterBaseProperty& CharacterBaseProperty::AddPropertyWithLimitValue(const CharacterBaseProperty& other,
                                                                        int maxLimit, bool allowMinus) {
    AddRecord(*this, other, allowMinus, maxLimit, maxLimit);
    return *this;
}

CharacterBaseProperty& CharacterBaseProperty::AddBaseProperty(const CharacterBaseProperty& other) {
    // Add changes both of these as well, so they are remembered and put back; CP, awakening and
    // experience do take the sum.
    const int level = m_Lv, currentHp = m_currentHp;
    Add(other, false);
    m_Lv = level;
    m_currentHp = currentHp;
    return *this;
}

CharacterBaseProperty& CharacterBaseProperty::Add(const GrothTable& row, bool allowMinus) {
    // The level is taken over from the row, whereas AddRecord adds levels together.
    m_Lv = row.eLv;
    AddHp(row.eHp, allowMinus);
    m_currentHp = row.eHp;
    AddCurrentMp(row.eCp);
    AddCurrentMpRecover(row.eCpRecover);
    AddStr(row.eStr, allowMinus);
    AddVit(row.eVit, allowMinus);
    AddInt(row.eInt, allowMinus);
    AddEnd(row.eEnd, allowMinus);
    AddAgi(row.eAgi, allowMinus);
    AddLck(row.eLck, allowMinus);
    return *this;
}

CharacterBaseProperty& CharacterBaseProperty::AddEventProperty(GrothTable& row, bool allowMinus) {
    // The losses are cut in the caller's own row, which afterwards holds what was really applied.
    // CP and its recovery need no cut, since AddWithin stops them at 0.
    CutLoss(row.eHp, m_hp);
    CutLoss(row.eStr, m_str);
    CutLoss(row.eVit, m_vit);
    CutLoss(row.eInt, m_int);
    CutLoss(row.eEnd, m_end);
    CutLoss(row.eAgi, m_agi);
    CutLoss(row.eLck, m_lck);
    return Add(row, allowMinus);
}

void CharacterBaseProperty::AddHp(int value, bool allowMinus, int limit) { AddTo(m_hp, value, allowMinus, limit); }
void CharacterBaseProperty::AddStr(int value, bool allowMinus, int limit) { AddTo(m_str, value, allowMinus, limit); }
void CharacterBaseProperty::AddVit(int value, bool allowMinus, int limit) { AddTo(m_vit, value, allowMinus, limit); }
void CharacterBaseProperty::AddInt(int value, bool allowMinus, int limit) { AddTo(m_int, value, allowMinus, limit); }
void CharacterBaseProperty::AddEnd(int value, bool allowMinus, int limit) { AddTo(m_end, value, allowMinus, limit); }
void CharacterBaseProperty::AddAgi(int value, bool allowMinus, int limit) { AddTo(m_agi, value, allowMinus, limit); }
void CharacterBaseProperty::AddLck(int value, bool allowMinus, int limit) { AddTo(m_lck, value, allowMinus, limit); }
void CharacterBaseProperty::AddCurrentMpRecover(int value, int limit) { AddWithin(m_cpRecover, value, limit); }
void CharacterBaseProperty::AddCurrentHp(int value) { AddWithin(m_currentHp, value, m_hp); }
void CharacterBaseProperty::AddCurrentMp(int value) { AddWithin(m_cp, value, GetMaxCp()); }
void CharacterBaseProperty::AddKakusei(int value) { AddWithin(m_kakusei, value, KakuseiLimit); }

void CharacterBaseProperty::DidecreaseHp(int value) {
    // Widened before the sign is turned, because the negative of the smallest int does not fit
    // into an int. A blow of 50 against 30 HP leaves 0.
    AddWithin(m_currentHp, -int64_t{value}, std::numeric_limits<int>::max());
}

CharacterBaseProperty& CharacterBaseProperty::AddAllPropertyWithoutHpCp(int value) {
    for (const auto stat : SixStats) this->*stat += value;
    return *this;
}

CharacterBaseProperty& CharacterBaseProperty::DoMultiply(float power, float dividedBy) {
    // Also keeps a power of 0 with a divisor of 0 from becoming 0 / 0. For any other power the
    // divisor must not be 0.
    if (power == 0) return *this;
    const float share = power / dividedBy;
    // Adds a share to the stat, cutting off the fraction: power 50 divided by 100 turns 33 into
    // 49, since 16.5 counts as 16.
    for (const auto stat : SixStats) this->*stat += static_cast<int>(static_cast<float>(this->*stat) * share);
    return *this;
}

CharacterBaseProperty& CharacterBaseProperty::CheckLimit(int propertyMaxLimit) {
    // Caps the six stats but not HP, while CheckIsAllPropertyIsOver raises HP too.
    for (const auto stat : SixStats) this->*stat = std::min(this->*stat, propertyMaxLimit);
    return *this;
}

void CharacterBaseProperty::CheckIsAllPropertyIsOver(int minLimit) {
    m_hp = std::max(m_hp, minLimit);
    for (const auto stat : SixStats) this->*stat = std::max(this->*stat, minLimit);
}

std::vector<std::pair<std::string, int>> CharacterBaseProperty::GetPropertys(bool skipDef) const {
    // Only vit is dropped; end stays in both lists, and lck is in neither.
    if (skipDef) return {{"str", m_str}, {"int", m_int}, {"end", m_end}, {"agi", m_agi}};
    return {{"str", m_str}, {"vit", m_vit}, {"int", m_int}, {"end", m_end}, {"agi", m_agi}};
}

bool CharacterBaseProperty::CheckIsNotAllZero() const {
    // Values below 0 count as nothing, so a record of losses alone gives false. Level and CP are
    // not looked at.
    return m_hp > 0 || std::ranges::any_of(SixStats, [this](auto stat) { return this->*stat > 0; });
}

int CharacterBaseProperty::GetPropertySum() const { return m_hp + m_str + m_vit + m_int + m_end + m_agi + m_lck; }

std::string CharacterBaseProperty::ToJSON() const { return ToJson(*this); }

int CharacterBaseProperty::GetCalculateAtk(int calculateStr, int enemyVit) {
    // With a roll of exactly 1, 100 against 41 is 100 - 20.5, rounded down to 79.
    return AtLeastOne(WithSpread(calculateStr) + static_cast<float>(enemyVit) * -0.5f);
}

int CharacterBaseProperty::GetCalculateMatk(int calculateInt, int enemyEnd) {
    return GetCalculateAtk(calculateInt, enemyEnd);
}

int CharacterBaseProperty::GetCalculateCriticalDamage(int calculateStr) {
    // The defender's stats play no part: 100 with a roll of 1 gives 180.
    return AtLeastOne(WithSpread(calculateStr) * 1.8f);
}

// Unlike the forms above, these two halve the defence in whole numbers.
int CharacterBaseProperty::GetCalculateAtk(int enemyVit) const {
    // Here 41 / 2 is 20, so the same 100 with a roll of 1 gives 80 and not 79.
    return AtLeastOne(WithSpread(m_str) - static_cast<float>(enemyVit / 2));
}

int CharacterBaseProperty::GetCalculateMatk(int enemyEnd) const {
    return AtLeastOne(WithSpread(m_int) - static_cast<float>(enemyEnd / 2));
}

int CharacterBaseProperty::GetCalculateCriticalDamage() const { return GetCalculateCriticalDamage(m_str); }

int CharacterBaseProperty::GetCriticalRate(int selfLck, int enemyLck) {
    // Own luck counts twice as much as the enemy's: 60 against 48 is 5 - 2 + 5 = 8. The fraction
    // is cut off after the clamp.
    const float rate = static_cast<float>(selfLck) / 12 + static_cast<float>(enemyLck) / -24 + 5;
    return static_cast<int>(std::clamp(rate, 0.f, 240.f));
}

int CharacterBaseProperty::GetCalculateAccuracyRate(int enemyAgi) const {
    // Half the enemy's agility, without its fraction: 25 takes off 12. The result has a floor of 1
    // but no ceiling, so it can pass 100.
    const int dodge = static_cast<int>(static_cast<float>(enemyAgi) * 0.5f);
    return std::max(1, m_agi + GameMainParameter::Instance.AttackAccuracyRateBase - dodge);
}

int CharacterBaseProperty::GetOnBlindStateAccuracyRate(int enemyAgi) const {
    // A tenth of the usual rate, rounded down: 98 becomes 9, and 5 becomes 1 through the floor.
    return AtLeastOne(static_cast<float>(GetCalculateAccuracyRate(enemyAgi)) * 0.1f);
}
