/*
 * Turns walks into the id lists that the path files hold, and such lists back into walks.
 * GeneratePaths collects the walks of each stored length, adds the entrances, groups them by
 * target and thins every group with WorthKeeping. StepsFromStoredPaths goes the other way: it
 * retraces the paths on the board, cuts or refuses those that an entrance or a boss bars, and
 * enters the first one left for a square. Stored writes the target as the last id too, and
 * Retraced relies on that.
 */
#include "game/board/map/stored_walks.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <string_view>

namespace {

// Of the many paths to a square a file keeps a few: one over each of these passages, which a boss may still bar, and
// one that avoids the gates of the other islands. Both are looked for in the path's ids, joined by commas.
constexpr std::array<std::string_view, 15> passages{"89,90", "90,89",   "86,19",   "19,86",   "95,96",
                                                    "96,95", "127,144", "144,127", "126,143", "143,126",
                                                    ",25",   ",56",     ",113",    ",139",    ",160"};
struct Gate {
    int island;
    std::string_view text;
};
constexpr std::array<Gate, 4> gates{{{2, "86"}, {3, "95"}, {4, "127"}, {5, "126"}}};

// The ids 88, 89, 90 become "88,89,90", which holds "89,90". A text that begins with a comma can't
// match at the path's first id.
bool Holds(const MasuToPathData& path, std::string_view text) {
    return fmt::to_string(fmt::join(path.PathIds, ",")).find(text) != std::string::npos;
}

MasuToPathData Stored(const BoardGraph& board, const Walk& walk) {
    MasuToPathData path{.MasuId = board[walk.back().square].uId};
    for (const WalkStep& step : walk) path.PathIds.push_back(board[step.square].uId);
    return path;
}

// In the order in which the squares first come.
std::vector<StoredPaths> ByTarget(const StoredPaths& paths) {
    std::vector<StoredPaths> groups;
    std::map<int, size_t> places;
    for (const MasuToPathData& path : paths) {
        // The size is read before the group is added, so it is the new group's index. Targets 7,
        // 3, 7 give two groups, with both paths to 7 in the first.
        const auto [place, isNew] = places.try_emplace(path.MasuId, groups.size());
        if (isNew) groups.emplace_back();
        groups[place->second].push_back(path);
    }
    return groups;
}

StoredPaths WorthKeeping(const StoredPaths& toOneSquare, int startIsland) {
    std::vector<std::string_view> unserved(passages.begin(), passages.end());
    StoredPaths kept, others;
    for (const MasuToPathData& path : toOneSquare) {
        // A path serves just the first passage still unserved, even if it holds more. One over
        // "89,90" and ",25" takes "89,90", and ",25" stays free for a later path. At most 15 are
        // kept this way.
        const auto passage = std::ranges::find_if(unserved, [&](std::string_view text) { return Holds(path, text); });
        const bool serves = passage != unserved.end();
        (serves ? kept : others).push_back(path);
        if (serves) unserved.erase(passage);
    }

    const auto isOpen = [&](const MasuToPathData& path) {
        // A gate of the start's own island doesn't bar: from island 2 a path may hold "86", but
        // not "95", "127" or "126".
        const auto bars = [&](const Gate& gate) { return gate.island != startIsland && Holds(path, gate.text); };
        return std::ranges::none_of(gates, bars) && std::ranges::count(kept, path) == 0;
    };
    if (const auto open = std::ranges::find_if(others, isOpen); open != others.end()) kept.push_back(*open);
    return kept;
}

// An entrance can be chosen with steps to spare.
void AddEntrances(const BoardGraph& board, SquareIndex start, int steps, StoredPaths& paths) {
    ForEachWalk(board, start, steps, [&](const Walk& walk) {
        const GraphSquare& end = board[walk.back().square];
        if (!IsEntranceKind(end.kind)) return WalkOn::Further;
        // An entrance 4 steps away is thus added for each amount from 16 to 30, unless a walk of
        // exactly that length has already brought it in.
        if (std::ranges::count(paths, end.uId, &MasuToPathData::MasuId) == 0) paths.push_back(Stored(board, walk));
        return WalkOn::NorFromItsNeighbours;
    });
}

// None when the path doesn't follow the links.
std::optional<Walk> Retraced(const BoardGraph& board, SquareIndex start, const MasuToPathData& path) {
    if (path.PathIds.empty() || path.PathIds.back() != path.MasuId) return std::nullopt;
    Walk walk;
    SquareIndex at = start;
    for (const int uId : path.PathIds) {
        // The stored paths have no directions, so each is found again from the links.
        const auto step = StepFrom(board, at, DirectionTo(board, at, FindByUid(board, uId)));
        if (!step) return std::nullopt;
        walk.push_back(*step);
        at = step->square;
    }
    return walk;
}

// What can be walked of it: none when it passes an entrance or a boss, but a walk to a boss ends where it first meets
// that boss.
std::optional<Walk> Unbarred(const BoardGraph& board, Walk walk) {
    const auto end =
        std::ranges::find_if(walk, [&](const WalkStep& step) { return EndsAWalk(board[step.square].kind); });
    // The walk stays whole if nothing bars it or only its last square does. Of a, boss, b, boss
    // just a, boss is left.
    if (end == walk.end() || end + 1 == walk.end()) return walk;
    if (end->square != walk.back().square || !IsBossKind(board[end->square].kind)) return std::nullopt;
    walk.erase(end + 1, walk.end());
    return walk;
}

}  // namespace

std::optional<StepTable> StepsFromStoredPaths(const BoardGraph& board, SquareIndex start, const StoredPaths& paths) {
    if (paths.empty() || IsBossKind(board[start].kind)) return std::nullopt;

    std::map<SquareIndex, Walk> accepted;
    for (const StoredPaths& toOneSquare : ByTarget(paths)) {
        bool fits = false;
        for (const MasuToPathData& path : toOneSquare) {
            const auto walk = Retraced(board, start, path);
            if (!walk) continue;
            // Set before the bars are looked at: a barred path still shows that the paths fit this
            // board, and at worst leaves its square out.
            fits = true;
            if (const auto open = Unbarred(board, *walk)) accepted.try_emplace(open->back().square, *open);
        }
        if (!fits) return std::nullopt;
    }

    StepTable table;
    for (const auto& [square, walk] : accepted) table.Add(walk);
    return table;
}

PathsByAmount GeneratePaths(const BoardGraph& board, SquareIndex start) {
    PathsByAmount all;
    ForEachWalk(board, start, LongestStoredWalk, [&](const Walk& walk) {
        if (std::ssize(walk) >= ShortestStoredWalk) all[static_cast<int>(walk.size())].push_back(Stored(board, walk));
        return WalkOn::Further;
    });

    PathsByAmount kept;
    for (int amount = ShortestStoredWalk; amount <= LongestStoredWalk; ++amount) {
        AddEntrances(board, start, amount, all[amount]);
        for (const StoredPaths& toOneSquare : ByTarget(all[amount])) {
            std::ranges::copy(WorthKeeping(toOneSquare, board[start].island), std::back_inserter(kept[amount]));
        }
    }
    return kept;
}

StoredPaths AllPathsOf(const BoardGraph& board, SquareIndex start, int steps) {
    StoredPaths paths;
    ForEachWalk(board, start, steps, [&](const Walk& walk) {
        // Shorter walks are left out here, even those that end at an entrance, and nothing is
        // thinned.
        if (std::ssize(walk) == steps) paths.push_back(Stored(board, walk));
        return WalkOn::Further;
    });
    return paths;
}
