// A story library for tests. It answers each batch with the names of what it got, until it misbehaves.
#include <atomic>
#include <stdexcept>
#include <string>

#include "messages/link.h"
#include "messages/update_frame.h"
#include "native/messages/unicom_serializer.h"

#define ENTRY extern "C" [[gnu::visibility("default")]]

namespace {

// Read once at the start of a run, so a change during a run counts for the next one.
std::string nextManner;
std::atomic<bool> released;  // from a wait without end
std::atomic<int> pauses;

// Lays the records end to end and returns their total size, which is what send expects.
int32_t Write(std::span<char> buf, const MessageBatch& batch) {
    int32_t size = 0;
    for (const auto& message : batch)
        size += UnicomSerializer::WriteRecord(buf.subspan(static_cast<size_t>(size)), *message);
    return size;
}

std::shared_ptr<Msg::FrameInfo> Frame(Msg::FrameInfo::Types::Type type) {
    auto frame = std::make_shared<Msg::FrameInfo>();
    frame->Type = type;
    return frame;
}

// Returns at once if the flag is already set, so a Release that comes early is not lost.
void WaitForRelease() { released.wait(false); }

}  // namespace

ENTRY void Behave(const char* manner) { nextManner = manner; }
ENTRY void Release() {
    released = true;
    released.notify_all();
}
ENTRY int Pauses() { return pauses; }
ENTRY void OnApplicationPause(int32_t pause) { pauses += pause; }

// Both directions share one buffer: send hands over the first bytes of it and returns the size of
// the game's answer, which then stands in the same place. A negative answer ends the run.
ENTRY int32_t DllTest(char* start, int32_t length, int32_t (*send)(int32_t), void*) {
    const std::span<char> buf(start, static_cast<size_t>(length));
    const std::string manner = nextManner;
    released = false;
    pauses = 0;
    if (manner == "never begins") return 0;
    send(0);  // reaches nobody
    int32_t answer = send(Write(buf, {Frame(Msg::FrameInfo::Types::FrameEnd)}));
    for (int frame = 1; answer >= 0; ++frame) {
        auto log = std::make_shared<Msg::DebugLog>();
        // The answer has to be read out before the next batch is written over it.
        for (std::string_view rest(start, static_cast<size_t>(answer)); !rest.empty();) {
            UnicomSerializer::ReadInt(rest);
            log->Log.emplace_back(UnicomSerializer::ReadRecord(rest)->GetClass().name);
        }
        MessageBatch batch = {log};
        // Each second batch starts a frame, so an update of the link spans two of them.
        if (frame % 2 == 0) batch.insert(batch.begin(), Frame(Msg::FrameInfo::Types::FrameStart));
        if (manner == "sends all screens") {
            batch = {std::make_shared<Msg::UpdateFrame>(), Frame(Msg::FrameInfo::Types::FrameStart)};
        }
        int32_t size = Write(buf, batch);
        // Late enough that one whole update succeeds before the trouble starts.
        if (frame == 4) {
            if (manner == "returns early") return 0;
            if (manner == "throws") throw std::runtime_error("no paper");
            if (manner == "falls silent") WaitForRelease();
            // Cuts into the last record: with an empty log, one byte of its four-byte payload
            // length is left.
            if (manner == "sends half a record") size -= 3;
            // Bytes 0 to 3 hold the length of the first name, here "Msg.FrameInfo", and byte 4 is
            // its first letter.
            if (manner == "sends an unknown type") buf[4] = 'X';
            // The highest byte of that little-endian length, which turns 13 into 0x7F00000D.
            if (manner == "names a huge length") buf[3] = 0x7F;
            if (manner == "sends more than the buffer") size = length + 1;
            if (manner == "reports an error") {
                auto error = std::make_shared<Msg::RuntimeError>();
                error->Reason = "out of ink";
                // Written anew from the start of the buffer, with the log before the error, so the
                // log still has to be heard.
                size = Write(buf, {log, error});
            }
        }
        answer = send(size);
    }
    return 0;
}
