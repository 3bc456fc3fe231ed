/*
 * Formats a text with its collected values through fmt.
 */
#include "ui/texts/text_marker.h"

#include <fmt/args.h>

#include "core/util/logger.h"

std::string Game::TextMarker::Text() const {
    // Without values the text isn't parsed, so its braces show as written.
    if (params.empty()) return text;
    fmt::dynamic_format_arg_store<fmt::format_context> arguments;
    for (const std::string& param : params) arguments.push_back(param);
    try {
        return fmt::vformat(text, arguments);
    } catch (const fmt::format_error& error) {
        Logger::Error("{}: {}", text, error.what());
        return text;
    }
}
