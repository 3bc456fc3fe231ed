// The causeway along which the soup is driven to the lighthouse, and what stands on and beside it.
#pragma once

#include <vector>

namespace Story::Drive {

struct Point {
    float x = 0, y = 0, z = 0;  // right, up, ahead
};

struct Pose {
    Point at;
    float heading = 0;  // radians to the right
};

// The game has the stretches ready-made; sample/assets/drive.py makes them with the same measures.
constexpr float stretchLength = 16, turnOfCurve = 0.07f, riseOfSlope = 0.55f;
constexpr float halfRoad = 4.4f, seaLevel = -1.6f;

struct Stretch {
    int curve = 0;  // -3 to 3
    int slope = 0;  // -2 to 2
    bool isBridge = false;
    Pose start;
};

struct Thing {
    enum Kind { Coin, Sheep, Barrel, Gate, Pine, Rowan, Bush, Lamp, Haystack, Boat, Buoy, Stack, Lighthouse };

    Kind kind = Coin;
    float distance = 0, aside = 0;  // along the road, and to the right of its middle

    bool IsInTheWay() const { return kind == Sheep || kind == Barrel; }
};

class Course {
public:
    Course();

    const Stretch& StretchAt(float distance) const;  // the first and the last go on for ever
    Pose At(float distance, float aside = 0) const;
    int CountCoins() const;

    std::vector<Stretch> Stretches;  // they go on beyond the goal, as far as one sees
    std::vector<Thing> Things;
    float Start = 0, Goal = 0;

private:
    void LayRoad();
    void ScatterCoinsAndObstacles();
    void PlantScenery();
};

}  // namespace Story::Drive
