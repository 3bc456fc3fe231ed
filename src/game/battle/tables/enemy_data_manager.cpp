/*
 * Keeps four tables, of menu enemies, board enemies, summons and battles, and answers lookups by
 * id, role or group with pointers into them. DataProcess reads all four anew, so it has to run
 * first, and pointers taken before a new run must not be used after it. A battle holds enemy ids,
 * which EnemiesOf turns into enemies; an enemy holds summon ids, which GetSummonListsByIds turns
 * into summons. Asking for a rival changes the board table, which is why that lookup is not const.
 */
#include "game/battle/tables/enemy_data_manager.h"

#include <algorithm>

#include "content/sheets/sheet_reading.h"
#include "engine/services/log.h"
#include "engine/services/random.h"
#include "game/battle/rules/rival.h"  // upwards: a rival's row is made from the trainee
#include "game/characters/stats/skill_id.h"

using namespace QavIkuseiEnums;
using namespace EnemyTable;

DESCRIBE(EnemyDataManager) { EnemyDataManager::DescribeBase(c); }

namespace {

// In the order of their cells.
constexpr SkillAttribute ResistedAttributes[] = {
    SkillAttribute::SKILL_ATTRIBUTE_PHYSIC, SkillAttribute::SKILL_ATTRIBUTE_ICE,
    SkillAttribute::SKILL_ATTRIBUTE_THUNDER, SkillAttribute::SKILL_ATTRIBUTE_WIND};
// The order here decides which cell belongs to which effect, so a new kind has to go where its
// cell is.
constexpr StatusEffectKind ResistedEffects[] = {
    StatusEffectKind::STATUS_EFFECT_KIND_ID_POISON,  StatusEffectKind::STATUS_EFFECT_KIND_ID_SLEEP,
    StatusEffectKind::STATUS_EFFECT_KIND_ID_BLIND,   StatusEffectKind::STATUS_EFFECT_KIND_ID_CONFUSE,
    StatusEffectKind::STATUS_EFFECT_KIND_ID_CURSE,   StatusEffectKind::STATUS_EFFECT_KIND_ID_RAKUTAN,
    StatusEffectKind::STATUS_EFFECT_KIND_ID_SOKUSHI, StatusEffectKind::STATUS_EFFECT_KIND_ID_ABILITYDOWN};

// Count comes from the length of the array: four attributes from cell 13 take cells 13 to 16, and
// eight effects from cell 17 take 17 to 24.
template <class Kind, size_t Count>
std::map<Kind, float> Resistances(const SheetRow& row, size_t firstCell, const Kind (&kinds)[Count]) {
    std::map<Kind, float> resistances;
    for (size_t i = 0; i < Count; ++i) resistances[kinds[i]] = row.Float(firstCell + i);
    return resistances;
}

EnemyList EnemyOf(const SheetRow& row) {
    EnemyList enemy;
    enemy.m_ID = row.Int(0);
    enemy.name = row.Text(1);
    enemy.memo = row.Text(2);
    enemy.m_role = NumberedCell<EnemyRole>(row, 3);
    std::array<int, 9> stats;
    // Cells 4 to 12 hold the nine stats in the order SetParameter takes them. A cell without a
    // number counts as 0.
    for (size_t i = 0; i < stats.size(); ++i) stats[i] = NumberInCell(row, 4 + i).value_or(0);
    enemy.SetParameter(stats);
    enemy.m_Attribute_Resistance = Resistances(row, 13, ResistedAttributes);
    enemy.m_Effect_Status_Resistance = Resistances(row, 17, ResistedEffects);
    // Skills have to be filled from the left: the first empty cell ends the list, even if a later
    // one is filled.
    for (const size_t cell : {25, 27, 29, 31}) {
        if (!row.Has(cell)) break;
        enemy.m_Skills.push_back(row.Enum<SkillId>(cell));
    }
    enemy.Exp = row.Int(33);
    enemy.FallenG = row.Int(34);
    // Each drop has its id in the first cell and its chance two cells on, such as 35 and 37.
    // Unlike the skills, an empty drop is skipped and the later ones still count.
    for (const size_t cell : {35, 38, 41, 44, 47}) {
        if (row.Has(cell)) enemy.ElementFallenRateDictionary.emplace_back(row.Int(cell), row.Int(cell + 2));
    }
    enemy.spriteID = row.Int(51);
    // An empty cell becomes a list with -1 alone, which GetSummonListsByIds leaves out again.
    enemy.summonIds = row.Has(52) ? NumbersInCell(row, 52) : std::vector{-1};
    enemy.nameKey = TrimmedCell(row, 53);
    return enemy;
}

KeyedRows<int, EnemyList> ReadEnemies(const SheetTable& table) {
    KeyedRows<int, EnemyList> enemies;
    for (const SheetRow& row : FilledRows(table, 2)) enemies.Add(row.Int(0), EnemyOf(row), row);
    return enemies;
}

void LogRepeatedId(const SheetRow& row) {
    Log::Error("SAME KEY AT SummonData Key:{} Monster Nanme:{}", row.line - 1, row.At(3));
}

const EnemyList* OrLogged(const EnemyList* enemy, int id) {
    if (!enemy) Log::Info("知らない育成敵人：{}", id);
    return enemy;
}

}  // namespace

const EnemyList* EnemyDataManager::GetEnemyByID(int id) const { return OrLogged(menuEnemies.Find(id), id); }

const EnemyList* EnemyDataManager::GetIkuseienemyByID(int id, bool checkNormalEnemy) const {
    const EnemyList* enemy = boardEnemies.Find(id);
    // When the menu is asked as well, GetEnemyByID does the logging, so an id that both tables
    // lack gives one line and an id found in the menu gives none.
    return !enemy && checkNormalEnemy ? GetEnemyByID(id) : OrLogged(enemy, id);
}

const EnemyList* EnemyDataManager::GetEnemyByAnyID(int id) const {
    // Id 999 is looked up in the menu's table and 1000 in the board's, with no second try in the
    // other one.
    return id < FirstBoardEnemy ? GetEnemyByID(id) : GetIkuseienemyByID(id, false);
}

EnemyDataManager::Enemies EnemyDataManager::GetIkuseiEnemyByRoleId(int roleId) {
    const auto role = static_cast<EnemyRole>(roleId);
    if (!IsRivalRole(role)) return boardEnemies.Where([role](const EnemyList& enemy) { return enemy.m_role == role; });
    // A rival uses the first board row of its role. MakeRival gets that stored row, and the
    // pointer returned leads to the same row, not to a copy.
    const auto rival = std::ranges::find(boardEnemies, role, &EnemyList::m_role);
    if (rival == boardEnemies.end()) throw std::out_of_range(fmt::format("no enemy of role {}", roleId));
    MakeRival(*rival);
    return {&*rival};
}

std::vector<const BattleTable*> EnemyDataManager::GetIkuseiBattleTableListByGroupId(int id) const {
    return battles.Where([id](const BattleTable& battle) { return battle.GroupId == id; });
}

std::vector<const BattleTable*> EnemyDataManager::GetIkuseiBattleTableListById(int id) const {
    return battles.Where([id](const BattleTable& battle) { return battle.Id == id; });
}

EnemyDataManager::Enemies EnemyDataManager::EnemiesOf(const BattleTable& battle, bool checkNormalEnemy) const {
    Enemies enemies;
    for (const int id : battle.PickEnemyList) {
        // An unknown id is dropped, so the result can be shorter than PickEnemyList, while a
        // repeated id gives the same pointer twice.
        if (const EnemyList* enemy = GetIkuseienemyByID(id, checkNormalEnemy)) enemies.push_back(enemy);
    }
    return enemies;
}

std::vector<const SummonList*> EnemyDataManager::GetSummonListsByIds(const std::vector<int>& dataIds) const {
    std::vector<const SummonList*> found;
    for (const int id : dataIds) {
        const SummonList* summon = summons.Find(id);
        if (summon && id != -1) found.push_back(summon);
    }
    return found;
}

EnemyDataManager::Enemies EnemyDataManager::GetRandomEmenysWithAmount(int amount, bool isIkuseiEnemy) const {
    const auto& table = isIkuseiEnemy ? boardEnemies : menuEnemies;
    Enemies drawn;
    // An empty table ends the loop at once, since there would be no valid index to draw.
    for (int i = 0; i < amount && !table.empty(); ++i) {
        drawn.push_back(&table.at(Random::Range(0, static_cast<int>(table.size()))));
    }
    return drawn;
}

EnemyRole EnemyDataManager::TransToGetEnemyRole(std::string_view info) {
    const auto number = ParseNumber<int>(info);
    return number ? static_cast<EnemyRole>(*number) : EnemyRole::IKUSEI_ENEMY_ROLE_UNKNOWN;
}

void EnemyDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    // The readers carry no table names, so their order is what ties each one to its table.
    ReadTables(tables, {[this](const SheetTable& table) { menuEnemies = ReadEnemies(table); },
                        [this](const SheetTable& table) { boardEnemies = ReadEnemies(table); },
                        [this](const SheetTable& table) { ReadSummons(table); },
                        [this](const SheetTable& table) { ReadBattles(table); }});
}

void EnemyDataManager::ReadSummons(const SheetTable& table) {
    summons = {};
    for (const SheetRow& row : FilledRows(table, 1)) {
        const SummonList summon{row.Int(0), row.Int(1, -1), row.Int(2, -1), row.Text(3), row.Float(4, 0)};
        // A repeated id is logged and reading goes on with the next row.
        if (!summons.TryAdd(summon.Id, summon)) LogRepeatedId(row);
    }
}

void EnemyDataManager::ReadBattles(const SheetTable& table) {
    battles = {};
    for (const SheetRow& row : FilledRows(table, 1)) {
        BattleTable battle{row.Int(0), row.Text(1), row.Text(2), {}, row.Int(9, 0), TrimmedCell(row, 10)};
        // Empty cells leave no gap: if cells 4 and 8 are filled and 6 is not, the enemy of cell 8
        // becomes the second of the battle.
        for (const size_t cell : {4, 6, 8}) {
            if (row.Has(cell)) battle.PickEnemyList.push_back(row.Int(cell));
        }
        if (!battles.TryAdd(battle.Id, battle)) LogRepeatedId(row);
    }
}
