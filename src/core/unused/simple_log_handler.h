// Stands in front of the log's sink and makes one plain line of every message, for a sink that reads by lines:
//
//     Log::SetSink(SimpleLogHandler(formerSink));
#pragma once

#include "core/util/text.h"
#include "engine/objects/promise.h"
#include "engine/services/log.h"

struct SimpleLog {
    static inline std::function<void(const std::string& line)> simple_log = [](const std::string&) {};
};

class SimpleLogHandler {
public:
    static inline bool Enable = true;  // else everything passes through

    explicit SimpleLogHandler(Log::Sink original) : origHandler(std::move(original)) {}

    void operator()(Log::Level level, std::string_view message) const { LogFormat(level, message); }

    void LogFormat(Log::Level level, std::string_view message) const {
        if (!Enable) return PassOn(level, message);
        const char* kind = level == Log::Level::Error ? "Error" : level == Log::Level::Warning ? "Warning" : "Log";
        SimpleLog::simple_log(fmt::format("{}:{}\n", kind, Replace(std::string(message), "\n", " | ")));
    }
    void LogException(std::exception_ptr error) const {
        if (!Enable) return PassOn(Log::Level::Error, MessageOf(error));
        SimpleLog::simple_log(fmt::format("Exception:{}\n", MessageOf(error)));
    }

private:
    void PassOn(Log::Level level, std::string_view message) const {
        if (origHandler) origHandler(level, message);
    }

    Log::Sink origHandler;
};
