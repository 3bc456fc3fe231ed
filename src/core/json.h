// JSON for described records and plain data. Fields stand in declared order, enumeration values as numbers.
#pragma once

#include <string>
#include <string_view>

#include "engine/objects/type.h"

Data ParseJson(std::string_view text);  // a DataError for malformed text
std::string WriteJson(const Data& data, bool indented = false);

template <class T>
std::string ToJson(const T& record) {
    return WriteJson(ToData(record));
}

template <class T>
T FromJson(std::string_view text) {
    T record{};
    FromData(record, ParseJson(text));
    return record;
}
