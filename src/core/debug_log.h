// What all parts of the game say to the developer's on-screen log. The debug menu shows it; without one it is silent.
#pragma once

#include <fmt/format.h>

#include <functional>
#include <string>

class DebugLog {
public:
    static inline std::function<void(const std::string&)> Show;

    template <class... Args>
    static void Put(fmt::format_string<Args...> format, Args&&... args) {
        if (Show) Show(fmt::format(format, std::forward<Args>(args)...));
    }
};
