// Promises: results that come later. Handlers run on the main thread, in the order in which they were added, inside
// the call that settles the promise, or inside the call that adds them when it is settled already.
//
//     Browser::ShowModal<bool>("YesNoDialogueModal", option).Then(this, [this](bool yes) { … });
//
// A promise outlives whoever made it; staying pending for ever is normal.
#pragma once

#include <any>
#include <exception>
#include <memory>
#include <optional>
#include <vector>

#include "engine/objects/entity.h"
#include "engine/objects/routine.h"
#include "engine/services/log.h"

// Rejections that nobody has followed by the end of the frame go to one handler. The standard one logs them.
class UnhandledRejections {
public:
    static void SetHandler(std::function<void(std::exception_ptr)> handler);
    static void Add(std::function<bool()> isHandled, std::exception_ptr error);
    static void EndOfFrame();
};

std::string MessageOf(std::exception_ptr error);

namespace detail {

struct Nothing {};

template <class T>
struct PromiseState : std::enable_shared_from_this<PromiseState<T>> {
    using Stored = std::conditional_t<std::is_void_v<T>, Nothing, T>;
    struct Handler {
        Owner owner;
        std::function<void(PromiseState&)> run;
    };

    std::optional<Stored> value;
    std::exception_ptr error;
    std::vector<Handler> handlers;
    bool handled = false;  // somebody follows this promise and answers for its errors

    bool IsSettled() const { return value || error; }
    void Settle() {
        const auto kept = this->shared_from_this();  // a handler may drop the last promise of it
        for (auto& handler : std::exchange(handlers, {})) handler.run(*this);
    }
    void Add(Owner owner, std::function<void(PromiseState&)> run) {
        handled = true;
        if (IsSettled()) {
            const auto kept = this->shared_from_this();
            run(*this);
        } else {
            handlers.push_back({std::move(owner), std::move(run)});
        }
    }
};

template <class T>
struct IsPromise : std::false_type {};

}  // namespace detail

template <class T = void>
class Promise : Holder {
    using State = detail::PromiseState<T>;
    using Stored = typename State::Stored;

public:
    Promise() : state(std::make_shared<State>()) {}

    static Promise Resolved(Stored value = {}) {
        Promise promise;
        promise.state->value = std::move(value);
        return promise;
    }
    static Promise Rejected(std::exception_ptr error) {
        Promise promise;
        promise.Reject(std::move(error));
        return promise;
    }

    bool IsSettled() const { return state->IsSettled(); }
    bool IsRejected() const { return state->error != nullptr; }

    // A promise is settled once; what comes later changes nothing.
    void Resolve(Stored value = {}) const {
        if (IsSettled()) return;
        state->value = std::move(value);
        state->Settle();
    }
    void Reject(std::exception_ptr error) const {
        if (IsSettled()) return;
        state->error = error;
        if (!state->handled) UnhandledRejections::Add([state = state] { return state->handled; }, error);
        state->Settle();
    }
    void Reject(const std::string& message) const { Reject(std::make_exception_ptr(std::runtime_error(message))); }

    // Runs with the value. The promise that follows has the function's result; where that is a promise itself, its
    // result. A rejection, and an error in the function, pass on to what follows.
    template <class F>
    auto Then(Owner owner, F function) const {
        using Returned = decltype(Call(function, std::declval<State&>()));
        std::conditional_t<detail::IsPromise<Returned>::value, Returned, Promise<Returned>> next;
        state->Add(std::move(owner), [next, function = std::move(function)](State& s) mutable {
            if (s.error) return next.Reject(s.error);
            try {
                if constexpr (detail::IsPromise<Returned>::value) {
                    Call(function, s).Pass(next);
                } else if constexpr (std::is_void_v<Returned>) {
                    Call(function, s);
                    next.Resolve();
                } else {
                    next.Resolve(Call(function, s));
                }
            } catch (...) {
                next.Reject(std::current_exception());
            }
        });
        return next;
    }

    // Runs with the error of a rejection; what follows counts as resolved.
    template <class F>
    Promise<> Catch(Owner owner, F function) const {
        Promise<> next;
        state->Add(std::move(owner), [next, function = std::move(function)](State& s) mutable {
            try {
                if (s.error) function(s.error);
                next.Resolve();
            } catch (...) {
                next.Reject(std::current_exception());
            }
        });
        return next;
    }

    // Runs however the promise is settled; the outcome passes on.
    template <class F>
    Promise Finally(Owner owner, F function) const {
        Promise next;
        state->Add(std::move(owner), [next, function = std::move(function)](State& s) mutable {
            try {
                function();
                next.Follow(s);
            } catch (...) {
                next.Reject(std::current_exception());
            }
        });
        return next;
    }

    // Hands the outcome on to another promise.
    void Pass(const Promise& to) const {
        state->Add(nullptr, [to](State& s) { to.Follow(s); });
    }

    // The value, once resolved.
    const Stored* Value() const { return state->value ? &*state->value : nullptr; }
    std::exception_ptr Error() const { return state->error; }

private:
    Held Holding() const override { return {state.get(), state.use_count()}; }
    std::shared_ptr<void> LetGo() override {
        return std::make_shared<decltype(state->handlers)>(std::exchange(state->handlers, {}));
    }

    void Follow(const State& s) const { s.error ? Reject(s.error) : Resolve(*s.value); }

    template <class F>
    static auto Call(F& function, State& s) {
        if constexpr (std::is_void_v<T>) {
            return function();
        } else if constexpr (std::is_invocable_v<F&, T&>) {
            return function(*s.value);
        } else {
            return function();
        }
    }

    std::shared_ptr<State> state;
};

template <class T>
struct detail::IsPromise<Promise<T>> : std::true_type {};

// Resolves when all have resolved; rejects with the first rejection.
template <class T>
Promise<> All(const std::vector<Promise<T>>& promises) {
    Promise<> all;
    if (promises.empty()) all.Resolve();
    auto left = std::make_shared<size_t>(promises.size());
    for (const auto& promise : promises) {
        const auto done = promise.Then(nullptr, [all, left] {
            if (--*left == 0) all.Resolve();
        });
        done.Catch(nullptr, [all](std::exception_ptr error) { all.Reject(error); });
    }
    return all;
}

// In a routine, co_await gives the value, or none after a rejection, which goes to the global handler.
template <class T>
struct PromiseAwaiter : WaitAwaiter<Ended> {
    Promise<T> promise;

    bool await_ready() { return promise.IsSettled(); }
    auto await_resume() {
        WaitAwaiter<Ended>::await_resume();
        if constexpr (!std::is_void_v<T>) {
            return promise.Value() ? std::optional<T>(*promise.Value()) : std::nullopt;
        }
    }
};

template <class T>
PromiseAwaiter<T> Await(Promise<T> promise, std::source_location where) {
    return {{Ended([promise] { return promise.IsSettled(); }), where}, promise};
}
