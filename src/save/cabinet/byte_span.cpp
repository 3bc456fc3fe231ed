/*
 * Builds, compares, hashes and prints views on shared bytes. A nonempty span keeps its array alive
 * without copying it; an empty one made here holds no array at all. The hash is kept once
 * computed, and ValidateUnchanged holds a new one against it, so GetHashCode must have run before.
 */
#include "save/cabinet/byte_span.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <span>
#include <stdexcept>
#include <utility>

namespace VelkorCabinet {

ByteSpan::ByteSpan(ByteArray bytes, bool isFrozen) : ByteSpan(bytes, 0, bytes ? bytes->size() : 0, isFrozen) {}

ByteSpan::ByteSpan(ByteArray bytes, size_t first, size_t count, bool isFrozen) {
    if (count == 0) return;
    if (!bytes) throw std::runtime_error("Data must not be null");
    const size_t size = bytes->size();
    if (first >= size)
        throw std::runtime_error(fmt::format("Invalid start position {}, but data length {}", first, size));
    // Subtracted, not added, since first + count could wrap around; the check above keeps size -
    // first above 0.
    if (count > size - first)
        throw std::runtime_error(fmt::format("Invalid end position {}, but data length {}", first + count, size));
    data = std::move(bytes);
    start = first;
    length = count;
    frozen = isFrozen;
}

std::shared_ptr<const std::string> ByteSpan::ToBytes() const {
    return data && !IsShared() ? data : std::make_shared<const std::string>(View());
}

int ByteSpan::CompareTo(const ByteSpan& other) const {
    if (IsEmpty() || other.IsEmpty()) return IsEmpty() - other.IsEmpty();
    const auto mine = View(), theirs = other.View();
    const auto [a, b] = std::mismatch(mine.begin(), mine.end(), theirs.begin(), theirs.end());
    // 0x01 against 0x03 gives 2, which puts the larger byte first; as signed chars, bytes from
    // 0x80 on would count as negative.
    return a == mine.end() || b == theirs.end() ? 0 : static_cast<uint8_t>(*b) - static_cast<uint8_t>(*a);
}

int32_t ByteSpan::GetHashCode() const {
    if (hash != 0) return hash;
    uint32_t sum = 0;
    for (const char byte : View()) sum = sum * 457 + static_cast<uint8_t>(byte) * 389;
    return hash = static_cast<int32_t>(sum);
}

void ByteSpan::ValidateUnchanged() const {
    // Set to 0, or GetHashCode would just return the remembered value.
    const int32_t former = std::exchange(hash, 0);
    if (GetHashCode() != former) throw std::runtime_error("Span changed! data=" + ToString());
}

std::string ByteSpan::ToString() const {
    if (IsEmpty()) return "<ByteSpan len=0>";
    const std::span bytes(reinterpret_cast<const uint8_t*>(View().data()), length);
    return fmt::format("<ByteSpan len={} data=[{:02X}]>", length, fmt::join(bytes, ","));
}

}  // namespace VelkorCabinet
