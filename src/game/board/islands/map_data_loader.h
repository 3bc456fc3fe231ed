// Makes a playable board of the run's scene: builds the squares, places the pawn and the other people, lifts the fogs,
// and takes the pawn into buildings and out again. The people are in map_data_loader_npcs.cpp.
#pragma once

#include <map>
#include <optional>
#include <set>

#include "content/sheets/data_manager.h"
#include "game/board/islands/now_active_npc_info.h"
#include "game/board/squares/masu.h"

class CharacterSelecter;
class MapDataConverter;
class MasuSelecter;
class PoolBehaviour;
class QavPlayer;
namespace CharacterGrothTable {
struct CharacterList;
}

class MapDataLoader : public Component {
public:
    using NowActiveNpcInfo = ::NowActiveNpcInfo;
    using SpriteIds = std::vector<std::string>;

    // Who has handed the pawn a challenge and waits on the challenge square.
    struct ChallengeCardNPCData {
        Ref<BoardToken> NPC;
        int NPCid = -1;
        std::string NpcSpriteId;
    };

    static inline Ref<MapDataLoader> Instance;  // the same as the run master's `mapLoader`

    Ref<PoolBehaviour> CharacterPool;
    Ref<MapDataConverter> mapDataConverter;
    Ref<MasuSelecter> masuSelecter;
    Ref<CharacterSelecter> characterSelecter;
    std::vector<Ref<Object>> islandCenterPoint;  // each is named by its island's number
    std::vector<Ref<Object>> Fogs;               // "Fog_I2" …
    std::vector<Ref<Object>> Islands;
    std::vector<Ref<Object>> Maps;  // in the order of MapName

    Ref<Masu> StartMasu;
    Ref<Masu> LoadDataStartMasu;  // where a continued run left off, until the pawn stands there
    MapName CurrentMapName = MapName::MainMap;
    MasuType PreviousEntranceType{};  // set before a switch: the pawn comes out on such a square
    bool isSwitchMaping = false;
    bool isDoneFirstLoadingMap = false;
    std::map<int, Ref<Object>> fogCache;  // by island
    std::vector<NowActiveNpcInfo> NowActiveNPCList;
    std::optional<ChallengeCardNPCData> ChallengeCardNPC;

    void OnWake() override;

    // The maps.
    Routine QAVInGameMainEnter();
    void DoSwitchMap(MapName targetMap, bool skipLoading, bool reSetNpc, bool checkTutorial);
    // Beaten bosses and opened chests become level squares again.
    void CheckUnlockMass();
    // What is left of one of them: the figure goes, and a level square takes its place. Other kinds stay as they are.
    Ref<Masu> ChangeToLevelMasu(Ref<Masu> beaten, bool bindToPlayer);
    void ClearForGood(Ref<Masu> beaten, bool bindToPlayer);  // the same, and the run remembers it

    // The islands.
    void DoUnlockFog(int islandID);        // at once
    void DoNormalUnlockFog(int islandID);  // while the player looks on
    bool IsUnderFog(int islandID) const;
    Vector3 GetIslandCenterPoint(int islandID) const;

    // The people.
    void CreateRandomNPC(std::vector<NowActiveNpcInfo> goalMasuList, SpriteIds havingNpcList = {});
    void ChangeNPCMasu(std::vector<NowActiveNpcInfo> goalMasuInfo);  // those who moved stay hidden
    std::vector<Ref<BoardToken>> CopyNowActiveNpc();
    std::vector<NowActiveNpcInfo>& GetNowActiveNpcList() { return NowActiveNPCList; }
    const NowActiveNpcInfo* GetClosestNpcMasu();
    std::vector<std::pair<int, int>> GetNowActiveNpcMasuIdDictionary() const;  // character id and square number

    void CreateChallengeCardNPC(int npcID);  // a sprite number, or -1 for nobody
    void KillChallengeCardNPC();
    int GetChallengeNPCID() const;

private:
    using CharacterRow = CharacterGrothTable::CharacterList;

    Routine ContinueRun();
    void BeginRun();
    void spawnMapByMapPack(MapName targetMap);
    void SpawnPawn();
    Routine SwitchMap(MapName targetMap, bool skipLoading, bool reSetNpc, bool checkTutorial);
    Routine ChangeBoard(MapName targetMap, bool reSetNpc);
    Routine LoadBuilding(MapName building);
    Routine RebuildBoard(MapName targetMap);
    bool ChooseStartMasu();
    void ShowOnly(MapName map);
    void BuildSquares(MapName map);
    Ref<QavPlayer> TakeToken(std::string name);
    void setupIngoreObjects();
    void AdoptSubScenes(const std::vector<Ref<Object>>& roots, std::string_view sceneSuffix);
    Ref<Object> FogToLift(int islandID) const;
    void ShowHiddenObjects(int islandID);
    void ShowSquares(int islandID, bool show);

    void SetLastNPC();
    const CharacterRow* PickNPC(SpriteIds& notNeedNPC) const;
    void PlaceNPC(NowActiveNpcInfo place, const CharacterRow& character);
    void DressNPC(BoardToken& npc, const CharacterRow& character);
    void SetUpNPCData(BoardToken& npc, const Ref<Masu>& masu, const CharacterRow& character);
    void SendNPCDataToMasu(Masu& goal, const CharacterRow& character);
    void PutChallengerOnItsSquare();

    std::set<MapName> loadedMapsLog;
    std::map<int, std::vector<Ref<Object>>> IgnoreIslandObjectsCache;  // what appears when an island's fog lifts
    std::map<int, Ref<Object>> islandCenterCache;
};
