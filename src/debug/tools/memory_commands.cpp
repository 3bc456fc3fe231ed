// For scripts that look for leaks.
#include <malloc.h>

#include "content/cache/resource_cache.h"
#include "core/debug_command.h"
#include "engine/services/log.h"
#include "engine/services/memory.h"

namespace {

// What the program has from the system, and what of its heap is in use. Only the second falls when something is freed,
// such as what was only kept because it may come again.
const DebugCommand memory("memory", [] {
    ResourceCache::ReleaseAll(0);
    const auto heap = mallinfo2();
    Log::Info("memory: {} MB resident, {} MB in use", ResidentBytes() >> 20, (heap.uordblks + heap.hblkhd) >> 20);
});

}  // namespace
