/*
 * Each thread takes the oldest task from a shared queue and runs it without the lock, so that
 * others can add and take tasks meanwhile.
 */
#include "engine/services/workers.h"

Workers::Workers(unsigned count, std::function<void()> begin, std::function<void()> end) {
    for (unsigned i = 0; i < count; ++i) {
        threads.emplace_back([this, begin, end](const std::stop_token& stop) {
            begin();
            Serve(stop);
            end();
        });
    }
}

void Workers::Add(Task task) {
    const std::lock_guard lock(mutex);
    tasks.push_back(std::move(task));
    something.notify_one();
}

void Workers::Stop() {
    // All are asked first, since clear joins them one after the other.
    for (auto& thread : threads) thread.request_stop();
    threads.clear();
}

void Workers::Serve(const std::stop_token& stop) {
    std::unique_lock lock(mutex);
    while (something.wait(lock, stop, [this] { return !tasks.empty(); }) && !stop.stop_requested()) {
        Task task = std::move(tasks.front());
        tasks.pop_front();
        lock.unlock();
        task();
        // What the task captured is destroyed before the lock is taken again.
        task = {};
        lock.lock();
    }
}
