#include "native/messages/message.h"

#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/wire_format_lite.h>

#include <algorithm>
#include <bit>
#include <concepts>
#include <cstring>
#include <type_traits>

namespace Msg {

using google::protobuf::internal::WireFormatLite;
using google::protobuf::io::CodedInputStream;
using google::protobuf::io::CodedOutputStream;

namespace {

constexpr int deepestNesting = 64;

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
        auto next = fields.begin();  // fields mostly come in the order of the schema
        while (!input.ExpectAtEnd()) {
            const uint32_t tag = Number<uint32_t>();
            if (tag == 0) throw MessageError("Protocol message contained an invalid tag (zero).");
            const auto wire = WireFormatLite::GetTagWireType(tag);
            if (wire == WireFormatLite::WIRETYPE_END_GROUP) return true;

            auto field = std::ranges::find(next, fields.end(), tag, &Field::tag);
            if (field == fields.end()) field = std::ranges::find(fields, tag, &Field::tag);
            if (field != fields.end()) {
                ReadValue(message, *field);
                next = field;
                continue;
            }
            field = std::ranges::find_if(fields, [&](const Field& f) { return f.repeated && (f.tag ^ tag) < 8; });
            if (field != fields.end() && wire == WireFormatLite::WIRETYPE_LENGTH_DELIMITED) {  // many values in one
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

template <class Output>
void WriteFields(const Message& message, Output& output);

// Adds up what a writer would write.
struct Counter {
    size_t size = 0;

    void Number(uint64_t value) { size += CodedOutputStream::VarintSize64(value); }
    void Raw(const void*, size_t length) { size += length; }
    void WithLength(const Message& message) {
        const size_t before = size;
        WriteFields(message, *this);
        Number(size - before);
    }
};

struct Writer {
    uint8_t* position;
    uint8_t* const end;

    void Number(uint64_t value) {
        Need(value < 128 ? 1 : CodedOutputStream::VarintSize64(value));
        while (value >= 128) {
            *position++ = static_cast<uint8_t>(value | 128);
            value >>= 7;
        }
        *position++ = static_cast<uint8_t>(value);
    }
    void Raw(const void* data, size_t length) {
        Need(length);
        position = CodedOutputStream::WriteRawToArray(data, static_cast<int>(length), position);
    }
    // The length stands first and is known last. Mostly it takes the one byte that is kept for it.
    void WithLength(const Message& message) {
        uint8_t* const start = position;
        Number(0);
        WriteFields(message, *this);
        const auto length = static_cast<size_t>(position - start) - 1;
        const size_t more = CodedOutputStream::VarintSize64(length) - 1;
        if (more > 0) {
            Need(more);
            std::memmove(start + 1 + more, start + 1, length);
            position += more;
        }
        CodedOutputStream::WriteVarint64ToArray(length, start);
    }

private:
    size_t Room() const { return static_cast<size_t>(end - position); }
    void Need(size_t size) const {
        if (size > Room()) throw MessageError("There is no room for the message.");
    }
};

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
    output.WithLength(message);
}

template <class Output>
void WriteFields(const Message& message, Output& output) {
    for (const Field& field : message.GetClass().fields) {
        const void* member = MemberOf(message, field);
        const auto write = [&](const auto& value) {
            output.Number(field.tag);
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
    auto* const start = reinterpret_cast<uint8_t*>(room.data());
    Writer writer{start, start + room.size()};
    WriteFields(*this, writer);
    return static_cast<size_t>(writer.position - start);
}

size_t Message::SerializedSize() const {
    Counter counter;
    WriteFields(*this, counter);
    return counter.size;
}

}  // namespace Msg
