/*
 * Moves the cart by one frame at a time. Step turns the wheel into speed and place, pushes the
 * cart back between the railings, and only then looks for things within reach, so that they are
 * met where the cart really ends up. What happened is returned for this frame alone, while totals
 * and moments stay in the fields.
 */
#include "story/drive/ride.h"

#include <algorithm>
#include <cmath>

#include "story/frame.h"

namespace Story::Drive {
namespace {

constexpr float frameSeconds = 1 / framesPerSecond;
constexpr float pull = 12, brake = 16;  // speed gained and lost in a second
constexpr float speedAfterBump = 9, speedAtRailing = 17;
constexpr float halfCart = 1.1f, reach = 1.35f;
constexpr int spiltByBump = 2;

}  // namespace

Ride::Happenings Ride::Step(float wheel) {
    Now += frameSeconds;
    Roll(HasArrived() ? std::clamp(-Aside / 2, -1.0f, 1.0f) : wheel);
    Happenings happenings;
    if (ScrapesRailing()) {
        happenings.beganToScrape = Now - LastScrape > 0.3f;
        LastScrape = Now;
    }
    Meet(happenings);
    return happenings;
}

void Ride::Roll(float wheel) {
    Speed = std::clamp(Speed + (HasArrived() ? -brake : pull) * frameSeconds, 0.0f, topSpeed);
    Steering += (wheel - Steering) * 0.2f;
    const float pace = Speed / topSpeed;
    // A curve of 3 at full speed pushes 2.4 a second to the left, against 9 from a fully turned
    // wheel.
    const float outwards = -0.8f * static_cast<float>(course.StretchAt(Distance).curve) * pace * pace;
    Aside += (9 * Steering * std::sqrt(pace) + outwards) * frameSeconds;
    Distance += Speed * frameSeconds;
}

bool Ride::ScrapesRailing() {
    constexpr float room = halfRoad - halfCart;
    if (std::abs(Aside) <= room) return false;
    Aside = std::clamp(Aside, -room, room);
    // Before the goal Roll adds the pull in each frame, so it is taken off again here along with
    // the brake.
    if (Speed > speedAtRailing) Speed -= (pull + brake) * frameSeconds;
    return true;
}

void Ride::Meet(Happenings& happenings) {
    for (size_t i = 0; i < course.Things.size(); ++i) {
        const Thing& thing = course.Things[i];
        if (std::abs(thing.distance - Distance) > reach || std::abs(thing.aside - Aside) > reach) continue;
        if (thing.kind != Thing::Coin && !thing.IsInTheWay()) continue;
        // A thing counts at its first touch only, and spilt coins cannot be gathered again.
        if (!Met.emplace(i, Now).second) continue;
        if (thing.kind == Thing::Coin) {
            ++Coins;
            happenings.gathered = true;
            continue;
        }
        ++Bumps;
        Coins = std::max(Coins - spiltByBump, 0);
        Speed = std::min(Speed, speedAfterBump);
        LastBump = Now;
        happenings.bumped = true;
    }
}

int Ride::Stars() const {
    // Of 72 coins, 62 make 86 percent and three stars, 36 make 50 and two.
    const int percent = 100 * Coins / course.CountCoins();
    return percent >= 85 ? 3 : percent >= 50 ? 2 : 1;
}

}  // namespace Story::Drive
