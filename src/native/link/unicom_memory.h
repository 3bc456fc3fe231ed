// The story library inside the game's process, on a thread of its own. Both sides share one buffer and meet at two
// queues that hold one batch each, so that game and library go frame by frame.
#pragma once

#include <string>

#include "native/link/unicom_base.h"

class UnicomMemory : public UnicomBase {
public:
    explicit UnicomMemory(std::string library) : library(std::move(library)) {}
    ~UnicomMemory() override;

    void Start() override;
    void OnUpdate() override;
    void Dispose() override;

private:
    struct Meeting;

    MessageBatch Receive();
    void Close();

    // What the library calls, on its thread, with the size of the batch that it has put into the buffer. The answer is
    // the size of the game's, 0 for none, or -1 when the library is to stop.
    static int32_t UnicomSendCallback(int32_t bufLen);

    static void SetInstance(std::shared_ptr<Meeting> next);

    const std::string library;
    std::shared_ptr<Meeting> meeting;
    static inline std::shared_ptr<Meeting> instance_;  // the open link's: the callback gets nothing else
};
