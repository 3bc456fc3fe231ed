// Which of the casino's screens the views show, and what touches do on them.
#include "native/render/views/casino_views.h"

#include "engine/services/random.h"
#include "input/touch_area.h"
#include "tests/ui/views/view_fixture.h"

namespace {

using Title = Msg::CasinoTitle::Types;
using Odds = Msg::CasinoOdds::Types;
using Result = Msg::CasinoResult::Types;

// Drives the casino's title, odds and result views with hand-written frames and checks what they
// show, which layers they add and which pad keys they press. A test makes a view below the app
// browser's holder, sets modes for the three games in the shared screen message and calls
// UpdateView. It then reads the view's state, or takes the keys that the update put on the pad.
// The views also read static switches and a static touch area, so those must be set before the
// update that should see them.
class CasinoViewsTest : public ViewFixture {
protected:
    template <class T>
    T& MakeView() {
        // The object starts switched off and gets its Contents child before the view is added, so
        // the view finds it there from the start.
        Object& object = *Object::Create("View", AppBrowser::Instance->ViewHolder, false);
        Object::Create("Contents", &object);
        return *object.Add<T>();
    }
    // Asks whether the state holds anything for the back button, not what it holds.
    static bool OffersBack(IGameView& view) { return view.GetState().State.ShowBackButton.Value != nullptr; }
};

TEST_F(CasinoViewsTest, TheFirstGameWithAnActiveScreenIsShown) {
    auto& view = MakeView<CasinoOddsView>();
    // The games are asked in the order of the columns. In the second row the first game has ended,
    // so the second one's Start wins over the third one's Ready. In the last row none is active,
    // and the view reports Non although two games say End.
    const struct {
        Odds::Mode first, second, third, shown;
        bool back;
    } cases[] = {
        {Odds::EStatusReady, Odds::EStatusStart, Odds::EStatusStart, Odds::EStatusReady, false},
        {Odds::EStatusEnd, Odds::EStatusStart, Odds::EStatusReady, Odds::EStatusStart, true},
        {Odds::EStatusNon, Odds::EStatusNon, Odds::EStatusLoadStart, Odds::EStatusLoadStart, false},
        {Odds::EStatusEnd, Odds::EStatusNon, Odds::EStatusEnd, Odds::EStatusNon, false},
    };
    // Cancel is allowed in all rows, so a missing back button comes from the mode: of the modes
    // shown here, Start alone offers it.
    screen.ControlPad.Cancel = true;
    for (const auto& c : cases) {
        SCOPED_TRACE(EnumName(c.shown));
        screen.SakeNoTukamidori.CasinoOdds.Mode = c.first;
        screen.SelmarRun.CasinoOdds.Mode = c.second;
        screen.Monolith.CasinoOdds.Mode = c.third;
        view.UpdateView(screen);
        EXPECT_EQ(view.GetMode(), c.shown);
        EXPECT_EQ(view.GetState().Active, c.shown != Odds::EStatusNon);
        EXPECT_EQ(OffersBack(view), c.back);
    }
}

TEST_F(CasinoViewsTest, AnActiveViewIsALayerOfTheFurniture) {
    auto& title = MakeView<CasinoTitleView>();
    // This view sees no active result, so it must be absent from the list below.
    MakeView<CasinoResultView>().UpdateView(screen);
    screen.SelmarRun.CasinoTitle.Mode = Title::EStatusWait;
    title.UpdateView(screen);
    Lines names;
    for (const auto& layer : AppBrowser::Instance->GetStateList()) names.push_back(layer.Name);
    EXPECT_EQ(names, (Lines{"Native", "CasinoTitleView", "Page", "Modal", "TopLevel"}));
    EXPECT_EQ(AppBrowser::Instance->GetStateList()[1].State.ShowCurtain, Mergeable<bool>(true));
}

TEST_F(CasinoViewsTest, HoldingHurriesTheResultAndATapEndsIt) {
    auto& view = MakeView<CasinoResultView>();
    const auto area = IGameView::touchArea_ = &Make<TouchArea>("Area", *ui);
    const struct {
        Result::Mode mode;
        bool onHold, onTap;
    } cases[] = {{Result::EStatusAnimeWait, true, false},
                 {Result::EStatusCoinPlusWait, false, false},
                 {Result::EStatusWait, false, true}};
    // Compares the whole pad, so any further key would fail it as well as a missing one.
    const auto confirms = [&](bool holds, bool taps) {
        area->Pushing = holds;
        area->Taped = taps;
        view.UpdateView(screen);
        return TakePad() == Bit(Keys::SpPadKeyidxButton2);
    };
    screen.ControlPad.Cancel = true;
    for (const auto& c : cases) {
        SCOPED_TRACE(EnumName(c.mode));
        screen.Monolith.CasinoResult.Mode = c.mode;
        EXPECT_EQ(confirms(true, false), c.onHold);
        EXPECT_EQ(confirms(false, true), c.onTap);
        EXPECT_FALSE(OffersBack(view));
    }
}

TEST_F(CasinoViewsTest, TheTitleConfirmsByItselfOnlyForUnattendedRuns) {
    auto& view = MakeView<CasinoTitleView>();
    screen.Monolith.CasinoTitle.Mode = Title::EStatusWait;
    const auto pressesInAHundred = [&] {
        int presses = 0;
        for (int i = 0; i < 100; ++i) {
            view.UpdateView(screen);
            presses += TakePad() != 0;
        }
        return presses;
    };
    EXPECT_EQ(pressesInAHundred(), 0);
    const ForNow unattended(nullptr, CasinoTitleView::IsDebugCasino, true);
    // A fixed seed makes the count repeatable. About half of the updates should press, and 30 to
    // 70 of 100 are accepted.
    Random::SetSeed(1);
    EXPECT_NEAR(pressesInAHundred(), 50, 20);
}

TEST_F(CasinoViewsTest, LoggingThatIsSwitchedOnOutlastsARest) {
    auto& view = MakeView<CasinoTitleView>();
    Lines said;
    const ForNow listening(nullptr, DebugLog::ShowPassing, [&](const std::string& line) { said.push_back(line); });
    const ForNow restored(nullptr, CasinoTitleView::LogEnabled, false);
    view.EnableLogging();
    // No game is active yet, so this update must neither log a line nor switch the logging off
    // again.
    view.UpdateView(screen);
    screen.Monolith.CasinoTitle.Mode = Title::EStatusWait;
    view.UpdateView(screen);
    EXPECT_EQ(said, Lines{"View: activate. mode: EStatusWait"});
    // The flag belongs to one view class; switching on the title's leaves that of the odds alone.
    EXPECT_FALSE(CasinoOddsView::LogEnabled);
}

}  // namespace
