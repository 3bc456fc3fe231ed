/*
 * Writes messages as named records into a caller's buffer and reads them back. WriteRecord puts
 * name, size and payload together, and SerializeMessageList adds the length of each record in
 * front. Reading works on a view that shrinks from the front: ReadText takes a length and its
 * bytes, createEmptyMessage turns the name into an object, and MergeFrom fills it. What a failed
 * read has already taken is not put back.
 */
#include "native/messages/unicom_serializer.h"

#include <fmt/format.h>

#include <algorithm>

namespace {

// A text with its length before it.
std::string_view ReadText(std::string_view& bytes, int32_t longest) {
    const int32_t length = UnicomSerializer::ReadInt(bytes);
    if (length < 0 || length > longest || static_cast<size_t>(length) > bytes.size()) {
        throw Msg::MessageError(fmt::format("A record names a length of {}; {} bytes are left.", length, bytes.size()));
    }
    const std::string_view text = bytes.substr(0, static_cast<size_t>(length));
    bytes.remove_prefix(text.size());
    return text;
}

}  // namespace

int32_t UnicomSerializer::SerializeMessageList(std::span<char> buf, const MessageBatch& list) {
    int32_t offset = 0;
    for (const auto& message : list) {
        const auto record = buf.subspan(static_cast<size_t>(offset));
        // The 0 holds the place of a length that is known only once the record is written; a
        // record of 30 bytes moves offset on by 34.
        const int32_t lengthSize = WriteInt(record, 0, 0);
        const int32_t length = WriteRecord(record.subspan(static_cast<size_t>(lengthSize)), *message);
        offset += WriteInt(record, 0, length) + length;
    }
    return offset;
}

int32_t UnicomSerializer::WriteRecord(std::span<char> buf, const Msg::Message& message) {
    const std::string_view name = message.GetClass().name;
    // The payload follows the name and two numbers: for Msg.MediaList, 13 characters long, the
    // name starts at 4, the size at 17 and the payload at 21.
    const size_t payload = name.size() + 2 * sizeof(int32_t);
    if (buf.size() < payload) throw Msg::MessageError(fmt::format("There is no room for a record of {}.", name));
    const size_t size = message.WriteTo(buf.subspan(payload));
    WriteInt(buf, 0, static_cast<int32_t>(name.size()));
    std::ranges::copy(name, buf.begin() + sizeof(int32_t));
    WriteInt(buf, payload - sizeof(int32_t), static_cast<int32_t>(size));
    return static_cast<int32_t>(payload + size);
}

int32_t UnicomSerializer::WriteInt(std::span<char> buf, size_t pos, int32_t n) {
    if (pos + sizeof n > buf.size()) throw Msg::MessageError("There is no room for a number.");
    for (size_t i = 0; i < sizeof n; ++i) buf[pos + i] = static_cast<char>(n >> 8 * i);
    return sizeof n;
}

std::shared_ptr<Msg::Message> UnicomSerializer::ReadRecord(std::string_view& bytes) {
    const auto message = createEmptyMessage(ReadText(bytes, LargestPayload));
    message->MergeFrom(ReadText(bytes, LargestPayload));
    return message;
}

MessageBatch UnicomSerializer::ReadBatch(std::string_view bytes, std::vector<std::string_view>& leftOut) {
    MessageBatch batch;
    for (size_t room = Msg::Message::UsualRoom; !bytes.empty();) {
        const auto message = createEmptyMessage(ReadText(bytes, LargestPayload));
        try {
            // ReadText takes the payload off before MergeFrom can raise, so after a message that
            // is too large the loop goes on at the next record with its room unchanged. Other
            // errors end the whole batch.
            room -= message->MergeFrom(ReadText(bytes, LargestPayload), room);
            batch.push_back(message);
        } catch (const Msg::MessageTooLarge&) {
            leftOut.push_back(message->GetClass().name);
        }
    }
    return batch;
}

int32_t UnicomSerializer::ReadInt(std::string_view& bytes) {
    if (bytes.size() < sizeof(int32_t)) throw Msg::MessageError("The input ends inside a number.");
    uint32_t n = 0;
    // The step through uint8_t keeps a byte such as 0xFF from spreading its sign over the higher
    // bytes.
    for (size_t i = 0; i < sizeof n; ++i) n |= uint32_t{static_cast<uint8_t>(bytes[i])} << 8 * i;
    bytes.remove_prefix(sizeof n);
    return static_cast<int32_t>(n);
}

std::shared_ptr<Msg::Message> UnicomSerializer::createEmptyMessage(std::string_view typeName) {
    const auto* type = Msg::MessageClass::Find(typeName);
    if (!type) throw Msg::MessageError(fmt::format("There is no message \"{}\".", typeName));
    return std::shared_ptr<Msg::Message>(type->create());
}
