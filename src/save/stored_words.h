// Numbers and truths in a stored text. Anything else there is a DataError, by which the entry counts as damaged.
#pragma once

#include <fmt/format.h>

#include <string_view>

#include "core/util/text.h"
#include "engine/objects/data.h"

inline int StoredNumber(std::string_view text) {
    if (const auto number = ParseNumber<int>(text)) return *number;
    throw DataError(fmt::format("\"{}\" is no number", text));
}

inline bool StoredTruth(std::string_view text) {
    if (const auto truth = ParseTruth(text)) return *truth;
    throw DataError(fmt::format("\"{}\" is neither True nor False", text));
}
