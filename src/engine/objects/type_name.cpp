/*
 * Cuts the one text that lists a range of enumeration values into a vector with a name per value,
 * then searches that vector. The position is what counts: index plus the range's first number
 * gives the value, so a value without a name keeps its place as an empty view.
 */
#include "engine/objects/type_name.h"

#include <algorithm>
#include <cctype>

// "… [Values = <Tide::Low, (Tide)1, Tide::High>]"
std::vector<std::string_view> detail::NamesInValueList(std::string_view list) {
    list.remove_prefix(list.find("= <") + 3);
    list.remove_suffix(2);
    std::vector<std::string_view> names;
    while (!list.empty()) {
        const auto value = list.substr(0, list.find(", "));
        // "Tide::Low" leaves "Low", while "(Tide)1" leaves "1", which the next line spots as a
        // number.
        const auto name = value.substr(value.find_last_of(":)") + 1);
        const bool isNumber = name.front() == '-' || std::isdigit(static_cast<unsigned char>(name.front()));
        names.push_back(isNumber ? std::string_view() : name);
        list.remove_prefix(std::min(value.size() + 2, list.size()));
    }
    return names;
}

std::optional<int> detail::FindName(const std::vector<std::string_view>& names, std::string_view name, bool anyCase) {
    const auto sameLetter = [anyCase](unsigned char a, unsigned char b) {
        return anyCase ? std::tolower(a) == std::tolower(b) : a == b;
    };
    const auto found =
        std::ranges::find_if(names, [&](auto other) { return std::ranges::equal(name, other, sameLetter); });
    // An empty name would equal the first value without a name.
    if (name.empty() || found == names.end()) return std::nullopt;
    return static_cast<int>(found - names.begin());
}
