/*
 * Keeps what lies near the press, orders it from right to left and gives each entry a side by its
 * place, or one common side when the press is near an edge.
 */
#include "native/render/views/observation_layout.h"

#include <algorithm>

std::vector<ListedObservation> ObservationsAround(Vector2 press, float edge, std::vector<ObservationInfo> all) {
    using enum ObservationInfoParam::Kind;
    constexpr float radius = 240, edgeMargin = 400;
    for (ObservationInfo& info : all) info.distance = glm::distance(Vector2(info.x, info.y), press);
    std::erase_if(all, [](const ObservationInfo& info) { return !(info.distance <= radius); });
    std::ranges::sort(all, std::greater(), &ObservationInfo::x);
    all.resize(std::min(all.size(), static_cast<size_t>(Num)));

    // With edge 1000, a press at x 700 gives LeftUp to all, as 700 + 400 > 1000. Farther in, two
    // entries get RightUp and LeftUp, three get RightUp, RightDown and LeftDown.
    const auto directionOf = [&](size_t place) {
        if (press.x > 0 && press.x + edgeMargin > edge) return LeftUp;
        if (press.x < 0 && press.x - edgeMargin < -edge) return RightUp;
        return all.size() == 2 && place == 1 ? LeftUp : static_cast<ObservationInfoParam::Kind>(place);
    };
    std::vector<ListedObservation> listed;
    for (size_t place = 0; place < all.size(); ++place) listed.push_back({all[place], directionOf(place)});
    return listed;
}
