// Threads that do tasks in the order in which they were added.
#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <future>
#include <mutex>
#include <thread>
#include <vector>

class Workers {
public:
    using Task = std::packaged_task<void()>;  // others tell by its future when it is done

    // Each thread begins and ends with these.
    explicit Workers(
        unsigned count, std::function<void()> begin = [] {}, std::function<void()> end = [] {});
    ~Workers() { Stop(); }

    void Add(Task task);
    void Stop();  // what is being done ends, the rest is not begun
    size_t Count() const { return threads.size(); }

private:
    void Serve(const std::stop_token& stop);

    std::mutex mutex;
    std::condition_variable_any something;
    std::deque<Task> tasks;
    std::vector<std::jthread> threads;
};
