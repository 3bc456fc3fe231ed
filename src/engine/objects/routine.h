// Stepwise routines: functions that wait for frames, times, conditions, promises and one another.
//
//     Routine Menu::Leave() {
//         co_await Seconds(0.2f);
//         co_await Until([this] { return !Fader->IsFading(); });
//         Browser::Back();
//     }
//
// A routine is started on a component, its host, and runs to its first wait inside the call. It ends with its host,
// or when the host's object stops being active. A routine that another one awaits belongs to that one.
#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <source_location>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/entity.h"

class Component;

// What a routine waits for. It lives in the routine's own frame.
class Wait {
public:
    virtual ~Wait() = default;
    virtual bool IsOver() = 0;  // asked once a frame
    virtual bool AtEndOfFrame() const { return false; }
    virtual bool InSameFrame() const { return false; }  // whether it may be over in the frame in which it began
};

struct NextFrame : Wait {
    bool IsOver() override { return true; }
};

struct EndOfFrame : Wait {
    bool IsOver() override { return true; }
    bool AtEndOfFrame() const override { return true; }
};

class Seconds : public Wait {  // of game time
public:
    explicit Seconds(double seconds);
    bool IsOver() override;

private:
    double end;
};

class Until : public Wait {
public:
    explicit Until(std::function<bool()> condition) : condition(std::move(condition)) {}
    bool IsOver() override { return condition(); }

private:
    std::function<bool()> condition;
};

struct Ended : Until {  // for promises and started routines
    using Until::Until;
    bool InSameFrame() const override { return true; }
};

// One started routine together with those that it awaits in turn.
struct RoutineRun {
    Ref<Component> host;
    std::coroutine_handle<> root, current;  // current: the innermost one
    Wait* wait = nullptr;
    std::source_location where;   // of the wait
    std::uint64_t waitFrame = 0;  // the frame and the time in which it began
    double waitSince = 0;
    std::exception_ptr error;  // in the condition of the wait; raised where the routine waits
    bool running = true;       // neither ended nor stopped
    bool inside = false;       // its code is on the call stack just now
    bool reported = false;
};

// Tells about a started routine and stops it. An empty handle counts as ended.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::shared_ptr<RoutineRun> run) : run(std::move(run)) {}
    bool IsRunning() const { return run && run->running; }
    void Stop();

private:
    std::shared_ptr<RoutineRun> run;
};

class [[nodiscard]] Routine : Holder {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine() = default;  // nothing to do
    explicit Routine(Handle handle) : handle(handle) {}
    Routine(Routine&& o) noexcept : handle(std::exchange(o.handle, nullptr)) {}
    Routine& operator=(Routine&& o) noexcept {
        std::swap(handle, o.handle);
        return *this;
    }
    ~Routine() override {
        if (handle) handle.destroy();
    }
    explicit operator bool() const { return handle != nullptr; }

private:
    friend class RoutineQueue;
    friend class RoutineAwaiter;

    Held Holding() const override { return {this, 1}; }
    std::shared_ptr<void> LetGo() override { return std::make_shared<Routine>(std::move(*this)); }

    Handle handle;
};

// All running routines, stepped in the order in which they were started.
class RoutineQueue {
public:
    static RoutineHandle Start(Component* host, Routine routine);
    static void StopAll(const Component* host);  // with none: those whose host is destroyed
    static void Step();
    static void EndOfFrame();
    static std::vector<std::string> Waiting();  // "Class waits 3.2 s at file:line", for reports

    // For trials: asked with the place of each wait that is over. True makes the step that follows fail. Not asked
    // after a started routine: who awaits one is who goes on after errors.
    static inline std::function<bool(const std::source_location& wait)> Fails;

    static void BeginWait(RoutineRun& run, Wait& wait, std::source_location where);

private:
    static void Continue(const std::shared_ptr<RoutineRun>& run);
    static void Resume(const std::shared_ptr<RoutineRun>& run);
};

struct Routine::promise_type {
    RoutineRun* run = nullptr;
    std::coroutine_handle<promise_type> caller;  // the routine that awaits this one
    std::exception_ptr error;
    Owner self = nullptr;  // the object whose member this is; its memory stays as long as the routine

    promise_type() = default;
    template <class T, class... Args>
        requires(std::is_base_of_v<Entity, T> || std::is_base_of_v<SharedOwner, T>)
    promise_type(T& object, Args&...) : self(&object) {}

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    struct Final {
        bool await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle ended) noexcept {
            const auto caller = ended.promise().caller;
            if (!caller) return std::noop_coroutine();
            caller.promise().run->current = caller;
            return caller;
        }
        void await_resume() noexcept {}
    };
    Final final_suspend() noexcept { return {}; }

    // Whatever can be awaited has a function `Await` beside it. The place is that of the co_await.
    template <class Awaited>
    auto await_transform(Awaited&& awaited, std::source_location where = std::source_location::current()) {
        return Await(std::forward<Awaited>(awaited), where);
    }
};

template <class W>
struct WaitAwaiter {
    W wait;
    std::source_location where;
    RoutineRun* run = nullptr;

    bool await_ready() { return false; }
    void await_suspend(Routine::Handle waiting) {
        run = waiting.promise().run;
        RoutineQueue::BeginWait(*run, wait, where);
    }
    void await_resume() {
        if (run && run->error) std::rethrow_exception(std::exchange(run->error, nullptr));
    }
};

template <class W>
    requires std::is_base_of_v<Wait, W>
WaitAwaiter<W> Await(W wait, std::source_location where) {
    return {std::move(wait), where};
}

class RoutineAwaiter {
public:
    explicit RoutineAwaiter(Routine routine) : routine(std::move(routine)) {}

    bool await_ready() { return !routine; }
    std::coroutine_handle<> await_suspend(Routine::Handle caller) {
        auto& promise = routine.handle.promise();
        promise.run = caller.promise().run;
        promise.run->current = routine.handle;
        promise.caller = caller;
        return routine.handle;
    }
    void await_resume() {
        if (routine && routine.handle.promise().error) std::rethrow_exception(routine.handle.promise().error);
    }

private:
    Routine routine;
};

inline RoutineAwaiter Await(Routine routine, std::source_location) { return RoutineAwaiter(std::move(routine)); }

struct RoutineEnded : Ended {
    using Ended::Ended;
};

// Waits for a started routine, however it ends.
struct HandleAwaiter : WaitAwaiter<RoutineEnded> {
    bool await_ready() { return wait.IsOver(); }
};

inline HandleAwaiter Await(RoutineHandle handle, std::source_location where) {
    return {{RoutineEnded([handle] { return !handle.IsRunning(); }), where}};
}

namespace detail {

// What refers to memory that it doesn't keep.
template <class T>
inline constexpr bool Borrows = std::is_reference_v<T> || std::is_pointer_v<T>;
template <>
inline constexpr bool Borrows<std::string_view> = true;
template <class T, std::size_t Size>
inline constexpr bool Borrows<std::span<T, Size>> = true;
template <class T>
inline constexpr bool Borrows<std::initializer_list<T>> = true;
template <class T>
inline constexpr bool Borrows<std::reference_wrapper<T>> = true;

// The first parameter of a member routine is its object.
template <class T>
inline constexpr bool IsKeptObject = false;
template <class T>
inline constexpr bool IsKeptObject<T&> = std::is_base_of_v<Entity, T> || std::is_base_of_v<SharedOwner, T>;

template <class... Args>
inline constexpr bool OutlastWaits = true;
template <class First, class... Rest>
inline constexpr bool OutlastWaits<First, Rest...> = ((IsKeptObject<First> || !Borrows<First>)&&... && !Borrows<Rest>);

}  // namespace detail

// A routine keeps its parameters for many frames, so they must be values; and a lambda's captures would be gone
// after its first wait. Both are refused here instead of dangling later.
template <class... Args>
struct std::coroutine_traits<Routine, Args...> {
    static_assert(::detail::OutlastWaits<Args...>,
                  "a routine takes values (Ref, shared_ptr, string), no references, pointers or views, and is no "
                  "lambda; a class with routines derives from Component or SharedOwner");
    using promise_type = Routine::promise_type;
};
