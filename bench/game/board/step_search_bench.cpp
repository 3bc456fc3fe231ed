// The longest throw on the sample's main map, from its worst square, with every boss beaten. Wanted: less than 5 ms.
#include "game/board/map/step_search.h"

#include <benchmark/benchmark.h>

#include "bench/content/sample_sheets.h"
#include "content/sheets/data_manager.h"
#include "game/characters/stats/masu_type.h"

// Works in two passes: the first numbers the squares in reading order, the second links them. A
// link can point to a square that comes later in the sheet, so all numbers must be known first.
static BoardGraph OpenMainMap() {
    BoardGraph board;
    std::map<std::pair<int, int>, SquareIndex> places;
    for (const SheetRow& row : MapDataManager::Instance->GetDataByKey(MapName::MainMap).Rows(1)) {
        for (int column = 0; const std::string_view cell : row.cells) {
            // Only the text before the bar names the kind; without a bar the whole cell is taken.
            // Cells that name no kind get no square but still count as a column, which keeps
            // neighbours aligned.
            if (const auto kind = EnumValue<MasuType>(cell.substr(0, cell.find('|')))) {
                places[{row.line, column}] = static_cast<SquareIndex>(board.size());
                board.push_back({.kind = IsBossKind(*kind) ? MasuType::Level_1 : *kind});
            }
            ++column;
        }
    }
    const auto at = [&](int row, int column) {
        // The check comes first because [] would insert a missing place as square 0, and into the
        // very map that the loop below walks through.
        return places.contains({row, column}) ? places[{row, column}] : NoSquare;
    };
    for (const auto& [place, square] : places) {
        const auto [row, column] = place;
        board[square].links = {at(row - 1, column), at(row + 1, column), at(row, column - 1), at(row, column + 1)};
    }
    return board;
}

static void SearchThirtySteps(benchmark::State& state) {
    LoadSheetManagers();
    if (!FillSheets()) return state.SkipWithError("a sheet can't be read");
    const BoardGraph board = OpenMainMap();
    // The worst square is the one with the most walks of 30 steps. Among equals the first stays,
    // and the search for it is not measured.
    SquareIndex worst = 0;
    size_t mostWalks = 0;
    for (SquareIndex start = 0; start < std::ssize(board); ++start) {
        const size_t walks = SearchSteps(board, start, 30).Walks().size();
        if (walks > mostWalks) std::tie(worst, mostWalks) = std::pair(start, walks);
    }
    for (auto _ : state) benchmark::DoNotOptimize(SearchSteps(board, worst, 30));
    state.counters["blocks"] = board.size();
    state.counters["walks"] = mostWalks;
    World::Clear();
}
BENCHMARK(SearchThirtySteps)->Unit(benchmark::kMillisecond);
