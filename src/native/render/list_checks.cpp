/*
 * Keeps bad numbers from being drawn. DrawChecked walks through a message by the descriptions of
 * its fields, down into nested messages, before it draws anything. The other checks are for use
 * while drawing: they throw, and DrawChecked turns that into a line in the log. What was drawn
 * before the throw is not undone.
 */
#include "native/render/list_checks.h"

#include <algorithm>
#include <cmath>
#include <filesystem>

#include "engine/services/log.h"
#include "native/messages/message.h"

namespace {

bool IsFinite(const Msg::Message& message);

bool AreFinite(const Msg::Field& field, const void* floats) {
    // The casts trust the field's description: the pointer leads to one float, or to a vector of
    // them when the field is repeated.
    if (!field.repeated) return std::isfinite(*static_cast<const float*>(floats));
    return std::ranges::all_of(*static_cast<const std::vector<float>*>(floats),
                               [](float number) { return std::isfinite(number); });
}

bool AreAllFinite(const Msg::Field& field, const void* messages) {
    if (!field.repeated) return IsFinite(*static_cast<const Msg::Message*>(messages));
    // The type of the elements is not known here, so the field's own functions count and reach
    // them.
    for (size_t i = 0, count = field.messages->count(messages); i < count; ++i) {
        if (!IsFinite(field.messages->at(messages, i))) return false;
    }
    return true;
}

bool IsFinite(const Msg::Message& message) {
    for (const Msg::Field& field : message.GetClass().fields) {
        if (field.kind == Msg::Field::Float && !AreFinite(field, field.In(message))) return false;
        if (field.kind == Msg::Field::SubMessage && !AreAllFinite(field, field.In(message))) return false;
    }
    return true;
}

}  // namespace

void DrawChecked(const Msg::Message& list, const std::function<void()>& draw) {
    try {
        if (!IsFinite(list)) throw std::domain_error("a number is not finite");
        draw();
    } catch (const std::exception& error) {
        Log::Error("{} is not drawn to its end: {}", list.GetClass().name, error.what());
    }
}

void FailOutOfRange(std::int64_t index, size_t size, const std::source_location& where) {
    const std::string file = std::filesystem::path(where.file_name()).filename();
    throw std::out_of_range(fmt::format("there is no element {} among {} ({}:{})", index, size, file, where.line()));
}

size_t Counted(std::int64_t count, std::string_view ofWhat, size_t most) {
    // A negative count turns into a huge one, so this one comparison catches both ends: -1 becomes
    // 2^64 - 1.
    if (static_cast<std::uint64_t>(count) > most) {
        throw std::out_of_range(fmt::format("{} {}, and there may be 0 to {}", count, ofWhat, most));
    }
    return static_cast<size_t>(count);
}

int Whole(float number) {
    // The comparison is negated so that NaN fails too, since it compares false with everything.
    // The cast would be undefined for such numbers; -2.9 becomes -2.
    if (!(std::abs(number) < 0x1p31f)) throw std::out_of_range(fmt::format("{} is no whole number of 32 bits", number));
    return static_cast<int>(number);
}

void CheckName(std::string_view name) { Counted(std::ssize(name), "letters in a name", 1024); }
