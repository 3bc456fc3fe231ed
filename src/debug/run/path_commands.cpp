// The tools for the path files of the main map. They need a run on the board.
#include <algorithm>

#include "core/debug_command.h"
#include "core/util/for_now.h"
#include "debug/menu/conditions.h"
#include "engine/services/log.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/stored_walks.h"
#include "game/board/moving/on_board.h"

namespace {

void Announce(std::string_view what) { Log::Info("!!!!!!!!!!!! {} !!!!!!!!!!!!", what); }

// Writes them all. No search runs meanwhile.
Routine CaculateAllMasuMovePaths(Ref<CharacterMoveDirectionHint> hints) {
    // StartCalculating looks at this flag, so a second CreateMasuData while the routine runs
    // starts nothing.
    const ForNow calculating(hints, hints->isOnCalculating, true);
    Announce("Start Calculating");
    co_await Seconds(1);

    const auto squares = MasuSelecter::Instance->GetAllMasuList();
    const BoardSquares map(squares);
    for (size_t done = 1; const Ref<Masu>& square : squares) {
        // Counted before the skips, so the numbers in the log can jump: of three squares with the
        // second inactive, it tells 1/3 and 3/3.
        const size_t number = done++;
        if (!square || !square->GetObject().IsActive()) continue;
        const auto& wanted = hints->forceCheckMasuList;
        // An empty list means that every active square is written; otherwise just those whose uId
        // is listed.
        if (!wanted.empty() && std::ranges::count(wanted, square->uId) == 0) continue;
        PathFiles::Write(PathFiles::Folder, square->uId, GeneratePaths(map.Graph(), map.IndexOf(square)));
        Announce(fmt::format("{}/{} Calculating", number, squares.size()));
        // Hands control back between two files, so that the game goes on during a long run.
        // Skipped squares cost no wait.
        co_await Seconds(0.05f);
    }
    Announce("End Calculating");
}

// Without this check two routines could write the same files at once.
void StartCalculating() {
    if (!MoveHints().isOnCalculating) MoveHints().StartRoutine(CaculateAllMasuMovePaths(&MoveHints()));
}

const DebugCommand create("CreateMasuData", InRun(StartCalculating));
const DebugCommand load("LoadMasuData", InRun([] { MoveHints().files.LoadCacheData(); }));
const DebugCommand convert("ConvertMasuData", InRun([] { MoveHints().files.ConvertDataToSimpleData(); }));

}  // namespace
