// What the rules of a battle say: lines for the player's log, and a trace of their arithmetic for developers.
#pragma once

#include <string>

#include "core/debug_log.h"
#include "game/characters/combat/combat_terms.h"
#include "ui/texts/phrase.h"

inline std::string BattleLine(const std::string& key, std::initializer_list<Blank> blanks = {}) {
    return Phrase(LanguageDataGroup::Battle, key, blanks);
}
inline std::string StatusName(StatusEffectKind kind) {
    return Phrase(LanguageDataGroup::BattleBadstatus, std::string(StatusNameKey(kind)));
}
inline std::string SkillName(const std::string& key) { return Phrase(LanguageDataGroup::SkillName, key); }

// A dozen lines take far longer to write than the action that they tell of, so only a debug menu gets them.
inline bool IsCombatTraced() { return DebugLog::Show != nullptr; }

template <class... Args>
void TraceCombat(fmt::format_string<Args...> format, Args&&... args) {
    if (IsCombatTraced()) Log::Write(Log::Level::Info, fmt::format(format, std::forward<Args>(args)...));
}

// The same, also on the debug menu's screen.
template <class... Args>
void ReportCombat(fmt::format_string<Args...> format, Args&&... args) {
    if (IsCombatTraced()) DebugLog::PutPassing(format, std::forward<Args>(args)...);
}
