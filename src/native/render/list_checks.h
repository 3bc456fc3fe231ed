// Every number in a list comes from outside. What can't be drawn raises an error, and that ends the list.
#pragma once

#include <cstdint>
#include <functional>
#include <iterator>
#include <source_location>
#include <stdexcept>
#include <string_view>

namespace Msg {
class Message;
}

// Draws a list unless one of its floats is infinite or no number. Any failure is one line in the log.
void DrawChecked(const Msg::Message& list, const std::function<void()>& draw);

[[noreturn]] void FailOutOfRange(std::int64_t index, size_t size, const std::source_location& where);

// An element, by a number that may be anything.
template <class Elements>
decltype(auto) At(Elements& elements, std::int64_t index,
                  const std::source_location& where = std::source_location::current()) {
    const size_t size = std::size(elements);
    if (static_cast<std::uint64_t>(index) >= size) FailOutOfRange(index, size, where);
    return elements[static_cast<size_t>(index)];
}

// More objects than these a list does not get: each costs memory for as long as its pool lives.
constexpr size_t MostListItems = 16384;

// A count that sizes something: `Counted(sprite.QuadDrawCount, "quads")`.
size_t Counted(std::int64_t count, std::string_view ofWhat, size_t most = MostListItems);

// Cuts off the fraction. What no int holds is an error.
int Whole(float number);

// Of a shader, an archive or a file. Names are searched, kept and logged, so one without end is an error.
void CheckName(std::string_view name);
inline bool Mentions(std::string_view name, std::string_view part) { return name.find(part) != name.npos; }
