// Reading stored texts: trimmed, taken apart, as truths, and as numbers with a "." whatever the device's language.
#pragma once

#include <charconv>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

inline std::string_view Trim(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n\v\f";
    const auto first = text.find_first_not_of(blanks);
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

inline std::string ToLower(std::string_view text) {  // ASCII letters only
    std::string lower(text);
    for (char& c : lower) {
        if (c >= 'A' && c <= 'Z') c = static_cast<char>(c + 32);
    }
    return lower;
}

// Every occurrence.
inline std::string Replace(std::string text, std::string_view part, std::string_view by) {
    for (size_t at = 0; (at = text.find(part, at)) != text.npos; at += by.size()) text.replace(at, part.size(), by);
    return text;
}

// Always gives at least one piece; pieces may be empty.
inline std::vector<std::string_view> Split(std::string_view text, std::string_view separator) {
    std::vector<std::string_view> pieces;
    for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + separator.size()))
        pieces.push_back(text.substr(0, end));
    pieces.push_back(text);
    return pieces;
}

// The whole text must be one number in the type's range; blanks around it and a "+" before it are allowed.
template <class T>
std::optional<T> ParseNumber(std::string_view text) {
    text = Trim(text);
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return value;
}

// "True" or "False" in any letter case.
inline std::optional<bool> ParseTruth(std::string_view text) {
    const std::string word = ToLower(Trim(text));
    return word == "true" || word == "false" ? std::optional(word == "true") : std::nullopt;
}
