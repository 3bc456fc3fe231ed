/*
 * Reads and writes messages in the protobuf wire format by walking the field table of each
 * message's class. MergeFrom runs a Reader over the bytes, which finds the field for a tag, stores
 * the value in its member and charges list elements to a memory allowance. WriteFields is the one
 * traversal for output and serves two kinds: Counter adds up sizes, Writer fills the caller's
 * span. Damaged input or too little room raises an error, and what was read or written until then
 * stays.
 */
#include "native/messages/message.h"

#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/wire_format_lite.h>

#include <algorithm>
#include <bit>
#include <concepts>
#include <cstring>
#include <utility>

// What happens for every single value. As calls, these would double the time that a frame takes.
#define INLINE [[gnu::always_inline]] inline

namespace Msg {

using google::protobuf::internal::WireFormatLite;
using google::protobuf::io::CodedInputStream;
using google::protobuf::io::CodedOutputStream;

namespace {

constexpr int deepestNesting = 64;

// Only bytes between at and end may be read; a nested length moves end closer, and the caller puts
// it back. room is the memory left for list elements, shared by all levels of nesting.
class Reader {
public:
    Reader(std::string_view bytes, size_t room) : at(bytes.data()), end(at + bytes.size()), room(room) {}

    size_t RoomLeft() const { return room; }

    // True when an end-group tag ended the message before its bytes did.
    bool Read(Message& message) {
        const auto fields = message.GetClass().fields;
        auto next = fields.begin();  // they mostly come in the order of the schema
        while (at != end) {
            const auto tag = static_cast<uint32_t>(Number());
            if (tag == 0) throw MessageError("Protocol message contained an invalid tag (zero).");
            const auto form = WireFormatLite::GetTagWireType(tag);
            if (form == WireFormatLite::WIRETYPE_END_GROUP) return true;

            // Looks from the last match onwards, then through the whole table. A list whose
            // elements each have a tag matches at once, since next stays on its field.
            auto field = std::ranges::find(next, fields.end(), tag, &Field::tag);
            if (field == fields.end()) field = std::ranges::find(fields, tag, &Field::tag);
            if (field != fields.end()) {
                ReadValue(message, *field);
                next = field;
                continue;
            }
            // A tag is the field's number times 8 plus the wire form, so two tags of one number
            // differ only in the lowest three bits: 8 and 10 both belong to field 1, and 8 ^ 10 is
            // 2.
            const auto isListOfThese = [&](const Field& f) { return f.repeated && (f.tag ^ tag) < 8; };
            field = std::ranges::find_if(fields, isListOfThese);
            // A packed list: one tag and one length, then bare values up to the end. The writer
            // below puts a tag before each element instead; both forms are read.
            if (field != fields.end() && form == WireFormatLite::WIRETYPE_LENGTH_DELIMITED) {
                const char* const outer = Enter();
                while (at != end) ReadValue(message, *field);
                end = outer;
            } else {
                // A field that the class does not know, or that comes in another form, is passed
                // over and not kept, so writing the message again loses it.
                Skip(tag);
            }
        }
        return false;
    }

private:
    static void Check(bool good) {
        if (!good) throw MessageError("Protocol message is damaged or ends inside a field.");
    }

    // Seven bits a byte, the lowest first, with the high bit set on all bytes but the last: AC 02
    // gives 44 + 2 * 128 = 300. A number that has not ended after ten bytes is refused.
    INLINE uint64_t Number() {
        uint64_t value = 0;
        for (int shift = 0; shift < 64; shift += 7) {
            Check(at != end);
            const auto byte = static_cast<uint8_t>(*at++);
            value |= uint64_t{byte & 127U} << shift;
            if (byte < 128) return value;
        }
        Check(false);
        return 0;
    }

    size_t Length() {
        const uint64_t length = Number();
        // Compared with what is left before a pointer moves, so at + length can't pass end.
        Check(length <= static_cast<size_t>(end - at));
        return length;
    }

    // From here on only what the next length covers is read. Gives the end of the rest.
    const char* Enter() {
        const size_t length = Length();
        return std::exchange(end, at + length);
    }

    void Skip(uint32_t tag) {
        CodedInputStream rest(reinterpret_cast<const uint8_t*>(at), static_cast<int>(end - at));
        // Groups may contain groups, and skipping them recurses; this limits the depth.
        rest.SetRecursionLimit(deepestNesting);
        Check(WireFormatLite::SkipField(&rest, tag));
        at += rest.CurrentPosition();
    }

    // Charged before the element is added. A few bytes can ask for much memory: an empty
    // submessage in a list may take two bytes of input but costs a whole elementSize. Of a string
    // only the object counts, as its characters are no more than the input itself.
    INLINE void Spend(size_t bytes) {
        if (bytes > room) throw MessageTooLarge("Its lists take too much memory.");
        room -= bytes;
    }

    // member has no type, so T must be exactly what the message declares for this field. When a
    // single value comes twice, the last one stays.
    template <class T>
    void Store(void* member, const Field& field, T value) {
        if (field.repeated) {
            Spend(sizeof value);
            static_cast<std::vector<T>*>(member)->push_back(std::move(value));
        } else {
            *static_cast<T*>(member) = std::move(value);
        }
    }

    void ReadValue(Message& message, const Field& field) {
        void* member = field.In(message);
        switch (field.kind) {
            // A negative value comes as the ten bytes of its 64-bit form; the cast keeps the lower
            // 32 bits and so restores it.
            case Field::Int32: return Store(member, field, static_cast<int32_t>(Number()));
            case Field::UInt32: return Store(member, field, static_cast<uint32_t>(Number()));
            case Field::Int64: return Store(member, field, static_cast<int64_t>(Number()));
            case Field::Bool: return Store(member, field, Number() != 0);
            case Field::Float: {
                float value;
                // The wire has floats in little-endian order and the bytes are copied as they
                // stand, so another machine must not build this. memcpy also copes with an
                // unaligned address.
                static_assert(std::endian::native == std::endian::little);
                Check(static_cast<size_t>(end - at) >= sizeof value);
                std::memcpy(&value, at, sizeof value);
                at += sizeof value;
                return Store(member, field, value);
            }
            case Field::Text: {
                const size_t length = Length();
                at += length;
                return Store(member, field, std::string(at - length, length));
            }
            case Field::SubMessage: {
                const char* const outer = Enter();
                // A list gets a new element, which is charged. A single submessage that comes
                // twice is merged into the same object.
                if (field.repeated) Spend(field.messages->elementSize);
                // The submessage has to end with its length; an end-group tag inside it counts as
                // damage.
                Check(!Read(field.repeated ? field.messages->append(member) : *static_cast<Message*>(member)));
                end = outer;
                return;
            }
        }
    }

    const char *at, *end;
    size_t room;
};

// An output is handed on by value, so that the compiler can keep it in registers.
template <class Output>
Output WriteFields(const Message& message, Output output);

// Adds up what a writer would write.
struct Counter {
    size_t size = 0;

    void Number(uint64_t value) { size += CodedOutputStream::VarintSize64(value); }
    void Numbers(uint64_t first, uint64_t second) { Number(first), Number(second); }
    void Raw(const void*, size_t length) { size += length; }
    void Sub(uint32_t tag, const Message& message) {
        // Counted apart, because the length's own size depends on it: 200 bytes under a one-byte
        // tag make 1 + 2 + 200 = 203.
        const size_t length = WriteFields(message, Counter()).size;
        Numbers(tag, length);
        size += length;
    }
};

// Each step works on a copy and hands it back. A caller that drops the returned Writer loses the
// progress of at.
struct Writer {
    uint8_t* at;
    const uint8_t* end;

    INLINE void Number(uint64_t value) {
        // With ten bytes left any number fits, so its exact size is worked out only near the end
        // of the room.
        if (Room() < longest) Need(CodedOutputStream::VarintSize64(value));
        Put(value);
    }
    INLINE void Numbers(uint64_t first, uint64_t second) {
        if (Room() < 2 * longest) {
            Need(CodedOutputStream::VarintSize64(first) + CodedOutputStream::VarintSize64(second));
        }
        Put(first);
        Put(second);
    }
    INLINE void Raw(const void* data, size_t length) {
        Need(length);
        std::memcpy(at, data, length);
        at += length;
    }
    // The length stands first and is known last. Mostly it takes no more than the byte that is kept for it.
    INLINE void Sub(uint32_t tag, const Message& message) {
        Numbers(tag, 0);
        uint8_t* const start = at;
        *this = WriteFields(message, *this);
        const auto length = static_cast<size_t>(at - start);
        // Up to 127 the kept byte is enough. A length of 300 takes two bytes, so more is 1: the
        // content moves up by one, with memmove because the ranges overlap, and the length fills
        // start - 1 and start.
        if (const size_t more = CodedOutputStream::VarintSize64(length) - 1; more > 0) {
            Need(more);
            std::memmove(start + more, start, length);
            at += more;
        }
        CodedOutputStream::WriteVarint64ToArray(length, start - 1);
    }

private:
    static constexpr size_t longest = 10;  // bytes of a number

    size_t Room() const { return static_cast<size_t>(end - at); }
    void Need(size_t size) const {
        if (size > Room()) throw MessageError("There is no room for the message.");
    }
    // Checks no room itself; Number and Numbers have done so.
    INLINE void Put(uint64_t value) {
        for (; value >= 128; value >>= 7) *at++ = static_cast<uint8_t>(value | 128);
        *at++ = static_cast<uint8_t>(value);
    }
};

template <class T, class Output>
INLINE Output WriteValue(uint32_t tag, const T& value, Output output) {
    if constexpr (std::same_as<T, Message>) {
        output.Sub(tag, value);
    } else if constexpr (std::integral<T>) {
        // The cast extends the sign, so a negative int32 takes ten bytes, as protobuf prescribes.
        output.Numbers(tag, static_cast<uint64_t>(value));
    } else if constexpr (std::same_as<T, float>) {
        output.Number(tag);
        output.Raw(&value, sizeof value);
    } else {
        output.Numbers(tag, value.size());
        output.Raw(value.data(), value.size());
    }
    return output;
}

template <class T, class Output>
INLINE Output WriteValues(const Field& field, const void* member, Output output) {
    if (field.repeated) {
        // Elements are written even when they are 0 or empty, or the list would come back shorter.
        for (const T& value : *static_cast<const std::vector<T>*>(member))
            output = WriteValue(field.tag, value, output);
        return output;
    }
    const T& value = *static_cast<const T*>(member);
    // A single 0, false or empty text is left out, as in proto3. Merged into a message that is
    // already filled, it therefore leaves the old value in place.
    return value == T() ? output : WriteValue(field.tag, value, output);
}

template <class Output>
INLINE Output WriteMessages(const Field& field, const void* member, Output output) {
    // Written even when it is empty, as a tag and the length 0.
    if (!field.repeated) return WriteValue(field.tag, *static_cast<const Message*>(member), output);
    const size_t count = field.messages->count(member);
    for (size_t i = 0; i < count; ++i) output = WriteValue(field.tag, field.messages->at(member, i), output);
    return output;
}

template <class Output>
Output WriteFields(const Message& message, Output output) {
    // Counter and Writer take the same path through the table, so the counted size is that of the
    // written bytes.
    for (const Field& field : message.GetClass().fields) {
        const void* member = field.In(message);
        switch (field.kind) {
            case Field::Int32: output = WriteValues<int32_t>(field, member, output); break;
            case Field::UInt32: output = WriteValues<uint32_t>(field, member, output); break;
            case Field::Int64: output = WriteValues<int64_t>(field, member, output); break;
            case Field::Bool: output = WriteValues<bool>(field, member, output); break;
            case Field::Float: output = WriteValues<float>(field, member, output); break;
            case Field::Text: output = WriteValues<std::string>(field, member, output); break;
            case Field::SubMessage: output = WriteMessages(field, member, output); break;
        }
    }
    return output;
}

}  // namespace

const MessageClass* MessageClass::Find(std::string_view name) {
    // The binary search needs All in the order of the names; a class out of place might not be
    // found. An unknown name gives null.
    const auto found = std::ranges::lower_bound(All, name, {}, &MessageClass::name);
    return found != All.end() && (*found)->name == name ? *found : nullptr;
}

// Adds to what the message holds: lists grow, and fields that the bytes don't mention stay.
// Returns the memory charged for lists, which a caller can take off the allowance for the next
// message.
size_t Message::MergeFrom(std::string_view bytes, size_t room) {
    Reader reader(bytes, room);
    reader.Read(*this);
    return room - reader.RoomLeft();
}

// Returns the number of bytes written. A span of SerializedSize bytes is just enough; a smaller
// one raises an error with part of the message already in it.
size_t Message::WriteTo(std::span<char> room) const {
    auto* const start = reinterpret_cast<uint8_t*>(room.data());
    return static_cast<size_t>(WriteFields(*this, Writer{start, start + room.size()}).at - start);
}

size_t Message::SerializedSize() const { return WriteFields(*this, Counter()).size; }

}  // namespace Msg
