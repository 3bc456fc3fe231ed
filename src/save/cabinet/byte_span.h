// A view on part of a shared array of bytes: the record store's value type. Values can refer into a loaded or written
// image without being copied.
#pragma once

#include <concepts>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace VelkorCabinet {

using ByteArray = std::shared_ptr<std::string>;

class ByteSpan {
public:
    ByteSpan() = default;
    ByteSpan(ByteArray bytes, bool frozen = false);
    ByteSpan(ByteArray bytes, size_t start, size_t length, bool frozen);  // frozen: nobody changes the bytes any more
    template <std::convertible_to<std::string_view> Text>
    ByteSpan(const Text& text) : ByteSpan(std::make_shared<std::string>(std::string_view(text)), true) {}

    const std::shared_ptr<const std::string>& RawData() const { return data; }
    size_t Start() const { return start; }
    size_t Length() const { return length; }
    bool IsEmpty() const { return length == 0; }
    bool IsFrozen() const { return frozen; }
    bool IsShared() const { return length != 0 && (!frozen || length != data->size()); }
    std::string_view View() const { return data ? std::string_view(*data).substr(start, length) : std::string_view(); }

    ByteSpan Freeze() const { return frozen ? *this : ByteSpan(View()); }
    ByteSpan Unshare() const { return IsShared() ? ByteSpan(View()) : *this; }
    std::shared_ptr<const std::string> ToBytes() const;

    bool Equals(const ByteSpan& other) const { return View() == other.View(); }
    bool HasPrefix(const ByteSpan& prefix) const { return View().starts_with(prefix.View()); }
    int CompareTo(const ByteSpan& other) const;  // descending, empty spans last
    int32_t GetHashCode() const;
    void ValidateUnchanged() const;  // fails when the bytes have changed since GetHashCode
    std::string ToString() const;

private:
    std::shared_ptr<const std::string> data;
    size_t start = 0;
    size_t length = 0;
    mutable int32_t hash = 0;  // 0: not computed
    bool frozen = true;
};

}  // namespace VelkorCabinet
