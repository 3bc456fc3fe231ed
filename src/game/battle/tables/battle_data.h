// What a battle is asked for with, and what it answers. Both live for one battle and are never saved.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

class CharacterIkuseiData;

namespace EnemyTable {
struct EnemyList;
}
namespace MissionTable {
struct MissionList;
}

using EnemyRows = std::vector<const EnemyTable::EnemyList*>;  // three at most stand side by side
using PartyMembers = std::vector<std::shared_ptr<CharacterIkuseiData>>;

struct BattleMission {
    const MissionTable::MissionList* mission = nullptr;
    bool cleared = false;
};

// The parameter of "BattleModal", as a shared pointer: it stays the caller's, and the battle writes into it.
struct BattleData {
    std::string BattleScene;  // the picture behind the enemies

    EnemyRows EnemyDatas;                           // of a menu battle; with waves, those of the current one
    EnemyRows IkuseiEnemyDatas;                     // of a board battle
    std::map<int, EnemyRows> BattleWaveEnemyDatas;  // by wave, from 1

    std::vector<BattleMission> MissionDatas;  // the level's three, as they stood before
    std::vector<int> GotElements;             // the materials that have dropped
    int hierarchyID = 0;                      // the level of a menu battle

    PartyMembers IkuseiAllieDatas;  // the board's party
    PartyMembers BattleAllieDatas;  // the menu's, which fights in its place when there are both

    bool isDoubleResult = false;  // the card that doubles rewards was active
    bool isNPCBattle = false;     // against a rival from the board
    std::string bgmName;
    std::string BackgroundBgAbFilePath;  // the backdrop of a story's battle
    bool canUseGiveUp = false;
    bool havingMission = false;
    bool useDrakBackground = false;
    bool UseEventCurtain = false;
    bool IkuseiEffectEnable = true;  // a board battle opens with the encounter

    bool IsBoardBattle() const { return !IkuseiAllieDatas.empty(); }
    bool HasWave(int wave) const { return BattleWaveEnemyDatas.contains(wave); }
    const PartyMembers& Party() const { return BattleAllieDatas.empty() ? IkuseiAllieDatas : BattleAllieDatas; }

    void BeginWave(int wave);        // its enemies become `EnemyDatas`; nothing happens without such a wave
    EnemyRows FirstEnemies() const;  // whom the battle opens with
    bool IsComplete() const;         // somebody stands on both sides, in every wave
};

struct BattleResultData {
    bool IsBattleWin = false;
    bool IsDoubleResult = false;
};
