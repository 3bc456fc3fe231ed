// For the log: a number from the library as the name that it has in an enumeration.
#pragma once

#include <string>

#include "engine/objects/type_name.h"

template <class E>
std::string NameOrNumber(int number) {
    const bool isInRange = number >= EnumRange<E>::First && number <= EnumRange<E>::Last;
    const std::string_view name = isInRange ? EnumName(static_cast<E>(number)) : "";
    return name.empty() ? std::to_string(number) : std::string(name);
}
