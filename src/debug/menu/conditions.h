// What a command needs in order to act. A page stays open while the game goes on, so each choice asks anew; when the
// answer is no, the debug menu's log has the reason.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "core/debug_command.h"
#include "core/debug_log.h"

template <class Condition>
bool Able(const Condition& condition, std::string_view otherwise) {
    if (!condition) DebugLog::Put("{}", otherwise);
    return static_cast<bool>(condition);
}

bool HasContent();  // the start has loaded pack, tables and screens
bool HasRun();      // its board stands, and its page is open
bool HasTurn();     // and the board waits for the player's command
bool HasBattle();

bool IsContentLoaded();  // these two say nothing
bool IsBoardWaiting();

// The action, but only when the condition holds.
std::function<void()> OnlyIf(bool (*condition)(), std::function<void()> action);
std::function<void(const std::string&)> OnlyIf(bool (*condition)(), std::function<void(const std::string&)> action);
auto InRun(auto action) { return OnlyIf(HasRun, std::move(action)); }

// A command that acts only in a run.
struct RunCommand : DebugCommand {
    RunCommand(std::string name, auto action) : DebugCommand(std::move(name), InRun(std::move(action))) {}
};
