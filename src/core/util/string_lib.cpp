/*
 * Writes numbers as uppercase hexadecimal with at least two digits; a negative one shows its
 * 32-bit two's complement.
 */
#include "core/util/string_lib.h"

#include <fmt/format.h>

std::string StringLib::Conv16(int32_t value) { return fmt::format("{:02X}", static_cast<uint32_t>(value)); }

std::string StringLib::Conv16(std::span<const int32_t> values) {
    std::string text;
    for (const int32_t value : values) text += (text.empty() ? "" : " ") + Conv16(value);
    return text;
}
