// Waits of all kinds as promises.
#include "core/util/promise_ex.h"

#include <gtest/gtest.h>

#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/http.h"
#include "engine/services/jobs.h"
#include "tests/http_server.h"
#include "tests/temp_folder.h"

class PromiseExTest : public testing::Test {
protected:
    // With a tenth of a second for each frame, waits in seconds become exact numbers of frames.
    PromiseExTest() { Time::UseVirtualClock(0.1); }
    ~PromiseExTest() override {
        World::Clear();
        Time::UseVirtualClock(0);
    }
    // How many frames it takes.
    template <class T>
    static int FramesUntil(const Promise<T>& promise) {
        // The limit of 50 frames turns a promise that never settles into a wrong number instead of
        // a test that hangs.
        int frames = 0;
        while (!promise.IsSettled() && frames < 50) World::Frame(), ++frames;
        return frames;
    }
};

TEST_F(PromiseExTest, WaitsAsLongAsItIsTold) {
    EXPECT_EQ(FramesUntil(PromiseEx::DelayFrame(0)), 0);
    EXPECT_EQ(FramesUntil(PromiseEx::DelayFrame(3)), 3);
    // No seconds still take one frame, whereas no frames, as above, are settled at once.
    EXPECT_EQ(FramesUntil(PromiseEx::Delay(0)), 1);
    // Nine frames make 0.9 seconds, which is too little; the tenth goes past 0.95.
    EXPECT_EQ(FramesUntil(PromiseEx::Delay(0.95f)), 10);

    const Promise<int> number;
    // The two frames count from the moment the number is there. The frame that passes before
    // Resolve takes nothing off them.
    const auto late = PromiseEx::DelayFrame(number, 2);
    World::Frame();
    number.Resolve(7);
    EXPECT_EQ(FramesUntil(late), 2);
    EXPECT_EQ(*late.Value(), 7);

    // A failure isn't held back: the promise is rejected without a single frame, though nine
    // seconds were asked for.
    const auto failed = PromiseEx::Delay(Promise<int>::Rejected(std::make_exception_ptr(std::runtime_error("no"))), 9);
    failed.Catch(nullptr, [](std::exception_ptr) {});
    EXPECT_TRUE(failed.IsRejected());

    // An exception from the condition ends the wait as a rejection and doesn't escape from
    // World::Frame.
    const auto broken = PromiseEx::WaitUntil([]() -> bool { throw std::runtime_error("no"); });
    broken.Catch(nullptr, [](std::exception_ptr) {});
    FramesUntil(broken);
    EXPECT_TRUE(broken.IsRejected());
}

TEST_F(PromiseExTest, HasAWorkerWheneverItNeedsOne) {
    // With the worker's object gone, the next wait has to find or make another, or its frame would
    // never be counted.
    DestroyNow(&PromiseEx::Worker().GetObject());
    EXPECT_EQ(FramesUntil(PromiseEx::DelayFrame(1)), 1);
}

TEST_F(PromiseExTest, FollowsRequestsToServers) {
    const TempFolder folder;
    ReplaceFile(folder / "page", "hello");
    const HttpServer server(folder.path);
    // Both requests are under way before either is waited for, so the second may settle during the
    // frames of the first.
    const auto page = PromiseEx::StartWWW(server.Url() + "page"), none = PromiseEx::StartWWW(server.Url() + "none");
    none.Catch(nullptr, [](std::exception_ptr) {});
    FramesUntil(page);
    FramesUntil(none);
    ASSERT_TRUE(page.Value());
    EXPECT_EQ((*page.Value())->Text(), "hello");
    ASSERT_TRUE(none.Error());
    EXPECT_EQ(MessageOf(none.Error()), "the server answered 404");

    const std::string url = server.Url() + "none";
    // AsPromise puts the address into its error, while StartWWW above gives the bare answer of the
    // server.
    const auto named = PromiseEx::AsPromise(std::make_shared<HttpRequest>(HttpRequest::Options{.Url = url}));
    named.Catch(nullptr, [](std::exception_ptr) {});
    FramesUntil(named);
    ASSERT_TRUE(named.Error());
    EXPECT_EQ(MessageOf(named.Error()), "www access failed, ur=" + url + ", error=the server answered 404");
}
