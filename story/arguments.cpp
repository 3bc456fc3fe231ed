/*
 * Reads the words of one entry from left to right, with next as the place reached. Takes moves on
 * only when the word matches, so optional words can be tried, while Word accepts whatever comes
 * and the readers of names, numbers and people build on it. Refuse throws, so a reader either
 * gives a usable value or doesn't return. ExpectEnd belongs after all the others, as it complains
 * about words and texts left over.
 */
#include "story/arguments.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

#include "story/drawing.h"

namespace Story {

bool Arguments::Takes(std::string_view word) {
    if (IsAtEnd() || entry.words[next] != word) return false;
    ++next;
    return true;
}

std::string Arguments::Word(std::string_view what) {
    if (IsAtEnd()) Refuse(fmt::format("{} needs {}", entry.words[0], what));
    return entry.words[next++];
}

size_t Arguments::OneOf(std::string_view what, std::span<const std::string_view> names) {
    const std::string word = Word(what);
    const auto name = std::ranges::find(names, word);
    if (name == names.end()) Refuse(fmt::format("{} is one of {}, not {}", what, fmt::join(names, ", "), word));
    return static_cast<size_t>(name - names.begin());
}

float Arguments::Number(std::string_view what, float least, float most) {
    const std::string word = Word(what);
    const auto number = ReadNumber<float>(word);
    // Both bounds are allowed. Not-a-number fails the comparisons and so is refused too.
    if (number && *number >= least && *number <= most) return *number;
    Refuse(fmt::format("{} is {} to {}, not {}", what, least, most, word));
}

float Arguments::Seconds(float otherwise) { return IsAtEnd() ? otherwise : Number("a time in seconds", 0, 60); }

uint32_t Arguments::Ink() {
    constexpr std::pair<std::string_view, Colour> inks[] = {
        {"white", Inks::white}, {"ink", Inks::ink},     {"paper", Inks::paper}, {"lamp", Inks::lamp},
        {"sea", Inks::sea},     {"coral", Inks::coral}, {"blue", Inks::blue},   {"moss", Inks::moss},
        {"fog", Inks::fog},     {"night", Inks::night}};
    for (const auto& [name, colour] : inks) {
        if (Takes(name)) return colour;
    }
    // Six digits get FF for the last two, so 4A4C52 is read as 4A4C52FF, which is opaque.
    const std::string word = Word("a colour"), digits = word.size() == 6 ? word + "FF" : word;
    Colour colour = 0;
    const auto read = std::from_chars(digits.data(), digits.data() + digits.size(), colour, 16);
    // The length alone wouldn't do: reading stops at the first character that isn't a hex digit,
    // so it must also have reached the end.
    if (digits.size() != 8 || read.ptr != digits.data() + digits.size()) Refuse("there is no colour " + word);
    return colour;
}

const Person& Arguments::Who() {
    const std::string name = Word("a person");
    const auto person = people.find(name);
    if (person == people.end()) Refuse("nobody is called " + name);
    return person->second;
}

const Texts& Arguments::Texts() {
    if (!entry.HasTexts()) Refuse(entry.words[0] + " needs its texts");
    // Noted for ExpectEnd, which otherwise refuses an entry whose texts nobody asked for.
    areTextsTaken = true;
    return entry.texts;
}

std::string Arguments::Needs(std::string archive) {
    Archives.insert(archive);
    // Handed back so that a command can note an archive and use its name in one expression.
    return archive;
}

void Arguments::Refuse(std::string reason) const { throw SourceError(file, entry.line, std::move(reason)); }

void Arguments::ExpectEnd() const {
    if (!IsAtEnd()) Refuse(fmt::format("{} has no use for {}", entry.words[0], entry.words[next]));
    if (entry.HasTexts() && !areTextsTaken) Refuse(entry.words[0] + " has no texts");
}

}  // namespace Story
