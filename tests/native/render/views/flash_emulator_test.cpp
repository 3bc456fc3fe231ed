// Which states the story library's labels make a part of a view play.
#include "native/render/unused/flash_parts.h"

#include "tests/ui/views/view_fixture.h"

namespace {

// All of them follow the casino's window.
template <class TBase>
class OfWindow : public TBase {
    // Points into the frame it was given, so the result is good for no longer than that frame.
    const Msg::FlashAnim* getFlash(const Msg::UpdateFrame& frame) const override {
        return &frame.CasinoWindow.FlashAnim;
    }
};
class WindowFlash : public OfWindow<GalleryFlash> {};
class ChoiceFlash : public OfWindow<ListItemFlash> {
    // The selected id arrives in the same message as the label, so a test can change one and keep
    // the other.
    int getSelectedId(const Msg::UpdateFrame& frame) const override { return frame.CasinoWindow.FlashAnim.Id; }
};
class LoadedFlash : public OfWindow<SaibanFlash> {
    // Loading counts as done as soon as the window has an active mode.
    bool isLoadEnd(const Msg::UpdateFrame& frame) const override { return frame.CasinoWindow.IsActive(); }
};

using Modes = Msg::CasinoWindow::Types;
// Turns modes into animations: entering Run calls In and leaving it calls Out, while process
// counts the updates spent in Run. The other modes play nothing.
class ShutterFlash : public FlashEmulatorOld<Modes::Mode> {
public:
    int framesOpen = 0;

private:
    Modes::Mode getMode(const Msg::UpdateFrame& mes) override { return mes.CasinoWindow.Mode; }
    void enterMode(Modes::Mode next, const Msg::UpdateFrame&) override {
        if (next == Modes::EStatusRun) In();
    }
    void process(Modes::Mode now, const Msg::UpdateFrame&) override { framesOpen += now == Modes::EStatusRun; }
    void exitMode(Modes::Mode old, const Msg::UpdateFrame&) override {
        if (old == Modes::EStatusRun) Out();
    }
};

// Names the library class itself as the base and passes over OfWindow, which has no description of
// its own.
DESCRIBE(WindowFlash) { c.Base<GalleryFlash>(); }
DESCRIBE(ChoiceFlash) { c.Base<ListItemFlash>(); }
DESCRIBE(LoadedFlash) { c.Base<SaibanFlash>(); }
DESCRIBE(ShutterFlash) { c.Base<Component>(); }

class FlashEmulatorTest : public ViewFixture {
protected:
    // Gives the part four states and notes the name of a state when its animation ends. The order
    // matters to tests that pick a state by index: 2 is fl_out.
    template <class T>
    T& MakeFlash(const std::string& name) {
        T& flash = Make<T>(name, *ui);
        flash.UIPlayable = flash.GetObject().template Add<UIPlayable>();
        for (const char* state : {"fl_in", "fl_wait", "fl_out", "fl_off_wait"}) {
            flash.UIPlayable->states.push_back({.name = state});
            flash.UIPlayable->states.back().onAnimationEnd.Add(nullptr, [this, state] { played.push_back(state); });
        }
        return flash;
    }
    // Sends the labels one update at a time and empties the record, so the next call reports its
    // own plays alone. The last label stays in the screen message.
    Lines PlayedFor(IGameUpdate& flash, const Lines& labels) {
        for (const std::string& label : labels) {
            screen.CasinoWindow.FlashAnim.Label = label;
            flash.UpdateGame(screen);
        }
        return std::exchange(played, {});
    }

    Lines played;
};

TEST_F(FlashEmulatorTest, PlaysALabelOnceForEachChange) {
    auto& flash = MakeFlash<WindowFlash>("Window");
    flash.NotOutputMissingLabelWarning = true;
    // The second fl_in is no change. The empty label does not make the part forget fl_wait, so
    // that is not played again either. Without chopping, fl_in_2 is as unknown as "unknown".
    EXPECT_EQ(PlayedFor(flash, {"fl_in", "fl_in", "fl_wait", "", "fl_wait", "unknown", "fl_in_2"}),
              (Lines{"fl_in", "fl_wait"}));
    flash.chopNumber_ = true;
    // What is chopped is an underscore with digits after it, so fl_out_ and fl_out2 match no
    // state. Both fl_in_1 and fl_in_20 become fl_in, and the second is therefore no change.
    EXPECT_EQ(PlayedFor(flash, {"fl_out_", "fl_out2", "12", "fl_in_1", "fl_in_20"}), Lines{"fl_in"});
    flash.GetObject().SetActive(false);
    EXPECT_EQ(PlayedFor(flash, {"fl_out"}), Lines{});
    // A label that came while the object was off is not remembered, and the one that is kept has
    // lost its number.
    EXPECT_EQ(flash.CurrentLabel(), "fl_in");
}

TEST_F(FlashEmulatorTest, TellsOfWhatItCantPlay) {
    auto& flash = MakeFlash<WindowFlash>("Window");
    Lines errors;
    const Log::Sink former = Log::SetSink([&](Log::Level, std::string_view line) { errors.emplace_back(line); });
    PlayedFor(flash, {"fl_jump"});
    flash.UIPlayable->states.clear();
    PlayedFor(flash, {"fl_in"});
    // The sink writes to a local list, so the former one has to be back before this test ends.
    Log::SetSink(former);
    EXPECT_EQ(errors, (Lines{"[Window] missing label: fl_jump", "[Window] not registered state"}));
}

TEST_F(FlashEmulatorTest, AGalleryItemPlaysUntilTheStateThatIsBoundEnds) {
    auto& flash = MakeFlash<WindowFlash>("Window");
    // State 2 is fl_out. The end of fl_in has no such binding, so it must leave isPlaying as it
    // is.
    flash.UIPlayable->states[2].onAnimationEnd.Bindings = {{&flash, "OnFinished", {}}};
    flash.isPlaying = true;
    PlayedFor(flash, {"fl_in"});
    EXPECT_TRUE(flash.isPlaying);
    PlayedFor(flash, {"fl_out"});
    EXPECT_FALSE(flash.isPlaying);
}

TEST_F(FlashEmulatorTest, OnlyTheSelectedItemPlaysTheLabel) {
    auto& third = MakeFlash<ChoiceFlash>("Item:3");
    // The number at the end of this name is chopped too, which is why fl_off_wait is what plays.
    third.UnSelectedState = "fl_off_wait_1";
    EXPECT_EQ(PlayedFor(third, {"fl_in_3"}), Lines{"fl_off_wait"});
    // Ids count from zero and object names from one: Item:3 is the item with id 2.
    screen.CasinoWindow.FlashAnim.Id = 2;
    EXPECT_EQ(PlayedFor(third, {"fl_in_3"}), Lines{"fl_in"});
}

TEST_F(FlashEmulatorTest, AScreenThatLoadsPlaysNothingYet) {
    auto& flash = MakeFlash<LoadedFlash>("Trial");
    EXPECT_EQ(PlayedFor(flash, {"fl_in"}), Lines{});
    screen.CasinoWindow.Mode = Modes::EStatusRun;
    // The same label as before still plays, so the one refused during loading was not taken as
    // already played.
    EXPECT_EQ(PlayedFor(flash, {"fl_in"}), Lines{"fl_in"});
}

TEST_F(FlashEmulatorTest, TheOlderOneComesAndGoesWithItsModes) {
    auto& shutter = MakeFlash<ShutterFlash>("Shutter");
    for (const auto mode : {Modes::EStatusReady, Modes::EStatusRun, Modes::EStatusRun, Modes::EStatusEnd}) {
        screen.CasinoWindow.Mode = mode;
        shutter.UpdateGame(screen);
    }
    EXPECT_EQ(played, (Lines{"fl_in", "fl_out"}));
    // Both updates in Run count, the one that enters it included; the second Run enters nothing
    // and so plays no second fl_in.
    EXPECT_EQ(shutter.framesOpen, 2);
}

}  // namespace
