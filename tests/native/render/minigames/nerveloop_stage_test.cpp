// The driving game's renderer.
#include <malloc.h>

#include "messages/minigames.h"
#include "native/render/cameras/camera_manager.h"
#include "tests/native/render/story_stage.h"

namespace {

class Nerveloop : public StoryStage {
protected:
    void SetUp() override {
        StoryStage::SetUp();
        Show("drive");
    }

    // Drive itself has to outlast the game, because it is also looked up after state 99, when it
    // must have no children.
    static size_t CountObjects() { return World::Find("Drive")->Children().size(); }
    Msg::NerveloopInfo InState(int state) const {
        // Works on a copy, so the record kept in the fixture retains its own state for later
        // comparison.
        Msg::NerveloopInfo other = game;
        other.State = state;
        return other;
    }
    void ExpectAllOfIt() {
        EXPECT_EQ(ColorAt(100, 700), "090") << "the meadow";
        // The two points are 360 to either side of the middle, and the road must look the same at
        // both.
        EXPECT_EQ(ColorAt(600, 1000), ColorAt(1320, 1000)) << "the road";
        EXPECT_GT(PixelAt(600, 1000).r, 0.6f);
        EXPECT_EQ(ColorAt(1800, 110), "999") << "the cell";
        EXPECT_EQ(ColorAt(50, 100), "862") << "the coin";
        EXPECT_EQ(ColorAt(1180, 287), "988") << "the steam";
        EXPECT_EQ(ColorAt(730, 530), "988") << "the sheep";
    }

    Msg::NerveloopInfo game = Recorded<Msg::NerveloopInfo>("drive");
};

TEST_F(Nerveloop, IsHiddenInStateZeroAndCanBePlayedAgainAfterItsEnd) {
    ExpectAllOfIt();
    const size_t objects = CountObjects();
    // State 0 hides the game but keeps its objects, while 99 removes them. The count tells the two
    // apart where the picture could not.
    Show(InState(0));
    EXPECT_EQ(ColorAt(100, 700), "112");
    EXPECT_EQ(CountObjects(), objects);
    Show(InState(99));
    EXPECT_EQ(CountObjects(), 0U);
    Show(game);
    ExpectAllOfIt();
}

TEST_F(Nerveloop, AnEmptyListTakesAwayParticlesAndCellsButNotModelsOrRoad) {
    // Has no models, particles, cells or road. The state and the camera are set so that the game
    // is still drawn.
    Msg::NerveloopInfo bare;
    bare.State = 2;
    bare.Camera = game.Camera;
    Show(bare);
    EXPECT_EQ(ColorAt(1800, 110), "112");
    EXPECT_EQ(ColorAt(50, 100), "112");
    EXPECT_EQ(ColorAt(730, 530), "988");
    EXPECT_GT(PixelAt(600, 1000).r, 0.6f);
    // Once a list names models at all, those it leaves out are taken away. Here the sheep goes,
    // though it stayed under the empty list.
    bare.Model = {game.Model[0]};
    Show(bare);
    EXPECT_NE(ColorAt(730, 530), "988");
}

TEST_F(Nerveloop, TheCarsPartsAreMovedButTheDriversOnlySwitched) {
    EXPECT_EQ(World::Find("Pot")->Position, Vector3(0, 0.8f, -0.85f));
    EXPECT_EQ(World::Find("zinnik_driving")->Position, Vector3(0));
    EXPECT_FALSE(World::Find("zinnik")->Find("zinnik_glad")->ActiveSelf());
    EXPECT_EQ(World::Find("nvl_playercar.shadow")->Scale, Vector3(3.5f, 3.5f, 1));
}

TEST_F(Nerveloop, WhilePreparingTheCameraIsAtTheOriginAndNotSwitchedOn) {
    // The reference is used again after state 99, so this camera must outlive the end of the game.
    const Object& camera = CameraManager::Instance->Camera3Dminigame->GetObject();
    Show(InState(1));
    EXPECT_EQ(camera.Position, Vector3(0));
    EXPECT_EQ(camera.Rotation, Vector3(0));
    const size_t objects = CountObjects();
    Show(InState(99));
    Show(InState(1));
    // Ending and preparing anew must build just as many objects as there were, with none left over
    // or doubled.
    EXPECT_EQ(CountObjects(), objects);
    EXPECT_FALSE(camera.IsActive());
}

TEST_F(Nerveloop, AModelIsOfTheTypeThatThePoolGaveItsHash) {
    const struct {
        int type;
        bool showsPicture;
    } cases[] = {{1, false}, {2, true}, {3, false} /* which is not found */, {0, true}, {4, true}};
    for (const auto& c : cases) {
        // Ends the game first, so that the model is built again under the type of this case and
        // not kept from the one before.
        Show(InState(99));
        Msg::NerveloopInfo list = game;
        auto& entry = list.Pool.emplace_back();
        // The hash is that of the sheep, whose picture at (730, 530) tells whether a model of this
        // type shows it.
        entry.Hash = game.Model[1].Hash;
        entry.Type = c.type;
        Show(list);
        EXPECT_EQ(ColorAt(730, 530) == "988", c.showsPicture) << "type " << c.type;
    }
}

TEST_F(Nerveloop, AParticlesSecondPictureCountsOnlyWhileItIsNamed) {
    Msg::NerveloopInfo list = game;
    auto& steam = list.Particle[0];
    steam.Tex_1QltPath = "story/drive";
    steam.Tex_1FilePath = "coin";
    steam.Posuv.clear();
    for (const Vector2 corner : {Vector2(-1, 1), Vector2(1, 1), Vector2(-1, -1), Vector2(1, -1)}) {
        // All of the steam, and one golden spot of the coin.
        const Vector2 uv = (corner + 1.0f) / 2.0f;
        // Seven numbers for a corner: the place, the point in the first picture and the point in
        // the second. Corner -1 gives uv 0 and corner 1 gives uv 1, while the second point is the
        // same at all four.
        steam.Posuv.insert(steam.Posuv.end(), {corner.x, corner.y, 0, uv.x, uv.y, 0.25f, 0.5f});
    }
    Show(list);
    EXPECT_GT(PixelAt(1180, 287).r, 0.7f);
    EXPECT_LT(PixelAt(1180, 287).b, 0.4f);
    // The record names no second picture, so the gold must not linger on the particle that is
    // already there.
    Show(game);
    EXPECT_EQ(ColorAt(1180, 287), "988");
}

TEST_F(Nerveloop, TheLongestListsAreDrawnAndLongerOnesEnd) {
    const size_t before = mallinfo2().uordblks;
    // The longest list has 2048 models and gives no error; one more gives one, which is what count
    // - 2048 says.
    for (const size_t count : {2048U, 2049U}) {
        Msg::NerveloopInfo list = game;
        list.Model.assign(count, game.Model[0]);
        // Without a Uuid of its own, a copy could be taken for the same model and the list would
        // cost less than it should.
        for (size_t i = 0; i < count; ++i) list.Model[i].Uuid = std::to_string(i);
        Show(list);
        EXPECT_EQ(TakeErrors().size(), count - 2048);
    }
    // Allows 64 MiB more on the heap than before, however many models were shown.
    EXPECT_LT(mallinfo2().uordblks, before + (64 << 20));
}

TEST_F(Nerveloop, GroundThatHasGoneByIsForgotten) {
    const auto drive = [&](int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            // The ground moves on a little in each frame, so no two lists have the same one and
            // whatever was kept for old ground would pile up.
            for (float& number : game.Ground[0].Pos) number += 0.01f;
            RecordedList::HandOver(std::make_shared<const Msg::NerveloopInfo>(game));
            Pass(1);
        }
        return mallinfo2().uordblks;
    };
    // The first ten frames let the buffers grow to their usual size. The 200 that follow may then
    // add less than 1 MiB.
    const size_t early = drive(10);
    EXPECT_LT(drive(200), early + (1 << 20));
}

TEST_F(Nerveloop, WhatTheRoadsTablesLackOrAShortRecordEndsTheList) {
    const std::function<void(Msg::NerveloopInfo&)> faults[] = {
        [](auto& list) { list.Road[1].Und = 5; },
        [](auto& list) { list.Road[1].Parts = 20; },
        [](auto& list) { list.Ground[0].Color.pop_back(); },
        [](auto& list) { list.Hexagon[0].Posuv.resize(2000); },
        [](auto& list) { list.Particle[0].Tex_1QltPath = "story/drive"; },
    };
    for (const auto& fault : faults) {
        // A fresh copy for each fault, so that the one error belongs to that fault alone.
        Msg::NerveloopInfo list = game;
        fault(list);
        Show(list);
        EXPECT_EQ(TakeErrors().size(), 1U);
    }
}

}  // namespace
