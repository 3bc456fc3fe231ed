// The buttons, lists and other parts below a view, led through the story library's frames.
#include "content/cache/pool_behaviour.h"
#include "engine/draw/text.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/toggle.h"
#include "input/pad_buttons.h"
#include "input/touch_area.h"
#include "tests/ui/views/view_fixture.h"
#include "ui/unused/button_list_manager.h"
#include "ui/unused/view_buttons.h"
#include "ui/views/button_lists.h"
#include "ui/views/view_parts.h"
#include "ui/widgets/image_number.h"

namespace {

// The parts below ask the frame for these two.
bool IsOpen(const Msg::UpdateFrame& frame) { return frame.ControlPad.Cancel; }
int CountOf(const Msg::UpdateFrame& frame) { return frame.CasinoWindow.FlashAnim.Id; }

// The base is a parameter, so the same Enabled override sits on lists, buttons, groups and numbers
// alike; Open() then switches them together through the frame.
template <class TBase>
class WhileOpen : public TBase {
    bool Enabled(const Msg::UpdateFrame& frame) const override { return IsOpen(frame); }
};

class TestAreas : public WhileOpen<TransparentButtonListManager> {};
class TestArea : public WhileOpen<VyxTransparentButton> {};
class TestGroup : public WhileOpen<ActiveControllerWithFader> {};
class AskButton : public WhileOpen<Question> {};
class TestCounter : public WhileOpen<Number> {
    int getNumber(const Msg::UpdateFrame& frame) const override { return CountOf(frame); }
};
class TestMenu : public WhileOpen<ScrollListManager> {
    int GetCursorId(const Msg::UpdateFrame& frame) const override { return CountOf(frame); }
};
// Its last entry closes it; the others go to the library at once.
class HastyAreas : public TransparentButtonListManager {
    // The id is the number after the colon in the tapped object's name: "Close:2" gives 2 and
    // presses the pad, "Choice:1" sends an empty frame instead.
    void sendRequest(int id) override {
        id == 2 ? pushReturn() : ButtonList::sendRequest(std::make_shared<Msg::UpdateFrame>());
    }
};
class HastyMenu : public ButtonListManager {
public:
    using ButtonListManager::sendRequest;
};
class TestStripe : public TechouKisekae {
    Color GetColor(const Msg::UpdateFrame& frame) const override {
        // PlaceId counts from 0, so with Count(1) the second button's stripe turns black and the
        // others take defaultColor.
        return PlaceId == CountOf(frame) ? Color::Black() : defaultColor;
    }
};
class TestCaption : public TextUpdater {
    std::span<const int32_t> GetText(const Msg::UpdateFrame& frame) const override {
        return frame.CasinoWindow.Text.Codes;
    }
};
class TestDrawer : public GameViewChild {
public:
    int closed = 0;

private:
    BackButtonHandler::Test getCanClickBackButton() override { return IsOpen; }
    BackButtonHandler::Action getBackButtonAction() override {
        // The action holds this, so whatever keeps it must not call it after the drawer is gone.
        return std::function<void()>([this] { ++closed; });
    }
};
class TestSwitch : public ToggleBehaviour {
public:
    std::string heard;

private:
    void ToggleOn() override { heard += "on "; }
    void ToggleOff() override { heard += "off "; }
};

DESCRIBE(TestAreas) { c.Base<TransparentButtonListManager>(); }
DESCRIBE(TestArea) { c.Base<VyxTransparentButton>(); }
DESCRIBE(TestGroup) { c.Base<ActiveControllerWithFader>(); }
DESCRIBE(AskButton) { c.Base<Question>(); }
DESCRIBE(TestCounter) { c.Base<Number>(); }
DESCRIBE(TestMenu) { c.Base<ScrollListManager>(); }
DESCRIBE(HastyAreas) { c.Base<TransparentButtonListManager>(); }
DESCRIBE(HastyMenu) { c.Base<ButtonListManager>(); }
DESCRIBE(TestStripe) { c.Base<TechouKisekae>(); }
DESCRIBE(TestCaption) { c.Base<TextUpdater>(); }
DESCRIBE(TestDrawer) { c.Base<GameViewChild>(); }
DESCRIBE(TestSwitch) { c.Base<ToggleBehaviour>(); }

class ViewControlsTest : public ViewFixture {
protected:
    static Button& MakeButton(const std::string& name, Object& parent) {
        Image& image = Make<Image>(name, parent);
        return *image.GetObject().Add<Button>();
    }
    void Open(bool open) { screen.ControlPad.Cancel = open; }
    void Count(int count) { screen.CasinoWindow.FlashAnim.Id = count; }
};

TEST_F(ViewControlsTest, UnseenListsKeepTheLastTapAndCanBeShown) {
    // The flag is one for the whole class, as the call on other below shows, so it must not stay
    // changed for later tests.
    const ForNow restored(nullptr, TransparentButtonListManager::ShowCollisionBase, false);
    auto &list = Make<TestAreas>("List", *ui), &other = Make<TestAreas>("Other", *ui);
    list.CanvasGroup = list.GetObject().Add<CanvasGroup>();
    list.Buttons = {&MakeButton("Choice:1", list.GetObject()), &MakeButton("Choice:2", list.GetObject())};
    for (const auto& button : list.Buttons) list.OnSelect(&button->GetObject());
    EXPECT_EQ(list.RequestId(), 2);
    // ui is no button of the list: the tap throws and the request stays at 2.
    EXPECT_ANY_THROW(list.OnSelect(ui));
    EXPECT_EQ(list.RequestId(), 2);

    // Runs one update with the screen open or closed, checks that raycasts and the second button
    // follow it, and returns the alpha of that button's image.
    const auto alphaWhile = [&](bool open) {
        Open(open);
        list.UpdateIInteractive(screen);
        EXPECT_EQ(list.CanvasGroup->BlocksRaycasts, open);
        EXPECT_EQ(list.Buttons[1]->Interactable, open);
        return list.Buttons[1]->Get<Image>()->Color.a;
    };
    EXPECT_EQ(alphaWhile(false), 0);
    EXPECT_EQ(alphaWhile(true), 0);
    // Asked of the other list, yet the first one shows it: alpha goes from 0 to 0.5, but just
    // while the screen is open.
    other.ShowCollision();
    EXPECT_EQ(alphaWhile(true), 0.5f);
    EXPECT_EQ(alphaWhile(false), 0);
}

TEST_F(ViewControlsTest, AListNeedNotWaitForItsView) {
    int sent = 0;
    // Letters end in this lambda and are merely counted, so sent tells whether a tap went to the
    // library or to the pad.
    const ForNow carrier(nullptr, Outbox::Carrier, [&](Outbox::Letter) { ++sent; });
    auto& areas = Make<HastyAreas>("Areas", *ui);
    areas.OnSelect(Object::Create("Choice:1", ui));
    EXPECT_EQ(TakePad(), 0u);
    areas.OnSelect(Object::Create("Close:2", ui));
    EXPECT_EQ(TakePad(), Bit(Keys::SpPadKeyidxButton2));
    EXPECT_EQ(sent, 1);

    auto& menu = Make<HastyMenu>("Menu", *ui);
    menu.SetButtons({MakeButton("Own:1", *ui).GetObject().Add<VyxGuiButton>()});
    menu.UpdateGame(screen);
    ASSERT_EQ(menu.currentSelectedId(), 0);
    menu.sendRequest(std::make_shared<Msg::UpdateFrame>());
    EXPECT_EQ(sent, 2);
    EXPECT_EQ(menu.currentSelectedId(), -1);
}

class MenuTest : public ViewControlsTest {
protected:
    // Builds the inactive Entry that CreateButtons copies for each name, with a label, a stripe
    // and a highlight by which the copies can be told apart.
    MenuTest() {
        Object& entry = *Object::Create("Entry", &menu.GetObject(), false);
        entry.Add<Image>();
        entry.Add<Button>()->HighlightedColor = Color::Black();
        entry.Add<VyxGuiButtonWithLbx>()->Transition = Selectable::Transitions::ColorTint;
        entry.Add<PoolBehaviour>();
        Make<Text>("Label", entry);
        Image& stripe = Make<Image>("Stripe", entry);
        // The stripe paints its own image; in a copy this reference must lead to the copy's image,
        // or the wrong button's stripe would change.
        stripe.GetObject().Add<TestStripe>()->Image = &stripe;
        Frames(1);
    }
    std::vector<Ref<VyxGuiButton>> Create(const Lines& names) {
        return menu.CreateButtons(names, perFrame, {.Interactives = &interactives, .SetId = true});
    }

    // Being initialised as a member, the menu exists before the constructor body hangs Entry below
    // it.
    TestMenu& menu = Make<TestMenu>("Menu", *ui);
    std::vector<Ref<IGameUpdate>> perFrame;
    std::vector<Ref<IInteractive>> interactives;
};

TEST_F(MenuTest, NewButtonsReplaceTheOldOnesEverywhere) {
    const auto old = Create({"x", "y"});
    // One entry belongs to a button about to be replaced and one to the menu itself; after the
    // replacement one is left, since the new buttons add none here.
    interactives = {old[1], &menu};
    menu.OnSelect(&old[1]->GetObject());
    // An empty list of names gives no buttons and leaves the request at 2; the next call with
    // names sets it to 0.
    EXPECT_TRUE(Create({}).empty());
    EXPECT_EQ(menu.RequestId(), 2);

    const auto buttons = Create({"a", "b", "c"});
    Frames(1);
    EXPECT_EQ(NamesBelow(menu.GetObject()), (Lines{"Entry", "a:1", "b:2", "c:3"}));
    EXPECT_EQ(buttons[2]->GetObject().GetInChildren<Text>()->Content, "c");
    EXPECT_EQ(menu.RequestId(), 0);
    EXPECT_EQ(interactives.size(), 1u);
    ASSERT_EQ(perFrame.size(), 3u);

    // The stripes know their places.
    Count(1);
    for (const auto& part : perFrame) part->UpdateGame(screen);
    const auto stripeOf = [&](size_t place) { return buttons[place]->GetObject().Find("Stripe")->Get<Image>()->Color; };
    EXPECT_EQ(stripeOf(0), Color::White());
    EXPECT_EQ(stripeOf(1), Color::Black());
    // An id set after creation counts from the next update: with id 1 the first stripe matches
    // Count(1) and turns black too.
    buttons[0]->GetObject().Add<IdManager>()->SetId(1);
    perFrame[0]->UpdateGame(screen);
    EXPECT_EQ(stripeOf(0), Color::Black());

    // TempOnly changes the label alone: the object keeps the name "a:1", so neither "sold" nor "9"
    // gets into it.
    buttons[0]->Get<VyxGuiButtonWithLbx>()->SetName("sold", "9", {.TempOnly = true});
    EXPECT_EQ(buttons[0]->GetObject().Name, "a:1");
    EXPECT_EQ(buttons[0]->GetObject().GetInChildren<Text>()->Content, "sold");
}

TEST_F(MenuTest, ShowsTheLibrarysCursor) {
    const auto buttons = Create({"a", "b", "c"});
    // Three buttons take cursors 0 to 2. -1 and 3 lie outside, so the light stays on "c:3", where
    // the case before them put it; the order of the rows therefore matters.
    const struct {
        int cursor;
        const char* lit;
    } cases[] = {{0, "a:1"}, {2, "c:3"}, {-1, "c:3"}, {3, "c:3"}, {1, "b:2"}};
    for (const auto& c : cases) {
        Count(c.cursor);
        menu.UpdateGame(screen);
        // Joins the names of the black buttons, so two lit at once or none at all fail the
        // comparison too.
        std::string lit;
        for (const auto& button : buttons) {
            if (button->Get<Image>()->Color == Color::Black()) lit += button->GetObject().Name;
        }
        EXPECT_EQ(lit, c.lit) << c.cursor;
    }
    EXPECT_EQ(menu.currentSelectedId(), 1);
    menu.OnSelect(&buttons[0]->GetObject());
    EXPECT_EQ(menu.currentSelectedId(), -1);
}

TEST_F(MenuTest, TheCursorAlsoReachesButtonsThatItWasGiven) {
    Create({"a"});
    auto& own = *MakeButton("Own:2", *ui).GetObject().Add<VyxGuiButton>();
    own.Transition = Selectable::Transitions::SpriteSwap;
    own.Button->HighlightedSprite = std::make_shared<Sprite>();
    menu.SetButtons({&own});
    // Own answers to cursor 1. Moving to 0 must take the highlight away again, and as its image
    // has no sprite of its own, nullptr is shown.
    for (const int cursor : {1, 0}) {
        Count(cursor);
        menu.UpdateGame(screen);
        EXPECT_EQ(own.Get<Image>()->Shown(), cursor == 1 ? own.Button->HighlightedSprite : nullptr);
    }
    menu.CanvasGroup = menu.GetObject().Add<CanvasGroup>();
    // Nothing has opened the screen in this test, so Enabled says no and the group lets go of
    // raycasts.
    menu.UpdateIInteractive(screen);
    EXPECT_FALSE(menu.CanvasGroup->BlocksRaycasts);
}

TEST_F(MenuTest, ScrollsBackToItsTop) {
    menu.ScrollRect = &Make<ScrollView>("View", *ui);
    // Content of 500 in a view of 100 leaves 400 units to scroll; it starts halfway, at 0.5, and 1
    // stands for the top.
    menu.ScrollRect->GetObject().SizeDelta = {100, 100};
    menu.ScrollRect->Content = &Make<Image>("Content", menu.ScrollRect->GetObject()).GetObject();
    menu.ScrollRect->Content->SizeDelta = {100, 500};
    EXPECT_EQ(menu.ScrollRect->VerticalPosition(), 0.5f);
    menu.MoveTop();
    EXPECT_EQ(menu.ScrollRect->VerticalPosition(), 1);
}

TEST_F(ViewControlsTest, TheLibrarysHelpSwitchesControlsOff) {
    const ForNow restored(nullptr, VyxTransparentButton::ShowCollisionBase, false);
    auto& area = *MakeButton("Area", *ui).GetObject().Add<TestArea>();
    auto& group = Make<TestGroup>("Group", *ui);
    group.canvasGroup = group.GetObject().Add<CanvasGroup>();
    group.ViewContents = group.GetObject().Add<ViewContents>();
    area.ShowCollision();
    // Usable means open and without help. The last row repeats the first, to show that controls
    // come back after being switched off.
    const struct {
        bool open, help, usable;
    } cases[] = {{true, false, true}, {true, true, false}, {false, false, false}, {true, false, true}};
    for (const auto& c : cases) {
        Open(c.open);
        screen.PndScriptManager.HelpFlashOpen = c.help;
        // Called directly, the area is updated even after an earlier row made its object inactive,
        // and so it can switch itself on again.
        area.UpdateIInteractive(screen);
        area.UpdateGame(screen);
        group.UpdateIInteractive(screen);
        EXPECT_EQ(area.Button->Interactable, c.usable);
        EXPECT_EQ(area.GetObject().IsActive(), c.usable);
        EXPECT_EQ(group.canvasGroup->Interactable, c.usable);
        EXPECT_EQ(group.ViewContents->IsShow(), c.usable);
    }
    EXPECT_EQ(area.Get<Image>()->Color.a, 0.5f);
}

TEST_F(ViewControlsTest, ButtonsOnTheScreenPressThePad) {
    // Finds the component type by name, runs its OnClick as a routine and returns the pad word;
    // TakePad also clears it, so each click is read alone.
    const auto clicked = [&](const char* type) {
        const auto button = Object::Create(type, ui)->Add(*Type::Find(type));
        button->StartRoutine(CallByName(*button, "OnClick"));
        return TakePad();
    };
    EXPECT_EQ(clicked("Kettei"), Bit(Keys::SpPadKeyidxButton1));
    EXPECT_EQ(clicked("PushCancel"), Bit(Keys::SpPadKeyidxButton3));
    EXPECT_EQ(clicked("PushSquare"), Bit(Keys::SpPadKeyidxButton4));
    EXPECT_EQ(clicked("AskButton"), Bit(Keys::SpPadKeyidxButton4));

    const std::pair<TrialVyxGuiButton*, Keys::SpPadKeyIndex> held[] = {
        {&Make<GironSlow>("Slow", *ui), Keys::SpPadKeyidxButtonR},
        {&Make<Concentrate>("Concentrate", *ui), Keys::SpPadKeyidxButtonR},
        {&Make<GironFast>("Fast", *ui), Keys::SpPadKeyidxButton3}};
    for (const auto& [button, key] : held) {
        button->TouchArea = button->GetObject().Add<TouchArea>();
        // The pad is cleared after each reading, so the second true shows that a held button
        // presses again at the next update, and false that letting go stops it.
        for (const bool pushing : {true, true, false}) {
            button->TouchArea->Pushing = pushing;
            button->UpdateGame(screen);
            EXPECT_EQ(TakePad(), pushing ? Bit(key) : 0);
        }
    }
}

TEST_F(ViewControlsTest, PartsShowTheirValueOfTheFrame) {
    auto& caption = Make<TestCaption>("Caption", *ui);
    caption.Text = caption.GetObject().Add<Text>();
    auto& ask = Make<AskButton>("Ask", *ui);
    ask.Image = ask.GetObject().Add<Image>();
    ask.QuestionOn = std::make_shared<Sprite>();
    auto& counter = Make<TestCounter>("Counter", *ui);
    auto& digits = *(counter.ImageNumber = &Make<ImageNumber>("Digits", *ui));
    digits.Images = {&Make<Image>("Units", *ui)};
    for (int i = 0; i < 10; ++i) digits.NumberImages.push_back(std::make_shared<Sprite>());
    const auto update = [&] {
        for (const auto& part : ui->GetAll<IGameUpdate>(true)) part->UpdateGame(screen);
    };

    Open(true);
    Count(7);
    screen.CasinoWindow.Text.Codes = Msg::CodesOf("灯台");
    update();
    EXPECT_EQ(caption.Text->Content, "灯台");
    EXPECT_EQ(ask.Image->Shown(), ask.QuestionOn);
    EXPECT_EQ(digits.Images[0]->Sprite, digits.NumberImages[7]);
    // -3 is shown as the digit 0, not as 3.
    Count(-3);
    update();
    EXPECT_EQ(digits.Images[0]->Sprite, digits.NumberImages[0]);

    // An empty frame is closed and has no codes: the caption keeps its last text, while the
    // question loses its sprite and the digits are hidden.
    screen = {};
    update();
    EXPECT_EQ(caption.Text->Content, "灯台");
    EXPECT_EQ(ask.Image->Shown(), nullptr);
    EXPECT_FALSE(digits.GetObject().IsActive());
}

TEST_F(ViewControlsTest, APartOffersTheBackButtonWhileItsScreenAllowsIt) {
    GameViewState state;
    auto& drawer = Make<TestDrawer>("Drawer", *ui);
    drawer.Init(state);
    drawer.updateBackButton(screen);
    // The override is set even while the screen is closed, with an empty action in it; once open,
    // the value can be called and runs the drawer's own action.
    EXPECT_TRUE(state.State.ShowBackButton.Overrided);
    EXPECT_FALSE(state.State.ShowBackButton.Value);
    Open(true);
    drawer.updateBackButton(screen);
    state.State.ShowBackButton.Value();
    EXPECT_EQ(drawer.closed, 1);
}

TEST_F(ViewControlsTest, AToggleTellsWhichWayItWent) {
    auto& behaviour = Make<TestSwitch>("Switch", *ui);
    behaviour.Toggle = behaviour.GetObject().Add<Toggle>();
    // The bool is dropped: OnValueChanged() takes no argument, so the behaviour has to find out
    // the direction for itself.
    behaviour.Toggle->OnValueChanged.Add(&behaviour, [&](bool) { behaviour.OnValueChanged(); });
    behaviour.Toggle->OnConfirm();
    behaviour.Toggle->OnConfirm();
    EXPECT_EQ(behaviour.heard, "on off ");
}

}  // namespace
