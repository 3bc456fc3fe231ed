// The order of a frame, and the life of objects and components.
#include "engine/objects/world.h"

#include <gtest/gtest.h>

#include "engine/objects/event.h"
#include "engine/objects/promise.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"

namespace {

// Drives the world with frames and direct calls and compares the lines its components leave in
// this shared record. Teller tells of each step and lets a test act inside it through During,
// which is how objects get hidden, destroyed or moved in the middle of waking or destruction.
// Passenger and Starter make the order within a frame visible. The later tests cover references,
// copies, places in the tree and bindings that call operations by name.
std::vector<std::string> told;

// Empties the record as it reads it; a bare call drops what the preparation of a test has told.
std::vector<std::string> Told() { return std::exchange(told, {}); }
using Lines = std::vector<std::string>;

}  // namespace

// Tells of each of its steps; `During` lets a test act inside one.
class Teller : public Component {
public:
    std::string Mark;
    Ref<Teller> Friend;
    Ref<Object> Thing;
    float Amount = 1;
    // Left out of the description below, so a copy starts with 0 again.
    int NotCopied = 0;
    std::function<void(std::string_view)> During;

    void OnWake() override { Tell("wake"); }
    void OnEnable() override { Tell("enable"); }
    void OnDisable() override { Tell("disable"); }
    void OnStart() override { Tell("start"); }
    void OnFrame() override { Tell("frame"); }
    void OnLateStep() override { Tell("late"); }
    void OnDestroy() override { Tell("destroy"); }

    void Say() { Tell("say"); }
    void SayText(std::string text) { Tell(text); }
    Routine SayLater() {
        co_await NextFrame();
        Tell("later");
    }

private:
    void Tell(std::string_view step) {
        told.push_back(Mark + " " + std::string(step));
        // Calls a copy, so the function and its captures last until it returns, even if it
        // destroys this component or replaces During.
        if (const auto during = During) during(step);
    }
};

DESCRIBE(Teller) {
    c.Base<Component>();
    c.Field("Mark", &Teller::Mark);
    c.Field("Friend", &Teller::Friend);
    c.Field("Thing", &Teller::Thing);
    c.Field("Amount", &Teller::Amount);
    c.Operation("Say", &Teller::Say);
    // Two operations share the name Tell. One takes nothing and one takes a text, so a binding has
    // to choose by its argument.
    c.Operation("Tell", &Teller::Say);
    c.Operation("Tell", &Teller::SayText);
    c.Operation("SayLater", &Teller::SayLater);
}

class Starter : public Component {
public:
    std::string Mark;
    void OnStart() override { told.push_back("start " + Mark); }
};
DESCRIBE(Starter) { c.Base<Component>(); }

class EarlyTeller : public Teller {};
DESCRIBE(EarlyTeller) {
    c.Base<Teller>();
    // Lower numbers go first, and the order holds for this one step: late steps still follow age.
    c.Order(Step::Frame, -1);
}

// Goes through a frame step by step.
class Passenger : public Component {
public:
    void OnFixedStep() override { told.push_back("fixed"); }
    void OnFrame() override { told.push_back("frame"); }
    void OnLateStep() override { told.push_back("late"); }
    void OnDestroy() override { told.push_back("destroy"); }
    Routine Ride() {
        // One wait on each side of the late step, to show where routines go on within a frame.
        co_await NextFrame();
        told.push_back("routine");
        co_await EndOfFrame();
        told.push_back("end of frame");
    }
};
DESCRIBE(Passenger) { c.Base<Component>(); }

class WorldTest : public testing::Test {
protected:
    void SetUp() override {
        Time::UseVirtualClock(1 / 60.0);
        told.clear();
    }
    void TearDown() override {
        World::Clear();
        told.clear();
    }

    static Teller& Add(const std::string& name, Object* parent = nullptr, bool active = true) {
        // An active object wakes its component inside Add, before Mark is set, so those first
        // lines carry an empty mark. Tests that create active tellers drop them with Told.
        Teller& teller = *Object::Create(name, parent, active)->Add<Teller>();
        teller.Mark = name;
        return teller;
    }
};

TEST_F(WorldTest, WakesAndEnablesInTheCallButStartsWithTheNextFrame) {
    Object& parent = *Object::Create("parent", nullptr, false);
    Add("a", &parent);
    Add("b", &parent);
    EXPECT_EQ(Told(), Lines{});
    parent.SetActive(true);
    // All wake before the first is enabled, so in OnEnable a component can count on its neighbours
    // being awake.
    EXPECT_EQ(Told(), (Lines{"a wake", "b wake", "a enable", "b enable"}));
    World::Frame();
    EXPECT_EQ(Told(), (Lines{"a start", "b start", "a frame", "b frame", "a late", "b late"}));
    parent.SetActive(false);
    parent.SetActive(true);
    // Waking happens once; switching the parent off and on repeats just disable and enable.
    EXPECT_EQ(Told(), (Lines{"a disable", "b disable", "a enable", "b enable"}));
}

TEST_F(WorldTest, LooksAgainBeforeWakingWhatAnEarlierStepChanged) {
    Object& parent = *Object::Create("parent", nullptr, false);
    Teller& first = Add("first", &parent);
    const Ref<Teller> hidden = &Add("hidden", &parent);
    const Ref<Teller> destroyed = &Add("destroyed", &parent);
    Add("last", &parent);
    // The first to wake hides the second and destroys the third while the activation is still
    // going through them. Neither may wake afterwards, yet the last one must.
    first.During = [&](std::string_view step) {
        if (step != "wake") return;
        hidden->GetObject().SetActive(false);
        DestroyNow(&destroyed->GetObject());
    };
    parent.SetActive(true);
    EXPECT_EQ(Told(), (Lines{"first wake", "last wake", "first enable", "last enable"}));
    EXPECT_TRUE(destroyed.IsDestroyed());
}

TEST_F(WorldTest, StepsFollowTheClassOrderThenAge) {
    Add("old");
    auto& early = *Object::Create("early")->Add<EarlyTeller>();
    early.Mark = "early";
    World::Frame();
    // Drops the first frame, which also holds the starts.
    Told();
    World::Frame();
    // The early one is younger but goes first in the frame step, thanks to its -1. In the late
    // step age decides, and the old one leads.
    EXPECT_EQ(Told(), (Lines{"early frame", "old frame", "old late", "early late"}));
}

TEST_F(WorldTest, AFrameGoesInItsOrderAndStartsWhatWokeMeanwhile) {
    // Called with the name of the part of the frame that comes next. It notes the name and creates
    // a Starter at that point, so the place of its "start" line shows when new components are
    // started.
    const auto tell = [](std::string_view next) {
        static const std::set<std::string_view> some{
            "input", "pointer and selection", "tweens", "clips", "layout", "drawing", "picture"};
        if (!some.contains(next)) return;
        told.emplace_back(next);
        Object::Create(told.back())->Add<Starter>()->Mark = next;
    };
    Time::UseVirtualClock(0.02);
    World::Frame();  // what is left of the time before makes no second fixed step below
    auto& passenger = *Object::Create("passenger")->Add<Passenger>();
    World::Frame();
    passenger.StartRoutine(passenger.Ride());
    // Takes effect at the end of the frame, so the passenger still goes through all its steps and
    // both waits of its routine.
    Destroy(&passenger);
    Told();

    World::Frame(tell);
    // Starters created up to the clips start within this frame, before the next step of the
    // components. Those created from the layout on have to wait.
    EXPECT_EQ(Told(), (Lines{"input", "start input", "fixed", "pointer and selection", "start pointer and selection",
                             "frame", "routine", "tweens", "start tweens", "clips", "start clips", "late", "layout",
                             "drawing", "end of frame", "destroy", "picture"}));
    World::Frame();
    EXPECT_EQ(Told(), (Lines{"start layout", "start drawing", "start picture"}));
}

TEST_F(WorldTest, AnErrorEndsOnlyTheStepInWhichItHappens) {
    Teller& faulty = Add("faulty");
    Add("sound");
    World::Frame();
    Told();
    faulty.During = [](std::string_view step) {
        // Using an empty reference throws. That ends this OnFrame alone: the other teller has its
        // frame, and the faulty one still gets its late step.
        if (step == "frame") Ref<Teller>()->Say();
    };
    World::Frame();
    EXPECT_EQ(Told(), (Lines{"faulty frame", "sound frame", "faulty late", "sound late"}));
}

TEST_F(WorldTest, ADestroyedObjectGoesOnUntilTheFrameEnds) {
    Teller& teller = Add("doomed");
    const Ref<Teller> ref = &teller;
    World::Frame();
    Told();
    teller.During = [&](std::string_view step) {
        // Destroy merely marks the object; in the late step it can still be found and referred to.
        if (step == "frame") Destroy(&teller.GetObject());
        if (step == "late") EXPECT_TRUE(ref && World::Find("doomed"));
    };
    World::Frame();
    EXPECT_EQ(Told(), (Lines{"doomed frame", "doomed late", "doomed disable", "doomed destroy"}));
    EXPECT_FALSE(ref);
    EXPECT_TRUE(ref.IsDestroyed());
    // A reference to something destroyed throws when used instead of reaching into freed memory.
    EXPECT_THROW(ref->Say(), EmptyReference);
    EXPECT_TRUE(Ref<Component>(ref).IsDestroyed()) << "as a reference to a base as well";
}

TEST_F(WorldTest, WhatNeverWokeIsNotToldOfItsDestruction) {
    Destroy(&Add("sleeper", nullptr, false).GetObject());
    World::Frame();
    // Its object was never active, so OnWake never ran and OnDestroy has nothing to undo.
    EXPECT_EQ(Told(), Lines{});
}

TEST_F(WorldTest, TheStepThatDestroysItsOwnObjectRunsToItsEnd) {
    Object& object = *Object::Create("duplicate", nullptr, false);
    Teller& teller = *object.Add<Teller>();
    teller.Mark = "duplicate";
    teller.During = [&](std::string_view step) {
        if (step != "wake") return;
        // The object goes at once, but the teller's memory has to last until its step returns,
        // since the next lines still write to it. There is no "disable" line, because it had not
        // been enabled yet.
        DestroyNow(&object);
        teller.Mark = "still there";
        told.push_back(teller.Mark);
    };
    object.SetActive(true);
    EXPECT_EQ(Told(), (Lines{"duplicate wake", "duplicate destroy", "still there"}));
}

TEST_F(WorldTest, AComponentThatDestroysItselfWhileWakingHoldsNobodyBack) {
    Object& object = *Object::Create("object", nullptr, false);
    Teller& duplicate = *object.Add<Teller>();
    object.Add<Teller>()->Mark = "next";
    duplicate.During = [&](std::string_view step) {
        // Removes one component from the object whose components are being woken. The next one
        // must neither be skipped nor left disabled.
        if (step == "wake") DestroyNow(&duplicate);
    };
    object.SetActive(true);
    EXPECT_EQ(Told(), (Lines{" wake", " destroy", "next wake", "next enable"}));
}

TEST_F(WorldTest, DestroyStepsRunOnceAndCanHoldNothingBack) {
    Object& parent = *Object::Create("parent");
    Teller& teller = Add("teller", &parent);
    Object& child = *Object::Create("child", &parent, false);
    Add("sleeper", &child);
    // Shows that the child is still there during the parent's destroy step and gone once
    // DestroyNow has returned.
    const Ref<Object> last = &child;
    // Tries to interfere from inside the destruction. Destroying again does nothing more,
    // switching on the child wakes nobody, and moving the child out or adding a new one throws, so
    // nothing can escape or join the dying tree.
    teller.During = [&](std::string_view step) {
        if (step != "destroy") return;
        DestroyNow(&teller);
        DestroyNow(&parent);
        child.SetActive(true);
        EXPECT_ANY_THROW(child.SetParent(nullptr));
        EXPECT_ANY_THROW(Add("late", &parent));
        EXPECT_TRUE(last);
    };
    Told();
    DestroyNow(&parent);
    EXPECT_EQ(Told(), (Lines{"teller disable", "teller destroy"}));
    EXPECT_FALSE(last);
    World::Frame();
    EXPECT_EQ(Told(), Lines{});
}

TEST_F(WorldTest, ADestroyStepMayDestroyItsParent) {
    const auto parent = Object::Create("Parent");
    parent->Add<Teller>()->Mark = "parent";
    const auto child = Object::Create("Child", parent)->Add<Teller>();
    child->Mark = "child";
    child->During = [parent](std::string_view step) {
        // The parent is destroyed while its child is still in its own destroy step. The child must
        // not be told a second time, and the parent still gets both of its lines.
        if (step == "destroy") DestroyNow(parent.Get());
    };
    Told();
    DestroyNow(&child->GetObject());
    EXPECT_EQ(Told(), (Lines{"child disable", "child destroy", "parent disable", "parent destroy"}));
    EXPECT_FALSE(parent);
    World::Frame();
    // A new object under a destroyed parent is refused instead of being created without one.
    EXPECT_THROW(Object::Create("Orphan", parent), std::logic_error);
}

TEST_F(WorldTest, ALoopOverChildrenMayChangeThem) {
    const auto from = Object::Create("From"), to = Object::Create("To");
    for (const char* name : {"a", "b", "c"}) Object::Create(name, from);
    // The body adds a clone to the list and takes the original out of it. The loop still has to
    // visit just the three originals, which leaves three clones here and three originals in `to`.
    for (const auto& child : from->Children()) {
        Copy(*child, from);
        child->SetParent(to);
    }
    EXPECT_EQ(from->Children().size(), 3u);
    EXPECT_EQ(to->Children().size(), 3u);
}

TEST_F(WorldTest, AReferenceStaysAKeyAfterDestruction) {
    const auto a = Object::Create("A"), b = Object::Create("B");
    std::unordered_map<Ref<Object>, int> numbers{{a, 1}, {b, 2}};
    // Destroys both objects, but their references keep their hash and stay different from each
    // other and from an empty one. Otherwise the entries could no longer be found or erased.
    World::Clear();
    EXPECT_EQ(numbers.at(b), 2);
    EXPECT_EQ(numbers.erase(a), 1u);
    EXPECT_FALSE(numbers.contains(nullptr));
}

TEST_F(WorldTest, ACopyRefersToItselfAndCarriesDescribedFieldsOnly) {
    Object& outside = *Object::Create("outside");
    Object& original = *Object::Create("original", nullptr, false);
    Teller& parent = *original.Add<Teller>();
    Teller& child = Add("child", &original);
    // Parent and child refer to each other, and the child to something outside the tree. In the
    // copy the first two must lead to the copied partners, while the third still leads to the same
    // outside object.
    parent.Friend = &child;
    child.Friend = &parent;
    child.Thing = &outside;
    parent.Amount = 7;
    parent.NotCopied = 7;

    Object& copy = *Copy(original);
    const auto copied = copy.Get<Teller>();
    ASSERT_TRUE(copied && copied->Friend);
    EXPECT_EQ(copy.Name, "original(Clone)");
    EXPECT_EQ(&copied->Friend->GetObject(), copy.Children().front());
    EXPECT_EQ(copied->Friend->Friend, copied);
    EXPECT_EQ(copied->Friend->Thing, &outside);
    EXPECT_EQ(copied->Amount, 7);
    EXPECT_EQ(copied->NotCopied, 0);
    // The copy takes over that its original was switched off.
    EXPECT_FALSE(copy.IsActive());
}

TEST_F(WorldTest, MovingToAnotherParentKeepsTheLocalOrTheWorldPlace) {
    Object& parent = *Object::Create("parent");
    parent.Position = {10, 0, 0};
    parent.Rotation = {0, 90, 0};
    parent.Scale = {2, 2, 2};
    Object& child = *Object::Create("child");
    child.Position = {1, 2, 3};
    // Without the second argument the local numbers stay, so the object moves in the world.
    child.SetParent(&parent);
    EXPECT_TRUE(SamePlace(child.Position, {1, 2, 3}));
    const Vector3 world = child.WorldPosition();
    // With true the world place stays and the local numbers are worked out anew: a scale of 1
    // under a parent of 2 becomes 2.
    child.SetParent(nullptr, true);
    EXPECT_NEAR(glm::distance(child.WorldPosition(), world), 0, 1e-4f);
    EXPECT_NEAR(child.Scale.x, 2, 1e-4f);
}

TEST_F(WorldTest, BindingsReachOperationsByNameAndKindOfArgument) {
    Teller& teller = Add("bound", nullptr, false);
    Event<std::string> event;
    const auto bind = [&](const char* call, Argument with = {}) {
        event.Bindings.push_back({Ref<Entity>(&teller), call, with});
    };
    bind("Say");
    bind("Tell");
    bind("Tell", std::string("constant"));
    // Say takes nothing and ignores the value. Tell without a constant gets the value of the
    // event, and with one the constant wins.
    event.Raise("value");
    EXPECT_EQ(Told(), (Lines{"bound say", "bound value", "bound constant"}));  // although it is not active

    DestroyNow(&teller.GetObject());
    // The binding is still in the list, but its target is gone, so raising the event passes it
    // over quietly.
    event.Raise("value");
    EXPECT_EQ(Told(), Lines{});
}

TEST_F(WorldTest, ABindingStartsARoutineOnItsTarget) {
    Teller& teller = Add("bound");
    World::Frame();
    Event<> event;
    event.Bindings.push_back({Ref<Entity>(&teller), "SayLater", {}});
    // SayLater returns a routine, which the binding has to start on the target; it waits at once
    // and tells nothing yet.
    event.Raise();
    Told();
    World::Frame();
    // The routine goes on between the frame and the late step, as one started by hand does.
    EXPECT_EQ(Told(), (Lines{"bound frame", "bound later", "bound late"}));
}
