// The plain name of a type, and the names of an enumeration's values, taken from the compiler.
#pragma once

#include <array>
#include <optional>
#include <string_view>
#include <type_traits>

// "Msg::UpdateFrame" gives "UpdateFrame".
template <class T>
constexpr std::string_view TypeName() {
    // The cuts below rely on Clang's wording, which ends in "[T = Msg::UpdateFrame]".
    std::string_view name = __PRETTY_FUNCTION__;
    name = name.substr(name.find("T = ") + 4);
    name = name.substr(0, name.rfind(']'));
    const auto arguments = name.find('<');
    // Looks for the scope only before the template arguments, so that "A::Box<B::C>" gives
    // "Box<B::C>" and not "C>".
    const auto scope = name.substr(0, arguments).rfind("::");
    return scope == name.npos ? name : name.substr(scope + 2);
}

// Enumerations with values outside 0 to 255 specialise this.
template <class E>
struct EnumRange {
    // Both ends count. For each number between them ValueName is instantiated once, so a wide
    // range costs compile time.
    static constexpr int First = 0, Last = 255;
};

namespace detail {

template <auto Value>
constexpr std::string_view ValueName() {
    std::string_view name = __PRETTY_FUNCTION__;
    name = name.substr(name.find("Value = ") + 8);
    name = name.substr(0, name.rfind(']'));
    // A number without an enumerator is printed as a cast or a plain number, which no identifier
    // can begin with. It gets an empty name.
    if (name.front() == '(' || name.front() == '-' || (name.front() >= '0' && name.front() <= '9')) return {};
    // Without a colon rfind gives npos, and npos + 1 is 0, so the whole name stays.
    return name.substr(name.rfind(':') + 1);
}

// Entry i holds the name of First + i; EnumName and the searches below count on that.
template <class E, int... Offsets>
constexpr auto NameTable(std::integer_sequence<int, Offsets...>) {
    return std::array<std::string_view, sizeof...(Offsets)>{
        ValueName<static_cast<E>(EnumRange<E>::First + Offsets)>()...};
}

}  // namespace detail

template <class E>
inline constexpr auto EnumNames =
    detail::NameTable<E>(std::make_integer_sequence<int, EnumRange<E>::Last - EnumRange<E>::First + 1>());

// Empty for a number without a name.
template <class E>
constexpr std::string_view EnumName(E value) {
    // With First at -2 the value 1 is at index 3.
    const int index = static_cast<int>(value) - EnumRange<E>::First;
    return index >= 0 && index < static_cast<int>(EnumNames<E>.size()) ? EnumNames<E>[index] : std::string_view();
}

template <class E>
constexpr std::optional<E> EnumValue(std::string_view name) {
    // Numbers without a name have empty entries, so an empty text would match the first of them.
    if (name.empty()) return std::nullopt;
    for (size_t i = 0; i < EnumNames<E>.size(); ++i) {
        if (EnumNames<E>[i] == name) return static_cast<E>(EnumRange<E>::First + static_cast<int>(i));
    }
    return std::nullopt;
}

// The same in any letter case.
template <class E>
constexpr std::optional<E> EnumValueAnyCase(std::string_view name) {
    const auto same = [](std::string_view a, std::string_view b) {
        // Changes A to Z only, and can run at compile time: 'A' is 65, and 65 + 32 is 'a'.
        const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; };
        if (a.size() != b.size()) return false;
        for (size_t i = 0; i < a.size(); ++i) {
            if (lower(a[i]) != lower(b[i])) return false;
        }
        return true;
    };
    if (name.empty()) return std::nullopt;
    // Of names that differ only in case the one with the lowest value is found.
    for (size_t i = 0; i < EnumNames<E>.size(); ++i) {
        if (same(EnumNames<E>[i], name)) return static_cast<E>(EnumRange<E>::First + static_cast<int>(i));
    }
    return std::nullopt;
}
