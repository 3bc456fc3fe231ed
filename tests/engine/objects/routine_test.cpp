// Routines and promises: when they go on, and what ends them.
#include "engine/objects/routine.h"

#include <gtest/gtest.h>

#include "engine/objects/promise.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"

namespace {

// Runs routines on Walker components frame by frame and compares the lines they leave in this
// shared record. Walker holds one small routine for each kind of wait, failure or early end; the
// fixture gives each test a fresh walker and a virtual clock, and clears the world afterwards. The
// PromiseTest cases need no world: they settle promises directly and look at the order of
// handlers, the passing on of errors and the report of rejections nobody followed.
std::vector<std::string> told;
using Lines = std::vector<std::string>;
// Empties the record as it reads it, so each check sees just what was told since the one before.
Lines Told() { return std::exchange(told, {}); }

}  // namespace

class Walker : public Component {
public:
    bool Open = false;
    Promise<int> Answer;
    std::function<void()> Act;

    void OnFrame() override {
        // Act is emptied before it is called, so it runs in one frame and may itself set the
        // action for the next.
        if (Act) std::exchange(Act, {})();
    }

    Routine Steps() {
        told.push_back("begin");
        co_await NextFrame();
        told.push_back("next frame");
        co_await Seconds(0.1);
        told.push_back("seconds");
        co_await Until([this] { return Open; });
        told.push_back("open");
        co_await EndOfFrame();
        told.push_back("end of frame");
    }
    // With no waits it ends inside the call that starts it. The name is taken by value because the
    // routine outlives the caller's argument once it waits.
    Routine Inner(std::string name, int waits) {
        for (int i = 0; i < waits; ++i) co_await NextFrame();
        told.push_back(name + " of " + GetObject().Name);
    }
    Routine Outer(Ref<Walker> other) {
        co_await Inner("at once", 0);
        co_await other->Inner("later", 2);
        told.push_back("outer ends");
    }
    Routine Fails() {
        co_await NextFrame();
        throw std::runtime_error("failed");
    }
    Routine FailsToWait() {
        // The reference is empty, so the condition itself throws when it is evaluated. The error
        // has to come out of the co_await as if the routine had thrown it.
        co_await Until([nobody = Ref<Walker>()] { return nobody->Open; });
    }
    Routine Catches(Routine failing) {
        try {
            co_await std::move(failing);
        } catch (const std::exception& error) {
            told.push_back(error.what());
        }
    }
    Routine WaitsFor(RoutineHandle handle) {
        co_await handle;
        told.push_back("waited");
    }
    Routine Asks() {
        // A resolved promise gives its value, a rejected one an empty optional; the rejection is
        // not thrown here.
        const std::optional<int> answer = co_await Answer;
        told.push_back(answer ? std::to_string(*answer) : "rejected");
    }
    Routine StopsInItsCondition() {
        // The condition ends its own routine while it is being evaluated and reads its capture
        // afterwards. The long name lives on the heap, so freeing the condition too early would
        // show. Returning true must not wake the stopped routine.
        co_await Until([this, name = std::string("a name too long to be stored in place")] {
            StopRoutines();
            told.push_back(name);
            return true;
        });
        told.push_back("never");
    }
    Routine StartsAtItsEnd(Ref<Walker> other) {
        struct End {
            Ref<Walker> other;
            // Runs when the routine's frame is given back, which in the test happens in the middle
            // of a destruction, and tries to start a new routine at that moment.
            ~End() { other->StartRoutine(other->Inner("never", 1)); }
        } const end{other};
        // Keeps the routine suspended with `end` alive, so that destroying the host is what runs
        // the destructor.
        co_await NextFrame();
    }
    Routine HidesItself() {
        // Ends the routine at its next wait, not on the spot: the line after it is still told.
        GetObject().SetActive(false);
        told.push_back("still running");
        co_await NextFrame();
        told.push_back("never");
    }
};
DESCRIBE(Walker) { c.Base<Component>(); }

class RoutineTest : public testing::Test {
protected:
    void SetUp() override {
        // Each frame moves time on by 0.05 s, so a wait of 0.1 s takes two frames.
        Time::UseVirtualClock(0.05);
        told.clear();
        walker = Object::Create("walker")->Add<Walker>();
    }
    void TearDown() override { World::Clear(); }

    Ref<Walker> walker;
};

TEST_F(RoutineTest, GoesOnWhenItsWaitIsOver) {
    const auto handle = walker->StartRoutine(walker->Steps());
    // StartRoutine runs the routine up to its first wait before it returns.
    EXPECT_EQ(Told(), Lines{"begin"});
    World::Frame();
    EXPECT_EQ(Told(), Lines{"next frame"});
    World::Frame();
    // The wait of 0.1 s began in the frame before, and 0.05 s have passed since.
    EXPECT_EQ(Told(), Lines{});
    walker->Open = true;  // a condition that holds already still costs a frame
    World::Frame();
    EXPECT_EQ(Told(), Lines{"seconds"});
    World::Frame();
    // Waiting for the end of the frame goes on within the same frame, so both lines come from one
    // call.
    EXPECT_EQ(Told(), (Lines{"open", "end of frame"}));
    EXPECT_FALSE(handle.IsRunning());
}

TEST_F(RoutineTest, ANestedRoutineBelongsToTheOneThatWaits) {
    const Ref<Walker> other = Object::Create("other")->Add<Walker>();
    // Inner runs on `other`, but the chain was started on walker, and walker's life decides how
    // long it goes on.
    walker->StartRoutine(walker->Outer(other));
    EXPECT_EQ(Told(), Lines{"at once of walker"});
    DestroyNow(&other->GetObject());  // its memory stays as long as its routine, and that of its object
    World::Frame();
    World::Frame();
    EXPECT_EQ(Told(), (Lines{"later of other", "outer ends"}));
}

TEST_F(RoutineTest, EndsWithItsHostOrWhenTheHostsObjectStopsBeingActive) {
    // Each case acts on a host whose routine is waiting for the next frame. Switching off the
    // component lets it finish; the other three end it without another line. Either way the handle
    // no longer runs after the frame.
    const struct {
        const char* name;
        std::function<void(Walker&)> act;
        Lines after;
    } cases[] = {
        {"component switched off", [](Walker& w) { w.SetSwitchedOn(false); }, {"inner of host"}},
        {"object deactivated", [](Walker& w) { w.GetObject().SetActive(false); }, {}},
        {"all stopped", [](Walker& w) { w.StopRoutines(); }, {}},
        {"destroyed", [](Walker& w) { DestroyNow(&w); }, {}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        Walker& host = *Object::Create("host")->Add<Walker>();
        const auto handle = host.StartRoutine(host.Inner("inner", 1));
        c.act(host);
        World::Frame();
        EXPECT_EQ(Told(), c.after);
        EXPECT_FALSE(handle.IsRunning());
    }
    walker->StartRoutine(walker->StopsInItsCondition());
    World::Frame();
    EXPECT_EQ(Told(), Lines{"a name too long to be stored in place"});
    walker->StartRoutine(walker->HidesItself());
    World::Frame();
    EXPECT_EQ(Told(), Lines{"still running"});
}

// What is given back may start a routine, also on a component whose own have ended already.
TEST_F(RoutineTest, NothingGoesOnAfterDestruction) {
    const auto second = walker->GetObject().Add<Walker>();
    second->StartRoutine(second->StartsAtItsEnd(walker));
    DestroyNow(&walker->GetObject());
    // Inner waits for one frame, so it would be listed here if the destroyed walker had accepted
    // it.
    EXPECT_TRUE(RoutineQueue::Waiting().empty());
}

TEST_F(RoutineTest, AnErrorPassesUpAndWhoWaitsForTheHandleGoesOn) {
    walker->StartRoutine(walker->Catches(walker->Fails()));
    walker->StartRoutine(walker->Catches(walker->FailsToWait()));
    // Nobody awaits this routine itself, just its handle. The waiter goes on in the same frame and
    // does not get the error, whereas Catches, which awaits the routine, does.
    const auto failing = walker->StartRoutine(walker->Fails());
    walker->StartRoutine(walker->WaitsFor(failing));
    World::Frame();
    EXPECT_EQ(Told(), (Lines{"failed", "no Walker", "waited"}));
}

TEST_F(RoutineTest, ATrialSparesWhoGoesOnAfterErrors) {
    auto steps = walker->StartRoutine(walker->Steps());
    walker->StartRoutine(walker->WaitsFor(steps));
    steps.Stop();
    // Fails answers true for whatever place it is asked about, yet the routine that waits for the
    // stopped one still has to go on, since such a wait is also how errors are survived.
    RoutineQueue::Fails = [](const std::source_location&) { return true; };
    World::Frame();
    // The hook is static and would otherwise reach into the tests that follow.
    RoutineQueue::Fails = nullptr;
    EXPECT_EQ(Told(), (Lines{"begin", "waited"}));
}

TEST_F(RoutineTest, APromiseGivesItsValueOrNone) {
    walker->Answer = Promise<int>::Resolved(3);
    walker->StartRoutine(walker->Asks());
    EXPECT_EQ(Told(), Lines{"3"});  // no wait for a settled promise
    walker->Answer = {};
    walker->StartRoutine(walker->Asks());
    // Settling does not resume the routine inside the call; it goes on with the next frame.
    walker->Answer.Reject("no");
    EXPECT_EQ(Told(), Lines{});
    World::Frame();
    EXPECT_EQ(Told(), Lines{"rejected"});
}

TEST_F(RoutineTest, APromiseSettledInTheSameFrameCostsNoOther) {
    walker->Act = [&] {
        walker->StartRoutine(walker->Asks());
        // Act runs in OnFrame, before the routines of that frame, so the answer is told without a
        // second frame.
        walker->Answer.Resolve(4);
        EXPECT_EQ(Told(), Lines{}) << "it goes on with the other routines";
    };
    World::Frame();
    EXPECT_EQ(Told(), Lines{"4"});
}

TEST_F(RoutineTest, RunsOnAnObjectThatWasNeverActive) {
    Object& screen = *Object::Create("screen");
    Object& hidden = *Object::Create("hidden", &screen, false);
    Walker& host = *hidden.Add<Walker>();
    host.StartRoutine(host.Inner("inner", 1));
    // A routine ends when its object changes from active to inactive. Hidden stays inactive
    // throughout: its own switch is turned on while its parent is off, so no such change happens.
    screen.SetActive(false);  // neither changes what it is
    hidden.SetActive(true);
    hidden.SetActive(false);
    World::Frame();
    EXPECT_EQ(Told(), Lines{"inner of hidden"});
}

TEST_F(RoutineTest, ReportsNameTheLineOfTheWait) {
    walker->StartRoutine(walker->Inner("inner", 1));
    const auto waiting = RoutineQueue::Waiting();
    ASSERT_EQ(waiting.size(), 1u);
    // No frame has passed, hence 0.0 s. The text stops before the line number, so the test
    // survives edits above the wait.
    EXPECT_NE(waiting[0].find("Walker waits 0.0 s at routine_test.cpp:"), std::string::npos) << waiting[0];
}

TEST(PromiseTest, HandlersRunInOrderAndErrorsPassOn) {
    Promise<int> promise;
    Lines seen;
    // Returning a promise makes `next` settle with that promise's value, "inner", rather than with
    // the promise.
    const auto next = promise.Then(nullptr, [&](int value) {
        seen.push_back("then " + std::to_string(value));
        return Promise<std::string>::Resolved("inner");
    });
    // The error skips the Then that follows and reaches the Catch at the end of the chain.
    promise.Then(nullptr, [&] { throw std::runtime_error("faulty handler"); })
        .Then(nullptr, [&] { seen.push_back("never"); })
        .Catch(nullptr, [&](std::exception_ptr error) { seen.push_back(MessageOf(error)); });
    next.Then(nullptr, [&](const std::string& text) { seen.push_back(text); });
    promise.Resolve(5);
    // A promise settles once; the second value is ignored, so no "then 6" appears.
    promise.Resolve(6);
    EXPECT_EQ(seen, (Lines{"then 5", "inner", "faulty handler"}));
    // On a settled promise the handler runs inside Then.
    promise.Then(nullptr, [&] { seen = {"at once"}; });
    EXPECT_EQ(seen, Lines{"at once"});
}

TEST(PromiseTest, AHandlerMayDropThePromiseOrFail) {
    auto promise = std::make_unique<Promise<std::string>>();
    std::string seen;
    const auto after = promise->Finally(nullptr, [&] {
        // Frees the promise object while its Resolve is still running. The state and the long
        // value must outlive it, because the second handler has yet to read them.
        promise.reset();
        throw std::runtime_error("faulty");
    });
    after.Catch(nullptr, [&](std::exception_ptr error) { seen += MessageOf(error); });
    promise->Then(nullptr, [&](const std::string& value) { seen += ", " + value; });
    promise->Resolve("a text too long to be stored in place");
    EXPECT_EQ(seen, "faulty, a text too long to be stored in place");
}

TEST(PromiseTest, OnlyRejectionsThatNobodyFollowsReachTheHandler) {
    Lines unhandled;
    UnhandledRejections::SetHandler([&](std::exception_ptr error) { unhandled.push_back(MessageOf(error)); });
    Promise<> followed, lost;
    followed.Reject("followed");
    lost.Reject("lost");
    // Added after the rejection but before the end of the frame, which is early enough to count as
    // following it.
    followed.Catch(nullptr, [](std::exception_ptr) {});
    lost.Then(nullptr, [] {});  // follows, but its own rejection is lost
    UnhandledRejections::EndOfFrame();
    EXPECT_EQ(unhandled, Lines{"lost"});
    // The handler is shared by all tests and this one captures a local, so it has to be replaced
    // before the test returns.
    UnhandledRejections::SetHandler(
        [](std::exception_ptr error) { Log::Error("unhandled rejection: {}", MessageOf(error)); });  // as at the start
}

TEST(PromiseTest, AllWaitsForEveryOne) {
    std::vector<Promise<>> promises(2);
    // Settles with the last of the promises: after one of two it is still open.
    const auto all = All(promises);
    promises[0].Resolve();
    EXPECT_FALSE(all.IsSettled());
    promises[1].Resolve();
    EXPECT_TRUE(all.IsSettled());
}
