// When pictures are due, so that each stays on the display as long as the others.
#pragma once

#include <algorithm>

class Pace {
public:
    // Of the display for each picture: as many as come nearest to the wanted rate, the fewer when two do.
    static int Refreshes(int displayRate, int wantedRate) {
        if (wantedRate <= 0) return 1;
        return std::max((2 * displayRate + wantedRate - 1) / (2 * wantedRate), 1);
    }

    // All in seconds. One that is late is shown at once, and the next counts from there.
    double NextPicture(double now, double length) { return last = std::max(last + length, now); }

private:
    double last = 0;
};
