#include "core/util/promise_ex.h"

#include "engine/objects/type.h"
#include "engine/services/http.h"

class PromiseWorker : public Component {};
DESCRIBE(PromiseWorker) { c.Base<Component>(); }

namespace {

Routine WaitSeconds(Promise<> promise, float seconds) {
    co_await Seconds(seconds);
    promise.Resolve();
}

Routine WaitFrames(Promise<> promise, int frames) {
    for (; frames > 0; --frames) co_await NextFrame();
    promise.Resolve();
}

Routine WaitForCondition(Promise<> promise, std::function<bool()> condition) {
    try {
        co_await Until(std::move(condition));
        promise.Resolve();
    } catch (...) {
        promise.Reject(std::current_exception());  // or who follows it would wait for ever
    }
}

Routine WaitFor(Promise<> promise, RoutineHandle started) {
    co_await started;
    promise.Resolve();
}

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
    static Ref<PromiseWorker> worker;
    if (!worker) {
        Object& object = *Object::Create("<<PromiseWorker>>");
        object.SurviveSceneLoads();
        worker = object.Add<PromiseWorker>();
    }
    return *worker;
}

Promise<> PromiseEx::Delay(float seconds) {
    const Promise<> promise;
    Worker().StartRoutine(WaitSeconds(promise, seconds));
    return promise;
}

Promise<> PromiseEx::DelayFrame(int frames) {
    const Promise<> promise;
    Worker().StartRoutine(WaitFrames(promise, frames));
    return promise;
}

Promise<> PromiseEx::WaitUntil(std::function<bool()> condition) {
    const Promise<> promise;
    Worker().StartRoutine(WaitForCondition(promise, std::move(condition)));
    return promise;
}

Promise<> PromiseEx::AsPromise(Routine routine) { return AsPromise(Worker().StartRoutine(std::move(routine))); }

Promise<> PromiseEx::AsPromise(RoutineHandle started) {
    const Promise<> promise;
    Worker().StartRoutine(WaitFor(promise, std::move(started)));
    return promise;
}

Promise<PromiseEx::Request> PromiseEx::StartWWW(const std::string& url) {
    return StartWWW(std::make_shared<HttpRequest>(HttpRequest::Options{.Url = url}));
}

Promise<PromiseEx::Request> PromiseEx::StartWWW(Request request) { return Follow(std::move(request), ""); }

Promise<PromiseEx::Request> PromiseEx::AsPromise(Request request) {
    return Follow(request, fmt::format("www access failed, ur={}, error=", request->Url()));
}
