/*
 * Turns waits into promises by running them as routines on a hidden component. Begin makes the
 * promise, starts Settle on the worker and hands the promise back; Settle awaits the given routine
 * and then resolves or rejects. Requests take a similar path through Follow and WaitForRequest,
 * which judges success by an empty error text.
 */
#include "core/util/promise_ex.h"

#include "engine/objects/type.h"
#include "engine/services/http.h"

class PromiseWorker : public Component {};
DESCRIBE(PromiseWorker) { c.Base<Component>(); }

namespace {

Routine PassSeconds(float seconds) { co_await Seconds(seconds); }

Routine PassFrames(int frames) {
    // A count of zero or less waits for no frame.
    for (; frames > 0; --frames) co_await NextFrame();
}

Routine WaitFor(std::function<bool()> condition) { co_await Until(std::move(condition)); }
Routine WaitFor(RoutineHandle started) { co_await started; }

Routine Settle(Promise<> promise, Routine wait) {
    try {
        co_await std::move(wait);
        promise.Resolve();
    } catch (...) {
        promise.Reject(std::current_exception());  // or who follows it would wait for ever
    }
}

Promise<> Begin(Routine wait) {
    const Promise<> promise;
    PromiseEx::Worker().StartRoutine(Settle(promise, std::move(wait)));
    return promise;
}

// The parameters are taken by value, as the routine outlives the call that started it.
Routine WaitForRequest(Promise<PromiseEx::Request> promise, PromiseEx::Request request, std::string beforeError) {
    co_await *request;
    request->Error().empty() ? promise.Resolve(request) : promise.Reject(beforeError + request->Error());
}

Promise<PromiseEx::Request> Follow(PromiseEx::Request request, std::string beforeError) {
    const Promise<PromiseEx::Request> promise;
    PromiseEx::Worker().StartRoutine(WaitForRequest(promise, std::move(request), std::move(beforeError)));
    return promise;
}

}  // namespace

Component& PromiseEx::Worker() {
    // Made at first use, and again if the reference is found empty.
    static Ref<PromiseWorker> worker;
    if (!worker) {
        Object& object = *Object::Create("<<PromiseWorker>>");
        object.SurviveSceneLoads();
        worker = object.Add<PromiseWorker>();
    }
    return *worker;
}

Promise<> PromiseEx::Delay(float seconds) { return Begin(PassSeconds(seconds)); }
Promise<> PromiseEx::DelayFrame(int frames) { return Begin(PassFrames(frames)); }
Promise<> PromiseEx::WaitUntil(std::function<bool()> condition) { return Begin(WaitFor(std::move(condition))); }

// Two routines run here: the given one, and one that awaits its handle to settle the promise.
Promise<> PromiseEx::AsPromise(Routine routine) { return AsPromise(Worker().StartRoutine(std::move(routine))); }
Promise<> PromiseEx::AsPromise(RoutineHandle started) { return Begin(WaitFor(std::move(started))); }

Promise<PromiseEx::Request> PromiseEx::StartWWW(const std::string& url) {
    return StartWWW(std::make_shared<HttpRequest>(HttpRequest::Options{.Url = url}));
}

Promise<PromiseEx::Request> PromiseEx::StartWWW(Request request) { return Follow(std::move(request), ""); }

Promise<PromiseEx::Request> PromiseEx::AsPromise(Request request) {
    // The request is copied, not moved, since the address is read in the same call and arguments
    // have no fixed order.
    return Follow(request, fmt::format("www access failed, ur={}, error=", request->Url()));
}
