// Finds the squares that the pawn can reach, and the ways there. The rules are in map/step_search.h.
#pragma once

#include <optional>

#include "engine/objects/object.h"
#include "game/board/map/path_data.h"
#include "game/board/moving/board_squares.h"

class SquareSearch : public Component {
public:
    // Without a square these begin at the pawn. Long searches on the main map end a little later: wait until
    // `isOnCalculating` is over.
    void CalculateNextMovableMasu(int maxLootCount, Ref<Masu> startMasu = nullptr);
    Routine SearchInTurn(int steps, Ref<Masu> startMasu = nullptr);  // after one that is running, and to its end
    Routine DoCalculateNextMovableMasu(int moveAmount);              // the same, with a word on screen when it is long
    void CalculateAllNextMovableMasu(int maxLootCount, Ref<Masu> startMasu = nullptr);  // at once, whatever goes on

    bool isOnCalculating = false;     // further searches are dropped meanwhile
    int lastCalculateMasuAmount = 6;  // steps
    PathFiles files;

    // ---- what the last one has found
    BoardSquares board;  // as it was then
    StepTable nextMovableMasuDictionary;
    std::vector<MasuPath> AutoMoveDictionary;  // the first way that was offered to each square, which ends it

    void KeepWay(const Walk& walk);
    std::optional<MasuPath> GetTargetAutoMovePath(const Ref<Masu>& hitMasu) const;

private:
    SquareIndex BeginSearch(const Ref<Masu>& startMasu);
    Routine CheckMasuPathCache(Ref<Masu> startMasu, int maxLootCount);
};
