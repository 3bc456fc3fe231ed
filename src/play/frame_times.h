// How long frames take: real time from one to the next, each drawn and finished.
#pragma once

#include <string>

// Runs the game for a while and tells the median, the worst and the busiest frame, each with the part that took
// longest. What the main thread was busy for tells something on a machine that has more to do, too.
std::string MeasureFrames(double seconds);

// How long the processor is busy with a frame, all threads together, and how long if each picture were drawn whole. The
// game goes on for that many seconds by the virtual clock.
std::string CompareWaysToDraw(double seconds);
