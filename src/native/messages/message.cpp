#include "native/messages/message.h"

#include <fmt/format.h>
#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/wire_format_lite.h>

#include <algorithm>
#include <bit>
#include <concepts>
#include <type_traits>

namespace Msg {

using google::protobuf::internal::WireFormatLite;
using google::protobuf::io::CodedInputStream;
using google::protobuf::io::CodedOutputStream;

namespace {

constexpr int deepestNesting = 64;

WireFormatLite::WireType WireTypeOf(const Field& field) {
    switch (field.kind) {
        case Field::Float: return WireFormatLite::WIRETYPE_FIXED32;
        case Field::Text:
        case Field::SubMessage: return WireFormatLite::WIRETYPE_LENGTH_DELIMITED;
        default: return WireFormatLite::WIRETYPE_VARINT;
    }
}

const void* MemberOf(const Message& message, const Field& field) {
    return reinterpret_cast<const char*>(&message) + field.offset;
}

class Reader {
public:
    explicit Reader(std::string_view bytes)
        : input(reinterpret_cast<const uint8_t*>(bytes.data()), static_cast<int>(bytes.size())) {
        input.SetRecursionLimit(deepestNesting);
    }

    // True when an end-group tag ended the message before its bytes did.
    bool Read(Message& message) {
        const auto fields = message.GetClass().fields;
        size_t expected = 0;  // fields mostly come in the order of the schema
        while (!input.ExpectAtEnd()) {
            const uint32_t tag = Number<uint32_t>();
            if (tag == 0) throw MessageError("Protocol message contained an invalid tag (zero).");
            const auto wire = WireFormatLite::GetTagWireType(tag);
            if (wire == WireFormatLite::WIRETYPE_END_GROUP) return true;

            const Field* field = nullptr;
            for (size_t i = 0; i < fields.size() && !field; ++i) {
                const size_t candidate = (expected + i) % fields.size();
                if (fields[candidate].number != tag >> WireFormatLite::kTagTypeBits) continue;
                field = &fields[candidate];
                expected = candidate;
            }
            if (field && wire == WireTypeOf(*field)) {
                ReadValue(message, *field);
            } else if (field && field->repeated && wire == WireFormatLite::WIRETYPE_LENGTH_DELIMITED) {
                const auto outer = Enter();
                while (!input.ExpectAtEnd()) ReadValue(message, *field);
                input.PopLimit(outer);
            } else {
                Check(WireFormatLite::SkipField(&input, tag));
            }
        }
        return false;
    }

private:
    static void Check(bool good) {
        if (!good) throw MessageError("Protocol message is damaged or ends inside a field.");
    }

    template <class T>
    T Number() {
        uint64_t value;
        Check(input.ReadVarint64(&value));
        return static_cast<T>(value);
    }

    int Length() {
        const auto length = Number<uint64_t>();
        Check(length <= static_cast<uint64_t>(input.BytesUntilLimit()));
        return static_cast<int>(length);
    }

    CodedInputStream::Limit Enter() { return input.PushLimit(Length()); }

    template <class T>
    static void Store(void* member, const Field& field, T value) {
        if (field.repeated) {
            static_cast<std::vector<T>*>(member)->push_back(std::move(value));
        } else {
            *static_cast<T*>(member) = std::move(value);
        }
    }

    void ReadValue(Message& message, const Field& field) {
        void* member = const_cast<void*>(MemberOf(message, field));
        switch (field.kind) {
            case Field::Int32: return Store(member, field, Number<int32_t>());
            case Field::UInt32: return Store(member, field, Number<uint32_t>());
            case Field::Int64: return Store(member, field, Number<int64_t>());
            case Field::Bool: return Store(member, field, Number<uint64_t>() != 0);
            case Field::Float: {
                uint32_t bits;
                Check(input.ReadLittleEndian32(&bits));
                return Store(member, field, WireFormatLite::DecodeFloat(bits));
            }
            case Field::Text: {
                std::string text;
                Check(input.ReadString(&text, Length()));
                return Store(member, field, std::move(text));
            }
            case Field::SubMessage: {
                const auto outer = Enter();
                Check(!Read(field.repeated ? field.messages->append(member) : *static_cast<Message*>(member)));
                return input.PopLimit(outer);
            }
        }
    }

    CodedInputStream input;
};

// Adds up what a writer would write.
struct Counter {
    size_t size = 0;

    void Number(uint64_t value) { size += CodedOutputStream::VarintSize64(value); }
    void Raw(const void*, size_t length) { size += length; }
};

struct Writer {
    uint8_t* position;

    void Number(uint64_t value) { position = CodedOutputStream::WriteVarint64ToArray(value, position); }
    void Raw(const void* data, size_t length) {
        position = CodedOutputStream::WriteRawToArray(data, static_cast<int>(length), position);
    }
};

template <class Output>
void WriteFields(const Message& message, Output& output);

template <class Output>
void WriteValue(const std::string& text, Output& output) {
    output.Number(text.size());
    output.Raw(text.data(), text.size());
}
template <class Output>
void WriteValue(float value, Output& output) {
    static_assert(std::endian::native == std::endian::little);
    output.Raw(&value, sizeof value);
}
template <std::integral T, class Output>
void WriteValue(T value, Output& output) {
    output.Number(static_cast<uint64_t>(value));
}
template <class Output>
void WriteValue(const Message& message, Output& output) {
    const size_t length = message.SerializedSize();
    output.Number(length);
    if constexpr (std::same_as<Output, Counter>) {
        output.size += length;
    } else {
        WriteFields(message, output);
    }
}

template <class Output>
void WriteFields(const Message& message, Output& output) {
    for (const Field& field : message.GetClass().fields) {
        const void* member = MemberOf(message, field);
        const auto write = [&](const auto& value) {
            output.Number(WireFormatLite::MakeTag(static_cast<int>(field.number), WireTypeOf(field)));
            WriteValue(value, output);
        };
        const auto writeAll = [&]<class T>(std::type_identity<T>) {
            if (field.repeated) {
                for (const T& value : *static_cast<const std::vector<T>*>(member)) write(value);
            } else if (const T& value = *static_cast<const T*>(member); value != T()) {
                write(value);
            }
        };
        switch (field.kind) {
            case Field::Int32: writeAll(std::type_identity<int32_t>()); break;
            case Field::UInt32: writeAll(std::type_identity<uint32_t>()); break;
            case Field::Int64: writeAll(std::type_identity<int64_t>()); break;
            case Field::Bool: writeAll(std::type_identity<bool>()); break;
            case Field::Float: writeAll(std::type_identity<float>()); break;
            case Field::Text: writeAll(std::type_identity<std::string>()); break;
            case Field::SubMessage:
                if (!field.repeated) {
                    write(*static_cast<const Message*>(member));
                } else {
                    for (size_t i = 0; i < field.messages->count(member); ++i) write(field.messages->at(member, i));
                }
                break;
        }
    }
}

}  // namespace

const MessageClass* MessageClass::Find(std::string_view name) {
    const auto found = std::ranges::lower_bound(All, name, {}, &MessageClass::name);
    return found != All.end() && (*found)->name == name ? *found : nullptr;
}

void Message::MergeFrom(std::string_view bytes) { Reader(bytes).Read(*this); }

size_t Message::WriteTo(std::span<char> room) const {
    const size_t size = SerializedSize();
    if (size > room.size()) {
        throw MessageError(fmt::format("{} takes {} bytes, there is room for {}", GetClass().name, size, room.size()));
    }
    Writer writer{reinterpret_cast<uint8_t*>(room.data())};
    WriteFields(*this, writer);
    return size;
}

size_t Message::SerializedSize() const {
    Counter counter;
    WriteFields(*this, counter);
    return counter.size;
}

}  // namespace Msg
