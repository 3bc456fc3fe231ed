// Developers' commands by name, for the debug menu and for played scripts. Each subsystem keeps its own in src/debug/:
//
//     const DebugCommand coins("coins", [](const std::string& count) { … });
//     const DebugCommand board("BoardItems", [] { DebugMenu::OpenTree("Board", {{"Die: 3", ThrowThree}, …}); });
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

class DebugCommand {
public:
    using Action = std::function<void(const std::string& argument)>;

    DebugCommand(std::string name, Action action) { All()[std::move(name)] = std::move(action); }
    DebugCommand(std::string name, std::function<void()> action)
        : DebugCommand(std::move(name), [action](const std::string&) { action(); }) {}

    // "coins 500". False when there is no such command.
    static bool Run(const std::string& line) {
        const auto blank = line.find(' ');
        const auto command = All().find(line.substr(0, blank));
        if (command == All().end()) return false;
        command->second(blank == line.npos ? "" : line.substr(blank + 1));
        return true;
    }
    static bool Exists(const std::string& name) { return All().contains(name); }
    static std::vector<std::string> Names() {
        std::vector<std::string> names;
        for (const auto& [name, action] : All()) names.push_back(name);
        return names;
    }

private:
    static std::map<std::string, Action>& All() {
        static std::map<std::string, Action> all;
        return all;
    }
};
