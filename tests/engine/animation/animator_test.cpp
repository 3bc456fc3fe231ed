// Clips, the players that move them, and the events that they call.
#include "engine/animation/animator.h"

#include "engine/animation/clip_player.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"

#include <gtest/gtest.h>

namespace {

// Figure and Other both write here, so one list shows the order of calls across components. It
// outlives a test, which is why SetUp empties it.
std::vector<std::string> told;
using Lines = std::vector<std::string>;

class Figure : public Component {
public:
    ::Color Color;
    float Height = 0;
    std::string Label;
    // Runs inside an event's call, so that a test can throw or switch the animator in the middle
    // of a step.
    std::function<void(const std::string&)> During;
    std::function<void()> OnHeight;

    // The label is written last, after OnHeight. "4.00 high" therefore tells that a clip went
    // through this setter and didn't write Height directly.
    void SetHeight(float height) {
        Height = height;
        if (OnHeight) OnHeight();
        Label = fmt::format("{:.2f} high", height);
    }
    void Tell(std::string what) {
        // Noted before During runs, so a call that throws is in the list too.
        told.push_back(what);
        if (During) During(what);
    }
};

DESCRIBE(Figure) {
    c.Base<Component>();
    c.Field("Color", &Figure::Color);
    c.Field("Height", &Figure::Height, &Figure::SetHeight);
    c.Field("Label", &Figure::Label);
    c.Operation("Tell", &Figure::Tell);
}

// Has an operation of the same name as Figure's, which makes a call of Tell without a class
// ambiguous once both are on one object.
class Other : public Component {
public:
    void Tell(std::string what) { told.push_back("other " + what); }
};

DESCRIBE(Other) {
    c.Base<Component>();
    c.Operation("Tell", &Other::Tell);
}

using Map = Data::Map;
using List = Data::List;

// Takes an asset through the steps of loading: its name, then its fields from the data, then
// OnLoad. A DataError from these steps reaches the caller.
template <class T>
std::shared_ptr<T> Read(const Data& data, std::string name = "") {
    auto asset = std::make_shared<T>();
    asset->Name = std::move(name);
    FromData(*asset, data);
    asset->OnLoad({});
    return asset;
}

// The default time of -1 means the end of the clip, whatever its length.
Data Telling(const char* what, double time = -1) { return Map{{"Time", time}, {"Call", "Tell"}, {"With", what}}; }

class AnimatorTest : public testing::Test {
protected:
    void SetUp() override {
        // A frame lasts a sixteenth of a second, which binary fractions hold exactly, so the tests
        // can compare many times and poses with EXPECT_EQ.
        Time::UseVirtualClock(0.0625);
        Time::SetScale(1);
        told.clear();
    }
    void TearDown() override {
        // The scale is global and several tests change it; left alone, it would speed up whatever
        // runs next.
        Time::SetScale(1);
        World::Clear();
    }
    static void Frames(int count) {
        while (count-- > 0) World::Frame();
    }

    Object& object = *Object::Create("Figure");
    Ref<Figure> figure = object.Add<Figure>();
    Ref<Animator> animator = object.Add<Animator>();
};

// A state for each clip, named like it, and triggers that lead there.
std::shared_ptr<AnimationController> ControllerOf(const std::vector<std::shared_ptr<Clip>>& clips) {
    auto controller = std::make_shared<AnimationController>();
    for (const auto& clip : clips) {
        controller->States.push_back({clip->Name, {.Clip = clip}});
        // The trigger has the name of the clip. The order of the clips matters as well, since a
        // controller begins with its first state.
        controller->FromAny.push_back({.To = clip->Name, .When = {clip->Name}});
    }
    return controller;
}

TEST_F(AnimatorTest, ClipsDriveFieldsOfTheObjectAndItsDescendants) {
    Object& panel = *Object::Create("Panel", &object);
    Object& icon = *Object::Create("Icon", &panel);
    auto& face = *icon.Add<Figure>();
    // A path names a field of the object itself, a component's field, or either on a descendant.
    // Icon is found without naming Panel, and a path to an object that isn't there, like Nobody,
    // is passed over without an error.
    animator->PlayClip(Read<Clip>(Map{
        {"Fields", Map{
                       {"Position.y", Map{{"0", 10}, {"0.25", 20}, {"Ease", "Linear"}}},
                       {"Scale", Map{{"0", List{1, 1, 1}}, {"0.25", List{2, 3, 1}}, {"Ease", "Linear"}}},
                       {"Panel/Icon/Figure.Color", Map{{"0", "#FF0000"}, {"0.25", List{0, 0, 0}}, {"Ease", "Linear"}}},
                       {"Icon/Figure.Height", Map{{"0", 0}, {"0.25", 8}, {"Ease", "Linear"}}},
                       {"Icon/Active", Map{{"0", true}, {"0.125", false}}},
                       {"Figure.Label", Map{{"0", "one"}, {"0.1875", "two"}}},
                       {"Nobody/Figure.Height", Map{{"0", 1}}},
                   }}}));
    Frames(1);
    EXPECT_EQ(object.Position, Vector3(0, 10, 0));
    EXPECT_TRUE(icon.ActiveSelf());
    EXPECT_EQ(figure->Label, "one");
    // The first frame shows time 0, so these two lead to 0.125, half of 0.25: Position.y is
    // halfway from 10 to 20, and the icon's height halfway from 0 to 8.
    Frames(2);
    EXPECT_EQ(object.Position, Vector3(0, 15, 0));
    EXPECT_EQ(object.Scale, Vector3(1.5f, 2, 1));
    EXPECT_EQ(face.Color, (Color{0.5f, 0, 0, 1}));
    EXPECT_EQ(face.Label, "4.00 high");
    // A truth value has nothing in between: it switches when its key at 0.125 is reached.
    EXPECT_FALSE(icon.ActiveSelf());
    figure->Label = "mine";
    // The time is now 0.1875, where the key "two" takes the place of what was set by hand.
    Frames(1);
    EXPECT_EQ(figure->Label, "two");
}

TEST_F(AnimatorTest, ClipsDriveValuesOfMaterialsButNotOfSharedOnes) {
    auto& renderer = *object.Add<SpriteRenderer>();
    const auto shared = std::make_shared<Material>();
    renderer.Materials = {shared};
    animator->PlayClip(Read<Clip>(
        Map{{"Fields",
             Map{
                 {"SpriteRenderer.Materials._Fade", Map{{"0", 0}, {"0.125", 1}, {"Ease", "Linear"}}},
                 {"SpriteRenderer.Materials._Tint", Map{{"0", "#000000"}, {"0.125", "#FF00FF"}, {"Ease", "Linear"}}},
             }}}));
    // The second frame is at 0.0625 of 0.125, so both values are halfway.
    Frames(2);
    EXPECT_EQ(renderer.Materials[0]->GetFloat(ShaderId("_Fade")), 0.5f);
    EXPECT_EQ(renderer.Materials[0]->GetColor(ShaderId("_Tint")), (Color{0.5f, 0, 0.5f, 1}));
    // The renderer had to get a material of its own before the first write; otherwise everything
    // that uses the shared one would fade along.
    EXPECT_EQ(shared->GetFloat(ShaderId("_Fade")), 0);
}

TEST_F(AnimatorTest, AFieldThatAClipSetsMayPlayAnother) {
    // What wakes below an animator may well play something on it.
    const auto clips = ControllerOf(
        {Read<Clip>(Map{{"Fields", Map{{"Figure.Height", Map{{"0", 1}}}, {"Figure.Label", Map{{"0", "in"}}}}}}, "in"),
         Read<Clip>(Map{{"Fields", Map{{"Figure.Color.a", Map{{"0", 0.5}}}}}}, "out")});
    animator->Controller = clips;
    // Play is called while the animator is still setting the fields of "in".
    figure->OnHeight = [&] { animator->Play("out"); };
    Frames(1);
    // SetHeight left "1.00 high" here, so "in" shows that the remaining field of the first clip
    // was still set after Play had switched to the other state.
    EXPECT_EQ(figure->Label, "in");
    EXPECT_EQ(figure->Color.a, 0.5f);  // in the same frame
    EXPECT_EQ(animator->StateName(), "out");
}

TEST_F(AnimatorTest, MistakesInClipsAreNamed) {
    // Reading a clip already finds these mistakes, and the message leads to the wrong key. The
    // operation can be checked this early only because the event names its class.
    const struct {
        Data data;
        const char* error;
    } cases[] = {
        {Map{{"Fields", Map{{"Figure.Hight", Map{{"0", 1}}}}}}, "Fields: Figure.Hight: Figure has no field Hight"},
        {Map{{"Fields", Map{{"Figur.Height", Map{{"0", 1}}}}}}, "Fields: Figur.Height: no component Figur"},
        {Map{{"Fields", Map{{"Position.q", Map{{"0", 1}}}}}}, "Fields: Position.q: no part q"},
        {Map{{"Fields", Map{{"Position", Map{{"0", List{1, 2}}}}}}}, "Fields: Position: expected 3 numbers"},
        {Map{{"Fields", Map{{"Active", Map{{"1", true}, {"0.5", false}}}}}}, "Fields: Active: the times must rise"},
        {Map{{"Fields", Map{{"Active", Map{{"soon", true}}}}}}, "Fields: Active: \"soon\" is no time"},
        {Map{{"Events", List{Map{{"Call", "Shout"}, {"Class", "Figure"}}}}}, "Figure has no operation Shout"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.error);
        try {
            Read<Clip>(c.data);
            // Without this a clip that is read without complaint would pass the case.
            ADD_FAILURE() << "read";
        } catch (const DataError& error) {
            EXPECT_STREQ(error.what(), c.error);
        }
    }
}

TEST_F(AnimatorTest, EveryPassedEventFiresOnceAndInOrder) {
    // The events are listed out of order on purpose: they must fire by time, with the one at -1
    // last.
    const auto entry = Read<Clip>(
        Map{{"Length", 0.25}, {"Events", List{Telling("end"), Telling("begin", 0), Telling("middle", 0.125)}}},
        "entry");
    const auto loop = Read<Clip>(
        Map{{"Length", 0.125}, {"Loop", true}, {"Events", List{Telling("tick", 0.0625), Telling("tock")}}}, "loop");
    animator->Controller = ControllerOf({entry, loop});
    // The first frame covers only time 0. At scale 4 the second one moves by 0.25, two whole
    // passes of the loop, and has to tell both events twice.
    const struct {
        const char* name;
        const char* state;
        float scale;
        int frames;
        Lines expected;
    } cases[] = {
        {"step by step", "entry", 1, 20, {"begin", "middle", "end"}},
        {"over in one step", "entry", 10, 2, {"begin", "middle", "end"}},
        {"loops", "loop", 1, 5, {"tick", "tock", "tick", "tock"}},
        {"loops, many passes in a step", "loop", 4, 2, {"tick", "tock", "tick", "tock"}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        animator->Play(c.state);
        told.clear();
        Time::SetScale(c.scale);
        Frames(c.frames);
        EXPECT_EQ(told, c.expected);
    }
    // One that fails may be what closes a screen, and has a second chance in the next frame.
    animator->Play("entry");
    told.clear();
    figure->During = [&](const std::string& what) {
        if (what == "end") throw std::runtime_error("not now");
    };
    // The scale is still 4 from the last case, so the second frame reaches both "middle" and
    // "end". "end" throws, is called again in the third frame and throws again; the fourth doesn't
    // try it a third time.
    Frames(4);
    EXPECT_EQ(told, (Lines{"begin", "middle", "end", "end"}));

    // What an event changes doesn't take the others of that step away.
    animator->Play("entry");
    told.clear();
    Time::SetScale(10);
    // "middle" leaves the state while "end" is still due in the same step, and "end" must be told
    // all the same.
    figure->During = [&](const std::string& what) {
        if (what == "middle") animator->Play("loop");
    };
    Frames(2);
    EXPECT_EQ(told, (Lines{"begin", "middle", "end"}));
    EXPECT_EQ(animator->StateName(), "loop");
}

TEST_F(AnimatorTest, AnEventFindsItsComponentByClass) {
    object.Add<Other>();
    animator->PlayClip(Read<Clip>(Map{{"Events", List{Map{{"Call", "Tell"}, {"Class", "Other"}, {"With", "3"}}}}}));
    Frames(1);
    EXPECT_EQ(told, (Lines{"other 3"}));
    // The builder finds what would go wrong.
    const auto error = [&](Data event) -> std::string {
        // The clip is read outside the try: an event without a class passes there, and its
        // mistakes come up only in Check, which knows the components of this object.
        animator->Controller = ControllerOf({Read<Clip>(Map{{"Events", List{event}}}, "in")});
        try {
            animator->Check();
            return "";
        } catch (const DataError& error) {
            return error.what();
        }
    };
    // Figure and the Other added above both have Tell, so the name alone doesn't decide.
    EXPECT_EQ(error(Map{{"Call", "Tell"}}), "clip in calls Tell, which more than one component here has");
    EXPECT_EQ(error(Map{{"Call", "Close"}}), "clip in calls Close, which nothing here has");
    EXPECT_EQ(error(Map{{"Call", "Tell"}, {"Class", "Figure"}}), "clip in calls Tell without its argument");
    EXPECT_EQ(error(Map{{"Call", "Tell"}, {"Class", "Figure"}, {"With", "3"}}), "");
}

TEST_F(AnimatorTest, FirstPosesAreThereBeforeLayout) {
    const auto low = Read<Clip>(Map{{"Fields", Map{{"Figure.Height", Map{{"0", 1}}}}}}, "low");
    const auto high =
        Read<Clip>(Map{{"Fields", Map{{"Figure.Height", Map{{"0", 2}}}}}, {"Events", List{Telling("end")}}}, "high");
    const auto done = Read<Clip>(Map{{"Fields", Map{{"Figure.Height", Map{{"0", 3}}}}}}, "done");
    animator->Controller = ControllerOf({low, high, done});
    Frames(1);
    EXPECT_EQ(figure->Height, 1);
    figure->During = [&](const std::string&) { animator->Play("done"); };
    animator->Play("high");
    // This one frame goes through two states: "high" sets 2 and is over at once as it has no
    // length, its event plays "done", and that sets 3 before the frame ends.
    Frames(1);
    EXPECT_EQ(figure->Height, 3);
}

TEST_F(AnimatorTest, TransitionsFollowTriggersTruthValuesAndEnds) {
    const auto clip = Read<Clip>(Map{{"Length", 0.125}});
    // "When" lists what must be set and "Unless" what must not be. The transition of Jump has
    // neither, so it waits for the end of the state's clip.
    animator->Controller = Read<AnimationController>(Map{
        {"States",
         Map{
             {"Idle",
              Map{{"Tag", "rest"},
                  {"Transitions", List{Map{{"To", "Walk"}, {"When", List{"Moving"}}, {"Unless", List{"Tired"}}}}}}},
             {"Walk", Map{{"Transitions", List{Map{{"To", "Idle"}, {"Unless", List{"Moving"}}}}}}},
             {"Jump", Map{{"Transitions", List{Map{{"To", "Idle"}}}}}},
         }},
        {"FromAny", List{Map{{"To", "Jump"}, {"When", List{"Jump"}}}}},
    });
    // States keep the order above, so index 2 is Jump. Its clip of 0.125 seconds lasts two frames
    // beyond the one that enters it.
    animator->Controller->States[2].second.Clip = clip;
    // The steps build on one another. Moving stays set to the end, yet the frame in which Jump
    // ends stops at Idle, since the way on to Walk isn't taken in that same frame. Were the
    // trigger not used up, Jump would begin again instead of ending.
    const struct {
        const char* name;
        std::function<void()> act;
        int frames;
        const char* state;
    } steps[] = {
        {"begins with the first", [] {}, 1, "Idle"},
        {"held back", [&] { animator->SetBool("Moving", true), animator->SetBool("Tired", true); }, 1, "Idle"},
        {"goes", [&] { animator->SetBool("Tired", false); }, 1, "Walk"},
        {"unknown trigger", [&] { animator->SetTrigger("Fly"); }, 1, "Walk"},
        {"unknown state", [&] { animator->Play("Fly"); }, 1, "Walk"},
        {"a trigger", [&] { animator->SetTrigger("Jump"); }, 1, "Jump"},
        {"is used up", [] {}, 1, "Jump"},
        {"the end", [] {}, 1, "Idle"},
        {"a step of no time", [&] { animator->SetTrigger("Jump"), animator->Step(0); }, 0, "Jump"},
        {"activation begins anew", [&] { object.SetActive(false), object.SetActive(true); }, 0, "Idle"},
    };
    for (const auto& step : steps) {
        SCOPED_TRACE(step.name);
        // The rows with no frames must have their effect within this call.
        step.act();
        Frames(step.frames);
        EXPECT_EQ(animator->StateName(), step.state);
    }
    EXPECT_EQ(animator->StateTag(), "rest");
}

TEST_F(AnimatorTest, TellsTheTimeOfWhatPlays) {
    const auto loop = Read<Clip>(Map{{"Length", 0.25}, {"Loop", true}}, "loop");
    const auto ok = Read<Clip>(Map{{"Length", 0.125}}, "fl_ok");
    animator->Controller = ControllerOf({loop});
    animator->Play("loop", 0.5f);
    // Four steps after the first frame make 0.25 seconds, one whole pass, on top of the half pass
    // it began with.
    Frames(5);
    EXPECT_EQ(animator->Passes(), 1.5f);
    animator->PlayClip(ok);
    EXPECT_EQ(animator->Length(), 0.125f);
    EXPECT_EQ(animator->Passes(), 0);
    animator->SetSwitchedOn(false);  // a screen may wait for the end all the same
    Frames(3);
    // A clip that doesn't loop stays at 1, however long it has been over.
    EXPECT_EQ(animator->Passes(), 1);
    animator->StopClip();
    EXPECT_EQ(animator->Passes(), 1.5f);  // the states rested
    animator->Controller = ControllerOf({ok});
    // No frame has passed since the change: the new controller answers with its first state at
    // once.
    EXPECT_EQ(animator->StateName(), "fl_ok");
}

TEST_F(AnimatorTest, ACrossFadeGoesFromWhatIsSeen) {
    const auto low = Read<Clip>(Map{{"Fields", Map{{"Figure.Height", Map{{"0", 2}}}}}}, "low");
    const auto high = Read<Clip>(Map{{"Fields", Map{{"Figure.Height", Map{{"0", 10}}}}}}, "high");
    animator->Controller = ControllerOf({low, high});
    Frames(1);
    animator->CrossFade("high", 0.25f);
    // The fade takes four steps of 0.0625, each a quarter of the way from 2 to 10. The first frame
    // only begins it and still shows 2.
    for (const float expected : {2.0f, 4.0f, 6.0f, 8.0f, 10.0f, 10.0f}) {
        Frames(1);
        EXPECT_EQ(figure->Height, expected);
    }
}

TEST_F(AnimatorTest, APlayerGoesForwardsAndBackwards) {
    auto& player = *object.Add<ClipPlayer>();
    player.Clips = {Read<Clip>(Map{{"Fields", Map{{"Figure.Height", Map{{"0", 0}, {"0.125", 8}}}}},
                                   {"Events", List{Telling("begin", 0), Telling("end")}}},
                               "open")};
    player.Play();
    Frames(3);
    EXPECT_EQ(figure->Height, 8);
    EXPECT_FALSE(player.IsPlaying());
    EXPECT_EQ(told, (Lines{"begin", "end"}));
    // The player is done and must no longer write the height, or the 5 would be gone after the
    // next frame.
    figure->SetHeight(5);
    Frames(1);
    EXPECT_EQ(figure->Height, 5);
    player.PlayBackwards("open");
    // Playing backwards begins at 0.125, so two frames get to 0.0625 and the third arrives at 0,
    // where "begin" is told.
    Frames(2);
    EXPECT_TRUE(player.IsPlaying());
    Frames(1);
    EXPECT_EQ(figure->Height, 0);
    EXPECT_FALSE(player.IsPlaying());
    EXPECT_EQ(told, (Lines{"begin", "end", "begin"}));  // it began at the end, so it didn't come there
    // No clip has this name, so nothing starts.
    player.Play("other");
    EXPECT_FALSE(player.IsPlaying());
}

}  // namespace
