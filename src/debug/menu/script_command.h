// A command for played scripts. It is declared by an example, which the tour runs and a refusal shows:
//
//     const ScriptCommand hp("hp 10", HasRun, [](Arguments& words) { Trainee().CurrentHp = words.Number(); });
//
// A word that doesn't fit ends the command with a warning. So it reads all of them before it changes anything.
#pragma once

#include <climits>
#include <deque>

#include "debug/menu/conditions.h"
#include "engine/objects/type_name.h"

// Ends a script's command unless the condition holds.
void Need(bool holds, const std::string& otherwise);

// The words after a command's name. Each is used up as it is read.
class Arguments {
public:
    explicit Arguments(const std::string& line);

    bool AreLeft() const { return !words.empty(); }
    bool Have(const std::string& word);  // wherever it stands

    std::string Word();
    std::vector<std::string> Rest();
    int Number(int least = 0, int most = INT_MAX);
    int NumberOr(int otherwise, int least = 0, int most = INT_MAX) {
        return AreLeft() ? Number(least, most) : otherwise;
    }

    // The value whose name is the prefix and the word.
    template <class Enum>
    Enum Named(const std::string& prefix = "") {
        const std::string word = Word();
        const auto value = EnumValue<Enum>(prefix + word);
        Need(value.has_value(), fmt::format("{} is no {}", word, TypeName<Enum>()));
        return *value;
    }

private:
    std::deque<std::string> words;
};

class ScriptCommand : DebugCommand {
public:
    ScriptCommand(const std::string& example, bool (*condition)(), std::function<void(Arguments&)> action);
    ScriptCommand(const std::string& name, bool (*condition)(), std::function<void()> action)
        : ScriptCommand(name, condition, [action](Arguments&) { action(); }) {}

    static const std::string& ExampleOf(const std::string& name);  // of any other command, that name
};
