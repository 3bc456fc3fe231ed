// Lists and small widgets, used as a player would.
#include "engine/draw/text.h"
#include "engine/ui/layout.h"
#include "input/hid.h"
#include "tests/ui/ui_fixture.h"
#include "ui/dialogs/in_game_message_modals.h"
#include "ui/pages/ui_loading.h"
#include "ui/unused/scrolling_text.h"
#include "ui/unused/simple_hover_item.h"
#include "ui/unused/simple_ui_component_controller.h"
#include "ui/views/view_window.h"
#include "ui/widgets/image_number.h"
#include "ui/widgets/qav_button.h"
#include "ui/widgets/scroll_list_behaviour.h"
#include "ui/widgets/simple_list_item_selecter.h"
#include "ui/widgets/simple_scroll_controller.h"

namespace {

class WidgetTest : public UiFixture {
protected:
    // The platform is static and one test below ends on Android, so it is set back to a gamepad
    // platform before each test.
    WidgetTest() { GameSetting::CurrentPlatformCache = RunPlatform::WindowsPlayer; }

    // A view of 100 by 600 units onto a list that hangs from its upper edge.
    ScrollView& MakeList(float height) {
        ScrollView& view = Make<ScrollView>("View", *ui);
        view.GetObject().SizeDelta = {100, 600};
        Object& list = *Object::Create("List", &view.GetObject());
        list.IsRect = true;
        // Hung by its upper edge, the list has AnchoredPosition.y as the distance scrolled: 0 at
        // the top, height - 600 at the end.
        list.AnchorMin = list.AnchorMax = {0.5f, 1};
        list.Pivot = {0.5f, 1};
        list.SizeDelta = {100, height};
        view.Content = &list;
        view.Scrollbar = &Make<Scrollbar>("Bar", *ui);
        return view;
    }
};

// ---- the gamepad scrolls

class ScrollTest : public WidgetTest {
protected:
    ScrollTest() { Hid::LeftStick().SetAxis({0, 0}); }  // another test may have left it pushed

    SimpleScrollController& MakeController() {
        // 2600 less the view's 600 leaves 2000 units, so 0.01 on the scrollbar is 20 units.
        ScrollView& view = MakeList(2600);
        auto& controller = *view.GetObject().Add<SimpleScrollController>();
        controller.SGPC = view.GetObject().Add<SimpleGamePadCatcher>();
        controller.scrollRect = &view;
        controller.scrollbar = view.Scrollbar;
        return controller;
    }
    static void Hold(float y, float seconds) {
        Hid::LeftStick().SetAxis({0, y});
        Pass(seconds);
        Hid::LeftStick().SetAxis({0, 0});
        Frames(2);
    }
};

TEST_F(ScrollTest, ByStepsAndPages) {
    auto& controller = MakeController();
    Frames(2);
    controller.Init();
    Pass(0.25f);
    const auto value = [&] { return controller.scrollbar->Value(); };
    const auto pad = [&](Vector2 direction) { controller.SGPC->LPadAxis_ButtonAction(direction); };
    pad({0, -1});
    Pass(2);
    EXPECT_NEAR(value(), 0.98f, 0.001f);
    // Sideways is a page of 0.072, here from 0.98 to 0.908, and it takes effect at once, without a
    // frame between.
    pad({1, 0});
    EXPECT_NEAR(value(), 0.908f, 0.001f);
    // Two pages back would lead to 0.908 + 0.144 = 1.052; the bar stops at 1, and the second that
    // follows shows no earlier move pulling it away.
    pad({-1, 0});
    pad({-1, 0});
    EXPECT_EQ(value(), 1);
    Pass(1);
    EXPECT_EQ(value(), 1);

    // What the pointer does meanwhile stays.
    pad({0, -1});
    Pass(2);
    // Plays the part of the pointer: the step has reached its target by now, and the controller
    // must not drag the bar back there a second later.
    controller.scrollbar->SetValue(0.4f);
    Pass(1);
    EXPECT_NEAR(value(), 0.4f, 0.001f);
}

TEST_F(ScrollTest, SmoothlyWithAStick) {
    auto& controller = MakeController();
    Frames(2);
    controller.Init();
    Hold(1, 0.25f);
    EXPECT_EQ(controller.scrollbar->Value(), 1);
    Hold(-1, 0.5f);
    const float reached = controller.scrollbar->Value();
    // Half a second at 1250 units a second is 625 of the 2000, so the bar should be near 0.6875,
    // give or take 0.1.
    EXPECT_NEAR(reached, 1 - 0.5f * 1250 / 2000, 0.1f);
    Pass(1);
    EXPECT_EQ(controller.scrollbar->Value(), reached);
    // The controller must leave the view's own motion alone: within half a second the list has to
    // run more than 0.03, or 60 units.
    controller.scrollRect->Velocity = {0, 500};  // flung by a finger
    Pass(0.5f);
    EXPECT_LT(controller.scrollbar->Value(), reached - 0.03f);
}

TEST_F(ScrollTest, AlongALadder) {
    auto& controller = MakeController();
    controller.UseStepLerp = true;
    controller.PerUpOrDownButtonMoveValue = 0.25f;
    Frames(2);
    controller.Init();
    EXPECT_EQ(controller.StepLerpData, (std::vector<float>{1, 0.75f, 0.5f, 0.25f, 0}));
    const auto pad = [&](Vector2 direction) {
        controller.SGPC->LPadAxis_ButtonAction(direction);
        Pass(3);
        return controller.scrollbar->Value();
    };
    EXPECT_NEAR(pad({0, -1}), 0.75f, 0.001f);
    // A sideways press goes past the rungs between, straight to the end: right to 0 and left to 1.
    EXPECT_NEAR(pad({1, 0}), 0, 0.001f);
    // 0.55 lies between the rungs 0.5 and 0.75. The next step up starts from where the bar is and
    // reaches 0.75, not 0.25, which would follow from the last rung, 0.
    controller.scrollbar->SetValue(0.55f);  // dragged
    EXPECT_NEAR(pad({0, 1}), 0.75f, 0.001f);
    EXPECT_NEAR(pad({-1, 0}), 1, 0.001f);

    controller.SetLerpSteps({1, 0.9f, 0});
    EXPECT_NEAR(pad({0, -1}), 0.9f, 0.001f);

    controller.PerUpOrDownButtonMoveValue = 0;
    controller.ResetDefauleScrollValue();  // no ladder without steps, and no end to wait for
}

// ---- the selected item stays in view

TEST_F(WidgetTest, TheSelectedItemIsBroughtIntoView) {
    ScrollView& view = MakeList(2000);
    // Makes a row of 100 units at y, measured from the list's upper edge, and fills in the
    // references its selecter needs before the row is selected.
    const auto item = [&](float y) -> SimpleListItemSelecter& {
        Object& row = *Object::Create("Row", view.Content.Get());
        row.IsRect = true;
        row.AnchorMin = row.AnchorMax = {0.5f, 1};
        row.AnchoredPosition = {0, y};
        row.SizeDelta = {100, 100};
        auto& selecter = *row.Add<SimpleListItemSelecter>();
        selecter.Self = &row;
        selecter.Viewport = &view.GetObject();
        selecter.Container = view.Content;
        selecter.Scrollbar = view.Scrollbar;
        return selecter;
    };
    // At 550 the row at 950 stands 400 below the view's upper edge. The same place for the other
    // two would need the list at -350 and 1550, past its ends, so it stops at 0 and at 2000 - 600
    // = 1400.
    const struct { float item, list; } cases[] = {{-950, 550}, {-50, 0}, {-1950, 1400}};
    Frames(1);
    for (const auto& c : cases) {
        SCOPED_TRACE(c.item);
        EventSystem::Instance->Select(&item(c.item).GetObject());
        Pass(0.5f);
        EXPECT_NEAR(view.Content->AnchoredPosition.y, c.list, 0.01f);
    }
    item(-950).SetScrollToCurrentPosition();
    EXPECT_EQ(view.Content->AnchoredPosition.y, 550);
}

class Rows : public Component, public ScrollListBehaviour::IScrollListOwner {
public:
    int Made = 0;
    Ref<Object> CreateItem(const ScrollListBehaviour::ScrollItem& item) override {
        ++Made;
        // The item's data is a std::any and must hold a std::string, else any_cast throws. The row
        // takes it as its name, which NamesBelow then reads.
        Object& row = *Object::Create(std::any_cast<std::string>(item.Data), nullptr, false);
        row.IsRect = true;
        return &row;
    }
    void DeleteItem(const ScrollListBehaviour::ScrollItem& item) override { DestroyNow(item.Obj.Get()); }
};
DESCRIBE(Rows) { c.Base<Component>(); }

TEST_F(WidgetTest, ALongListHasRowsOnlyWhereItIsSeen) {
    ScrollView& view = MakeList(0);
    // Inactive while the list gets its owner and view, so that it starts with its references in
    // place.
    view.GetObject().SetActive(false);
    auto& list = *view.GetObject().Add<ScrollListBehaviour>();
    auto& rows = *view.GetObject().Add<Rows>();
    list.Owner = &view.GetObject();
    list.ScrollRect = &view;
    list.EmptyText = Object::Create("Empty", ui.Get());
    view.GetObject().SetActive(true);
    Frames(1);
    EXPECT_TRUE(list.EmptyText->IsActive());
    EXPECT_EQ(view.Content->SizeDelta.y, 600);

    list.SetItems(Lines{"a", "b", "c", "d", "e", "f"});
    Frames(1);
    EXPECT_FALSE(list.EmptyText->IsActive());
    // Six rows of 200 units each; the view of 600 then holds a, b and c.
    EXPECT_EQ(view.Content->SizeDelta.y, 1200);
    EXPECT_EQ(NamesBelow(*view.Content), (Lines{"a", "b", "c"}));
    // The view now spans 250 to 850: a ends at 200 and goes, b is cut at the top and e, from 800
    // on, at the bottom. Two new rows make 3 + 2 = 5.
    view.Content->AnchoredPosition.y = 250;
    Frames(1);
    EXPECT_EQ(NamesBelow(*view.Content), (Lines{"b", "c", "d", "e"}));
    EXPECT_EQ(rows.Made, 5);  // b and c have stayed
    EXPECT_EQ(list.Items()[3].Obj->AnchoredPosition, Vector2(0, -700));

    list.ColumnNum = 2;
    list.ColumnMargin = 10;
    // With two columns item 3 is the second in the second row: 1 * 200 + 100 = 300 down, and 310
    // across, of which 10 are the margin.
    EXPECT_EQ(list.GetItemPosition(3), Vector2(310, -300));
    list.SetItems(Lines{});
    Frames(1);
    EXPECT_EQ(NamesBelow(*view.Content), Lines{});
}

// ---- looks of buttons

TEST_F(WidgetTest, NoLookInterruptsAChosenButton) {
    auto& manager = Make<SimpleHoverItemManager>("Buttons", *ui);
    std::vector<Ref<UIPlayable>> looks;
    for (int i = 0; i < 2; ++i) {
        auto& button = Make<Button>("Button", manager.GetObject());
        auto& playable = *button.GetObject().Add<UIPlayable>();
        // Of the three looks only fl_ok has a clip, of half a second; it is the one that must play
        // to its end.
        playable.states = {{.name = "fl_wait"}, {.name = "fl_wait_on"}, {.name = "fl_ok", .animation = ClipOf(0.5f)}};
        looks.push_back(&playable);
        manager.HoverItemTargets.push_back(&button.GetObject());
    }
    Frames(1);
    const auto select = [&](int i) { EventSystem::Instance->Select(&looks[static_cast<size_t>(i)]->GetObject()); };
    select(0);
    EXPECT_TRUE(looks[0]->IsCurrent("fl_wait_on"));
    looks[0]->Play("fl_ok");
    // While fl_ok plays, moving the selection neither cuts it off nor lights the second button;
    // after the clip the first falls to fl_wait, as it is no longer selected.
    select(1);
    EXPECT_TRUE(looks[0]->IsCurrent("fl_ok"));
    EXPECT_EQ(looks[1]->currentState(), nullptr);
    Pass(1);
    EXPECT_TRUE(looks[0]->IsCurrent("fl_wait"));
    select(0);
    EXPECT_TRUE(looks[0]->IsCurrent("fl_wait_on"));
}

TEST_F(WidgetTest, ASwipeIsNoClick) {
    auto& button = Make<QavButton>("Button", *ui);
    int clicks = 0;
    button.OnClick.Add(nullptr, [&] { ++clicks; });
    const Pointer pointer;
    // The mouse goes out to farthest and comes back to 0 before the release, so the button has to
    // judge by the greatest distance and not by where the press ends.
    const auto press = [&](float farthest) {
        Input::InjectMouse({500, 500});
        Input::InjectMouseButton(0, true);
        Frames(1);
        button.OnPointerDown(pointer);
        for (const float x : {farthest, 0.0f}) {
            Input::InjectMouse({500 + x, 500});
            Frames(1);
        }
        Input::InjectMouseButton(0, false);
        button.OnPointerUp(pointer);
        button.OnPointerClick(pointer);
        Frames(1);
    };
    press(90);
    EXPECT_EQ(clicks, 1);
    press(110);
    EXPECT_EQ(clicks, 1);
    press(0);
    EXPECT_EQ(clicks, 2);
}

TEST_F(WidgetTest, ScreensShowTheControlsOfTheirMode) {
    for (const bool touch : {false, true}) {
        SCOPED_TRACE(touch ? "touch" : "gamepad");
        GameSetting::CurrentPlatformCache = touch ? RunPlatform::Android : RunPlatform::WindowsPlayer;
        Object& screen = *Object::Create("Screen", ui.Get(), false);
        auto& modes = *screen.Add<SimpleUIComponentController>();
        auto& button = Make<Button>("Button", screen);
        auto& keys = Make<Image>("Keys", screen);
        auto& rows = Make<GridLayout>("Rows", screen);
        int clicks = 0;
        button.OnClick.Add(nullptr, [&] { ++clicks; });
        button.HighlightedColor = Color::Black();
        // The listeners in ButtonClickEvents work on the gamepad only: there the raised click
        // counts although the button is switched off, and on touch it does not although the button
        // is on.
        modes.ConsoleGroup = {.UiObj = {&keys.GetObject()}, .ButtonClickEvents = {&button}, .ListItemHeight = 80};
        modes.MobileGroup = {.Buttons = {&button}, .ListItemHeight = 120};
        modes.HighlightAnimate = {&button};
        modes.GridLayoutElement = &rows;
        screen.SetActive(true);
        button.OnClick.Raise();
        EXPECT_EQ(clicks, touch ? 0 : 1);
        EXPECT_EQ(keys.GetObject().IsActive(), !touch);
        EXPECT_EQ(GameSetting::IsConsolePlatform(), !touch);
        EXPECT_EQ(button.IsSwitchedOn(), touch);
        EXPECT_EQ(button.HighlightedColor, touch ? Color::White() : Color::Black());
        EXPECT_EQ(rows.CellSize, Vector2(100, touch ? 120 : 80));
    }
}

// ---- small ones

TEST_F(WidgetTest, NumbersInPictures) {
    auto& number = Make<ImageNumber>("Number", *ui);
    for (int i = 0; i < 10; ++i) {
        number.NumberImages.push_back(std::make_shared<Sprite>());
        number.NumberImages.back()->Name = std::to_string(i);
    }
    for (int i = 0; i < 3; ++i) number.Images.push_back(&Make<Image>("Place", *ui));
    // Three places keep the last three digits, so 9051 becomes "051". Hidden noughts are the
    // leading ones: 100 keeps both of its own, and 0 still shows one.
    const struct {
        int number;
        bool hideZero;
        const char* shown;
    } cases[] = {{7, true, "7"}, {7, false, "007"}, {9051, false, "051"}, {0, true, "0"}, {100, true, "100"}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.number);
        number.HideZero = c.hideZero;
        number.SetNumber(c.number);
        std::string shown;
        // SetNumber switches the images off, while SetImageNumberAll hides their objects, so the
        // two are read in different ways.
        for (const auto& place : number.Images) shown += place->IsSwitchedOn() ? place->Sprite->Name : "";
        EXPECT_EQ(shown, c.shown);
    }

    number.SetImageNumberAll(500);  // the units first; of noughts only they are shown
    std::string shown;
    for (const auto& place : number.Images) shown += place->GetObject().IsActive() ? place->Sprite->Name : "-";
    EXPECT_EQ(shown, "0-5");
}

TEST_F(WidgetTest, LoadingShowsWholePercents) {
    auto& loading = Make<UiLoading>("Loading", *ui);
    loading.CanvasGroup = loading.GetObject().Add<CanvasGroup>();
    loading.Bar = &Make<Image>("Bar", loading.GetObject());
    loading.Progress = &Make<Text>("Progress", loading.GetObject());
    // 99.9 is cut to 99, not rounded up to 100; 7 of 5 stops at 100; and 0 of 0 gives 0 instead of
    // a division by zero.
    const struct {
        float progress, complete;
        const char* shown;
    } cases[] = {{999, 1000, "99%"}, {7, 5, "100%"}, {0, 0, "0%"}};
    for (const auto& c : cases) {
        UiLoading::FillBar(c.progress, c.complete);
        EXPECT_EQ(loading.Progress->Content, c.shown);
    }
}

TEST_F(WidgetTest, TextsToPageThrough) {
    AddTemplate<InGameImageMessageModal>([](InGameImageMessageModal& modal) {
        modal.SGPC = modal.GetObject().Add<SimpleGamePadCatcher>();
        modal.Message = &Make<Text>("Message", modal.GetObject());
        modal.NextButton = &Make<Button>("NextButton", modal.GetObject());
        modal.Img = &Make<Image>("Img", modal.GetObject());
        modal.ImagePack = {{"Shop_JP", std::make_shared<Sprite>()}};
    });
    auto option = std::make_shared<InGameImageMessageModalOption>();
    option->MessageList = Lines{"one", "two"};
    option->SpriteName = "ShopTutorial";
    const auto done = Browser::ShowModal<int>("InGameImageMessageModal", option);
    const auto modal = Browser::Instance->PageTop->GetInChildren<InGameImageMessageModal>();
    EXPECT_EQ(modal->Message->Content, "one");
    EXPECT_EQ(modal->Img->Sprite, modal->ImagePack[0].sprite);
    modal->SGPC->Enter_ButtonDownAction();
    EXPECT_EQ(modal->Message->Content, "two");
    EXPECT_FALSE(done.IsSettled());
    // Back on the last page ends the modal with 1; turning the page before that left the result
    // open.
    modal->OnBackBtnClick();
    EXPECT_EQ(*done.Value(), 1);

    // With nothing to show the modal settles in the call itself, so Value() can be read straight
    // away.
    option->MessageList = Lines{};
    EXPECT_EQ(*Browser::ShowModal<int>("InGameImageMessageModal", option).Value(), 1);
    const auto single = Browser::ShowModal<int>("InGameImageMessageModal?Message=hello");
    EXPECT_EQ(Browser::Instance->PageTop->Children().back()->Get<InGameImageMessageModal>()->Message->Content, "hello");
}

}  // namespace
