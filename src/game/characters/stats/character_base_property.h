// The fourteen numbers of anybody who trains or fights, and what battles derive from them.
//
// The limits are no invariants: the operations that say so keep them, all others may leave a field outside.
#pragma once

#include <array>
#include <string>
#include <utility>
#include <vector>

#include "game/characters/stats/groth_table.h"

namespace CharacterPropertyBase {

struct CharacterBaseProperty {
    static constexpr int HpLimit = 999;  // also of the CP recovery
    static constexpr int StatLimit = 99999;
    static constexpr int KakuseiLimit = 100;
    static constexpr int CpBonus = 20;  // everybody has it on top of `m_maxCp`

    int m_Lv = 0;
    int m_currentHp = 0;
    int m_hp = 0;  // the maximum
    int m_cp = 0;  // what skills cost
    int m_maxCp = 0;
    int m_cpRecover = 0;  // at the end of each battle turn
    int m_kakusei = 0;    // the awakening gauge
    int m_str = 0, m_vit = 0, m_int = 0, m_end = 0, m_agi = 0, m_lck = 0;
    int m_exp = 0;

    static constexpr std::array SixStats{&CharacterBaseProperty::m_str, &CharacterBaseProperty::m_vit,
                                         &CharacterBaseProperty::m_int, &CharacterBaseProperty::m_end,
                                         &CharacterBaseProperty::m_agi, &CharacterBaseProperty::m_lck};

    // Experience is never taken over: it becomes 0.
    void Set(const CharacterBaseProperty& other, bool replaceCurrentHpWithHp);
    void Set(const GrothTable& row);
    CharacterBaseProperty& SetNpcGrow(int hp, int cp, int str, int vit, int intelligence, int end, int agi, int lck);

    // Field by field, levels too. `allowMinus` lifts both limits of HP and of the six stats.
    CharacterBaseProperty& Add(const CharacterBaseProperty& other, bool allowMinus);
    CharacterBaseProperty& AddPropertyWithLimitValue(const CharacterBaseProperty& other, int maxLimit, bool allowMinus);
    CharacterBaseProperty& AddBaseProperty(const CharacterBaseProperty& other);  // without level and current HP

    // Level and current HP are not added: they become the row's level and HP.
    CharacterBaseProperty& Add(const GrothTable& row, bool allowMinus = false);
    // The same, but a loss leaves at least 1. The row keeps what was really lost.
    CharacterBaseProperty& AddEventProperty(GrothTable& row, bool allowMinus);

    void AddHp(int value, bool allowMinus = false, int limit = HpLimit);
    void AddStr(int value, bool allowMinus = false, int limit = StatLimit);
    void AddVit(int value, bool allowMinus = false, int limit = StatLimit);
    void AddInt(int value, bool allowMinus = false, int limit = StatLimit);
    void AddEnd(int value, bool allowMinus = false, int limit = StatLimit);
    void AddAgi(int value, bool allowMinus = false, int limit = StatLimit);
    void AddLck(int value, bool allowMinus = false, int limit = StatLimit);
    void AddCurrentMpRecover(int value, int limit = HpLimit);
    void AddCurrentHp(int value);
    void DidecreaseHp(int value);
    void AddCurrentMp(int value);  // MP is CP
    void AddKakusei(int value);

    // Without limits.
    void SetCurrentHp(int value) { m_currentHp = value; }
    void ReSetCurrentHp() { m_currentHp = m_hp; }
    void AddExp(int value) { m_exp += value; }
    void ResetExp() { m_exp = 0; }
    void SetMaxCp(int value) { m_maxCp = value; }
    void AddMaxCp(int value) { m_maxCp += value; }
    CharacterBaseProperty& AddAllPropertyWithoutHpCp(int value);

    CharacterBaseProperty& DoMultiply(float power, float dividedBy);  // the six stats gain that share of themselves
    CharacterBaseProperty& CheckLimit(int propertyMaxLimit);          // lowers the six stats to it
    void CheckIsAllPropertyIsOver(int minLimit);                      // raises HP and the six stats to it

    int GetLv() const { return m_Lv; }
    int GetCurrentHp() const { return m_currentHp; }
    int GetHp() const { return m_hp; }
    int GetCp() const { return m_cp; }
    int GetMaxCp() const { return m_maxCp + CpBonus; }
    int GetCpRecove() const { return m_cpRecover; }
    int GetKakusei() const { return m_kakusei; }
    int GetStr() const { return m_str; }
    int GetVit() const { return m_vit; }
    int GetInt() const { return m_int; }
    int GetEnd() const { return m_end; }
    int GetAgi() const { return m_agi; }
    int GetLck() const { return m_lck; }
    int GetExp() const { return m_exp; }
    std::vector<std::pair<std::string, int>> GetPropertys(bool skipDef) const;  // "str" to "agi", never luck
    bool CheckIsNotAllZero() const;                                             // of HP and the six stats
    int GetPropertySum() const;                                                 // the same
    std::string ToJSON() const;

    // Damage, at least 1. Each call draws a new spread of a tenth up or down.
    static int GetCalculateAtk(int calculateStr, int enemyVit);
    static int GetCalculateMatk(int calculateInt, int enemyEnd);
    static int GetCalculateCriticalDamage(int calculateStr);
    int GetCalculateAtk(int enemyVit) const;
    int GetCalculateMatk(int enemyEnd) const;
    int GetCalculateCriticalDamage() const;

    // Chances in percent.
    static int GetCriticalRate(int selfLck, int enemyLck);
    int GetCalculateAccuracyRate(int enemyAgi) const;
    int GetOnBlindStateAccuracyRate(int enemyAgi) const;
    static int GetBadStateSkillSuccessRate(int selfInt, int enemyEnd) { return selfInt - enemyEnd + 50; }

    bool operator==(const CharacterBaseProperty&) const = default;
};

}  // namespace CharacterPropertyBase

using CharacterPropertyBase::CharacterBaseProperty;
