/*
 * Fights the boss of the square and, after a win, hands out what the run gains by it. The battle
 * group decides the rest: a group listed in GrivvelRoles belongs to an island and is celebrated,
 * any other ends with the battle. Everything after the fight works from the kind that was passed
 * in, not from the square.
 */
#include "game/board/squares/battle_boss_masu.h"

#include "game/board/islands/map_data_loader.h"
#include "game/board/run/board_tutorials.h"
#include "game/board/squares/battle_masu.h"
#include "game/board/squares/island_unveiling.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/achievements/qav_mirel_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/record_routines.h"

DESCRIBE(BattleBossMasu) { c.Base<Masu>(); }

using QavIkuseiEnums::EnemyRole;

namespace {

// 1 to 5 for the battle group of a Grivvel.
std::optional<int> IslandOfGrivvel(int group) {
    // The place in the list gives the island, so the order of GrivvelRoles matters: the third role
    // there is island 3. A group of -1 for a missing row is looked up like the others.
    const auto role = std::ranges::find(GrivvelRoles, static_cast<EnemyRole>(group));
    if (role == std::end(GrivvelRoles)) return std::nullopt;
    return static_cast<int>(role - GrivvelRoles) + 1;
}

Routine CelebrateGrivvel(int group, int island) {
    Trainee().MirelRecorder.AddGetTypeMirelRecode(MirelType::Grivvels, group);
    MirelManager::Instance().UpdateKilledGrivvel();
    // Only the first island has a mission of its own in the bug world. Island 3 finishes
    // "ikusei_mission_boss3" in both worlds.
    const bool isOfBugWorld = island == 1 && InBugWorld();
    Trainee().FinishIkuseiMission(isOfBugWorld ? "ikusei_mission_bugboss1"
                                               : fmt::format("ikusei_mission_boss{}", island));

    if (island < LastIsland) {
        co_await UnveilIsland(island + 1);
    } else if (Trainee().GetIkuseiMissionName().empty()) {  // else that names the last door
        co_await BoardTutorials::ShowTask();
    }
    co_await CheckIsJinkiUnlock(static_cast<EnemyRole>(group));
}

// No member of the square: that is replaced in the middle of it.
Routine FightBoss(MasuType kind) {
    // The range test relies on BattleBoss_1 to BattleBoss_5 standing together in the enum.
    const bool isOfBuilding = kind >= MasuType::BattleBoss_1 && kind <= MasuType::BattleBoss_5;
    const auto result = std::make_shared<BattleResultData>();
    co_await FightOnSquare(kind, isOfBuilding ? "J7_BGM_080" : "J7_BGM_081", result);
    // A defeat and a kind without battles both end here, before any record or mission is touched.
    if (!result->IsBattleWin) co_return;

    const int group = BattleGroupOf(kind);
    if (const auto island = IslandOfGrivvel(group)) co_await CelebrateGrivvel(group, *island);
    if (kind == MasuType::BattleBoss_1 && BoardTutorials::NeedPlayKillBossTutorial())
        co_await BoardTutorials::KillBossTutorial();
}

}  // namespace

Routine BattleBossMasu::BlockAction() { return FightBoss(GetMasuType()); }

void BattleBossMasu::ResetMasu(bool bindToPlayer) { MapDataLoader::Instance->ClearForGood(this, bindToPlayer); }
