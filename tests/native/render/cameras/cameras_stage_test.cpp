// The library's cameras, the effects over them, and captures.
#include "core/outbox.h"
#include "engine/draw/screen.h"
#include "native/render/cameras/camera_capture_manager.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/cameras/camera_post_effect.h"
#include "tests/native/render/story_stage.h"
#include "ui/pages/app_browser.h"
#include "ui/pages/curtains.h"

namespace {

using Effect = Msg::PostEffectFilter::Types::PostEffectFilterInfo;

// Colours are read as three digits from 0 to 9 for red, green and blue, so white is 999. This one
// is what a point shows where nothing of the stage is drawn.
const std::string night = "112";

// Neither the manager nor the number is checked, so a stage must be up and the number must be one
// that Camera3D holds.
Camera& CameraNumber(size_t number) { return *CameraManager::Instance->Camera3D[number]; }

class Cameras : public StoryStage {};

TEST_F(Cameras, ASplitViewShowsEachCameraInItsWindow) {
    // Red is asked first, so white would also pass for red. The bare stage has no part above 0.5
    // and reads as nothing.
    const auto seen = [this](int x, int y) -> std::string {
        const Color color = PixelAt(x, y);
        return color.r > 0.5f ? "red" : color.b > 0.5f ? "blue" : "nothing";
    };
    Show("split");
    EXPECT_EQ(seen(480, 400), "red");
    EXPECT_EQ(seen(480, 700), "nothing");
    EXPECT_EQ(seen(1440, 700), "blue");
    EXPECT_EQ(seen(1440, 400), "nothing");
    // With a straight border, the point at 900 would be judged like the one at 910. Here the
    // higher point lies outside and the lower one inside.
    EXPECT_EQ(seen(910, 800), "blue") << "the window slants";
    EXPECT_EQ(seen(900, 600), "nothing");

    auto whole = Recorded<Msg::CameraList>("split");
    // A first corner at -960 is what ends the split. The red of camera 0 then moves to the middle,
    // and the blue of camera 1 is gone.
    whole.Camera[0].Screen0X = -960;
    Show(whole);
    EXPECT_EQ(seen(960, 400), "red");
    EXPECT_EQ(seen(480, 400), "nothing");
    EXPECT_EQ(seen(1440, 700), "nothing");
}

TEST_F(Cameras, SomeEntriesMoveNoCamera) {
    using Entry = Msg::CameraList::Types::CameraInfo;
    const struct {
        const char* what;
        size_t entry;
        void (*change)(Entry&);
        bool moves;
    } cases[] = {
        {"camera 0, though not enabled", 0, [](Entry& e) { e.Enable = false; }, true},
        {"camera 0 at x = 0", 0, [](Entry& e) { e.PositionX = 0; }, false},
        {"another type", 0, [](Entry& e) { e.CamType = 1; }, false},
        {"camera 1", 1, [](Entry&) {}, true},
        {"camera 1, not enabled", 1, [](Entry& e) { e.Enable = false; }, false},
        {"an unknown number", 1, [](Entry& e) { e.CamNo = 3; }, false},
        {"in the window of camera 0", 1,
         [](Entry& e) { e.Display0X = e.Display2X = -960, e.Display1X = 200, e.Display3X = -200; }, false},
    };
    // Kept outside the loop so that each case sends a height not sent before. A camera left over
    // from an earlier case therefore cannot pass for one that has moved.
    float height = 0;
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        auto list = Recorded<Msg::CameraList>("split");
        list.Camera[c.entry].PositionY = ++height;
        c.change(list.Camera[c.entry]);
        Show(list);
        // The camera is looked up by the position of its entry, not by CamNo. For the unknown
        // number 3 it is thus camera 1 that must have stayed where it was.
        EXPECT_EQ(CameraNumber(c.entry).GetObject().Position.y == height, c.moves);
    }
}

TEST_F(Cameras, ATrialLeavesOutACameraWithoutPriorityUnlessTheViewIsSplit) {
    // Camera 1 is off just when three things meet: a trial, a whole view and a priority of exactly
    // -1. The other rows change one of them at a time, and -2 shows that not every negative
    // priority counts.
    const struct {
        bool isTrial, isSplit;
        int priority;
        bool isOn;
    } cases[] = {{true, false, -1, false},
                 {true, true, -1, true},
                 {true, false, -2, true},
                 {true, false, 0, true},
                 {false, false, -1, true}};
    for (const auto& c : cases) {
        Msg::UpdateFrame frame;
        if (c.isTrial) frame.PndScriptManager.Mode = Msg::PndScriptManager::Types::PndScriptSaiban;
        // A frame is sent in each case, also outside a trial, because the mode of the case before
        // would otherwise still hold.
        AppBrowser::Instance->CurtainManager->UpdateGame(frame);
        auto list = Recorded<Msg::CameraList>("split");
        if (!c.isSplit) list.Camera[0].Screen0X = -960;
        list.Camera[1].Priority = c.priority;
        Show(list);
        EXPECT_EQ(CameraNumber(1).GetObject().IsActive(), c.isOn) << "case " << &c - cases;
    }
}

TEST_F(Cameras, FollowTheWindowsShapeWithoutANewList) {
    Show("nothing");
    // Remembered before the first change, since the other tests read their points at fixed places
    // in a window of the usual size.
    const Vector2 size = Screen::Size();
    const Camera& flat = *CameraManager::Instance->Camera2D;
    Screen::SetWindowSize(720, 540);
    // No list is shown between the change of size and the checks, so passing frames alone must
    // bring the cameras into shape.
    Pass(3);
    // The point is on the left edge of the canvas at half its height of 10.8. In a window of 4 to
    // 3 that edge must fall on the window's own, at x = 0.
    EXPECT_NEAR(flat.WorldToScreen({0, 5.4f, 0}).x, 0, 3) << "the canvas is as wide as a tall window";
    EXPECT_FLOAT_EQ(CameraNumber(0).FieldOfView, 48 * 0.8f);
    Screen::SetWindowSize(1200, 540);
    Pass(3);
    EXPECT_NEAR(flat.WorldToScreen({0, 10.8f, 0}).y, 540, 0.1) << "and as high as a wide one";
    EXPECT_FLOAT_EQ(CameraNumber(0).FieldOfView, 48 * 0.625f);
    // The checks above are EXPECT and not ASSERT, so this line is reached even when one of them
    // fails.
    Screen::SetWindowSize(static_cast<int>(size.x), static_cast<int>(size.y));
}

// The board has its squares on the layer of the stories' backgrounds.
TEST_F(Cameras, TheStageAndTheRestOfTheGameDoNotSeeEachOther) {
    // Made outside the stage at first. Its triangle reaches 50 units along both axes, large enough
    // to cover the middle of the picture if a camera of the stage saw it.
    const auto square = Object::Create("Square");
    square->Layer = 10;
    Mesh& mesh = square->Add<MeshRenderer>()->OwnMesh();
    mesh.Positions = {{0, 0, 0}, {0, 50, 0}, {50, 0, 0}};
    mesh.Parts = {{.Indices = {0, 1, 2}}};
    Pass(1);
    EXPECT_EQ(ColorAt(960, 540), night);
    // Nothing but the parent changes here, and the same triangle turns from unseen to white.
    // Belonging to the stage is therefore what decides, not the layer alone.
    square->SetParent(&CameraManager::Instance->GetObject());
    Pass(1);
    EXPECT_EQ(ColorAt(960, 540), "999");

    // Now the other way round: the stage's cameras are switched off, and a camera outside must not
    // see the square, which is still a child of the stage.
    NativeCameraController::OffCameraList();
    const auto other = Object::Create("Other");
    other->Position = {5, 5, -5};
    other->Add<Camera>()->Clear = Camera::Clears::Depth;
    Pass(1);
    EXPECT_EQ(ColorAt(960, 540), night);
    // The cameras are switched on again and both objects destroyed at once, so that nothing of
    // this reaches the next test.
    NativeCameraController::OnCameraList();
    DestroyNow(other.Get());
    DestroyNow(square.Get());
}

// ---- effects

class Effects : public StoryStage {
protected:
    void SetUp() override {
        StoryStage::SetUp();
        // The tests need two things from this picture: a white background that ends at x = 1700,
        // and a sprite in front of it at the left, which the effects leave alone.
        Show(Recorded<Msg::SpriteList>("filters"));
    }

    static Effect Running(std::uint64_t id, Msg::PostProcessCommand command, std::vector<int> i, std::vector<float> f) {
        Effect effect;
        effect.Id = id;
        // State 1 marks an effect as running. Ended differs from this by leaving the state at its
        // default.
        effect.State = 1;
        effect.Command = command;
        effect.I = std::move(i);
        effect.F = std::move(f);
        return effect;
    }
    static Effect Ended(std::uint64_t id) {
        Effect effect;
        effect.Id = id;
        return effect;
    }
    static Effect Tint(std::uint64_t id, int mode) {
        // The mode is the one whole number. The first four of the ten others are the colour and
        // its strength.
        return Running(id, Msg::PostProcessColorFilter, {mode}, {1, 0.55f, 0.22f, 1, 0, 0, 0, 0, 1, 1});
    }
    static Effect Fill(std::uint64_t id, std::vector<float> color) {
        return Running(id, Msg::PostProcessFill, {}, std::move(color));
    }

    // A list tells of changes and is not the full set: an effect that it does not name goes on
    // running.
    void Send(std::vector<Effect> effects) {
        Msg::PostEffectFilter list;
        list.Filters = std::move(effects);
        Show(list);
    }
    // The point lies right of the sprite in front and left of the end of the white, so it shows
    // the background with its effects.
    std::string Background() { return ColorAt(1200, 540); }
};

TEST_F(Effects, ChangeWhatLiesBehindTheSpritesUntilTheyAreEnded) {
    Effect ofAnotherCamera = Fill(1, {0, 0, 1, 1});
    ofAnotherCamera.CameraNo = 1;
    // The colours follow from white. Tint mode 0 multiplies: 0.55 and 0.22 of 9 give 5 and 2,
    // hence 952. At strength 0.55 red takes 0.55 from green and blue, which leaves 0.45, hence
    // 944. Mode 4 gives the reverse of the tint, 047. Mode 9 and an effect of camera 1 change
    // nothing here.
    const std::pair<Effect, const char*> cases[] = {
        {Tint(1, 0), "952"},
        {Running(1, Msg::PostProcessColorFilter, {0}, {1, 0, 0, 0.55f, 0, 0, 0, 0, 1, 1}), "944"},
        {Running(1, Msg::PostProcessColorFilter, {0}, {1, 0, 0, 1, 0, 0, 1, 1, 1, 1}), "909"},
        {Tint(1, 4), "047"},
        {Tint(1, 5), "000"},
        {Tint(1, 9), "999"},
        {Running(1, Msg::PostProcessBlendColorFilter, {1}, {1, 0, 0, 1}), "099"},
        {Running(1, Msg::PostProcessBlendColorFilter, {2}, {0, 1, 0, 1}), "909"},
        {Fill(1, {0, 0, 1, 1}), "009"},
        {ofAnotherCamera, "999"},
        {Running(1, Msg::PostProcessFxaa, {}, {}), "999"},
    };
    for (const auto& [effect, color] : cases) {
        SCOPED_TRACE(color);
        Send({effect});
        // An empty list must not end the effect, so the colour is read after it and not before.
        Send({});
        EXPECT_EQ(Background(), color);
        // This point is on the sprite in front, which stays white whatever is done behind it.
        EXPECT_EQ(ColorAt(300, 540), "999");
        // All cases but their endings share the number 1, so the effect has to be gone before the
        // next case begins.
        Send({Ended(1)});
        EXPECT_EQ(Background(), "999");
    }
}

TEST_F(Effects, ATintThatIsSentAgainTakesThePlaceOfTheOldOne) {
    // Tints that piled up would multiply: after two, green would be 0.55 * 0.55 of 9, about 3, and
    // not 5. One ending must then suffice for the three sendings.
    for (int times = 0; times < 3; ++times) Send({Tint(7, 0)});
    EXPECT_EQ(Background(), "952");
    Send({Ended(7)});
    EXPECT_EQ(Background(), "999");
}

TEST_F(Effects, PassesKeepTheOrderInWhichTheyBegan) {
    // The numbers are out of order on purpose. If passes ran by number, 9 would be last and the
    // picture green; blue shows that 7, begun last, is drawn last.
    Send({Fill(5, {1, 0, 0, 1}), Fill(9, {0, 1, 0, 1}), Fill(7, {0, 0, 1, 1})});
    // An effect sent again takes its new colour but keeps its place, so the yellow stays covered
    // until 7 and 9 are ended.
    Send({Fill(5, {1, 1, 0, 1})});
    EXPECT_EQ(Background(), "009");
    Send({Ended(7), Ended(9)});
    EXPECT_EQ(Background(), "990");
}

TEST_F(Effects, TheBlurSmearsOutwardsAndTheNoiseShiftsItsBand) {
    EXPECT_EQ(ColorAt(1730, 540), night);
    // The point is 30 to the right of the white. The blur carries some of it there, and the wide
    // tolerance leaves open how much.
    Send({Running(1, Msg::PostProcessRadialBlur, {3, 0, 0}, std::vector<float>(10))});
    EXPECT_NEAR(PixelAt(1730, 540).r, 0.7, 0.2);

    Send({Ended(1), Running(2, Msg::PostProcessFastNoize, {}, {0.1f, 0, 0.5f, 0, 0, 0})});
    // Looks at 40 points, ten rows apart, in a column that is dark without an effect. White there
    // means that the row was shifted.
    const auto litRows = [this](int from) {
        int lit = 0;
        for (int y = from; y < from + 400; y += 10) lit += ColorAt(1730, y) == "999";
        return lit;
    };
    EXPECT_EQ(litRows(0), 0);
    EXPECT_GT(litRows(600), 5);
}

TEST_F(Effects, AShortEntryOrTooManyEndTheList) {
    // The box filter has fewer numbers than it needs. The tint before it stays in force, while the
    // fill after it never begins, or the background would be 009.
    Send({Tint(1, 0), Running(2, Msg::PostProcessAnmBoxFilter, {}, std::vector<float>(8)), Fill(3, {0, 0, 1, 1})});
    EXPECT_EQ(TakeErrors().size(), 1U);
    EXPECT_EQ(Background(), "952");

    std::vector<Effect> many;
    for (std::uint64_t id = 0; id < 5000; ++id) many.push_back(Running(id, Msg::PostProcessFxaa, {}, {}));
    Send(many);
    EXPECT_EQ(TakeErrors().size(), 1U);
    // The bound shows that the list was cut off long before its 5000 entries, not just reported.
    EXPECT_LT(CameraManager::Instance->CameraPostEffect()->PostEffectMaterialList.size(), 100U);
}

TEST_F(Effects, UnknownKindsCostOneWarningAndTheListGoesOn) {
    std::vector<Effect> list(1000, Running(1, Msg::PostProcessNone, {}, {}));
    list.push_back(Fill(2, {0, 0, 1, 1}));
    int lines = 0;
    // Counts the lines that are not mere information. The sink refers to a local variable, so the
    // old one is put back before the test returns.
    const auto sink = Log::SetSink([&](Log::Level level, std::string_view) { lines += level != Log::Level::Info; });
    Send(list);
    Log::SetSink(sink);
    EXPECT_EQ(lines, 1);
    EXPECT_EQ(Background(), "009");
}

// ---- captures

class Captures : public Effects {
protected:
    void SetUp() override {
        Effects::SetUp();
        // The carrier is exchanged after the base has set up. Letters other than capture responses
        // are dropped here, not passed on to the old carrier.
        carrier = std::exchange(Outbox::Carrier, [this](Outbox::Letter letter) {
            if (letter->GetClass().name.ends_with("CaptureResponse")) answers.push_back(letter);
        });
    }
    void TearDown() override {
        // The carrier holds a pointer to this fixture, so it has to be replaced before the fixture
        // goes.
        Outbox::Carrier = carrier;
        Effects::TearDown();
    }

    // Shares of its size, from the lower left.
    static Color In(const std::shared_ptr<Texture>& texture, float x, float y) {
        return ReadPixel(*texture, static_cast<int>(x * texture->Size().x), static_cast<int>(y * texture->Size().y));
    }

    std::vector<Outbox::Letter> answers;
    decltype(Outbox::Carrier) carrier;
};

TEST_F(Captures, AreTakenWithoutADisplayAndLastUntilTheOneAfterTheNext) {
    const CameraCaptureManager& captures = *CameraCaptureManager::Instance;
    Msg::ScreenCaptureRequest request;
    request.CaptureType = 4;
    // The blend takes green and blue from the white background and leaves red. The sprite in front
    // stays white, so the two can be told apart.
    Send({Running(1, Msg::PostProcessBlendColorFilter, {1}, {0, 1, 1, 1})});
    Show(request);
    // An ASSERT, because the next line reads the second answer and must not run without it.
    ASSERT_EQ(answers.size(), 2U);
    EXPECT_EQ(dynamic_cast<const Msg::ScreenCaptureResponse&>(*answers[1]).CaptureType, 4);
    // Held across the second capture, which has to go into another texture. If it drew into this
    // one, the last check would find white and not red.
    const auto first = captures.CaptureTex3D;
    const Color red{1, 0, 0, 1};
    EXPECT_EQ(In(first, 0.1f, 0.5f), red) << "without the sprite in front";
    EXPECT_EQ(In(captures.CaptureTex2D, 0.1f, 0.5f), Color::White());
    EXPECT_EQ(In(captures.CaptureTex2D, 0.6f, 0.5f), red);

    Send({Ended(1)});
    Show(request);
    EXPECT_EQ(In(captures.CaptureTex3D, 0.1f, 0.5f), Color::White());
    EXPECT_EQ(In(first, 0.1f, 0.5f), red);
}

TEST_F(Captures, OfOneCameraAreKeptByKindAndTurnedOverByTiming) {
    auto upperHalf = Recorded<Msg::SpriteList>("filters");
    upperHalf.Sprites.resize(1);
    upperHalf.Sprites[0].Hash = -1;
    // Moves the two lower corners up to row 540, so that just the upper half of the screen is
    // white and a picture turned over can be recognised.
    upperHalf.Sprites[0].Pos[9] = upperHalf.Sprites[0].Pos[13] = 540;
    Show(upperHalf);
    Msg::TakeScreenCaptureRequest request;
    request.Kind = Msg::TakeScreenCaptureKind_CaptureBg;
    request.CamNo = 5;  // counts as 0
    // Asks the manager anew at each call, since a capture may put another texture in place of the
    // one kept.
    const auto kept = [&] { return CameraTakeCaptureManager::Instance->GetCapturedTexture(request.Kind); };
    for (const int timing : {1, 2, 3, 4}) {
        SCOPED_TRACE(timing);
        request.Timing = static_cast<Msg::TakeScreenCaptureTiming>(timing);
        Show(request);
        // Shares count from below, so 0.8 is in the upper half. Timing 1 keeps the white above;
        // the other three have it below.
        EXPECT_EQ(In(kept(), 0.5f, 0.8f) == Color::White(), timing == 1);
        EXPECT_EQ(In(kept(), 0.5f, 0.2f) == Color::White(), timing != 1);
    }
    const auto last = kept();
    // This timing takes no picture, yet it is answered: four captures and this request make five
    // answers.
    request.Timing = Msg::TakeScreenCaptureTiming_Nothing;
    Show(request);
    EXPECT_EQ(kept(), last);
    ASSERT_EQ(answers.size(), 5U);
    // The answer repeats the number as it was asked for, 5, not the 0 that it counts as.
    EXPECT_EQ(dynamic_cast<const Msg::TakeScreenCaptureResponse&>(*answers[0]).CamNo, 5);
}

}  // namespace
