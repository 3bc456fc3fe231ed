// The base of all messages between the game and its story library. The message classes are generated from
// schema/*.proto: plain structs with one public member a field, and a table that tells the one reader and the one
// writer behind this header how each field travels.
#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Msg {

class Message;

// Input that is no message, or a buffer too small for one.
struct MessageError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// A sound message whose lists would take more memory than they may: an empty element is two bytes on its way, and can
// be a thousand here.
struct MessageTooLarge : MessageError {
    using MessageError::MessageError;
};

// Reaches the elements of a repeated message field without knowing their class.
struct ListAccess {
    size_t (*count)(const void* list);
    const Message& (*at)(const void* list, size_t index);
    Message& (*append)(void* list);
    void (*removeLast)(void* list);
    size_t elementSize;
};

struct Field {
    enum Kind : uint8_t { Int32, UInt32, Int64, Bool, Float, Text, SubMessage };

    constexpr Field(uint32_t number, Kind kind, bool repeated, uint32_t offset, const ListAccess* messages = nullptr)
        : tag(number << 3 | FormOf(kind)), offset(offset), kind(kind), repeated(repeated), messages(messages) {}

    // The member that holds this field.
    const void* In(const Message& message) const { return reinterpret_cast<const char*>(&message) + offset; }
    void* In(Message& message) const { return reinterpret_cast<char*>(&message) + offset; }

    uint32_t tag;     // before each value: the field's number, and in the last three bits the form of the value
    uint32_t offset;  // of the member in its class
    Kind kind;
    bool repeated;
    const ListAccess* messages;

private:
    static constexpr uint32_t FormOf(Kind kind) { return kind == Float ? 5 : kind >= Text ? 2 : 0; }
};

struct MessageClass {
    std::string_view name;  // as records carry it: "Msg.MediaList", "Msg.MediaList+Types+MediaInfo"
    std::span<const Field> fields;
    Message* (*create)();

    static const MessageClass* Find(std::string_view name);
    static const std::span<const MessageClass* const> All;  // by name
};

class Message {
public:
    virtual ~Message() = default;
    virtual const MessageClass& GetClass() const = 0;

    // Fields absent from the bytes keep their values, and lists grow. Gives back how many bytes of memory the new
    // elements take; more than `room` raises MessageTooLarge.
    static constexpr size_t UsualRoom = 32 << 20;
    size_t MergeFrom(std::string_view bytes, size_t room = UsualRoom);

    // Gives back the size. Sub-messages are always written, lists element by element, and other fields unless they
    // are 0, false or empty.
    size_t WriteTo(std::span<char> room) const;
    size_t SerializedSize() const;
};

class IStateMachineProto : public Message {
public:
    virtual bool IsActive() const = 0;  // the screen is up
};

class IInputProto : public IStateMachineProto {
public:
    virtual bool IsMain() const = 0;  // it takes the player's input
};

// Texts travel as UTF-16 code units, with 0 for nothing.
std::string TextOf(std::span<const int32_t> codes);
std::vector<int32_t> CodesOf(std::string_view text);

}  // namespace Msg
