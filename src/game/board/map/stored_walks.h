// Between a board and its path files: what is written into them, and what a search makes of it.
#pragma once

#include "game/board/map/path_data.h"
#include "game/board/map/step_search.h"

// For each square the first stored path that passes no entrance and no boss. A path that doesn't follow the board's
// links is passed over; when that costs a square, the paths were made for another board and there is no table.
std::optional<StepTable> StepsFromStoredPaths(const BoardGraph& board, SquareIndex start, const StoredPaths& paths);

// The content of one square's file. It tries every walk there is, which may take long.
PathsByAmount GeneratePaths(const BoardGraph& board, SquareIndex start);

// Every walk of exactly that many steps.
StoredPaths AllPathsOf(const BoardGraph& board, SquareIndex start, int steps);
