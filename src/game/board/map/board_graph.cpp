/*
 * Walks over the board's links without a scene. A step takes one link and then runs on over road
 * squares until it meets another kind of square, a dead end or a circle. DirectionTo tries such
 * steps to find the link that leads to a given square.
 */
#include "game/board/map/board_graph.h"

#include <algorithm>

#include "game/characters/stats/masu_type.h"

GoDirection Reversed(GoDirection direction) {
    switch (direction) {
        case GoDirection::Up: return GoDirection::Down;
        case GoDirection::Down: return GoDirection::Up;
        case GoDirection::Left: return GoDirection::Right;
        case GoDirection::Right: return GoDirection::Left;
        default: return GoDirection::None;
    }
}

std::array<GoDirection, 2> SidesOf(GoDirection direction) {
    switch (direction) {
        case GoDirection::Up:
        case GoDirection::Down: return {GoDirection::Left, GoDirection::Right};
        case GoDirection::Left:
        case GoDirection::Right: return {GoDirection::Up, GoDirection::Down};
        default: return {GoDirection::None, GoDirection::None};
    }
}

SquareIndex GraphSquare::Link(GoDirection direction) const {
    // Up has to count as 1, because links start at 0 in the order of Directions.
    return direction == GoDirection::None ? NoSquare : links[static_cast<int>(direction) - 1];
}

bool GraphSquare::IsRoad() const { return kind == MasuType::Road; }

// Rests on the order of the enum: whatever stands between the two bounds counts as a boss.
bool IsBossKind(MasuType kind) { return kind >= MasuType::BattleBoss_1 && kind <= MasuType::BattleBoss_60; }

bool IsEntranceKind(MasuType kind) { return kind >= MasuType::Entrance_1 && kind <= MasuType::Entrance_5; }

static GoDirection WayOn(const GraphSquare& road, GoDirection entered) {
    const auto [first, second] = SidesOf(entered);
    // The way back is not among the three, so a road with only the link it was entered by is a
    // dead end.
    for (const GoDirection way : {entered, first, second}) {
        if (road.Link(way) != NoSquare) return way;
    }
    return GoDirection::None;
}

std::optional<WalkStep> CrossRoads(const BoardGraph& board, WalkStep step) {
    // Who has entered every square from every side is going round in a circle.
    for (size_t left = board.size() * Directions.size(); left > 0 && step.square != NoSquare; --left) {
        const GraphSquare& square = board[step.square];
        if (!square.IsRoad()) return step;
        const GoDirection way = WayOn(square, step.direction);
        // The right side is built from the old step before it is replaced, so cameFrom gets the
        // road square just left.
        step = {.square = square.Link(way), .cameFrom = step.square, .direction = way};
    }
    // Reached by a missing link or by a circle. A board of 10 squares gives up after 40 entries.
    return std::nullopt;
}

std::optional<WalkStep> StepFrom(const BoardGraph& board, SquareIndex square, GoDirection direction) {
    return CrossRoads(board, {.square = board[square].Link(direction), .cameFrom = square, .direction = direction});
}

GoDirection DirectionTo(const BoardGraph& board, SquareIndex from, SquareIndex to) {
    for (const GoDirection direction : Directions) {
        const auto step = StepFrom(board, from, direction);
        // Compares the square behind the roads, not the direct neighbour. If two links lead there,
        // the first in Directions wins.
        if (step && step->square == to) return direction;
    }
    return GoDirection::None;
}

SquareIndex FindByUid(const BoardGraph& board, int uId) {
    const auto found = std::ranges::find(board, uId, &GraphSquare::uId);
    return found == board.end() ? NoSquare : static_cast<SquareIndex>(found - board.begin());
}
