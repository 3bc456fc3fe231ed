// The link to the story library. What all links share is the dispatch of received messages and the count of traffic;
// how batches travel is up to each. All of it happens on the main thread.
#pragma once

#include <cstdint>
#include <memory>
#include <stdexcept>
#include <utility>

#include "native/messages/unicom_serializer.h"

// The other side is gone, or sends what can't be read. The link ends with it.
struct LinkError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class UnicomBase {
public:
    static inline int TimeoutMilliseconds = 300000;  // of every wait for the other side

    virtual ~UnicomBase() = default;

    virtual void Start() = 0;
    virtual void OnUpdate() = 0;  // exchanges batches until the library starts its next frame
    virtual void Dispose() = 0;

    void WriteMessage(std::shared_ptr<const Msg::Message> msg);  // travels with the next hand-over
    std::pair<int32_t, int64_t> GetStatistics();                 // hand-overs and bytes received since the last call
    bool IsFinished() const { return finished_; }

protected:
    // True for the mark of a new frame. A failing step is logged and disturbs no other message.
    bool Dispatch(const std::shared_ptr<const Msg::Message>& message);
    MessageBatch TakeMessages() { return std::exchange(writeMessageList_, {}); }
    static void TellTooLarge(std::string_view type);  // on any thread

    bool finished_ = false;  // nothing travels any more
    int32_t receiveCount_ = 0;
    int64_t receiveSize_ = 0;  // nobody may ask for hours

private:
    MessageBatch writeMessageList_;
};
