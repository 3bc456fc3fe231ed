// The queue over which the game's main thread and the story library's thread hand each other their batches. Waiting
// operations take a time-out in milliseconds; a negative one waits for ever.
#pragma once

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <list>
#include <mutex>
#include <optional>
#include <stdexcept>
#include <vector>

#include "engine/services/log.h"

struct QueueTimeout : std::runtime_error {
    using std::runtime_error::runtime_error;
};

template <class T>
class ConcurrentQueue {
public:
    // A limit of 0 or less means none.
    explicit ConcurrentQueue(int limit_) : limit(limit_) {}

    static ConcurrentQueue InitFromArray(std::deque<T> initValues = {}) {
        return ConcurrentQueue(std::move(initValues));
    }

    int Count() const {
        const std::lock_guard lock(syncLock);
        return static_cast<int>(queue.size());
    }

    T Peek() const {
        const std::lock_guard lock(syncLock);
        if (queue.empty()) throw std::runtime_error("Queue empty.");
        return queue.front();
    }

    bool TryEnqueue(T obj) {
        const std::lock_guard lock(syncLock);
        if (IsFull()) return false;
        Append(std::move(obj));
        return true;
    }

    void Enqueue(T obj, int timeoutMillis) {
        std::unique_lock lock(syncLock);
        while (IsFull()) {
            if (timeoutMillis >= 0) {
                Wait(lock, timeoutMillis);
                if (IsFull()) throw QueueTimeout("timeout enqueue");
            } else {
                Wait(lock, 1000);
                WakeOne();
                Log::Info("ConcurrentQue::Enqueue->Monitor.Wait Timeout");
            }
        }
        Append(std::move(obj));
    }

    // Wakes nobody: a producer sees the room when its own wait ends.
    T Dequeue(int timeoutMillis) {
        std::unique_lock lock(syncLock);
        while (queue.empty()) {
            Wait(lock, timeoutMillis >= 0 ? timeoutMillis : 1000);
            if (timeoutMillis >= 0 && queue.empty()) throw QueueTimeout("timeout dequeue");
        }
        return TakeFirst();
    }

    std::optional<T> TryDequeue() {
        const std::lock_guard lock(syncLock);
        if (queue.empty()) return std::nullopt;
        return TakeFirst();
    }

    void Clear() {
        const std::lock_guard lock(syncLock);
        queue.clear();
    }

    std::vector<T> CopyToArray() const {
        const std::lock_guard lock(syncLock);
        return {queue.begin(), queue.end()};
    }

private:
    explicit ConcurrentQueue(std::deque<T> values) : limit(0), queue(std::move(values)) {}

    bool IsFull() const { return limit > 0 && static_cast<int>(queue.size()) >= limit; }

    void Append(T obj) {
        queue.push_back(std::move(obj));
        if (queue.size() == 1) WakeOne();
    }

    T TakeFirst() {
        T first = std::move(queue.front());
        queue.pop_front();
        return first;
    }

    // A condition variable may also wake by itself, which would count as a time-out that never passed. So a waiter
    // goes on only when it was meant. It waits in slices: a program that is stopped for an hour loses one of them.
    void Wait(std::unique_lock<std::mutex>& lock, int milliseconds) {
        constexpr int slice = 100;
        const auto self = waiting.insert(waiting.end(), false);
        for (int left = milliseconds; left > 0 && !*self; left -= slice)
            wakeUp.wait_for(lock, std::chrono::milliseconds(std::min(left, slice)), [&] { return *self; });
        waiting.erase(self);
    }

    void WakeOne() {
        for (bool& woken : waiting) {
            if (woken) continue;
            woken = true;
            wakeUp.notify_all();
            return;
        }
    }

    const int limit;
    mutable std::mutex syncLock;
    std::condition_variable wakeUp;
    std::list<bool> waiting;  // oldest first; true once woken
    std::deque<T> queue;
};
