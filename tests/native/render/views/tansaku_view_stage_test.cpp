// The recorded room under the investigation view, touched by a finger. Points are those of the library's canvas.
#include "native/render/views/tansaku_view.h"

#include "core/debug_command.h"
#include "engine/draw/canvas.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/screen.h"
#include "engine/input/input.h"
#include "input/pointer_controls.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/models/model_manager.h"
#include "native/render/models/touch_material_render.h"
#include "native/render/views/observation_layout.h"
#include "tests/native/render/story_stage.h"
#include "ui/pages/browser.h"

namespace {

// Plays a recorded investigation and checks what taps, long presses, strokes and the aiming button
// pick. Open runs a debug command and finds the view; Press and Wait then inject a finger and pass
// frames one by one, collecting the numbers that show up in the static IGameView::SelectNo. Timing
// is part of the meaning: how long a finger stays, how far it slips and how soon it returns decide
// what a touch is. The last test needs no stage and checks the layout of the list with plain
// numbers. Runa, the lens and the barrel can be picked, and the floor boards are the spot with
// nothing.
constexpr Vector2 runa(510, 660), lens(960, 400), barrel(1590, 700), floorBoards(960, 1000);

// Owns one run of the story. The picks gather over the whole test, so a test that wants those of a
// single touch must empty the list first.
class Investigation : public StoryStage {
protected:
    using Picks = std::vector<int>;

    // The view is looked for after 40 frames, since the command needs time to bring it up. The
    // function returns void because ASSERT_TRUE needs that.
    void Open(const std::string& command) {
        Browser::Instance->GetObject().SetActive(true);
        DebugCommand::Run(command);
        Pass(40);
        view = AppBrowser::Instance->ViewHolder->GetInChildren<TansakuView>();
        ASSERT_TRUE(view);
    }

    // Leaves by Escape in every test, and the camera used for picking must be off a few frames
    // later. The base class takes the stage down last.
    void TearDown() override {
        Input::InjectKey(Key::Escape, true);
        Input::InjectKey(Key::Escape, false);
        Pass(4);
        EXPECT_FALSE(ModelManager::Instance->PickCamera->IsEnabled());
        Browser::Instance->GetObject().SetActive(false);
        StoryStage::TearDown();
    }

    // Turns the vertical axis over and scales both axes by the height. On a screen 540 pixels
    // high, runa at (510, 660) becomes (255, 210).
    static Vector2 PixelOf(Vector2 point) { return Vector2(point.x, 1080 - point.y) * Screen::Size().y / 1080.0f; }

    void Wait(int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            Pass(1);
            // Looks after each frame, as a pick may be gone in the next one. A pick that stayed
            // for two frames would be noted twice and fail the tests that compare the list.
            if (IGameView::SelectNo != -1) picks.push_back(IGameView::SelectNo);
        }
    }

    // The finger rests for two frames, jumps by the slip and stays for the remaining ones, so a
    // press lasts at least two frames. The three frames after the release give the view time to
    // answer.
    void Press(Vector2 point, int frames, Vector2 slip = Vector2(0)) {
        Input::InjectFinger(0, PixelOf(point), true);
        Wait(2);
        Input::InjectFingerMove(0, PixelOf(point + slip));
        Wait(frames - 2);
        Input::InjectFinger(0, PixelOf(point + slip), false);
        Wait(3);
    }

    bool IsOverlayOpen() const { return view->SuperObservationWidget->IsActive(); }

    Ref<TansakuView> view;
    Picks picks;
};

TEST_F(Investigation, ATapPicksWhatIsUnderIt) {
    Open("Investigation");
    // These rows bracket the limits: 24 frames are still a tap and 36 are not; a slip of 30 is
    // forgiven and one of 60 is a stroke. The slow row slips as well, and that keeps the list from
    // opening.
    const struct {
        const char* what;
        Vector2 point;
        int frames;
        Vector2 slip;
        Picks picks;
    } cases[] = {
        {"a person", runa, 3, {}, {1}},
        {"a thing", barrel, 3, {}, {102}},
        {"a thing that turns", lens, 3, {}, {101}},
        {"nothing", floorBoards, 3, {}, {}},
        {"slowly and unsteadily", runa, 24, {0, 30}, {1}},
        {"too slowly", runa, 36, {0, 30}, {}},
        {"a stroke", runa, 18, {0, 60}, {}},
    };
    for (const auto& c : cases) {
        Press(c.point, c.frames, c.slip);
        // Without this pause the next tap would be dropped, as the two quick ones after the loop
        // show.
        Wait(15);
        EXPECT_EQ(std::exchange(picks, {}), c.picks) << c.what;
        EXPECT_FALSE(IsOverlayOpen()) << c.what;
    }
    Press(runa, 3);
    Press(barrel, 3);
    EXPECT_EQ(picks, Picks{1}) << "the second came too soon";
}

TEST_F(Investigation, TheSecondHalfOfADoubleTapPicksNothing) {
    Open("Investigation");
    Press(runa, 34);
    Wait(60);
    ASSERT_TRUE(IsOverlayOpen());
    Press(runa + Vector2(0, 20), 3);
    Wait(6);
    // Held for 24 frames this would be a tap by itself. It picks nothing because it starts nine
    // frames after the release of the tap that closed the list.
    Press(runa + Vector2(0, 20), 24);
    Wait(30);
    EXPECT_EQ(picks, Picks());
}

TEST_F(Investigation, ALongPressListsWhatIsNear) {
    Open("Investigation");
    const Vector2 between(1450, 600);
    // The finger is moved by hand here, as the filter has to be read in the middle of the press.
    Input::InjectFinger(0, PixelOf(between), true);
    Wait(22);
    // After 22 frames the darkening is about half done; after the 12 that follow, the press is
    // long enough to open the list.
    EXPECT_NEAR(view->SuperObservationFilter->Alpha, 0.5f, 0.06f);
    Wait(12);
    Input::InjectFinger(0, PixelOf(between), false);
    Wait(30);
    ASSERT_TRUE(IsOverlayOpen());
    EXPECT_FALSE(view->GetState().State.ShowMenuButton.Value);

    const auto buttons = view->SuperObservationWidget->Find("ButtonRoot")->GetAll<ObservationInfoParam>(true);
    ASSERT_EQ(buttons.size(), 2u);
    // The rightmost comes first: the barrel, 102, lies to the right of the press, and the suit, 2,
    // is the other.
    EXPECT_EQ(buttons[0]->Info.no, 102);
    EXPECT_EQ(buttons[1]->Info.no, 2);
    // Touches the button on the left, which stands for the suit. This turns the spotlight without
    // a pick, as the empty list at the end of the test confirms.
    Press({between.x - 340, 540}, 3);
    EXPECT_FALSE(IsOverlayOpen());
    EXPECT_TRUE(ModelManager::Instance->ObjectPlaces->FindDeep("story/stand_100/model")->Children().size() == 2)
        << "the spotlight is on Tavenrok";

    Wait(15);
    Press(between, 40);
    ASSERT_TRUE(IsOverlayOpen());
    Press(runa, 3);
    EXPECT_FALSE(IsOverlayOpen());
    EXPECT_EQ(picks, Picks()) << "a tap beside the list only closes it";
}

TEST_F(Investigation, AMarkerComesToRestOnceItHasOpened) {
    Open("Investigation");
    view->SuperObservationWidget->SetActive(true);
    view->Setup({{.type = ObservationInfo::Thing, .x = Screen::Size().x / 2, .y = Screen::Size().y / 2}});
    const auto marker = view->SuperObservationWidget->Find("Markers")->GetInChildren<ObservationInfoParam>();
    ASSERT_TRUE(marker);
    marker->StartRoutine(marker->playIdleAnim());
    Wait(2);
    // The body grows while it opens, so a scale below one shows that the idle animation has not
    // taken over yet.
    EXPECT_LT(marker->GetObject().Find("Body")->Scale.x, 1) << "it is still opening";
    Wait(60);
    EXPECT_TRUE(marker->Anim->IsPlaying());
}

TEST_F(Investigation, DirectionsComeInTurn) {
    using enum ObservationInfoParam::Kind;
    Open("Investigation");
    // Each call moves on by one, clockwise, and the fifth starts again at the first.
    for (const auto next : {RightUp, RightDown, LeftDown, LeftUp, RightUp}) EXPECT_EQ(view->GetDirection(), next);
}

TEST_F(Investigation, TheNotebookPutsItAway) {
    Open("Investigation");
    Msg::UpdateFrame frame;
    frame.Tansaku.IsActive = true;
    frame.Tansaku.SubMode = Msg::Tansaku::Types::SubModeMoveMain;
    view->UpdateView(frame);
    EXPECT_TRUE(view->GetState().State.ShowExitButton.Value);
    EXPECT_FALSE(view->GetState().State.ShowMapButton.Value);
    // The cast is to the field's own type, so the test does not depend on the name of a mode. The
    // frame still says that the investigation is active, so the notebook alone must hide the view.
    frame.PndScriptManager.TechouMode = static_cast<decltype(frame.PndScriptManager.TechouMode)>(1);
    view->UpdateView(frame);
    EXPECT_FALSE(view->GetState().Active);
    EXPECT_FALSE(ModelManager::Instance->PickCamera->IsEnabled());
}

TEST_F(Investigation, OnFootTheGunPicksTheSuitInTheMiddle) {
    Open("InvestigationOnFoot");
    const auto tavenrok = ModelManager::Instance->ObjectPlaces->FindDeep("story/stand_100/model");
    const Vector2 gun(1800, 960);
    // Nobody stands in the middle yet, so the gun has nothing to hit.
    Press(gun, 4);
    EXPECT_EQ(picks, Picks());

    const Ray behindIt = CameraManager::Instance->Camera3D[0]->ScreenRay(PixelOf(gun));
    const auto crate = Object::Create("crate:7");
    crate->Layer = tavenrok->Layer;
    // Puts the crate five units along the ray through the gun button, on the layer of the suit, so
    // a touch that reached the room at this point would have something to hit.
    crate->Position = behindIt.origin + 5.0f * behindIt.direction;
    crate->Add<BoxCollider>();
    // Beside a stick every touch counts as one on the room.
    const auto stick = IGameView::joystick_;
    stick->SetSwitchedOn(false);
    stick->GetObject().SetActive(true);
    Press(gun, 4);
    stick->GetObject().SetActive(false);
    stick->SetSwitchedOn(true);
    DestroyNow(crate.Get());
    EXPECT_EQ(picks, Picks()) << "who aims picks nothing behind the button";

    const auto middle = Object::Create("middle", tavenrok->Find("model"));
    // Hangs below the suit's model, so a hit on this box has to be traced up to the suit, number
    // 2.
    middle->Layer = tavenrok->Layer;
    middle->Add<BoxCollider>()->Size = Vector3(5);
    Press(gun, 4);
    // Goes before the assertions, since a failing ASSERT leaves the test at once and would leave
    // the box in the room.
    DestroyNow(middle.Get());
    ASSERT_FALSE(picks.empty());
    EXPECT_EQ(picks.front(), 2);
}

TEST(ObservationLayout, ListsTheFourRightmostOnTheSideWithRoom) {
    using Listed = std::vector<std::pair<float, int>>;  // from the press, and the direction
    // The things are given relative to the press. The first row shows the reach: 240 is in, 240.5
    // is out. Of five things the leftmost, 1, is dropped. With the press at 561 everything goes to
    // direction 3, and at -561 to direction 0, as the other side has no room.
    const struct {
        float press;
        std::vector<float> things;
        Listed listed;
    } cases[] = {
        {0, {240, -240.5f}, {{240, 0}}},          {0, {-10, 10}, {{10, 0}, {-10, 3}}},
        {0, {1, 2, 3}, {{3, 0}, {2, 1}, {1, 2}}}, {0, {1, 5, 3, 4, 2}, {{5, 0}, {4, 1}, {3, 2}, {2, 3}}},
        {561, {1, 2}, {{2, 3}, {1, 3}}},          {-561, {1, 2}, {{2, 0}, {1, 0}}},
    };
    for (const auto& c : cases) {
        std::vector<ObservationInfo> things;
        for (const float x : c.things) things.push_back({.x = c.press + x});
        Listed listed;
        for (const auto& [info, direction] : ObservationsAround({c.press, 0}, 960, things)) {
            listed.emplace_back(info.x - c.press, static_cast<int>(direction));
        }
        // The numbers are whole or halves, which floats hold exactly, so adding and subtracting
        // the press gives back the same value.
        EXPECT_EQ(listed, c.listed);
    }
}

}  // namespace
