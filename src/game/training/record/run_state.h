// What records and rules may know of the run on the board. The board's master is one.
#pragma once

#include <string>
#include <vector>

#include "game/characters/stats/qav_ikusei_enums.h"

struct InGameSaveData;

class RunState {
public:
    static inline RunState* Current = nullptr;   // none outside a run
    static constexpr int OrdinaryLevelCap = 99;  // until the hidden boss is beaten

    // Somebody is telling the player of a change: until that is over, the run's panels keep their figures.
    static inline bool HasUntoldNews = false;

    // Whether a window that closes stores what was won. A run has its own moments: half a turn is not kept.
    static bool StoresWhenClosed() { return !Current; }

    virtual ~RunState() { EndRun(); }

    int remainTurn_ = 50;
    int canMoveAmount = 0;                       // steps left in this turn
    std::vector<std::string> LastUnlockBossMap;  // the kinds of the beaten bosses' and opened chests' squares
    bool isGotSecretCode = false;
    bool isBeatSecretBoss = false;
    std::vector<int> isGotBugSecretItem;
    std::vector<std::string> levelMaxHint;  // who has told the player that the level can't rise: "99_Masu"
    bool IsShowFishRotMessage = false;

    int RemainTurn() const { return remainTurn_; }
    bool HasCleared(MasuType kind) const;
    std::vector<QavIkuseiEnums::MainIslands> GetUnlockIslands() const;
    bool IsIslandOpen(int island) const;
    int LevelCap() const;
    bool NoteLevelMaxHint(const std::string& hint);  // true the first time

    // These depend on the trainee's presents.
    static int PlayerMaxCardStacks();
    static int PlayerNpcSpawnAmount();

    virtual bool IsSleepByTrap() const { return false; }
    virtual bool IsResting() const { return false; }
    virtual bool IsBetweenTurns() const { return true; }  // a record of this moment holds no half of a stop or a rest
    virtual int ChallengerId() const { return -1; }       // the character whose challenge is open
    virtual std::string CreateSaveData() = 0;             // the JSON of an InGameSaveData
    virtual void UseCard(QavIkuseiEnums::Card card) = 0;  // starts its routine; touches neither bag nor log

protected:
    void BeginRun() { Current = this; }  // when the board wakes
    void EndRun();                       // when it is destroyed

    // The fields above, to and from the stored form. The turns are only written: the board takes them when it is ready.
    InGameSaveData StoredState() const;
    void RestoreState(const InGameSaveData& stored);
};
