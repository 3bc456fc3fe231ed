// What the game finds in the library.
#include "story/mode.h"

#define ENTRY extern "C" [[gnu::visibility("default")]]

// Runs the library for its whole life on the calling thread. Buffer and callback carry the batches of both sides.
ENTRY int32_t DllTest(char* buf, int32_t bufLen, Story::Link::Send sendCallback, void* /*spriteListMem*/) {
    Story::Link::IsPaused = false;
    Story::RunLibrary({buf, static_cast<size_t>(bufLen)}, sendCallback);
    return 0;
}

// Called on the game's own thread.
ENTRY void OnApplicationPause(int32_t pause) { Story::Link::IsPaused = pause != 0; }
