// The story library in a process of its own, on this machine. It sends one record at a time, and the game answers each
// with a batch.
#pragma once

#include <span>

#include "native/link/unicom_base.h"

class UnicomTcp : public UnicomBase {
public:
    static inline int Port = 12000;              // a setting: story_host takes another one
    static constexpr int32_t BufSize = 1048576;  // of a received payload, and of a batch that is sent

    ~UnicomTcp() override;

    void Start() override;
    void OnUpdate() override;
    void Dispose() override {}  // the connection closes with the link

private:
    void Connect();
    MessageBatch ReadMessages();
    std::string_view Read(int32_t length);
    int32_t ReadInt();
    void Send(std::span<const char> bytes);

    int client = -1;
    const std::unique_ptr<char[]> buf = std::make_unique_for_overwrite<char[]>(BufSize + sizeof(int32_t));
};
