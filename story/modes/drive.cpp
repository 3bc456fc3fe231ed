// The driving game: Runa takes the soup to the lighthouse. The game asks for it as chapter 1, scene 211.
#include "messages/scene_jump.h"
#include "story/drawing.h"
#include "story/drive/scene.h"
#include "story/glide.h"
#include "story/loudspeaker.h"
#include "story/mode.h"
#include "story/pad.h"
#include "story/text_layout.h"

namespace Story::Drive {
namespace {

using Status = Msg::Nerveloop::Types;
using Keys = Pad::Keys;

constexpr const char* fontFile = "stories/font.txt";
// These go out as the State of NerveloopInfo: the first with each drawn frame, the second once,
// when the curtain has closed.
constexpr int sceneIsDriven = 2, sceneIsClosed = 99;
constexpr int framesOfCount = 45, framesOfResult = 6 * 60;
constexpr float curtainSeconds = 0.7f;

// Arrows, the left stick, or a finger on either side of the middle.
float WheelOf(const Frame& frame, const Pad& pad) {
    const auto* input = frame.Heard<Msg::UpdateFrameData>();
    // Without input in this frame the wheel stands straight.
    if (!input) return 0;
    const int arrows = pad.Holds(Keys::SpPadKeyidxRight) - pad.Holds(Keys::SpPadKeyidxLeft);
    // A touch 200 to the right of the middle adds 0.5, and from 400 on it reaches the limit by
    // itself.
    const float finger = input->CameraTouch ? (input->MousePosX - canvas.width / 2) / 400 : 0;
    // The three add up before the clamp, so arrow and stick together steer no harder than one of
    // them, and opposite ones cancel out.
    return std::clamp(static_cast<float>(arrows) + input->PadLeftAxisX + finger, -1.0f, 1.0f);
}

// From the curtain's opening to its closing.
class Outing {
public:
    Outing(Link& link, const Fonts& fonts) : link(link), frame(link.Frame), digits(fonts, 1) {}

    void Play();

private:
    void CountDown();
    void DriveToGoal();
    void ShowResult();
    void Close();

    void NextFrame();
    void DrawGauges();
    void WriteNumber(int number, float x, float y, float size, Colour colour);
    // AtTop and AtBottom shift boxes by Window.y in opposite directions. With Window.y at -60, a
    // box at 46 goes up to -14 and one at 860 goes down to 920.
    Box AtTop(Box box) const { return {box.x, box.y + frame.Window.y, box.width, box.height}; }
    Box AtBottom(Box box) const { return {box.x, box.y - frame.Window.y, box.width, box.height}; }
    // Shared by DrawGauges, which puts the coin here, and DrawScene, which is given the same box.
    Box Purse() const { return AtTop({1620, 46, 76, 76}); }

    Link& link;
    Frame& frame;
    const Typefaces digits;
    // Must stay above the ride, which is built from it.
    const Course course;
    Ride ride{course};
    Pad pad;
    Loudspeaker speaker;
    // 1 is closed and 0 is open, so an outing starts behind the curtain.
    Glide curtain = 1;
    bool isGivenUp = false;
};

// Giving up leaves the current part and skips the later ones, but Close still runs, so the music
// stops and the closed state is sent. ControlPad.Cancel is set just for the parts that can be
// given up.
void Outing::Play() {
    link.Screens->ControlPad.Cancel = true;
    curtain.To(0, curtainSeconds);
    CountDown();
    if (!isGivenUp) DriveToGoal();
    if (!isGivenUp) ShowResult();
    link.Screens->ControlPad.Cancel = false;
    Close();
}

// Opens the curtain first, then counts 135 frames down, 45 to a number. For left from 135 to 91
// the division gives 2, so 3 is shown; from 90 on it shows 2. The sound comes in the first frame
// of each number, at 135, 90 and 45.
void Outing::CountDown() {
    link.Screens->Nerveloop.Mode = Status::EStatusGameStart;
    while (curtain.IsMoving()) NextFrame();
    for (int left = 3 * framesOfCount; left > 0 && !isGivenUp; --left) {
        const int ofNumber = (left - 1) % framesOfCount;
        if (ofNumber == framesOfCount - 1) speaker.Effect(frame, "QAV_SE_004");
        Draw(frame, {archive, "disc"}, {830, 190, 260, 260}, Order::sheet);
        WriteNumber((left - 1) / framesOfCount + 1, 956, 372, 150, Inks::ink);
        NextFrame();
    }
}

void Outing::DriveToGoal() {
    link.Screens->Nerveloop.Mode = Status::EStatusLoopCourse;
    speaker.Effect(frame, "QAV_SE_024");
    speaker.Music(frame, "J7_BGM_068");
    // The wheel is read from the input that the last NextFrame brought in, and the sounds of a
    // step go out with the frame that shows it.
    while (!ride.HasArrived() && !isGivenUp) {
        const Ride::Happenings happened = ride.Step(WheelOf(frame, pad));
        if (happened.gathered) speaker.Effect(frame, "QAV_SE_197");
        if (happened.bumped) speaker.Effect(frame, "QAV_SE_147");
        if (happened.beganToScrape) speaker.Effect(frame, "QAV_SE_151");
        NextFrame();
    }
}

void Outing::ShowResult() {
    constexpr int framesOfStar = 25, framesBeforeStars = 50;
    link.Screens->Nerveloop.Mode = Status::EStatusResult;
    speaker.Effect(frame, "QAV_SE_190");
    for (int frames = 0; frames < framesOfResult && !isGivenUp; ++frames) {
        // The ride goes on behind the result with its wheel straight.
        ride.Step(0);
        // The first star comes at frame 50 (25 / 25), the second at 75 and so on, up to what the
        // ride has earned. Before frame 50 the division gives 0 or less.
        const int stars = std::clamp((frames - framesBeforeStars + framesOfStar) / framesOfStar, 0, ride.Stars());
        // True just in the frame in which a star appears; once the count has reached its limit,
        // the frames have moved past this one.
        if (stars > 0 && frames == framesBeforeStars + (stars - 1) * framesOfStar) speaker.Effect(frame, "QAV_SE_027");
        Draw(frame, {archive, "result"}, AtTop({660, 60, 600, 220}), Order::sheet);
        for (int star = 0; star < stars; ++star) {
            Draw(frame, {archive, "star"}, AtTop({707 + 170 * static_cast<float>(star), 82, 160, 160}),
                 Order::sheet + 1);
        }
        NextFrame();
        const auto* input = frame.Heard<Msg::UpdateFrameData>();
        const bool goesOn = pad.GoesDown(Keys::SpPadKeyidxButton2) || (input && input->CameraTouch);
        // CameraTouch tells that a finger is down, not that it has just come down. Without this
        // wait, which lasts through frame 150, a finger left over from steering would close the
        // result at once.
        if (goesOn && frames > framesBeforeStars + 4 * framesOfStar) return;
    }
}

void Outing::Close() {
    link.Screens->Nerveloop.Mode = Status::EStatusGameEnd;
    curtain.To(1, curtainSeconds);
    speaker.Music(frame, "");
    while (curtain.IsMoving()) NextFrame();
    // Comes after the last NextFrame, which would have sent the driven state, so the closed state
    // goes out with the frame that follows the outing.
    frame.Send<Msg::NerveloopInfo>().State = sceneIsClosed;
}

// Ends the frame that the caller has been adding to: the scene is drawn and sent, then the new
// input is read. Callers therefore draw and play sounds before calling it, and ask for the wheel
// and the keys after it.
void Outing::NextFrame() {
    curtain.Step();
    auto& scene = frame.Send<Msg::NerveloopInfo>();
    scene.State = sceneIsDriven;
    DrawScene(frame, scene, course, ride, Purse());
    if (curtain.Value() > 0) DrawHoneycomb(scene, frame.Window, curtain.Value());
    // The gauges show only while the curtain is fully open.
    if (curtain.Value() == 0) DrawGauges();
    link.NextFrame();
    while (Link::IsPaused) link.StandStill();
    pad.Read(frame);
    const auto* request = frame.Heard<Msg::QavEventDramaRequest>();
    const bool isStoryWanted = request && request->EventPlayReq != 0;
    // Once set it stays set, and each loop of the outing ends on it. A wanted story ends the drive
    // too; Stories notes the same request and turns to it in its next Attend.
    isGivenUp |= isStoryWanted || pad.GoesDown(Keys::SpPadKeyidxButton3);
}

void Outing::DrawGauges() {
    Draw(frame, {archive, "purse"}, AtTop({1600, 32, 240, 116}), Order::sheet);
    Draw(frame, {archive, "coin"}, Purse(), Order::sheet + 1);
    // The number turns coral until 0.6 of the ride's time has passed since the last bump.
    WriteNumber(ride.Coins, 1756, Purse().y + 58, 56, ride.Now - ride.LastBump < 0.6f ? Inks::coral : Inks::ink);
    if (ride.HasArrived()) return;

    // 0 at the start and 1 at the goal, so the pot moves from 612 to 1182; halfway it is at 897.
    const float way = (ride.Distance - course.Start) / (course.Goal - course.Start);
    Draw(frame, {archive, "way"}, AtTop({610, 20, 700, 110}), Order::sheet);
    Draw(frame, {archive, "pot"}, AtTop({612 + 570 * way, 46, 72, 72}), Order::sheet + 1);

    // The arrow on the side being steered to grows stronger: with Steering at -0.1 the left one
    // gets 0.95 and the right one keeps 0.85.
    const auto lit = [&](float side) { return Faded(Inks::white, 0.85f + std::max(side * ride.Steering, 0.0f)); };
    Draw(frame, {archive, "left"}, AtBottom({80, 860, 160, 160}), Order::sheet, lit(-1));
    Draw(frame, {archive, "right"}, AtBottom({1680, 860, 160, 160}), Order::sheet, lit(1));
}

void Outing::WriteNumber(int number, float x, float y, float size, Colour colour) {
    const Block block{.x = x,
                      .y = y,
                      .width = canvas.width,
                      .size = size,
                      .centred = true,
                      .bold = true,
                      .colour = colour,
                      .order = Order::sheet + 2};
    Write(frame, Lay(std::to_string(number), block, digits));
}

class Driving : public Mode {
public:
    explicit Driving(Link& link) : link(link) {
        // Just notes the wish, for Attend to act on. A later jump to elsewhere doesn't take it
        // back.
        link.On<Msg::DebugSceneJumpRequest>([this](const auto& jump) {
            isWanted |= jump.Mode == Msg::DebugSceneJumpRequest::Types::Load && jump.Chapter == 1 && jump.Scene == 211;
        });
    }

    // Fonts and archives are loaded anew for each drive and given back when this returns. Frames
    // must go on passing while the archives load, or the link would stand still.
    void Attend() override {
        if (!isWanted) return;
        Fonts fonts;
        fonts.Read(link.ReadData(fontFile), fontFile);
        const OpenArchives archives(link, {std::begin(allArchives), std::end(allArchives)});
        while (!archives.AreReady()) link.NextFrame();
        Outing(link, fonts).Play();
        link.Screens->Nerveloop.Mode = Status::EStatusBoot;
        isWanted = false;  // also when it was asked for again meanwhile
    }

private:
    Link& link;
    bool isWanted = false;
};

const KnownMode driving(MakeMode<Driving>);

}  // namespace
}  // namespace Story::Drive
