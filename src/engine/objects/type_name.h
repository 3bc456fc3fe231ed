// The plain name of a type, and the names of an enumeration's values, taken from the compiler.
#pragma once

#include <optional>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

// "Msg::UpdateFrame" gives "UpdateFrame".
template <class T>
constexpr std::string_view TypeName() {
    std::string_view name = __PRETTY_FUNCTION__;
    name = name.substr(name.find("T = ") + 4);
    name = name.substr(0, name.rfind(']'));
    const auto arguments = name.find('<');
    const auto scope = name.substr(0, arguments).rfind("::");
    return scope == name.npos ? name : name.substr(scope + 2);
}

// Enumerations with values outside 0 to 255 specialise this.
template <class E>
struct EnumRange {
    static constexpr int First = 0, Last = 255;
};

namespace detail {

// The compiler spells out all values in this one text, which costs it far less than a text for each.
template <auto... Values>
constexpr std::string_view ValueList() {
    return {__PRETTY_FUNCTION__, sizeof(__PRETTY_FUNCTION__) - 1};
}

// A value without a name reads "(Tide)1".
constexpr bool HoldsAName(std::string_view list) {
    for (size_t end = list.find_first_of(",>"); end != list.npos; end = list.find_first_of(",>", end + 1)) {
        if (list[list.find_last_not_of("-0123456789", end - 1)] != ')') return true;
    }
    return false;
}

std::vector<std::string_view> NamesInValueList(std::string_view list);
std::optional<int> FindName(const std::vector<std::string_view>& names, std::string_view name, bool anyCase);

template <class E, int... Offsets>
std::vector<std::string_view> NameTable(std::integer_sequence<int, Offsets...>) {
    constexpr std::string_view list = ValueList<static_cast<E>(EnumRange<E>::First + Offsets)...>();
    static_assert(HoldsAName(list), "include the header that holds the enumeration's values, not only its declaration");
    return NamesInValueList(list);
}

}  // namespace detail

// One for each number of the range; empty for a number without a name.
template <class E>
const std::vector<std::string_view>& EnumNames() {
    static const auto names =
        detail::NameTable<E>(std::make_integer_sequence<int, EnumRange<E>::Last - EnumRange<E>::First + 1>());
    return names;
}

template <class E>
std::string_view EnumName(E value) {
    const auto index = static_cast<size_t>(static_cast<int>(value) - EnumRange<E>::First);
    return index < EnumNames<E>().size() ? EnumNames<E>()[index] : std::string_view();
}

template <class E>
std::optional<E> EnumValue(std::string_view name, bool anyCase = false) {
    const auto index = detail::FindName(EnumNames<E>(), name, anyCase);
    return index ? std::optional(static_cast<E>(EnumRange<E>::First + *index)) : std::nullopt;
}

template <class E>
std::optional<E> EnumValueAnyCase(std::string_view name) {
    return EnumValue<E>(name, true);
}
