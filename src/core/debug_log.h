// What all parts of the game say to the developer. It goes to the program's log, and to the windows of the debug menu
// when there is one.
#pragma once

#include <functional>
#include <string>

#include "engine/services/log.h"

class DebugLog {
public:
    // How the debug menu shows a line.
    static inline std::function<void(const std::string& line)> Show, ShowPassing;
    static inline std::function<void()> Empty;

    // Stays on the screen until somebody clears it.
    template <class... Args>
    static void Put(fmt::format_string<Args...> format, Args&&... args) {
        Write(Show, fmt::format(format, std::forward<Args>(args)...));
    }
    // One of many lines, for a small window that empties itself.
    template <class... Args>
    static void PutPassing(fmt::format_string<Args...> format, Args&&... args) {
        Write(ShowPassing, fmt::format(format, std::forward<Args>(args)...));
    }
    static void Clear() {
        if (Empty) Empty();
    }

private:
    static void Write(const std::function<void(const std::string&)>& show, const std::string& line) {
        Log::Write(Log::Level::Info, line);
        if (show) show(line);
    }
};
