// How much memory the program has.
#pragma once

#include <unistd.h>

#include <cstddef>
#include <fstream>

inline size_t ResidentBytes() {
    size_t allPages = 0, residentPages = 0;
    std::ifstream("/proc/self/statm") >> allPages >> residentPages;
    return residentPages * static_cast<size_t>(sysconf(_SC_PAGESIZE));
}
