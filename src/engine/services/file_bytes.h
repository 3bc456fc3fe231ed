// The content of a file, seen without copying: a view that keeps alive what it looks into, be it a mapped pack or a
// buffer of its own. Copies of the view are cheap and may go to other threads.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>

class FileBytes {
public:
    FileBytes() = default;  // no file; an empty file is something else
    explicit FileBytes(std::string content) {
        const auto kept = std::make_shared<const std::string>(std::move(content));
        *this = FileBytes(kept, {reinterpret_cast<const uint8_t*>(kept->data()), kept->size()});
    }
    FileBytes(std::shared_ptr<const void> keeper, std::span<const uint8_t> bytes)
        : owner(std::move(keeper)), view(bytes) {}

    explicit operator bool() const { return owner != nullptr; }
    const uint8_t* data() const { return view.data(); }
    size_t size() const { return view.size(); }
    const uint8_t* begin() const { return view.data(); }
    const uint8_t* end() const { return view.data() + view.size(); }

    std::string_view Text() const { return {reinterpret_cast<const char*>(view.data()), view.size()}; }
    FileBytes Slice(size_t position, size_t count) const { return {owner, view.subspan(position, count)}; }

private:
    std::shared_ptr<const void> owner;
    std::span<const uint8_t> view;
};
