/*
 * Answers what the current run has unlocked and converts its lasting state to and from the saved
 * form. Beaten squares are kept as the names of their MasuType, and both the cleared check and the
 * opening of islands are worked out from that list. Limits that depend on presents are read afresh
 * from the trainee at each call.
 */
#include "game/training/record/run_state.h"

#include <algorithm>

#include "content/sheets/game_main_parameter.h"
#include "game/board/map/masu_kinds.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/record/qav_user_data.h"

void RunState::EndRun() {
    // Only the current run may clear the pointer. If a new board has begun before the old one is
    // destroyed, the old one's end leaves it alone. This also makes a second call harmless, as the
    // destructor calls it again.
    if (Current == this) Current = nullptr;
}

bool RunState::HasCleared(MasuType kind) const { return std::ranges::count(LastUnlockBossMap, EnumName(kind)) > 0; }

bool RunState::IsIslandOpen(int island) const {
    // Islands before the first fogged one need no victory.
    if (island >= 0 && island < FirstFoggedIsland) return true;
    return std::ranges::any_of(LastUnlockBossMap, [&](const std::string& name) {
        const auto kind = EnumValue<MasuType>(name);
        // A stored name that matches no MasuType is skipped, so it opens nothing.
        return kind && IslandOpenedBy(*kind) == island;
    });
}

std::vector<QavIkuseiEnums::MainIslands> RunState::GetUnlockIslands() const {
    using QavIkuseiEnums::MainIslands;
    std::vector<MainIslands> islands;
    for (int island = 0; island <= LastIsland; island++) {
        if (IsIslandOpen(island)) islands.push_back(static_cast<MainIslands>(island));
    }
    return islands;
}

int RunState::LevelCap() const {
    return isBeatSecretBoss ? GameMainParameter::Instance.CharacterMaxLevel : OrdinaryLevelCap;
}

// The list is saved with the run, so a hint already given stays given after the run is restored.
bool RunState::NoteLevelMaxHint(const std::string& hint) {
    if (std::ranges::count(levelMaxHint, hint) > 0) return false;
    levelMaxHint.push_back(hint);
    return true;
}

int RunState::PlayerMaxCardStacks() {
    return GameMainParameter::Instance.CardBagMaxStacks +
           static_cast<int>(Trainee().CharacterIkuseiPresent.MaxCardAmount);
}

int RunState::PlayerNpcSpawnAmount() {
    // Presents don't count here: the bug world has no such characters at all.
    if (InBugWorld()) return 0;
    return GameMainParameter::Instance.NpcSpawnAmount +
           static_cast<int>(Trainee().CharacterIkuseiPresent.ShowNpcAmount);
}

// A field that should survive a reload has to be added both here and in RestoreState.
InGameSaveData RunState::StoredState() const {
    InGameSaveData stored;
    stored.LeftTurn = remainTurn_;
    stored.LastUnlockBossMap = LastUnlockBossMap;
    stored.BugSecretItem = isGotBugSecretItem;
    stored.GetSecretCode = isGotSecretCode;
    stored.IsBeatSecretBoss = isBeatSecretBoss;
    stored.LevelMaxHint = levelMaxHint;
    stored.LastMoveableAmount = canMoveAmount;
    return stored;
}

void RunState::RestoreState(const InGameSaveData& stored) {
    LastUnlockBossMap = stored.LastUnlockBossMap;
    isGotBugSecretItem = stored.BugSecretItem;
    isGotSecretCode = stored.GetSecretCode;
    isBeatSecretBoss = stored.IsBeatSecretBoss;
    levelMaxHint = stored.LevelMaxHint;
    canMoveAmount = stored.LastMoveableAmount;
}
