// Listeners that code adds keep their owner's memory, but not for ever.
#include "engine/objects/event.h"

#include <gtest/gtest.h>

#include "engine/objects/promise.h"
#include "engine/objects/world.h"

// Checks who keeps a listener's memory alive. Destroyed components that listen to themselves, to
// one another or to their own promise must be freed, while a promise that someone outside still
// holds keeps its handlers. Further tests cover a listener that throws and an owner that cannot be
// kept.
struct Hearing {
    Event<> Heard;
};
DESCRIBE(Hearing) { c.Field("Heard", &Hearing::Heard); }

class Listening : public Component {
public:
    Event<int> Told;
    std::vector<Hearing> Places{1};
    Promise<> Pending;
    Routine Unstarted;
    Routine Wait() { co_await NextFrame(); }
    // Held by the component alone, so a weak pointer to it expires exactly when the component's
    // memory is freed.
    const std::shared_ptr<int> Memory = std::make_shared<int>();
};
DESCRIBE(Listening) {
    c.Base<Component>();
    c.Field("Told", &Listening::Told);
    c.Field("Places", &Listening::Places);
}

TEST(Event, DestroyedListenersGiveTheirMemoryBack) {
    using Listen = void (*)(Listening& a, Listening& b);
    const std::pair<const char*, Listen> cases[] = {
        {"to itself", [](Listening& a, Listening&) { a.Told.Add(&a, [](int) {}); }},
        {"to an event in a list", [](Listening& a, Listening&) { a.Places[0].Heard.Add(&a, [] {}); }},
        {"to its own promise", [](Listening& a, Listening&) { a.Pending.Then(&a, [] {}); }},
        {"with its own routine", [](Listening& a, Listening&) { a.Unstarted = a.Wait(); }},
        {"to one another",
         [](Listening& a, Listening& b) {
             a.Told.Add(&b, [](int) {});
             b.Told.Add(&a, [](int) {});
         }},
    };
    for (const auto& [name, listen] : cases) {
        SCOPED_TRACE(name);
        Object& object = *Object::Create("object");
        auto &a = *object.Add<Listening>(), &b = *object.Add<Listening>();
        // Weak, so that the test itself keeps neither component alive.
        const std::weak_ptr<int> first = a.Memory, second = b.Memory;
        listen(a, b);
        Destroy(&object);
        for (int frame = 0; frame < 2; ++frame) World::Frame();
        EXPECT_TRUE(first.expired());
        EXPECT_TRUE(second.expired());
    }
}

TEST(Event, APromiseThatOthersCanStillSettleKeepsItsHandlers) {
    const auto listening = Object::Create("Listening")->Add<Listening>();
    // The copy shares its state with Pending, so settling it runs handlers that were added through
    // the original.
    const Promise<> outside = listening->Pending;
    bool heard = false;
    listening->Pending.Then(listening, [&] { heard = true; });
    World::Clear();
    outside.Resolve();
    EXPECT_TRUE(heard);
}

TEST(Event, AFailingListenerHoldsNobodyBack) {
    Event<> event;
    bool heard = false;
    event.Add(nullptr, [] { throw std::runtime_error("deaf"); });
    event.Add(nullptr, [&] { heard = true; });
    // The first listener's exception must neither leave Raise nor stop it before the second.
    event.Raise();
    EXPECT_TRUE(heard);
}

TEST(Event, AnOwnerThatNothingCanKeepIsRefused) {
    SharedOwner onTheStack;
    // A stack object ends with its scope whoever refers to it, so Add has to throw instead of
    // keeping it.
    EXPECT_THROW(Event<>().Add(&onTheStack, [] {}), std::logic_error);
}
