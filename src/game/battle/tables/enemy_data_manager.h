// Every enemy of the game, and the battles of the board. Lists come in the order of the sheet.
#pragma once

#include "content/sheets/data_convert_base.h"
#include "content/sheets/keyed_rows.h"
#include "game/battle/tables/enemy_table.h"

class EnemyDataManager : public DataConvertBase<EnemyDataManager> {
public:
    using EnemyList = EnemyTable::EnemyList;
    using Enemies = std::vector<const EnemyList*>;

    static constexpr int FirstBoardEnemy = 1000;

    // An unknown id gives none, with a line in the log.
    const EnemyList* GetEnemyByID(int id) const;                                       // of the menu
    const EnemyList* GetIkuseienemyByID(int id, bool checkNormalEnemy = false) const;  // of the board
    const EnemyList* GetEnemyByAnyID(int id) const;
    bool IsEnemyExist(int id) const { return menuEnemies.Find(id) != nullptr; }
    Enemies GetEnemyDictionary() const { return menuEnemies.All(); }

    // For the three roles of a challenge: one rival, made anew from the trainee and the current challenger.
    Enemies GetIkuseiEnemyByRoleId(int roleId);

    std::vector<const EnemyTable::BattleTable*> GetIkuseiBattleTableListByGroupId(int id) const;
    // Without the unknown ones.
    Enemies EnemiesOf(const EnemyTable::BattleTable& battle, bool checkNormalEnemy = false) const;
    std::vector<const EnemyTable::SummonList*> GetSummonListsByIds(const std::vector<int>& dataIds) const;  // the same
    Enemies GetRandomEmenysWithAmount(int amount, bool isIkuseiEnemy) const;  // one may come several times
    Enemies GetIkuseiEnemyLists() const { return boardEnemies.All(); }

    // Nothing calls these.
    std::vector<const EnemyTable::BattleTable*> GetIkuseiBattleTableListById(int id) const;  // one or none
    static QavIkuseiEnums::EnemyRole TransToGetEnemyRole(std::string_view info);

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    void ReadSummons(const SheetTable& table);
    void ReadBattles(const SheetTable& table);

    KeyedRows<int, EnemyList> menuEnemies, boardEnemies;
    KeyedRows<int, EnemyTable::SummonList> summons;
    KeyedRows<int, EnemyTable::BattleTable> battles;
};
