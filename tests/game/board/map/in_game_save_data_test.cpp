/*
 * Checks the saved text both ways: an empty save must write exactly these keys in this order,
 * without IsSleepByTrap, while a set flag survives the round trip and a stored false is read as
 * well.
 */
#include "game/board/map/in_game_save_data.h"

#include <gtest/gtest.h>

TEST(InGameSaveData, NamesATrapsSleepOnlyWhenThereIsOne) {
    EXPECT_EQ(InGameSaveData().ToJson(),
              R"({"LastMapName":"","LeftTurn":0,"LastUnlockBossMap":[],"BugSecretItem":[],"LastStopMasuUid":-1,)"
              R"("GetSecretCode":false,"ChallengeNPCid":-1,"IsChallengeNPCState":false,"IsBeatSecretBoss":false,)"
              R"("NpcMasuIdDictionary":[],"LevelMaxHint":[],"LastMoveableAmount":0})");
    EXPECT_TRUE(InGameSaveData::FromJson(InGameSaveData{.IsSleepByTrap = true}.ToJson()).IsSleepByTrap);
    EXPECT_FALSE(InGameSaveData::FromJson(R"({"IsSleepByTrap":false})").IsSleepByTrap);
}
