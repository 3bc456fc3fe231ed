/*
 * Checks four small moving parts: a spawner, an animation by rows of pictures, a die and an arrow
 * for directions. Only the spawner needs frames, and the clock moves by a fixed step for it; the
 * others are called directly and their picture or place is read afterwards.
 */
#include "game/unused/moving.h"

#include <gtest/gtest.h>

#include "content/cache/pool_behaviour.h"
#include "content/sheets/game_main_parameter.h"
#include "engine/draw/image.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/space/collider.h"
#include "game/board/squares/masu.h"

namespace {

class UnusedComponents : public testing::Test {
protected:
    // Each frame lasts a tenth of a second, however fast the test runs.
    UnusedComponents() { Time::UseVirtualClock(0.1); }
    ~UnusedComponents() override { World::Clear(); }
};

}  // namespace

TEST_F(UnusedComponents, ASpawnerFillsItsAreaAsOftenAsItIsTold) {
    // The 35 frames make 3.5 seconds. One spark comes at the start, and without a limit (-1) three
    // more follow, one for each 0.95 seconds. A limit of 0 still gives the first one.
    for (const auto [times, spawned] : {std::pair{0, 1u}, {2, 2u}, {-1, 4u}}) {
        const Ref<Object> area = Object::Create("Area");
        area->Position = {10, 0, 0};
        const auto spawner = area->Add<RandomRangeSpawner>();
        spawner->SpawnArea = area->Add<BoxCollider>();
        spawner->SpawnObjects = {Object::Create("Spark")->Add<PoolBehaviour>()};
        spawner->SpawnTimes = times;
        spawner->PerSpawnTime = 0.95f;
        for (int frame = 0; frame < 35; ++frame) World::Frame();

        EXPECT_EQ(area->Children().size(), spawned) << times;
        // The box is one unit wide around x = 10, so no spark may be further than 0.5 away.
        for (const auto& spark : area->Children()) EXPECT_NEAR(spark->WorldPosition().x, 10, 0.5f);
    }
}

TEST_F(UnusedComponents, AFlatDieGoesRoundTheRowThatIsForced) {
    const auto first = std::make_shared<Sprite>(), second = std::make_shared<Sprite>();
    const Ref<Image> image = Object::Create("Die")->Add<Image>();
    // The forced index 7 lies beyond the two rows, yet the second row plays, although row 0 is
    // asked for below. After its last picture it starts again.
    AnimationPatterInfo rows{.AnimationPattern = {{{nullptr}}, {{first, second}}}, .PatternIndex_FORCHECK = 7};
    rows.SetPlayPatternIndex(0);
    for (const auto& expected : {first, second, first}) {
        rows.ChangeIdleSpriteByStep(*image);
        EXPECT_EQ(image->Sprite, expected);
    }
}

TEST_F(UnusedComponents, AFlatDieFindsItsPicturesByNameAndNumber) {
    const Ref<Image> image = Object::Create("Die")->Add<Image>();
    auto& die = *image->GetObject().Add<DiceSimpleEvent>();
    for (int face = 0; face < 6; ++face) die.DiceNumbers.push_back(std::make_shared<Sprite>());
    // The names are gathered from the pictures, so the list has to be full by now.
    die.SetNameCache();
    die.ChangeDiceSpriteByName("3");
    // An unknown name leaves the picture as it was.
    die.ChangeDiceSpriteByName("no such picture");
    EXPECT_EQ(image->Sprite, die.DiceNumbers[2]);
    // A number above six shows the last face.
    die.ChangeDiceNumber(30);
    EXPECT_EQ(image->Sprite, die.DiceNumbers[5]);
}

TEST_F(UnusedComponents, AnArrowIsLiftedOverStairsThatLeadUpUntilItIsHidden) {
    auto& arrow = *Object::Create("Arrow")->Add<GoDirectionSimpleEvent>();
    const auto square = [](const char* name, float height) -> Masu& {
        Object& object = *Object::Create(name, nullptr, false);
        object.Position = {4, height, 0};
        return *object.Add<Masu>();
    };
    const float lift = GameMainParameter::Instance.GoDirectionHighOffsetWhenOnStairs;
    const Masu& here = square("Square", 1);
    // Neither stairs that lead down nor a higher square that isn't stairs may move the arrow.
    arrow.checkIsStairs(here, square("Stairs", 0));
    arrow.checkIsStairs(here, square("Square", 2));
    EXPECT_EQ(arrow.GetObject().Position, Vector3(0));
    arrow.checkIsStairs(here, square("Stairs", 2));
    EXPECT_EQ(arrow.GetObject().Position, Vector3(0, 2 + lift, 0));
    arrow.checkMasu(here, GoDirection::Left);
    // One step left of x = 4 is 3, and the lift found before is still added to the square's
    // height.
    EXPECT_EQ(arrow.GetObject().Position, Vector3(3, 1 + lift, 0));
    arrow.HideDirectionEnd();
    EXPECT_EQ(arrow.GetObject().Position, Vector3(0));
}
