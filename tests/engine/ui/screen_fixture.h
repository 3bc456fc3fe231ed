// A canvas with an event system, and ways to play on it. One unit is one pixel; the origin is the middle of the screen.
#pragma once

#include <gtest/gtest.h>

#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/ui/button.h"
#include "engine/ui/event_system.h"

// Gives each test a canvas, an event system and helpers that inject input and then run the world's
// frames, in which that input takes effect. Buttons from MakeButton append their name to told when
// clicked; Told returns the text and empties it. GoogleTest makes a new fixture object for each
// test, so root and events are created before SetUp, and World::Clear in TearDown leaves them
// dangling.
class ScreenFixture : public testing::Test {
protected:
    void SetUp() override {
        // Sixteen frames make one second. The step is a power of two, so sums of it are exact and
        // the tests can count frames.
        Time::UseVirtualClock(0.0625);
        Input::Reset();
        root.Add<Canvas>();
    }
    void TearDown() override {
        World::Clear();
        Input::Reset();
    }

    static Object& Place(Object& object, Vector2 at, Vector2 size) {
        object.IsRect = true;
        object.AnchoredPosition = at;
        object.SizeDelta = size;
        return object;
    }
    // A control with a picture, which is what the pointer finds.
    template <class T = Button>
    T& Make(const char* name, Vector2 at = Vector2(0), Vector2 size = Vector2(100), Object* parent = nullptr) {
        Object& object = Place(*Object::Create(name, parent ? parent : &root), at, size);
        object.Add<Image>();
        return *object.Add<T>();
    }
    Button& MakeButton(const char* name, Vector2 at = Vector2(0), Object* parent = nullptr) {
        Button& button = Make<Button>(name, at, Vector2(100), parent);
        // The handler keeps the pointer and not a copy of the text, so a name has to outlive its
        // button, as a string literal does.
        button.OnClick.Add(nullptr, [this, name] { told += std::string(name) + " "; });
        return button;
    }

    void Frames(int count = 1) {
        while (count-- > 0) World::Frame();
    }
    void Move(Vector2 to) { Input::InjectMouse(Middle + to), Frames(); }
    // The position and the button go into the same frame. A test of fast clicks has to inject them
    // itself, since this one may let frames pass first.
    void Press(Vector2 at) {
        while (events.IsDoubled(Middle + at)) Frames();  // a test means each of its clicks
        Input::InjectMouse(Middle + at), Input::InjectMouseButton(0, true), Frames();
    }
    void Release() { Input::InjectMouseButton(0, false), Frames(); }
    void Click(Vector2 at) { Press(at), Release(); }
    // Down and up get a frame each, so that both are seen.
    void Tap(Key key) {
        Input::InjectKey(key, true), Frames();
        Input::InjectKey(key, false), Frames();
    }
    std::string Told() { return std::exchange(told, {}); }
    std::string Selected() { return events.Selected() ? events.Selected()->Name : ""; }

    static constexpr Vector2 Middle{960, 540};

    Object& root = *Object::Create("Canvas");
    EventSystem& events = *Object::Create("Events")->Add<EventSystem>();
    std::string told;
};
