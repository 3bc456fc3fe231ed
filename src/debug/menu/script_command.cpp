/*
 * Registers commands under the first word of their example and wraps their actions. When one is
 * run, its condition is asked first, then the line is split into words, and the action reads them.
 * A word that doesn't fit makes Need throw, and the wrapper turns that into a warning with the
 * example. Other exceptions pass through to the caller.
 */
#include "debug/menu/script_command.h"

#include <iterator>
#include <sstream>

#include "core/util/text.h"

namespace {

struct Refusal : std::runtime_error {
    using runtime_error::runtime_error;
};

// Commands are static objects of several source files, whose order of construction isn't fixed. A
// static inside a function exists as soon as the first of them needs it.
std::map<std::string, std::string>& Examples() {
    static std::map<std::string, std::string> byName;
    return byName;
}

std::string NameOf(const std::string& example) { return example.substr(0, example.find(' ')); }

DebugCommand::Action Guarded(std::string example, bool (*condition)(), std::function<void(Arguments&)> action) {
    return [=](const std::string& line) {
        if (!condition()) return Log::Warning("{} changes nothing now", NameOf(example));
        try {
            Arguments words(line);
            action(words);
        } catch (const Refusal& why) {
            Log::Warning("{} changes nothing: {}; an example is \"{}\"", NameOf(example), why.what(), example);
        }
    };
}

}  // namespace

void Need(bool holds, const std::string& otherwise) {
    if (!holds) throw Refusal(otherwise);
}

// ---- arguments

Arguments::Arguments(const std::string& line) {
    std::istringstream stream(line);
    words.assign(std::istream_iterator<std::string>(stream), {});
}

// Removes every occurrence, so the words read afterwards move up.
bool Arguments::Have(const std::string& word) { return std::erase(words, word) > 0; }

std::string Arguments::Word() {
    Need(AreLeft(), "an argument is missing");
    const std::string word = words.front();
    words.pop_front();
    return word;
}

std::vector<std::string> Arguments::Rest() {
    const auto rest = std::exchange(words, {});
    return {rest.begin(), rest.end()};
}

// Both bounds are included: Number(1, 99) takes 1 and 99 and refuses 0 and 100.
int Arguments::Number(int least, int most) {
    const std::string word = Word();
    const auto number = ParseNumber<int>(word);
    Need(number.has_value(), word + " is no number");
    Need(*number >= least, fmt::format("{} is less than {}", word, least));
    Need(*number <= most, fmt::format("{} is more than {}", word, most));
    return *number;
}

// ---- commands

ScriptCommand::ScriptCommand(const std::string& example, bool (*condition)(), std::function<void(Arguments&)> action)
    : DebugCommand(NameOf(example), Guarded(example, condition, std::move(action))) {
    Examples()[NameOf(example)] = example;
}

const std::string& ScriptCommand::ExampleOf(const std::string& name) {
    // A name without an example is entered as its own, so that the returned reference stays valid.
    return Examples().try_emplace(name, name).first->second;
}
