// Work on other threads and its way back into the frame.
#include "engine/services/jobs.h"

#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <thread>

#include "engine/objects/time.h"
#include "engine/objects/world.h"

class JobsTest : public testing::Test {
protected:
    void SetUp() override { Time::UseVirtualClock(1 / 60.0); }
};

TEST_F(JobsTest, AVirtualFrameBringsBackAllThatWasStartedInItsOrder) {
    using namespace std::chrono_literals;
    std::vector<int> results;
    std::string error;
    for (int i = 0; i < 20; ++i) {
        Jobs::Run([i] {
            // Job 0 sleeps 2000 microseconds and job 19 only 100, so they tend to finish in
            // reverse, yet the results must come as 0 to 19.
            std::this_thread::sleep_for(std::chrono::microseconds(2000 - i * 100));  // the last ones are the fastest
            return i;
        }).Then(nullptr, [&](int i) { results.push_back(i); });
    }
    Jobs::Run([] { throw std::runtime_error("no such file"); }).Catch(nullptr, [&](std::exception_ptr e) {
        error = MessageOf(e);
    });
    // Callbacks run within a frame, even if their jobs ended earlier; that is why results needs no
    // lock.
    EXPECT_TRUE(results.empty());
    World::Frame();
    std::vector<int> all(20);
    for (int i = 0; i < 20; ++i) all[i] = i;
    EXPECT_EQ(results, all);
    EXPECT_EQ(error, "no such file");
}

TEST_F(JobsTest, ForEachReachesEachNumberOnceAlsoInsideJobsAndStopsAtAnError) {
    std::atomic<int> sum = 0;
    for (int job = 0; job < 16; ++job) {  // more than there are threads
        // A ForEach that only waited for free threads would hang here, as waiting jobs could
        // occupy them all.
        Jobs::Run([&] { Jobs::ForEach(100, [&](size_t i) { sum += static_cast<int>(i); }); });
    }
    World::Frame();
    // The numbers 0 to 99 add up to 4950, once for each of the 16 jobs.
    EXPECT_EQ(sum, 16 * 4950);
    const auto failing = [](size_t i) {
        if (i == 3) throw std::runtime_error("broken");
    };
    // The exception of a single step has to reach the caller of ForEach.
    EXPECT_THROW(Jobs::ForEach(1000, failing), std::runtime_error);
}
