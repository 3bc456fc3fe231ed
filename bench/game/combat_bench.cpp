// Actions as a battle works them out, without a screen: every active skill of the sample, and the normal attack.
// Wanted: more than 100,000 a second.
#include <benchmark/benchmark.h>

#include "bench/content/sample_sheets.h"
#include "game/battle/rules/targeting.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/training/record/character_ikusei_data.h"

static void WorkOutActions(benchmark::State& state) {
    LoadSheetManagers();
    if (!FillSheets()) return state.SkipWithError("a sheet can't be read");

    const auto member = std::make_shared<CharacterIkuseiData>();
    member->SetIkuseiCharacter(1, QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_N);
    const auto* enemy = EnemyDataManager::Instance->GetEnemyByID(10);
    // Slot 0 is the player's side and slots 1 to 3 are the enemies, who share one table entry.
    FighterSlot slots[4];
    BattleField field;
    field.SetUp({.EnemyDatas = {enemy, enemy, enemy}, .BattleAllieDatas = {member}}, {slots},
                {slots + 1, slots + 2, slots + 3});

    // The leading null stands for the normal attack. It also keeps the list from being empty,
    // which the modulo below relies on.
    SkillDataManager::Skills skills{nullptr};
    for (const SkillId id : SkillDataManager::Instance->GetActiveSkillIDList()) {
        const CharacterSkillBase& skill = SkillDataManager::Instance->GetSkillBySkillId(id);
        if (skill.m_SystemType != QavIkuseiEnums::SkillInclination::SKILL_INCLINATION_PASSIVE) skills.push_back(&skill);
    }

    size_t next = 0;
    for (auto _ : state) {
        // Every action starts from the same state: no effects, full health and 20 in m_cp.
        // Otherwise the result of one action would change the work of the next. This reset is part
        // of the measured time.
        for (FighterSlot& slot : slots) {
            slot.DropEffects();
            slot.Property->battle_property.ReSetCurrentHp();
            slot.Property->battle_property.m_cp = 20;
        }
        BattleMessage action(field, slots[0]);
        // Goes round the list, so the normal attack and each skill get nearly equal shares. With 3
        // entries the order is 0, 1, 2, 0.
        const CharacterSkillBase* skill = skills[next++ % skills.size()];
        skill ? SetSelectedSkill(action, *skill, TurnSet::PLAYER) : SetAutoNormalAttack(action);
        benchmark::DoNotOptimize(action.DoAction());
    }
    state.SetItemsProcessed(state.iterations());
    World::Clear();
}
BENCHMARK(WorkOutActions);
