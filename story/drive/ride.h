// The rules of the drive: the cart rolls by itself, and the player steers it to the coins and round what is in the way.
#pragma once

#include <map>

#include "story/drive/course.h"

namespace Story::Drive {

constexpr float topSpeed = 30;

class Ride {
public:
    struct Happenings {
        bool gathered = false, bumped = false, beganToScrape = false;
    };

    explicit Ride(const Course& course) : Distance(course.Start), course(course) {}

    Happenings Step(float wheel);  // one frame; the wheel is turned from -1, left, to 1
    bool HasArrived() const { return Distance >= course.Goal; }
    int Stars() const;  // one to three

    float Distance, Aside = 0, Speed = 0;
    float Steering = 0;  // follows the wheel
    int Coins = 0, Bumps = 0;

    // Moments are seconds of the ride.
    float Now = 0, LastBump = -10, LastScrape = -10;
    std::map<size_t, float> Met;  // the things that the cart has met, by their number in the course

private:
    void Roll(float wheel);
    bool ScrapesRailing();
    void Meet(Happenings& happenings);

    const Course& course;
};

}  // namespace Story::Drive
