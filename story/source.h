// How all sources of the story library are written: one entry a line, with its texts on indented lines below it.
//
//     line runa
//         ja 最後の船だね。
//         en You are the last boat.
//         zh 你是最後一艘船。
//
// A language that comes again adds a row to its text. "#" at the beginning of a line makes it a comment.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Story {

constexpr std::string_view languages[] = {"ja", "en", "zh"};
using Texts = std::array<std::string, std::size(languages)>;

struct Entry {
    int line = 0;
    std::vector<std::string> words;  // one at least
    Texts texts;

    bool HasTexts() const { return texts != Texts(); }
};

struct SourceError : std::runtime_error {
    SourceError(const std::string& file, int line, std::string reason);

    const int line;
    const std::string reason;  // without the place
};

std::vector<Entry> ReadEntries(std::string_view text, const std::string& file);

// The whole word must be a number in the type's range.
template <class T>
std::optional<T> ReadNumber(std::string_view word);

// A number for a name that stays the same from run to run.
int32_t NumberOf(std::string_view name);

}  // namespace Story
