/*
 * Checks the walks that are kept in files against those that are searched for on the spot.
 * Generated paths go through PathFiles::Write to disk, come back with Find for one square and one
 * number of steps, and StepsFromStoredPaths turns them into the same kind of table that
 * SearchSteps gives. The fixture sends reading and writing to a temporary folder. The first and
 * last tests need no disk: they look at the text format and at stored paths made by hand.
 */
#include "game/board/map/path_data.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/services/local_file.h"
#include "engine/services/paths.h"
#include "game/board/map/stored_walks.h"
#include "tests/game/board/map/drawn_board.h"
#include "tests/temp_folder.h"

namespace {

// The folder is built before the constructor's body runs, so its path can be set there. Each test
// has a fixture of its own and so begins with a PathFiles that has read nothing.
class PathFilesTest : public testing::Test {
protected:
    PathFilesTest() { Paths::SetShipped(folder.path); }

    TempFolder folder;
    PathFiles files;
};

// Keeps only the last square of each walk, as a set, so a different way to the same square or
// another order makes no difference.
std::set<SquareIndex> Ends(const DrawnBoard& board, const StepTable& table, int steps) {
    std::set<SquareIndex> ends;
    for (const Walk* walk : table.Offers(board.graph, steps)) ends.insert(walk->back().square);
    return ends;
}

}  // namespace

TEST(PathData, InnerRecordsAreStoredAsTexts) {
    // Each inner record is written as a text inside its parent, so the quotes are escaped once
    // around Moveamount and once more around MasuId.
    const PathsByAmount paths{{16, {{7, {3, 7}}}}};
    const std::string text = MasuCaculateData().Set(paths).ToJson();
    EXPECT_EQ(text, R"({"AllMoveamountResult":["{\"Moveamount\":16,\"Paths\":)"
                    R"([\"{\\\"MasuId\\\":7,\\\"PathIds\\\":[3,7]}\"]}"]})");
    EXPECT_EQ(MasuCaculateData::Load(text), paths);
}

TEST_F(PathFilesTest, AGeneratedFileOffersWhatTheSearchOffers) {
    const DrawnBoard board{"abcd##e", "f g   h", "ijk###l", "E"};
    PathFiles::Write(PathFiles::Folder, 0, GeneratePaths(board.graph, board['a']));
    for (int steps = ShortestStoredWalk; steps <= LongestStoredWalk; ++steps) {
        const StoredPaths* paths = files.Find(0, steps);
        // Stops the test here, since the pointer is followed in the next line.
        ASSERT_TRUE(paths) << steps;
        const auto stored = StepsFromStoredPaths(board.graph, board['a'], *paths);
        ASSERT_TRUE(stored) << steps;
        EXPECT_EQ(Ends(board, *stored, steps), Ends(board, SearchSteps(board.graph, board['a'], steps), steps))
            << steps;
    }
}

TEST_F(PathFilesTest, WhatIsMissingShortOrDamagedGivesNothing) {
    const StoredPaths some{{1, {1}}};
    PathFiles::Write(PathFiles::Folder, 1, {{16, some}});
    // File 2 has 17 but does not begin with 16, and a lookup of 17 is expected to give nothing
    // too.
    PathFiles::Write(PathFiles::Folder, 2, {{17, some}, {18, some}});
    // File 3 breaks off in the middle of a record; file 4 is sound JSON but has a number where a
    // text belongs.
    ReplaceFile(folder.path / "PathData/3.dat", R"({"AllMoveamountResult":["{\"Move)");
    ReplaceFile(folder.path / "PathData/4.dat", R"({"AllMoveamountResult":[16]})");

    EXPECT_TRUE(files.Find(1, 16));
    for (const auto [square, steps] : {std::pair{0, 16}, {1, 17}, {1, 31}, {2, 16}, {2, 17}, {3, 16}, {4, 16}}) {
        EXPECT_FALSE(files.Find(square, steps)) << square << " " << steps;
    }
}

TEST_F(PathFilesTest, AFileIsReadOnceUntilTheNextStop) {
    PathFiles::Write(PathFiles::Folder, 1, {{16, {{1, {1}}}}, {17, {{2, {2}}}}});
    ASSERT_TRUE(files.Find(1, 16));
    // With the folder gone, 17 can come only from memory, so the lookup of 16 must have taken in
    // the whole file. After Clear there is nothing left to read.
    std::filesystem::remove_all(folder.path / "PathData");
    EXPECT_TRUE(files.Find(1, 17));
    files.Clear();
    EXPECT_FALSE(files.Find(1, 17));
}

TEST_F(PathFilesTest, ConvertingKeepsTheAmountsThatWereNotLookedUp) {
    const PathsByAmount whole{{16, {{1, {1}}}}, {17, {{2, {2}}}}, {18, {{3, {3}}}}};
    PathFiles::Write(PathFiles::Folder, 5, whole);
    // Only 17 is looked up before the conversion, yet 16 and 18 must be in the file afterwards.
    ASSERT_TRUE(files.Find(5, 17));
    files.ConvertDataToSimpleData();
    EXPECT_EQ(MasuCaculateData::Load(PathFiles::Read(5)), whole);
}

TEST(StoredWalks, BarredPathsArePassedOverAndForeignOnesSpoilTheFile) {
    const DrawnBoard board{"aBc", "def"};  // numbered 0 to 5
    // A path names its end and the squares walked after 'a'. {5, {1, 2, 5}} would be B, c, f, but
    // a walk cannot go on past the boss, so the way 3, 4, 5 is offered as "def". In {3, 5, 5} the
    // step from d to f is no link; that is passed over while f has another way, but spoils the
    // table when an end has no other, as with {3, 4, 2}.
    const struct {
        const char* what;
        StoredPaths paths;
        const char* offers;
    } cases[] = {
        {"round the boss", {{5, {1, 2, 5}}, {5, {3, 4, 5}}}, "def"},
        {"only past the boss", {{5, {1, 2, 5}}, {1, {3, 4, 1}}}, "deB"},
        {"ends at the first meeting", {{1, {1, 4, 1}}}, "B"},
        {"one of two leaps", {{5, {3, 5, 5}}, {5, {3, 4, 5}}}, "def"},
        {"a square has only a leap", {{5, {3, 4, 5}}, {2, {3, 4, 2}}}, "no table"},
        {"an unknown square", {{9, {3, 4, 9}}}, "no table"},
        {"nothing at all", {}, "no table"},
    };
    for (const auto& c : cases) {
        const auto table = StepsFromStoredPaths(board.graph, board['a'], c.paths);
        EXPECT_EQ(table ? board.Spell(table->Offers(board.graph, 3)) : "no table", c.offers) << c.what;
    }
}
