/*
 * Runs web requests side by side on one thread that drives libcurl's multi interface. Creating a
 * request queues a Transfer, shared between the request and the thread, and wakes the thread,
 * which begins it, feeds its data into a string or a file and ends it. Stopping only sets a flag
 * and wakes the loop, so the multi handle is worked on by its own thread, wake-ups aside. The
 * results are plain fields that become readable once the atomic `done` is set.
 */
#include "engine/services/http.h"

#include <curl/curl.h>
#include <fmt/format.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <cstdio>
#include <cstring>
#include <mutex>
#include <thread>

#include "engine/services/jobs.h"

// A server on the device itself needs no network, so such addresses pass before the interfaces are
// looked at.
std::function<bool(const std::string&)> IsReachable = [](const std::string& url) {
    if (url.find("://127.") != url.npos || url.find("://localhost") != url.npos) return true;
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return true;  // unknown: the transfer itself will tell
    bool found = false;
    for (const ifaddrs* one = all; one && !found; one = one->ifa_next) {
        // An interface may come without an address; AF_UNSPEC then matches neither family.
        const int family = one->ifa_addr ? one->ifa_addr->sa_family : AF_UNSPEC;
        // The loopback interface normally runs and has an address too. Without its exclusion a
        // device with no network would count as connected.
        found = (family == AF_INET || family == AF_INET6) && (one->ifa_flags & IFF_RUNNING) &&
                !(one->ifa_flags & IFF_LOOPBACK);
    }
    freeifaddrs(all);
    return found;
};

// Shared by the request and the thread that works on it. What isn't atomic belongs to the thread until `done`.
class HttpRequest::Transfer {
public:
    // Counted from here, on the caller's thread, so that Jobs::Wait knows of the transfer even
    // before the worker has picked it up.
    explicit Transfer(Options options) : options(std::move(options)) { started.emplace(); }

    // Must not change while the handle lives: curl doesn't copy the posted body but reads it from
    // here.
    const Options options;
    CURL* const handle = curl_easy_init();
    std::atomic<bool> stopped = false, done = false;
    std::atomic<std::uint64_t> length = 0;
    Failure outcome = Failure::None;
    std::string error, text;

    // Runs on the worker's thread. It can end with a failure already noted, so CanGoOn has to be
    // asked before the handle joins the others.
    void Begin() {
        // curl_easy_setopt is variadic and converts nothing, so numbers must arrive exactly as
        // long or curl_off_t.
        const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
        for (const auto& header : options.Headers) headers = curl_slist_append(headers, header.c_str());
        set(CURLOPT_URL, options.Url.c_str());
        set(CURLOPT_PROTOCOLS_STR, "http,https");
        set(CURLOPT_HTTPHEADER, headers);
        set(CURLOPT_ERRORBUFFER, message);
        set(CURLOPT_NOSIGNAL, 1L);
        set(CURLOPT_QUICK_EXIT, 1L);  // a name that can't be resolved holds nobody up
        set(CURLOPT_BUFFERSIZE, 256 * 1024L);
        set(CURLOPT_CONNECTTIMEOUT, 15L);
        // With a limit the whole transfer must fit into it. Without one it is given up only after
        // 30 seconds below one byte per second.
        if (options.TimeoutMsec > 0) {
            set(CURLOPT_TIMEOUT_MS, long{options.TimeoutMsec});
        } else {
            set(CURLOPT_LOW_SPEED_LIMIT, 1L);
            set(CURLOPT_LOW_SPEED_TIME, 30L);
        }
        if (options.Body) {
            set(CURLOPT_POST, 1L);
            set(CURLOPT_POSTFIELDS, options.Body->data());
            set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(options.Body->size()));
        } else {
            set(CURLOPT_FOLLOWLOCATION, 1L);
        }
        set(CURLOPT_WRITEDATA, this);
        set(CURLOPT_WRITEFUNCTION, &Transfer::Receive);
        if (options.File.empty()) return;
        // Opening comes first because it sets the length: a file with 1000 bytes asks for "1000-",
        // a new one for "0-", which is everything.
        OpenFile();
        set(CURLOPT_RANGE, fmt::format("{}-", length.load()).c_str());
    }

    // Releases what Begin took and settles the outcome. Also called for transfers that never got
    // as far as the multi handle.
    void End(CURLcode result) {
        const long status = Status();
        if (file) {
            if (fsync(fileno(file)) != 0 && result == CURLE_OK) FailFile();  // some disks are full only now
            std::fclose(file);
        }
        // The order decides which cause is told. A file error noted earlier stays, since curl
        // would only report a failed write. With a 404, Take refuses the body and curl reports a
        // write error as well, so the status is looked at before the result.
        if (outcome == Failure::None) {
            if (stopped) {
                Fail(Failure::Stopped, "stopped");
            } else if (status >= 400) {
                Fail(Failure::Status, fmt::format("the server answered {}", status));
            } else if (result != CURLE_OK) {
                Fail(Failure::Connection, *message ? message : curl_easy_strerror(result));
            }
        }
        // The handle goes before the header list, which it refers to as long as it exists.
        curl_easy_cleanup(handle);
        curl_slist_free_all(headers);
        // Publishes the plain fields, so none of them may be written after this. The count is
        // given back last: whoever Jobs::Wait lets go finds `done` already set.
        done = true;
        done.notify_all();
        started.reset();
    }

    bool CanGoOn() const { return outcome == Failure::None; }

private:
    // Zero as long as no answer has come, so a failed connection is not taken for an error status.
    long Status() const {
        long status = 0;
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        return status;
    }

    void Fail(Failure kind, std::string what) {
        outcome = kind;
        error = std::move(what);
    }
    // Reads errno, so it has to come straight after the call that failed.
    void FailFile() {
        Fail(Failure::File, fmt::format("cannot write {}: {}", options.File.string(), std::strerror(errno)));
    }

    void OpenFile() {
        // In append mode each write goes to the current end, also after the file has been
        // truncated.
        file = std::fopen(options.File.c_str(), "ab");
        if (!file) return FailFile();
        // Without a buffer a full disk shows at the write itself, and `length` counts only what
        // was handed to the system.
        std::setvbuf(file, nullptr, _IONBF, 0);
        std::fseek(file, 0, SEEK_END);
        length = static_cast<std::uint64_t>(std::ftell(file));
    }

    // For curl a return value other than the size of the block is an error that ends the transfer.
    static size_t Receive(const char* data, size_t, size_t count, void* to) {
        return static_cast<Transfer*>(to)->Take({data, count}) ? count : 0;
    }

    bool Take(std::string_view data) {
        const long status = Status();
        if (status >= 400) return false;  // the body describes the error
        if (!file) {
            text += data;
        } else {
            // A server that doesn't know ranges sends the whole file.
            const bool fromTheStart = !std::exchange(answered, true) && status != 206;
            // Only the first block can get here with `fromTheStart`. If the file held 1000 bytes
            // and the answer is 200 instead of 206, these are dropped and the count starts again
            // at 0.
            if (fromTheStart && ftruncate(fileno(file), 0) != 0) return FailFile(), false;
            if (fromTheStart) length = 0;
            if (std::fwrite(data.data(), 1, data.size(), file) != data.size()) return FailFile(), false;
        }
        length += data.size();
        return true;
    }

    // Optional so that End can release it: the request may keep the finished transfer for much
    // longer.
    std::optional<Jobs::Started> started;
    curl_slist* headers = nullptr;
    std::FILE* file = nullptr;
    bool answered = false;
    char message[CURL_ERROR_SIZE] = "";
};

// The single thread behind the requests. Other threads reach it only through `added`, under the
// mutex, and through the wake-up.
class HttpRequest::Worker {
public:
    static Worker& Instance() {
        static Worker worker;
        return worker;
    }

    void Add(std::shared_ptr<Transfer> transfer) {
        {
            const std::lock_guard lock(mutex);
            added.push_back(std::move(transfer));
        }
        WakeUp();
    }
    void WakeUp() { curl_multi_wakeup(multi); }

private:
    Worker() {
        // Creates the pool of Jobs before this static is complete; statics are destroyed in
        // reverse order, so the pool goes later.
        const Jobs::Started first;  // what counts the transfers must outlive them
        curl_global_init(CURL_GLOBAL_DEFAULT);
        multi = curl_multi_init();
        thread = std::thread([this] { Run(); });
    }
    // The flag is set before the wake-up, or the loop could go back to sleep. The multi handle is
    // cleaned up only when the thread no longer uses it.
    ~Worker() {
        ending = true;
        WakeUp();
        thread.join();
        curl_multi_cleanup(multi);
    }

    void Run() {
        while (!ending) {
            TakeAdded();
            int left = 0;
            curl_multi_perform(multi, &left);
            while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
                // Copied now because the message is no longer valid once its handle is removed.
                const CURLcode result = message->data.result;
                const auto ended = std::ranges::find(running, message->easy_handle, &Transfer::handle);
                End(ended - running.begin(), result);
            }
            // Backwards, since End erases the entry: the indexes still to come stay right.
            for (size_t i = running.size(); i-- > 0;) {
                if (running[i]->stopped) End(static_cast<std::ptrdiff_t>(i), CURLE_ABORTED_BY_CALLBACK);
            }
            // Sleeps until there is traffic, a wake-up or a second has passed. A wake-up sent
            // shortly before isn't lost; it ends the next poll at once.
            curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
        }
        // Transfers queued during the last round are ended too, otherwise someone in Wait would
        // never be released.
        TakeAdded();
        for (const auto& transfer : running) transfer->stopped = true;
        while (!running.empty()) End(0, CURLE_ABORTED_BY_CALLBACK);
    }

    // Swaps the list out under the lock, so that opening files in Begin holds up no thread that
    // adds a request.
    void TakeAdded() {
        std::vector<std::shared_ptr<Transfer>> taken;
        {
            const std::lock_guard lock(mutex);
            taken.swap(added);
        }
        for (auto& transfer : taken) {
            transfer->Begin();
            if (transfer->CanGoOn()) {
                curl_multi_add_handle(multi, transfer->handle);
                running.push_back(std::move(transfer));
            } else {
                // It never joined the multi handle, so it is ended directly. The result doesn't
                // matter, as the outcome is already set.
                transfer->End(CURLE_OK);
            }
        }
    }

    void End(std::ptrdiff_t index, CURLcode result) {
        // A copy of the pointer, because the erased entry may have been the last owner. The handle
        // must leave the multi handle before Transfer::End cleans it up.
        const auto transfer = running[static_cast<size_t>(index)];
        running.erase(running.begin() + index);
        curl_multi_remove_handle(multi, transfer->handle);
        transfer->End(result);
    }

    CURLM* multi;
    std::atomic<bool> ending = false;
    std::mutex mutex;
    std::vector<std::shared_ptr<Transfer>> added;
    std::vector<std::shared_ptr<Transfer>> running;  // the thread's own
    std::thread thread;
};

HttpRequest::HttpRequest(Options options) {
    // Before the transfer is made: the worker's constructor initialises curl globally, which has
    // to precede the first easy handle.
    Worker& worker = Worker::Instance();
    transfer = std::make_shared<Transfer>(std::move(options));
    worker.Add(transfer);
}

// Doesn't wait. The worker shares the transfer and ends it on its own.
HttpRequest::~HttpRequest() { Stop(); }

void HttpRequest::Stop() {
    // Only the first stop of an unfinished transfer wakes the thread.
    if (transfer->stopped.exchange(true) || transfer->done) return;
    Worker::Instance().WakeUp();
}

const std::string& HttpRequest::Url() const { return transfer->options.Url; }
bool HttpRequest::IsDone() const { return transfer->done; }
void HttpRequest::Wait() const { transfer->done.wait(false); }
std::uint64_t HttpRequest::Length() const { return transfer->length; }
HttpRequest::Failure HttpRequest::Outcome() const { return transfer->outcome; }
const std::string& HttpRequest::Error() const { return transfer->error; }
// Reads plain fields, so it may be called only once the request is done.
const std::string& HttpRequest::Text() const {
    if (!Error().empty()) throw std::runtime_error(fmt::format("{}: {}", transfer->options.Url, Error()));
    return transfer->text;
}
