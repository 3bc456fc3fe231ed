// The squares of the scene, copied into the form that the search works on, and the way back from there.
#pragma once

#include "game/board/map/step_search.h"
#include "game/board/moving/moveable_masu_info.h"

struct MissionGoal;

class BoardSquares {
public:
    BoardSquares() = default;
    explicit BoardSquares(std::vector<Ref<Masu>> squares);  // these in their order, then all that are linked to them

    const BoardGraph& Graph() const { return graph; }
    SquareIndex IndexOf(const Ref<Masu>& square) const;
    Ref<Masu> At(SquareIndex index) const { return squares[index]; }
    MasuPath PathOf(const Walk& walk) const;

private:
    std::vector<Ref<Masu>> squares;
    BoardGraph graph;
};

// The link by which a square is left for one that lies a step away, perhaps behind a road; None when there is none.
GoDirection DirectionBetween(const Ref<Masu>& from, const Ref<Masu>& to);
// The first square that is no road, for a walk that enters `start` in that direction.
Ref<Masu> getDirectionMasu(const Ref<Masu>& start, GoDirection dir);

bool IsStairs(const Masu& square);  // by its name; ladders too
bool IsBridge(const Masu& square);

// Two event squares are more than that: a challenger waits on the one, and the other leads to the hidden boss. Their
// names hold "NpcChallenge" and "Door", in any letter case.
bool IsChallengeSquare(const Masu& square);
bool IsDoorSquare(const Masu& square);

// Of the map that is shown; none when it has no such square.
Ref<Masu> FirstSquareOf(MasuType kind);
Ref<Masu> FirstSquareWhere(const std::function<bool(const Masu&)>& fits);
Ref<Masu> SquareOf(const MissionGoal& goal);
inline Ref<Masu> FindChallengeSquare() { return FirstSquareWhere(IsChallengeSquare); }

// A map may name squares "…_14", "…_15", "…_41" and "…_51". Between two of them the pawn goes a fixed way, whatever
// their places say: up for the first two, down for the others. None for all other squares.
GoDirection FixedDirectionOf(const Masu& square);
// The same for taking a step back, which also knows "148", "158", "418" and "518".
GoDirection FixedDirectionBackOf(const Masu& square);
