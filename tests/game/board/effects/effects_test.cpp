/*
 * Checks the board's effects: particles spawned from a table, whole-screen sets, animated tiles,
 * the lens flare and the wind in the leaves. Time runs on a virtual clock in frames of 0.02
 * seconds, so lifetimes and fades can be checked just before and just after they should end.
 * Objects are mostly created inactive, filled with their settings and then switched on, because
 * their components take up the settings when they wake. Two helpers build what several tests
 * share, a spawner with its table and a manager of sets.
 */
#include <gtest/gtest.h>

#include "content/cache/pool_behaviour.h"
#include "core/game_setting.h"
#include "core/json.h"
#include "engine/animation/animator.h"
#include "engine/draw/shader.h"
#include "engine/objects/world.h"
#include "engine/space/lens_flare.h"
#include "engine/space/particle_system.h"
#include "engine/space/particle_views.h"
#include "game/board/effects/bug_world_effect_manager.h"
#include "game/board/effects/effect_data_manager.h"
#include "game/board/effects/effect_spawn_manager.h"
#include "game/board/effects/lens_flare_sensor.h"
#include "game/board/effects/palm_tree_leaf_wind_effect.h"
#include "game/board/effects/tile_animation.h"
#include "native/render/cameras/crt.h"
#include "native/render/cameras/pixelate_effect.h"
#include "tests/engine/draw/drawing_fixture.h"
#include "ui/texts/common_text_manager.h"

namespace {

class Effects : public Drawing {
protected:
    void SetUp() override {
        Drawing::SetUp();
        Time::UseVirtualClock(0.02);
    }
    static void Pass(float seconds) {
        // The quotient is rounded, as 0.1 / 0.02 may come out just below 5 and would lose a frame
        // if cut.
        for (int frames = static_cast<int>(std::round(seconds / 0.02f)); frames > 0; --frames) World::Frame();
    }

    // With one template, which has one part.
    void MakeSpawner(const std::string& rows, bool partFollows = false) {
        // The table is inactive until the download is switched off, so that it does not start one
        // on waking.
        const auto table = Object::Create("Table", nullptr, false)->Add<EffectDataManager>();
        table->SkipDownload = true;
        table->GetObject().SetActive(true);
        table->DataProcess({{"particles", "particles.csv", "header\n" + rows}});

        // The template itself stays inactive; what the tests watch are its clones.
        const auto whole = Object::Create("Effect", &Root(), false), part = Object::Create("Part", whole, false);
        for (const auto& object : {whole, part}) {
            object->Add<ParticleSystem>();
            object->Add<ParticleGraphic>();
        }
        // As a sub emitter the part starts after the whole, so their times add up and do not
        // overlap.
        if (partFollows) whole->Get<ParticleSystem>()->SubEmitters = {part->Get<ParticleSystem>()};
        const auto spawner = Object::Create("Spawner")->Add<EffectSpawnManager>();
        spawner->AllEffectParticlePrototype = {whole->Add<PoolBehaviour>()};
        spawner->AllEffectMaterials = {std::make_shared<Material>(Shader::Find("Sprite"))};
        spawner->AllEffectMaterials[0]->Name = "print";
        for (const char* name : {"word_JP", "word_US"}) {
            spawner->AllEffectTextures.emplace_back(std::make_shared<Texture>())->Name = name;
        }
        GameSetting::UseEffectAbFile = false;
        // This has to come last, after the table and the spawner's lists are filled.
        EffectSpawnManager::DoInit();
    }

    Ref<CRT> MakeSets(float repeatTime = 0) {
        const auto tube = Object::Create("Tube", nullptr, false)->Add<CRT>();
        const auto manager = Object::Create("Sets")->Add<BugWorldEffectManager>();
        // The manager must pass over an entry without a component. The other one is given no name
        // either: it is known by the type of its component, CRT.
        manager->allEffects.resize(2);  // the first has no component
        manager->allEffects[1].TargetComponent = tube;
        manager->allEffects[1].autoRepeatTime = repeatTime;
        manager->allEffects[1].autoRemoveFromPlayListWhenStop = true;
        // One frame lets the manager start before it is used.
        World::Frame();
        return tube;
    }
};

}  // namespace

TEST_F(Effects, AnEffectLastsAsLongAsItsFramesOrItsParts) {
    // 4 by 4 pictures at 30 a second last 16 / 30 seconds. A part of 0.5 seconds beside a whole of
    // 1 changes nothing, even when it is listed twice, but one that follows makes it 1.5.
    const struct {
        const char* rows;
        bool partFollows;
        float seconds;
    } cases[] = {
        {"1,hit,,,,,4,4,,,,\n", false, 16 / 30.0f},
        {"1,hit,,,1,,,,,,,2/2\n2,part,,,0.5,,,,,,,\n", false, 1},
        {"1,hit,,,1,,,,,,,2\n2,part,,,0.5,,,,,,,\n", true, 1.5f},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.rows);
        // Effects and spawner of the case before must be gone, or Find could return an old clone.
        World::Clear();
        MakeSpawner(c.rows, c.partFollows);
        EffectSpawnManager::SpawnEffect("hit", Vector2(0), true);
        const auto effect = World::Find("Effect(Clone)");
        // The effect is looked at 0.05 seconds before its end and again 0.05 after it; the
        // reference turns false once the object is destroyed.
        Pass(c.seconds - 0.05f);
        EXPECT_TRUE(effect);
        Pass(0.1f);
        EXPECT_FALSE(effect);
    }
}

TEST_F(Effects, APictureWithWordsFollowsEveryChangeOfLanguage) {
    MakeSpawner("1,shout,print,word_JP,1,,,,,,,\n");
    // The row names word_JP, and the language picks the texture. Going back to JP shows that the
    // change to US leaves nothing behind.
    for (const auto& [key, name] : {std::pair(LanguageKey::US, "word_US"), std::pair(LanguageKey::JP, "word_JP")}) {
        CommonTextManager::CurrentUseLanguage = key;
        EffectSpawnManager::SpawnEffect("shout", Vector2(0), true);
        // The newest effect is the last child.
        const auto graphic = Root().Children().back()->Get<ParticleGraphic>();
        EXPECT_EQ(graphic->Material->GetTexture(ShaderId("_MainTex"))->Name, name);
    }
}

// The row names a part 7 that the table does not have.
TEST_F(Effects, ATableWithAMissingPartIsRefused) { EXPECT_THROW(MakeSpawner("1,hit,,,1,,,,,,,7\n"), SheetError); }

TEST_F(Effects, ASetIsPausedResumedAndStopped) {
    const auto tube = MakeSets();
    BugWorldEffectManager& sets = *BugWorldEffectManager::Instance;
    // Names are matched with their case, so this plays nothing.
    sets.PlayEffect("crt");
    EXPECT_FALSE(tube->IsEnabled());
    sets.PlayEffect("CRT");
    // Playing it a second time does no harm, and one stop still ends it further down.
    sets.PlayEffect("CRT");
    sets.ResumeEffect("CRT");  // as the board does, though nothing was paused
    EXPECT_TRUE(tube->IsEnabled());
    sets.PauseEffect("CRT");
    // Pauses are not counted: after two of them a single resume is enough.
    sets.PauseEffect("CRT");
    EXPECT_FALSE(tube->IsEnabled());
    EXPECT_TRUE(sets.CheckIsPause("CRT"));
    sets.ResumeEffect("CRT");
    EXPECT_TRUE(tube->IsEnabled());
    sets.StopEffect("CRT");
    EXPECT_FALSE(tube->IsEnabled() || sets.CheckIsPlaying("CRT"));

    // A set played once is switched on but is not listed as playing, and stopping all sets must
    // reach it nevertheless.
    sets.PlayOnce("CRT");
    EXPECT_TRUE(tube->IsEnabled());
    EXPECT_FALSE(sets.CheckIsPlaying("CRT"));
    sets.StopAllEffect();
    EXPECT_FALSE(tube->IsEnabled());
}

TEST_F(Effects, ASetThatEndsAtItsRepeatDoesNotCountItsPause) {
    const auto tube = MakeSets(2);
    BugWorldEffectManager& sets = *BugWorldEffectManager::Instance;
    sets.PlayEffect("CRT");
    Pass(0.5f);
    sets.PauseEffect("CRT");
    // The pause alone is longer than the repeat time of 2, so if it counted the set would end on
    // resuming.
    Pass(3);
    sets.ResumeEffect("CRT");
    // It has now played for 1.9 seconds, and the next 0.2 take it past 2.
    Pass(1.4f);
    EXPECT_TRUE(sets.CheckIsPlaying("CRT"));
    Pass(0.2f);
    EXPECT_FALSE(sets.CheckIsPlaying("CRT") || tube->IsEnabled());
}

TEST_F(Effects, BlocksCoverThePictureUntilTheirCurveEnds) {
    Make({0, 0}, {4, 4}, red);
    Camera& camera = MakeCamera();
    camera.OverCanvases = true;
    camera.Clear = Camera::Clears::Nothing;
    const Ref<Object> object = &camera.GetObject();
    // The component is set up while its object is inactive, so it wakes with shader and curves in
    // place.
    object->SetActive(false);
    const auto blocks = object->Add<PixelateEffect>();
    blocks->shader = Shader::Find("Pixelate");
    blocks->useAnimationCurve = true;
    // The curve lasts 10 frames. With a single key its value does not change, so the blocks keep
    // their size until they vanish.
    blocks->MaxCurveTime = 0.2f;
    blocks->PixelateAmountAnimCurve.Keys = {{0, 216}};  // 20 pixels here
    blocks->PixelatePowerAnimCurve.Keys = {{0, 1}};
    object->SetActive(true);
    blocks->SetSwitchedOn(true);
    blocks->DoPlayCurveAnimation();
    Shoot();
    // The corner takes the colour of its block, which is black here; without the blocks it is the
    // red of the picture.
    EXPECT_EQ(At(0, 0), "000");
    Pass(0.2f);
    Shoot();
    EXPECT_EQ(At(0, 0), "900");
}

TEST_F(Effects, TilesOfOnePictureKeepInStep) {
    MakeCamera().GetObject().Tag = "MainCamera";
    Object::Create("Clock")->Add<TileAnimationCenter>();
    const auto sprite = std::make_shared<Sprite>();
    // Tiles with the same picture share one clock, and all of these do.
    sprite->Name = "tiles:12";
    const auto lay = [&](size_t frames) {
        const auto object = Object::Create("Tile");
        object->Add<SpriteRenderer>()->Sprite = sprite;
        const auto tile = object->Add<TileAnimation>();
        tile->SetAnimationInfoAndPlay(std::vector<SpriteAnimationInfo>(frames, {190, sprite}));
        return tile;
    };
    const auto first = lay(3);
    // A tile without any frames must not disturb the others.
    lay(0);
    Pass(0.3f);
    // Laid at 0.3 seconds, these join the running time and do not start from their first frame.
    const auto late = lay(3), shorter = lay(2);
    Pass(0.04f);
    // At 0.34 seconds, with 0.19 for each frame, the second frame is showing.
    EXPECT_EQ(first->lastPlayIndex, 1);
    EXPECT_EQ(late->lastPlayIndex, 1);
    // This tile goes away in the middle of the run, and the clock has to go on without it.
    Destroy(&lay(3)->GetObject(), 0.06f);
    Pass(0.14f);
    // At 0.48 seconds the step is 2, the third frame. With two frames it wraps round to 0.
    EXPECT_EQ(late->lastPlayIndex, 2);
    EXPECT_EQ(shorter->lastPlayIndex, 0);
}

TEST(MapImageData, IsReadAsAMapEditorWritesIt) {
    // The fields that the struct lacks are skipped, and the id may come after the animation.
    const auto data = FromJson<MapImageData>(R"({"columns": 8, "image": "sea.png", "tiles": [
        {"animation": [{"duration": 190, "tileid": 12}, {"duration": 80, "tileid": 13}], "id": 12}]})");
    ASSERT_EQ(data.tiles.size(), 1u);
    EXPECT_EQ(data.tiles[0].id, 12);
    EXPECT_EQ(data.tiles[0].animation.at(1).duration, 80);
    EXPECT_EQ(data.tiles[0].animation.at(1).tileid, 13);
}

TEST_F(Effects, AFlareComesAndGoesWithItsSunButNeverIndoors) {
    Camera& camera = MakeCamera();
    const auto object = Object::Create("Sensor", nullptr, false);
    const auto sensor = object->Add<LensFlareSensor>();
    const auto flare = Object::Create("Flare", object)->Add<LensFlare>();
    flare->Brightness = 0;
    flare->GetObject().Position.x = -3.5f;
    sensor->m_Renderer = sensor->lensFlare = flare;
    sensor->ViewCamera = &camera;
    // The flag is static and so outlives a test, which is why it is set here before the sensor
    // wakes.
    LensFlareSensor::IsInside = true;
    object->SetActive(true);
    Pass(1);
    EXPECT_EQ(flare->Brightness, 0);
    LensFlareSensor::IsInside = false;
    Pass(2.1f);
    // The flare is at full strength after 2 seconds, and by then it has moved about 0.3 to the
    // side.
    EXPECT_EQ(flare->Brightness, 0.5f);
    EXPECT_NEAR(flare->GetObject().Position.x, -3.8f, 0.051f);
    // This takes the sun out of the view. The flare fades and goes back to where it started.
    camera.GetObject().Position.x = 500;
    Pass(1.1f);
    EXPECT_EQ(flare->Brightness, 0);
    EXPECT_EQ(flare->GetObject().Position.x, -3.5f);
}

TEST_F(Effects, TheWindDiesDownBeforeItChanges) {
    const auto shared = std::make_shared<Material>(Shader::Find("Leaves"));
    shared->Name = "palm_leaves";
    shared->Set("_MotionSpeed", 1.0f);
    shared->Set("_MotionRange", 0.5f);
    const auto tree = Object::Create("Tree", nullptr, false);
    const auto renderer = tree->Add<SpriteRenderer>();
    renderer->Materials = {shared};
    const auto wind = tree->Add<PalmTreeLeafWindEffect>();
    // Part of the material's name is enough for a match.
    wind->replaceMaterialName = "leaves";
    wind->SameTime = 1;
    wind->WindSettings = {{3, 0.9f}};
    tree->SetActive(true);
    // This goes through the renderer each time, because the material there is replaced by a copy.
    const auto value = [&](const char* name) { return renderer->Materials[0]->GetFloat(ShaderId(name)); };
    // The loop waits for the speed to change, for 4 seconds at most, so that a wind that never
    // turns fails the test and does not hang it.
    for (int frame = 0; frame < 200 && value("_MotionSpeed") == 1; ++frame) World::Frame();
    EXPECT_EQ(value("_MotionSpeed"), 3);
    // The speed jumps at the moment when the leaves hardly move, so the jump is not seen. After
    // that the range grows to its new value.
    EXPECT_LT(value("_MotionRange"), 0.02f);
    Pass(2);
    EXPECT_NEAR(value("_MotionRange"), 0.9f, 0.02f);
    // The shared material keeps its values, or other trees with it would move as well.
    EXPECT_EQ(shared->GetFloat(ShaderId("_MotionRange")), 0.5f);
}
