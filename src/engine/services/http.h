// Requests to web servers. They run on a thread of their own, and routines wait for them:
//
//     HttpRequest request({.Url = url});
//     co_await request;
//     ReadList(request.Text());
#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/objects/routine.h"

// Whether the device has a way to a server: a network, unless the server is the device itself. Tests put a function of
// their own in its place.
extern std::function<bool(const std::string& url)> IsReachable;

class HttpRequest {
public:
    struct Options {
        std::string Url;
        std::vector<std::string> Headers;  // "Name: value"
        std::optional<std::string> Body;   // is posted; without one this is a GET
        std::filesystem::path File;        // takes what comes; of what it holds already, only the rest is asked for
        int TimeoutMsec = 0;               // for the whole; without it a request lasts while something comes
    };

    // Status: the server answered, but with an error. File: the local file can't be written.
    enum class Failure { None, Connection, Status, File, Stopped };

    explicit HttpRequest(Options options);  // begins at once
    ~HttpRequest();
    HttpRequest(const HttpRequest&) = delete;

    const std::string& Url() const;
    void Stop();  // the file keeps what has come
    bool IsDone() const;
    void Wait() const;  // not on the main thread

    std::uint64_t Length() const;  // what is there by now, with what the file held before

    // Once done.
    Failure Outcome() const;
    const std::string& Error() const;  // empty when all went well
    const std::string& Text() const;   // the answer; after a failure an error that names the address

private:
    class Transfer;
    class Worker;
    std::shared_ptr<Transfer> transfer;
};

inline WaitAwaiter<Until> Await(const HttpRequest& request, std::source_location where) {
    return {Until([&request] { return request.IsDone(); }), where};
}
