/*
 * Logs a text only when a static set takes it as new, so the first caller's place is the one
 * shown.
 */
#include "core/missing.h"

#include <set>
#include <string>

#include "engine/services/log.h"

void Missing(std::string_view what, std::source_location where) {
    static std::set<std::string, std::less<>> told;
    if (told.emplace(what).second) Log::Info("missing: {} ({}:{})", what, where.file_name(), where.line());
}
