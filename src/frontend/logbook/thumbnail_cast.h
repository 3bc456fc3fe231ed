// Who of an event's people fit into its preview, and where they stand.
#pragma once

#include "game/training/events/event_thumbnail.h"

using ThumbnailCast = std::vector<EventThumbnail::Character>;

// Up to the first who stands where an earlier one does: from there on the rows tell of a later moment.
ThumbnailCast FirstScene(const ThumbnailCast& characters);

// A balanced group of at most three, or nobody; of a crowd only the person whose page is open.
// By their places, so from left to right.
std::map<int, EventThumbnail::Character> GetThumbnailPosData(const ThumbnailCast& characterData,
                                                             const std::string& focusSpriteId);
