// Fetching path files, and the developers' tools that write them. No search runs while those do.
#include <algorithm>

#include "core/util/for_now.h"
#include "engine/services/http.h"
#include "engine/services/log.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/stored_walks.h"
#include "game/board/moving/character_move_direction_hint.h"

static void Announce(std::string_view what) { Log::Info("!!!!!!!!!!!! {} !!!!!!!!!!!!", what); }

// Empties the cache of paths and loads nothing itself. While a load is marked as running, the
// cache is left as it is.
void CharacterMoveDirectionHint::LoadCacheData() {
    if (!IsOnLoadingCaculateData) files.masuCacheDic.clear();
}

Routine CharacterMoveDirectionHint::loadCache_promise(Promise<FileText> promise, int masuUid, std::string fileName) {
    const HttpRequest request({.Url = fileName});
    co_await request;
    // A failed request resolves too, with an empty text, so whoever waits for the promise isn't
    // left hanging.
    promise.Resolve({masuUid, request.Error().empty() ? request.Text() : ""});
}

Routine CharacterMoveDirectionHint::DoDataParse(std::vector<FileText> data) {
    masuRawDataCache.insert(data.begin(), data.end());
    // Cleared only after the texts are stored, since LoadCacheData goes by this flag.
    IsOnLoadingCaculateData = false;
    co_await NextFrame();
}

Routine CharacterMoveDirectionHint::makeCache(Promise<bool> promise, int) {
    promise.Resolve(true);
    co_await NextFrame();
}

void CharacterMoveDirectionHint::CaculateAllMasuMovePaths() {
    // FixBorkenData tests the same flag, so the two tools never run at once and a second call
    // during a run does nothing.
    if (!isOnCalculating) StartRoutine(caculatePathForCacheData());
}

Routine CharacterMoveDirectionHint::caculatePathForCacheData() {
    const ForNow calculating(this, isOnCalculating, true);
    Announce("Start Calculating");
    co_await Seconds(1);

    // The list is fetched once and held through all the waits, so the count in the messages stays
    // the same.
    const auto squares = MasuSelecter::Instance->GetAllMasuList();
    const BoardSquares map(squares);
    for (size_t done = 1; const Ref<Masu>& square : squares) {
        // Skipped squares are counted too: if only the fourth and seventh of ten are wanted, the
        // messages say 4/10 and 7/10.
        const size_t number = done++;
        if (!square || !square->GetObject().IsActive()) continue;
        if (!forceCheckMasuList.empty() && std::ranges::count(forceCheckMasuList, square->uId) == 0) continue;
        PathFiles::Write(PathFiles::Folder, square->uId, GeneratePaths(map.Graph(), map.IndexOf(square)));
        Announce(fmt::format("{}/{} Calculating", number, squares.size()));
        // Gives control back between squares, so the program isn't held up for the whole run.
        co_await Seconds(0.05f);
    }
    Announce("End Calculating");
}

void CharacterMoveDirectionHint::FixBorkenData() {
    if (!isOnCalculating) StartRoutine(fixZeroData());
}

// Fills the amounts that were looked up and came out empty.
Routine CharacterMoveDirectionHint::fixZeroData() {
    const ForNow calculating(this, isOnCalculating, true);
    Announce("Start Calculating");

    const BoardSquares map(MasuSelecter::Instance->GetAllMasuList());
    for (auto [uId, amounts] : std::map(files.masuCacheDic)) {  // a stop may empty the cache meanwhile
        const SquareIndex start = FindByUid(map.Graph(), uId);
        // The cache may know a square that isn't on this board; it is passed over.
        if (start == NoSquare) continue;
        for (auto& [amount, paths] : amounts) {
            // With five paths for amount 3 and none for amount 4, only amount 4 is worked out
            // again.
            if (!paths.empty()) continue;
            paths = AllPathsOf(map.Graph(), start, amount);
            Announce(fmt::format("FIX : {} |move amount:{} |New Length =>{}", uId, amount, paths.size()));
            co_await Seconds(0.01f);
        }
        // The work was done on a copy, so the result has to be put back. All amounts of the square
        // are stored and written, including those that needed no repair.
        files.masuCacheDic[uId] = amounts;
        PathFiles::Write(PathFiles::RepairFolder, uId, amounts);
    }
    Announce("End Calculating");
}
