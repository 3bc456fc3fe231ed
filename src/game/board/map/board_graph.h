// A board as the search sees it: squares with a kind and up to four links, without a scene.
//
// Road squares only carry a walk from one square to the next. They never count as a step.
#pragma once

#include <array>
#include <optional>
#include <vector>

#include "game/characters/stats/qav_ikusei_enums.h"

using SquareIndex = int;  // into a BoardGraph
constexpr SquareIndex NoSquare = -1;

// In the order in which a search tries them.
constexpr std::array<GoDirection, 4> Directions{GoDirection::Up, GoDirection::Down, GoDirection::Left,
                                                GoDirection::Right};

GoDirection Reversed(GoDirection direction);                // None stays None
std::array<GoDirection, 2> SidesOf(GoDirection direction);  // left before right, up before down

struct GraphSquare {
    MasuType kind{};
    int uId = -1;
    int island = -1;
    std::array<SquareIndex, 4> links{NoSquare, NoSquare, NoSquare, NoSquare};  // in the order of `Directions`

    SquareIndex Link(GoDirection direction) const;
    bool IsRoad() const;
};

using BoardGraph = std::vector<GraphSquare>;

bool IsBossKind(MasuType kind);
bool IsEntranceKind(MasuType kind);
inline bool EndsAWalk(MasuType kind) { return IsBossKind(kind) || IsEntranceKind(kind); }  // with steps left, too

// One step of a walk.
struct WalkStep {
    SquareIndex square = NoSquare;
    SquareIndex cameFrom = NoSquare;            // its neighbour on the way: the square before, or the last road square
    GoDirection direction = GoDirection::None;  // in which it was entered
};

// Where the link of a square leads. Roads are crossed straight on where they can be, else to a side, and never back.
// None without a link, and for a road that leads nowhere or round in a circle.
std::optional<WalkStep> StepFrom(const BoardGraph& board, SquareIndex square, GoDirection direction);

// The same for a walk that has just entered this square, which may be a road.
std::optional<WalkStep> CrossRoads(const BoardGraph& board, WalkStep entered);

// The link by which a square is left for one that lies a step away; None when there is no such link.
GoDirection DirectionTo(const BoardGraph& board, SquareIndex from, SquareIndex to);

SquareIndex FindByUid(const BoardGraph& board, int uId);
