// Which squares can be reached in how many steps, and by which way.
//
// A walk never turns straight back, but may go round and come to a square again. It ends on a boss's square, and on an
// entrance unless it begins there.
#pragma once

#include <functional>

#include "game/board/map/board_graph.h"

using Walk = std::vector<WalkStep>;  // without the square where it begins

// The first walk found for each square and number of steps, in the order in which they were found.
class StepTable {
public:
    void Add(const Walk& walk);  // unless there is one of its length to its end
    const std::vector<Walk>& Walks() const { return walks; }

    // Where a throw lets the pawn stop: after exactly that many steps, and earlier where every walk ends. A square of
    // the second kind may come several times.
    std::vector<const Walk*> Offers(const BoardGraph& board, int steps) const;

private:
    std::vector<Walk> walks;
    std::vector<std::vector<bool>> known;  // by steps and square
};

// Of several walks the table has the one that goes up before down, left, right, where they first part.
StepTable SearchSteps(const BoardGraph& board, SquareIndex start, int maxSteps);

// Shows every walk of 1 to `maxSteps` steps, each before those that continue it. Their number grows exponentially
// unless the visitor leaves some out.
enum class WalkOn { Further, NotFromHere, NorFromItsNeighbours };
void ForEachWalk(const BoardGraph& board, SquareIndex start, int maxSteps,
                 const std::function<WalkOn(const Walk&)>& visit);

// Up to `count` different squares for people to stand on, drawn evenly from those that `mayStandOn` and that are a
// multiple of `dicePower` steps away; each with the shortest such walk.
std::vector<const Walk*> DrawSquares(const StepTable& table, int count, int dicePower,
                                     const std::function<bool(SquareIndex)>& mayStandOn);
