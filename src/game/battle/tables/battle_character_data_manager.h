// Ready-made party members for trying battles. Only the debug menu reads them.
#pragma once

#include "content/sheets/data_convert_base.h"
#include "game/characters/stats/qav_ikusei_enums.h"

struct DebugPartyMemberData {
    int DataID = 0;
    std::string Name;  // records of one name are offered together
    QavIkuseiEnums::CardRarity Rare{};
    int CharacterID = 0;
    int Lv = 0;
    // In spite of their names these replace the level's stats.
    int BonusHp = 0, BonusStr = 0, BonusVit = 0, BonusInt = 0, BonusEnd = 0, BonusAgi = 0, BonusLck = 0;
    std::vector<int> Skills;
    std::vector<std::string> Equipments;  // nothing reads them

    std::string DebugPanelText() const;
};

class BattleCharacterDataManager : public DataConvertBase<BattleCharacterDataManager> {
public:
    bool useLog = false;  // logs the members as they are read

    const std::vector<DebugPartyMemberData>& GetAllDebugPartyMemberData() const { return members; }

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    std::vector<DebugPartyMemberData> members;
};
