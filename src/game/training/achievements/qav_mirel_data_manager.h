// The sheet of achievements, and the three enciphered entries of the save store that keep the player's progress in
// them. An entry that can't be read is kept aside and counts as empty.
#pragma once

#include "content/sheets/data_convert_base.h"
#include "game/characters/stats/qav_ikusei_enums.h"
#include "game/training/achievements/mirel_manager.h"

// By island.
inline constexpr QavIkuseiEnums::EnemyRole GrivvelRoles[] = {
    QavIkuseiEnums::EnemyRole::IKUSEI_ENEMY_ROLE_SHIMA_1_GRIVVEL,
    QavIkuseiEnums::EnemyRole::IKUSEI_ENEMY_ROLE_SHIMA_2_GRIVVEL,
    QavIkuseiEnums::EnemyRole::IKUSEI_ENEMY_ROLE_SHIMA_3_GRIVVEL,
    QavIkuseiEnums::EnemyRole::IKUSEI_ENEMY_ROLE_SHIMA_4_GRIVVEL,
    QavIkuseiEnums::EnemyRole::IKUSEI_ENEMY_ROLE_SHIMA_LAST_GRIVVEL,
};

class QavMirelDataManager : public DataConvertBase<QavMirelDataManager> {
public:
    const std::vector<std::shared_ptr<MirelData>>& GetAllMirelData() const { return MirelDataDictionary; }
    const MirelData* Find(int id) const;

    // In the store's memory.
    static std::vector<int> GetGottedIDList();  // the achievements whose reward has been taken
    static void UpdateMirelFile();
    static ByMirelType<int> GetMirelProgressRecord();
    static std::vector<int> GetGrivvelRecord();
    static void UpdateMirelProgressFile();                                  // both of them
    static std::string UnlockMarkEntry(QavIkuseiEnums::EnemyRole grivvel);  // there once its weapon is for sale
    static void ClearAllData();

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    void SetUpMirelDataDictionary(const SheetTable& table);

    std::vector<std::shared_ptr<MirelData>> MirelDataDictionary;  // in the sheet's order
};
