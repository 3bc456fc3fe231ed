/*
 * Turns the board's part of a stored run into JSON and back. Most fields go through the
 * description; two flags are handled by hand so that they appear only when true. Reading also
 * mends an unknown map name and an incomplete pair, with a warning for each.
 */
#include "game/board/map/in_game_save_data.h"

#include "content/sheets/data_manager.h"
#include "core/json.h"
#include "engine/services/log.h"

DESCRIBE(InGameSaveData) {
    c.Field("LastMapName", &InGameSaveData::LastMapName);
    c.Field("LeftTurn", &InGameSaveData::LeftTurn);
    c.Field("LastUnlockBossMap", &InGameSaveData::LastUnlockBossMap);
    c.Field("BugSecretItem", &InGameSaveData::BugSecretItem);
    c.Field("LastStopMasuUid", &InGameSaveData::LastStopMasuUid);
    c.Field("GetSecretCode", &InGameSaveData::GetSecretCode);
    c.Field("ChallengeNPCid", &InGameSaveData::ChallengeNPCid);
    c.Field("IsChallengeNPCState", &InGameSaveData::IsChallengeNPCState);
    c.Field("IsBeatSecretBoss", &InGameSaveData::IsBeatSecretBoss);
    c.Field("NpcMasuIdDictionary", &InGameSaveData::NpcMasuIdDictionary);
    c.Field("LevelMaxHint", &InGameSaveData::LevelMaxHint);
    c.Field("LastMoveableAmount", &InGameSaveData::LastMoveableAmount);
}

std::string InGameSaveData::ToJson() const {
    Data record = ToData(*this);
    // Left out of the description above, which would write the flag when it is false as well.
    if (IsSleepByTrap) record.Set("IsSleepByTrap", true);
    if (IsSkipPlayTurnAndHappenEvent) record.Set("IsSkipPlayTurnAndHappenEvent", true);
    return WriteJson(record);
}

InGameSaveData InGameSaveData::FromJson(const std::string& text) {
    const Data record = ParseJson(text);
    InGameSaveData stored;
    FromData(stored, record);
    // A flag that was left out when it was false compares unequal to true and comes back as false.
    stored.IsSleepByTrap = record["IsSleepByTrap"] == true;
    stored.IsSkipPlayTurnAndHappenEvent = record["IsSkipPlayTurnAndHappenEvent"] == true;
    // An empty name passes unchanged and without a warning.
    if (!stored.LastMapName.empty() && !EnumValue<MapName>(stored.LastMapName)) {
        Log::Warning("The stored run stands on the unknown map {}", stored.LastMapName);
        stored.LastMapName = EnumName(MapName::MainMap);
        // The stored uid belonged to the unknown map and would mean some other square on the main
        // map.
        stored.LastStopMasuUid = -1;
    }
    // With five entries the last is a character without a square; it goes, and two whole pairs
    // stay.
    if (stored.NpcMasuIdDictionary.size() % 2 != 0) {
        Log::Warning("The stored run has no square for character {}", stored.NpcMasuIdDictionary.back());
        stored.NpcMasuIdDictionary.pop_back();
    }
    return stored;
}
