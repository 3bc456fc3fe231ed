/*
 * Checks how enemies, their helpers and their battles are read from four texts, and how a rival is
 * made out of the trainee. The first test fills single cells and follows them into the fields,
 * down to the position that is reported for a bad cell. The second needs a run, a player and
 * sample tables in place before it asks for the rival, because its stats are worked out from all
 * of these.
 */
#include "game/battle/tables/enemy_data_manager.h"

#include "game/characters/stats/character_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "tests/game/tables.h"

using namespace QavIkuseiEnums;

class EnemyTables : public TablesTest {
protected:
    // One text with two header lines and one enemy. The skills take seven cells, so whatever is
    // passed for them needs six commas, or the cells behind them shift.
    static std::string Enemy(int id, const std::string& skills = ",,,,,,", const std::string& summons = "") {
        return fmt::format(
            "h\nh\n{},Crab,, 4 ,10,x,3,4,5,6,7,8,9,1,2,0.5,0,1,1,1,1,1,1,0,0.25,{},,30,40,"
            "9,,50,,,,2,,25,,,,,,,,17,{},NAME_001 \n",
            id, skills, summons);
    }
};

TEST_F(EnemyTables, AreReadCellByCell) {
    auto& table = Read<EnemyDataManager>(
        {Enemy(999, "SKILL_ID_ANSATSU_LV2,,SKILL_ID_ZEN_ZOKUSE_IRYOKU_UP_LV10,,,,SKILL_ID_JIBAKU_LV1", "12/15"),
         Enemy(1001), "h\n15,,3,Gull,0.5\n15,1,1,Twin,", "h\n1,,,,1001,,,,7,31, bg \n2,,,,1001,,,,,,bg"});
    const auto& crab = *table.GetEnemyByAnyID(999);
    // The x among the stats is read as 0.
    EXPECT_EQ(crab.property, (CharacterBaseProperty{0, 0, 10, 0, 0, 3, 0, 4, 5, 6, 7, 8, 9}));
    EXPECT_EQ(crab.m_Attribute_Resistance.at(SkillAttribute::SKILL_ATTRIBUTE_ICE), 2);
    EXPECT_EQ(crab.m_Effect_Status_Resistance.at(StatusEffectKind::STATUS_EFFECT_KIND_ID_ABILITYDOWN), 0.25f);
    // Three of the seven cells are filled, but two ids come out, with no gaps for the empty cells.
    EXPECT_EQ(crab.m_Skills, (std::vector{SkillId{32}, SkillId{640}}));
    // Drops stand in groups of three cells, the element first and its rate last; the empty group
    // between the two is skipped.
    EXPECT_EQ(crab.ElementFallenRateDictionary, (std::vector<std::pair<int, int>>{{9, 50}, {2, 25}}));
    EXPECT_EQ(std::tuple(crab.Exp, crab.FallenG, crab.spriteID, crab.nameKey), std::tuple(30, 40, 17, "NAME_001"));

    // The sheet has no 12, so one helper is found. Of the two rows with 15 the first is kept: its
    // second cell is empty, hence the -1, and the Twin is complained about.
    const auto helpers = table.GetSummonListsByIds(crab.summonIds);
    ASSERT_EQ(helpers.size(), 1u);
    EXPECT_EQ(helpers[0]->InGame_MonsterId, -1);
    EXPECT_EQ(complaints, (std::vector<std::string>{"SAME KEY AT SummonData Key:2 Monster Nanme:Twin"}));
    EXPECT_EQ(table.GetEnemyByAnyID(1001)->summonIds, std::vector{-1});

    EXPECT_EQ(table.GetIkuseienemyByID(999, true), &crab);
    EXPECT_EQ(table.GetIkuseienemyByID(999, false), nullptr);
    const auto& battle = *table.GetIkuseiBattleTableListByGroupId(31).at(0);
    EXPECT_EQ(battle.PickEnemyList, (std::vector{1001, 7}));
    // Enemy 1001 has the role 4, and 7 names no enemy in these texts.
    EXPECT_EQ(table.EnemiesOf(battle), table.GetIkuseiEnemyByRoleId(4));

    EXPECT_EQ(PlaceOfMistake<EnemyDataManager>({Enemy(1, "SKILL_ID_NO_SUCH_LV1,,,,,,")}), "0, line 3, column 26");
}

TEST_F(EnemyTables, MakeARivalFromTraineeAndChallenger) {
    // The least that a run needs; the challenger's number is what this test uses.
    struct Run : RunState {
        Run() { BeginRun(); }
        int ChallengerId() const override { return 7; }
        std::string CreateSaveData() override { return ""; }
        void UseCard(Card) override {}
    } run;
    auto& enemies = ReadSample<EnemyDataManager>("enemies");
    ReadSample<CharacterDataManager>("characters");
    const auto& equipment = ReadSample<IkuseiEquipmenetDataManager>("equipment");
    Object::Create("Player")->Add<QAVUserData>();
    Trainee().Property.BaseProperty = {.m_Lv = 20, .m_hp = 70, .m_str = 41, .m_vit = 21, .m_int = 12, .m_end = 1};
    Trainee().CharacterWakuwakuEffect.EquipmentPower = 50;
    const auto weaponOf = [&](int rank) {
        return equipment.GetEquipmenetByRank(EquipmentType::Equipment_TYPE_WEAPON, rank);
    };
    Trainee().EquipmentInfo.SetEquipment(weaponOf(3)->GetSimpleEquipment());
    // The trainee wears a weapon of rank 3 and the rival gets one of rank 2, raised by the
    // EquipmentPower of 50 percent.
    const int lesserWeapon = static_cast<int>(weaponOf(2)->property.m_str) * 3 / 2;

    // The result is thrown away: were the stats built on those of the first call, they would be
    // lowered and raised twice.
    enemies.GetIkuseiEnemyByRoleId(22);  // a second challenge begins anew
    const auto& rival = *enemies.GetIkuseiEnemyByRoleId(22).at(0);
    EXPECT_EQ(std::tuple(rival.m_ID, rival.name, rival.spriteID), std::tuple(1027, "Finka", 7));
    // The level and the stats lose 1, but hp stays at 70 and agi does not fall below 0. Strength
    // and int then grow by half: 12 becomes 11, and 16.5 is cut to 16.
    const CharacterBaseProperty& stats = rival.property;
    EXPECT_EQ(std::tuple(stats.m_Lv, stats.m_hp, stats.m_str, stats.m_vit, stats.m_int, stats.m_end, stats.m_agi),
              std::tuple(19, 70, (40 + lesserWeapon) * 3 / 2, 20, 16, 0, 0));
}
