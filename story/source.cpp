/*
 * Splits a source text into entries and turns words into numbers. ReadEntries walks the text once:
 * a line without indent opens an entry, and an indented one adds to the texts of the latest entry,
 * so the order of lines matters. A second pass checks that an entry with texts has one in each
 * language. What breaks these rules is thrown as a SourceError with file and line.
 */
#include "story/source.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

namespace Story {
namespace {

constexpr std::string_view blanks = " \t\r";

std::string_view TakeWord(std::string_view& text) {
    const auto word = text.substr(0, text.find_first_of(blanks));
    text.remove_prefix(word.size());
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    return word;
}

}  // namespace

// The base class is initialised first, so it formats the reason before that is moved into the
// member.
SourceError::SourceError(const std::string& file, int line, std::string reason)
    : std::runtime_error(fmt::format("{}, line {}: {}", file, line, reason)), line(line), reason(std::move(reason)) {}

std::vector<Entry> ReadEntries(std::string_view text, const std::string& file) {
    std::vector<Entry> entries;
    for (int number = 1; !text.empty(); ++number) {
        std::string_view line = text.substr(0, text.find('\n'));
        text.remove_prefix(std::min(line.size() + 1, text.size()));
        line = line.substr(0, line.find_last_not_of(blanks) + 1);  // an empty line has no last letter
        const size_t indent = line.find_first_not_of(blanks);
        if (indent == line.npos || line[indent] == '#') continue;
        line.remove_prefix(indent);

        if (indent == 0) {
            Entry& entry = entries.emplace_back();
            entry.line = number;
            while (!line.empty()) entry.words.emplace_back(TakeWord(line));
            continue;
        }
        const auto language = std::ranges::find(languages, TakeWord(line)) - std::begin(languages);
        if (entries.empty())
            throw SourceError(file, number, "an indented line belongs to the line above, and there is none");
        if (language == std::ssize(languages)) throw SourceError(file, number, "a text begins with ja, en or zh");
        if (line.find_first_of("<>") != line.npos) throw SourceError(file, number, "a text can't hold < or >");
        std::string& whole = entries.back().texts[static_cast<size_t>(language)];
        // A language word with nothing after it adds an empty row, except at the start, where the
        // text just stays empty.
        if (!whole.empty()) whole += '\n';
        whole += line;
    }
    for (const Entry& entry : entries) {
        // With a text for ja alone, missing is 1 and the error names en, at the entry's own line.
        const auto missing = std::ranges::find(entry.texts, "") - entry.texts.begin();
        if (entry.HasTexts() && missing < std::ssize(entry.texts)) {
            throw SourceError(file, entry.line, fmt::format("there is no text for {}", languages[missing]));
        }
    }
    return entries;
}

template <class T>
std::optional<T> ReadNumber(std::string_view word) {
    T value{};
    // The end must be reached as well: "12x" stops at the x and gives no number, just like a value
    // out of range.
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
    if (error != std::errc() || end != word.data() + word.size()) return std::nullopt;
    return value;
}

template std::optional<int> ReadNumber(std::string_view);
template std::optional<float> ReadNumber(std::string_view);

int32_t NumberOf(std::string_view name) {
    uint32_t hash = 2166136261;
    // 32-bit FNV-1a, which relies on unsigned wrapping. The cast makes bytes above 127 count the
    // same whether char is signed or not.
    for (const char letter : name) hash = (hash ^ static_cast<uint8_t>(letter)) * 16777619;
    return static_cast<int32_t>(hash);
}

}  // namespace Story
