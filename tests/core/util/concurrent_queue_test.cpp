/*
 * Tests a queue with a limit that hands items between threads: its order, its waits in
 * milliseconds, and how these behave while the program is stopped. The waiting calls throw
 * QueueTimeout on a full or empty queue, which FailureOf turns into text, while the Try forms just
 * return false or nothing.
 */
#include "core/util/concurrent_queue.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <string>
#include <thread>

namespace {

using namespace std::chrono_literals;
using Queue = ConcurrentQueue<std::string>;

std::string FailureOf(auto step) {
    try {
        step();
    } catch (const QueueTimeout& failure) {
        return failure.what();
    }
    return "none";
}

TEST(ConcurrentQueue, HandsOverInOrderWithinItsLimit) {
    Queue queue(2);
    queue.Enqueue("a", 0);
    EXPECT_TRUE(queue.TryEnqueue("b"));
    EXPECT_FALSE(queue.TryEnqueue("c"));
    EXPECT_EQ(FailureOf([&] { queue.Enqueue("c", 0); }), "timeout enqueue");
    EXPECT_EQ(queue.CopyToArray(), (std::vector<std::string>{"a", "b"}));
    EXPECT_EQ(queue.Peek(), "a");
    EXPECT_EQ(queue.Dequeue(0), "a");
    EXPECT_EQ(queue.TryDequeue(), "b");
    EXPECT_EQ(queue.TryDequeue(), std::nullopt);
    EXPECT_EQ(FailureOf([&] { queue.Dequeue(0); }), "timeout dequeue");
    EXPECT_THROW(queue.Peek(), std::runtime_error);

    // A queue made from an array has no limit at its size, so a fourth item still fits.
    Queue endless = Queue::InitFromArray({"a", "b", "c"});
    EXPECT_TRUE(endless.TryEnqueue("d"));
    EXPECT_EQ(endless.Count(), 4);
    endless.Clear();
    EXPECT_EQ(endless.Count(), 0);
}

TEST(ConcurrentQueue, WakesTheConsumerButNoProducer) {
    Queue queue(1);
    std::jthread producer([&] {
        std::this_thread::sleep_for(50ms);
        queue.Enqueue("late", 0);
    });
    EXPECT_EQ(queue.Dequeue(60000), "late");

    queue.Enqueue("first", 0);
    std::jthread consumer([&] {
        std::this_thread::sleep_for(20ms);
        queue.Dequeue(0);
    });
    const auto start = std::chrono::steady_clock::now();
    // The consumer makes room after about 20 ms, but that doesn't wake the producer, which sleeps
    // out its 200 ms and then tries again.
    queue.Enqueue("second", 200);  // finds the room when its wait is over
    EXPECT_GE(std::chrono::steady_clock::now() - start, 200ms);
    EXPECT_EQ(queue.Peek(), "second");
}

TEST(ConcurrentQueue, KeepsItsPatienceWhileTheProgramIsStopped) {
    const auto start = std::chrono::steady_clock::now();
    const pid_t program = fork();
    if (program == 0) {
        Queue queue(1);
        FailureOf([&] { queue.Dequeue(500); });
        // The child was stopped for 700 ms of its wait of 500. If that time counted, it would end
        // after about 800 ms; otherwise it needs some 1200. Leaving by _exit keeps it from running
        // the rest of the tests.
        _exit(std::chrono::steady_clock::now() - start > 1000ms ? 0 : 1);
    }
    std::this_thread::sleep_for(100ms);
    kill(program, SIGSTOP);
    int status = 0;
    // Returns once the child has really stopped, so the pause that follows is spent entirely in
    // that state.
    waitpid(program, &status, WUNTRACED);
    std::this_thread::sleep_for(700ms);
    kill(program, SIGCONT);
    waitpid(program, &status, 0);
    EXPECT_EQ(status, 0);
}

TEST(ConcurrentQueue, KeepsTwoThreadsInStep) {
    ConcurrentQueue<int> there(1), back(1);
    // Declared after the queues, so the thread is joined before they are destroyed.
    std::jthread echo([&] {
        for (int i = 0; i < 10000; ++i) back.Enqueue(there.Dequeue(60000) + 1, 0);
    });
    for (int i = 0; i < 10000; ++i) {
        // A wait of 0 is enough because the answer to one number comes before the next is sent, so
        // there is room each time.
        there.Enqueue(i, 0);
        ASSERT_EQ(back.Dequeue(60000), i + 1);
    }
}

}  // namespace
