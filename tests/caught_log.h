// Keeps what is logged while it lives, in place of printing it. Warnings begin with "warning: ", errors with "error: ".
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/services/log.h"

class CaughtLog {
public:
    using Lines = std::vector<std::string>;

    explicit CaughtLog(Log::Level least = Log::Level::Warning) : least(least) {}
    ~CaughtLog() { Log::SetSink(former); }

    Lines Take() { return std::exchange(lines, {}); }  // since the last time

private:
    const Log::Level least;
    Lines lines;
    const Log::Sink former = Log::SetSink([this](Log::Level level, std::string_view line) {
        const char* const mark = level == Log::Level::Error     ? "error: "
                                 : level == Log::Level::Warning ? "warning: "
                                                                : "";
        if (level >= least) lines.push_back(mark + std::string(line));
    });
};
