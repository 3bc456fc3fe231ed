// How messages travel between the game and its story library, whichever way they are linked. A record is one message
// with its name; a batch from the library is records and nothing else, one from the game has the length of each
// record before it. All numbers are int32, lowest byte first.
#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "native/messages/message.h"

using MessageBatch = std::vector<std::shared_ptr<const Msg::Message>>;

class UnicomSerializer {
public:
    static constexpr int32_t LargestPayload = 1048576;

    // These give back the number of bytes written. A buffer that is too small raises Msg::MessageError.
    static int32_t SerializeMessageList(std::span<char> buf, const MessageBatch& list);
    static int32_t WriteRecord(std::span<char> buf, const Msg::Message& message);
    static int32_t WriteInt(std::span<char> buf, size_t pos, int32_t n);

    // These take what they read off the front of the bytes.
    static std::shared_ptr<Msg::Message> ReadRecord(std::string_view& bytes);
    static int32_t ReadInt(std::string_view& bytes);

    // A whole batch from the library. Records for which its room in memory does not last are left out, and named.
    static MessageBatch ReadBatch(std::string_view bytes, std::vector<std::string_view>& leftOut);

    static std::shared_ptr<Msg::Message> createEmptyMessage(std::string_view typeName);
};
