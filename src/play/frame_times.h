// How long frames take: real time from one to the next, each drawn and finished.
#pragma once

#include <string>

// Runs the game for a while and tells the median and the worst frame, each with its parts: what the game did, the calls
// that draw, and what was left to be done for the picture after them.
std::string MeasureFrames(double seconds);
