// Whole battles in no time, since an action is worked out without its screen. Every fight goes to the log.
//
//     duels COUNT                 apprentices of each way of growing meet rivals, masters and Grivvels so often, with
//                                 the gear and skills of their level. They only attack; use skills and awaken; use
//                                 their inclination's command as well, each in its time; and play automatically
//     floors FROM TO STEP COUNT   those who have finished try these floors so often, in the best that the bag has: as
//                                 automatic play does; all at the weakest enemy; and with an eye on the missions
#include "debug/battle/duels.h"

#include <fmt/ranges.h>

#include "core/util/for_now.h"
#include "core/util/stable_sort.h"
#include "debug/battle/battle_commands.h"
#include "debug/menu/conditions.h"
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
#include "game/characters/stats/character_data_manager.h"
#include "game/characters/stats/skill_id.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/level_up.h"
#include "game/training/record/qav_user_data.h"

using QavIkuseiEnums::EquipmentType;
using QavIkuseiEnums::InclinationType;
using namespace Duel;

// Each row is in order of preference, since callers take skills from its front: Apprentice the
// first two, Member in climbers.cpp as many as the card's limit lets in. The ids are those of
// level 1, and both callers add to them for higher levels, which relies on the levels of a skill
// being numbered one after the other.
std::span<const SkillId> UsefulSkills(InclinationType inclination) {
    using enum SkillId;
    static constexpr SkillId skills[][5] = {
        {SKILL_ID_SEIKENDUKI_LV1, SKILL_ID_SKILLKOGEKIIRYOKU_UP_LV1, SKILL_ID_HYOSUITOUKETU_LV1,
         SKILL_ID_HATSUGENCHIRYO_LV1, SKILL_ID_KOGEKIIRYOKU_UP_LV1},
        {SKILL_ID_SODENMAHI_LV1, SKILL_ID_SKILLKOGEKIIRYOKU_UP_LV1, SKILL_ID_GYAKURYUHUNSHA_LV1,
         SKILL_ID_HYOSUITOUKETU_LV1, SKILL_ID_HATSUGENCHIRYO_LV1},
        {SKILL_ID_HATSUGENCHIRYO_LV1, SKILL_ID_GYAKURYUHUNSHA_LV1, SKILL_ID_SKILLKOGEKIIRYOKU_UP_LV1,
         SKILL_ID_SODENMAHI_LV1, SKILL_ID_TOKONCHUNYU_LV1},
    };
    // Inclination 1 reads row 0 and 3 reads row 2. A 0 is held at row 0 instead of reaching in
    // front of the table, and nothing above 3 may come in.
    return skills[std::max(static_cast<int>(inclination) - 1, 0)];
}

// ---- who plays

void Duel::Attack(BattleSystem& battle) {
    // Other players call this first or last as their fallback: a later SetCommand replaces it, and
    // PlayForStars uses it to replace a skill.
    SetCommand(*battle.CurrentActionData, ActionType::ATTACK);
    PickAmongCandidates(*battle.CurrentActionData);
}

void Duel::PlayAutomatically(BattleSystem& battle) { battle.Choice.ChooseForMember(*battle.CurrentActionData, true); }

namespace {

// With the first skill that can be paid for, which costs nothing while one awakens.
void AttackHard(BattleSystem& battle) {
    BattleMessage& action = *battle.CurrentActionData;
    // Set before the skills are looked at, because awakening changes what CanUseSkill lets
    // through.
    action.Fighter().isKakusei = CommandsOf(action.Actor()).kakusei;
    // The plain attack stands if no skill in the loop passes.
    Attack(battle);
    for (const CharacterSkillBase* skill : ActiveSkillsOf(action.Actor())) {
        if (skill->m_AIAttribute != SkillAIAttribute::SKILL_AI_ATTRIBUTE_ATTACK || !CanUseSkill(action, *skill))
            continue;
        SetCommand(action, ActionType::SKILL, skill);
        return PickAmongCandidates(action);
    }
}

// The band above the commands says as much.
bool IsTimeForInclination(const BattleMessage& action, int turn, bool onGuard) {
    // Turns count from 0, so Sports uses its command in the opening turn, and the default case
    // from the second turn on unless the enemies are on guard. Variety waits until less than half
    // of the HP is left; doubling avoids rounding, so with 99 HP at most, 49 is low enough (98 <
    // 99) and 50 is not.
    const BattleProperty& trainee = action.Fighter();
    switch (action.Actor().Inclination) {
        case InclinationType::Sports: return turn == 0;
        case InclinationType::Variety: return 2 * trainee.CurrentHp() < trainee.battle_property.m_hp;
        default: return turn > 0 && !onGuard;
    }
}

bool IsOnGuard(const FighterSlot* enemy) { return enemy->Property->IsOnBadStateGard(); }

// Saves strength while the enemies are on guard.
void PlaySensibly(BattleSystem& battle) {
    // One living enemy without guard is enough to make this false and bring out the skills.
    const bool onGuard = std::ranges::all_of(battle.Field.Living(TargetGroup::ENEMY), IsOnGuard);
    BattleMessage& action = *battle.CurrentActionData;
    onGuard ? Attack(battle) : AttackHard(battle);
    // The choice made above stays unless the inclination's command is both on offer and due; then
    // it is overwritten.
    if (!CommandsOf(action.Actor()).inclination || !IsTimeForInclination(action, battle.TurnCounter, onGuard)) return;
    SetCommand(action, ActionType::INCLINATIONSKILL);
    PickAmongCandidates(action);
}

// ---- the fight

void PlayTurn(BattleSystem& battle, Player play) {
    // A turn has two halves: first everybody decides, then the actions are drawn and carried out
    // one by one. A player function therefore sees the HP from before anybody has acted, and
    // learns what its companions plan from CharacterActionedStack.
    battle.CheckTurnStart();
    while (battle.TakeNextMember()) {
        // The player function writes its decision into CurrentActionData, so KeepCurrentAction has
        // to follow before the next member is taken.
        play(battle);
        battle.KeepCurrentAction();
    }
    battle.DecideRandomActors();
    battle.DecideEnemies();
    // Once the last enemy has fallen, the actions that are left are dropped. HasActionsLeft also
    // guards the value() below, which would throw if nothing could be drawn.
    while (battle.HasActionsLeft() && battle.Field.AnyAlive(TargetGroup::ENEMY)) {
        ActionShow action(battle, battle.DrawNextAction().value());
        const FighterSlot& actor = action.Actor();
        action.Open();
        while (action.HasResults()) action.TellNextResult();
        action.Close();
        // The actor is a reference obtained through the action, so it is used while that action
        // still exists.
        battle.RemoveCharacter(actor);
    }
    // The living are gathered anew for each side, so whoever fell during the turn is passed over.
    for (const TargetGroup side : {TargetGroup::ENEMY, TargetGroup::ALLIES}) {
        for (FighterSlot* slot : battle.Field.Living(side)) slot->Property->DoTurnEndCheck("");
    }
    battle.NewTurn();
}

// True when it is won.
bool PlayOut(BattleSystem& battle, Player play) {
    // Keeps a fight that neither side can finish from going on forever; running out of turns
    // counts as a loss.
    constexpr int longest = 60;
    while (battle.Field.AnyAlive(TargetGroup::ALLIES) && battle.TurnCounter < longest) {
        PlayTurn(battle, play);
        // The enemies are looked at before the loop checks the allies again. If both sides fall in
        // the last wave, it is a win; if the party falls while another wave waits, that wave is
        // set up but the loop ends in a loss.
        if (battle.Field.AnyAlive(TargetGroup::ENEMY)) continue;
        if (!battle.Request->HasWave(battle.waveIndex + 1)) return true;
        // BeginWave comes before SetEnemySlot, which takes its enemies from the request. As a
        // fight moves its request on in this way, callers build a new one for each fight.
        battle.Request->BeginWave(++battle.waveIndex);
        battle.Field.SetEnemySlot(battle.Request->EnemyDatas, false);
    }
    return false;
}

}  // namespace

// Takes at most four members, since at() throws on a fifth; BattleFor cuts its party down for this
// reason.
Tale Duel::Fight(std::shared_ptr<BattleData> request, Player play) {
    // The field works on pointers to these local slots, so the battle must be gone before they
    // are. That is why it is destroyed at once at the end instead of being left to a later moment.
    std::array<FighterSlot, 4> members;
    std::array<FighterSlot, BattleField::EnemySlotCount> enemies;
    Slots party, opponents;
    for (size_t i = 0; i < request->Party().size(); ++i) party.push_back(&members.at(i));
    // The opponents get the full number of slots, not just those the first wave needs, because
    // later waves are put into the same ones.
    for (FighterSlot& enemy : enemies) opponents.push_back(&enemy);

    const auto battle = Object::Create("Duel")->Add<BattleSystem>();
    battle->Request = request;
    battle->Field.SetUp(*request, party, opponents);
    // Members of a braced initializer are evaluated in order, so the battle is played out first
    // and the turns are read afterwards.
    Tale tale{.won = PlayOut(*battle, play), .turns = battle->TurnCounter};
    // Completes the record from the final state of the field, and so has to come before the
    // missions are checked against it. A lost fight earns no star, whatever the record says.
    CheckMission(battle->MissionRecord, battle->Field, battle->TurnCounter - 1);
    for (size_t i = 0; i < request->MissionDatas.size(); ++i)
        tale.stars[i] = tale.won && CheckThisMissionIsClear(*request->MissionDatas[i].mission, battle->MissionRecord);
    DestroyNow(&battle->GetObject());
    return tale;
}

namespace {

// ---- an apprentice on the board

std::shared_ptr<CharacterIkuseiData> Apprentice(int id, int level) {
    auto apprentice = std::make_shared<CharacterIkuseiData>();
    apprentice->SetIkuseiCharacter(id, QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_N);
    ApplyLevelUp(*apprentice, {.newLevel = level});

    const auto& shop = *IkuseiEquipmenetDataManager::Instance;
    // A new rank comes every 18 levels: level 10 gives 1, level 20 gives 2, level 60 gives 4, and
    // from level 72 on it stays at 5.
    const int rank = std::min(1 + level / 18, 5);
    for (const auto type : {EquipmentType::Equipment_TYPE_WEAPON, EquipmentType::Equipment_TYPE_ARMOR})
        apprentice->EquipmentInfo.SetEquipment(shop.GetEquipmenetByRank(type, rank)->GetSimpleEquipment());
    for (int weapon = 17; weapon <= 21; ++weapon)  // against the Grivvels
        apprentice->EquipmentInfo.SetEquipment(shop.GetEquipmenetById(weapon)->GetSimpleEquipment());

    for (const SkillId first : UsefulSkills(apprentice->CharacterInfo.InclinationType).first(2)) {
        // At level 10 this adds 1 + 10 / 6 = 2 to the id of level 1, which makes skill level 3.
        // From level 48 on the sum is held at 9, which makes skill level 10.
        const auto skill = static_cast<SkillId>(static_cast<int>(first) + std::min(1 + level / 6, 9));
        apprentice->LearnedSkills.SetNewLeranedSkills(
            {SkillDataManager::Instance->GetSkillBySkillId(skill).GetNamePack()});
    }
    return apprentice;
}

struct Opponent {
    const char* name;
    // Looks up the enemy, and also tells Meet whether the fight is one against a rival.
    int role;
    int level;  // of the apprentice; there it matters how one plays
};
constexpr int RivalRole = static_cast<int>(QavIkuseiEnums::EnemyRole::IKUSEI_ENEMY_ROLE_CHALLENGE_SPORT);
constexpr Opponent Opponents[] = {
    {"Rival", RivalRole, 10}, {"Rival", RivalRole, 20}, {"Rival", RivalRole, 40}, {"Rival", RivalRole, 60},
    {"Rival", RivalRole, 80}, {"NightMatron", 10, 12},  {"TideClock", 14, 24},    {"SaltTiger", 3, 6},
    {"HawserSnake", 7, 20},   {"WreckHorse", 15, 60},
};

// Fights with whoever is in IkuseiData at the moment, so the caller has to put the apprentice
// there first. The manner is just a label for the log.
void Meet(const Opponent& opponent, std::string_view manner, Player play) {
    const Tale tale = Fight(std::make_shared<BattleData>(BattleData{
                                .IkuseiEnemyDatas = EnemyDataManager::Instance->GetIkuseiEnemyByRoleId(opponent.role),
                                .IkuseiAllieDatas = {QAVUserData::Instance->IkuseiData},
                                .isNPCBattle = opponent.role == RivalRole}),
                            play);
    Log::Info("duels: {} {}_{}_{}_{} in {} turns at level {}", tale.won ? "won" : "lost", opponent.name, opponent.level,
              EnumName(Trainee().CharacterInfo.InclinationType), manner, tale.turns, opponent.level);
}

const ScriptCommand duels("duels 1", IsAshore, [](Arguments& words) {
    constexpr int kinds = 9;  // the first apprentices: each way of growing, the inclinations in turn
    constexpr std::pair<const char*, Player> manners[] = {{"attacks", Attack},
                                                          {"skilled", AttackHard},
                                                          {"with_command", PlaySensibly},
                                                          {"automatically", PlayAutomatically}};
    const int count = words.Number(1, 10'000);
    for (int id = 1; id <= kinds; ++id) {
        for (const Opponent& opponent : Opponents) {
            // Stands in for the player's own trainee until the end of this round, when the former
            // one is put back. All four manners share this apprentice, so their results can be
            // compared.
            const ForNow trainee(nullptr, QAVUserData::Instance->IkuseiData, Apprentice(id, opponent.level));
            for (const auto& [manner, play] : manners) {
                for (int i = 0; i < count; ++i) Meet(opponent, manner, play);
            }
        }
    }
});

// ---- a party in the tower

// The number in front of a mission's three digits.
enum Mission { FewHeals = 5, FewSkills = 6, FirstInclination = 7, ThreeWeaknesses = 12, FewAwakenings = 14 };

// The number in such a mission, if the floor has one.
std::optional<int> Asked(const BattleData& request, int type) {
    // Mission 7003 is of type 7, for instance. The first match counts, and the empty result keeps
    // "not asked" apart from a mission whose number is 0.
    for (const BattleMission& star : request.MissionDatas) {
        if (star.mission->mission_ID / 1000 == type) return star.mission->mission_Pow;
    }
    return std::nullopt;
}

// First those of the inclination that the floor may ask for.
std::shared_ptr<BattleData> BattleFor(int floor, PartyMembers party) {
    // Built without a party at first, because its missions decide who is to come along.
    const auto request = TowerLevels::BattleOf(floor, {});
    // False sorts before true, hence the negation: inclination 1 looks for mission type 7, 2 for 8
    // and 3 for 9. Members who are equal in this keep their order, and the cut to four has to wait
    // until after the sorting.
    StableSortBy(party, [&](const auto& member) {
        return !Asked(*request, FirstInclination - 1 + static_cast<int>(member->CharacterInfo.InclinationType));
    });
    party.resize(std::min<size_t>(party.size(), 4));
    request->BattleAllieDatas = party;
    return request;
}

// Needs at least one slot, since the minimum of an empty range is undefined. Among equals the
// first is taken.
FighterSlot* Weakest(Slots slots) {
    return std::ranges::min(slots, {}, [](const FighterSlot* slot) { return slot->Property->CurrentHp(); });
}

// Finishes off one enemy after the other.
void PlayTogether(BattleSystem& battle) {
    BattleMessage& action = *battle.CurrentActionData;
    PlayAutomatically(battle);
    // Skills and their targets stay as automatic play chose them. As no HP changes while the
    // members decide, the plain attackers of a turn agree on the same enemy.
    if (action.actionType == ActionType::ATTACK) action.targets = {Weakest(battle.Field.Living(TargetGroup::ENEMY))};
}

// Leaves out what would spoil a star. Where skills are counted, only one member uses them.
void PlayForStars(BattleSystem& battle) {
    BattleMessage& action = *battle.CurrentActionData;
    const BattleMissionRecord& record = battle.MissionRecord;
    int& gauge = action.Fighter().battle_property.m_kakusei;
    // Where awakenings are counted, automatic play is shown an empty gauge; the real value returns
    // when this function ends. On other floors the gauge is set to what it already holds.
    const ForNow patience(nullptr, gauge, Asked(*battle.Request, FewAwakenings) ? 0 : gauge);
    PlayTogether(battle);
    if (!action.skill) return;

    // The first living member is the one who may use skills, so the part passes on when that
    // member falls.
    const bool leads = &action.Actor() == battle.Field.Living(TargetGroup::ALLIES).front();
    // With 3 allowed, the leader may go on at a count of 2 and has to stop at 3, while the others
    // are stopped from the start. Without such a mission nobody is.
    const auto isSpent = [&](Mission type, int count) {
        const auto allowed = Asked(*battle.Request, type);
        return allowed && (!leads || count >= *allowed);
    };
    const auto isHeal = [](const BattleMessage& any) { return any.UsesSkill(SkillBehaviorType::SKILL_BEHAVIOR_HEAL); };
    // The record cannot know of skills decided earlier in this turn, so these are added, each as
    // if it would hit a weakness. With 3 asked, 1 recorded and 2 planned, the next one is replaced
    // by an attack.
    const auto planned = std::ranges::count_if(
        battle.CharacterActionedStack, [&](const BattleMessage& decided) { return decided.skill && !isHeal(decided); });
    const auto weaknesses = Asked(*battle.Request, ThreeWeaknesses);
    // A heal counts towards the limit on skills as well as towards its own, but not towards the
    // weaknesses.
    if (isSpent(FewSkills, record.UsedSkillCount) || (isHeal(action) && isSpent(FewHeals, record.UsedHealSkillCount)) ||
        (!isHeal(action) && weaknesses && record.EnemyWeakenAbilityAttackCount + planned >= *weaknesses))
        Attack(battle);
}

const ScriptCommand floors("floors 1 200 10 1", IsAshore, [](Arguments& words) {
    const int from = ReadFloor(words), to = ReadFloor(words), step = words.Number(1), count = words.Number(1, 10'000);
    const PartyMembers party = FinishedParty(100);
    Need(!party.empty(), "nobody has finished a run");
    constexpr std::pair<const char*, Player> manners[] = {
        {"automatically", PlayAutomatically}, {"together", PlayTogether}, {"for_stars", PlayForStars}};
    for (int floor = from; floor <= to; floor += step) {
        // Gathered over all manners and repetitions on this floor, so a star counts as won if a
        // single fight brought it. Lost fights add nothing, as Fight leaves their stars false.
        CharacterBattleData::Stars stars{};  // they are kept from win to win
        for (const auto& [manner, play] : manners) {
            for (int i = 0; i < count; ++i) {
                const auto request = BattleFor(floor, party);
                const Tale tale = Fight(request, play);
                std::ranges::transform(stars, tale.stars, stars.begin(), std::logical_or());
                Log::Info("floors: {} {:03}_{} in {} turns with battle value {}, stars {:d}", tale.won ? "won" : "lost",
                          floor, manner, tale.turns, CharacterBattleData::GetBattleValue(request->BattleAllieDatas),
                          fmt::join(tale.stars, ""));
            }
        }
        // Logged just for floors where at least one star was never won.
        if (std::ranges::count(stars, false) > 0)
            Log::Info("floors: on {} these stars were won: {:d}", floor, fmt::join(stars, ""));
    }
});

}  // namespace
