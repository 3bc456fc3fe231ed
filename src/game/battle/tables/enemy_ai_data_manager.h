// What certain enemies do, turn by turn: one table for each habit, with the enemies that have it.
#pragma once

#include <map>

#include "content/sheets/data_convert_base.h"

namespace EnemyAIList {

struct AICommandInfo {
    int SkillId = -1;  // -1 is a normal attack, -2 is nothing
    int ActionProbability = 0;
};

struct AIListInfo {
    std::vector<int> AI_Ids;
    std::vector<std::vector<AICommandInfo>> TurnAIActionDictionary;  // by turn, from 0

    bool CheckIsUsable(int enemyId) const;
    // The turns repeat, but the one after the first round has no line. Without a command the common table decides.
    const AICommandInfo* PickAction(int turnCount) const;
};

}  // namespace EnemyAIList

class EnemyAIDataManager : public DataConvertBase<EnemyAIDataManager> {
public:
    std::vector<EnemyAIList::AIListInfo> AICommandDatas;

    const EnemyAIList::AIListInfo* HasAIActionState(int enemyId) const;  // the first that lists it

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    void setAIListData(const SheetTable& table);
};
