/*
 * Checks the upload of a store's chunks to a service, first called directly, then from a worker
 * thread, then over real HTTP. The fixture commits to a file; the sync object hears of new chunks
 * and rebuilds through the storage and posts them through an adaptor, which here only notes the
 * requests. StartSync logs in and must come before other uploads. Sync then sends the chunks that
 * have gathered, while a rebuild sends the whole file at once.
 */
#include "save/cabinet/cloud_sync_tarsel.h"

#include "engine/services/log.h"
#include "save/cabinet/cloud_cabinet_account.h"

#include "tests/caught_log.h"
#include "tests/http_server.h"
#include "tests/temp_folder.h"

#include <gtest/gtest.h>

#include <set>

using namespace std::string_literals;
using namespace VelkorCabinet;

namespace {

// The service's side: notes every request, and answers logins.
struct Service {
    std::string login = R"({"sessionKey":"key"})";
    bool isDown = false;
    std::vector<std::pair<std::string, std::string>> requests;  // address and session key, body

    // Keeps a reference to the service, which therefore has to outlive the sync object that owns
    // the adaptor.
    struct Adaptor : CloudSync::INetworkAdaptor {
        explicit Adaptor(Service& owner) : service(owner) {}
        std::string Post(const std::string& url, std::string_view body, const std::string& sessionKey) override {
            // The request is noted before the failure is thrown, so failed attempts count too.
            // Only the last part of the address is kept, as in "commit key"; a login has no
            // session key yet and reads "login " with a trailing space.
            service.requests.emplace_back(url.substr(url.rfind('/') + 1) + " " + sessionKey, body);
            if (service.isDown) throw std::runtime_error("timed out");
            return url.ends_with("/login") ? service.login : "";
        }
        Service& service;
    };
};

}  // namespace

class CloudSyncTest : public testing::Test {
protected:
    CloudSyncTest()
        : storage(new Cabinet::FileStorage(folder / "savedata.vc", 4096, 1 << 20, 8.0f, false)),
          store(std::unique_ptr<Cabinet::IStorage>(storage)) {}

    std::unique_ptr<Service::Adaptor> Network() { return std::make_unique<Service::Adaptor>(service); }
    std::string CommitOne() {  // gives back its chunk
        // The key is derived from the coming commit ID, so each call adds a new record and there
        // is always something to commit.
        store.Put((store.CommitId() + 1ull) << 8, "value");
        store.Commit();
        return std::string(Cabinet::SplitChunks(storage->ReadFile()).back().Data.View());
    }

    static constexpr const char* address = "https://cloud.example";
    // The order of these members matters. The storage is created before the store takes ownership
    // of it, and the store is destroyed before the folder that holds its file.
    TempFolder folder;
    Service service;
    Cabinet::FileStorage* storage;
    Cabinet store;
};

TEST_F(CloudSyncTest, UploadsWhatTheServiceLacks) {
    std::string lacking = "VC\1";
    for (int i = 1; i <= 4; ++i) {
        const auto chunk = CommitOne();
        // The service reports commit 2 as its last, so chunks 3 and 4 go up together behind a
        // single file header.
        if (i > 2) lacking += chunk;
    }
    CloudSync sync(address, 7, *storage, Network());
    sync.UserName = "a \"quoted\" name";
    service.login = R"({"sessionKey":"key","lastCommit":2})";
    sync.StartSync();
    const decltype(service.requests) expected{{"login ", R"({"name":"a \"quoted\" name"})"}, {"commit key", lacking}};
    EXPECT_EQ(service.requests, expected);
    EXPECT_EQ(sync.Status(), CloudSync::StatusType::Synchronized);
    EXPECT_THROW(sync.StartSync(), std::runtime_error);

    const auto chunk = CommitOne();
    sync.Sync();
    EXPECT_EQ(service.requests.back(), std::pair("commit key"s, "VC\1" + chunk));
    // Rebuilding uploads the new file straight away, without a call to Sync.
    storage->Rebuild();
    EXPECT_EQ(service.requests.back(), std::pair("dump key"s, *storage->ReadFile()));
    sync.DeleteHistory();
    EXPECT_EQ(service.requests.back(), std::pair("delete key"s, ""s));
    // One login, two commits, one dump and one deletion.
    EXPECT_EQ(service.requests.size(), 5);
}

TEST_F(CloudSyncTest, UploadsSingleChunksApartFromThoseItKeeps) {
    CloudSync sync(address, 7, *storage, Network());
    // Neither call may reach the network before the login: the count of three further down leaves
    // no room for them.
    EXPECT_THROW(sync.SyncCommit("early"), std::runtime_error);
    EXPECT_THROW(sync.SyncDump("early"), std::runtime_error);
    sync.StartSync();
    const auto kept = CommitOne();
    // Goes out at once and alone. The chunk from CommitOne stays queued until Sync sends it.
    sync.SyncCommit("single");
    sync.Sync();
    ASSERT_EQ(service.requests.size(), 3);
    EXPECT_EQ(service.requests[1].second, "VC\1single");
    EXPECT_EQ(service.requests[2].second, "VC\1" + kept);
}

TEST_F(CloudSyncTest, RunsWithoutAService) {
    CommitOne();
    CloudSync sync(address, 7, *storage, std::make_unique<CloudSync::DummyNetworkAdaptor>());
    sync.StartSync();
    sync.Sync();
    EXPECT_EQ(sync.Status(), CloudSync::StatusType::Synchronized);
    sync.StopSync();
    EXPECT_THROW(sync.Sync(), std::runtime_error);
}

TEST(CabinetLog, GoesToTheProgramsLogWhileItIsOn) {
    VelkorCabinetTarsel::Init();
    CaughtLog log(Log::Level::Info);
    Logger::Log("{} chunks", 2);
    Logger::LogEnabled = false;
    Logger::Log("unheard");
    // The switch is static, so leaving it off would silence later tests in the same process.
    Logger::LogEnabled = true;
    EXPECT_EQ(log.Take(), CaughtLog::Lines{"VelkorCabinet: 2 chunks"});
}

TEST_F(CloudSyncTest, KeepsItsChunksUntilTheServiceIsBack) {
    CloudSync sync(address, 7, *storage, Network());
    sync.StartSync();
    EXPECT_EQ(service.requests.size(), 1);  // nothing to upload
    const auto chunk = CommitOne();
    service.isDown = true;
    EXPECT_THROW(sync.Sync(), std::runtime_error);
    EXPECT_EQ(sync.Status(), CloudSync::StatusType::Disconnected);
    // After a failure the sync is disconnected and refuses to work until StartSync is called
    // again.
    EXPECT_THROW(sync.Sync(), std::runtime_error);
    EXPECT_EQ(service.requests.size(), 2);  // not even tried

    service.isDown = false;
    sync.StartSync();
    sync.Sync();
    // The chunk whose upload failed was not dropped and is the last thing sent after the new
    // login.
    EXPECT_EQ(service.requests.back().second, "VC\1" + chunk);
    // An address with plain http is refused by the constructor.
    EXPECT_THROW(CloudSync("http://cloud.example", 7, *storage, Network()), std::runtime_error);
}

TEST_F(CloudSyncTest, WorksOnAThreadOfItsOwn) {
    {
        // The inner block ends the worker before the requests are read. Its destructor has to wait
        // until the queue is sent, or chunks would be missing below, and the two threads would
        // touch the list at once.
        CloudSyncTarsel worker(address, 7, *storage, Network());
        for (int i = 1; i <= 200; ++i) {
            CommitOne();
            if (i % 20 == 0) worker.Sync();
            if (i % 50 == 0) storage->Rebuild();
        }
    }
    EXPECT_EQ(service.requests.front().first, "login ");
    EXPECT_NE(service.requests.front().second.find("/Desktop/"), std::string::npos) << "it says who it is";
    // How the chunks are spread over requests depends on timing, so the commit IDs are gathered
    // from all commit bodies; a set counts an ID once even if it was sent twice.
    std::set<int32_t> uploaded;
    int dumps = 0;
    for (const auto& [request, body] : service.requests) {
        if (request.starts_with("dump")) ++dumps;
        if (!request.starts_with("commit")) continue;
        for (const auto& chunk : Cabinet::SplitChunks(std::make_shared<std::string>(body)))
            uploaded.insert(chunk.CommitId);
    }
    EXPECT_EQ(uploaded.size(), 200);
    // Rebuilds happen at 50, 100, 150 and 200.
    EXPECT_EQ(dumps, 4);
    CommitOne();  // without the worker the store goes on alone
}

TEST_F(CloudSyncTest, WorkerEndsWithTheFirstFailure) {
    service.isDown = true;
    std::string lines;
    // The sink writes to a local string, so the former one is put back before that string goes
    // away. The lines are read only after the worker has ended.
    const auto former = Log::SetSink([&](Log::Level level, std::string_view line) {
        if (level == Log::Level::Error) lines += line;
    });
    {
        CloudSyncTarsel worker(address, 7, *storage, Network());
        worker.Sync();
    }
    Log::SetSink(former);
    // The failed login ends the worker, so the Sync call leads to no second request.
    EXPECT_EQ(service.requests.size(), 1);
    EXPECT_EQ(lines, "CloudSyncTarsel: timed out");
}

TEST(CloudSyncHttp, PostsBytesWithTheSessionKey) {
    const TempFolder folder;
    // The server hands out files, so the reply to the post is the content of the file at that
    // path.
    ReplaceFile(folder / "api/u/7/commit", "reply");
    HttpServer server(folder.path);
    // Seven bytes with a zero in the middle: a body cut at the zero would give a wrong
    // Content-Length and ending.
    const std::string body = "VC\1\0end"s;
    CloudSync::HttpNetworkAdaptor network;
    EXPECT_EQ(network.Post(server.Url() + "api/u/7/commit", body, "key"), "reply");
    const std::string request = server.LastRequest();
    EXPECT_TRUE(request.starts_with("POST /api/u/7/commit HTTP")) << request;
    for (const char* header : {"Content-Type: application/octet-stream", "X-Vc-Session-Key: key", "Content-Length: 7"})
        EXPECT_NE(request.find(header), request.npos) << request;
    EXPECT_TRUE(request.ends_with(body));

    EXPECT_THROW(network.Post(server.Url() + "nowhere", "", ""), std::runtime_error);
}

TEST(CloudCabinetAccount, ReadsItsOwnTextAndNoOther) {
    // Set before the account is made and cleared at the end, because it is static and outlasts
    // this test.
    CloudCabinetAccount::Salt = "sixteen letters.";
    const CloudCabinetAccount account;
    const std::string text = account.SerializeString();
    const CloudCabinetAccount copy(text);
    EXPECT_EQ(copy.CloudCabinetId, account.CloudCabinetId);
    EXPECT_EQ(copy.CloudCabinetSecret, account.CloudCabinetSecret);
    EXPECT_EQ(account.CloudCabinetSecret.size(), 8);

    std::string mistyped = text;
    // Changes the lowest bit of the character behind the first colon found from index 2 on. The
    // text still has its form, but must be refused.
    mistyped[text.find(':', 2) + 1] ^= 1;
    for (const auto& wrong : {mistyped, text + ":", "1:x:y:z"s, ""s})
        EXPECT_THROW(CloudCabinetAccount{wrong}, std::runtime_error) << wrong;
    CloudCabinetAccount::Salt.clear();
}
