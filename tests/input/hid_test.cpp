// The gamepad as the game reads it, through the mapping file.
#include "input/hid.h"

#include <gtest/gtest.h>

#include <fstream>

#include "core/json.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"
#include "input/unused/arrow_updators.h"
#include "tests/temp_folder.h"

// Injects buttons, axes and keys, and reads through Hid what a HidController makes of them. The
// mapping comes from two folders made for each test: the player's, empty at first, and the shipped
// one with a copy of the real file. A test arranges these files before Start, which creates the
// controller and runs its first frame; after that, an injected input counts from the next Frame
// on. Errors that are logged meanwhile are counted in errors.
class HidTest : public testing::Test {
protected:
    void SetUp() override {
        Paths::SetPersistent(folder / "data");
        Paths::SetShipped(folder / "shipped");
        for (const char* name : {"data", "shipped"}) std::filesystem::create_directory(folder / name);
        std::filesystem::copy(sample, folder / "shipped");
        formerSink = Log::SetSink([this](Log::Level level, std::string_view) { errors += level == Log::Level::Error; });
    }
    // The sink refers to this fixture, so the former one must be back before the fixture is
    // destroyed.
    void TearDown() override {
        World::Clear();
        Log::SetSink(formerSink);
    }

    // Changes to the mapping files belong before this call. A test that needs another mapping
    // clears the world first, because a second controller gives way to a living one.
    HidController& Start() {
        auto& controller = *Object::Create("Hid")->Add<HidController>();
        World::Frame();
        return controller;
    }
    void Store(const std::string& text) { std::ofstream(folder / "data" / "HidMapping.json") << text; }
    static void Frame() { World::Frame(); }

    // Initialized with the fixture, before SetUp points Paths elsewhere, and so it still names the
    // real shipped file.
    const std::filesystem::path sample = Paths::Shipped() / "HidMapping.json";
    TempFolder folder;
    Log::Sink formerSink;
    int errors = 0;
};

TEST_F(HidTest, TheShippedMappingCoversEveryInput) {
    std::ifstream file(sample);
    const auto mapping = FromJson<HidMappingData>(std::string(std::istreambuf_iterator<char>(file), {}));
    Start();
    using enum PadNameEnum;
    for (int name = int(LeftAxisUp); name <= int(ButtonStart); ++name) {
        const auto& input = mapping[PadNameEnum(name)];
        SCOPED_TRACE(EnumName(PadNameEnum(name)));
        // Both kinds are injected under the same name, so the loop needn't know whether the
        // mapping chose an axis or a button.
        Input::InjectAxis(input.Name, input.Value);
        Input::InjectButton(input.Name, true);
        Frame();
        const auto points = [&](const HidInputData::DATA_AXIS& axis, PadNameEnum up) {
            // The four directions follow each other in the enum as up, left, right, down: two
            // after LeftAxisUp gives index 2, the right. The at() throws if a name falls outside
            // its group of four.
            return std::array{axis.Up(), axis.Left(), axis.Right(), axis.Down()}.at(size_t(name - int(up)));
        };
        const bool isClick = name == int(LeftAxisButton) || name == int(RightAxisButton);
        // The ranges are tested from the highest down, so each name falls into the first group
        // whose start it reaches. The two stick clicks are taken out beforehand, as they are held
        // like buttons.
        EXPECT_TRUE(name >= int(ButtonRight) || isClick ? Hid::Hold(PadNameEnum(name))
                    : name >= int(RightAxisUp)          ? points(Hid::RightStick(), RightAxisUp)
                    : name >= int(LeftPadUp)            ? points(Hid::Pad(), LeftPadUp)
                                                        : points(Hid::LeftStick(), LeftAxisUp));
        // Released again, so that the next name is tested alone.
        Input::InjectAxis(input.Name, 0);
        Input::InjectButton(input.Name, false);
        Frame();
    }
}

// A damaged file of the player's is kept and told of; the shipped mapping serves meanwhile.
TEST_F(HidTest, ADamagedMappingNeverStopsTheGamepad) {
    // With isRead, the file must be accepted without an error and stay where it is, even if some
    // of its entries are unusable. Otherwise one error is logged, the file gets the ending
    // ".damaged" and the shipped mapping steps in. B01 is ButtonRight either way, so the same
    // check shows that the pad works in each case.
    const struct {
        const char* what;
        const char* text;
        bool isRead;
    } cases[] = {
        {"cut off", R"({"Version": 2017)", false},
        {"empty", "", false},
        {"a list", "[]", false},
        {"texts for numbers", R"({"Version": 1, "AxisCenterValue": ["a"]})", false},
        {"short lists", R"({"Version": 1, "AxisMaxValue": [1], "ButtonRight": "B01"})", true},
        {"numbers beyond the lists", R"({"Version": 1, "ButtonRight": "B01", "ButtonL": "A77", "ButtonR": "B99",
                                         "LeftAxisUp": "A16", "LeftAxisDown": "A16", "ButtonZl": "Axis", "ButtonZr": "A"})",
         true},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        errors = 0;
        Store(c.text);
        Start();
        Input::InjectButton("B01", true);
        Frame();
        EXPECT_TRUE(Hid::Hold(PadNameEnum::ButtonRight));
        EXPECT_FALSE(Hid::Hold(PadNameEnum::ButtonL) || Hid::LeftStick().IsAxis());
        EXPECT_EQ(errors, c.isRead ? 0 : 1);
        EXPECT_TRUE(
            std::filesystem::exists(folder / "data" / (c.isRead ? "HidMapping.json" : "HidMapping.json.damaged")));
        // The controller has to go before the next Start, and B01 has to be up again before the
        // next case presses it.
        World::Clear();
        Input::Reset();
    }
}

// Each case writes a complete mapping and appends its change, then puts value on axis 2 and reads
// the left stick. 0.4 is not yet a direction and 0.6 is, but AxisY tells both. Calibrated to a
// lower limit of -0.5, the value -0.5 is the full way down, -1; a boost of 3 makes 3 out of 1,
// beyond the usual range.
TEST_F(HidTest, AnAxisIsReadAsTheFileSays) {
    const struct {
        const char* what;
        std::string change;  // to a stick that is up at the upper end of axis 2
        float value, y;
        bool up, down;
    } cases[] = {
        {"below half", "", 0.4f, 0.4f, false, false},
        {"above half", "", 0.6f, 0.6f, true, false},
        {"the other side", "", -0.6f, -0.6f, false, true},
        {"reversed", R"(, "LeftAxisUpValue": -1, "LeftAxisDownValue": 1)", 0.6f, -0.6f, false, true},
        {"boosted", R"(, "BoostLeftAxisUpDown": 3)", 1, 3, true, false},
        {"calibrated", R"(, "AxisMinValue": [0, 0, -0.5])", -0.5f, -1, false, true},
        {"without limits", R"(, "AxisMaxValue": [], "AxisMinValue": [])", -0.7f, -0.7f, false, true},
        {"only one direction, by its other side", R"(, "LeftAxisUpValue": -1, "LeftAxisDown": "")", -1, 1, true, false},
        {"by buttons", R"(, "LeftAxisUp": "B11", "LeftAxisDown": "B12", "LeftAxisDownValue": 1)", 0, -1, false, true},
        {"by two triggers", R"(, "LeftAxisUp": "A05", "LeftAxisDown": "A06")", 0, 1, true, false},
    };
    // Both are held through all the cases, but only the last two map them to the left stick, where
    // they act while axis 2 rests at 0.
    Input::InjectButton("B12", true);
    Input::InjectAxis("A05", 1);
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        // The last of equal members counts.
        Store(R"({"Version": 1, "AxisMaxValue": [0, 0, 1], "AxisMinValue": [0, 0, -1], "BoostLeftAxisUpDown": 1,
                  "LeftAxisUp": "A02", "LeftAxisDown": "A02", "LeftAxisUpValue": 1, "LeftAxisDownValue": -1)" +
              c.change + "}");
        Start();
        Input::InjectAxis("A02", c.value);
        Frame();
        EXPECT_FLOAT_EQ(Hid::LeftStick().AxisY(), c.y);
        EXPECT_EQ(Hid::LeftStick().Up(), c.up);
        EXPECT_EQ(Hid::LeftStick().Down(), c.down);
        World::Clear();
    }
    EXPECT_EQ(errors, 0);
}

TEST_F(HidTest, WithoutAnyMappingTheKeyboardMovesTheSticks) {
    // The player's folder has no file in this test either, so no mapping is found at all.
    std::filesystem::remove(folder / "shipped" / "HidMapping.json");
    Start();
    Input::InjectKey(Key::J, true);
    Input::InjectKey(Key::Up, true);
    Input::InjectKey(Key::Return, true);
    Frame();
    EXPECT_EQ(Hid::LeftStick().X(), -1);
    EXPECT_EQ(Hid::Pad().Y(), 1);
    EXPECT_FALSE(Hid::Hold(PadNameEnum::ButtonRight));
    // While Space is held, J and the Up key move the right stick instead, and the left stick and
    // the pad fall back to rest.
    Input::InjectKey(Key::Space, true);
    Frame();
    EXPECT_EQ(Hid::RightStick().X(), -1);
    EXPECT_EQ(Hid::RightStick().Y(), 1);
    EXPECT_FALSE(Hid::LeftStick().IsAxis() || Hid::Pad().IsAxis());
}

TEST_F(HidTest, APressIsSeenOnceAndCanBeUsedUp) {
    Start();
    using enum PadNameEnum;
    Input::InjectButton("B01", true);
    Frame();
    EXPECT_TRUE(Hid::Enter());
    EXPECT_TRUE(Hid::Enter()) << "by everybody in the frame";
    // Uses the press up for the rest of the frame. In the next frame the button is merely held,
    // which is no new press, so Enter stays false while Hold is true.
    HidController::ClearButtonPushed();
    EXPECT_FALSE(Hid::Enter());
    Frame();
    EXPECT_FALSE(Hid::Enter());
    EXPECT_TRUE(Hid::Hold(ButtonRight));

    Input::InjectButton("B00", true);
    Input::InjectButton("B01", false);
    Frame();
    // Enabled is looked at when a press is asked for: the press of B00 isn't lost, and Cancel
    // finds it in the same frame once Enabled is back.
    Hid::Enabled = false;
    EXPECT_FALSE(Hid::Cancel());
    EXPECT_TRUE(Hid::Dash()) << "holding goes on while presses are off";
    Hid::Enabled = true;
    EXPECT_TRUE(Hid::Cancel());
    // B00 is still down from before, and this is what keeps Attack from answering although its
    // press is new.
    Input::InjectButton("B01", true);
    Frame();
    EXPECT_FALSE(Hid::Attack()) << "not while cancel is held";
    EXPECT_TRUE(Hid::PassTurn());
    EXPECT_TRUE(Hid::Enter());

    Input::InjectAxis("A02", 1);
    Frame();
    EXPECT_FALSE(Hid::Down(LeftAxisUp) || Hid::Hold(LeftAxisUp)) << "directions are read from the records";
    EXPECT_TRUE(Hid::AnyHold());
    EXPECT_TRUE(Hid::LeftStick().Y() != 0 && Hid::LeftStick().PushedAxis());
    // Nothing is injected in between: the stick is still out, but PushedAxis holds only for the
    // frame in which it got there.
    Frame();
    EXPECT_TRUE(Hid::LeftStick().Y() != 0 && !Hid::LeftStick().PushedAxis());
}

TEST_F(HidTest, ADiagonalIsReleasedWithoutASingleDirection) {
    Start();
    // Changes one button, runs a frame and returns two ways: first the steadied Arrow, then
    // RawArrow.
    const auto frame = [](const char* button, bool down) {
        Input::InjectButton(button, down);
        World::Frame();
        const auto arrow = std::pair(Hid::Arrow().X(), Hid::Arrow().Y());
        return std::pair(arrow, std::pair(Hid::RawArrow().X(), Hid::RawArrow().Y()));
    };
    using Way = std::pair<int, int>;
    EXPECT_EQ(frame("B11", true), std::pair(Way(0, 1), Way(0, 1)));
    EXPECT_EQ(frame("B14", true), std::pair(Way(1, 1), Way(1, 1)));
    // With up released, the raw arrow already points right, while Arrow rests for one frame. A
    // player who lets go of both buttons a frame apart thus gets no step to the side.
    EXPECT_EQ(frame("B11", false), std::pair(Way(0, 0), Way(1, 0))) << "for one frame";
    // B11 is up already; the call only runs another frame, after which Arrow follows the raw
    // value.
    EXPECT_EQ(frame("B11", false), std::pair(Way(1, 0), Way(1, 0)));
    // The stick points left with -1 while B14 still points right with 1, and the sum is 0.
    Input::InjectAxis("A01", -1);
    EXPECT_EQ(frame("B11", false), std::pair(Way(0, 0), Way(0, 0))) << "stick and pad against each other";
}

TEST_F(HidTest, ASecondControllerGivesWay) {
    auto& first = Start();
    const Ref<HidController> second = Object::Create("Other")->Add<HidController>();
    // No frame is needed: right after Add the Ref is already empty, and Instance still names the
    // first.
    EXPECT_FALSE(second);
    EXPECT_EQ(HidController::Instance, &first);
}

TEST(HidMapping, MeasuresAnAxisByItsLimits) {
    HidMappingData mapping;
    mapping.AxisMaxValue[2] = 0.5f;
    mapping.AxisMinValue[2] = -0.25f;
    // The value is divided by the limit on its side: 0.25 / 0.5 = 0.5, and -0.25 / -0.25 = 1. The
    // result is thus positive when the axis goes the way that the last argument asks for.
    EXPECT_EQ(mapping.GetAxisData("A02", 0.25f, 1), 0.5f);
    EXPECT_EQ(mapping.GetAxisData("A02", -0.25f, -1), 1);
    // An axis whose limits were not set, a number too high and a name without a number all give 0
    // and do not fail.
    for (const char* unmeasured : {"A03", "A16", "Axis"}) EXPECT_EQ(mapping.GetAxisData(unmeasured, 1, 1), 0);
}

TEST_F(HidTest, DirectionsAreSnappedAndSteadied) {
    Time::UseVirtualClock(0.0625);
    // Runs a frame before each update, because the pad's updator counts frames and not calls.
    const auto next = [](auto& updator, Vector2 axis) {
        Frame();
        updator.Update(axis.x, axis.y);
        return updator.Pos;
    };
    ArrowStickUpdator stick;
    // 0.6 is too weak for a step. 0.7 on both axes is a clean diagonal, and (0.98, -0.17) lies
    // only about 10 degrees below the right, so it snaps to the right.
    EXPECT_EQ(next(stick, {0.6f, 0}), Vector2(0));
    EXPECT_EQ(next(stick, {0.7f, 0.7f}), Vector2(1, 1));
    EXPECT_EQ(next(stick, {0.98f, -0.17f}), Vector2(1, 0));

    ArrowPadUpdator pad;
    EXPECT_EQ(next(pad, {1, 1}), Vector2(1, 1));
    // The change from the diagonal to the right is believed only in its fourth frame. If the
    // additional Update counted too, the fourth would come at the end of the second round and the
    // third round would fail.
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(next(pad, {1, 0}), Vector2(1, 1));
        pad.Update(1, 0);  // a frame counts once
    }
    EXPECT_EQ(next(pad, {1, 0}), Vector2(1, 0));
}
