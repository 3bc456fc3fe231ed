// Played scripts: text files that play the real program on the virtual clock, line by line, through the ordinary input
// path. docs/playing.md lists their commands.
#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/object.h"

class Script {
public:
    // Debug commands by name, for `run`; false for an unknown one.
    static inline std::function<bool(const std::string& name)> RunCommand;

    // Raises an error for a line that is no command.
    explicit Script(const std::filesystem::path& file);

    // Plays everything; false, after a report, when a line did not hold or the log has an error that no line asked for.
    bool Play();
    bool HasEndedWell() const;  // also the program, whose end may have brought errors of its own

private:
    struct Line {
        std::string file;
        int number;
        std::string text;
    };

    void Read(const std::filesystem::path& file, int depth);
    void PlayLines(size_t from, size_t to);
    void PlayUntilMishap(std::string_view place, size_t from, size_t to);
    size_t EndOf(size_t until) const;
    void Report(const Line& line, const std::string& reason) const;

    std::vector<Line> lines;
    size_t current = 0;
};
