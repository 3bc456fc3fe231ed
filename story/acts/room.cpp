// A room in space with people of paper in it. It covers the painted place, and its camera never quite stands still.
//
//     room NAME [STATE]             through the dark into a model, or into another of its states; "room off" leaves
//     figure WHO [PLACE] [cheer]    stands there; "figure WHO off" goes
//     view SHOT [SECONDS]           the camera moves, while the story goes on
//     moths COUNT                   so many flutter round the middle of the room
#include <numbers>

#include "messages/models.h"
#include "story/act.h"
#include "story/glide.h"

namespace Story {
namespace {

constexpr float degree = std::numbers::pi_v<float> / 180;
constexpr const char* mothArchive = "story/moths";

struct Spot {
    float x, z;
};
constexpr std::string_view places[] = {"left", "middle", "right"};
constexpr float farthestAside = 1.75f;
// In the order of places, because figure uses the index found there to pick a spot.
constexpr Spot spots[] = {{-farthestAside, -0.9f}, {-0.4f, -1.5f}, {farthestAside, -0.9f}};

// The camera circles a point above the floor, and looks at it.
struct Shot {
    float x, y;
    float distance, turn, tilt;  // degrees: from the right, from above
};
constexpr std::string_view shotNames[] = {"wide", "left", "right", "lens"};
// In the order of shotNames, and wide and closeToTheLens are indexes into it too, so a new shot
// must be added to both lists alike.
constexpr Shot shots[] = {
    {0, 0.85f, 8.4f, 0, 10}, {-0.9f, 1, 7.1f, 8, 8}, {0.9f, 1, 7.1f, -8, 8}, {0, 1.75f, 4.6f, -9, 3}};
constexpr size_t wide = 0, closeToTheLens = 3;

Msg::VyxVector3 Vector(float x, float y, float z) {
    Msg::VyxVector3 vector;
    vector.X = x;
    vector.Y = y;
    vector.Z = z;
    return vector;
}

Msg::ModelList::Types::ModelInfo& AddModel(Frame& frame, const std::string& archive) {
    auto& model = frame.List<Msg::ModelList>().Models.emplace_back();
    model.QltPath = archive;
    model.FilePath = "model";
    model.Scale = Vector(1, 1, 1);
    model.Visible = true;
    return model;
}

void Animate(Frame& frame, const std::string& archive, const std::string& state) {
    AddModel(frame, "ANIM_" + archive).FilePath = state;
}

// Adding 1000 and dropping the first digit pads the number to three digits: 7 becomes 1007, then
// "007". This holds for numbers from 0 to 999.
std::string ArchiveOf(const Person& who) { return "story/stand_" + std::to_string(1000 + who.number).substr(1); }

class Dolly {
public:
    void MoveTo(const Shot& shot, float seconds) {
        // Now() reads from, to and way, so it has to run before the other two change. A move that
        // interrupts another then starts where the camera is, without a jump.
        from = Now();
        to = shot;
        way = 0;
        way.To(1, seconds);
    }

    void Step(Frame& frame, float seconds) {
        constexpr float sway = 2.5f, opening = 34 / 0.625f;  // the game narrows it by so much
        way.Step();
        const Shot shot = Now();
        const float turn = shot.turn + sway * std::sin(seconds * 0.3f);
        // The distance is split by the tilt into a level part and a height. For the wide shot that
        // is 8.4 * cos 10° = 8.27 along the floor, and 0.85 + 8.4 * sin 10° = 2.31 above it.
        const float level = shot.distance * std::cos(shot.tilt * degree);
        auto& camera = frame.Camera();
        camera.PositionX = shot.x + level * std::sin(turn * degree);
        if (camera.PositionX == 0) camera.PositionX = 1e-6f;
        camera.PositionY = shot.y + shot.distance * std::sin(shot.tilt * degree);
        camera.PositionZ = -level * std::cos(turn * degree);
        camera.RotationX = shot.tilt;
        // The opposite of the turn used for the position, so that the camera keeps facing the
        // point it circles while it sways.
        camera.RotationY = -turn;
        camera.FovY = opening;
    }

private:
    Shot Now() const {
        const auto between = [this](float Shot::*value) { return std::lerp(from.*value, to.*value, way.Value()); };
        return {between(&Shot::x), between(&Shot::y), between(&Shot::distance), between(&Shot::turn),
                between(&Shot::tilt)};
    }

    Shot from = shots[wide], to = shots[wide];
    // Starts at its end, so that Now() gives the wide shot before any move was asked for.
    Glide way = 1;
};

struct Standee {
    Person who;
    Glide x, z, presence;
    int cheering = 0;  // frames

    // The target is checked as well as the movement: someone just brought in also has a presence
    // of 0, but is on the way to 1 and must stay.
    bool IsGone() const { return presence.Target() == 0 && !presence.IsMoving(); }

    void Step(Frame& frame, Stage& stage) {
        // Tripled, 0x55 (85) gives 255, which is full white, while 0x4A, 0x4C and 0x52 give 222,
        // 228 and 246, a little darker and bluer.
        constexpr Colour lit = 0x555555FF, aside = 0x4A4C52FF;  // the game triples them
        for (Glide* glide : {&x, &z, &presence}) glide->Step();
        const bool hasTheWord = stage.Speaker == who.id;
        // From -1 at the left spot to 1 at the right one; the middle spot, at -0.4, gives about
        // -0.23.
        if (hasTheWord) stage.SpeakerSide = x.Value() / farthestAside;
        auto& model = AddModel(frame, ArchiveOf(who));
        model.Position = Vector(x.Value(), 0, z.Value());
        model.Chara = model.Billboard = model.Collision = true;
        model.OffscrColor = static_cast<int32_t>(Inks::white);  // without one it could not be tinted
        model.Color = static_cast<int32_t>(hasTheWord || stage.Speaker.empty() ? lit : aside);
        model.FadeNormal = presence.Value();
        model.Spotlight = hasTheWord;
        cheering = std::max(cheering - 1, 0);
        // A cheer goes before talking, and talking before waiting. The count drops before it is
        // tested, so a cheer of 45 shows for 44 frames.
        Animate(frame, ArchiveOf(who), cheering > 0 ? "cheer" : hasTheWord && stage.IsSpeaking ? "talk" : "wait");
    }
};

// All of the flight follows from the number and the time, so no moth keeps any state. Odd ones
// circle the other way, and 2.4 radians between neighbours spreads them at the start. The radius
// stays between 1.1 and 1.6, the height between 1.7 and 2.7.
void DrawMoth(Frame& frame, int number, float seconds) {
    const auto n = static_cast<float>(number);
    const float turn = seconds * (0.5f + 0.13f * n) * (number % 2 ? -1.0f : 1.0f) + 2.4f * n;
    const float radius = 1.35f + 0.25f * std::sin(seconds * 1.3f + n);
    const float height = 2.2f + 0.45f * std::sin(seconds * 0.9f + 1.7f * n) + 0.05f * std::sin(seconds * 7 + n);
    // wings swings between 0.3 and 1 and scales only one of the three sizes below, which makes the
    // flat picture seem to flap.
    const float size = 0.24f, wings = 0.65f + 0.35f * std::sin(seconds * 30 + n);
    auto& moth = frame.List<Msg::Sprite3dList>().Sprite3ds.emplace_back();
    moth.Id = static_cast<uint64_t>(number);
    moth.QltPath = mothArchive;
    moth.FilePath = "moth";
    moth.Shader = PlainShader();
    moth.Pos = {-48, -36, 0, 0, 48, -36, 1, 0, -48, 36, 0, 1, 48, 36, 1, 1};
    moth.VertexHash = 1;
    moth.IsBillbord = true;
    moth.FloatData = {0, 0, 0, 0, 0, 30 * std::cos(turn), size * wings, size, size};
    moth.Matrix_3d.resize(4);
    for (auto& column : moth.Matrix_3d) column.Val = {0, 0, 0, 0};
    moth.Matrix_3d[3].Val = {radius * std::sin(turn), height, radius * std::cos(turn), 1};
}

class Room : public Act {
public:
    struct Setting {
        std::string archive, state;  // no archive: no room
    };

    // Only notes the wish and starts the darkening. Step swaps the rooms once it is fully dark, so
    // a second call before then simply replaces the first.
    void ChangeTo(Setting setting, bool isFromTheStart) {
        next = std::move(setting);
        dark.To(1, isFromTheStart ? 0 : 0.4f);
    }

    void Bring(const Person& who, Spot spot, bool cheers) {
        // A newcomer is put right on the spot with no presence and fades in there, while someone
        // already standing glides over from the old place. Find has to run again after push_back,
        // which may move the whole vector.
        if (!Find(who)) standees.push_back({who, spot.x, spot.z, 0});
        Standee& standee = *Find(who);
        standee.x.To(spot.x, 0.9f);
        standee.z.To(spot.z, 0.9f);
        standee.presence.To(1, 0.5f);
        if (cheers) standee.cheering = 45;
    }

    void SendAway(const Person& who) {
        // Starts the fading only; Step removes the standee when it is over. If Bring is called
        // before that, the same standee comes back.
        if (Standee* standee = Find(who)) standee->presence.To(0, 0.5f);
    }

    void Step(Frame& frame, Stage& stage) override {
        dark.Step();
        // Change sends dark back towards 0, so the swap isn't repeated in the frames that follow.
        // It comes before the test for an empty archive, so that a new room is drawn in the very
        // frame it is entered.
        if (dark.Value() == 1) Change(frame);
        if (dark.Value() > 0) Fill(frame, Covering(frame.Window), Order::things, Faded(Inks::night, dark.Value()));
        // Without a room, people already brought in wait here unstepped, so their fading in starts
        // when the room is shown.
        if (shown.archive.empty()) return;

        const float seconds = static_cast<float>(++frames) / framesPerSecond;
        Camera.Step(frame, seconds);
        AddModel(frame, shown.archive);
        if (!shown.state.empty()) Animate(frame, shown.archive, shown.state);
        std::erase_if(standees, [](const Standee& standee) { return standee.IsGone(); });
        for (Standee& standee : standees) standee.Step(frame, stage);
        for (int moth = 0; moth < Moths; ++moth) DrawMoth(frame, moth, seconds);
    }

    // The story waits only while it darkens, that is until Change has run, and goes on while the
    // new room comes to light.
    bool HoldsStory() const override { return dark.Target() == 1; }
    void Hurry() override { dark.Finish(); }

    // An empty list would leave the models standing.
    void End(Frame& frame) override { frame.List<Msg::ModelList>().Models.assign(1, {}); }

    Dolly Camera;
    int Moths = 0;

private:
    // The pointer leads into the vector, so it must not be kept across a push_back or an erase.
    Standee* Find(const Person& who) {
        const auto found = std::ranges::find(standees, who.id, [](const Standee& each) { return each.who.id; });
        return found == standees.end() ? nullptr : &*found;
    }

    // In the dark. A room is entered close to its middle, and the camera draws back from there.
    void Change(Frame& frame) {
        if (next.archive.empty()) {
            End(frame);
            standees.clear();
            // People and moths are cleared only on leaving. They stay through a change of state,
            // and also when one room follows directly on another.
            Moths = 0;
        } else if (next.archive != shown.archive) {
            // The first move takes no time and only sets the starting point for the second.
            // Another state of the same room skips both, so the camera isn't disturbed.
            Camera.MoveTo(shots[closeToTheLens], 0);
            Camera.MoveTo(shots[wide], 6);
        }
        shown = next;
        dark.To(0, 0.9f);
    }

    Setting shown, next;
    Glide dark;
    std::vector<Standee> standees;
    int frames = 0;
};

const ActCommand room("room", [](Arguments& words) -> Direction {
    Room::Setting setting;
    // After "off" both strings stay empty, which Change takes as leaving.
    if (!words.Takes("off")) {
        setting.archive = words.Needs("story/" + words.Word("a room"));
        if (!words.IsAtEnd()) setting.state = words.Word("a state");
    }
    return [=](Stage& stage) { stage.Get<Room>().ChangeTo(setting, !stage.HasBegun); };
});

const ActCommand figure("figure", [](Arguments& words) -> Direction {
    const Person who = words.Who();
    // Handled before Needs, so sending someone away doesn't ask for an archive.
    if (words.Takes("off")) return [=](Stage& stage) { stage.Get<Room>().SendAway(who); };
    words.Needs(ArchiveOf(who));
    const Spot spot = spots[words.IsAtEnd() ? 0 : words.OneOf("a place", places)];
    const bool cheers = words.Takes("cheer");
    return [=](Stage& stage) { stage.Get<Room>().Bring(who, spot, cheers); };
});

const ActCommand view("view", [](Arguments& words) -> Direction {
    const Shot shot = shots[words.OneOf("a shot", shotNames)];
    const float seconds = words.Seconds(4);
    return [=](Stage& stage) { stage.Get<Room>().Camera.MoveTo(shot, seconds); };
});

const ActCommand moths("moths", [](Arguments& words) -> Direction {
    words.Needs(mothArchive);
    const int count = static_cast<int>(words.Number("a count", 0, 12));
    return [=](Stage& stage) { stage.Get<Room>().Moths = count; };
});

}  // namespace
}  // namespace Story
