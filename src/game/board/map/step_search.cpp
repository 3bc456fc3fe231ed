/*
 * Walks over the board's graph depth first and gathers what it finds. ForEachWalk grows and
 * shrinks one shared Walk and asks a visitor after each step how to go on; SearchSteps passes such
 * a visitor and fills a StepTable with it. Offers and DrawSquares pick from the table and hand out
 * pointers into it, so the table must outlive them and take no further walks meanwhile.
 */
#include "game/board/map/step_search.h"

#include <algorithm>
#include <map>
#include <set>

#include "engine/services/random.h"

void StepTable::Add(const Walk& walk) {
    const size_t steps = walk.size(), square = walk.back().square;
    if (known.size() <= steps) known.resize(steps + 1);
    if (known[steps].size() <= square) known[steps].resize(square + 1);
    if (known[steps][square]) return;
    known[steps][square] = true;
    walks.push_back(walk);
}

std::vector<const Walk*> StepTable::Offers(const BoardGraph& board, int steps) const {
    std::vector<const Walk*> offers;
    for (const Walk& walk : walks) {
        const int length = static_cast<int>(walk.size());
        if (length == steps || (length < steps && EndsAWalk(board[walk.back().square].kind))) offers.push_back(&walk);
    }
    return offers;
}

static void WalkOnFrom(const BoardGraph& board, WalkStep at, int stepsLeft, Walk& walk,
                       const std::function<WalkOn(const Walk&)>& visit) {
    const GraphSquare& square = board[at.square];
    // An entrance stops a walk only once a step has been taken, so a walk that begins there can
    // leave, but ends if it comes round to it again.
    const bool endsHere = walk.empty() ? IsBossKind(square.kind) : EndsAWalk(square.kind);
    if (stepsLeft <= 0 || endsHere) return;

    for (const GoDirection direction : Directions) {
        if (square.Link(direction) == at.cameFrom) continue;
        const auto step = StepFrom(board, at.square, direction);
        if (!step) continue;
        walk.push_back(*step);
        const WalkOn how = visit(walk);
        if (how == WalkOn::Further) WalkOnFrom(board, *step, stepsLeft - 1, walk, visit);
        walk.pop_back();
        // The step is taken back first, so the caller gets its walk unchanged. The directions
        // after this one are dropped; those before it have been tried already.
        if (how == WalkOn::NorFromItsNeighbours) return;
    }
}

void ForEachWalk(const BoardGraph& board, SquareIndex start, int maxSteps,
                 const std::function<WalkOn(const Walk&)>& visit) {
    Walk walk;
    WalkOnFrom(board, {.square = start}, maxSteps, walk, visit);
}

StepTable SearchSteps(const BoardGraph& board, SquareIndex start, int maxSteps) {
    // How a walk can go on depends only on its last square, the side it came from and its length. A second walk with
    // the same three finds nothing new, so the work grows with the board and the steps and not with the walks.
    std::vector<bool> seen(std::max(maxSteps, 0) * board.size() * Directions.size());
    StepTable table;
    ForEachWalk(board, start, maxSteps, [&](const Walk& walk) {
        // Numbers each length, square and direction without overlap. On 10 squares with 4
        // directions, 3 steps that end on square 5 by direction 2 give place 25 and state 101.
        const size_t place = (walk.size() - 1) * board.size() + walk.back().square;
        const size_t state = place * Directions.size() + static_cast<int>(walk.back().direction) - 1;
        if (seen.at(state)) return WalkOn::NotFromHere;
        seen[state] = true;
        table.Add(walk);
        return WalkOn::Further;
    });
    return table;
}

std::vector<const Walk*> DrawSquares(const StepTable& table, int count, int dicePower,
                                     const std::function<bool(SquareIndex)>& mayStandOn) {
    std::multimap<size_t, const Walk*> candidates;  // the nearest first
    for (const Walk& walk : table.Walks()) {
        // With a dicePower of 3 only walks of 3, 6, 9 and so on fit. Less than 1 counts as 1,
        // since a remainder by zero is undefined.
        const bool fits = walk.size() % std::max(dicePower, 1) == 0 && mayStandOn(walk.back().square);
        if (fits) candidates.emplace(walk.size(), &walk);
    }

    std::vector<const Walk*> distinct;
    std::set<SquareIndex> listed;
    for (const auto& [steps, walk] : candidates) {
        // The candidates come shortest first, so a square keeps its shortest fitting walk.
        if (listed.insert(walk->back().square).second) distinct.push_back(walk);
    }

    std::vector<const Walk*> drawn;
    while (std::ssize(drawn) < count && !distinct.empty()) {
        const auto pick = distinct.begin() + Random::Range(0, static_cast<int>(distinct.size()));
        drawn.push_back(*pick);
        distinct.erase(pick);
    }
    return drawn;
}
