// The board's share of a stored run: where the pawn and the others stand, and what has been beaten.
#pragma once

#include <string>
#include <vector>

struct InGameSaveData {
    std::string LastMapName;
    int LeftTurn = 0;
    std::vector<std::string> LastUnlockBossMap;
    std::vector<int> BugSecretItem;
    int LastStopMasuUid = -1;
    bool GetSecretCode = false;
    int ChallengeNPCid = -1;  // -1: the challenger has no token
    bool IsChallengeNPCState = false;
    bool IsBeatSecretBoss = false;
    std::vector<int> NpcMasuIdDictionary;  // pairs: a character, then the uid of its square
    std::vector<std::string> LevelMaxHint;
    int LastMoveableAmount = 0;
    // Stored only when they are true.
    bool IsSleepByTrap = false;
    bool IsSkipPlayTurnAndHappenEvent = false;  // the evening's story has been played, as before a happening's flight

    std::string ToJson() const;
    // An unknown map becomes the start of the main map, and half a pair is dropped.
    static InGameSaveData FromJson(const std::string& text);
};
