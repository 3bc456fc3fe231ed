// Our prints have few colours: with a palette they take a third of the room.
#pragma once

#include <string>
#include <string_view>

#include "engine/draw/picture.h"

// The colours that the drawing names most often stay exactly as they are. A picture that 256 colours can't show well
// keeps all of its own.
std::string WritePalettePng(const Picture& picture, std::string_view svg);
