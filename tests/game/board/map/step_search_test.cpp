/*
 * Checks the search for walks on small drawn boards, and what is built on it. SearchSteps fills a
 * StepTable, whose walks are spelled as letters, so that their order is compared along with their
 * squares. A plain trial of every walk serves as the measure for a larger board. DrawSquares then
 * picks from such a table, and MoveLog, which needs no board, counts the steps left while somebody
 * walks.
 */
#include "game/board/map/step_search.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/services/random.h"
#include "game/board/map/move_log.h"
#include "tests/game/board/map/drawn_board.h"

TEST(StepSearch, OffersTheSquaresOfAThrowWithTheirWays) {
    // Walks are spelled without their start. In "dcbaxByz" three steps from 'a' give "bcd" to the
    // left, but only "xB" to the right, as the boss ends that walk after two. Where two ways lead
    // to one square, one is offered: in the block of four, d is reached by "cd" and not also by
    // "bd".
    const struct {
        const char* what;
        DrawnBoard board;
        char start;
        int steps;
        const char* offers;
    } cases[] = {
        {"both ways, never back", {"abcde"}, 'c', 2, "ba de"},
        {"a dead end swallows the throw", {"abc"}, 'a', 3, ""},
        {"down goes before right", {"ab", "cd"}, 'a', 2, "cd"},
        {"round to the start", {"ab", "cd"}, 'a', 4, "cdba"},
        {"a road is no step", {"a###bc"}, 'a', 2, "bc"},
        {"nor is it walked back", {"a##b"}, 'a', 2, ""},
        {"a road bends", {"a##", "  #", " cb"}, 'a', 2, "bc"},
        {"straight over a crossing", {"  x", "a##b", "  y"}, 'a', 1, "b"},
        {"up before down at a fork", {"  x", "a##", "  y"}, 'a', 1, "x"},
        {"a road to nowhere", {"ba##"}, 'a', 1, "b"},
        {"a road in a circle", {"  ###", "ba# #", "  ###"}, 'a', 1, "b"},
        {"a boss ends the walk early", {"dcbaxByz"}, 'a', 3, "bcd xB"},
        {"so does an entrance", {"aExy"}, 'a', 3, "E"},
        {"but not where it begins", {"Exy"}, 'E', 2, "xy"},
        {"nobody leaves a boss", {"Bxy"}, 'B', 1, ""},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        const StepTable table = SearchSteps(c.board.graph, c.board[c.start], c.steps);
        EXPECT_EQ(c.board.Spell(table.Offers(c.board.graph, c.steps)), c.offers);
    }
}

TEST(StepSearch, ABentRoadIsEnteredAndLeftInDifferentDirections) {
    const DrawnBoard board{"a##", "  b"};
    // The direction of a step is the one in which the square is entered: leaving a to the right,
    // the road bends and b is entered downwards. DirectionTo tells how to set out instead, hence
    // Up for the way back.
    EXPECT_EQ(StepFrom(board.graph, board['a'], GoDirection::Right)->direction, GoDirection::Down);
    EXPECT_EQ(DirectionTo(board.graph, board['a'], board['b']), GoDirection::Right);
    EXPECT_EQ(DirectionTo(board.graph, board['b'], board['a']), GoDirection::Up);
}

TEST(StepSearch, FindsWhatTryingEveryWalkFindsInTheSameOrder) {
    const DrawnBoard board{"abcd##ef", "g h    i", "jklmB##n", "o  p   q", "rsEt###u"};
    const auto spell = [&](const StepTable& table) {
        // Takes the walks of the whole table, not those of one number of steps, so all amounts up
        // to 18 are compared at once.
        std::vector<const Walk*> all;
        for (const Walk& walk : table.Walks()) all.push_back(&walk);
        return board.Spell(all);
    };
    for (const char start : std::string("ahkEuf")) {
        StepTable slow;
        ForEachWalk(board.graph, board[start], 18, [&](const Walk& walk) {
            slow.Add(walk);
            // No walk is cut short here, which makes this search slow but complete.
            return WalkOn::Further;
        });
        EXPECT_EQ(spell(SearchSteps(board.graph, board[start], 18)), spell(slow)) << start;
    }
}

TEST(StepSearch, PeopleGetDifferentSquaresThatTheNextThrowCanReach) {
    const DrawnBoard board{"abcdefgh"};
    const StepTable table = SearchSteps(board.graph, board['a'], 12);
    // From 'a' the square e is four steps away; the walks drawn end on c and g, two and six steps
    // away.
    const auto notOnE = [&](SquareIndex square) { return square != board['e']; };
    std::set<std::string> draws;
    for (uint32_t seed = 0; seed < 20; ++seed) {
        // A fixed seed makes each draw repeatable; over twenty seeds both orders of the two walks
        // must turn up, and no other pair.
        Random::SetSeed(seed);
        draws.insert(board.Spell(DrawSquares(table, 3, 2, notOnE)));
    }
    EXPECT_EQ(draws, (std::set<std::string>{"bc bcdefg", "bcdefg bc"}));
}

TEST(MoveLog, AStepBackIsGivenBackButAWayRoundIsNot) {
    MoveLog<char> log;
    log.Begin('a', 6);
    std::vector<int> left{6};
    // Each arrival is given the steps left so far. From 6, b and c leave 4; going back over b to a
    // returns both, up to 6. The last four squares b, c, d, a leave 2, because a is reached from d
    // and not by turning back.
    for (const char square : std::string("bcbabcda")) left.push_back(log.Arrive(square, left.back()));
    EXPECT_EQ(left, (std::vector{6, 5, 4, 5, 6, 5, 4, 3, 2}));
    EXPECT_EQ(log.Start(), 'a');
}
