/*
 * Builds the whole course once, in the constructor, and then answers where a distance along it
 * lies in space. The road is a chain of arcs, each beginning where the last one ended; coins,
 * obstacles and scenery are kept only as a distance and an offset from its middle. LayRoad has to
 * run first, because the other two steps read the stretches and the goal that it sets.
 */
#include "story/drive/course.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace Story::Drive {
namespace {

struct Leg {
    int stretches, curve, slope;
    bool isBridge = false;
};

constexpr Leg legs[] = {{5, 0, 0},        {3, 1, 1},   {3, -2, 0}, {3, -1, -1}, {2, 0, 0},   {2, 2, 2},
                        {3, 2, 0, true},  {2, 0, -2},  {4, -3, 0}, {2, 0, 1},   {4, 3, 0},   {2, -1, 2, true},
                        {3, -1, 0, true}, {3, -2, -2}, {2, 0, 0},  {3, 3, 1},   {3, -2, -1}, {5, 0, 0}};
constexpr int stretchesBeyondGoal = 28;
constexpr float laneWidth = 2.6f;

// A stretch is an arc, and level at both ends.
Pose Along(const Stretch& stretch, float part, float aside) {
    const float turn = static_cast<float>(stretch.curve) * turnOfCurve * part;
    // The end of an arc is reached along its chord, which points halfway through the turn and is a
    // little shorter than the arc: 15.97 instead of 16 for a curve of 3. Without a turn the
    // quotient would be 0/0, hence the 1.
    const float chord = stretchLength * part * (turn == 0 ? 1 : std::sin(turn / 2) / (turn / 2));
    // A slope of 2 climbs 1.1 in all, half of it by the middle.
    const float rise = static_cast<float>(stretch.slope) * riseOfSlope * part * part * (3 - 2 * part);
    const auto& [from, heading] = stretch.start;
    return {{from.x + chord * std::sin(heading + turn / 2) + aside * std::cos(heading + turn), from.y + rise,
             from.z + chord * std::cos(heading + turn / 2) - aside * std::sin(heading + turn)},
            heading + turn};
}

}  // namespace

Course::Course() {
    LayRoad();
    ScatterCoinsAndObstacles();
    PlantScenery();
}

void Course::LayRoad() {
    const auto lay = [this](const Leg& leg) {
        for (int i = 0; i < leg.stretches; ++i) {
            const Pose start = Stretches.empty() ? Pose() : Along(Stretches.back(), 1, 0);
            Stretches.push_back({leg.curve, leg.slope, leg.isBridge, start});
        }
    };
    std::ranges::for_each(legs, lay);
    Start = 1.5f * stretchLength;
    Goal = static_cast<float>(Stretches.size()) * stretchLength;
    lay({stretchesBeyondGoal, 0, 0});
}

// Rows of coins, and beside each something in the way: whoever follows the coins gets through.
void Course::ScatterCoinsAndObstacles() {
    constexpr float rowLength = 44;
    std::minstd_rand random;  // the same course every time
    int lane = 0;
    for (float distance = Start + 36; distance < Goal - rowLength; distance += rowLength) {
        for (int coin = 0; coin < 4; ++coin) {
            Things.push_back(
                {Thing::Coin, distance + 5 * static_cast<float>(coin), laneWidth * static_cast<float>(lane)});
        }
        // From the middle the coins go to either side, from a side always back to the middle, so
        // they never jump two lanes.
        const int next = lane != 0 ? 0 : random() % 2 == 0 ? -1 : 1;
        const auto kind = StretchAt(distance).isBridge || random() % 3 == 0 ? Thing::Barrel : Thing::Sheep;
        // This one stands in the old lane, 2 before the next row begins: after coins in the middle
        // at 60 to 75 it is at 102, and the next coins start at 104 to one side.
        Things.push_back({kind, distance + rowLength - 2, laneWidth * static_cast<float>(lane)});
        Things.push_back({Thing::Sheep, distance + 12, laneWidth * static_cast<float>(lane == 0 ? -next : -lane)});
        lane = next;
    }
}

void Course::PlantScenery() {
    constexpr Thing::Kind ashore[] = {Thing::Pine, Thing::Pine, Thing::Rowan, Thing::Bush, Thing::Haystack};
    constexpr Thing::Kind afloat[] = {Thing::Boat, Thing::Buoy, Thing::Stack};
    std::minstd_rand random;
    const auto upTo = [&](unsigned most) { return static_cast<float>(random() % (most + 1)); };
    for (size_t i = 0; i < Stretches.size(); ++i) {
        const float distance = static_cast<float>(i) * stretchLength, side = i % 2 == 0 ? 1 : -1;
        Things.push_back({Thing::Lamp, distance, side * (halfRoad + 0.3f)});
        if (i % 3 == 0) Things.push_back({afloat[random() % std::size(afloat)], distance, side * (22 + upTo(30))});
        if (Stretches[i].isBridge) continue;
        Things.push_back({ashore[random() % std::size(ashore)], distance + 2 + upTo(5), -side * (7 + upTo(2))});
        Things.push_back({ashore[random() % std::size(ashore)], distance + 9 + upTo(5), side * (7 + upTo(2))});
    }
    Things.push_back({Thing::Gate, Goal, 0});
    Things.push_back({Thing::Lighthouse, Goal + 85, -10});
}

const Stretch& Course::StretchAt(float distance) const {
    const float last = static_cast<float>(Stretches.size() - 1);
    // Clamped before the conversion, since a negative float has no valid size_t.
    return Stretches[static_cast<size_t>(std::clamp(distance / stretchLength, 0.0f, last))];
}

Pose Course::At(float distance, float aside) const {
    const Stretch& stretch = StretchAt(distance);
    // At 40 this is stretch 2, part 0.5. Beyond either end the part leaves 0 to 1, and as the
    // first and last stretches are straight and level, the road simply runs on.
    return Along(stretch, distance / stretchLength - static_cast<float>(&stretch - Stretches.data()), aside);
}

int Course::CountCoins() const { return static_cast<int>(std::ranges::count(Things, Thing::Coin, &Thing::kind)); }

}  // namespace Story::Drive
