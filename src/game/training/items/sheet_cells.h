// Kinds of cell that the sheets of cards and equipment share.
#pragma once

#include <fmt/format.h>

#include "content/sheets/sheet_reading.h"

// A value of an enumeration, written as its number.
template <class E>
E NumberedCell(const SheetRow& row, size_t cell) {
    const auto value = static_cast<E>(row.Int(cell));
    if (EnumName(value).empty()) row.Fail(cell, fmt::format("the number of a {}", TypeName<E>()));
    return value;
}
