// Which things the overlay of the investigation view lists for a long press, and on which side.
#pragma once

#include "native/render/views/observation_info_param.h"

struct ListedObservation {
    ObservationInfo info;
    ObservationInfoParam::Kind direction;
};

// All places are in the view's own space, which reaches from `-edge` to `edge`. At most four, from right to left.
std::vector<ListedObservation> ObservationsAround(Vector2 press, float edge, std::vector<ObservationInfo> all);
