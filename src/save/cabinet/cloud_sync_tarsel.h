// Runs a cloud sync on a thread of its own, so that no request holds up the store's thread, which makes every call
// here.
#pragma once

#include "core/util/concurrent_queue.h"
#include "save/cabinet/cloud_sync.h"

#include <fmt/format.h>

#include <thread>

namespace VelkorCabinet {

// The record store's own log, which has no lines. Without a function it goes to the terminal.
struct Logger {
    static inline bool LogEnabled = true;
    static inline std::function<void(const std::string& line)> LogFunc;

    template <class... Args>
    static void Log(fmt::format_string<Args...> format, Args&&... args) {
        if (!LogEnabled) return;
        const std::string line = fmt::format(format, std::forward<Args>(args)...);
        LogFunc ? LogFunc(line) : fmt::print("{}\n", line);
    }
};

struct VelkorCabinetTarsel {
    static void Init();  // leads that log into the program's
};

class CloudSyncTarsel {
public:
    // Logs in at once, in the name of this device. The storage must outlive the worker.
    CloudSyncTarsel(
        std::string url, int userId, Cabinet::FileStorage& storage,
        std::unique_ptr<CloudSync::INetworkAdaptor> network = std::make_unique<CloudSync::HttpNetworkAdaptor>());
    ~CloudSyncTarsel();  // waits until everything asked for is done, or has failed

    CloudSync::StatusType Status() const { return sync.Status(); }
    void Sync();  // uploads the commits since the last call
    void Dispose();

private:
    void run();

    CloudSync sync;
    ConcurrentQueue<std::function<void()>> queue{0};  // an empty function ends the worker
    std::string commitBuffer;
    std::thread worker;
};

}  // namespace VelkorCabinet
