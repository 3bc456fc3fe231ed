// What screens use to wait for animations and to react to them.
#include "core/util/promise_ex.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "ui/motion/animation_ex.h"
#include "ui/motion/simple_animplayer.h"
#include "ui/unused/animation_property.h"
#include "ui/unused/animator_ex.h"

#include <gtest/gtest.h>

namespace {

// Checks waits, promises, event receivers and animated material fields by stepping the world on a
// virtual clock and counting frames. Clips made here have no curves, only a length and at most one
// event, whose name is that of a method on a component beside the player. Components are put on
// one shared object, and the world is cleared after each test.
std::shared_ptr<Clip> ClipOf(const char* name, float length, const char* call = nullptr) {
    auto clip = std::make_shared<Clip>();
    clip->Name = name;
    clip->Length = length;
    if (call) clip->Events = {{.Call = call}};
    clip->OnLoad({});
    return clip;
}

class AnimationToolsTest : public testing::Test {
protected:
    // A sixteenth of a second is exact in binary, so a clip of 0.125 spans two frames and one of
    // 0.25 spans four, without rounding.
    void SetUp() override { Time::UseVirtualClock(0.0625); }
    void TearDown() override { World::Clear(); }
    // The condition is tested before each frame, so one that already holds gives 0. A result of 50
    // means that it was given up.
    static int FramesUntil(const std::function<bool()>& condition) {
        int frames = 0;
        for (; !condition() && frames < 50; ++frames) World::Frame();
        return frames;
    }

    // Made with the fixture, which is before SetUp sets the clock.
    Object& object = *Object::Create("Figure");
};

TEST_F(AnimationToolsTest, WaitsForAnimatorStates) {
    const Ref<Animator> animator = object.Add<Animator>();
    animator->Controller = std::make_shared<AnimationController>();
    // The animator begins in Idle, the first state. Walk has no clip and serves only as a place to
    // leave Idle for.
    animator->Controller->States = {{"Idle", {.Clip = ClipOf("", 0.125f), .Tag = "rest"}}, {"Walk", {}}};
    RoutineHandle state, tag, end;
    const auto wait = [&](Routine routine) { return PromiseEx::Worker().StartRoutine(std::move(routine)); };
    end = wait(AnimatorEx::WaitEnd(animator));
    EXPECT_EQ(FramesUntil([&] { return !end.IsRunning(); }), 4);
    EXPECT_TRUE(AnimatorEx::IsEnd(animator));
    end = wait(AnimatorEx::WaitEnd(animator));
    EXPECT_TRUE(end.IsRunning());  // a frame at least
    state = wait(AnimatorEx::WaitState(animator, "Idle"));
    tag = wait(AnimatorEx::WaitTag(animator, "rest"));
    World::Frame();
    EXPECT_FALSE(end.IsRunning());
    EXPECT_TRUE(state.IsRunning());  // being in it is not enough
    // The waits for Idle and its tag began while the animator was already there, so they end only
    // after it has gone to Walk and entered Idle again.
    animator->Play("Walk");
    World::Frame();
    EXPECT_TRUE(state.IsRunning());
    animator->Play("Idle");
    World::Frame();
    EXPECT_FALSE(state.IsRunning());
    EXPECT_FALSE(tag.IsRunning());
}

TEST_F(AnimationToolsTest, AClipTellsThatItHasRun) {
    const Ref<Animator> animator = object.Add<Animator>();
    const auto extension = object.Add<AnimatorExtension>();
    animator->Controller = std::make_shared<AnimationController>();
    // The event of the first clip sets the playing flag of the extension, and the event of the
    // second clears it.
    animator->Controller->States = {{"Start", {.Clip = ClipOf("", 0.125f, "PlayAnimation")}},
                                    {"Run", {.Clip = ClipOf("", 0.25f, "OnFinishAnimation")}}};
    EXPECT_LT(FramesUntil([&] { return extension->IsPlayingAnimation(); }), 5);
    animator->Play("Run");
    // The clip lasts 0.25 / 0.0625 = 4 frames; 4 to 6 are accepted.
    EXPECT_NEAR(FramesUntil([&] { return !extension->IsPlayingAnimation(); }), 5, 1);
}

TEST_F(AnimationToolsTest, PromisesTheEndOfClips) {
    const Ref<ClipPlayer> player = object.Add<ClipPlayer>();
    // The capture is evaluated once, when the lambda is made, so playing starts before the first
    // frame and the condition only polls the promise.
    EXPECT_EQ(FramesUntil([p = AnimationEx::PlayAndWait(player)] { return p.IsSettled(); }), 1);  // nothing plays
    player->Clips = {ClipOf("open", 0.125f)};
    EXPECT_EQ(FramesUntil([p = AnimationEx::PlayAndWait(player, "open")] { return p.IsSettled(); }), 4);
    EXPECT_EQ(FramesUntil([p = AnimationEx::ReversePlay(player)] { return p.IsSettled(); }), 4);
}

TEST_F(AnimationToolsTest, TellsOnceThatAClipHasFinished) {
    const Ref<ClipPlayer> player = object.Add<ClipPlayer>();
    player->Clips = {ClipOf("open", 0.125f, "FinishEvent")};
    const Ref<AnimationExtension> extension = object.Add<AnimationExtension>();
    int told = 0;
    player->Play();
    const auto first = extension->Finished(), second = extension->Finished();
    // Asks again from inside the callback. The new promise must not settle in the same frame, so
    // told is 1 first and 1 + 10 = 11 a frame later.
    first.Then(nullptr, [&] { ++told, extension->Finished().Then(nullptr, [&] { told += 10; }); });
    FramesUntil([&] { return told > 0; });
    EXPECT_TRUE(second.IsSettled());
    EXPECT_EQ(told, 1);
    World::Frame();
    EXPECT_EQ(told, 11);  // asked for again: the idle player has finished
    // The player is already idle, so the next frame finds it finished and destroys it, which turns
    // the Ref false.
    extension->DestroyOnFinish = true;
    World::Frame();
    EXPECT_FALSE(player);
}

TEST_F(AnimationToolsTest, SoundNumbersBeyondTheListAreAnError) {
    auto& extension = *object.Add<AnimationExtension>();
    extension.SoundNames = {"a"};
    extension.PlaySound0();
    try {
        extension.PlaySound1();
        // Reached only if nothing was thrown.
        ADD_FAILURE();
    } catch (const std::out_of_range& error) {
        EXPECT_STREQ(error.what(), "アニメーション Figure の音番号1は範囲外です");
    }
}

TEST_F(AnimationToolsTest, AnimatedFieldsReachMaterials) {
    auto& renderer = *object.Add<SpriteRenderer>();
    const auto shared = std::make_shared<Material>();
    // One material fills both slots and is used by the other renderer too, so a value written to
    // the shared one would show up everywhere.
    renderer.Materials = {shared, shared};
    auto& index = *object.Add<AnimationPropertyIndexUzu>();
    // An object without a renderer and a null entry come before the real target and must not stop
    // the values from reaching it.
    index.gameObhects = {Object::Create("bare"), nullptr, &object};
    index.index = 3;
    auto& uv = *object.Add<AnimationPropertyUv8Material>();
    uv.targetObject = &object;
    // The last digit picks the material, counted from 1: v801 goes to _V of Materials[0], u802 to
    // _U of Materials[1].
    uv.v801 = 5, uv.u802 = 7;
    auto& other = *Object::Create("Other")->Add<SpriteRenderer>();
    other.Materials = {shared};
    auto& alpha = *object.Add<AnimationPropertyAlpha2>();
    alpha.gameObhects = {&other.GetObject()};
    alpha.alpha2 = 0.5f;
    auto& oneUv = *object.Add<AnimationPropertyUv1Material>();
    oneUv.targetObject = &other.GetObject();
    oneUv.v101 = 2;
    World::Frame();
    EXPECT_EQ(other.Materials[0]->GetFloat(ShaderId("_Alpha2")), 0.5f);
    EXPECT_EQ(other.Materials[0]->GetFloat(ShaderId("_V")), 2);
    EXPECT_EQ(renderer.Materials[0]->GetFloat(ShaderId("_Index")), 3);
    EXPECT_EQ(renderer.Materials[0]->GetFloat(ShaderId("_V")), 5);
    EXPECT_EQ(renderer.Materials[1]->GetFloat(ShaderId("_U")), 7);
    // The shared material keeps its 0, so each renderer writes to materials of its own.
    EXPECT_EQ(shared->GetFloat(ShaderId("_Index")), 0);
}

TEST_F(AnimationToolsTest, AnAnimationPlayerChainsRandomStates) {
    const Ref<Animator> animator = object.Add<Animator>();
    animator->Controller = std::make_shared<AnimationController>();
    animator->Controller->States = {{"None", {}},
                                    {"In", {.Clip = ClipOf("", 0.125f, "AnimationEnd")}},
                                    {"Idle", {.Clip = ClipOf("", 0.125f, "AnimationEnd")}}};
    auto& player = *object.Add<SimpleAnimplayer>();
    player.OnStartPlayAnimationName = "In";
    // With a single entry the random choice is known.
    player.RanplayList = {"Idle"};
    int ends = 0;
    player.AnimationEndEvent.Add(nullptr, [&] { ++ends; });
    World::Frame();
    EXPECT_EQ(animator->StateName(), "In");
    EXPECT_EQ(FramesUntil([&] { return animator->StateName() == "Idle"; }), 2);
    // The end of In counts 1, then Idle runs twice at two frames each: 1 + 2 = 3 ends after 4
    // frames.
    EXPECT_EQ(FramesUntil([&] { return ends == 3; }), 4);
    object.SetActive(false);
    // On an inactive object no random state is started and the animator stands at None. Switching
    // the object on begins again with In, without waiting for a frame.
    player.PlayRandomAnimOnEnd();
    EXPECT_EQ(animator->StateName(), "None");
    object.SetActive(true);
    EXPECT_EQ(animator->StateName(), "In");
}

}  // namespace
