// What the sample's skills are worth, alone and together, whatever their tables say.
#include "game/battle/rules/targeting.h"
#include "tests/game/characters/combat/combat_fixture.h"

// Skills are measured by what they do in a small battle, not by their table values. Each
// measurement builds its own fighters and sets the seed again, so that two outcomes differ because
// of the skills and not by luck.
class SkillWorthTest : public CombatFixture {
protected:
    using Skills = std::vector<SkillId>;
    // This id has no row, so it must be tested for before Row is called.
    static constexpr auto BruteForce = SKILL_ID_MAX;  // an inclination's command stands among the skills here

    static constexpr Stats Able{.m_Lv = 50,
                                .m_hp = 900,
                                .m_cp = 99,
                                .m_str = 800,
                                .m_vit = 200,
                                .m_int = 900,
                                .m_end = 200,
                                .m_agi = 900,
                                .m_lck = 10};
    // The many HP keep the enemy standing through all blows of one measurement.
    static constexpr Stats Sturdy{.m_Lv = 50, .m_hp = 90000, .m_str = 900, .m_int = 250, .m_lck = 10};

    // Fighters and field are renewed together, since the field would otherwise still list those of
    // the last round. Nothing taken from an earlier round may be used after this.
    void Begin(bool onBoard) {
        slots.clear();
        field = {.isIkuseiMode = onBoard};
    }
    BattleField& Field() override { return field; }

    BattleResults Do(BattleProperty& actor, SkillId skill, BattleProperty& target) {
        BattleMessage action(Field(), *actor.BattleSlot);
        // The inclination's command carries no skill. Its type is set after SetCommand, which has
        // just made it a skill.
        SetCommand(action, ActionType::SKILL, skill == BruteForce ? nullptr : &Row(skill));
        if (skill == BruteForce) {
            action.actionType = ActionType::INCLINATIONSKILL;
            actor.BattleSlot->Inclination = Inclination::Sports;
        }
        action.targets = {target.BattleSlot};
        return action.DoAction();
    }
    static bool IsPassive(SkillId id) {
        return id != BruteForce && Row(id).m_SystemType == QavIkuseiEnums::SkillInclination::SKILL_INCLINATION_PASSIVE;
    }
    static std::vector<std::vector<const CharacterSkillBase*>> AllSkills() {
        std::vector<std::vector<const CharacterSkillBase*>> all;
        for (int kind = 1; kind <= 4; ++kind) {
            const auto inclination = static_cast<QavIkuseiEnums::SkillInclination>(kind);
            for (const auto& levels : SkillDataManager::Instance->GetSingleSkillPackByType(inclination, false)) {
                if (levels.size() == 10) all.push_back(levels);  // the others are the fixture's own
            }
        }
        return all;
    }

    // An attack, a critical one, a blow and a spell by somebody unhurt who has all of these.
    std::array<float, 4> HitsWith(const Skills& skills, bool onBoard) {
        Begin(onBoard);
        // Passives are given to the member at birth and take effect with the check at the start of
        // the turn. Active skills are then cast on himself, even those meant for a friend, so that
        // all boosts gather on the one who strikes.
        Skills passives = skills;
        std::erase_if(passives, [](SkillId id) { return !IsPassive(id); });
        BattleProperty& member = Member(Able, passives);
        BattleProperty &enemy = Enemy(Sturdy), &luckless = Enemy({.m_hp = 90000});
        member.DoTurnStartCheck("");
        for (const SkillId skill : skills) {
            if (!IsPassive(skill)) Do(member, skill, member);
        }
        const auto hit = [&](BattleProperty& target, SkillId skill) {
            // Every hit starts from the same seed, so its chance is the same with and without a
            // boost.
            Random::SetSeed(1);
            SkillCalculate action =
                skill == SKILL_ID_NONE ? SkillCalculate() : SkillCalculate(Row(skill).GetNamePack());
            action.ActiveSkill(target, member);
            // Without a skill the calculation needs this extra step to become a plain attack.
            if (skill == SKILL_ID_NONE) action.NormalAttack();
            return static_cast<float>(action.TotalDamage());
        };
        return {hit(enemy, SKILL_ID_NONE), hit(luckless, SKILL_ID_NONE), hit(enemy, SKILL_ID_SEIKENDUKI_LV1),
                hit(enemy, SKILL_ID_SODENMAHI_LV1)};
    }

    // All that a skill may be good for, each the more the better.
    std::vector<int> WorthOf(const CharacterSkillBase& skill) {
        Begin(false);
        const bool isPassive = IsPassive(skill.m_SkillID);
        BattleProperty& member = Member(Able, isPassive ? Skills{skill.m_SkillID} : Skills{});
        BattleProperty &friendly = Member(Able), &enemy = Enemy(Sturdy), &luckless = Enemy({.m_hp = 90000});
        // A revival needs somebody fallen. For any other skill the friend has 1 HP left, which
        // gives healing the most room to show.
        friendly.battle_property.SetCurrentHp(skill.m_AIAttribute == SkillAIAttribute::SKILL_AI_ATTRIBUTE_REVIVE ? 0
                                                                                                                 : 1);
        BattleProperty& target = skill.m_SkillTarget == SkillTarget::SKILL_TARGET_SELF     ? member
                                 : skill.m_SkillTarget == SkillTarget::SKILL_TARGET_FRIEND ? friendly
                                                                                           : enemy;
        Random::SetSeed(1);
        int harm = 0, help = 0;
        if (!isPassive) {
            for (const auto& result : Do(member, skill.m_SkillID, target)) {
                harm += result.CalculateResult.TotalDamage();
                help += result.CalculateResult.HpRecover;
            }
        }
        // The effects are looked for where they belong: on the receiver of a friendly skill, or on
        // the member himself if the skill went to the enemy.
        BattleProperty& holder = &target == &enemy ? member : target;
        const auto damage = [](BattleProperty& from, BattleProperty& to) {
            Random::SetSeed(1);
            return SkillCalculate().ActiveSkill(to, from).NormalAttack().TotalDamage();
        };
        const int blow = damage(holder, enemy), criticalBlow = damage(holder, luckless),
                  suffered = damage(enemy, holder);
        const int skillBlow = Use(holder, SKILL_ID_SEIKENDUKI_LV1, enemy).CalculateResult.TotalDamage();
        Random::SetSeed(1);
        int ailments = 0;
        // Counts how many of 300 attempts to poison the holder succeed, so protection shows as a
        // smaller number.
        for (int i = 0; i < 300; ++i) ailments += Use(enemy, SKILL_ID_KYOSEIMOUDOKU_LV1, holder).AttackResult;
        // Read after the blow above, so that the difference holds just what the enemy loses at the
        // end of the turn.
        const int before = enemy.CurrentHp();
        enemy.DoTurnEndCheck("");
        // Damage suffered and ailments are turned negative, and so a larger number is better in
        // every place.
        return {harm, help, blow, criticalBlow, skillBlow, -suffered, -ailments, before - enemy.CurrentHp()};
    }

private:
    BattleField field;
};

TEST_F(SkillWorthTest, WhatPromisesStrongerBlowsNeverWeakensOthers) {
    for (const bool onBoard : {false, true}) {
        const auto plain = HitsWith({}, onBoard);
        std::vector<std::pair<Skills, std::array<float, 4>>> boosts;
        const auto consider = [&](SkillId id) {
            const auto hits = HitsWith({id}, onBoard);
            // Skills that change none of the four hits are left out, which keeps the number of
            // pairs down.
            if (hits != plain) boosts.push_back({{id}, hits});
        };
        for (const auto& levels : AllSkills()) {
            const auto target = levels.front()->m_SkillTarget;
            if (target != SkillTarget::SKILL_TARGET_SELF && target != SkillTarget::SKILL_TARGET_FRIEND) continue;
            for (const auto* skill : levels) consider(skill->m_SkillID);
        }
        consider(BruteForce);
        // With too few boosts the loops below would pass while comparing little or nothing.
        ASSERT_GT(boosts.size(), 60u);

        for (const auto& [one, withOne] : boosts) {
            for (const auto& [other, withOther] : boosts) {
                // Takes each pair once and no skill with itself.
                if (one >= other) continue;
                // Levels of the same skill group are not meant to be combined. The command without
                // a row is ruled out first.
                if (one[0] != BruteForce && other[0] != BruteForce && Row(one[0]).GroupId == Row(other[0]).GroupId)
                    continue;
                const auto withBoth = HitsWith({one[0], other[0]}, onBoard);
                for (size_t hit = 0; hit < plain.size(); ++hit) {
                    // Two boosts should multiply. If a plain hit does 100, one boost makes it 150
                    // and the other 120, both together should do 150 * 120 / 100 = 180.
                    const float product = withOne[hit] * withOther[hit] / plain[hit];
                    SCOPED_TRACE(fmt::format("{} with {}, hit {}: {} {} {} {}", SkillIdName(one[0]),
                                             SkillIdName(other[0]), hit, plain[hit], withOne[hit], withOther[hit],
                                             withBoth[hit]));
                    // One percent is allowed for rounding, so 178.2 is enough in that example. The
                    // upper limit, 181.8, holds only for pairs with a passive; two active skills
                    // may do better together.
                    EXPECT_GE(withBoth[hit], 0.99f * product);
                    if (IsPassive(one[0]) || IsPassive(other[0])) EXPECT_LE(withBoth[hit], 1.01f * product);
                }
            }
        }
    }
}

TEST_F(SkillWorthTest, ALevelThatCostsMoreDoesMore) {
    for (const auto& levels : AllSkills()) {
        std::vector<int> before;
        for (const auto* skill : levels) {
            const std::vector<int> worth = WorthOf(*skill);
            // The first level has nothing before it and is not judged, which also keeps the index
            // from going below zero. Level 3 looks at index 1, where level 2 stands. Passives are
            // expected to improve with each level, whatever their cost.
            const bool costsMore = !before.empty() && (IsPassive(skill->m_SkillID) ||
                                                       skill->m_MpCost > levels[skill->m_Level - 2]->m_MpCost);
            bool doesMore = false;
            // One better value among the eight is enough; a drop in another is not held against
            // the skill.
            for (size_t i = 0; i < before.size(); ++i) doesMore |= worth[i] > before[i];
            EXPECT_TRUE(doesMore || !costsMore)
                << SkillIdName(skill->m_SkillID) << " " << testing::PrintToString(worth);
            before = worth;
        }
    }
}
