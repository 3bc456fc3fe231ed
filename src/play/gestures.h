// What a player's hands do, through the ordinary input path. Frames pass meanwhile.
#pragma once

#include <string>

#include "engine/objects/math.h"

namespace Gestures {

void Sleep(double seconds);
void Drag(Vector2 from, Vector2 by, double secondsHeld = 0);  // pixels
inline void Tap(Vector2 place) { Drag(place, Vector2(0)); }
void Press(const std::string& keyOrButton, double seconds = 0);
void Window(const std::string& deed);  // "close", "hide", "show", or another size: "1280x720"

}  // namespace Gestures
