/*
 * Fills the numbered places of a text with values and writes numbers by short format strings. Text
 * walks the template and hands what stands between two braces to Filled, which picks the value by
 * its index, has a number written by its format, and pads the result. Faults in a place are thrown
 * as fmt::format_error and end in Text, which logs them and returns the template as it was.
 */
#include "ui/unused/text_marker.h"

#include <algorithm>
#include <cmath>

#include "core/util/logger.h"
#include "core/util/text.h"

namespace {

struct Digits {
    size_t leastWhole = 1, leastDecimals = 0, mostDecimals = 0;
    bool grouped = false;
};

std::string Written(double number, Digits digits) {
    const double unit = std::pow(10.0, digits.mostDecimals);
    // Halves are rounded away from zero first; fmt alone would write 0.5 without decimals as "0"
    // instead of "1". The sign is left out until the end, so that padding and grouping see digits
    // only.
    const std::string all = fmt::format("{:.{}f}", std::round(std::abs(number) * unit) / unit, digits.mostDecimals);
    const size_t point = std::min(all.find('.'), all.size());
    std::string whole = fmt::format("{:0>{}}", all.substr(0, point), std::max<size_t>(digits.leastWhole, 1));
    // Goes from right to left, so the places still to come don't shift: "1234567", "1234,567",
    // "1,234,567".
    for (size_t at = whole.size(); digits.grouped && at > 3;) whole.insert(at -= 3, ",");
    std::string decimals = all.substr(std::min(point + 1, all.size()));
    while (decimals.size() > digits.leastDecimals && decimals.back() == '0') decimals.pop_back();
    return (number < 0 ? "-" : "") + whole + (decimals.empty() ? "" : "." + decimals);
}

// "#,0.0#": a nought is a digit, a hash one where it is needed.
std::string ByPattern(double number, std::string_view pattern) {
    const auto whole = pattern.substr(0, pattern.find('.')), decimals = pattern.substr(whole.size());
    const auto count = [](std::string_view part, char sign) { return size_t(std::ranges::count(part, sign)); };
    // "#,0.0#" asks for one whole digit, one to two decimals and groups, so 1234.5 becomes
    // "1,234.5"; "000" writes 7 as "007".
    return Written(number, {count(whole, '0'), count(decimals, '0'), count(decimals, '0') + count(decimals, '#'),
                            count(whole, ',') > 0});
}

std::string Written(double number, std::string_view format) {
    if (format.find_first_not_of("0#.,") == format.npos) return ByPattern(number, format);
    // An empty format has already gone as a pattern, so there is a first character here. A letter
    // may stand alone, but what follows it must be a number.
    const auto precision = ParseNumber<std::uint8_t>(format.substr(1));
    if (!precision && format.size() > 1) throw fmt::format_error("no such format of a number");
    const size_t decimals = precision.value_or(2), width = precision.value_or(1);
    switch (std::toupper(static_cast<unsigned char>(format[0]))) {
        case 'D': return Written(number, {.leastWhole = width});
        case 'F': return Written(number, {1, decimals, decimals});
        case 'N': return Written(number, {1, decimals, decimals, true});
        case 'P': return Written(number * 100, {1, decimals, decimals, true}) + " %";
        case 'X': {
            // A negative number wraps to 32 bits: -1 gives "FFFFFFFF". With "X4", 255 gives
            // "00FF".
            const std::string digits = fmt::format("{:0{}X}", static_cast<std::uint32_t>(std::llround(number)), width);
            return format[0] == 'x' ? ToLower(digits) : digits;
        }
        default: throw fmt::format_error("no such format of a number");
    }
}

}  // namespace

// What stands between the braces: index,width:format.
std::string Game::TextMarker::Filled(std::string_view place) const {
    // Without a colon the format would begin past the end, and substr would throw an out_of_range
    // that Text doesn't catch; hence the limit.
    const auto head = place.substr(0, place.find(':')), format = place.substr(std::min(head.size() + 1, place.size()));
    const auto numbers = Split(head, ",");
    const auto index = ParseNumber<size_t>(numbers[0]);
    const auto width = numbers.size() > 1 ? ParseNumber<std::int16_t>(numbers[1]) : std::optional<std::int16_t>(0);
    if (!index || *index >= params.size() || !width) throw fmt::format_error("there is no value for a place");
    const Param& param = params[*index];
    const std::string value = param.number && !format.empty() ? Written(*param.number, format) : param.plain;
    // A negative width pads on the right: 42 becomes "   42" with 5 and "42   " with -5.
    return *width < 0 ? fmt::format("{:<{}}", value, -*width) : fmt::format("{:>{}}", value, int{*width});
}

std::string Game::TextMarker::Text() const {
    // Without values nothing is read, so doubled braces stay doubled.
    if (params.empty()) return text;
    try {
        std::string shown;
        for (size_t at = 0; at < text.size(); ++at) {
            // After the last character the look ahead meets the string's closing nul, which
            // matches no brace.
            const char sign = text[at];
            if (sign != '{' && sign != '}') {
                shown += sign;
            } else if (text[at + 1] == sign) {
                // Steps over the first brace of a pair, and the loop over the second: "{{" gives
                // "{".
                shown += text[at++];
            } else {
                const size_t end = text.find('}', at);
                if (sign == '}' || end == text.npos) throw fmt::format_error("a brace stands alone");
                shown += Filled(std::string_view(text).substr(at + 1, end - at - 1));
                at = end;
            }
        }
        return shown;
    } catch (const fmt::format_error& error) {
        Logger::Error("{}: {}", text, error.what());
        return text;
    }
}
