// What anybody does in a given situation: enemies without a command of their own, and the party in automatic play.
#pragma once

#include "content/sheets/data_convert_base.h"

enum class CommonAiStatus {
    NORMAL,  // of a party member
    SKIP_TURN,
    BADSTATUS_CONFUSE,
    BADSTATUS_OTHER,
    BADSTATUS_ALLIES,
    LOW_HP_SELF,
    LOW_HP_ALLIES,
    TMP_POWER_UP,
    CAN_USE_KAKUSEI,
    DEAD_ALLIES,
    LOW_CP_SELF,  // nothing leads to it
    LOW_HP_ENEMY,
    TURN,            // nothing special, of an enemy
    JOTAIUCHIKESHI,  // nor to these two
    UNKNOW,
};

enum class CommonAiActions {
    SKIP_TURN,
    NORMAL_ATTACK,
    SKILL_RANDOM,
    SKILL_ATTACK,
    SKILL_ATTACK_ENCHANT,
    SKILL_BADSTATUS,
    SKILL_DEFENSE,
    SKILL_DEFENSE_WALL,
    SKILL_UCHIKESHI,  // dispel
    SKILL_HEAL,
    SKILL_RECOVERY,  // cure
    SKILL_REVIVE,
    SKILL_JIBAKU,  // self-destruction
    UNKNOW,
};

namespace CommonAiList {

struct AiActionInfo {
    CommonAiActions Action{};
    int ActionProbability = 0;
};

struct CommonAiData {
    int Id = -1;
    CommonAiStatus AiStatus{};
    std::vector<AiActionInfo> Actions;
};

}  // namespace CommonAiList

class CommonAIDataManager : public DataConvertBase<CommonAIDataManager> {
public:
    std::vector<CommonAiList::CommonAiData> AICommandDatas;

    CommonAiList::CommonAiData GetAIActionState(CommonAiStatus status) const;  // without a row: one without actions

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    void setAIListData(const SheetTable& table);
};
