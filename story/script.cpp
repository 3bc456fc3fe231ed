#include "script.h"

#include <fmt/format.h>

#include <algorithm>

namespace {

constexpr size_t mostChoices = 4;

struct Form {
    std::string_view name;
    size_t least, most;  // arguments
    bool hasTexts = false;
};

constexpr Form forms[] = {
    // in the order of Command::Kind
    {"background", 1, 1}, {"character", 1, 3}, {"line", 0, 1, true}, {"choice", 1, 1, true},
    {"label", 1, 1},      {"goto", 1, 1},      {"chance", 2, 2},     {"holding", 2, 2},
    {"end", 0, 0},        {"music", 1, 1},     {"sound", 1, 1},      {"voice", 1, 1},
    {"movie", 1, 1},      {"wait", 1, 1},      {"battle", 0, 0},     {"outcome", 1, 12},
};

bool IsOneOf(const auto& names, std::string_view word) { return std::ranges::find(names, word) != std::end(names); }

class Checker {
public:
    Checker(const std::string& file, const People& people) : file(file), people(people) {}

    std::vector<Command> Read(std::string_view text) {
        const auto entries = ReadEntries(text, file);
        std::vector<Command> commands;
        std::map<std::string, size_t> labels;
        size_t choices = 0;
        for (const Entry& entry : entries) {
            commands.push_back(ToCommand(entry));
            const Command& command = commands.back();
            if (command.kind == Command::Label && !labels.emplace(command.arguments[0], commands.size()).second) {
                Refuse(entry, "there are two labels {}", command.arguments[0]);
            }
            choices = command.kind == Command::Choice ? choices + 1 : 0;
            if (choices > mostChoices) Refuse(entry, "a question has {} choices at most", mostChoices);
        }
        for (size_t i = 0; i < commands.size(); ++i) {
            if (!commands[i].NamesLabel()) continue;
            const auto label = labels.find(commands[i].arguments.back());
            if (label == labels.end()) Refuse(entries[i], "there is no label {}", commands[i].arguments.back());
            commands[i].target = label->second;
        }
        return commands;
    }

private:
    template <class... Args>
    [[noreturn]] void Refuse(const Entry& entry, fmt::format_string<Args...> what, Args&&... args) const {
        throw SourceError(file, entry.line, fmt::format(what, std::forward<Args>(args)...));
    }

    Command ToCommand(const Entry& entry) const {
        const std::string& word = entry.words[0];
        const auto form = std::ranges::find(forms, word, &Form::name);
        if (form == std::end(forms)) Refuse(entry, "there is no command {}", word);
        Command command{static_cast<Command::Kind>(form - forms),
                        entry.line,
                        {entry.words.begin() + 1, entry.words.end()},
                        entry.texts};
        const size_t count = command.arguments.size();
        if (count < form->least || count > form->most) {
            Refuse(entry, "{} takes {} to {} words, not {}", word, form->least, form->most, count);
        }
        if (form->hasTexts && !entry.HasTexts()) Refuse(entry, "{} needs its texts", word);
        if (!form->hasTexts && entry.HasTexts()) Refuse(entry, "{} has no texts", word);
        Check(entry, command);
        return command;
    }

    void Check(const Entry& entry, const Command& command) const {
        const auto& words = command.arguments;
        const auto known = [&] {
            if (words[0] != mainCharacter && !people.contains(words[0])) Refuse(entry, "nobody is called {}", words[0]);
        };
        if (command.kind == Command::Line && !words.empty()) known();
        if (command.kind == Command::Character) {
            known();
            constexpr std::string_view places[] = {"left", "middle", "right", "off"}, faces[] = {"0", "1", "2"};
            if (words.size() > 1 && !IsOneOf(places, words[1])) Refuse(entry, "there is no place {}", words[1]);
            if (words.size() > 2 && !IsOneOf(faces, words[2])) Refuse(entry, "there is no face {}", words[2]);
        }
        if (command.kind == Command::Wait) {
            const float seconds = ReadNumber<float>(words[0]).value_or(-1);
            if (!(seconds >= 0 && seconds <= 60)) Refuse(entry, "wait takes 0 to 60 seconds, not {}", words[0]);
        }
        if (command.kind == Command::Chance) {
            const int percent = ReadNumber<int>(words[0]).value_or(0);
            if (percent < 1 || percent > 99) Refuse(entry, "a chance is 1 to 99 percent, not {}", words[0]);
        }
        if (command.kind == Command::Holding && words[0] != "success" && words[0] != "dawn") {
            Refuse(entry, "the cards are success and dawn, not {}", words[0]);
        }
        if (command.kind != Command::Outcome) return;
        if (!IsOneOf(resultNames, words[0])) Refuse(entry, "there is no result {}", words[0]);
        for (size_t i = 1; i < words.size(); ++i) {
            const Gain gain = ReadGain(words[i]);
            if (!IsOneOf(statNames, gain.name) && !IsOneOf(fragmentNames, gain.name)) {
                Refuse(entry, "{} is no gain; write them like str+2", words[i]);
            }
        }
    }

    const std::string& file;
    const People& people;
};

}  // namespace

People ReadPeople(std::string_view text, const std::string& file) {
    People people;
    for (const Entry& entry : ReadEntries(text, file)) {
        const int number = entry.words.size() == 2 ? ReadNumber<int>(entry.words[1]).value_or(0) : 0;
        if (number < 1 || !entry.HasTexts())
            throw SourceError(file, entry.line, "a person has a name, a number and texts");
        if (entry.words[0] == mainCharacter || !people.emplace(entry.words[0], Person{number, entry.texts}).second) {
            throw SourceError(file, entry.line, fmt::format("the name {} is taken", entry.words[0]));
        }
    }
    return people;
}

// Without a name when it is none.
Gain ReadGain(const std::string& word) {
    const auto sign = word.find_first_of("+-");
    if (sign == word.npos) return {};
    const auto value = ReadNumber<int>(std::string_view(word).substr(word[sign] == '+' ? sign + 1 : sign));
    return value ? Gain{word.substr(0, sign), *value} : Gain{};
}

std::vector<Command> ReadScript(std::string_view text, const std::string& file, const People& people) {
    return Checker(file, people).Read(text);
}
