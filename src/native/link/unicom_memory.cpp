/*
 * Runs the library on its own thread and exchanges batches with it in turns. The library's
 * callback parses its batch out of ComBuf, puts it into nativeToTarsel and waits at
 * tarselToNative; the main thread sends first, then receives and dispatches, until a frame starts.
 * A failure on the library's thread is noted in the Meeting and raised on the main thread. Start
 * has to come first. The link ends through Dispose, which says farewell, or through Close, which
 * only cuts the callback off.
 */
#include "native/link/unicom_memory.h"

#include <fmt/format.h>

#include <algorithm>
#include <future>
#include <mutex>

#include "core/util/concurrent_queue.h"
#include "engine/objects/promise.h"
#include "engine/services/log.h"
#include "messages/link.h"
#include "native/link/zarvin3win.h"

// All that the library's thread touches. It keeps this alive, even when the game has long given the library up.
struct UnicomMemory::Meeting {
    struct FromLibrary {
        MessageBatch messages;
        int32_t size = 0;
    };
    struct ToLibrary {
        MessageBatch messages;
        bool isLast = false;
    };

    static constexpr size_t BufferSize = 33554432;
    // On the game's side only the library's thread reads and writes this, for the batches of both
    // directions, so it needs no lock.
    const std::unique_ptr<char[]> ComBuf = std::make_unique_for_overwrite<char[]>(BufferSize);
    ConcurrentQueue<FromLibrary> nativeToTarsel{1};
    ConcurrentQueue<ToLibrary> tarselToNative{1};
    // Copied when the main thread creates the meeting, so the library's thread does not read a
    // setting that may change.
    const int patience = TimeoutMilliseconds;
    bool finished = false;  // the library has the game's last batch; known to its thread only

    int32_t ReceiveAndSend(int32_t bufLen);

    // There will be no more batches. The queue may still hold one; else an empty one wakes the main thread.
    void Fail(std::string reason) {
        std::unique_lock lock(failing);
        // The first reason stays. A later one, such as the library's return after an error, is
        // only its consequence.
        if (failure.empty()) failure = std::move(reason);
        lock.unlock();
        nativeToTarsel.TryEnqueue({});
    }
    void RaiseFailure() {
        const std::lock_guard lock(failing);
        if (!failure.empty()) throw LinkError(failure);
    }
    void Send(ToLibrary batch) {
        RaiseFailure();  // nobody would take it
        tarselToNative.Enqueue(std::move(batch), TimeoutMilliseconds);
    }

private:
    std::mutex failing;
    std::string failure;
};

namespace {

constexpr int longestEnd = 2000;  // milliseconds that the library may take to return once the link has ended

// The run of the library. It is never destroyed: that would wait for a library that doesn't end.
std::future<void>& LibraryRun() {
    static auto& run = *new std::future<void>();
    return run;
}

bool HasEnded() {
    // With the default timeout of 300000 this waits 2000 ms at most; a timeout of 500 shortens it
    // to 500.
    const std::chrono::milliseconds patience(std::min(longestEnd, UnicomBase::TimeoutMilliseconds));
    if (LibraryRun().valid() && LibraryRun().wait_for(patience) != std::future_status::ready) return false;
    LibraryRun() = {};
    return true;
}

std::mutex instanceMutex;

}  // namespace

// ---- on the library's thread

int32_t UnicomMemory::UnicomSendCallback(int32_t bufLen) {
    // The copy keeps the meeting alive during this call. The lock is given back before the long
    // wait in ReceiveAndSend, or SetInstance on the main thread would be stuck behind it.
    std::unique_lock lock(instanceMutex);
    const auto meeting = instance_;
    lock.unlock();
    if (!meeting) return -1;
    try {
        return meeting->ReceiveAndSend(bufLen);
    } catch (const std::exception& error) {
        // The library gets -1 instead of an exception, and the main thread gets the reason.
        meeting->Fail(error.what());
        return -1;
    }
}

int32_t UnicomMemory::Meeting::ReceiveAndSend(int32_t bufLen) {
    if (bufLen < 0 || static_cast<size_t>(bufLen) > BufferSize) {
        throw LinkError(fmt::format("The story library sent a batch of {} bytes.", bufLen));
    }
    std::vector<std::string_view> leftOut;
    // Parsed here, because the answer will overwrite the same buffer.
    FromLibrary batch{.messages = UnicomSerializer::ReadBatch({ComBuf.get(), static_cast<size_t>(bufLen)}, leftOut),
                      .size = bufLen};
    for (const auto name : leftOut) TellTooLarge(name);
    // Nothing to hand over, perhaps because every message was left out. The main thread must not
    // see an empty batch from here: it takes one as the sign of a failure.
    if (batch.messages.empty()) return 0;
    nativeToTarsel.Enqueue(std::move(batch), patience);
    // The game's last batch has been taken already. Dispose still receives this one but sends no
    // answer, so a wait would only run into the timeout.
    if (finished) return -1;

    const ToLibrary answer = tarselToNative.Dequeue(patience);
    finished = answer.isLast;
    return UnicomSerializer::SerializeMessageList({ComBuf.get(), BufferSize}, answer.messages);
}

// ---- on the main thread

void UnicomMemory::Start() {
    Zarvin3Win::Load(library);
    // Assigning to a future from std::async waits for an unfinished run, so the old run has to be
    // over before it is replaced below.
    if (!HasEnded()) throw LinkError("The story library still runs from the last time.");
    meeting = std::make_shared<Meeting>();
    SetInstance(meeting);
    LibraryRun() = std::async(std::launch::async, [meeting = meeting] {
        std::string end = "The story library has ended by itself.";
        try {
            Zarvin3Win::DllTest({meeting->ComBuf.get(), Meeting::BufferSize}, UnicomSendCallback);
        } catch (...) {
            end = fmt::format("The story library has failed: {}.", MessageOf(std::current_exception()));
        }
        Log::Info("Release DLL");
        // Also needed after an orderly return: it wakes a main thread that waits in Receive, which
        // would otherwise sit out the whole timeout.
        meeting->Fail(std::move(end));
    });
    try {
        Receive();  // the first batch only says that the library is there
    } catch (...) {
        // Marks the link as finished, so that the destructor's Dispose returns at once.
        Close();
        throw;
    }
}

MessageBatch UnicomMemory::Receive() {
    auto batch = meeting->nativeToTarsel.Dequeue(TimeoutMilliseconds);
    // ReceiveAndSend enqueues no empty batch, so this one was put in by Fail.
    if (batch.messages.empty()) meeting->RaiseFailure();
    ++receiveCount_;
    receiveSize_ += batch.size;
    return std::move(batch.messages);
}

void UnicomMemory::OnUpdate() {
    try {
        for (bool frameStarts = false; !frameStarts && !finished_;) {
            meeting->Send({.messages = TakeMessages()});
            for (const auto& message : Receive()) {
                if (const auto* error = dynamic_cast<const Msg::RuntimeError*>(message.get())) {
                    Dispose();
                    // Neither catch below takes a plain runtime_error, so this one reaches the
                    // caller, while a broken link lets the game go on.
                    throw std::runtime_error("RuntimeError reson=" + error->Reason);
                }
                // Stays true once the mark was seen, wherever it stands in the batch; the messages
                // behind it are still dispatched.
                frameStarts |= Dispatch(message);
            }
        }
    } catch (const QueueTimeout& silence) {
        Log::Error("The story library does not answer: {}", silence.what());
        Dispose();
    } catch (const LinkError& end) {
        Log::Error("{} The game goes on without it.", end.what());
        Close();
    }
}

void UnicomMemory::Dispose() {
    if (finished_) return;
    auto farewell = std::make_shared<Msg::TerminateRequest>();
    farewell->Reason = "ApplicationQuit";
    // What still waits to be sent is dropped, and the farewell travels alone.
    TakeMessages();
    finished_ = true;
    try {
        meeting->Send({.messages = {std::move(farewell)}, .isLast = true});
        // Takes the batch that the library may still deliver after the farewell, or the empty one
        // from Fail.
        Receive();
    } catch (const LinkError&) {  // it has ended already
    } catch (...) {
        Close();
        throw;
    }
    Close();
}

// Does not stop the library itself: the next callback finds no instance and returns -1. A callback
// that is already waiting keeps its own pointer to the meeting.
void UnicomMemory::Close() {
    Log::Info("UnicomMemory Dispose finally");
    finished_ = true;
    SetInstance(nullptr);
}

void UnicomMemory::SetInstance(std::shared_ptr<Meeting> next) {
    const std::lock_guard lock(instanceMutex);
    instance_ = std::move(next);
}

UnicomMemory::~UnicomMemory() {
    // Without a call of Start that got as far as a meeting, Dispose would follow a null pointer.
    if (!meeting) return;
    try {
        Dispose();
    } catch (const std::exception& error) {
        Log::Error("The story library does not answer: {}", error.what());
    }
    if (!HasEnded()) Log::Error("The story library does not end. It is left to itself.");
}
