#include "engine/services/log.h"

#include <cstdio>
#include <mutex>
#include <utility>

namespace Log {
namespace {

void WriteToStandardError(Level level, std::string_view line) {
    static const char* const marks[] = {"", "warning: ", "error: "};
    std::fprintf(stderr, "%s%.*s\n", marks[static_cast<int>(level)], static_cast<int>(line.size()), line.data());
}

std::recursive_mutex mutex;  // worker threads log too, and a sink may log
Sink currentSink = WriteToStandardError;

}  // namespace

void Write(Level level, std::string_view line) {
    std::lock_guard lock(mutex);
    currentSink(level, line);
}

Sink SetSink(Sink sink) {
    std::lock_guard lock(mutex);
    return std::exchange(currentSink, std::move(sink));
}

}  // namespace Log
