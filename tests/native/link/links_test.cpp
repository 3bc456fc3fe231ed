// Both links, against a library that misbehaves.
#include <arpa/inet.h>
#include <dlfcn.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <filesystem>
#include <mutex>
#include <thread>

#include "engine/services/log.h"
#include "messages/event_drama.h"
#include "messages/link.h"
#include "native/link/library_log.h"
#include "native/link/unicom_memory.h"
#include "native/link/unicom_tcp.h"
#include "native/link/zarvin3win.h"

namespace {

using namespace std::chrono_literals;

// Found beside the test program itself, so the working directory does not matter.
const std::string library = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "libodd_library.so";

template <class Function>
Function* Entry(const char* name) {
    // Opening a library that is already loaded gives the same copy, so what Behave sets here is
    // what the link's run reads. The handle is not closed, which keeps that state alive between
    // tests.
    return reinterpret_cast<Function*>(dlsym(dlopen(library.c_str(), RTLD_NOW), name));
}

class LinkTest : public testing::Test {
protected:
    LinkTest() {
        LibraryLog::LogEnabled = true;
        // Long enough that a slow machine does not fail a test by accident; tests that want a
        // timeout lower it themselves.
        UnicomBase::TimeoutMilliseconds = 60000;
        // Lines can come from another thread than the test's, hence the lock here and in the two
        // readers. The prefix separates what the library said from what the link logged about it.
        former = Log::SetSink([this](Log::Level, std::string_view line) {
            const std::lock_guard lock(mutex);
            (line.starts_with("C++: ") ? said : log) += std::string(line) + '\n';
        });
    }
    ~LinkTest() override {
        // Frees a run that still waits in "falls silent"; for the other manners it changes
        // nothing.
        Entry<void()>("Release")();
        // The sink holds a pointer to this fixture, so it has to go before the members do.
        Log::SetSink(former);
        LibraryLog::LogEnabled = false;
        UnicomBase::TimeoutMilliseconds = 300000;
    }

    // What the library said since the last call.
    std::string Said() {
        const std::lock_guard lock(mutex);
        // Hands the text out and leaves it empty, so each check sees only what is new.
        return std::exchange(said, {});
    }
    bool IsLogged(std::string_view text) {
        const std::lock_guard lock(mutex);
        return log.find(text) != log.npos;
    }

private:
    std::mutex mutex;
    std::string said, log;
    Log::Sink former;
};

TEST_F(LinkTest, GoesFrameByFrameWithTheLibrary) {
    Entry<void(const char*)>("Behave")("well");
    UnicomMemory link(library);
    link.Start();
    EXPECT_EQ(Said(), "");  // the first batch is not for the game
    link.WriteMessage(std::make_shared<Msg::NoResponse>());
    link.WriteMessage(std::make_shared<Msg::QavEventDramaRequest>());
    link.OnUpdate();  // two batches, until a frame starts; what stands behind the mark counts as well
    EXPECT_EQ(Said(), "C++: Msg.NoResponse\nC++: Msg.QavEventDramaRequest\n");
    const auto [count, size] = link.GetStatistics();
    // One record from the first batch, which is a log alone, and two from the second, which is the
    // mark and a log.
    EXPECT_EQ(count, 3);
    EXPECT_GT(size, 100);
    // Reading the statistics sets them back to zero.
    EXPECT_EQ(link.GetStatistics(), std::pair(0, int64_t{0}));

    Zarvin3Win::OnApplicationPause(true);
    // DllTest sets the counter to zero when it begins, so pauses from earlier tests are not in
    // this number.
    EXPECT_EQ(Entry<int()>("Pauses")(), 1);

    link.WriteMessage(std::make_shared<Msg::NoResponse>());  // too late
    link.Dispose();
    EXPECT_TRUE(link.IsFinished());
    // Disposing twice and updating afterwards must both do nothing.
    link.Dispose();
    link.OnUpdate();
    EXPECT_EQ(Said(), "");  // the last batch is dropped unread
}

TEST_F(LinkTest, EndsAtOnceWithALibraryThatFails) {
    const struct {
        const char *manner, *reason;
    } cases[] = {
        {"returns early", "The story library has ended by itself."},
        {"throws", "The story library has failed: no paper."},
        {"sends half a record", "The input ends inside a number."},
        {"sends an unknown type", "There is no message \"Xsg.FrameInfo\"."},
        {"names a huge length", "A record names a length of"},
        {"sends more than the buffer", "The story library sent a batch of 33554433 bytes."},
    };
    // The library misbehaves in its fourth batch. An update takes batches until one starts a
    // frame, which the even ones do, so the first update uses up 1 and 2 and still succeeds, and
    // the second meets the fault in 4.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.manner);
        const auto start = std::chrono::steady_clock::now();
        Entry<void(const char*)>("Behave")(c.manner);
        UnicomMemory link(library);
        link.Start();
        link.OnUpdate();
        EXPECT_FALSE(link.IsFinished());
        link.OnUpdate();
        EXPECT_TRUE(link.IsFinished());
        EXPECT_TRUE(IsLogged(c.reason));
        // Far below the timeout of 60 seconds, which proves that the end was noticed and not
        // waited for.
        EXPECT_LT(std::chrono::steady_clock::now() - start, 10s);
    }
    Entry<void(const char*)>("Behave")("never begins");
    // The library returns before it has sent anything, so there is no first batch for Start to
    // take.
    EXPECT_THROW(UnicomMemory(library).Start(), LinkError);
}

TEST_F(LinkTest, PassesTheLibrarysOwnErrorOn) {
    Entry<void(const char*)>("Behave")("reports an error");
    UnicomMemory link(library);
    link.Start();
    link.OnUpdate();
    link.WriteMessage(std::make_shared<Msg::NoResponse>());
    // Unlike the failures above, which are logged while the game goes on, an error that the
    // library reports itself leaves OnUpdate as an exception.
    try {
        link.OnUpdate();
        ADD_FAILURE() << "no error";
    } catch (const std::runtime_error& error) {
        EXPECT_STREQ(error.what(), "RuntimeError reson=out of ink");
    }
    EXPECT_TRUE(link.IsFinished());
    EXPECT_EQ(Said(), "C++: Msg.NoResponse\n");  // what came before it counts
}

TEST_F(LinkTest, WaitsForASilentLibraryAsLongAsItMay) {
    Entry<void(const char*)>("Behave")("falls silent");
    UnicomMemory link(library);
    link.Start();
    link.OnUpdate();
    // Lowered only after a good update, so that Start and the first two batches have all the time
    // they need.
    UnicomBase::TimeoutMilliseconds = 200;
    EXPECT_THROW(link.OnUpdate(), std::runtime_error);  // once for its batch, and once more for its last one
    EXPECT_TRUE(link.IsFinished());
    EXPECT_TRUE(IsLogged("The story library does not answer: timeout dequeue"));

    UnicomMemory next(library);
    // The first run still sits in WaitForRelease, and the library keeps its state in globals.
    EXPECT_THROW(next.Start(), LinkError);  // there can't be two at a time
    Entry<void()>("Release")();
    UnicomBase::TimeoutMilliseconds = 60000;
    // Has to come before Start, because DllTest copies the manner once when it begins.
    Entry<void(const char*)>("Behave")("well");
    next.Start();
    next.OnUpdate();
    EXPECT_FALSE(next.IsFinished());
}

TEST_F(LinkTest, HearsOfALibraryThatLostPatience) {
    Entry<void(const char*)>("Behave")("well");
    // The short timeout holds while the link starts and the long one from then on, so the side
    // that gives up is the library's and not the game's.
    UnicomBase::TimeoutMilliseconds = 50;
    UnicomMemory link(library);
    link.Start();
    UnicomBase::TimeoutMilliseconds = 60000;
    link.OnUpdate();
    const auto start = std::chrono::steady_clock::now();
    std::this_thread::sleep_for(500ms);  // its batch lies there, and the library gives up
    // This update may still find the batch that was left lying there, so the end is only checked
    // after the next one.
    link.OnUpdate();
    link.OnUpdate();
    EXPECT_TRUE(link.IsFinished());
    EXPECT_TRUE(IsLogged("timeout dequeue The game goes on without it."));
    EXPECT_LT(std::chrono::steady_clock::now() - start, 10s);
}

TEST_F(LinkTest, SaysWhatIsNoLibrary) {
    // A missing file, a program and a plain text file: each has to end in a LinkError.
    for (const char* file : {"/nowhere/libstory.so", "/proc/self/exe", "/etc/passwd"}) {
        EXPECT_THROW(UnicomMemory(file).Start(), LinkError) << file;
    }
}

// ---- the other process

// Sends bytes as they are, and reads the game's batches.
class Engine {
public:
    // Port 0 lets the system pick a free one, which getsockname then reads back for the link.
    // Listening starts before the constructor returns, so a link can connect even if the thread
    // has not reached accept yet.
    explicit Engine(std::function<void(Engine&)> play) {
        listener = socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in here{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        bind(listener, reinterpret_cast<sockaddr*>(&here), sizeof here);
        listen(listener, 1);
        socklen_t length = sizeof here;
        getsockname(listener, reinterpret_cast<sockaddr*>(&here), &length);
        UnicomTcp::Port = ntohs(here.sin_port);
        thread = std::thread([this, play = std::move(play)] {
            game = accept(listener, nullptr, nullptr);
            play(*this);
            // Closing the connection is how the link learns that the engine has ended.
            close(game);
        });
    }
    ~Engine() {
        // Waits for accept and for the whole play, so a test has to connect, or this never
        // returns.
        thread.join();
        close(listener);
    }

    void Send(std::string_view bytes) const {
        // Without the flag, writing to a connection that the link has closed would raise SIGPIPE
        // and end the test program.
        EXPECT_EQ(send(game, bytes.data(), bytes.size(), MSG_NOSIGNAL), std::ssize(bytes));
    }
    // Puts the length in front of the record and sends it byte by byte, so the link has to
    // assemble numbers and names from partial reads. The record must fit into 996 bytes.
    void Send(const Msg::Message& message) const {
        std::string record(1000, '\0');
        const int32_t size = UnicomSerializer::WriteRecord(std::span(record).subspan(4), message);
        UnicomSerializer::WriteInt(record, 0, size);
        for (const char byte : record.substr(0, static_cast<size_t>(size) + 4)) Send(std::string_view(&byte, 1));
    }
    // Blocks until a batch is complete. An empty batch gives an empty string, and a connection
    // that ends before the next length gives "closed".
    std::string ReadBatch() const {
        std::string size(4, '\0');
        if (recv(game, size.data(), size.size(), MSG_WAITALL) != 4) return "closed";
        std::string_view number = size;
        std::string batch(static_cast<size_t>(UnicomSerializer::ReadInt(number)), '\0');
        if (!batch.empty()) recv(game, batch.data(), batch.size(), MSG_WAITALL);
        return batch;
    }

private:
    int listener, game = -1;
    std::thread thread;
};

TEST_F(LinkTest, AnswersEachRecordOfAnotherProcess) {
    std::vector<std::string> answers;
    {
        // Declared before the link, so the link goes first: that closes the connection, the last
        // ReadBatch returns, and the destructor can join the thread.
        const Engine engine([&](Engine& e) {
            Msg::DebugLog line;
            line.Log = {"one"};
            e.Send(line);
            answers.push_back(e.ReadBatch());
            e.Send(Msg::NoResponse());  // without content it is no message, but it gets its answer
            answers.push_back(e.ReadBatch());
            Msg::FrameInfo start;
            start.Type = Msg::FrameInfo::Types::FrameStart;
            e.Send(start);
            answers.push_back(e.ReadBatch());
            answers.push_back(e.ReadBatch());
        });
        UnicomTcp link;
        link.Start();
        link.WriteMessage(std::make_shared<Msg::FrameInfo>());
        link.OnUpdate();
        EXPECT_FALSE(link.IsFinished());
        // The record without content is counted too.
        EXPECT_EQ(link.GetStatistics().first, 3);
    }
    using namespace std::string_literals;
    // The batch written beforehand answers the first record: 21 bytes (0x15) are 4 for the name's
    // length, 13 for the name and 4 for a payload length of zero.
    EXPECT_EQ(answers, (std::vector{"\x15\0\0\0\x0D\0\0\0Msg.FrameInfo\0\0\0\0"s, ""s, ""s, "closed"s}));
    EXPECT_EQ(Said(), "C++: one\n");
}

TEST_F(LinkTest, OutlivesTheOtherProcess) {
    using namespace std::string_literals;
    const struct {
        std::string bytes;
        const char* reason;
    } cases[] = {
        {"", "The story engine has ended."},
        {"\x09\0\0\0\x0D\0\0\0Msg."s, "The story engine has ended."},
        {"\x09\0\0\0\xFF\xFF\xFF\xFF"s, "The story engine names a length of -1."},
        {"\x09\0\0\0\x01\0\0\0A\x01\0\x10\0"s, "The story engine names a length of 1048577."},
        {"\x0A\0\0\0\x01\0\0\0A\x01\0\0\0\0"s, "There is no message \"A\"."},
    };
    // The engine closes right after its bytes, so the second case is cut off inside the name. The
    // lengths are little-endian: 01 00 10 00 is 0x00100001, or 1048577. In the last case the
    // record is complete and fails by its name alone.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.reason);
        const Engine engine([&](Engine& e) { e.Send(c.bytes); });
        UnicomTcp link;
        link.Start();
        link.OnUpdate();
        EXPECT_TRUE(link.IsFinished());
        EXPECT_TRUE(IsLogged(c.reason));
    }
    UnicomTcp::Port = 1;
    // Relies on nothing listening on port 1, so that the connection is refused.
    EXPECT_THROW(UnicomTcp().Start(), LinkError);
    EXPECT_TRUE(IsLogged("No story engine serves this machine"));
}

}  // namespace
