// An enumeration's values as texts, whether they have a name or only a number.
#pragma once

#include <stdexcept>

#include "core/util/text.h"
#include "engine/objects/type_name.h"

template <class T>
struct FastEnum {
    static T Parse(std::string_view name) {  // in any letter case
        if (const auto number = ParseNumber<int>(name)) return static_cast<T>(*number);
        if (const auto value = EnumValueAnyCase<T>(Trim(name))) return *value;
        throw std::invalid_argument(std::string(name) + " is no " + std::string(TypeName<T>()));
    }
    static std::string ToString(T value) {
        const std::string_view name = EnumName(value);
        return name.empty() ? std::to_string(static_cast<int>(value)) : std::string(name);
    }
};
