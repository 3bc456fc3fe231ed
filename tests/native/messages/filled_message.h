// The bytes of a message that uses all it has.
#pragma once

#include <memory>
#include <string>

#include "native/messages/message.h"

// A value in every field, two in every list.
inline std::string Filled(const Msg::MessageClass& type) {
    // Seven bits per byte, the lowest first, with the top bit set while more follow: 1000 becomes
    // E8 07.
    const auto varint = [](uint64_t value) {
        std::string bytes;
        for (; value > 127; value >>= 7) bytes += static_cast<char>(value | 128);
        return bytes + static_cast<char>(value);
    };
    // Only needed to reach the sub-messages, whose classes are asked from the objects themselves.
    const std::unique_ptr<Msg::Message> message(type.create());
    std::string bytes;
    for (const auto& field : type.fields) {
        // The flag serves as a number: one turn for a single value, two for a list.
        for (int i = 0; i <= field.repeated; ++i) {
            const auto add = [&](const std::string& value) { bytes += varint(field.tag) + value; };
            switch (field.kind) {
                case Msg::Field::Bool: add(varint(1)); break;
                // The number 1 as a little-endian float. The explicit length is needed because the
                // text begins with zero bytes.
                case Msg::Field::Float: add(std::string("\0\0\x80\x3F", 4)); break;
                case Msg::Field::Text: add(varint(3) + "abc"); break;
                case Msg::Field::SubMessage: {
                    void* member = reinterpret_cast<char*>(message.get()) + field.offset;
                    const auto& sub =
                        field.repeated ? field.messages->append(member) : *static_cast<Msg::Message*>(member);
                    // Follows the nesting of the classes, so a class with a list of itself would
                    // never come to an end.
                    const std::string value = Filled(sub.GetClass());
                    add(varint(value.size()) + value);
                    break;
                }
                // Differs from field to field, so swapped fields show, and is not zero, because
                // zeros would not be written.
                default: add(varint(field.offset + 1000)); break;
            }
        }
    }
    return bytes;
}
