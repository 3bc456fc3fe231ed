// Work on other threads. Results come back on the main thread, at the beginning of a frame:
//
//     Jobs::Run([path] { return ReadFile(path); }).Then(this, [this](const std::string& text) { … });
//
// On the virtual clock a frame first waits for everything that was started, so that real work never races with game
// time. Only the main thread touches objects; the function itself is made and destroyed there, so it may hold some.
#pragma once

#include <memory>
#include <optional>

#include "engine/objects/promise.h"

class Jobs {
public:
    static void BringBack();  // the results, at the beginning of a frame
    static void Wait();       // for everything that was started
    static void Stop();       // before the program ends: what is being done ends, the rest is not begun

    // An error in the work rejects the promise.
    template <class F>
    static auto Run(F work) {
        auto job = std::make_shared<JobOf<F>>(std::move(work));
        auto promise = job->promise;
        Add(std::move(job));
        return promise;
    }

    // Calls the function with 0 to count - 1 on all free threads and on this one, and returns when all is done. An
    // error ends it early and is raised here. For heavy work inside a job.
    static void ForEach(size_t count, std::function<void(size_t)> function);

    // While one exists, something has been started that the virtual clock waits for: a transfer, say, with a thread of
    // its own. Any thread may end it.
    class Started {
    public:
        Started();
        ~Started();
        Started(const Started&) = delete;
        Started& operator=(const Started&) = delete;
    };

private:
    struct Job {
        std::uint64_t number = 0;
        virtual ~Job() = default;
        virtual void Work() = 0;    // on a worker thread
        virtual void Settle() = 0;  // on the main thread
    };

    template <class F>
    struct JobOf : Job {
        using Result = std::invoke_result_t<F&>;

        F work;
        Promise<Result> promise;
        std::optional<typename detail::PromiseState<Result>::Stored> result;
        std::exception_ptr error;

        explicit JobOf(F work) : work(std::move(work)) {}
        void Work() override {
            try {
                if constexpr (std::is_void_v<Result>) {
                    work();
                    result.emplace();
                } else {
                    result = work();
                }
            } catch (...) {
                error = std::current_exception();
            }
        }
        void Settle() override { error ? promise.Reject(error) : promise.Resolve(std::move(*result)); }
    };

    struct Pool;
    static Pool& ThePool();
    static void Add(std::shared_ptr<Job> job);
};
