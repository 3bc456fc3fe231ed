/*
 * Checks how fingers, wheel and stick move the target that the board's camera follows, and where
 * arrows point to squares off the screen. The fixture builds a rig by hand and drives it frame by
 * frame: input is injected, then the clock, the input and the controller advance in that order.
 * Tests read the target's position for drags and the camera's offset for zooms. The arrows are
 * worked out by a plain function and need no rig.
 */
#include <gtest/gtest.h>

#include "content/sheets/game_main_parameter.h"
#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"
#include "engine/space/virtual_camera.h"
#include "game/board/cameras/camera_scroll.h"
#include "game/board/cameras/off_screen_arrow_marker.h"
#include "game/board/cameras/vantry_moving_controller.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/characters/stats/masu_type.h"

namespace {

// On a screen of 1920 by 1080, with the usual parameters: a drag over all of it moves the target by 3.3.
class Exploring : public testing::Test {
protected:
    // The rig stays inactive until its references and curves are set, so that its components wake
    // with everything in place.
    void SetUp() override {
        GameMainParameter::Instance = {};
        // A frame lasts 0.02 seconds, which turns counts of frames into times.
        Time::UseVirtualClock(0.02);
        Input::Reset();
        const auto rig = Object::Create("Rig", nullptr, false);
        scroll = rig->Add<CameraScroll>();
        controller = rig->Add<VantryMovingController>();
        controller->ViewCamera = scroll->Camera = rig->Add<Camera>();
        controller->MapCenterPoint = scroll->Center = Object::Create("Centre");
        controller->Host = rig->Add<VirtualCamera>();
        controller->Host->Follow = scroll->obj = target = Object::Create("Target");
        controller->Host->Body.Offset = {0, 7, 17};
        controller->cameraScroll = scroll;
        // A fling is damped to nothing within 0.35 seconds, which is 18 frames, so the tests pass
        // 20 to see it at rest.
        controller->ScrollDumpCurve.Keys = {{0, 1}, {0.35f, 0}};
        controller->ScrollDumpMagnitudeCurve.Keys = {{0, 0}, {0.5f, 1}};
        rig->SetActive(true);
    }
    // The world, the input, the clock and the parameters are shared by the whole program, and the
    // next test must find them as they were.
    void TearDown() override {
        World::Clear();
        Input::Reset();
        Time::UseVirtualClock(0);
        GameMainParameter::Instance = parameters;
    }

    // The controller is updated by hand, after the clock and the input, so it sees what was
    // injected just before.
    void Pass(int frames = 1) {
        while (frames-- > 0) {
            Time::BeginFrame();
            Input::Pump();
            controller->DoUpdate();
        }
    }
    // Each change of a finger takes a frame of its own. To put two fingers down in one frame,
    // inject the first one directly.
    void Finger(int finger, Vector2 at, bool down) {
        Input::InjectFinger(finger, at, down);
        Pass();
    }
    void Move(int finger, Vector2 to) {
        Input::InjectFingerMove(finger, to);
        Pass();
    }
    float Height() const { return controller->GetTraceOffsetPosition().y; }

    // Members are set up before SetUp runs, so this holds the parameters from before they are
    // reset.
    const GameMainParameter parameters = GameMainParameter::Instance;
    Ref<CameraScroll> scroll;
    Ref<VantryMovingController> controller;
    Ref<Object> target;
};

}  // namespace

TEST_F(Exploring, ADragIsMeasuredFromItsBeginningAndStopsAtTheLimit) {
    GameMainParameter::Instance.CameraMoveHorizontalLimit = 2;
    Finger(0, {0, 0}, true);
    Move(0, {960, 540});
    EXPECT_FLOAT_EQ(target->Position.x, 1.65f);
    EXPECT_FLOAT_EQ(target->Position.z, 1.65f);
    // This would be 3.27, so it is held at 2.
    Move(0, {1900, 540});
    EXPECT_EQ(target->Position.x, 2);
    // Back at half the width it is 1.65 again. Were the way back taken from the limit, 940 pixels
    // would leave it at about 0.38.
    Move(0, {960, 540});
    EXPECT_FLOAT_EQ(target->Position.x, 1.65f);
}

TEST_F(Exploring, InABuildingDragFlingAndStickStayNearItsSquares) {
    const auto board = Object::Create("Board");
    const auto loader = board->Add<MapDataLoader>();
    loader->CurrentMapName = MapName::Cottage;
    loader->masuSelecter = board->Add<MasuSelecter>();
    loader->masuSelecter->AddNewConvertData("", MasuType::Level_1);
    // Squares at -2 and 1 with a margin of 1.5 let the target go from -3.5 to 2.5 in x, and 1.5
    // either way in z.
    for (const float x : {-2.0f, 1.0f}) {
        const auto block = Object::Create("Square");
        block->Position.x = x;
        loader->masuSelecter->AddMasuTypeByKey(*block, MasuType::Level_1);
    }

    Finger(0, {0, 0}, true);
    Move(0, {1900, 1000});
    Finger(0, {1900, 1000}, false);
    Pass(20);
    EXPECT_EQ(target->Position, Vector3(2.5f, 0, 1.5f));
    // A step of the stick moves 0.132, and one that would pass the limit is dropped. The target
    // may thus stop up to a step short, which the tolerance of 0.14 allows for.
    for (int step = 0; step < 100; ++step) scroll->OnButton(1, 0);
    EXPECT_NEAR(target->Position.x, -3.5f, 0.14f);
}

TEST_F(Exploring, AFlingGoesOnAndDiesDownOrIsCaught) {
    // Half the width in a single frame, then the release: the drag alone brings 1.65, and what
    // goes beyond that is the fling.
    const auto fling = [&] {
        target->Position = Vector3(0);
        Finger(0, {0, 0}, true);
        Move(0, {960, 0});
        Finger(0, {960, 0}, false);
    };
    fling();
    Pass(20);
    const float rest = target->Position.x;
    EXPECT_GT(rest, 2.5f);
    Pass(20);
    EXPECT_EQ(target->Position.x, rest);

    fling();
    const float caught = target->Position.x;
    // A finger that touches the screen without moving is enough to stop it.
    Finger(0, {500, 500}, true);
    Pass(20);
    EXPECT_EQ(target->Position.x, caught);
}

TEST_F(Exploring, APinchZoomsWithinItsLimitsAndIsNoDrag) {
    // Both fingers land in the same frame, so the first has no time to begin a drag.
    Input::InjectFinger(0, {100, 500}, true);
    Finger(1, {1800, 500}, true);
    // These are 69 moves, enough to carry the height from 7 past its upper limit of 30.
    for (float x = 1780; x > 400; x -= 20) Move(1, {x, 500});
    EXPECT_EQ(Height(), 30);
    // The fingers are 80 pixels further apart, which lowers the camera by 1.
    Move(1, {500, 500});
    Pass(10);  // resting fingers do nothing
    EXPECT_FLOAT_EQ(Height(), 29);
    for (float x = 520; x < 1800; x += 20) Move(1, {x, 500});
    EXPECT_EQ(Height(), 5);

    Finger(1, {1800, 500}, false);
    Move(0, {300, 500});
    Move(0, {500, 500});
    Pass(10);
    EXPECT_EQ(target->Position, Vector3(0));  // the finger that is left begins anew where it is by then
    // It is 960 pixels from 500, where the finger rested, so the target moves by 1.65.
    Move(0, {1460, 500});
    EXPECT_FLOAT_EQ(target->Position.x, 1.65f);
}

TEST_F(Exploring, WhatTheFingerDoesWhileThePawnWalksNeverCounts) {
    Finger(0, {0, 0}, true);
    controller->FollowMode = true;
    // Had this counted, the target would stand at 1.65 once the following is over.
    Move(0, {960, 540});
    controller->FollowMode = false;
    Pass(2);
    EXPECT_EQ(target->Position, Vector3(0));
}

TEST_F(Exploring, TheWheelZooms) {
    Input::InjectWheel(-2);
    Pass(2);
    // Two notches raise the camera from 7 to 11, 2 for each.
    EXPECT_EQ(Height(), 11);
}

TEST_F(Exploring, AStepOfTheStickBeyondTheLimitIsDroppedForItsAxis) {
    GameMainParameter::Instance.CameraMoveHorizontalLimit = 1;
    scroll->OnButton(4, 4);
    // The second step would bring x to -1.056, beyond 1, so x keeps its -0.528 and is not moved up
    // to the limit. The horizontal limit does not hold for z, which goes on.
    scroll->OnButton(4, 4);
    EXPECT_FLOAT_EQ(target->Position.x, -0.528f);
    EXPECT_FLOAT_EQ(target->Position.z, -1.056f);
}

TEST_F(Exploring, ALockedBodyHasNoOffset) {
    controller->CameraTraceType = TraceType::HardLock;
    // Under a hard lock the added 3 is lost, and the body keeps the offset it had.
    controller->AddTraceOffsetPosition({0, 3, 0}, true);
    EXPECT_EQ(controller->GetTraceOffsetPosition(), Vector3(0));
    EXPECT_EQ(controller->Host->Body.Offset.y, 7);
}

// The way runs from the middle of the screen, with y upwards, and angles turn left from straight
// up. From (1000, 500) to (2500, 2000) it leaves at (1500, 1000), and 45 pixels inside that is
// (1500, 955). On the left and right sides the arrow stands 10 higher than the crossing.
TEST(EdgeArrows, StandWhereTheWayToTheSquareLeavesTheScreen) {
    const struct {
        Vector3 square;
        std::optional<EdgeArrow> arrow;
    } cases[] = {
        {{0, 500, 9}, std::nullopt},  // the border counts as the screen
        {{700, 700, -9}, std::nullopt},
        {{-500, 500, 9}, EdgeArrow{{45, 510}, 90}},
        {{2500, 2000, 9}, EdgeArrow{{1500, 955}, 315}},
        {{2500, 2000, -9}, EdgeArrow{{500, 45}, 135}},  // behind the camera all is mirrored
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.square.x);
        const auto arrow = ArrowTowards(c.square, {2000, 1000}, 45);
        ASSERT_EQ(arrow.has_value(), c.arrow.has_value());
        // Without an arrow there is no place to compare.
        if (!arrow) continue;
        EXPECT_LT(glm::distance(arrow->place, c.arrow->place), 0.01f);
        EXPECT_NEAR(arrow->angle, c.arrow->angle, 0.01f);
    }
}

// An arrow that would be covered moves back towards the middle until it is 45 pixels clear. For
// (400, 100) that is y 245, and x is 1000 - 255 * 1.5 = 617.5. For (100, -100) the arrow would
// first stand at (250, 45), and the way back from there gives 579.7.
TEST(EdgeArrows, StandBesideWhatCoversTheScreen) {
    const Rect box{0, 0, 600, 200}, words{800, 900, 400, 70};
    const struct {
        Vector3 square;
        std::optional<Vector2> place;
    } cases[] = {
        {{800, 100, 9}, std::nullopt},
        {{2500, 500, 9}, Vector2(1955, 510)},
        // behind the box, and beyond it
        {{400, 100, 9}, Vector2(617.5f, 245)},
        {{100, -100, 9}, Vector2(579.7f, 245)},
        // behind the words, and beyond them
        {{1000, 950, 9}, Vector2(1000, 855)},
        {{1100, 1500, 9}, Vector2(1039, 855)},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.square.x);
        const auto arrow = ArrowTowards(c.square, {2000, 1000}, 45, {box, words});
        ASSERT_EQ(arrow.has_value(), c.place.has_value());
        if (arrow) EXPECT_LT(glm::distance(arrow->place, *c.place), 1);
    }
}
