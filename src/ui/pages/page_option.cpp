/*
 * Reads typed values from the query of the address. The numeric getters go through
 * `GetStringParam`, so a missing key reaches the parser as empty text, and whatever it cannot read
 * gives the default.
 */
#include "ui/pages/page_option.h"

#include "core/util/text.h"

std::string PageOption::GetStringParam(const std::string& key, const std::string& byDefault) const {
    const auto found = Uri.query.find(key);
    return found == Uri.query.end() ? byDefault : found->second;
}

int PageOption::GetIntParam(const std::string& key, int byDefault) const {
    return ParseNumber<int>(GetStringParam(key)).value_or(byDefault);
}

float PageOption::GetFloatParam(const std::string& key, float byDefault) const {
    return ParseNumber<float>(GetStringParam(key)).value_or(byDefault);
}

bool PageOption::GetBoolParam(const std::string& key, bool byDefault) const {
    if (!Uri.query.contains(key)) return byDefault;
    const std::string value = GetStringParam(key);
    // A key that is present overrides the default even when empty, which means false. "False" is
    // false too, but "0" is true.
    return !value.empty() && ToLower(value) != "false";
}
