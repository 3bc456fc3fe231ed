// Which control gets what the player does.
#include "engine/ui/event_system.h"

#include "engine/animation/tween.h"
#include "engine/draw/canvas_group.h"
#include "engine/objects/type.h"
#include "engine/ui/event_trigger.h"
#include "screen_fixture.h"
#include "tests/caught_log.h"

// Checks which object receives a press, a click, a hover or a selection, and in which order the
// handlers hear of it. Pointer tests put buttons in each other's way or move between them;
// selection tests use Select, direction keys or an axis and then ask Selected. Handlers write into
// the fixture's told string, which Told empties, so the strings compared show order as well as
// number. Some tests inject input directly instead of using Press, since that waits until a press
// can't be taken for half of a double click.
class EventSystemTest : public ScreenFixture {
protected:
    // Tells when a control is selected and deselected.
    EventTrigger& Watch(Selectable& control) {
        auto& trigger = *control.GetObject().Add<EventTrigger>();
        const std::string name = control.GetObject().Name;
        trigger.Add(TriggerKind::Select, nullptr, [this, name] { told += "+" + name + " "; });
        trigger.Add(TriggerKind::Deselect, nullptr, [this, name] { told += "-" + name + " "; });
        return trigger;
    }
};

// ---- the pointer

TEST_F(EventSystemTest, AClickGoesToTheTopmostAreaThatTakesIt) {
    // Back and front get the same place and size. The later child of the canvas is drawn over the
    // earlier one, so front is hit first.
    auto& back = MakeButton("back");
    Object& picture = Place(*Object::Create("Picture", &back.GetObject()), {0, 0}, {50, 50});
    picture.Add<Image>();
    Click({0, 0});
    EXPECT_EQ(Told(), "back ") << "a picture on a button belongs to it";

    auto& front = MakeButton("front");
    Click({0, 0});
    EXPECT_EQ(Told(), "front ");
    // The click is lost instead of falling through to back: being unusable doesn't make an area
    // open to the pointer. Only BlocksRaycasts = false does that below, and then back gets the
    // click.
    front.Interactable = false;
    Click({0, 0});
    EXPECT_EQ(Told(), "") << "it covers what lies behind, even if it can't be used";
    front.Interactable = true;
    auto& group = *front.GetObject().Add<CanvasGroup>();
    group.Interactable = false;
    Click({0, 0});
    EXPECT_EQ(Told(), "");
    group.BlocksRaycasts = false;
    Click({0, 0});
    EXPECT_EQ(Told(), "back ");
    group.BlocksRaycasts = group.Interactable = true;
    group.Alpha = 0;
    Click({0, 0});
    EXPECT_EQ(Told(), "front ") << "also when it can't be seen";
    front.SetSwitchedOn(false);
    Click({0, 0});
    EXPECT_EQ(Told(), "") << "its picture is still there";
}

// As a button that opens a window, and the dark surface around it that closes it.
TEST_F(EventSystemTest, TheSecondHalfOfADoubleClickIsNotForWhatTheFirstHasBrought) {
    auto& opener = MakeButton("open");
    // Made after the opener and in the same place, so it covers the opener once it is active.
    auto& surface = MakeButton("close");
    surface.GetObject().SetActive(false);
    opener.OnClick.Add(nullptr, [&] { surface.GetObject().SetActive(true); });
    const auto click = [&](Vector2 at) {
        // Press would wait until the click no longer counts as doubled, so the input is injected
        // here directly. A click takes two frames, one down and one up.
        Input::InjectMouse(Middle + at), Input::InjectMouseButton(0, true), Frames();
        Release();
    };
    // The first click opens the surface. The next two land on it a unit apart and an eighth of a
    // second after each other, so they are taken for the rest of a double click and dropped.
    for (int i = 0; i < 3; ++i) click({0, i});
    EXPECT_EQ(Told(), "open ");
    click({40, 0});
    EXPECT_EQ(Told(), "close ") << "at another place it is meant";
    surface.GetObject().SetActive(false);
    // Lets the time of the last click run out, so that the next one on the opener stands for
    // itself.
    Frames(7);
    // From press to press these are 8 frames, half a second, which is long enough for the second
    // to count as a click of its own.
    click({0, 0}), Frames(6), click({0, 0});
    EXPECT_EQ(Told(), "open close ");
    click({0, 0});
    EXPECT_EQ(Told(), "close ") << "the same control can be clicked as fast as one likes";

    surface.GetObject().SetActive(false);
    Frames(7);
    click({0, 0});
    // Pressed again at once and held for 8 frames. The surface becomes the pressed object, but its
    // click is still withheld at the release, however long the hold was.
    Input::InjectMouseButton(0, true), Frames(8);
    EXPECT_EQ(events.GetPointer()->Pressed->Name, "close") << "what is held can be dragged";
    Release();
    EXPECT_EQ(Told(), "open ");
}

TEST_F(EventSystemTest, AClickEndsWhereItBegan) {
    MakeButton("left", {-200, 0});
    MakeButton("right", {200, 0});
    Press({-200, 0});
    Move({200, 0});
    Release();
    EXPECT_EQ(Told(), "");
    // Leaving the button doesn't end the press for good: what counts is where the pointer is at
    // the release.
    Press({-200, 0});
    Move({200, 0});
    Move({-200, 0});
    Release();
    EXPECT_EQ(Told(), "left ");
    Press({0, 300});
    Move({200, 0});
    Release();
    EXPECT_EQ(Told(), "") << "the press was beside it";
}

TEST_F(EventSystemTest, RelaysTakeOnlyWhatTheyRelay) {
    auto& button = MakeButton("button");
    Object& mark = Place(*Object::Create("Mark", &button.GetObject()), {0, 0}, {50, 50});
    mark.Add<Image>();
    auto& trigger = *mark.Add<EventTrigger>();
    trigger.Add(TriggerKind::Enter, nullptr, [this] { told += "enter "; });
    Click({0, 0});
    // The mark listens for Enter only, so the click passes it and goes up to the button.
    EXPECT_EQ(Told(), "enter button ");
    trigger.Add(TriggerKind::Click, nullptr, [this] { told += "mark "; });
    Click({0, 0});
    // With a handler for Click the mark keeps the click from the button. There is no second
    // "enter", as the pointer hasn't left the mark in between.
    EXPECT_EQ(Told(), "mark ");
}

TEST_F(EventSystemTest, WhatComesToLieUnderARestingMouseIsEnteredWhenThatMoves) {
    Move({10, 0});
    // The button appears under a mouse that rests at {10, 0}. It hears nothing for three frames,
    // and then a movement of one unit is enough to enter it.
    auto& trigger = *MakeButton("button").GetObject().Add<EventTrigger>();
    trigger.Add(TriggerKind::Enter, nullptr, [this] { told += "enter "; });
    trigger.Add(TriggerKind::Exit, nullptr, [this] { told += "exit "; });
    Frames(3);
    EXPECT_EQ(Told(), "");
    Move({11, 0});
    Frames(3);
    EXPECT_EQ(Told(), "enter ");
}

TEST_F(EventSystemTest, FingersArePointersOfTheirOwn) {
    MakeButton("left", {-200, 0});
    MakeButton("right", {200, 0});
    // The fingers' own numbers 3 and 4 don't matter to the event system: they become pointers 0
    // and 1 in the order in which they touch.
    Input::InjectFinger(3, Middle + Vector2(-200, 0), true);
    Frames();
    const Pointer* first = events.GetPointer();
    ASSERT_TRUE(first);
    EXPECT_EQ(first->Id, 0);
    EXPECT_EQ(first->Pressed->Name, "left");
    Input::InjectFinger(4, Middle + Vector2(200, 0), true);
    Frames();
    EXPECT_EQ(events.GetPointer(1)->Pressed->Name, "right");
    Input::InjectFinger(4, Middle + Vector2(200, 0), false);
    Frames();
    EXPECT_EQ(Told(), "right ");
    Input::InjectFinger(3, Middle + Vector2(-200, 0), false);
    Frames();
    EXPECT_EQ(Told(), "left ");
    // The pointer outlives the release by one frame, so that handlers and callers can still ask
    // what it was over. After the next frame there is none.
    EXPECT_EQ(events.GetPointer()->Over->Name, "left") << "still known in the frame of release";
    Frames();
    EXPECT_FALSE(events.GetPointer()) << "a finger that is gone lies over nothing";
}

TEST_F(EventSystemTest, SwitchedOffItLetsGoOfEverything) {
    auto& button = MakeButton("button");
    auto& trigger = *button.GetObject().Add<EventTrigger>();
    for (const auto& [kind, name] : {std::pair(TriggerKind::Down, "down "), std::pair(TriggerKind::Up, "up "),
                                     std::pair(TriggerKind::Exit, "exit ")}) {
        trigger.Add(kind, nullptr, [this, name = name] { told += name; });
    }
    Press({0, 0});
    // The button must hear Up and Exit right here, without a frame, or it would stay pressed and
    // hovered. No click comes of it.
    events.SetSwitchedOn(false);
    EXPECT_EQ(Told(), "down up exit ");
    Release();
    Click({0, 0});
    // This press is made while the system is off and is still held when it comes back on. The
    // release that follows must not complete it as a click.
    Press({0, 0});
    events.SetSwitchedOn(true);
    Release();
    EXPECT_EQ(Told(), "") << "a press made meanwhile is no press";
    Click({0, 0});
    EXPECT_EQ(Told(), "down up button ");

    // A click that switches it off itself, as one that leaves the page does.
    button.OnClick.Add(nullptr, [this] { events.SetSwitchedOn(false); });
    // Here Up has already been told when the click handler switches the system off, so only Exit
    // is left to tell, and Up doesn't come twice.
    Click({0, 0});
    EXPECT_EQ(Told(), "down up button exit ");
}

// ---- selection

TEST_F(EventSystemTest, ASelectionIsToldOnceAndInOrder) {
    auto &a = MakeButton("a", {-200, 0}), &b = MakeButton("b"), &c = MakeButton("c", {200, 0});
    for (auto* button : {&a, &b, &c}) Watch(*button);
    a.Select();
    // Selecting what is already selected tells nothing.
    a.Select();
    EXPECT_EQ(Told(), "+a ");
    b.Select();
    EXPECT_EQ(Told(), "-a +b ");
    events.ClearSelection();
    EXPECT_EQ(Told(), "-b ");

    // A change that a select handler asks for follows after it.
    b.GetObject().Get<EventTrigger>()->Add(TriggerKind::Select, nullptr, [&] {
        c.Select();
        // The request for c is still waiting at this point, so b is reported as selected. Only
        // when b's handlers are done does b hear its Deselect and c its Select.
        told += "(" + Selected() + ") ";
    });
    b.Select();
    EXPECT_EQ(Told(), "+b (b) -b +c ");
}

TEST_F(EventSystemTest, OnlyActiveControlsAreSelected) {
    auto &a = MakeButton("a", {-200, 0}), &b = MakeButton("b");
    Watch(a);
    a.Select();
    // Going inactive drops the selection at once, and coming back doesn't restore it. The control
    // isn't told, so handlers can't count on a Deselect for each Select.
    a.GetObject().SetActive(false);
    a.GetObject().SetActive(true);
    EXPECT_EQ(Selected(), "") << "what was inactive has lost the selection";
    EXPECT_EQ(Told(), "+a ") << "without a word";
    b.Select();
    a.GetObject().SetActive(false);
    // Selecting an inactive control is ignored and leaves the selection where it was.
    a.Select();
    EXPECT_EQ(Selected(), "b");
    b.Interactable = false;
    a.GetObject().SetActive(true);
    a.Select(), b.Select();
    EXPECT_EQ(Selected(), "b") << "code may select what can't be used";
}

TEST_F(EventSystemTest, APressSelectsWhatItPresses) {
    auto& a = MakeButton("a", {-200, 0});
    auto& barrier = MakeButton("barrier");
    barrier.Navigation = Selectable::Navigations::None;
    Press({-200, 0});
    EXPECT_EQ(Selected(), "a");
    Release();
    // The first place is empty and the second holds the barrier, which takes no part in
    // navigation. Neither takes the selection nor clears it.
    for (const Vector2 place : {Vector2(0, 300), Vector2(0, 0)}) {
        Click(place);
        EXPECT_EQ(Selected(), "a") << "the gamepad keeps its place";
    }
    a.Interactable = false;
    events.ClearSelection();
    Click({-200, 0});
    EXPECT_EQ(Selected(), "");
}

TEST_F(EventSystemTest, DirectionsLeadToLinksThenToTheNearest) {
    //   a  b
    //   c  d   far
    auto &a = MakeButton("a", {-300, 200}), &b = MakeButton("b", {-150, 200});
    MakeButton("c", {-300, 0});
    auto &d = MakeButton("d", {-150, 0}), &far = MakeButton("far", {400, 0});
    using enum Selectable::Navigations;
    // The cases build on each other: a change made in one stays for those after it, so their order
    // matters.
    const struct {
        const char* what;
        std::function<void()> change;
        Button& from;
        Key key;
        const char* to;
    } cases[] = {
        {"right", [] {}, a, Key::Right, "b"},
        {"down", [] {}, b, Key::Down, "d"},
        {"nothing that way", [] {}, a, Key::Up, "a"},
        {"straight ahead before near", [] {}, d, Key::Right, "far"},
        {"a link wins", [&] { a.RightLink = &far; }, a, Key::Right, "far"},
        {"a link to something inactive leads nowhere", [&] { far.GetObject().SetActive(false); }, a, Key::Right, "a"},
        {"nor to what can't be used", [&] { far.GetObject().SetActive(true), far.Interactable = false; }, a, Key::Right,
         "a"},
        {"the other directions stay automatic", [] {}, a, Key::Down, "c"},
        {"explicit stays without a link", [&] { a.Navigation = Explicit; }, a, Key::Down, "a"},
        {"but follows one", [&] { a.DownLink = &d; }, a, Key::Down, "d"},
        {"none leads nowhere at all", [&] { a.Navigation = None; }, a, Key::Down, "a"},
        {"and is passed over", [] {}, b, Key::Left, "c"},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.what);
        test.change();
        // Each case starts from its own control, whatever the one before has selected. Tap also
        // lets the key go, so no repeat is carried over.
        test.from.Select();
        Tap(test.key);
        EXPECT_EQ(Selected(), test.to);
    }
}

TEST_F(EventSystemTest, AHeldDirectionRepeats) {
    std::vector<Button*> row;
    for (int i = 0; i < 9; ++i) row.push_back(&Make<Button>("row", {-800 + i * 200, 0}));
    row[0]->Select();
    std::string places;
    Input::InjectAxis("A01", 0.9f);
    for (int frame = 0; frame < 16; ++frame) {  // a second
        Frames();
        // The place of the selected button in the row becomes one digit of the string, one for
        // each frame.
        const auto at = std::find(row.begin(), row.end(), events.Selected<Button>().Get()) - row.begin();
        places += char('0' + at);
    }
    // The step to 1 comes in the first frame and the step to 2 eight frames later. A tenth of a
    // second is 1.6 frames, so from then on a step falls on every second frame.
    EXPECT_EQ(places, "1111111122334455") << "at once, after half a second, then every tenth";
}

TEST_F(EventSystemTest, ADirectionThatIsHeldWhileAScreenOpensMovesNothing) {
    auto& yes = MakeButton("yes");
    MakeButton("no", {-200, 0});
    for (const bool isBehindFade : {false, true}) {
        SCOPED_TRACE(isBehindFade);
        events.ClearSelection();
        events.SetSwitchedOn(!isBehindFade);
        // The axis is pushed before anything is selected. A push that is older than the selection
        // must not move it, neither at once nor by repeating during the 16 frames below.
        Input::InjectAxis("A01", -1), Frames(8);
        yes.Select();
        events.SetSwitchedOn(true);
        Frames(16);
        EXPECT_EQ(Selected(), "yes");
        // The axis has to be seen at rest for a frame before a push counts as a new one.
        Input::InjectAxis("A01", 0), Frames();
        Input::InjectAxis("A01", -1), Frames();
        EXPECT_EQ(Selected(), "no");
        Input::InjectAxis("A01", 0), Frames();
    }
}

TEST_F(EventSystemTest, ADirectionThatIsPressedWhileAFadeLiftsMovesOnceItMay) {
    auto& yes = MakeButton("yes");
    MakeButton("no", {-200, 0});
    yes.Select();
    events.SetSwitchedOn(false);
    Frames(8);
    // Unlike in the test before, the control is already selected when the push begins. It is
    // therefore meant for this screen and is kept until the system is on again.
    Input::InjectAxis("A01", -1), Frames(8);
    events.SetSwitchedOn(true);
    Frames(16);
    EXPECT_EQ(Selected(), "no");
    Input::InjectAxis("A01", 0), Frames();
}

TEST_F(EventSystemTest, ConfirmClicksTheSelectedControl) {
    auto& a = MakeButton("a");
    Tap(Key::Return);
    EXPECT_EQ(Told(), "");
    a.Select();
    Tap(Key::Return);
    EXPECT_EQ(Told(), "a ");
    a.Interactable = false;
    Tap(Key::Return);
    EXPECT_EQ(Told(), "");
    a.Interactable = true;
    // Switching directions off also switches off the confirm key, though the control is still
    // selected.
    events.Directions = false;
    Tap(Key::Return);
    EXPECT_EQ(Told(), "");
    Click({0, 0});
    EXPECT_EQ(Told(), "a ") << "the pointer has a switch of its own";
}

TEST_F(EventSystemTest, AnErrorInItLeavesTheRestOfTheFrame) {
    MakeButton("button");
    // Going through an empty Ref is the error here, raised while the system looks for what the
    // pointer is over.
    events.Covers = {nullptr, [](const Object&) { return Ref<Object>()->IsActive(); }};
    float moved = 0;
    Tween::Number(&root, 0, 1, 1, [&](float value) { moved = value; });
    CaughtLog log;
    // Passes one frame. The error must be logged once, and the tween must still get its turn in
    // that same frame.
    Move({0, 0});
    EXPECT_EQ(log.Take().size(), 1u);
    EXPECT_GT(moved, 0);
}
