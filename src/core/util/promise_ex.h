// Waiting of other kinds as promises: times, frames, routines. The waits run on one hidden, app-long object.
#pragma once

#include "engine/objects/component.h"
#include "engine/objects/promise.h"

class HttpRequest;

class PromiseEx {
public:
    static Promise<> Delay(float seconds);  // of game time
    static Promise<> DelayFrame(int frames);
    static Promise<> WaitUntil(std::function<bool()> condition);  // a frame at least
    static Promise<> AsPromise(Routine routine);                  // resolves when the routine has ended
    static Promise<> AsPromise(RoutineHandle started);

    // Resolve with the finished request; when that failed, reject with its error. Nothing calls them.
    using Request = std::shared_ptr<HttpRequest>;
    static Promise<Request> StartWWW(const std::string& url);
    static Promise<Request> StartWWW(Request request);
    static Promise<Request> AsPromise(Request request);  // the error also names the address

    // The delay begins when the promise resolves; its value is carried through.
    template <class T>
    static Promise<T> Delay(Promise<T> promise, float seconds) {
        return After(promise, [seconds] { return Delay(seconds); });
    }
    template <class T>
    static Promise<T> DelayFrame(Promise<T> promise, int frames) {
        return After(promise, [frames] { return DelayFrame(frames); });
    }

    static Component& Worker();  // hosts routines that must outlive every screen

private:
    template <class T, class F>
    static Promise<T> After(Promise<T> promise, F delay) {
        if constexpr (std::is_void_v<T>) {
            return promise.Then(nullptr, delay);
        } else {
            return promise.Then(nullptr,
                                [delay](const T& value) { return delay().Then(nullptr, [value] { return value; }); });
        }
    }
};
