// The game's log by levels, written to the program's log.
#pragma once

#include "engine/services/log.h"

#include <source_location>
#include <type_traits>

namespace Game {

// Filters messages by a level shared across the program, formats them and passes them to the log's
// channels. Trace, Info, Warn and Error are shorthands that end in Write, where a message is
// dropped before it is formatted. Assert stands apart: it throws, whatever the level.
class Logger {
    // A text alone is logged as it stands, braces included.
    template <class... Args>
    using Format = std::conditional_t<sizeof...(Args) == 0, std::string_view, fmt::format_string<Args...>>;

public:
    // The order counts, since Write compares levels with "<".
    enum class LogLevel { Trace, Info, Warn, Error, Fatal };
    static inline LogLevel Level = LogLevel::Info;  // lower ones are dropped

    template <class... Args>
    static void Write(LogLevel level, Format<Args...> format, Args&&... args) {
        if (level < Level) return;
        const auto channel = level == LogLevel::Error  ? Log::Level::Error
                             : level == LogLevel::Warn ? Log::Level::Warning
                                                       : Log::Level::Info;
        // Decided at compile time, because without arguments the format is a plain string_view; a
        // text such as "{x}" then passes unparsed.
        if constexpr (sizeof...(Args) == 0) {
            Log::Write(channel, format);
        } else {
            Log::Write(channel, fmt::format(format, std::forward<Args>(args)...));
        }
    }
    template <class... Args>
    static void Trace(Format<Args...> format, Args&&... args) {
        Write(LogLevel::Trace, format, std::forward<Args>(args)...);
    }
    template <class... Args>
    static void Info(Format<Args...> format, Args&&... args) {
        Write(LogLevel::Info, format, std::forward<Args>(args)...);
    }
    template <class... Args>
    static void Warn(Format<Args...> format, Args&&... args) {
        Write(LogLevel::Warn, format, std::forward<Args>(args)...);
    }
    template <class... Args>
    static void Error(Format<Args...> format, Args&&... args) {
        Write(LogLevel::Error, format, std::forward<Args>(args)...);
    }

    // The default is evaluated at the call, so the error names the function that called Assert.
    static void Assert(bool mustTrue, std::source_location where = std::source_location::current()) {
        if (!mustTrue) throw std::runtime_error(fmt::format("Assert Failed in {}", where.function_name()));
    }
};

}  // namespace Game
