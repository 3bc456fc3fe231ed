// For scripts that look for leaks.
#include <malloc.h>

#include "core/debug_command.h"
#include "engine/services/log.h"
#include "engine/services/memory.h"

namespace {

// What the program has from the system, and what of its heap is in use. Only the second falls when something is freed.
const DebugCommand memory("memory", [] {
    const auto heap = mallinfo2();
    Log::Info("memory: {} MB resident, {} MB in use", ResidentBytes() >> 20, (heap.uordblks + heap.hblkhd) >> 20);
});

}  // namespace
