/*
 * Keeps rejections that had no follower when they happened until the end of the frame, so that
 * code may still add a handler to the promise in the meantime.
 */
#include "engine/objects/promise.h"

namespace {

struct Rejection {
    std::function<bool()> isHandled;
    std::exception_ptr error;
};

std::vector<Rejection> rejections;
std::function<void(std::exception_ptr)> handler = [](std::exception_ptr error) {
    Log::Error("unhandled rejection: {}", MessageOf(error));
};

}  // namespace

void UnhandledRejections::SetHandler(std::function<void(std::exception_ptr)> newHandler) {
    handler = std::move(newHandler);
}

void UnhandledRejections::Add(std::function<bool()> isHandled, std::exception_ptr error) {
    rejections.push_back({std::move(isHandled), std::move(error)});
}

void UnhandledRejections::EndOfFrame() {
    // The list is emptied before the walk: a rejection that the handler itself causes goes into
    // the new list and waits for the next call.
    for (const Rejection& rejection : std::exchange(rejections, {})) {
        if (!rejection.isHandled()) handler(rejection.error);
    }
}

std::string MessageOf(std::exception_ptr error) {
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& e) {
        return e.what();
    } catch (...) {
        return "unknown error";
    }
}
