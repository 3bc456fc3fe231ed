// Mirrors a store's file to the cloud record service: the chunks that the service lacks at the start, later the new ones
// whenever the owner asks, and every compacted image. Nothing starts it yet.
#pragma once

#include "save/cabinet/file_storage.h"

#include <atomic>

namespace VelkorCabinet {

class CloudSync {
public:
    enum class StatusType { Initializing, Synchronized, Disconnected };

    // Sends a request with the content type "application/octet-stream" and, when there is one, the session key as
    // "X-Vc-Session-Key"; gives back the reply. Fails after TimeoutMsec and for any status but a success.
    class INetworkAdaptor {
    public:
        virtual ~INetworkAdaptor() = default;
        virtual std::string Post(const std::string& url, std::string_view body, const std::string& sessionKey) = 0;
    };
    static inline int TimeoutMsec = 5000;

    std::string UserName;  // tells the service who logs in

    // The storage must outlive the sync, which takes both of its hooks.
    CloudSync(std::string url, int userId, Cabinet::FileStorage& storage, std::unique_ptr<INetworkAdaptor> network);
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
