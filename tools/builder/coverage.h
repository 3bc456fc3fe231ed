// Which parts of a picture are solid, and which have anything to show at all. The game draws no others, and nothing
// that lies below solid ones.
#pragma once

#include "engine/draw/picture.h"
#include "engine/objects/data.h"

// Fields of a sprite.
Data CoverageOf(const Picture& picture);
