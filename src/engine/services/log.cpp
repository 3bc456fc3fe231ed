/*
 * Hands each line to one replaceable sink while holding a lock. KeepInFile wraps the sink of that
 * moment in one that also writes to a file, so a later SetSink takes away both.
 */
#include "engine/services/log.h"

#include <cstdio>
#include <mutex>
#include <utility>

namespace Log {
namespace {

constexpr long largestFile = 16 << 20;  // an error in every frame shall not fill the disk

void Print(std::FILE* to, Level level, std::string_view line) {
    // In the order of Level, whose value is the index.
    static const char* const marks[] = {"", "warning: ", "error: "};
    std::fprintf(to, "%s%.*s\n", marks[static_cast<int>(level)], static_cast<int>(line.size()), line.data());
}

std::recursive_mutex mutex;  // worker threads log too, and a sink may log
Sink currentSink = [](Level level, std::string_view line) { Print(stderr, level, line); };

}  // namespace

void Write(Level level, std::string_view line) {
    std::lock_guard lock(mutex);
    currentSink(level, line);
}

Sink SetSink(Sink sink) {
    std::lock_guard lock(mutex);
    return std::exchange(currentSink, std::move(sink));
}

void KeepInFile(const std::string& file, Level leastOnTerminal) {
    // Must come before the opening, which empties the file. In a first run there is nothing to
    // rename, and the failure is ignored.
    std::rename(file.c_str(), (file + ".old").c_str());
    std::FILE* const kept = std::fopen(file.c_str(), "we");  // stays open
    std::lock_guard lock(mutex);
    currentSink = [kept, leastOnTerminal, terminal = currentSink](Level level, std::string_view line) {
        if (level >= leastOnTerminal) terminal(level, line);
        // Asked before the line is written, so the last one may reach past the limit.
        if (!kept || std::ftell(kept) > largestFile) return;
        Print(kept, level, line);
        std::fflush(kept);
    };
}

}  // namespace Log
