// Members and enemies without a screen. The skills are the sample's, and some that it does not have. No
// texts are loaded, so a line of the log is its key.
#pragma once

#include <deque>

#include "engine/services/random.h"
#include "game/battle/rules/battle_field.h"
#include "game/battle/tables/common_ai_data_manager.h"
#include "game/battle/tables/enemy_ai_data_manager.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "game/characters/combat/skill_calculate.h"
#include "game/characters/stats/skill_id.h"
#include "tests/game/training/record/player_fixture.h"
#include "ui/texts/common_text_manager.h"

// Keeps the parsed sheets as they are instead of turning them into game data, so that the fixture
// can lengthen the skill sheet before SkillDataManager converts it.
struct KeptTables : DataConvertBase<KeptTables> {
    std::vector<SheetTable> tables;
    void DataProcess(const std::vector<SheetTable>& read) override { tables = read; }
};

// The constructor fills the shared table managers. After that, Member and Enemy each add a slot,
// give it data and enter its address in Field(), and the tests act on the returned battle
// properties.
class CombatFixture : public PlayerFixture {
protected:
    using enum SkillId;
    using enum SkillAttribute;
    using enum StatusEffectKind;
    using Stats = CharacterBaseProperty;
    using Inclination = QavIkuseiEnums::InclinationType;
    using Range = std::pair<int, int>;

    // The first always hits, with 90 to 109. The second is too lucky to be hit critically by it.
    static constexpr Stats Plain{.m_Lv = 10, .m_hp = 900, .m_cp = 20, .m_str = 100, .m_int = 100, .m_lck = 1};
    static constexpr Stats Lucky{.m_Lv = 10, .m_hp = 900, .m_cp = 20, .m_str = 100, .m_int = 100, .m_lck = 900};

    // The fixed seed makes the measured ranges and percentages repeat from run to run. The skills
    // come last because their text is changed first.
    CombatFixture() {
        Random::SetSeed(1);
        Read<CommonTextManager>({});
        ReadSample<EnemyDataManager>("enemies");
        ReadSample<EnemyAIDataManager>("enemyai");
        ReadSample<CommonAIDataManager>("commonai");
        auto skills = ReadSample<KeptTables>("skills").tables;
        // The added text begins with a line break, so its first row can't run into the last row of
        // the sheet.
        skills[0].text += MoreSkills;
        SkillDataManager::Instance->DataProcess(skills);
    }

    static const CharacterSkillBase& Row(SkillId id) { return SkillDataManager::Instance->GetSkillBySkillId(id); }

    static std::shared_ptr<CharacterIkuseiData> Record(Stats stats = Plain, const std::vector<SkillId>& skills = {}) {
        auto record = std::make_shared<CharacterIkuseiData>();
        record->SetIkuseiCharacter(1, N);
        record->Property.BaseProperty = stats;
        record->CharacterWakuwakuEffect.MaxProperty = Stats::StatLimit;
        // Skills go straight into the learned list, so no other level of the same skill is
        // replaced.
        for (const SkillId id : skills) record->LearnedSkills.LeranedSkills.push_back(Row(id).GetNamePack());
        return record;
    }

    // Starts from a copy of enemy 1 and replaces its id, stats, skills and attribute factors.
    // Resistances to statuses stay those of enemy 1 unless a test changes them through the
    // returned reference, before it passes the row to Enemy.
    EnemyTable::EnemyList& EnemyRow(Stats stats = Plain, std::vector<SkillId> skills = {}, int id = 500) {
        EnemyTable::EnemyList& row = rows.emplace_back(*EnemyDataManager::Instance->GetEnemyByID(1));
        row.m_ID = id;
        row.property = stats;
        row.m_Skills = std::move(skills);
        // Factor 1 is neutral: a test that wants a weakness sets 2 for one attribute afterwards.
        for (auto& [attribute, factor] : row.m_Attribute_Resistance) factor = 1;
        return row;
    }

    // The index is the size of the party before the slot is entered, so the first member gets 0.
    // Field().isIkuseiMode is read here and must be set before the call.
    BattleProperty& Member(std::shared_ptr<CharacterIkuseiData> record) {
        FighterSlot& slot = slots.emplace_back();
        slot.SetData(std::move(record), static_cast<int>(Field().Party.size()), Field().isIkuseiMode);
        Field().Party.push_back(&slot);
        return *slot.Property;
    }
    BattleProperty& Member(Stats stats = Plain, const std::vector<SkillId>& skills = {}) {
        return Member(Record(stats, skills));
    }
    BattleProperty& Enemy(const EnemyTable::EnemyList& row) {
        FighterSlot& slot = slots.emplace_back();
        slot.SetData(row, static_cast<int>(Field().Enemies.size()), Field().isIkuseiMode);
        Field().Enemies.push_back(&slot);
        return *slot.Property;
    }
    BattleProperty& Enemy(Stats stats = Plain, std::vector<SkillId> skills = {}, int id = 500) {
        return Enemy(EnemyRow(stats, std::move(skills), id));
    }

    // Appends the effect directly, with no roll and no look at resistances. The returned reference
    // is to the stored state, not to the argument.
    static SkillState& Put(BattleProperty& fighter, SkillState effect) {
        return *fighter.Effects().emplace_back(std::make_shared<SkillState>(effect));
    }
    static SkillState& Put(BattleProperty& fighter, StatusEffectKind kind, int turns = 2) {
        return Put(fighter, {.statusEffectKind = kind, .EffectTime = turns});
    }
    // The host need not have learned the skill.
    static BattleSkillCalculateResult Use(BattleProperty& host, SkillId id, BattleProperty& target) {
        return host.UseActiveSkill(Row(id).GetNamePack(), target);
    }

    // The least and the most of many tries.
    template <class Try>
    static Range Spread(Try attempt) {
        // The first try replaces both ends: 95 gives 95 to 95. The upper end starts at 0, so this
        // suits only values that are not negative.
        Range range{std::numeric_limits<int>::max(), 0};
        for (int i = 0; i < 300; ++i) {
            const int value = attempt();
            range = {std::min(range.first, value), std::max(range.second, value)};
        }
        return range;
    }
    // 2000 tries divided by 20 give a percentage: 1900 successes are 95. For a chance of 40 the
    // result strays by about 1.1 points (one standard deviation), hence the tolerances of 2 and 3
    // in the tests.
    template <class Try>
    static double Percent(Try attempt) {
        int count = 0;
        for (int i = 0; i < 2000; ++i) count += attempt() ? 1 : 0;
        return count / 20.0;
    }

    // The helpers reach the battle only through this method, so a derived fixture can put its own
    // field in place. The constructor doesn't call it.
    virtual BattleField& Field() { return field; }

    // A deque leaves its elements where they are when it grows at the end. The field keeps
    // pointers to these slots and the tests keep references, which a growing vector would break.
    std::deque<FighterSlot> slots;

private:
    // Rows in the layout of the skill sheet. The tenth column fills value1 in the operation, so
    // the 7 of the drain row gives 7Return_Int=Set_Mp_Down.
    static constexpr const char* MoreSkills = R"(
31,スポーツ,kill,kill,即死,戦闘中,敵１体（任意）,1,,100,,0,,,,攻撃,1,<value1>xAnyReturn_Bool=Set_SOKUSHI,,,3
61,スポーツ,quick,quick,物理,戦闘中,敵１体（任意）,1,,1,,0,,,,攻撃,1,Normalx<value1>Return_Int=Set_NormalDamage,,,6
101,スポーツ,b,b,物理,戦闘中,敵全体,1,,,,0,,,,自爆,1,SelfTotalHpx0.5Return_Int=Hit/SelfHpx1x1Return_Int=Hp,fx,,1
181,インテリ,dispel,dispel,打消,戦闘中,敵全体,1,,,,0,,,,打消,1,Return_Int=Set_EFFECT_REMOVE_GOOD,fx,,11
191,インテリ,drain,drain,吸収,戦闘中,敵１体（任意）,1,,7,,0,,,,,1,<value1>Return_Int=Set_Mp_Down,fx,,12
321,バラエティ,wall,wall,変化,戦闘中,味方全体,1,,100,,0,,,,防御補助,1,<value1>Return_Int=Set_DamageDecrease_ICE/EffectTimes=1,fx,,18
531,パッシブ,keen,keen,,どこでも,自分,1,,30,,-,,,,,1,<value1>Return_Int=Set_KAKUSEI_UP,,,27
561,スポーツ,blade,blade,氷,戦闘中,敵１体（任意）,1,,1,,0,,,,攻撃,1,Normalx1Return_Int=Set_NormalDamage/WeakAttack=2Return_Int/EffectTimes=2,fx,,10)";

    BattleField field;
    // Also a deque, so that a row returned by EnemyRow stays valid while others are added.
    std::deque<EnemyTable::EnemyList> rows;
};
