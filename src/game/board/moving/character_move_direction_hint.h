// Finds the squares that the pawn can reach, marks them on the board, and keeps the way to each of them.
//
// A search fills the table of steps; a selection then offers the squares for one number of steps from it. The rules are
// in map/step_search.h.
#pragma once

#include <memory>
#include <optional>

#include "engine/objects/object.h"
#include "engine/objects/promise.h"
#include "game/board/islands/now_active_npc_info.h"
#include "game/board/map/path_data.h"
#include "game/board/moving/board_squares.h"

class PoolBehaviour;
class Texture;

class CharacterMoveDirectionHint : public Component {
public:
    using moveableMasuInfo = ::moveableMasuInfo;
    using FileText = std::pair<int, std::string>;  // with the id of its square

    static inline Ref<CharacterMoveDirectionHint> Instance;

    // Set in the scene.
    Ref<PoolBehaviour> MoveableHintObject;  // the markers
    std::shared_ptr<Texture> unSelectMarkSprite, onSelectMarkSprite;
    bool allowLog = false;                // the offered ways are written to the log
    std::vector<int> forceCheckMasuList;  // when not empty, path files are made for these squares only

    std::vector<moveableMasuInfo> currentMoveableMasuList;  // what is offered
    bool isOnCalculating = false;                           // further searches are dropped meanwhile
    bool skipSpawnHint = false;                             // the next selection places no markers

    // ---- searching. Without a square it begins at the pawn.
    // Long searches on the main map end a little later: wait until `isOnCalculating` is over.
    void CalculateNextMovableMasu(int maxLootCount, bool replaceLast = true, Ref<Masu> startMasu = nullptr);
    Routine SearchInTurn(int steps, Ref<Masu> startMasu = nullptr);  // after one that is running, and to its end
    Routine DoCalculateNextMovableMasu(int moveAmount);              // the same, with a word on screen when it is long
    void CalculateAllNextMovableMasu(int maxLootCount, Ref<Masu> startMasu = nullptr);  // at once, whatever goes on
    void ReCalcuateNextMoveableMasu();

    // ---- offering
    void CheckNewMovableMasu(int checkMoveAmount);
    void CheckNewStopMasuAndShowDirection();  // for the steps that are left, in place of what was offered
    bool AddNewMoveableMasu(const moveableMasuInfo& masuInfo);
    void ClearMoveableMasuList() { currentMoveableMasuList.clear(); }
    bool IsHitMoveableMaus(const Ref<Masu>& masu) const;
    std::optional<MasuPath> GetTargetAutoMovePath(const Ref<Masu>& hitMasu) const;
    // The first square that is no road, for a walk that enters `start` in that direction.
    static Ref<Masu> getDirectionMasu(const Ref<Masu>& start, GoDirection dir);

    // For cards that lead anywhere. There is no way to these squares.
    void SetAllMasuMoveable();
    void SetUnlockIslandMasuMoveable();

    // ---- the markers
    void EnableShowDirections(bool enable);
    void RemoveAllHint();
    void ShowDirectionsByMasu();
    Ref<Masu> SquareAt(const Object& touched) const;  // that is the square or a part of its marker
    Ref<Masu> OfferInTheMiddle() const;  // of the screen, which is a pad's cursor; none while the markers are hidden
    void MarkAsChosen(const Ref<Masu>& square);  // and no other one

    // ---- squares for the other people, from the last search
    std::vector<NowActiveNpcInfo> GetRandomNPCMasu(int masuCnt, int dicePower) const;
    void MoveNPCToRandomMasu(int NPCCnt, int dicePower) const;
    std::vector<NowActiveNpcInfo> GetTargetMasuList(const std::vector<int>& uIds) const;

    // ---- the path files; their tools are in character_move_direction_hint_files.cpp
    bool IsOnLoadingCaculateData = false;
    bool UseQuickCaculateData = false;         // nothing reads it yet
    void LoadCacheData();                      // forgets what was looked up
    void ClearPathCaches() { files.Clear(); }  // on every stop
    void CaculateAllMasuMovePaths();
    void ConvertDataToSimpleData() const { files.ConvertDataToSimpleData(); }
    const std::vector<moveableMasuInfo>& GetMoveableMasuList() const { return currentMoveableMasuList; }

    // Nothing calls these yet.
    void FixBorkenData();
    Routine loadCache_promise(Promise<FileText> promise, int masuUid, std::string fileName);  // from a web address
    Routine DoDataParse(std::vector<FileText> data);
    Routine makeCache(Promise<bool> promise, int masuId);
    void SetShopMasuMoveable();
    void AddSpecialPath(const Ref<Masu>& targetMasu, MasuPath path);
    void CheckMoveableMasuWithMoveStep(int lootCount);

    void OnWake() override;

private:
    struct Way {
        Ref<Masu> to;
        MasuPath path;
    };

    SquareIndex BeginSearch(const Ref<Masu>& startMasu);
    Routine CheckMasuPathCache(Ref<Masu> startMasu, int maxLootCount);
    void KeepWay(const Walk& walk);
    void OfferAll(const std::vector<Ref<Masu>>& squares);
    NowActiveNpcInfo PlaceAtEndOf(const Walk& walk) const;
    Routine PreparePool();
    Routine caculatePathForCacheData();
    Routine fixZeroData();

    BoardSquares board;  // as it was at the last search
    StepTable nextMovableMasuDictionary;
    std::vector<Way> AutoMoveDictionary;  // the first that was offered for each square
    std::vector<Ref<Object>> allHints;
    Ref<Object> chosenHint;
    int lastCalculateMasuAmount = 6;
    PathFiles files;
    std::map<int, std::string> masuRawDataCache;
};
