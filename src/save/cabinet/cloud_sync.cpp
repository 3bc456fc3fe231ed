/*
 * Follows a FileStorage through its two hooks: commits pile up in commitBuffer until Sync posts
 * them, while a rebuilt image is posted at once. StartSync has to succeed first, and a failed post
 * sets Disconnected, after which only another StartSync leads back. Requests go out through post,
 * and checkStatus guards the calls that lead there.
 */
#include "save/cabinet/cloud_sync.h"

#include "core/json.h"
#include "engine/objects/type.h"
#include "engine/services/http.h"

#include <fmt/format.h>

namespace VelkorCabinet {

DESCRIBE(CloudSync) { c.Static("TimeoutMsec", &CloudSync::TimeoutMsec); }

std::string CloudSync::HttpNetworkAdaptor::Post(const std::string& url, std::string_view body,
                                                const std::string& sessionKey) {
    std::vector<std::string> headers{"Content-Type: application/octet-stream"};
    if (!sessionKey.empty()) headers.push_back("X-Vc-Session-Key: " + sessionKey);
    const HttpRequest request({.Url = url, .Headers = headers, .Body = std::string(body), .TimeoutMsec = TimeoutMsec});
    request.Wait();
    if (!request.Error().empty()) throw std::runtime_error(request.Error());
    return request.Text();
}

std::string CloudSync::DummyNetworkAdaptor::Post(const std::string& url, std::string_view, const std::string&) {
    // StartSync reads only the login's reply, so the other replies may be empty. Without a
    // lastCommit in it, the service counts as holding nothing.
    return url.find("/login") == url.npos ? "" : R"({"sessionKey":"0000"})";
}

CloudSync::CloudSync(std::string address, int user, Cabinet::FileStorage& file,
                     std::unique_ptr<INetworkAdaptor> adaptor)
    : url(std::move(address)), userId(user), storage(file), network(std::move(adaptor)) {
    if (!url.starts_with("https://")) throw std::runtime_error("The cloud record service must be reached by https");
    storage.OnCommit = [this](int32_t, std::string_view chunk) { OnCommit(chunk); };
    storage.OnRebuild = [this](int32_t, const ByteSpan& image, const std::string&) { OnRebuild(image); };
}

// The hooks hold this, so a commit after the destructor would reach a dead object. Hooks that
// CloudSyncTarsel has put in their place are cleared here as well.
CloudSync::~CloudSync() { storage.OnCommit = nullptr, storage.OnRebuild = nullptr; }

void CloudSync::StartSync() {
    checkStatus(false);
    const auto image = storage.ReadFile();
    const auto chunks = Cabinet::SplitChunks(image);
    // A key from an earlier session must not go out with the login; when it is empty, the HTTP
    // adaptor leaves its header out.
    sessionKey.clear();
    const Data login = ParseJson(post("login", WriteJson(Data::Map{{"name", UserName}})));
    sessionKey = login["sessionKey"].Text();
    const Data* const lastCommit = login.Find("lastCommit");
    // With lastCommit 5 and chunks 4 to 7 in the file, 6 and 7 are sent together behind a single
    // header. Without lastCommit, the chunks numbered above 0 go up.
    const int64_t last = lastCommit ? lastCommit->Integer() : 0;

    std::string missing(Cabinet::Header);
    for (const auto& chunk : chunks) {
        if (chunk.CommitId > last) missing += chunk.Data.View();
    }
    if (missing != Cabinet::Header) post("commit", missing);
    status = StatusType::Synchronized;
}

void CloudSync::Dispose() {
    disposed = true;
    StopSync();
}

void CloudSync::OnCommit(std::string_view chunks) {
    if (!disposed) commitBuffer += chunks;
}

void CloudSync::OnRebuild(const ByteSpan& image) {
    if (!disposed) SyncDump(image.View());
}

void CloudSync::Sync() {
    SyncCommit(commitBuffer);
    // Reached only when the post has succeeded; after an exception the chunks are still kept.
    commitBuffer.clear();
}

void CloudSync::SyncCommit(std::string_view chunks) {
    checkStatus(true);
    post("commit", std::string(Cabinet::Header).append(chunks));
}

void CloudSync::SyncDump(std::string_view image) {
    checkStatus(true);
    post("dump", image);
}

void CloudSync::DeleteHistory() {
    checkStatus(true);
    post("delete", {});
}

// True demands Synchronized, false demands one of the other two: StartSync passes when
// Disconnected, but throws when already Synchronized.
void CloudSync::checkStatus(bool synchronized) const {
    if (disposed) throw std::runtime_error("CloudSync already disposed");
    const StatusType now = status;
    if ((now == StatusType::Synchronized) == synchronized) return;
    // Must stay in the order of StatusType, whose value is the index.
    constexpr const char* names[] = {"Initializing", "Synchronized", "Disconnected"};
    throw std::runtime_error(fmt::format("Invalid status {}", names[static_cast<int>(now)]));
}

std::string CloudSync::post(std::string_view action, std::string_view body) {
    try {
        return network->Post(fmt::format("{}/api/u/{}/{}", url, userId, action), body, sessionKey);
    } catch (...) {
        status = StatusType::Disconnected;
        throw;
    }
}

}  // namespace VelkorCabinet
