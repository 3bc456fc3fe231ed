// Which parts of a picture are solid, and which have anything to show at all. The game draws no others, and nothing
// that lies below solid ones.
#pragma once

#include "engine/data.h"
#include "engine/draw/picture.h"

// Fields of a sprite.
Data CoverageOf(const Picture& picture);
