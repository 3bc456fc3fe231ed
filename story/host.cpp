// Serves a story library to a game in another process, on this machine only.
//
//     story_host LIBRARY [GAME ARGUMENTS…]
//
// With a game it starts that one as well, on a port that is free, and ends with it.
#include <arpa/inet.h>
#include <dlfcn.h>
#include <fmt/format.h>
#include <netinet/tcp.h>
#include <sys/prctl.h>
#include <sys/socket.h>
#include <unistd.h>

#include <csignal>
#include <cstdint>
#include <cstring>
#include <filesystem>
#include <stdexcept>
#include <string_view>
#include <vector>

namespace {

constexpr int usualPort = 12000;
// Serves both directions: the library leaves its batch here, and Exchange writes the answers over
// it.
std::vector<char> buffer(33554432);
int game = -1;  // the connection

// Copies the bytes because a number behind a name of arbitrary length need not be aligned.
int32_t ReadNumber(const char* at) {
    int32_t number;
    std::memcpy(&number, at, sizeof number);
    return number;
}

// A stream may deliver fewer bytes than asked for, so it goes on until `size` is reached. False
// means that the connection has closed or failed.
bool Receive(char* to, size_t size) {
    while (size > 0) {
        const ssize_t count = recv(game, to, size, 0);
        if (count <= 0) return false;
        to += count;
        size -= static_cast<size_t>(count);
    }
    return true;
}

// The record goes out behind its length in four bytes. MSG_NOSIGNAL turns a closed connection into
// a false result, where SIGPIPE would end the process.
bool SendRecord(std::string_view record) {
    const auto length = static_cast<int32_t>(record.size());
    std::string bytes(reinterpret_cast<const char*>(&length), sizeof length);
    bytes += record;
    for (size_t done = 0; done < bytes.size();) {
        const ssize_t count = send(game, bytes.data() + done, bytes.size() - done, MSG_NOSIGNAL);
        if (count <= 0) return false;
        done += static_cast<size_t>(count);
    }
    return true;
}

// The game takes the library's records one by one and answers each; the library gets all answers as one.
int32_t Exchange(int32_t size) {
    constexpr size_t number = sizeof(int32_t);
    // A copy, since the first answer already overwrites the buffer while later records are still
    // to be sent.
    const std::string batch(buffer.data(), static_cast<size_t>(size));
    size_t answers = 0;
    for (size_t at = 0; at < batch.size();) {
        const auto name = static_cast<size_t>(ReadNumber(&batch[at]));
        // A record is the name's length, the name, the body's length and the body. With a name of
        // 5 bytes and a body of 10, the second length stands at 4 + 5 = 9 and the record takes 8 +
        // 5 + 10 = 23.
        const size_t length = 2 * number + name + static_cast<size_t>(ReadNumber(&batch[at + number + name]));
        char answerSize[number];
        if (!SendRecord(std::string_view(batch).substr(at, length)) || !Receive(answerSize, number)) return -1;
        const auto answer = static_cast<size_t>(ReadNumber(answerSize));
        // A negative size becomes a huge size_t and is refused here as well. `answers` never
        // exceeds the buffer, so the subtraction can't wrap.
        if (answer > buffer.size() - answers || !Receive(buffer.data() + answers, answer)) return -1;
        answers += answer;
        at += length;
    }
    return static_cast<int32_t>(answers);
}

int Listen(int port) {  // 0: any that is free
    // SOCK_CLOEXEC keeps the listener out of the game, which Play starts by exec in a process that
    // has it open.
    const int listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    const int yes = 1;
    setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in here{};
    here.sin_family = AF_INET;
    here.sin_port = htons(static_cast<uint16_t>(port));
    here.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    if (bind(listener, reinterpret_cast<const sockaddr*>(&here), sizeof here) != 0 || listen(listener, 1) != 0) {
        throw std::runtime_error(fmt::format("port {}: {}", port, std::strerror(errno)));
    }
    return listener;
}

// The port was left to the system, so it has to be asked for before the game can be told. `port`
// must live until execvp, as the command only points to its text. execvp returns only when it
// fails, hence the throw right after it.
[[noreturn]] void Play(int listener, std::vector<char*> command) {
    sockaddr_in here{};
    socklen_t size = sizeof here;
    getsockname(listener, reinterpret_cast<sockaddr*>(&here), &size);
    const std::string port = fmt::format("UnicomTcp.Port={}", ntohs(here.sin_port));
    for (const char* more : {"--story", "tcp", "--set", port.c_str()}) command.push_back(const_cast<char*>(more));
    command.push_back(nullptr);
    execvp(command[0], command.data());
    throw std::runtime_error(fmt::format("{}: {}", command[0], std::strerror(errno)));
}

void Serve(int listener, const char* file) {
    // dlopen would look up a name without a slash in the system's library folders, so the path is
    // made absolute.
    void* library = dlopen(std::filesystem::absolute(file).c_str(), RTLD_NOW);
    if (!library) throw std::runtime_error(dlerror());
    const auto run =
        reinterpret_cast<int32_t (*)(char*, int32_t, int32_t (*)(int32_t), void*)>(dlsym(library, "DllTest"));
    if (!run) throw std::runtime_error(fmt::format("{} is no story library", file));
    // One game at a time: `run` keeps the connection until the library returns, and only then is
    // the next one accepted.
    while ((game = accept(listener, nullptr, nullptr)) >= 0) {
        const int yes = 1;
        // The game answers each record before it gets the next, so the end of a record must not be
        // held back to be joined with more data.
        setsockopt(game, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
        run(buffer.data(), static_cast<int32_t>(buffer.size()), Exchange, nullptr);
        close(game);
    }
}

}  // namespace

int main(int count, char** arguments) {
    try {
        if (count < 2) throw std::runtime_error("which library?");
        // Listening starts before the fork, so the port is settled for Play, and a game that
        // connects early waits in the queue until Serve accepts it.
        const int listener = Listen(count > 2 ? 0 : usualPort);
        if (count > 2) {  // the game takes this process, so that its end is the end of all
            if (fork() != 0) Play(listener, {arguments + 2, arguments + count});
            // Runs in the child, which serves: the system sends it SIGTERM when its parent, by
            // then the game, ends.
            prctl(PR_SET_PDEATHSIG, SIGTERM);
        }
        Serve(listener, arguments[1]);
    } catch (const std::exception& error) {
        fmt::print(stderr, "story_host: {}\n", error.what());
        return 1;
    }
}
