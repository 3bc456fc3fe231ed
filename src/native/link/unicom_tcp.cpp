/*
 * Talks to the library over a loopback connection, on the main thread. An update reads one record,
 * dispatches its message and answers with one batch, even an empty one, until a frame starts. A
 * record consists of a size, the length of a type name, the name, the length of the payload and
 * the payload; the size only feeds the traffic count. Receiving and sending take turns in one
 * buffer, so nothing read may be used after the next step. An error ends the link for good.
 */
#include "native/link/unicom_tcp.h"

#include <arpa/inet.h>
#include <fmt/format.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>

#include "core/debug_command.h"
#include "core/debug_log.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"

DESCRIBE(UnicomTcp) { c.Static("Port", &UnicomTcp::Port); }

namespace {

constexpr int mostRecords = 31;  // in one frame, when the library starts no new one

[[noreturn]] void Fail(const char* what) {
    // The time limits that Connect sets make recv and send fail with EAGAIN. errno must still be
    // that of the failed call when this runs.
    if (errno == EAGAIN) throw LinkError("The story engine does not answer.");
    throw LinkError(fmt::format("{}: {}.", what, std::strerror(errno)));
}

}  // namespace

UnicomTcp::~UnicomTcp() {
    if (client >= 0) close(client);
}

void UnicomTcp::Start() {
    try {
        Connect();
    } catch (const LinkError& error) {
        Log::Error("{}", error.what());
        // Makes OnUpdate and WriteMessage do nothing if the caller carries on after the error.
        finished_ = true;
        throw;
    }
    const std::string connected = fmt::format("Connect : 127.0.0.1:{}", Port);
    DebugLog::Put("{}", connected);
    DebugCommand::Run("message " + connected);
}

void UnicomTcp::Connect() {
    client = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    // Seconds and microseconds: 1500 ms become 1 s and 500000 µs. The limit holds for each single
    // recv or send, not for a whole record.
    const timeval limit{TimeoutMilliseconds / 1000, TimeoutMilliseconds % 1000 * 1000};
    setsockopt(client, SOL_SOCKET, SO_RCVTIMEO, &limit, sizeof limit);
    setsockopt(client, SOL_SOCKET, SO_SNDTIMEO, &limit, sizeof limit);
    const int yes = 1;
    // Both sides wait for each other's small packets. Without this the kernel could hold one back
    // until earlier bytes are acknowledged.
    setsockopt(client, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);

    sockaddr_in engine{};
    engine.sin_family = AF_INET;
    engine.sin_port = htons(static_cast<std::uint16_t>(Port));
    engine.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    if (connect(client, reinterpret_cast<const sockaddr*>(&engine), sizeof engine) != 0) {
        Fail("No story engine serves this machine");
    }
}

void UnicomTcp::OnUpdate() {
    if (finished_) return;
    try {
        bool frameStarts = false;
        for (int records = 0; !frameStarts && records < mostRecords; ++records) {
            // ReadMessages gives one message at most, so a plain assignment loses no mark.
            for (const auto& message : ReadMessages()) frameStarts = Dispatch(message);
            // The first four bytes are kept for the size, which is known only after serializing;
            // both then leave in one Send.
            const std::span<char> out(buf.get(), BufSize + sizeof(int32_t));
            // Taken after the dispatch, so that the answer to this very record travels with it.
            const int32_t size = UnicomSerializer::SerializeMessageList(out.subspan(sizeof size), TakeMessages());
            UnicomSerializer::WriteInt(out, 0, size);
            Send(out.first(sizeof size + static_cast<size_t>(size)));
        }
    } catch (const std::exception& error) {
        Log::Error("{} The game goes on without it.", error.what());
        finished_ = true;
    }
}

// One message, or none for a record without content.
MessageBatch UnicomTcp::ReadMessages() {
    receiveSize_ += ReadInt();
    ++receiveCount_;
    // Copied into a string, because the next Read overwrites the buffer.
    const std::string typeName(Read(ReadInt()));
    const int32_t payload = ReadInt();
    if (payload <= 0) return {};
    const auto bytes = Read(payload);
    auto message = UnicomSerializer::createEmptyMessage(typeName);
    try {
        message->MergeFrom(bytes);
    } catch (const Msg::MessageTooLarge&) {
        // The payload has been read to its end, so the stream stands at the next record and the
        // link can go on.
        TellTooLarge(typeName);
        return {};
    }
    return {std::move(message)};
}

int32_t UnicomTcp::ReadInt() {
    auto bytes = Read(sizeof(int32_t));
    return UnicomSerializer::ReadInt(bytes);
}

// What is read stands in the buffer until the next reading.
std::string_view UnicomTcp::Read(int32_t length) {
    if (length < 0 || length > BufSize) throw LinkError(fmt::format("The story engine names a length of {}.", length));
    const auto wanted = static_cast<size_t>(length);
    for (size_t done = 0; done < wanted;) {
        // recv may give fewer bytes than asked for, so it is repeated until the length is
        // complete. An interrupted call just starts another round.
        const ssize_t count = recv(client, buf.get() + done, wanted - done, 0);
        if (count == 0) throw LinkError("The story engine has ended.");
        if (count < 0 && errno != EINTR) Fail("The connection to the story engine broke");
        if (count > 0) done += static_cast<size_t>(count);
    }
    return {buf.get(), wanted};
}

void UnicomTcp::Send(std::span<const char> bytes) {
    while (!bytes.empty()) {
        // With MSG_NOSIGNAL a closed connection is an error to report; otherwise SIGPIPE would by
        // default end the game.
        const ssize_t count = send(client, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (count < 0 && errno != EINTR) Fail("The connection to the story engine broke");
        if (count > 0) bytes = bytes.subspan(static_cast<size_t>(count));
    }
}
