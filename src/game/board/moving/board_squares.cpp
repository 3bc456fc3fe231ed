/*
 * Numbers the squares of the scene and copies their kinds and links into a BoardGraph, so that the
 * search can work on plain indices. The list of squares and the graph share these indices, by
 * which IndexOf, At and PathOf lead from one to the other. The graph doesn't follow later changes
 * to the squares. The free functions find squares by their kind, or by a part of their object's
 * name.
 */
#include "game/board/moving/board_squares.h"

#include <algorithm>
#include <unordered_map>

#include "core/util/text.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/mission_goal.h"

BoardSquares::BoardSquares(std::vector<Ref<Masu>> first) {
    std::unordered_map<const Masu*, SquareIndex> indices;
    const auto indexOf = [&](const Ref<Masu>& square) {
        if (!square) return NoSquare;
        const auto [entry, isNew] = indices.try_emplace(square.Get(), static_cast<SquareIndex>(squares.size()));
        if (isNew) squares.push_back(square);
        return entry->second;
    };
    for (const Ref<Masu>& square : first) indexOf(square);

    // New neighbours go to the end of the list and are converted in their turn. From A alone,
    // linked to B and C, the list becomes A, B, C, and the loop ends once all three are in the
    // graph. Squares that have a number aren't added again, so it ends on a board with circles
    // too.
    while (graph.size() < squares.size()) {  // the list grows by the neighbours
        const Masu& square = *squares[graph.size()];
        graph.push_back({
            .kind = square.GetMasuType(),
            .uId = square.uId,
            .island = square.islandID,
            .links = {indexOf(square.upPath), indexOf(square.downPath), indexOf(square.leftPath),
                      indexOf(square.rightPath)},
        });
    }
}

SquareIndex BoardSquares::IndexOf(const Ref<Masu>& square) const {
    const auto found = std::ranges::find(squares, square);
    return !square || found == squares.end() ? NoSquare : static_cast<SquareIndex>(found - squares.begin());
}

MasuPath BoardSquares::PathOf(const Walk& walk) const {
    MasuPath path;
    for (const WalkStep& step : walk) path.push_back({At(step.square), step.direction});
    return path;
}

GoDirection DirectionBetween(const Ref<Masu>& from, const Ref<Masu>& to) {
    // One square is enough, as the board takes in all that its links lead to, directly or through
    // others. Each call copies that whole part of the board.
    const BoardSquares board({from});
    return DirectionTo(board.Graph(), board.IndexOf(from), board.IndexOf(to));
}

Ref<Masu> getDirectionMasu(const Ref<Masu>& start, GoDirection dir) {
    const BoardSquares squares({start});
    const auto step = CrossRoads(squares.Graph(), {.square = squares.IndexOf(start), .direction = dir});
    return step ? squares.At(step->square) : nullptr;
}

static bool IsNamed(const Masu& square, std::string_view part) {
    return square.GetObject().Name.find(part) != std::string::npos;
}

bool IsStairs(const Masu& square) { return IsNamed(square, "Stairs") || IsNamed(square, "Ladder"); }

bool IsBridge(const Masu& square) { return IsNamed(square, "Bridge"); }

static bool IsNamedInAnyCase(const Masu& square, std::string_view part) {
    // Only the name is lowered, so the part has to be in small letters already.
    return ToLower(square.GetObject().Name).find(part) != std::string::npos;
}

bool IsChallengeSquare(const Masu& square) { return IsNamedInAnyCase(square, "npcchallenge"); }

bool IsDoorSquare(const Masu& square) { return IsNamedInAnyCase(square, "door"); }

Ref<Masu> FirstSquareOf(MasuType kind) {
    return FirstSquareWhere([kind](const Masu& square) { return square.GetMasuType() == kind; });
}

Ref<Masu> FirstSquareWhere(const std::function<bool(const Masu&)>& fits) {
    const auto squares = MasuSelecter::Instance->GetAllMasuList();
    const auto found = std::ranges::find_if(squares, [&](const Ref<Masu>& square) { return fits(*square); });
    return found == squares.end() ? nullptr : *found;
}

Ref<Masu> SquareOf(const MissionGoal& goal) {
    const bool isRuins = goal.kind == QavIkuseiEnums::MissonType::iseki;
    return isRuins ? FirstSquareWhere(IsDoorSquare) : FirstSquareOf(goal.square);
}

static std::string_view ShortNameOf(const Masu& square) {
    const std::string_view name = square.GetObject().Name;
    // Without an underscore rfind gives npos, and adding 1 wraps it to 0, which leaves the whole
    // name. "Masu_14" gives "14".
    return name.substr(name.rfind('_') + 1);
}

GoDirection FixedDirectionOf(const Masu& square) {
    const std::string_view name = ShortNameOf(square);
    if (name == "14" || name == "15") return GoDirection::Up;
    if (name == "41" || name == "51") return GoDirection::Down;
    return GoDirection::None;
}

GoDirection FixedDirectionBackOf(const Masu& square) {
    const std::string_view name = ShortNameOf(square);
    // Names are compared whole, so "148" has a way back, Down, but none in FixedDirectionOf. "14"
    // falls through to that function and gives Up both ways.
    if (name == "148" || name == "158") return GoDirection::Down;
    if (name == "418" || name == "518") return GoDirection::Up;
    return FixedDirectionOf(square);
}
