// The link to the story library. What all links share is the dispatch of received messages and the count of traffic;
// how batches travel is up to each. All but counting happens on the main thread.
#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <utility>

#include "native/messages/unicom_serializer.h"

class UnicomBase {
public:
    static inline int TimeoutMilliseconds = 300000;  // of every wait for the other side

    virtual ~UnicomBase() = default;

    virtual void Start() = 0;
    virtual void WriteMessage(std::shared_ptr<const Msg::Message> msg) = 0;  // travels with the next hand-over
    virtual void OnUpdate() = 0;                          // exchanges batches until the library starts its next frame
    virtual std::pair<int32_t, int32_t> GetStatistics();  // hand-overs and bytes received since the last call
    virtual void Dispose() = 0;

protected:
    // True for the mark of a new frame. A failing step is logged and disturbs no other message.
    bool Dispatch(const std::shared_ptr<const Msg::Message>& message);

    std::atomic<int32_t> receiveCount_ = 0, receiveSize_ = 0;
};
