/*
 * Rebuilds the board from the current squares and works out which of them can be reached in a
 * number of steps. Long searches on the main map run as a routine that tries stored paths first,
 * and the others finish within the call. Both leave their result in the same tables, where the
 * ways to the offered squares are then collected and looked up.
 */
#include "game/board/moving/square_search.h"

#include <algorithm>

#include "core/util/for_now.h"
#include "engine/services/log.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/stored_walks.h"
#include "game/board/moving/calculating_message.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "ui/pages/simple_guide_controller.h"

SquareIndex SquareSearch::BeginSearch(const Ref<Masu>& startMasu) {
    const Ref<Masu> start = startMasu ? startMasu : ThePawn().currentStopMasu;
    auto squares = MasuSelecter::Instance->GetAllMasuList();
    // The start is added explicitly, so the board holds it whatever the list contains.
    squares.push_back(start);
    board = BoardSquares(std::move(squares));
    // Steps and ways belong to the board they were found on, so they go when it is replaced.
    nextMovableMasuDictionary = {};
    AutoMoveDictionary.clear();
    return board.IndexOf(start);
}

void SquareSearch::CalculateNextMovableMasu(int maxLootCount, Ref<Masu> startMasu) {
    if (isOnCalculating) return;
    lastCalculateMasuAmount = maxLootCount;
    if (maxLootCount >= ShortestStoredWalk && GameMaster().mapLoader->CurrentMapName == MapName::MainMap) {
        StartRoutine(CheckMasuPathCache(startMasu, maxLootCount));
    } else {
        CalculateAllNextMovableMasu(maxLootCount, startMasu);
    }
}

void SquareSearch::CalculateAllNextMovableMasu(int maxLootCount, Ref<Masu> startMasu) {
    const SquareIndex start = BeginSearch(startMasu);
    nextMovableMasuDictionary = SearchSteps(board.Graph(), start, maxLootCount);
}

Routine SquareSearch::CheckMasuPathCache(Ref<Masu> startMasu, int maxLootCount) {
    // Raised before the first wait, so that `SearchInTurn`, which polls right after starting the
    // search, sees it and does not return early.
    const ForNow calculating(this, isOnCalculating, true);
    co_await Seconds(0.01f);
    const SquareIndex start = BeginSearch(startMasu);
    const BoardGraph& graph = board.Graph();
    Log::Info("Masu uId:{} | Check Move Amout:{}", graph[start].uId, maxLootCount);

    const StoredPaths* paths = files.Find(graph[start].uId, maxLootCount);
    auto stored = paths ? StepsFromStoredPaths(graph, start, *paths) : std::nullopt;
    // The full search steps in both when no paths are stored for this start and length and when
    // the stored ones yield no steps on the present board.
    nextMovableMasuDictionary = stored ? std::move(*stored) : SearchSteps(graph, start, maxLootCount);
}

Routine SquareSearch::DoCalculateNextMovableMasu(int moveAmount) {
    std::optional<CalculatingMessage> message;
    if (moveAmount >= ShortestStoredWalk && moveAmount <= LongestStoredWalk) {
        message.emplace();
        co_await Seconds(moveAmount == LongestStoredWalk ? 0.5f : 0.15f);
    }
    co_await SearchInTurn(moveAmount);
    // Only needed if the message was shown, which is the case for lengths from the shortest to the
    // longest stored walk.
    if (message) SimpleGuideController::SkipHideGuideOnce();
}

Routine SquareSearch::SearchInTurn(int steps, Ref<Masu> startMasu) {
    while (isOnCalculating) co_await NextFrame();
    CalculateNextMovableMasu(steps, startMasu);
    while (isOnCalculating) co_await NextFrame();
}

// ---- the ways

void SquareSearch::KeepWay(const Walk& walk) {
    // A second way to a square already in the list is dropped, so the order of the calls decides
    // which one is kept.
    if (!GetTargetAutoMovePath(board.At(walk.back().square))) AutoMoveDictionary.push_back(board.PathOf(walk));
}

std::optional<MasuPath> SquareSearch::GetTargetAutoMovePath(const Ref<Masu>& hitMasu) const {
    // Reads the last entry unchecked, so a kept way must never be empty.
    const auto end = [](const MasuPath& way) { return way.back().masu; };
    const auto way = std::ranges::find(AutoMoveDictionary, hitMasu, end);
    return way == AutoMoveDictionary.end() ? std::nullopt : std::optional(*way);
}
