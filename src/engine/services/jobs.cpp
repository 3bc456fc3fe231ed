/*
 * Hands work to a pool of threads and brings the results back to the thread that calls BringBack.
 * A job gets a number and is counted as started, a worker runs it and puts it into `done`, and
 * BringBack settles it. The count, the numbers and the list share one mutex. Started raises the
 * same count for work done elsewhere, so Wait covers both.
 */
#include "engine/services/jobs.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <condition_variable>
#include <mutex>

#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "engine/services/workers.h"

struct Jobs::Pool {
    std::mutex mutex;
    std::condition_variable allDone;
    std::vector<std::shared_ptr<Job>> done;
    std::uint64_t lastNumber = 0;
    int started = 0;  // and not yet done
    // At least 2, also where the number of cores is unknown and reported as 0, and at most 8: 16
    // cores give 8 threads.
    Workers workers{std::clamp(std::thread::hardware_concurrency(), 2u, 8u)};

    Pool() { Type::All(); }  // described at their first use, which must not happen on several threads at once
};

Jobs::Pool& Jobs::ThePool() {
    static Pool pool;
    return pool;
}

void Jobs::Add(std::shared_ptr<Job> job) {
    Pool& pool = ThePool();
    {
        // Counted before the workers get it, so the count can't fall below zero however fast the
        // job ends.
        const std::lock_guard lock(pool.mutex);
        job->number = ++pool.lastNumber;
        ++pool.started;
    }
    pool.workers.Add(Workers::Task([&pool, job = std::move(job)]() mutable {
        job->Work();
        const std::lock_guard lock(pool.mutex);
        // Moving the pointer leaves the worker without a reference, so the job and its function
        // are not destroyed on this thread. The result is in the list before the count can reach
        // zero.
        pool.done.push_back(std::move(job));
        if (--pool.started == 0) pool.allDone.notify_all();
    }));
}

void Jobs::Wait() {
    using namespace std::chrono_literals;
    Pool& pool = ThePool();
    std::unique_lock lock(pool.mutex);
    // After 10 seconds it warns and returns; later jobs are settled by a later BringBack.
    if (!pool.allDone.wait_for(lock, 10s, [&] { return pool.started == 0; })) {
        Log::Warning("{} started jobs take more than 10 s", pool.started);
    }
}

void Jobs::Stop() { ThePool().workers.Stop(); }

void Jobs::BringBack() {
    if (Time::IsVirtual()) Wait();
    Pool& pool = ThePool();
    std::vector<std::shared_ptr<Job>> done;
    {
        // The list is swapped out because settling can run code that starts new jobs, which needs
        // the same mutex.
        const std::lock_guard lock(pool.mutex);
        done.swap(pool.done);
    }
    // In the order in which they were started, whichever thread was faster.
    std::sort(done.begin(), done.end(), [](const auto& a, const auto& b) { return a->number < b->number; });
    for (const auto& job : done) job->Settle();
}

void Jobs::ForEach(size_t count, std::function<void(size_t)> function) {
    struct Work {
        std::function<void(size_t)> function;
        const size_t count;
        std::atomic<size_t> next = 0;
        std::mutex mutex;
        std::condition_variable over;
        size_t open;
        std::exception_ptr error;

        void Take() {
            // Each thread draws the next index until none is left.
            for (size_t i; (i = next++) < count;) {
                std::exception_ptr failed;
                try {
                    function(i);
                } catch (...) {
                    failed = std::current_exception();
                }
                const std::lock_guard lock(mutex);
                size_t finished = 1;
                if (failed) {
                    if (!error) error = failed;
                    // With a count of 10 and a failure after 0 to 3 were drawn, this returns 4, so
                    // 1 + 6 are finished. A second failure gets 10 or more and adds nothing.
                    const size_t untouched = next.exchange(count);  // the others are not begun any more
                    if (untouched < count) finished += count - untouched;
                }
                if ((open -= finished) == 0) over.notify_all();
            }
        }
    };
    if (count == 0) return;
    // Shared, because a helper may get its turn only after ForEach has returned. It then finds no
    // index left and goes.
    const auto work = std::make_shared<Work>(std::move(function), count);
    work->open = count;
    Pool& pool = ThePool();
    for (size_t i = 1; i < std::min(count, pool.workers.Count()); ++i) {
        pool.workers.Add(Workers::Task([work] { work->Take(); }));
    }
    // This thread takes part, so the work gets done even when all workers are busy, as they may be
    // when called inside a job.
    work->Take();
    std::unique_lock lock(work->mutex);
    work->over.wait(lock, [&] { return work->open == 0; });
    if (work->error) std::rethrow_exception(work->error);
}

Jobs::Started::Started() {
    Pool& pool = ThePool();
    const std::lock_guard lock(pool.mutex);
    ++pool.started;
}

Jobs::Started::~Started() {
    Pool& pool = ThePool();
    const std::lock_guard lock(pool.mutex);
    if (--pool.started == 0) pool.allDone.notify_all();
}
