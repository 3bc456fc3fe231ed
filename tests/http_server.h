// A small web server on the loopback address that serves a folder, and can be told to misbehave.
#pragma once

#include <arpa/inet.h>
#include <fmt/format.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <filesystem>
#include <mutex>
#include <string>
#include <thread>
#include <utility>
#include <vector>

#include "engine/services/local_file.h"

// Serves the files of one folder over HTTP from a thread of its own, one connection after another,
// with at most one answer for each. Return opens the listening socket and starts the thread,
// Vanish ends both, and the two can alternate while Url stays the same. A test steers the answers
// through the atomics and reads back under the mutex what was asked. Only has no such guard, so it
// must be set while no request is under way.
class HttpServer {
public:
    // Each concerns answers whose path contains `Only`.
    std::string Only;
    std::atomic<int> CutAfter = -1;  // the next answer ends after so many bytes of its body
    std::atomic<int> Damaged = 0;    // so many answers have a wrong byte
    // When false, a Range header is passed over and the whole file goes out with status 200,
    // whatever Only holds.
    std::atomic<bool> KnowsRanges = true;

    explicit HttpServer(std::filesystem::path folder) : folder(std::move(folder)) { Return(); }
    ~HttpServer() { Vanish(); }

    std::string Url() const { return fmt::format("http://127.0.0.1:{}/", port); }

    // The shutdown wakes the thread from accept, which then fails and ends the loop; join waits
    // for an answer still being sent. The close comes last, so the descriptor's number can't be
    // reused while the thread still has it. A second call finds -1 and does nothing.
    void Vanish() {
        if (socket < 0) return;
        shutdown(socket, SHUT_RDWR);
        thread.join();
        close(std::exchange(socket, -1));
    }
    void Return() {  // at the same address
        socket = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
        // The port is 0 the first time, so the system picks a free one, which getsockname reads
        // back; a later call binds that same port again.
        sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(port), .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        if (bind(socket, reinterpret_cast<sockaddr*>(&address), size) != 0 || listen(socket, 8) != 0)
            throw std::runtime_error("the test's server can't listen");
        getsockname(socket, reinterpret_cast<sockaddr*>(&address), &size);
        port = ntohs(address.sin_port);
        thread = std::thread([this, listening = socket] {
            for (int client; (client = accept(listening, nullptr, nullptr)) >= 0; close(client)) Answer(client);
        });
    }

    // What was asked for since the last call: "tag/x", or "data/ab/… from 100".
    std::vector<std::string> Asked() {
        const std::lock_guard lock(mutex);
        return std::exchange(asked, {});
    }
    std::string LastRequest() {
        const std::lock_guard lock(mutex);
        return lastRequest;
    }

private:
    void Answer(int client) {
        std::string request = Receive(client);
        if (request.empty()) return;
        // "GET /tag/x HTTP/1.1" has its slash at 4 and " HTTP" at 10, which gives the 5 characters
        // "tag/x".
        const std::string path = request.substr(request.find('/') + 1, request.find(" HTTP") - request.find('/') - 1);
        const auto range = request.find("Range: bytes=");
        const size_t from = range == request.npos ? 0 : std::stoul(request.substr(range + 13));
        {
            const std::lock_guard lock(mutex);
            asked.push_back(from ? fmt::format("{} from {}", path, from) : path);
            lastRequest = std::move(request);
        }
        if (!std::filesystem::is_regular_file(folder / path))
            return Send(client, "404 Not Found", "<html>no such page");
        std::string body = ReadFile(folder / path);
        const bool misbehaves = path.find(Only) != path.npos;
        // The last byte of the whole file is changed before the range is cut off, so a partial
        // answer carries the damage too.
        if (misbehaves && Damaged > 0) Damaged--, body.back() ^= 1;
        const bool part = range != request.npos && KnowsRanges;
        if (part && from >= body.size()) return Send(client, "416 Range Not Satisfiable", "");
        if (part) body.erase(0, from);
        Send(client, part ? "206 Partial Content" : "200 OK", body, misbehaves ? CutAfter.exchange(-1) : -1);
    }

    static std::string Receive(int client) {
        std::string request;
        char block[4096];
        for (ssize_t count; (count = recv(client, block, sizeof block, 0)) > 0;) {
            request.append(block, static_cast<size_t>(count));
            const auto end = request.find("\r\n\r\n");
            if (end == request.npos) continue;
            // A body is waited for as well: with the blank line at 100 and a Content-Length of 20,
            // 100 + 4 + 20 = 124 bytes must have come.
            const auto length = request.find("Content-Length: ");
            if (length == request.npos || request.size() >= end + 4 + std::stoul(request.substr(length + 16))) break;
        }
        return request;
    }

    static void Send(int client, const char* status, std::string_view body, int cutAfter = -1) {
        std::string answer =
            fmt::format("HTTP/1.1 {}\r\nContent-Length: {}\r\nConnection: close\r\n\r\n", status, body.size());
        // The header names the full size even when the body is cut, so the client can tell that
        // bytes are missing.
        answer += body.substr(0, cutAfter < 0 ? body.npos : static_cast<size_t>(cutAfter));
        for (std::string_view rest = answer; !rest.empty();) {
            // MSG_NOSIGNAL keeps a client that has hung up from ending the process by SIGPIPE.
            const ssize_t sent = send(client, rest.data(), rest.size(), MSG_NOSIGNAL);
            if (sent <= 0) return;
            rest.remove_prefix(static_cast<size_t>(sent));
        }
    }

    const std::filesystem::path folder;
    int socket = -1;
    uint16_t port = 0;
    std::thread thread;
    std::mutex mutex;
    std::vector<std::string> asked;
    std::string lastRequest;
};
