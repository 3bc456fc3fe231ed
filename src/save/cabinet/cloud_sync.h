// Mirrors a store's file to the cloud record service: the chunks that the service lacks at the start, later the new
// ones whenever the owner asks, and every compacted image. Nothing starts it.
#pragma once

#include "save/cabinet/file_storage.h"

#include <atomic>

namespace VelkorCabinet {

class CloudSync {
public:
    enum class StatusType { Initializing, Synchronized, Disconnected };

    // Gives back the service's reply; fails when there is none in time or one that is no success.
    class INetworkAdaptor {
    public:
        virtual ~INetworkAdaptor() = default;
        virtual std::string Post(const std::string& url, std::string_view body, const std::string& sessionKey) = 0;
    };
    class HttpNetworkAdaptor : public INetworkAdaptor {  // not for the main thread: it waits
    public:
        std::string Post(const std::string& url, std::string_view body, const std::string& sessionKey) override;
    };
    class DummyNetworkAdaptor : public INetworkAdaptor {  // lets everybody in and keeps nothing
    public:
        std::string Post(const std::string& url, std::string_view body, const std::string& sessionKey) override;
    };
    static inline int TimeoutMsec = 5000;

    std::string UserName;  // tells the service who logs in

    // The storage must outlive the sync, which takes both of its hooks.
    CloudSync(std::string url, int userId, Cabinet::FileStorage& storage,
              std::unique_ptr<INetworkAdaptor> network = std::make_unique<HttpNetworkAdaptor>());
    ~CloudSync();
    CloudSync(const CloudSync&) = delete;
    CloudSync& operator=(const CloudSync&) = delete;

    StatusType Status() const { return status; }  // from any thread

    void StartSync();  // logs in and catches up; again after a failure
    void StopSync() { status = StatusType::Disconnected; }
    void Dispose();

    void OnCommit(std::string_view chunks);  // keeps them for the next Sync
    void OnRebuild(const ByteSpan& image);
    void Sync();
    void SyncCommit(std::string_view chunks);  // at once, apart from those that are kept
    void SyncDump(std::string_view image);
    void DeleteHistory();  // all that the service holds of this user

private:
    void checkStatus(bool synchronized) const;
    std::string post(std::string_view action, std::string_view body);

    const std::string url;
    const int userId;
    Cabinet::FileStorage& storage;
    const std::unique_ptr<INetworkAdaptor> network;
    std::atomic<StatusType> status = StatusType::Initializing;
    bool disposed = false;
    std::string sessionKey;
    std::string commitBuffer;
};

}  // namespace VelkorCabinet
