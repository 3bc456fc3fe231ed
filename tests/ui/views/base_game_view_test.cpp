// How a view follows a screen of the story library.
#include "ui/views/base_game_view.h"

#include "tests/ui/ui_fixture.h"

namespace {

using Modes = Msg::Tansaku::Types::Mode;

// Writes a letter for each call that the view passes down, so that the tests can see what reaches
// the contents and in which order. TestView does the same for its own hooks, and Show feeds both
// by handing the view a message directly.
class Control : public KinetorEx, public IInteractive, public IGameUpdate, public IRequester {
public:
    void UpdateIInteractive(const Msg::UpdateFrame&) override { did += 'i'; }
    void UpdateGame(const Msg::UpdateFrame&) override { did += 'g'; }
    void ClearRequest() override { did += 'c'; }

    // Static, so it carries over from test to test; whoever compares it has to empty it first.
    static inline std::string did;
};

// Active in all modes but 0.
class TestView : public BaseGameView<Modes> {
public:
    using BaseGameView::hideBackButton;
    using BaseGameView::hideCurtain;
    using BaseGameView::sendRequest;
    std::string did;

protected:
    Modes getMode(const Msg::UpdateFrame& mes) override { return mes.Tansaku.Mode; }
    // Runs before the mode is handled and decides whether the view is active for this message.
    void beforeProcess(const Msg::UpdateFrame& mes) override { gameViewState_.Active = mes.Tansaku.Mode != 0; }
    void enterMode(Modes next, const Msg::UpdateFrame&) override { did += fmt::format("+{} ", static_cast<int>(next)); }
    void exitMode(Modes old, const Msg::UpdateFrame&) override { did += fmt::format("-{} ", static_cast<int>(old)); }
    void onActive(const Msg::UpdateFrame&) override { did += "active "; }
    void process(Modes mode, const Msg::UpdateFrame&) override { did += fmt::format("{} ", static_cast<int>(mode)); }
};

DESCRIBE(Control) { c.Base<Component>(); }
DESCRIBE(TestView) {
    c.Base<Component>();
    c.Field("ViewContents", &TestView::ViewContents);
}

class BaseGameViewTest : public UiFixture {
protected:
    // The library is in that mode.
    void Show(int mode, bool cancel = false) {
        // A fresh message each time: what one call sets, such as Cancel, does not stick to the
        // next.
        Msg::UpdateFrame frame;
        frame.Tansaku.Mode = static_cast<Modes>(mode);
        frame.ControlPad.Cancel = cancel;
        view->UpdateView(frame);
    }

    Object& object = *Object::Create("TestView(Clone)", ui.Get(), false);
    const Ref<Object> contents = &Make<Control>("Contents", object).GetObject();
    // Declared after contents, so the child already exists when the view is added.
    const Ref<TestView> view = object.Add<TestView>();
};

TEST_F(BaseGameViewTest, EntersAndLeavesModes) {
    Control::did = "";
    Show(0);
    Show(2);  // it was never active itself, so it wakes now
    object.SetActive(true);
    Show(2, true);
    // The first call leaves no trace, being inactive and without a change of mode. Mode 2 is
    // entered again once the view is active, and after that each update is processed once.
    EXPECT_EQ(view->did, "-0 +2 active +2 2 2 ");
    // Two active updates, each passed on as interaction first and game second.
    EXPECT_EQ(Control::did, "igig");
    EXPECT_TRUE(contents->ActiveSelf());
    EXPECT_EQ(view->GetState().State.ShowMenuButton, Mergeable<bool>(false));
    EXPECT_TRUE(view->GetState().State.ShowBackButton.Value);
    Show(2);
    // Without Cancel the view still has its say about the back button, but now says no. Not
    // overriding would leave the question open.
    EXPECT_TRUE(view->GetState().State.ShowBackButton.Overrided);
    EXPECT_FALSE(view->GetState().State.ShowBackButton.Value);

    view->sendRequest(std::make_shared<Msg::UpdateFrame>());
    // The third update adds "ig"; the request then clears the contents at once, without waiting
    // for the next update.
    EXPECT_EQ(Control::did, "igigigc");
    Show(0);
    EXPECT_FALSE(contents->ActiveSelf());
    EXPECT_EQ(view->did, "-0 +2 active +2 2 2 2 -2 +0 ");
}

TEST_F(BaseGameViewTest, MayTakeBackItsWordOnTheFurniture) {
    Show(1, true);
    view->hideBackButton();
    view->hideCurtain();
    // Hiding the back button withdraws the override, while hiding the curtain keeps one with the
    // value false.
    EXPECT_FALSE(view->GetState().State.ShowBackButton.Overrided) << "other layers decide";
    EXPECT_EQ(view->GetState().State.ShowCurtain, Mergeable<bool>(false));
}

TEST_F(BaseGameViewTest, FadesWhatItShows) {
    auto& fader = *contents->Add<ViewContents>();
    fader.CanvasGroup = contents->Add<CanvasGroup>();
    view->ViewContents = &fader;
    object.SetActive(true);
    Show(1);
    // Contents that have just been switched on start out clear, so they do not flash up before the
    // fade.
    EXPECT_EQ(fader.CanvasGroup->Alpha, 0);
    Pass(0.5f);
    EXPECT_EQ(fader.CanvasGroup->Alpha, 1);
    EXPECT_TRUE(fader.CanvasGroup->BlocksRaycasts);

    Show(0);
    Frames(2);
    Show(1);  // back before it is gone
    // Long enough for the abandoned fade-out to have ended, which must no longer switch the
    // contents off.
    Pass(1);
    EXPECT_TRUE(contents->ActiveSelf());
    EXPECT_EQ(fader.CanvasGroup->Alpha, 1);

    Show(0);
    // With a fader the contents stay active until they have faded out; without one they go at
    // once.
    EXPECT_TRUE(contents->ActiveSelf());
    Pass(1);
    EXPECT_FALSE(contents->ActiveSelf());
}

}  // namespace
