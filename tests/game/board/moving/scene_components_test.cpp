/*
 * Runs small scene components without a real scene. The spawner is driven by whole world frames on
 * a virtual clock, and its children are counted; the die's pictures are stepped by hand, without
 * any frames.
 */
#include "game/board/moving/scene_components.h"

#include <gtest/gtest.h>

#include "content/cache/pool_behaviour.h"
#include "engine/draw/image.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/space/collider.h"
#include "game/board/moving/dice_simple_event.h"

namespace {

class SceneComponents : public testing::Test {
protected:
    // Sets the clock by hand, so the number of sparks does not depend on the speed of the machine.
    SceneComponents() { Time::UseVirtualClock(0.1); }
    ~SceneComponents() override { World::Clear(); }
};

}  // namespace

TEST_F(SceneComponents, ASpawnerFillsItsAreaAsOftenAsItIsTold) {
    for (const auto [times, spawned] : {std::pair{0, 1u}, {2, 2u}, {-1, 4u}}) {
        const Ref<Object> area = Object::Create("Area");
        area->Position = {10, 0, 0};
        const auto spawner = area->Add<RandomRangeSpawner>();
        spawner->SpawnArea = area->Add<BoxCollider>();
        spawner->SpawnObjects = {Object::Create("Spark")->Add<PoolBehaviour>()};
        spawner->SpawnTimes = times;
        spawner->PerSpawnTime = 0.95f;
        // 35 frames of 0.1 make 3.5 seconds: one spark at the beginning and three more, 0.95
        // apart, give the 4 of the unlimited -1. A count of 0 still gives one.
        for (int frame = 0; frame < 35; ++frame) World::Frame();

        EXPECT_EQ(area->Children().size(), spawned) << times;
        for (const auto& spark : area->Children()) EXPECT_NEAR(spark->WorldPosition().x, 10, 0.5f);
    }
}

TEST_F(SceneComponents, AFlatDieGoesRoundTheRowThatIsForced) {
    const auto first = std::make_shared<Sprite>(), second = std::make_shared<Sprite>();
    const Ref<Image> image = Object::Create("Die")->Add<Image>();
    // Row 0 has only an empty picture and 7 lies beyond both rows, so seeing first and second
    // shows that row 1 is played. The third step starts the row again.
    AnimationPatterInfo rows{.AnimationPattern = {{{nullptr}}, {{first, second}}}, .PatternIndex_FORCHECK = 7};
    rows.SetPlayPatternIndex(0);
    for (const auto& expected : {first, second, first}) {
        rows.ChangeIdleSpriteByStep(*image);
        EXPECT_EQ(image->Sprite, expected);
    }
}
