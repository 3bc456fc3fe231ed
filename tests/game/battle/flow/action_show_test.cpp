// What one action lets the player see, hear and wait for, read as a list.
#include "game/battle/flow/action_show.h"

#include <fmt/ranges.h>

#include "game/battle/rules/targeting.h"
#include "tests/game/characters/combat/combat_fixture.h"

// The bounds within which Text can name a kind. A kind added before Line or after Damage needs
// them moved.
template <>
struct EnumRange<ShowStep::Kinds> {
    static constexpr int First = ShowStep::Line, Last = ShowStep::Damage;
};

class ActionShowTest : public CombatFixture {
protected:
    // Drops are noted in the request, and since no battle is begun here, nothing else would
    // provide one.
    ActionShowTest() { battle->Request = std::make_shared<BattleData>(); }

    // Puts the fighters of the fixture into the battle's own field, the one that ActionShow works
    // on.
    BattleField& Field() override { return battle->Field; }

    BattleMessage Order(BattleProperty& fighter, SkillId id) {
        BattleMessage action(Field(), *fighter.BattleSlot);
        SetSelectedSkill(action, Row(id), fighter.BattleSlot->CharacterGroup);
        return action;
    }

    // A scene in one line.
    static std::string Text(const ShowSteps& steps) {
        // A step reads as slot, kind, text and then what its value means, with the parts that are
        // missing left out. An Action step for PLAYER_0 with value 0 becomes "PLAYER_0 Action
        // over", and with any other value just "PLAYER_0 Action".
        BattleLines words;
        for (const ShowStep& step : steps) {
            std::string word = step.slot ? step.slot->GetBattleName() + " " : "";
            word += EnumName(step.kind);
            if (!step.text.empty()) word += " " + step.text;
            if (step.kind == ShowStep::Icon)
                word += fmt::format(" {}", StatusWord(static_cast<StatusEffectKind>(step.value)));
            if (step.kind == ShowStep::Action && step.value == 0) word += " over";
            if (step.kind == ShowStep::Numbers && step.value > 0) word += " of the killing blow";
            words.push_back(word);
        }
        return fmt::format("{}", fmt::join(words, ", "));
    }
    // Follows the order in which a show is told: the opening, one scene for each result, the
    // close. So scenes[0] is the opening, and at(1) is the first result unless the show has none.
    BattleLines Play(BattleMessage action) {
        ActionShow show(*battle, std::move(action));
        BattleLines scenes{Text(show.Open())};
        while (show.HasResults()) scenes.push_back(Text(show.TellNextResult()));
        scenes.push_back(Text(show.Close()));
        return scenes;
    }

    Ref<BattleSystem> battle = Object::Create("Battle")->Add<BattleSystem>();
};

// The sound and the effect of the spell come once, with the first enemy, because they belong to
// the whole group; that is why the effect has no slot in front of it. The damage, the numbers and
// the fall are told for each target in its own scene.
TEST_F(ActionShowTest, ASpellForAllFellsOneIsThrownBackByTheNextAndHitsTheThird) {
    auto& caster = Member({.m_hp = 900, .m_cp = 90, .m_kakusei = 100, .m_int = 100, .m_lck = 900});
    auto& frail = EnemyRow({.m_hp = 1});
    // A drop that is certain, so that the item line appears and the request has an element to
    // note.
    frail.ElementFallenRateDictionary = {{3, 100}};
    Enemy(frail);
    auto& mirrored = EnemyRow(Lucky);
    for (auto& [attribute, factor] : mirrored.m_Attribute_Resistance) factor = 0.5f;  // says nothing of the caster
    // The mirror lasts for one blow: the scene shows the damage on PLAYER_0 and then ENEMY_1 with
    // the icon NONE.
    Put(Enemy(mirrored), {.EffectTime = 1, .Mahohansya = true});
    Enemy(Lucky);
    // Adds the scene with the cut-in, which comes before that of the first target.
    caster.isKakusei = true;
    const BattleLines scenes{
        "PLAYER_0 Action, Line attack_skill, Read, Pause",
        "Sound J7_SE_227, PLAYER_0 CutIn, Line kakusei, PLAYER_0 Numbers, Pause",
        "Sound QAV_SE_180, ENEMY_0 Damage, Effect effect_005, Line damage, Pause, PLAYER_0 Action over, "
        "PLAYER_0 Numbers, ENEMY_0 Numbers of the killing blow, ENEMY_0 Fall, Line beat_monster, Read, Pause, "
        "Line battle_end_item_get, Pause",
        "Sound QAV_SE_142, Line battle_hansha, Read, PLAYER_0 Numbers, PLAYER_0 Icon KAKUSEI, PLAYER_0 Damage, "
        "Line damage, Pause, PLAYER_0 Action over, PLAYER_0 Numbers, ENEMY_1 Numbers, ENEMY_1 Icon NONE, Pause",
        "ENEMY_2 Damage, Line damage, Pause, PLAYER_0 Action over, PLAYER_0 Numbers, ENEMY_2 Numbers, Pause",
        "PLAYER_0 Action over, Pause",
    };
    EXPECT_EQ(Play(Order(caster, SKILL_ID_HYOSUITOUKETU_ZEN_LV10)), scenes);
    EXPECT_EQ(battle->Request->GotElements, std::vector{3});
}

TEST_F(ActionShowTest, TheDoubleEdgedBladeFellsFirstTheEnemyThenItsUser) {
    auto& member = Member(Lucky);
    // With one HP left, the damage that the blade does to its user is a killing blow as well. Both
    // falls are told after both damages, the enemy's first.
    member.battle_property.SetCurrentHp(1);
    auto& frail = EnemyRow({.m_hp = 1});
    // Without drops no item line comes between the two falls.
    frail.ElementFallenRateDictionary = {};
    Enemy(frail);
    const BattleLines scenes{
        "PLAYER_0 Action, Line attack_skill, Read, Pause",
        "Sound QAV_SE_146, ENEMY_0 Damage, ENEMY_0 Effect effect_004, Line damage, Pause, Line morohazashi_damage, "
        "Pause, PLAYER_0 Numbers of the killing blow, PLAYER_0 Damage, Line damage, Read, Pause, "
        "PLAYER_0 Action over, PLAYER_0 Numbers, ENEMY_0 Numbers of the killing blow, ENEMY_0 Fall, "
        "Line beat_monster, Read, PLAYER_0 Fall, Line party_death, Read, Pause",
        "PLAYER_0 Action over, Pause",
    };
    EXPECT_EQ(Play(Order(member, SKILL_ID_MOROHAZASHI_LV1)), scenes);
}

TEST_F(ActionShowTest, ThoseWhoAreSummonedAppearOneByOne) {
    Member();
    // Making an enemy and clearing its slot leaves an empty place. The caller ends up in the
    // middle, between the empty places 0 and 2.
    Enemy().BattleSlot->SetClear();
    auto& row = EnemyRow(Lucky, {SKILL_ID_TARIKIHONGAN_LV10}, 7);
    // One entry is enough for both places: each of them gets its own sound, fighter, effect and
    // line within a single scene.
    row.summonIds = {2};
    auto& caller = Enemy(row);
    Enemy().BattleSlot->SetClear();
    const BattleLines scenes{
        "ENEMY_1 Action, Line use_skill, Read, Pause",
        "Sound QAV_SE_184, Sound QAV_SE_171, ENEMY_0 Fighter, ENEMY_0 Effect effect_010, Line monster_appear, Read, "
        "Sound QAV_SE_171, ENEMY_2 Fighter, ENEMY_2 Effect effect_010, Line monster_appear, Read, "
        "ENEMY_1 Action over, ENEMY_1 Numbers, ENEMY_1 Numbers, Pause",
        "ENEMY_1 Action over, Pause",
    };
    EXPECT_EQ(Play(Order(caller, SKILL_ID_TARIKIHONGAN_LV10)), scenes);
}

TEST_F(ActionShowTest, WhoIsSummonedIntoATargetsPlaceKeepsTheirStats) {
    Member();
    auto& fallen = Enemy();
    auto& row = EnemyRow(Lucky, {SKILL_ID_TARIKIHONGAN_LV10}, 7);
    row.summonIds = {2};
    auto& caller = Enemy(row);
    BattleMessage call = Order(caller, SKILL_ID_TARIKIHONGAN_LV10);
    // Named by hand, so that the place that gets filled also belongs to a target of the same
    // action. The message is made while that enemy still stands, and only then does it fall.
    call.targets = {fallen.BattleSlot, caller.BattleSlot};
    fallen.battle_property.SetCurrentHp(0);
    const BattleLines scenes{
        "ENEMY_1 Action, Line use_skill, Read, Pause",
        "Sound QAV_SE_184, Sound QAV_SE_171, ENEMY_0 Fighter, ENEMY_0 Effect effect_010, Line monster_appear, Read, "
        "ENEMY_1 Action over, ENEMY_1 Numbers, ENEMY_0 Numbers, Pause",
        "ENEMY_1 Action over, ENEMY_1 Numbers, ENEMY_1 Numbers, Pause",
        "ENEMY_1 Action over, Pause",
    };
    EXPECT_EQ(Play(call), scenes);
    // The result for the first target is told after the newcomer has taken the slot. Were the HP
    // of the fallen one written there, the newcomer would stand at 0.
    EXPECT_TRUE(Field().Enemies.front()->Property->IsAtFullHp());
}

TEST_F(ActionShowTest, ASleeperWakesWhicheverOfSeveralBlowsLands) {
    auto& member = Member({.m_hp = 900, .m_cp = 900, .m_str = 100});
    // Enough HP to outlast the blows of up to 49 tries.
    auto& sleeper = Enemy({.m_hp = 90000, .m_agi = 100, .m_lck = 900});
    // Looks for a seed with which the first blow misses and a later one lands, since only then
    // does it show whether waking depends on the first blow.
    for (int seed = 1; seed < 50; ++seed) {
        Random::SetSeed(seed);
        // An earlier try may have woken or hurt the sleeper, so both are set again for each seed.
        Put(sleeper, STATUS_EFFECT_KIND_ID_SLEEP, 3);
        sleeper.isOnDamage = false;
        const BattleLines scenes = Play(Order(member, SKILL_ID_HAYABUSAGERI_LV10));
        const auto lands = [](const std::string& scene) { return scene.find("Line damage") != scene.npos; };
        if (lands(scenes.at(1)) || std::ranges::none_of(scenes, lands)) continue;
        EXPECT_FALSE(sleeper.HasStatus(STATUS_EFFECT_KIND_ID_SLEEP));
        return;
    }
    // Without this the test would pass without having checked anything when no seed fits.
    FAIL() << "the first blow never missed alone";
}

TEST_F(ActionShowTest, AnActionThatFailsSaysWhy) {
    auto& member = Member();
    auto& immune = EnemyRow();
    // A resistance of 0 means that the effect cannot take hold, so the failure does not hang on
    // chance.
    immune.m_Effect_Status_Resistance[STATUS_EFFECT_KIND_ID_SOKUSHI] = 0;
    Enemy(immune);
    EXPECT_EQ(Play(Order(member, SKILL_ID_ANSATSU_LV1)).at(1),
              "Line instant_kill_failed, Pause, Sound J7_SE_201, PLAYER_0 Action over, PLAYER_0 Numbers, "
              "ENEMY_0 Numbers, Pause");
    // Too little for the spell: the scene ends after the reason, without numbers or a sound.
    member.battle_property.m_cp = 0;
    EXPECT_EQ(Play(Order(member, SKILL_ID_HYOSUITOUKETU_ZEN_LV10)).at(1), "Line shortage_concentration, Read");

    // An inclination's command doesn't.
    BattleMessage idea(Field(), *member.BattleSlot);
    member.BattleSlot->Inclination = Inclination::Intelligence;
    SetCommand(idea, ActionType::INCLINATIONSKILL);
    // Fills the targets, which the next line needs: the first of them is made too nimble to be
    // hit.
    PickAmongCandidates(idea);
    idea.targets.front()->Property->battle_property.m_agi = 9999;
    Random::SetSeed(2);  // with 1 it is the one blow in a hundred that hits all the same
    const BattleLines scenes{
        "PLAYER_0 Action, Line use_skill, Read, Pause",
        "Sound J7_SE_201, PLAYER_0 Action over, PLAYER_0 Numbers, ENEMY_0 Numbers, Pause",
        "PLAYER_0 Action over, Pause",
    };
    EXPECT_EQ(Play(idea), scenes);
}
