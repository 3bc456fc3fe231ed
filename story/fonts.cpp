/*
 * Parses the text of letter measures into one map for each font and one map of stretches for each
 * language, then looks letters up in them. Read fills the maps and stops with a SourceError at the
 * first line that it can't use. Of hands out a Typeface that only points into the maps, so a font
 * has to be read before its Typeface is asked for. Letters without a measure get an estimate.
 */
#include "story/fonts.h"

#include <charconv>

#include "story/source.h"

namespace Story {
namespace {

constexpr size_t chinese = 2;

// Without `end` it takes the whole text, and the min keeps the removal within what is left.
std::string_view TakeUpTo(char end, std::string_view& text) {
    const std::string_view taken = text.substr(0, text.find(end));
    text.remove_prefix(std::min(taken.size() + 1, text.size()));
    return taken;
}

// The whole word has to be the number: "12x" fails, and so does the empty word between two spaces.
template <class Number>
bool TakeNumber(std::string_view& line, Number& number) {
    const std::string_view word = TakeUpTo(' ', line);
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    return error == std::errc() && end == word.data() + word.size();
}

// Whether the line consists of just these.
bool ReadNumbers(std::string_view line, auto&... numbers) { return (TakeNumber(line, numbers) && ...) && line.empty(); }

}  // namespace

Measure Typeface::Of(int32_t code) const {
    if (measures) {
        if (const auto found = measures->find(code); found != measures->end()) return found->second;
    }
    return IsWide(code) ? Measure{} : Measure{.advance = 0.55f, .width = 0.55f};
}

Measure Typeface::InTextList(int32_t code) const {
    const Measure whole = Of(code);
    const auto stretch = stretches->find(code);
    if (stretch == stretches->end()) return whole;
    // Dividing makes up for the game's scaling, about the same centre: a factor of 0.6 turns
    // height 1 and bottom -0.12 into 1.667 and -0.453.
    const float width = whole.width / stretch->second.x, height = whole.height / stretch->second.y;
    return {whole.advance, whole.left + (whole.width - width) / 2, whole.bottom + (whole.height - height) / 2, width,
            height};
}

void Fonts::Read(std::string_view text, const std::string& file) {
    Typeface::Measures* font = nullptr;
    for (int number = 1; !text.empty(); ++number) {
        std::string_view line = TakeUpTo('\n', text), rest = line;
        const std::string_view first = TakeUpTo(' ', rest);
        int32_t code = 0;
        if (first == "font") {
            font = &fonts[std::string(rest)];
        } else if (first == "stretch") {
            size_t language = 0;
            Typeface::Stretch by{};
            // Written as a negation, the test of the factors refuses NaN too. InTextList divides
            // by them.
            if (!ReadNumbers(rest, language, code, by.x, by.y) || language >= stretches.size() ||
                !(by.x > 0 && by.y > 0)) {
                throw SourceError(file, number, "a stretch has a language, a code and two factors");
            }
            stretches[language][code] = by;
        } else {
            Measure m;
            // The code is the line's first word, so this reads `line` and not `rest`. A blank line
            // ends up here and is refused.
            if (!font || !ReadNumbers(line, code, m.advance, m.left, m.bottom, m.width, m.height)) {
                throw SourceError(file, number, "a letter stands below its font and has a code and five numbers");
            }
            (*font)[code] = m;
        }
    }
}

Typeface Fonts::Of(Face face, size_t language) const {
    const auto font = fonts.find(std::string(names[static_cast<size_t>(face)]) + (language == chinese ? "_zh" : ""));
    return {face, font == fonts.end() ? nullptr : &font->second, &stretches.at(language)};
}

}  // namespace Story
