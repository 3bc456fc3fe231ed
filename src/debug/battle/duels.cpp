// Whole battles in no time, since an action is worked out without its screen. Every fight goes to the log.
//
//     rivals COUNT   apprentices of each way of growing meet so many rivals at each stage of a voyage, in the gear of
//                    the island, and so many masters and Grivvels: once they only attack, once they awaken too, and
//                    once they use their inclination's command as well
//     floors FROM TO STEP COUNT   the first four who have finished, in the best that the bag has, so often on each of
//                    these floors: once as automatic play has it, once as somebody who is after the stars
#include "core/util/for_now.h"
#include "debug/menu/conditions.h"
#include "debug/battle/battle_commands.h"
#include "debug/menu/script_arguments.h"
#include "game/battle/flow/action_show.h"
#include "game/battle/menu/tower_levels.h"
#include "game/battle/rules/battle_request.h"
#include "game/battle/rules/commands.h"
#include "game/battle/rules/missions.h"
#include "game/battle/rules/targeting.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/characters/stats/skill_id.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/level_up.h"
#include "game/training/record/qav_user_data.h"

using QavIkuseiEnums::EquipmentType;
using QavIkuseiEnums::InclinationType;
using Player = void (*)(BattleSystem&);  // commands the current member for one turn

std::span<const SkillId> UsefulSkills(InclinationType inclination) {
    using enum SkillId;
    static constexpr SkillId skills[][5] = {
        {SKILL_ID_SEIKENDUKI_LV1, SKILL_ID_KOGEKIIRYOKU_UP_LV1, SKILL_ID_HYOSUITOUKETU_LV1, SKILL_ID_HATSUGENCHIRYO_LV1,
         SKILL_ID_SKILLKOGEKIIRYOKU_UP_LV1},
        {SKILL_ID_SODENMAHI_LV1, SKILL_ID_SKILLKOGEKIIRYOKU_UP_LV1, SKILL_ID_GYAKURYUHUNSHA_LV1,
         SKILL_ID_HYOSUITOUKETU_LV1, SKILL_ID_HATSUGENCHIRYO_LV1},
        {SKILL_ID_HATSUGENCHIRYO_LV1, SKILL_ID_GYAKURYUHUNSHA_LV1, SKILL_ID_SKILLKOGEKIIRYOKU_UP_LV1,
         SKILL_ID_SODENMAHI_LV1, SKILL_ID_TOKONCHUNYU_LV1},
    };
    return skills[std::max(static_cast<int>(inclination) - 1, 0)];
}

namespace {

// ---- who plays

void Attack(BattleSystem& battle) {
    SetCommand(*battle.CurrentActionData, ActionType::ATTACK);
    PickAmongCandidates(*battle.CurrentActionData);
}

// With the first skill that can be paid for, which costs nothing while one awakens.
void AttackHard(BattleSystem& battle) {
    BattleMessage& action = *battle.CurrentActionData;
    action.Fighter().isKakusei = CommandsOf(action.Actor()).kakusei;
    Attack(battle);
    for (const CharacterSkillBase* skill : ActiveSkillsOf(action.Actor())) {
        if (skill->m_AIAttribute != SkillAIAttribute::SKILL_AI_ATTRIBUTE_ATTACK || !CanUseSkill(action, *skill)) continue;
        SetCommand(action, ActionType::SKILL, skill);
        return PickAmongCandidates(action);
    }
}

// The band above the commands says as much.
bool IsTimeForInclination(const BattleMessage& action, int turn) {
    const BattleProperty& trainee = action.Fighter();
    switch (action.Actor().Inclination) {
        case InclinationType::Sports: return turn == 0;
        case InclinationType::Variety: return 2 * trainee.CurrentHp() < trainee.battle_property.m_hp;
        default: return turn > 0;
    }
}

void PlaySensibly(BattleSystem& battle) {
    AttackHard(battle);
    BattleMessage& action = *battle.CurrentActionData;
    if (!CommandsOf(action.Actor()).inclination || !IsTimeForInclination(action, battle.TurnCounter)) return;
    SetCommand(action, ActionType::INCLINATIONSKILL);
    PickAmongCandidates(action);
}

void PlayAutomatically(BattleSystem& battle) { battle.Choice.ChooseForMember(*battle.CurrentActionData, true); }

// ---- the fight

void PlayTurn(BattleSystem& battle, Player play) {
    battle.CheckTurnStart();
    while (battle.TakeNextMember()) {
        play(battle);
        battle.KeepCurrentAction();
    }
    battle.DecideRandomActors();
    battle.DecideEnemies();
    while (battle.HasActionsLeft() && battle.Field.AnyAlive(TargetGroup::ENEMY)) {
        ActionShow action(battle, battle.DrawNextAction().value());
        const FighterSlot& actor = action.Actor();
        action.Open();
        while (action.HasResults()) action.TellNextResult();
        action.Close();
        battle.RemoveCharacter(actor);
    }
    for (const TargetGroup side : {TargetGroup::ENEMY, TargetGroup::ALLIES}) {
        for (FighterSlot* slot : battle.Field.Living(side)) slot->Property->DoTurnEndCheck("");
    }
    battle.NewTurn();
}

// True when it is won.
bool PlayOut(BattleSystem& battle, Player play) {
    constexpr int longest = 60;
    while (battle.Field.AnyAlive(TargetGroup::ALLIES) && battle.TurnCounter < longest) {
        PlayTurn(battle, play);
        if (battle.Field.AnyAlive(TargetGroup::ENEMY)) continue;
        if (!battle.Request->HasWave(battle.waveIndex + 1)) return true;
        battle.Request->BeginWave(++battle.waveIndex);
        battle.Field.SetEnemySlot(battle.Request->EnemyDatas, false);
    }
    return false;
}

struct Tale {
    bool won = false;
    int turns = 0;
    int stars = 0;
};

Tale Fight(std::shared_ptr<BattleData> request, Player play) {
    std::array<FighterSlot, 4> members;
    std::array<FighterSlot, BattleField::EnemySlotCount> enemies;
    Slots party, opponents;
    for (size_t i = 0; i < request->Party().size(); ++i) party.push_back(&members.at(i));
    for (FighterSlot& enemy : enemies) opponents.push_back(&enemy);

    const auto battle = Object::Create("Duel")->Add<BattleSystem>();
    battle->Request = request;
    battle->Field.SetUp(*request, party, opponents);
    Tale tale{.won = PlayOut(*battle, play), .turns = battle->TurnCounter};
    CheckMission(battle->MissionRecord, battle->Field, battle->TurnCounter - 1);
    for (const BattleMission& star : request->MissionDatas)
        tale.stars = 10 * tale.stars + CheckThisMissionIsClear(*star.mission, battle->MissionRecord);
    DestroyNow(&battle->GetObject());
    return tale;
}

// ---- an apprentice on the board

constexpr std::pair<const char*, Player> Manners[] = {
    {"attacking", Attack}, {"awakening", AttackHard}, {"sensibly", PlaySensibly}};

std::shared_ptr<CharacterIkuseiData> Apprentice(int id, int level, int rank) {
    auto apprentice = std::make_shared<CharacterIkuseiData>();
    apprentice->SetIkuseiCharacter(id, QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_N);
    ApplyLevelUp(*apprentice, {.newLevel = level});
    for (const auto type : {EquipmentType::Equipment_TYPE_WEAPON, EquipmentType::Equipment_TYPE_ARMOR}) {
        const auto* item = IkuseiEquipmenetDataManager::Instance->GetEquipmenetByRank(type, rank);
        if (item) apprentice->EquipmentInfo.SetEquipment(item->GetSimpleEquipment());
    }
    if (getenv("SKILLS")) for (const SkillId first : UsefulSkills(apprentice->CharacterInfo.InclinationType).first(2)) {
        const auto skill = static_cast<SkillId>(static_cast<int>(first) + std::min(2 + level / 6, 10) - 1);
        apprentice->LearnedSkills.LeranedSkills.push_back(SkillDataManager::Instance->GetSkillBySkillId(skill).GetNamePack());
    }
    return apprentice;
}

void Meet(int role, std::string_view opponent, int count) {
    constexpr auto rival = static_cast<int>(QavIkuseiEnums::EnemyRole::IKUSEI_ENEMY_ROLE_CHALLENGE_SPORT);
    const EnemyRows enemies = EnemyDataManager::Instance->GetIkuseiEnemyByRoleId(role);
    const int level = Trainee().Property.BaseProperty.m_Lv;
    for (const auto& [manner, play] : Manners) {
        for (int i = 0; i < count; ++i) {
            const Tale tale = Fight(std::make_shared<BattleData>(BattleData{
                .IkuseiEnemyDatas = enemies, .IkuseiAllieDatas = {QAVUserData::Instance->IkuseiData},
                .isNPCBattle = role == rival}), play);
            Log::Info("duels: {} {}_{:02}_{}_{}_{} in {} turns at level {}", tale.won ? "won" : "lost", opponent, level,
                      EnumName(Trainee().CharacterInfo.InclinationType), manner, EnumName(Trainee().CharacterInfo.growType), tale.turns, level);
        }
    }
}

const ScriptCommand duels("duels 1", IsAshore, [](Arguments& words) {
    constexpr int kinds = 9;  // the first apprentices: each way of growing, the inclinations in turn
    constexpr auto rival = static_cast<int>(QavIkuseiEnums::EnemyRole::IKUSEI_ENEMY_ROLE_CHALLENGE_SPORT);
    const int count = words.Number(1, 10'000);
    for (int id = 1; id <= kinds; ++id) {
        for (const int level : {4, 6, 8, 10, 12, 14, 16, 20, 24, 28, 32, 38, 44, 50, 60, 70, 80}) {
            const int rank = level <= 10 ? 1 : level <= 24 ? 2 : level <= 44 ? 3 : level <= 60 ? 4 : 5;
            const ForNow trainee(nullptr, QAVUserData::Instance->IkuseiData, Apprentice(id, level, rank));
            Meet(rival, "Rival", count);
            for (int island = 1; island <= 5; ++island) {
                Meet(4 * (island - 1) + 2, fmt::format("Master{}", island), count);
            }
            for (int jinki = 17; jinki < 22; ++jinki)
                Trainee().EquipmentInfo.SetEquipment(IkuseiEquipmenetDataManager::Instance->GetEquipmenetById(jinki)->GetSimpleEquipment());
            for (int island = 1; island <= 5; ++island) {
                Meet(4 * (island - 1) + 3, fmt::format("Grivvel{}", island), count);
            }
        }
    }
});

// ---- a party in the tower

// The number in front of a mission's three digits.
enum Mission { FewHeals = 5, FewSkills = 6, FewAwakenings = 14 };

bool Asks(const BattleSystem& battle, Mission type) {
    return std::ranges::any_of(battle.Request->MissionDatas,
                               [type](const BattleMission& star) { return star.mission->mission_ID / 1000 == type; });
}

FighterSlot* Weakest(Slots slots) {
    return std::ranges::min(slots, {}, [](const FighterSlot* slot) { return slot->Property->CurrentHp(); });
}

// Finishes off one enemy after the other.
void PlayTogether(BattleSystem& battle) {
    BattleMessage& action = *battle.CurrentActionData;
    PlayAutomatically(battle);
    if (action.actionType == ActionType::ATTACK) action.targets = {Weakest(battle.Field.Living(TargetGroup::ENEMY))};
}

void PlayForStars(BattleSystem& battle) {
    BattleMessage& action = *battle.CurrentActionData;
    int& gauge = action.Fighter().battle_property.m_kakusei;
    const ForNow patience(nullptr, gauge, Asks(battle, FewAwakenings) ? 0 : gauge);
    PlayTogether(battle);
    const bool isHeal = action.UsesSkill(SkillBehaviorType::SKILL_BEHAVIOR_HEAL);
    if (action.skill && (Asks(battle, FewSkills) || (isHeal && Asks(battle, FewHeals)))) Attack(battle);
}

const ScriptCommand floors("floors 1 200 10 1", IsAshore, [](Arguments& words) {
    const int from = ReadFloor(words), to = ReadFloor(words), step = words.Number(1), count = words.Number(1, 10'000);
    const PartyMembers party = FinishedParty(4);
    Need(!party.empty(), "nobody has finished a run");
    constexpr std::pair<const char*, Player> manners[] = {
        {"automatically", PlayAutomatically}, {"together", PlayTogether}, {"for_stars", PlayForStars}};
    for (int floor = from; floor <= to; floor += step) {
        for (const auto& [manner, play] : manners) {
            for (int i = 0; i < count; ++i) {
                const Tale tale = Fight(TowerLevels::BattleOf(floor, party), play);
                Log::Info("floors: {} {:03}_{} in {} turns with battle value {}, stars {:03}", tale.won ? "won" : "lost", floor, manner, tale.turns,
                          CharacterBattleData::GetBattleValue(party), tale.stars);
            }
        }
    }
});

}  // namespace
