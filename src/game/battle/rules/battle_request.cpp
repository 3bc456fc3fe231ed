/*
 * Draws a battle from a group and wraps it in a request with the trainee as the party. The draw
 * may fail, and the request is handed back all the same, without enemies or scene. Callers of
 * either function must therefore reckon with a battle that has nobody to fight.
 */
#include "game/battle/rules/battle_request.h"

#include "core/util/weighted_draw.h"
#include "engine/services/log.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "game/training/record/qav_user_data.h"

std::optional<DrawnBattle> DrawBattleOfGroup(int groupId, bool checkNormalEnemy) {
    const auto battles = EnemyDataManager::Instance->GetIkuseiBattleTableListByGroupId(groupId);
    if (!battles.empty()) {
        const EnemyTable::BattleTable& battle = *DrawEvenly(battles);
        EnemyRows enemies = EnemyDataManager::Instance->EnemiesOf(battle, checkNormalEnemy);
        // If the battle drawn yields no enemies, no other of the group is tried.
        if (!enemies.empty()) return DrawnBattle{std::move(enemies), battle.BattleScene};
    }
    Log::Error("battle group {} has no enemies", groupId);
    return std::nullopt;
}

std::shared_ptr<BattleData> BoardBattleOfGroup(int groupId, std::string bgmName) {
    auto request = std::make_shared<BattleData>();
    request->IkuseiAllieDatas = {QAVUserData::Instance->IkuseiData};
    request->bgmName = std::move(bgmName);
    if (auto battle = DrawBattleOfGroup(groupId)) {
        request->IkuseiEnemyDatas = std::move(battle->enemies);
        request->BattleScene = std::move(battle->scene);
    }
    return request;
}
