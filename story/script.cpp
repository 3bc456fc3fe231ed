/*
 * Turns the entries of a story into a checked list of commands, or throws an error that names the
 * line at fault. ReadScript takes the entries in order: AddCommand reads the words of each, and
 * choices in a row are numbered as one question. Only then do labels become places in the list, as
 * they may stand behind the commands that lead to them. The search for endless circles comes last,
 * since it follows those places.
 */
#include "story/script.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

#include "story/act.h"

namespace Story {
namespace {

using Drama = Msg::QavEventDrama::Types;

constexpr size_t mostChoices = 4;

// In the order of Command::Kind, and of the numbers by which the game knows them.
constexpr std::string_view commandNames[] = {"line",    "choice",  "label",  "goto",   "way",   "chance",
                                             "holding", "forfeit", "end",    "music",  "sound", "voice",
                                             "movie",   "wait",    "battle", "outcome"};
// A word's place is cast to the game's enum, as with the fragments and results below, so the order
// must not change. Of a card only the word itself is kept.
constexpr std::string_view statNames[] = {"hp", "cp", "str", "vit", "int", "end", "agi", "lck", "lv"};
constexpr std::string_view fragmentNames[] = {"red", "blue", "green"};
constexpr std::string_view resultNames[] = {"success", "fail", "cancel"};
constexpr std::string_view cardNames[] = {"success", "dawn"};

template <class Enum>
std::optional<Enum> Named(std::span<const std::string_view> names, std::string_view word) {
    const auto name = std::ranges::find(names, word);
    return name == names.end() ? std::nullopt : std::optional(static_cast<Enum>(name - names.begin()));
}

// "str+2"
void ReadGain(Arguments& words, Outcome& outcome) {
    const std::string word = words.Word("a gain");
    // Without a sign this is the word's length, so the name is the whole word and the cuts below
    // stay in range. "str+2" gives "str" and "2", the plus being left out; "hp-5" keeps its minus.
    const size_t sign = std::min(word.find_first_of("+-"), word.size());
    const std::string name = word.substr(0, sign);
    const auto value = ReadNumber<int>(word.substr(word[sign] == '+' ? sign + 1 : sign));
    if (const auto stat = Named<Drama::Param>(statNames, name); stat && value) {
        outcome.stats.emplace_back().Param = *stat;
        outcome.stats.back().Value = *value;
    } else if (const auto fragment = Named<Drama::Fragment>(fragmentNames, name); fragment && value) {
        outcome.fragments.emplace_back().Fragment = *fragment;
        outcome.fragments.back().Value = *value;
    } else {
        words.Refuse(word + " is no gain; write them like str+2");
    }
}

void ReadArguments(Arguments& words, Command& command) {
    switch (command.kind) {
        case Command::Line:
            if (!words.IsAtEnd()) command.speaker = words.Who();
            command.texts = words.Texts();
            break;
        case Command::Choice:
            command.label = words.Word("a label");
            if (!words.IsAtEnd()) command.number = words.Number("an answer's number", 1, mostChoices);
            command.texts = words.Texts();
            break;
        case Command::Chance:
            command.number = words.Number("a chance in percent", 1, 99);
            command.label = words.Word("a label");
            break;
        case Command::Holding:
            command.name = cardNames[words.OneOf("a card", cardNames)];
            command.label = words.Word("a label");
            break;
        case Command::Label:
        case Command::Forfeit:
        case Command::Goto:
        case Command::Way: command.label = words.Word("a label"); break;
        case Command::Music:
        case Command::Sound:
        case Command::Voice:
            if (!words.Takes("off")) command.name = words.Word("a recording");
            break;
        case Command::Movie: command.name = words.Word("a file"); break;
        case Command::Wait: command.number = words.Number("a time in seconds", 0, 60); break;
        case Command::Outcome:
            command.outcome.result = static_cast<Drama::Result>(words.OneOf("a result", resultNames));
            while (!words.IsAtEnd()) ReadGain(words, command.outcome);
            break;
        // End and Battle take no words here; ExpectEnd in AddCommand deals with any that follow.
        default: break;
    }
}

void AddCommand(const Entry& entry, Arguments words, Script& script) {
    const std::string& name = entry.words[0];
    // A name that is not in the list is taken for an act, and refused only if ActCommand does not
    // know it either.
    Command command{.kind = Named<Command::Kind>(commandNames, name).value_or(Command::Act), .line = entry.line};
    if (command.kind != Command::Act) {
        ReadArguments(words, command);
    } else if (const auto read = ActCommand::Find(name)) {
        command.direction = read(words);
    } else {
        words.Refuse("there is no command " + name);
    }
    words.ExpectEnd();
    script.commands.push_back(std::move(command));
    // An archive that is already there keeps its entry, and so the first line that needs it.
    for (const std::string& archive : words.Archives) script.archives.emplace(archive, entry.line);
}

void ConnectLabels(std::vector<Command>& commands, const std::string& file) {
    std::map<std::string, size_t> labels;
    for (size_t i = 0; i < commands.size(); ++i) {
        const Command& command = commands[i];
        // The target is the command behind the label: a label at place 4 leads to 5, and one at
        // the very end to the end of the story.
        if (command.kind == Command::Label && !labels.emplace(command.label, i + 1).second) {
            throw SourceError(file, command.line, "there are two labels " + command.label);
        }
    }
    for (Command& command : commands) {
        if (command.label.empty()) continue;
        const auto label = labels.find(command.label);
        if (label == labels.end()) throw SourceError(file, command.line, "there is no label " + command.label);
        command.target = label->second;
    }
}

// Where a story may be after that command. The end is behind the last one.
std::vector<size_t> NextOf(const std::vector<Command>& commands, size_t at) {
    const Command& command = commands[at];
    // Choices in a row are one question: each leads to its target or to the next choice, the last
    // to its target alone. With three at 5, 6 and 7, the story does not run on from 7 to 8.
    const bool asksOn = at + 1 < commands.size() && commands[at + 1].kind == Command::Choice;
    switch (command.kind) {
        case Command::End: return {commands.size()};
        case Command::Goto: return {command.target};
        case Command::Choice: return asksOn ? std::vector{command.target, at + 1} : std::vector{command.target};
        case Command::Way:
        case Command::Chance:
        case Command::Forfeit:
        case Command::Holding: return {command.target, at + 1};
        default: return {at + 1};
    }
}

void ExpectEnd(const std::vector<Command>& commands, const std::string& file) {
    // One place more than there are commands, for the end. The search goes backwards from there,
    // so a circle with a way out passes, even if that is only a chance of 1 percent.
    std::vector<std::vector<size_t>> before(commands.size() + 1);
    for (size_t i = 0; i < commands.size(); ++i) {
        for (const size_t next : NextOf(commands, i)) before[next].push_back(i);
    }
    std::vector<bool> leadsToEnd(commands.size() + 1);
    std::vector<size_t> found{commands.size()};
    while (!found.empty()) {
        const size_t at = found.back();
        found.pop_back();
        // Several ways may lead back to the same command; without this a circle would keep the
        // search going for ever.
        if (leadsToEnd[at]) continue;
        leadsToEnd[at] = true;
        found.insert(found.end(), before[at].begin(), before[at].end());
    }
    // From the back, so the error names the last command that can't reach the end, such as the
    // goto that closes a circle. Commands to which no way leads are tested as well.
    for (size_t i = commands.size(); i-- > 0;) {
        if (leadsToEnd[i]) continue;
        throw SourceError(file, commands[i].line, "from here the story goes round in a circle and never ends");
    }
}

}  // namespace

Script ReadScript(const std::vector<Entry>& entries, const std::string& file, const People& people) {
    Script script;
    std::set<float> answers;  // to the question that is being read, by their numbers
    for (const Entry& entry : entries) {
        AddCommand(entry, Arguments(entry, file, people), script);
        Command& command = script.commands.back();
        if (command.kind != Command::Choice) {
            // Any other command between two choices, even a label, makes the second one begin a
            // new question.
            answers.clear();
            continue;
        }
        if (answers.size() == mostChoices) {
            throw SourceError(file, entry.line, fmt::format("a question has {} choices at most", mostChoices));
        }
        // 0 means that none was written, so the place in the question is taken: the third choice
        // gets 3. If the first is numbered 2 and the second has no number, that becomes 2 as well
        // and is refused below.
        if (command.number == 0) command.number = static_cast<float>(answers.size() + 1);
        if (!answers.insert(command.number).second) {
            throw SourceError(file, entry.line, fmt::format("there are two answers {}", command.number));
        }
    }
    ConnectLabels(script.commands, file);
    ExpectEnd(script.commands, file);
    return script;
}

}  // namespace Story
