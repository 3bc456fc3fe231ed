// The program's log: three channels, one sink that can be replaced.
#pragma once

#include <fmt/format.h>

#include <functional>
#include <string>
#include <string_view>

namespace Log {

enum class Level { Info, Warning, Error };

// Receives every line; the standard sink writes to standard error.
using Sink = std::function<void(Level, std::string_view)>;

void Write(Level level, std::string_view line);
Sink SetSink(Sink sink);  // gives back the former one

// From now on every line goes to the file as well, and those below the level only there. The file of the run before
// stays beside it.
void KeepInFile(const std::string& file, Level leastOnTerminal);

inline void Info(std::string_view line) { Write(Level::Info, line); }
inline void Warning(std::string_view line) { Write(Level::Warning, line); }
inline void Error(std::string_view line) { Write(Level::Error, line); }

template <class... Args>
void Info(fmt::format_string<Args...> format, Args&&... args)
    requires(sizeof...(Args) > 0)
{
    Write(Level::Info, fmt::format(format, std::forward<Args>(args)...));
}
template <class... Args>
void Warning(fmt::format_string<Args...> format, Args&&... args)
    requires(sizeof...(Args) > 0)
{
    Write(Level::Warning, fmt::format(format, std::forward<Args>(args)...));
}
template <class... Args>
void Error(fmt::format_string<Args...> format, Args&&... args)
    requires(sizeof...(Args) > 0)
{
    Write(Level::Error, fmt::format(format, std::forward<Args>(args)...));
}

}  // namespace Log
