/*
 * Splits the work between two threads: the store's thread collects chunks and queues actions, and
 * a worker runs these in turn. While the worker runs, only it touches the CloudSync, apart from
 * reading the atomic status, so the plain members there need no lock.
 */
#include "save/cabinet/cloud_sync_tarsel.h"

#include "engine/services/log.h"

#include <sys/utsname.h>

namespace VelkorCabinet {
namespace {

// Its name, kind and model.
std::string DeviceDescription() {
    utsname device{};
    uname(&device);
    return fmt::format("{}/Desktop/{}", device.nodename, device.machine);
}

}  // namespace

void VelkorCabinetTarsel::Init() {
    Log::Info("Init VelkorCabinetTarsel");
    Logger::LogFunc = [](const std::string& line) { Log::Info("VelkorCabinet: {}", line); };
}

CloudSyncTarsel::CloudSyncTarsel(std::string url, int userId, Cabinet::FileStorage& storage,
                                 std::unique_ptr<CloudSync::INetworkAdaptor> network)
    : sync(std::move(url), userId, storage, std::move(network)) {
    VelkorCabinetTarsel::Init();
    sync.UserName = DeviceDescription();
    // Replaces the hooks that sync has just set, as those would change its members on the store's
    // thread. The chunk is copied because its memory serves the next commit too.
    storage.OnCommit = [this](int32_t, std::string_view chunk) { commitBuffer += chunk; };
    storage.OnRebuild = [this](int32_t, const ByteSpan& image, const std::string&) {
        queue.Enqueue([this, image] { sync.OnRebuild(image); }, -1);
    };
    queue.Enqueue([this] { sync.StartSync(); }, -1);
    worker = std::thread([this] { run(); });
}

CloudSyncTarsel::~CloudSyncTarsel() {
    Dispose();
    worker.join();
}

void CloudSyncTarsel::Sync() {
    // The exchange hands the collected chunks over to the action and leaves commitBuffer empty for
    // later commits.
    const auto upload = [this, chunks = std::exchange(commitBuffer, {})] {
        sync.OnCommit(chunks);
        sync.Sync();
    };
    queue.Enqueue(upload, -1);
}

void CloudSyncTarsel::Dispose() {
    queue.Enqueue([this] { sync.Dispose(); }, -1);
    queue.Enqueue(nullptr, -1);
}

// An exception ends the loop, and actions queued behind the failed one do not run.
void CloudSyncTarsel::run() {
    try {
        while (const auto action = queue.Dequeue(-1)) action();
        Log::Info("CloudSyncTarsel Finished");
    } catch (const std::exception& error) {
        Log::Error("CloudSyncTarsel: {}", error.what());
    }
}

}  // namespace VelkorCabinet
