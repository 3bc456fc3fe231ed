// What the controls themselves do.
#include "engine/draw/canvas_group.h"
#include "engine/objects/type.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"
#include "engine/ui/toggle_group.h"
#include "screen_fixture.h"

// Plays on lists, sliders, toggles, input fields and buttons as a user would, and checks what they
// hold, show and tell. Input goes in through the fixture's helpers, which let frames pass after
// it. Listeners append to the fixture's told string, and Told hands that over and empties it, so
// an expectation covers just what came since the one before. MakeList builds the list that the
// scrolling tests share. A frame lasts a sixteenth of a second, from which the expected speeds and
// fades follow.
class ControlsTest : public ScreenFixture {
protected:
    // A list of 300 units with a content of 1000, whose top is at the top.
    ScrollView& MakeList() {
        Object& list = Place(*Object::Create("List", &root), {0, 0}, {200, 300});
        list.Add<Image>();
        Object& content = Place(*Object::Create("Content", &list), {0, 0}, {200, 1000});
        // With anchors and pivot at the top, AnchoredPosition.y is 0 at the start of the list and
        // grows as it scrolls down, up to 1000 - 300 = 700 at its end.
        content.AnchorMin = content.AnchorMax = content.Pivot = {0.5f, 1};
        auto& view = *list.Add<ScrollView>();
        view.Content = &content;
        return view;
    }
};

TEST_F(ControlsTest, TheWheelScrollsTheListUnderTheMouse) {
    auto& list = MakeList();
    // The list reaches from -100 to 100 across, so the wheel at 400 turns beside it and moves
    // nothing. Over the middle, two steps down make 240 units, 120 for each.
    for (const auto& [place, top] : {std::pair(Vector2(400, 0), 0.0f), std::pair(Vector2(0, 0), 240.0f)}) {
        Move(place);
        Input::InjectWheel(-2);
        Frames(2);
        EXPECT_EQ(list.Content->AnchoredPosition.y, top);
    }
}

TEST_F(ControlsTest, ADragScrollsAndDoesNotClick) {
    auto& list = MakeList();
    // The button lies 400 above the content's middle, which is 100 below its top. The top is at
    // 150 on the screen, so the button's middle is at 50, where the presses go.
    auto& button = MakeButton("button", {0, 400}, list.Content.Get());
    Press({0, 50});
    // About 6 units from the press, which is still too little to begin a drag, so the release
    // counts as a click and the list stays at 1, its top.
    Move({3, 55});
    Release();
    EXPECT_EQ(Told(), "button ") << "a finger is never quite still";
    EXPECT_FLOAT_EQ(list.VerticalPosition(), 1);

    Press({0, 50});
    EXPECT_TRUE(button.IsPressed());
    // Now the drag begins, and the content follows by the whole way from the press, 90 - 50 = 40,
    // with nothing taken off for the distance that was needed to begin it.
    Move({0, 90});
    EXPECT_FALSE(button.IsPressed()) << "the list has taken it over";
    EXPECT_EQ(list.Content->AnchoredPosition, Vector2(0, 40));
    Move({0, 50});
    Release();
    EXPECT_EQ(Told(), "") << "though it came back";
}

TEST_F(ControlsTest, AListIsFlungAndStopsAtItsEnd) {
    auto& list = MakeList();
    Press({0, -100});
    // Five moves of 40 units, one in each frame, so the finger is still in motion when it lets go
    // and the list has a speed to keep.
    for (int y = -60; y <= 100; y += 40) Move({0, y});
    Release();
    const float released = list.Content->AnchoredPosition.y;
    Frames(2);
    EXPECT_GT(list.Content->AnchoredPosition.y, released + 10);
    // At 5000 a second a frame covers about 312 units, so the list would run past its end within
    // the ten frames. It has to stop at exactly 700 and lose its speed there.
    list.Velocity.y = 5000;
    Frames(10);
    EXPECT_FLOAT_EQ(list.Content->AnchoredPosition.y, 700);
    EXPECT_EQ(list.Velocity.y, 0);

    list.Velocity.y = -200;
    Press({0, 0});
    EXPECT_EQ(list.Velocity.y, 0) << "a finger stops it";
    Release();

    // The list stands near 700, but a content of 400 in a view of 300 can scroll by 100 at most,
    // so it is brought back to that. With a content of 100, shorter than the view, the limit is 0.
    list.Content->SizeDelta.y = 400;  // rows were taken out
    Frames();
    EXPECT_FLOAT_EQ(list.Content->AnchoredPosition.y, 100);
    list.Content->SizeDelta.y = 100;
    Frames();
    EXPECT_FLOAT_EQ(list.Content->AnchoredPosition.y, 0);
}

TEST_F(ControlsTest, ADragOwesNothingToTheOneBefore) {
    auto& list = MakeList();
    Press({0, -100});
    Move({0, -60});
    // Only injected, without a frame of its own, so that this movement and the release arrive in
    // the same frame.
    Input::InjectMouse(Middle + Vector2(0, 100));  // a flick ends in the midst of its movement
    Release();
    Press({0, 0});
    Move({0, 20});
    // 20 units in a sixteenth of a second are 320 a second, and the expected 200 is five eighths
    // of that. Any speed left from the first drag would change the number.
    EXPECT_FLOAT_EQ(list.Velocity.y, 200);
}

TEST_F(ControlsTest, FastFlicksEachMoveTheListThoughAnotherRowIsUnderTheFinger) {
    auto& list = MakeList();
    // The rows lie at 100, 0 and -100 on the screen. Once the first flick has moved the content up
    // by 100, the last row is in the middle, where the second flick begins.
    for (const int row : {0, 1, 2}) MakeButton("row", {0, 450 - 100 * row}, list.Content.Get());
    for (const float top : {100.0f, 200.0f}) {
        list.Velocity = Vector2(0);
        // Press isn't used here, as it would wait until the second press no longer counts as half
        // of a double click. The quick succession is what is tested.
        Input::InjectMouse(Middle), Input::InjectMouseButton(0, true), Frames();
        Move({0, 100});
        Release();
        EXPECT_GE(list.Content->AnchoredPosition.y, top);
    }
    EXPECT_EQ(Told(), "");
}

TEST_F(ControlsTest, ScrollbarAndListFollowEachOther) {
    auto& list = MakeList();
    auto& bar = Make<Scrollbar>("Bar", {400, 0}, {20, 300});
    Object& handle = Place(*Object::Create("Handle", &bar.GetObject()), {0, 0}, {0, 0});
    bar.Handle = &handle;
    list.Scrollbar = &bar;
    Frames();
    EXPECT_FLOAT_EQ(bar.Value(), 1);
    // The view shows 300 of 1000 units, hence 0.3. A value of 1 means the top of the list and 0
    // its end.
    EXPECT_FLOAT_EQ(bar.Size(), 0.3f);
    bar.SetValue(0);
    Frames();
    EXPECT_FLOAT_EQ(list.Content->AnchoredPosition.y, 700);
    list.SetVerticalPosition(1);
    Frames();
    EXPECT_FLOAT_EQ(bar.Value(), 1);

    // The handle is 90 high and goes down with the pointer.
    Press({400, 120});
    // The handle can travel 300 - 90 = 210 units. The pointer goes down by 105, half of that, so
    // the list is at 0.5.
    Move({400, 15});
    EXPECT_FLOAT_EQ(list.VerticalPosition(), 0.5f);
    Release();
}

TEST_F(ControlsTest, ValuesChangeWithAndWithoutAWord) {
    auto& slider = Make<Slider>("slider", {0, 0}, {200, 20});
    slider.MaxValue = 10;
    slider.WholeNumbers = true;
    slider.OnValueChanged.Add(nullptr, [this](float value) { told += std::to_string(int(value)) + " "; });
    // 3.4 is rounded to 3 and told. Setting 3 again changes nothing and tells nothing, the silent
    // 5 isn't told either, and 99 is cut to the maximum of 10.
    slider.SetValue(3.4f);
    slider.SetValue(3);
    slider.SetValueSilently(5);
    slider.SetValue(99);
    EXPECT_EQ(Told(), "3 10 ");
    // The slider reaches from -100 to 100, so a press at its left end gives 0. At 20 the pointer
    // is 120 of 200 units along, 0.6 of the range, which is 6.
    Press({-100, 0});
    Move({20, 0});
    Release();
    EXPECT_EQ(Told(), "0 6 ");
}

TEST_F(ControlsTest, OfAGroupOneToggleIsOn) {
    auto& group = *root.Add<ToggleGroup>();
    std::vector<Toggle*> toggles;
    for (int i = 0; i < 3; ++i) {
        toggles.push_back(&Make<Toggle>("toggle", {i * 200, 0}));
        toggles[i]->Group = &group;
        toggles[i]->OnValueChanged.Add(nullptr,
                                       [this, i](bool on) { told += (on ? "+" : "-") + std::to_string(i) + " "; });
    }
    Click({0, 0});
    Click({200, 0});
    // The toggle that goes off tells it before the new one tells that it is on.
    EXPECT_EQ(Told(), "+0 -0 +1 ");
    Click({200, 0});
    EXPECT_EQ(Told(), "") << "one stays on";
    // Toggle 1 goes off by this as well, and that too without a word.
    toggles[2]->SetOnSilently(true);
    EXPECT_EQ(Told(), "");
    EXPECT_EQ(group.ActiveToggle(), toggles[2]);
    group.AllowSwitchOff = true;
    Click({400, 0});
    EXPECT_EQ(Told(), "-2 ");
    EXPECT_FALSE(group.ActiveToggle());
}

TEST_F(ControlsTest, TextIsTyped) {
    auto& field = Make<InputField>("field");
    field.Label = Place(*Object::Create("Label", &field.GetObject()), {0, 0}, {100, 30}).Add<Text>();
    field.SetValue("a");
    field.OnEndEdit.Add(nullptr, [this](std::string text) { told += text + " "; });
    Click({0, 0});
    Input::InjectText("b灯");
    Frames();
    EXPECT_EQ(field.Label->Content, "ab灯");
    // One Backspace takes away the whole last character, though it is several bytes long in UTF-8.
    Tap(Key::Backspace);
    Tap(Key::Return);
    EXPECT_EQ(Told(), "ab ");
    EXPECT_FALSE(Input::IsTyping());

    Click({0, 0});
    Input::InjectText("c");
    // Escape brings back the text from before this edit. It ends without OnEndEdit, or "abc" or
    // "ab" would stand before "abd" in the next Told.
    Tap(Key::Escape);
    EXPECT_EQ(field.Label->Content, "ab");
    Click({0, 0});
    Input::InjectText("d");
    Frames();
    Click({0, 300});
    EXPECT_EQ(Told(), "abd ") << "a press elsewhere ends it";

    Click({0, 0});
    // No frame passes between the text and the key, so both arrive in one frame and the text has
    // to be taken in before Return ends the edit.
    Input::InjectText("e");
    Tap(Key::Return);
    EXPECT_EQ(field.Label->Content, "abde") << "also what was typed in the last moment";
}

TEST_F(ControlsTest, AControlShowsItsState) {
    auto& button = Make<Button>("button");
    const auto image = button.GetObject().Get<Image>();
    button.HighlightedColor = {1, 1, 0, 1};
    button.PressedColor = {1, 0, 0, 1};
    button.DisabledColor = {0, 0, 1, 1};
    // Two frames long, so after one frame a colour is halfway: between the blue of the disabled
    // state and white that is {0.5, 0.5, 1}.
    button.FadeDuration = 0.125f;
    button.Interactable = false;
    Frames();
    EXPECT_EQ(image->Tint, button.DisabledColor) << "in its first frame without a fade";
    button.Interactable = true;
    Frames();
    EXPECT_EQ(image->Tint, Color({0.5f, 0.5f, 1, 1}));
    Frames();
    EXPECT_EQ(image->Tint, Color::White());
    Press({0, 0});
    Frames();
    EXPECT_EQ(image->Tint, button.PressedColor);
    Release();
    Move({0, 300});
    Frames();
    EXPECT_EQ(image->Tint, button.HighlightedColor) << "it is still selected";
    // A group on the root forbids the use of what stands below it, though the button's own
    // Interactable is still true.
    root.Add<CanvasGroup>()->Interactable = false;
    Frames(2);
    EXPECT_EQ(image->Tint, button.DisabledColor);

    const auto picture = std::make_shared<Sprite>();
    auto& swapped = Make<Button>("swapped", {300, 0});
    // Switched off while it is set up, so that its state is worked out anew when it is switched
    // on. The root's group still forbids its use, and the disabled picture must be there at once,
    // before any frame.
    swapped.GetObject().SetActive(false);
    swapped.Transition = Selectable::Transitions::SpriteSwap;
    swapped.DisabledSprite = picture;
    swapped.GetObject().SetActive(true);
    EXPECT_EQ(swapped.GetObject().Get<Image>()->OverrideSprite, picture);
}

TEST_F(ControlsTest, OnlyAChoiceStaysLitAfterATap) {
    const auto lit = std::make_shared<Sprite>(), low = std::make_shared<Sprite>();
    auto& button = Make<Button>("button");
    const auto& shown = button.GetObject().Get<Image>()->OverrideSprite;
    button.Transition = Selectable::Transitions::SpriteSwap;
    button.HighlightedSprite = lit;
    // A control whose pressed look differs from its highlighted one goes back to normal after a
    // tap, though it stays selected. Where both are the same picture, it stays lit. Selected by
    // code, it is lit in both cases.
    for (const auto& pressed : {low, lit}) {
        button.PressedSprite = pressed;
        Click({0, 0});
        Move({0, 300});
        Frames(2);
        EXPECT_TRUE(button.IsSelected());
        EXPECT_EQ(shown, pressed == lit ? lit : nullptr);
        EventSystem::Instance->ClearSelection();
        button.Select();
        Frames();
        EXPECT_EQ(shown, lit) << "the gamepad's cursor";
    }
}
