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
bool HasTrainee();  // somebody is in training, on the board or on the way there
bool HasBattle();
bool HasNoBattle();
bool IsAshore();  // the content is there, and neither a run nor a battle

bool IsContentLoaded();  // these two say nothing
bool IsBoardWaiting();

// The action, but only when the condition holds.
std::function<void()> OnlyIf(bool (*condition)(), std::function<void()> action);
auto InRun(auto action) { return OnlyIf(HasRun, std::move(action)); }
