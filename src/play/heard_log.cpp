/*
 * Copies each log line into lists guarded by one mutex, then hands it on to the sink that was
 * there before. Start empties the lists for a new script, while the hook stays in place. Asking
 * Has for a text also marks it as expected, and UnexpectedError passes over errors that hold such
 * a text, even those logged before the question.
 */
#include "play/heard_log.h"

#include <algorithm>
#include <mutex>
#include <set>
#include <vector>

#include "engine/services/log.h"

namespace {

std::mutex mutex;  // worker threads write some lines
std::vector<std::string> lines, errors, warnings;
std::set<std::string, std::less<>> expected;

bool Holds(std::string_view line, std::string_view text) { return line.find(text) != line.npos; }

}  // namespace

void HeardLog::Start() {
    {
        const std::lock_guard lock(mutex);
        lines = errors = warnings = {};
        expected.clear();
    }
    static Log::Sink former;
    // Hooked in twice, the lambda would become its own former sink and call itself without end.
    if (former) return;
    former = Log::SetSink([](Log::Level level, std::string_view line) {
        {
            // Released before the former sink runs: the mutex isn't recursive, so a line logged
            // from in there would lock up.
            const std::lock_guard lock(mutex);
            lines.emplace_back(line);
            if (level == Log::Level::Error) errors.emplace_back(line);
            if (level == Log::Level::Warning) warnings.emplace_back(line);
        }
        former(level, line);
    });
}

bool HeardLog::Has(std::string_view text) {
    const std::lock_guard lock(mutex);
    // Added even if no line holds it yet. Each line holds an empty text, so Has("") excuses all
    // errors until the next Start.
    expected.emplace(text);
    return std::ranges::any_of(lines, [&](const std::string& line) { return Holds(line, text); });
}

std::optional<std::string> HeardLog::UnexpectedError() {
    const std::lock_guard lock(mutex);
    for (const std::string& error : errors) {
        if (std::ranges::none_of(expected, [&](const std::string& text) { return Holds(error, text); })) return error;
    }
    return std::nullopt;
}

std::optional<std::string> HeardLog::FirstWarning() {
    const std::lock_guard lock(mutex);
    return warnings.empty() ? std::nullopt : std::optional(warnings.front());
}
