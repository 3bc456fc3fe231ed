// The sheet of the equipment: that of a run, and that which is crafted for the battles of the menu.
#pragma once

#include "content/sheets/data_convert_base.h"
#include "content/sheets/keyed_rows.h"
#include "game/training/items/ikusei_equipment_list.h"

class Sprite;

class IkuseiEquipmenetDataManager : public DataConvertBase<IkuseiEquipmenetDataManager> {
public:
    using Row = IkuseiEquipmentList::EquipmenetList;

    bool useLog = false;
    std::vector<std::shared_ptr<Sprite>> EquipmentSpriteCatch;  // by type, from the weapon on
    std::vector<std::shared_ptr<Sprite>> Pictures;              // of the training equipment, by id
    int TopWeaponRank = 0;
    int TopArmorRank = 0;

    // Lists are in the order of the rows; a look-up gives the first row that fits, or none.
    std::vector<const Row*> GetEquipmenetLists() const { return training.All(); }
    std::vector<const Row*> GetEquipmenetListsByIsland(QavIkuseiEnums::SellCardLocation island) const;
    std::vector<const Row*> GetEquipmentListWithoutSameItem() const;  // one for each name
    const Row* GetEquipmenetById(int id) const { return training.Find(id); }
    const Row* GetEquipmenetByLanguageKey(std::string_view key) const;
    const Row* GetEquipmenetByRank(QavIkuseiEnums::EquipmentType type, int rank) const;
    int GetEquipmenetTopRankByEquipmentType(QavIkuseiEnums::EquipmentType type) const;
    std::optional<IkuseiEquipmentList::JinkiUnlock> GetJinkiUnlock(QavIkuseiEnums::EnemyRole grivvel) const;

    std::vector<const BattleEquipmentList*> GetBattleEquipmentLists() const { return battle.All(); }
    const BattleEquipmentList* GetBattleEquipmentByID(int id) const { return battle.Find(id); }
    const BattleEquipmentList* GetBattleEquipmentByLangungeKey(std::string_view key) const;

    std::shared_ptr<Sprite> GetEquipmentSprite(QavIkuseiEnums::EquipmentType type) const;
    std::shared_ptr<Sprite> PictureOf(int id) const;  // that of its type for a piece without one

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    void ReadTraining(const SheetTable& table);
    void ReadBattle(const SheetTable& table);

    KeyedRows<int, Row> training;
    KeyedRows<int, BattleEquipmentList> battle;
};
