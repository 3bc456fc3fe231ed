// How steep the tower is: a player's way up, without screens.
//
//     climbers FROM TO STEP COUNT   those whom a player has on coming up to these floors fight there so often: by play
//                                   that thinks, automatically, and by attacks alone. Logs in percent who won, which
//                                   stars play that thinks had for it, and what the heaviest blow and skill of an enemy
//                                   take from somebody unhurt
//     crew FLOOR                    they are the chosen party, and the tower is open up to there
#include <fmt/ranges.h>

#include "debug/battle/battle_commands.h"
#include "debug/battle/duels.h"
#include "debug/menu/conditions.h"
#include "debug/menu/script_arguments.h"
#include "debug/records/battle_data_commands.h"
#include "game/battle/menu/tower_levels.h"
#include "game/battle/party/outfitting.h"
#include "game/battle/rules/commands.h"
#include "game/battle/rules/spoils.h"
#include "game/battle/rules/targeting.h"
#include "game/characters/combat/enemy_resistance.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/characters/stats/skill_id.h"
#include "game/training/record/level_up.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/skill_plan.h"

namespace {

using Duel::Player;

// ---- what a player has

// How the pilot brings a card of each rarity home. Later voyages have two presents along: P has Ship's Biscuit and one
// that raises with every level what a U card is best at, L the Keeper's Logbook and the Parcel from Home.
struct Homecoming {
    char name, rarity;
    int level, skillLevel;
    int health, best, others;  // gained besides the levels
};
constexpr Homecoming Homecomings[] = {{'N', 'N', 61, 6, 12, 12, 12},   {'R', 'R', 72, 6, 12, 12, 12},
                                      {'S', 'S', 99, 7, 12, 12, 12},   {'U', 'U', 99, 7, 12, 12, 12},
                                      {'P', 'U', 99, 7, 208, 110, 12}, {'L', 'U', 99, 7, 120, 120, 120}};

// The best four who have finished by the time that a player comes up to a floor: there is a voyage for every three or
// four floors at first, and later for every ten or fifteen. What the floors pay buys cards and presents at the usual
// odds.
struct Crew {
    int floor;
    std::string_view members;
};
constexpr Crew Crews[] = {{1, "N"},     {3, "RN"},    {6, "RRN"},    {10, "RRRN"},  {14, "SRRR"},
                          {20, "SSRR"}, {30, "USSR"}, {40, "PUSS"},  {50, "PPUS"},  {60, "PPPU"},
                          {75, "PPPP"}, {95, "LPPP"}, {120, "LLPP"}, {150, "LLLP"}, {180, "LLLL"}};

std::shared_ptr<CharacterIkuseiData> Member(int id, const Homecoming& home) {
    auto member = std::make_shared<CharacterIkuseiData>();
    const auto rarity = std::ranges::find(AllRarities, home.rarity, RarityLetter);
    member->SetIkuseiCharacter(id, *rarity);
    ApplyLevelUp(*member, {.newLevel = home.level});
    CharacterBaseProperty& gained = member->CharacterIkuseiPresent.StartProperty;
    gained = CharacterBaseProperty{.m_hp = home.health}.AddAllPropertyWithoutHpCp(home.others);
    const auto& base = member->Property.BaseProperty;
    gained.*std::ranges::max(CharacterBaseProperty::SixStats, {}, [&](auto stat) { return base.*stat; }) = home.best;
    const auto useful = UsefulSkills(member->CharacterInfo.InclinationType);
    const size_t count = std::min<size_t>(useful.size(), SkillLimitOf(*member));
    for (const SkillId first : useful.first(count)) {
        const auto id = static_cast<SkillId>(static_cast<int>(first) + home.skillLevel - 1);
        member->LearnedSkills.SetNewLeranedSkills({SkillDataManager::Instance->GetSkillBySkillId(id).GetNamePack()});
    }
    return member;
}

PartyMembers CrewOf(int floor) {
    const Crew& crew =
        *std::ranges::find_if(Crews | std::views::reverse, [=](const Crew& c) { return c.floor <= floor; });
    PartyMembers party;
    for (const char name : crew.members)
        party.push_back(
            Member(static_cast<int>(party.size()) + 1, *std::ranges::find(Homecomings, name, &Homecoming::name)));
    for (const auto& member : party) Outfitting::SetBestEquipment(*member, party, BattleRecords().EquipmentBag);
    return party;
}

EnemyRows EnemiesOf(int floor) {
    EnemyRows all;
    const auto battle = TowerLevels::BattleOf(floor, {});
    for (const EnemyRows& wave : battle->BattleWaveEnemyDatas | std::views::values)
        all.insert(all.end(), wave.begin(), wave.end());
    return all;
}

// Whoever climbs wins each floor once, and makes the newest things of what was found there, one for each member.
void CollectAndCraft(int floor, std::ptrdiff_t members) {
    CharacterBattleData& records = BattleRecords();
    records.UpdateBattleHighestLevel(floor + 1);
    for (const auto* enemy : EnemiesOf(floor)) {
        if (const auto material = GetFallenItemsList(*enemy)) records.AddElement(*material, 1);
    }
    for (int type = 1; type <= 5; ++type) {
        for (const auto* recipe :
             Outfitting::OpenRecipes(static_cast<Outfitting::EquipmentType>(type)) | std::views::reverse) {
            const auto owned =
                std::ranges::count(records.EquipmentBag, recipe->m_ID, [](const auto& item) { return item->m_ID; });
            if (owned < members && Outfitting::Create(*recipe)) break;
        }
    }
}

// ---- play that thinks

// What a blow or a skill takes from an enemy, about.
float Harm(const BattleMessage& action, const CharacterSkillBase* skill, const FighterSlot& enemy) {
    const BattleProperty &actor = action.Fighter(), &target = *enemy.Property;
    const SkillAttribute attribute = skill ? skill->m_Attribute : SkillAttribute::SKILL_ATTRIBUTE_PHYSIC;
    const bool isBlow = attribute == SkillAttribute::SKILL_ATTRIBUTE_PHYSIC;
    if (!isBlow && target.IsOnMahohansya()) return 0;
    const int attack = isBlow ? actor.PhysicalAttack() : actor.MagicAttack();
    const int defence = isBlow ? target.PhysicalDefence() : target.battle_property.m_end;
    const float guard = std::min(target.GetCurrentSkillEffect_ForDamageCalculate().CHOBOUGYODamageDecrease, 1.f);
    return static_cast<float>(std::max(attack - defence / 2, 1)) * (skill ? skill->Power() : 1) * (1 - guard) *
           ResistanceOf(enemy, attribute);
}

// What those before have left of an enemy.
float Remains(const BattleSystem& battle, const FighterSlot& enemy) {
    auto remains = static_cast<float>(enemy.Property->CurrentHp());
    for (const BattleMessage& decided : battle.CharacterActionedStack) {
        if (decided.targetGroup == TargetGroup::ENEMY && std::ranges::count(decided.targets, &enemy) > 0)
            remains -= Harm(decided, decided.skill, enemy);
    }
    return remains;
}

float Threat(const FighterSlot& enemy) {
    const auto& stats = enemy.Property->battle_property;
    return static_cast<float>(std::max(stats.m_str, stats.m_int));
}

// Heals or revives whom the enemies might fell in this turn.
bool Help(BattleSystem& battle) {
    BattleMessage& action = *battle.CurrentActionData;
    const Slots enemies = battle.Field.Living(TargetGroup::ENEMY);
    if (battle.Choice.HealList.size() > 1) return false;
    const float danger =
        Threat(*std::ranges::max(enemies, {}, [](const FighterSlot* enemy) { return Threat(*enemy); }));
    for (const CharacterSkillBase* skill : ActiveSkillsOf(action.Actor())) {
        if (skill->m_BehaviorType != SkillBehaviorType::SKILL_BEHAVIOR_HEAL || !CanUseSkill(action, *skill)) continue;
        for (FighterSlot* member : battle.Field.Living(TargetGroup::ALLIES)) {
            const auto hp = static_cast<float>(member->Property->CurrentHp());
            if (std::ranges::count(battle.Choice.HealList, member) > 0 || hp > 1.3f * danger ||
                hp > 0.7f * static_cast<float>(member->Property->battle_property.m_hp))
                continue;
            SetCommand(action, ActionType::SKILL, skill);
            action.targets = {member};
            battle.Choice.HealList.push_back(member);
            return true;
        }
    }
    return false;
}

// Sees to the wounded, and else does what brings the enemies down soonest, the most dangerous first. Where a blow does
// as much as a skill, it saves its strength.
void PlayWisely(BattleSystem& battle) {
    BattleMessage& action = *battle.CurrentActionData;
    action.Fighter().isKakusei = CommandsOf(action.Actor()).kakusei;
    if (Help(battle)) return;

    const Slots enemies = battle.Field.Living(TargetGroup::ENEMY);
    float best = 0;
    const auto consider = [&](const CharacterSkillBase* skill, const Slots& targets) {
        float gain = 0;
        for (const FighterSlot* enemy : targets) {
            const float remains = Remains(battle, *enemy);
            if (remains > 0) gain += std::min(Harm(action, skill, *enemy) / remains, 1.f) * Threat(*enemy);
        }
        if (gain <= best) return;
        best = gain;
        SetCommand(action, skill ? ActionType::SKILL : ActionType::ATTACK, skill);
        action.targets = targets;
    };
    Duel::Attack(battle);
    for (FighterSlot* enemy : enemies) consider(nullptr, {enemy});
    for (const CharacterSkillBase* skill : ActiveSkillsOf(action.Actor())) {
        if (skill->m_AIAttribute != SkillAIAttribute::SKILL_AI_ATTRIBUTE_ATTACK || !CanUseSkill(action, *skill))
            continue;
        if (TargetsAll(*skill)) {
            consider(skill, enemies);
        } else {
            for (FighterSlot* enemy : enemies) consider(skill, {enemy});
        }
    }
    if (!action.skill) action.Fighter().isKakusei = false;
}

// ---- the climb

// The heaviest blow of the floor and its heaviest skill, in percent of the HP of whom it hurts most.
std::pair<int, int> HeaviestHits(int floor, const PartyMembers& party) {
    float blow = 0, skill = 0;
    for (const auto& member : party) {
        const auto stats = member->GetFullProperty(false);
        const auto share = [&](int attack, int defence, float power) {
            return power * (1.1f * static_cast<float>(attack) - static_cast<float>(defence / 2)) * 100 /
                   static_cast<float>(stats.m_hp);
        };
        for (const auto* enemy : EnemiesOf(floor)) {
            FighterSlot slot;
            slot.SetData(*enemy, 0, false);
            blow = std::max(blow, share(enemy->property.m_str, stats.m_vit, slot.StrikesTwice() ? 2 : 1));
            for (const SkillId id : enemy->m_Skills) {
                const CharacterSkillBase& row = SkillDataManager::Instance->GetSkillBySkillId(id);
                if (row.m_AIAttribute != SkillAIAttribute::SKILL_AI_ATTRIBUTE_ATTACK) continue;
                const bool isBlow = row.m_Attribute == SkillAttribute::SKILL_ATTRIBUTE_PHYSIC;
                skill = std::max(skill, isBlow ? share(enemy->property.m_str, stats.m_vit, row.Power())
                                               : share(enemy->property.m_int, stats.m_end, row.Power()));
            }
        }
    }
    return {static_cast<int>(blow), static_cast<int>(skill)};
}

struct Fights {
    int won = 0, turns = 0;
    std::array<int, 3> stars{};  // of those that were won
};

Fights FightOften(int floor, const PartyMembers& party, Player play, int count) {
    Fights fights;
    for (int i = 0; i < count; ++i) {
        const Duel::Tale tale = Duel::Fight(TowerLevels::BattleOf(floor, party), play);
        fights.won += tale.won;
        fights.turns += tale.turns;
        for (size_t star = 0; star < tale.stars.size(); ++star) fights.stars[star] += tale.stars[star];
    }
    return fights;
}

void MeasureFloor(int floor, const PartyMembers& party, int count) {
    const Fights thinking = FightOften(floor, party, PlayWisely, count);
    const Fights automatic = FightOften(floor, party, Duel::PlayAutomatically, count);
    const Fights attacks = FightOften(floor, party, Duel::Attack, count);
    const auto percent = [](int part, int whole) { return 100 * part / std::max(whole, 1); };
    std::vector<int> stars;
    for (const int star : thinking.stars) stars.push_back(percent(star, thinking.won));
    const auto [blow, skill] = HeaviestHits(floor, party);
    Log::Info("climbers: floor {} won {} {} {}, turns {}, stars {}, blow {}, skill {}", floor,
              percent(thinking.won, count), percent(automatic.won, count), percent(attacks.won, count),
              thinking.turns / count, fmt::join(stars, " "), blow, skill);
}

const ScriptCommand climbers("climbers 1 2 1 1", IsAshore, [](Arguments& words) {
    const int from = ReadFloor(words), to = ReadFloor(words), step = words.Number(1), count = words.Number(1, 10'000);
    for (int floor = 1; floor <= to; ++floor) {
        const PartyMembers party = CrewOf(floor);
        if (floor >= from && (floor - from) % step == 0) MeasureFloor(floor, party, count);
        CollectAndCraft(floor, std::ssize(party));
    }
});

const ScriptCommand crew("crew 20", IsAshore, [](Arguments& words) {
    const int top = ReadFloor(words);
    for (int floor = 1; floor < top; ++floor) CollectAndCraft(floor, std::ssize(CrewOf(floor)));
    const PartyMembers party = CrewOf(top);
    for (const auto& member : party) StoreAsFinished(*member);
    CharacterBattleData& records = BattleRecords();
    records.SetParty(records.lastSelectPartyIndex, party);
    records.SavePartyData();
    records.SaveEquipmentData();
});

}  // namespace
