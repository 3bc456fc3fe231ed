// Plays a tune out of its file on one of the device's sources. Whole, it would take a hundred times the memory.
#pragma once

#include "engine/sound/sound_file.h"

#include <vector>

class SoundStream {
public:
    SoundStream(AssetBytes file, unsigned source, int from);  // from a sample
    ~SoundStream();                                           // after its source

    void Feed(bool loops);                       // often: it has two seconds in store
    bool HasEnded() const { return isReadOut; }  // and what was read plays on
    int Position() const;

    const double beganAt;  // real time

private:
    bool Fill(unsigned buffer, bool loops);

    SoundFile file;
    const unsigned source;
    std::vector<unsigned> buffers, idle;
    std::vector<std::int16_t> part;  // a tenth of a second
    std::int64_t first;              // sample with which the source's store begins, counted on through the loops
    bool isReadOut = false;
};
