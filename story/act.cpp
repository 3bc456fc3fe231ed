/*
 * Finds commands by name in one table, made at first use, since constants in other files enter
 * themselves in no fixed order.
 */
#include "story/act.h"

namespace Story {
namespace {

auto& Commands() {
    static std::map<std::string_view, ActCommand::Read> commands;
    return commands;
}

}  // namespace

// The first entry for a name stays. The name's text is not copied and must last.
ActCommand::ActCommand(std::string_view name, Read read) { Commands().emplace(name, read); }

ActCommand::Read ActCommand::Find(std::string_view name) {
    const auto command = Commands().find(name);
    return command == Commands().end() ? nullptr : command->second;
}

}  // namespace Story
