/*
 * Sends real requests to a small local server and checks the answers, the kinds of failure and
 * what is left in the target file. The fixture gives its tests a folder and a server of their own.
 * A request is waited for before its outcome is read, and successive calls of Fetch share one
 * target file, which is how a download gets taken up again.
 */
#include "engine/services/http.h"

#include "tests/http_server.h"
#include "tests/temp_folder.h"

#include <gtest/gtest.h>

namespace {

using Failure = HttpRequest::Failure;

// The order of the members matters: server and file are built from folder, which also outlives
// them.
struct HttpTest : testing::Test {
    const TempFolder folder;
    HttpServer server{folder.path};
    const std::filesystem::path file = folder / "received";

    // Each digit equals its offset, so a file's content tells which bytes arrived.
    HttpTest() { ReplaceFile(folder / "text", "0123456789"); }

    Failure Fetch() {
        const HttpRequest request({.Url = server.Url() + "text", .File = file});
        request.Wait();
        EXPECT_EQ(request.Error().empty(), request.Outcome() == Failure::None);
        return request.Outcome();
    }
};

}  // namespace

TEST_F(HttpTest, TellsAnAnswerFromAFailure) {
    const HttpRequest good({.Url = server.Url() + "text"});
    good.Wait();
    EXPECT_EQ(good.Text(), "0123456789");

    const HttpRequest missing({.Url = server.Url() + "none"});
    missing.Wait();
    EXPECT_EQ(missing.Outcome(), Failure::Status);
    try {
        missing.Text();
        FAIL();
    } catch (const std::runtime_error& error) {
        EXPECT_EQ(error.what(), server.Url() + "none: the server answered 404");
    }

    server.Vanish();
    const HttpRequest lonely({.Url = server.Url() + "text"});
    lonely.Wait();
    EXPECT_EQ(lonely.Outcome(), Failure::Connection);

    // The file does exist, so it is the kind of address that makes this fail.
    const HttpRequest local({.Url = "file://" + (folder / "text").string()});
    local.Wait();
    EXPECT_EQ(local.Outcome(), Failure::Connection) << "only web addresses count";
}

TEST_F(HttpTest, FetchesTheRestOfAFile) {
    // The first answer breaks off after four bytes, which stay in the file; the next request asks
    // only for the other six.
    server.CutAfter = 4;
    EXPECT_EQ(Fetch(), Failure::Connection);
    EXPECT_EQ(ReadFile(file), "0123");
    EXPECT_EQ(Fetch(), Failure::None);
    EXPECT_EQ(ReadFile(file), "0123456789");
    EXPECT_EQ(server.Asked(), (std::vector<std::string>{"text", "text from 4"}));

    EXPECT_EQ(Fetch(), Failure::Status) << "nothing is left to ask for";
    EXPECT_EQ(ReadFile(file), "0123456789");

    // A server that always sends the whole file must not make it longer.
    ReplaceFile(file, "xyz");
    // Appending the whole answer to the three old bytes would give xyz0123456789.
    server.KnowsRanges = false;
    EXPECT_EQ(Fetch(), Failure::None);
    EXPECT_EQ(ReadFile(file), "0123456789");
}

TEST_F(HttpTest, ReportsAFullDisk) {
    // Writes to /dev/full fail as on a full disk; the directory below cannot be opened for writing
    // at all.
    std::filesystem::create_symlink("/dev/full", file);
    EXPECT_EQ(Fetch(), Failure::File);
    std::filesystem::remove(file);
    std::filesystem::create_directory(file);
    EXPECT_EQ(Fetch(), Failure::File);
}

TEST_F(HttpTest, Posts) {
    // Without the length the string would end before its zero byte.
    const std::string body("a\0b", 3);
    const HttpRequest post({.Url = server.Url() + "text", .Headers = {"X-Key: k"}, .Body = body, .TimeoutMsec = 5000});
    post.Wait();
    EXPECT_EQ(post.Text(), "0123456789");
    const std::string request = server.LastRequest();
    EXPECT_TRUE(request.starts_with("POST /text "));
    EXPECT_NE(request.find("X-Key: k\r\n"), request.npos);
    EXPECT_TRUE(request.ends_with("\r\n\r\n" + body));
}

TEST(Http, GivesUpOnAServerThatKeepsSilent) {
    const int silent = socket(AF_INET, SOCK_STREAM, 0);  // takes calls and never answers
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    // Port 0 lets the system pick a free one, which getsockname reads back. The system completes
    // connections to a listening socket by itself, so only the answer is missing.
    bind(silent, reinterpret_cast<sockaddr*>(&address), size);
    listen(silent, 1);
    getsockname(silent, reinterpret_cast<sockaddr*>(&address), &size);
    const auto url = fmt::format("http://127.0.0.1:{}/", ntohs(address.sin_port));

    const HttpRequest impatient({.Url = url, .TimeoutMsec = 50});
    impatient.Wait();
    EXPECT_EQ(impatient.Outcome(), Failure::Connection);
    HttpRequest stopped({.Url = url});
    stopped.Stop();
    stopped.Wait();
    EXPECT_EQ(stopped.Outcome(), Failure::Stopped);
    close(silent);
}
