/*
 * Checks which figures of a scene a thumbnail shows, and where, depending on their positions and
 * on a figure in focus. StandingAt turns a list of positions into a cast whose ids follow the
 * order a, b, c, d. Each case runs that cast through FirstScene and GetThumbnailPosData and
 * compares the result as a map from position to id.
 */
#include "frontend/logbook/thumbnail_cast.h"

#include <gtest/gtest.h>

namespace {

constexpr int a = 10, b = 30, c = 130, d = 170;
using Places = std::map<int, int>;  // who stands there

ThumbnailCast StandingAt(const std::vector<int>& places) {
    constexpr int ids[] = {a, b, c, d};
    ThumbnailCast cast;
    // The size before the insertion picks the id, so a case can have at most four places.
    for (const int x : places) cast.push_back({.Id = ids[cast.size()], .PosX = x});
    return cast;
}

// The focus is an id as text: "10" is a and "170" is d. It decides only some of the cases: with
// four figures, d is moved to the middle, while "7", which nobody has, shows no one.
TEST(ThumbnailCast, ShowsOnlyBalancedGroups) {
    const struct {
        std::vector<int> places;
        const char* focus;
        Places shown;
    } cases[] = {
        {{}, "10", {}},
        {{25}, "10", {{25, a}}},
        {{-40, 40}, "10", {{-40, a}, {40, b}}},
        {{-40, 30}, "10", {}},
        {{-40, 0}, "10", {{0, b}}},
        {{-50, 0, 50}, "10", {{-50, a}, {0, b}, {50, c}}},
        {{-50, 0, 30}, "10", {{0, b}}},
        {{-50, 20, 50}, "10", {{-50, a}, {50, c}}},
        {{10, -20, 20}, "10", {{-20, b}, {20, c}}},
        {{10, 20, 30}, "10", {}},
        {{-60, -20, 20, 60}, "170", {{0, d}}},
        {{-60, -20, 20, 60}, "7", {}},
        {{-40, 40, -40, 0}, "170", {{-40, a}, {40, b}}},  // the third takes the first one's place
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(testing::PrintToString(test.places));
        Places shown;
        for (const auto& [x, who] : GetThumbnailPosData(FirstScene(StandingAt(test.places)), test.focus)) {
            shown[x] = who.Id;
        }
        EXPECT_EQ(shown, test.shown);
    }
}

}  // namespace
