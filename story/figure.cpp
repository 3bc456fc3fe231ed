#include "story/figure.h"

#include <numbers>

#include "story/sheet.h"

namespace Story {
namespace {

constexpr float pi = std::numbers::pi_v<float>;

// In pixels of the pictures, from between the feet. The body has a hole for the face, of which the eyes and the mouth
// are each taken from one of two cells: at rest, or with the eyes shut and the mouth open.
constexpr Box body{-350, -1050, 770, 1120};
constexpr Box eyes{-98, -776, 216, 118}, mouth{eyes.x, eyes.Bottom(), eyes.width, 138};
constexpr float cellEdge = 4, cellWidth = eyes.width + 2 * cellEdge,
                cellHeight = eyes.height + mouth.height + 2 * cellEdge;
constexpr int cellColumns = 4, cellRows = 3;

constexpr float apart = 630;     // the sides from the middle, in a window of the canvas's shape
constexpr float entrance = 160;  // the way in and out
constexpr float walkSeconds = 0.35f, gestureSeconds = 0.6f, signSeconds = 1.6f;
constexpr Colour dusk = 0xD6D2E2FF;  // over who listens

constexpr const char* signPictures[] = {"alarm", "query", "drop", "note"};

struct Offset {
    float x = 0, y = 0;
};

// `part` of it is done. Forward is to the right.
Offset OffsetOf(Figure::Gesture gesture, float part) {
    if (part >= 1) return {};
    switch (gesture) {
        case Figure::Hop: return {.y = -56 * (1 - part) * std::abs(std::sin(2 * pi * part))};
        case Figure::Shiver: return {.x = 14 * (1 - part) * std::sin(14 * pi * part)};
        case Figure::Nod: return {.y = 9 * (1 - std::cos(4 * pi * part))};
        case Figure::Lean: return {.x = 70 * std::sin(pi * std::sqrt(part))};
    }
    return {};
}

// Where a part of the face lies in the picture of all faces.
Box InCell(int cell, const Box& part) {
    const float x = static_cast<float>(cell % cellColumns) * cellWidth + cellEdge;
    const float y = static_cast<float>(cell / cellColumns) * cellHeight + cellEdge + part.y - eyes.y;
    constexpr float width = cellColumns * cellWidth, height = cellRows * cellHeight;
    return {x / width, y / height, part.width / width, part.height / height};
}

Box InBody(const Box& part) {
    return {(part.x - body.x) / body.width, (part.y - body.y) / body.height, part.width / body.width,
            part.height / body.height};
}

}  // namespace

// Brings parts of a figure to their places on the canvas.
class Figure::Print {
public:
    void Put(Picture picture, Box part, int order, Colour colour) const {
        if (isMirrored) {
            part.x = -part.Right();
            picture.part.x = picture.part.Right();
            picture.part.width = -picture.part.width;
        }
        Draw(frame, picture, {x + part.x * scaleX, y + part.y * scaleY, part.width * scaleX, part.height * scaleY},
             order, Faded(colour, opacity));
    }

    Frame& frame;
    float x, y, scaleX, scaleY, opacity;
    bool isMirrored;
};

Figure::Figure(Person who, Place place, bool makesEntrance)
    : Who(std::move(who)),
      place(place),
      side(static_cast<float>(place - Middle)),
      presence(makesEntrance ? 0 : 1),
      seconds(static_cast<float>(Who.number) * 0.77f) {  // no two breathe in step
    presence.To(1, walkSeconds);
}

void Figure::GoTo(Place newPlace) {
    place = newPlace;
    side.To(static_cast<float>(place - Middle), 1.4f * walkSeconds);
    presence.To(1, walkSeconds);
}

void Figure::Leave() { presence.To(0, walkSeconds); }

void Figure::Make(Gesture newGesture) {
    gesture = newGesture;
    gestureTime = 0;
}

void Figure::Show(Sign newSign) {
    sign = newSign;
    signTime = 0;
}

void Figure::Step(Frame& frame, const Stage& stage, int order) {
    for (float* time : {&seconds, &gestureTime, &signTime}) *time += 1 / framesPerSecond;
    focus.To(stage.Speaker.empty() ? 0 : stage.Speaker == Who.id ? 1 : -1, 0.2f);
    for (Glide* glide : {&side, &presence, &focus}) glide->Step();

    const Print print = Stand(frame, stage);
    DrawMargins(print, order);
    DrawBody(print, stage, order + 2);
    if (signTime < signSeconds) DrawSign(print, order + 3);
}

// People stand on the window's lower edge. They are larger in a taller window, and further apart in a wider one.
Figure::Print Figure::Stand(Frame& frame, const Stage& stage) const {
    const Box& window = frame.Window;
    const float size = std::min(1 + (window.height / canvas.height - 1) * 0.4f, 1.14f);
    const float spread = apart + SpreadOf(window);
    const float scale = size * (1 + 0.012f * focus.Value());
    const float breath = 0.005f * std::sin(seconds * 1.9f);

    const bool isMirrored = side.Value() > 0.5f;  // to look at the others
    const Offset gesturing = OffsetOf(gesture, gestureTime / gestureSeconds);
    const float away = 1 - presence.Value();
    const float walked = side.Value() * spread + static_cast<float>(place - Middle) * away * entrance;
    const float steps = 14 * std::abs(std::sin(2 * pi * (side.Value() + away)));
    const float x = canvas.width / 2 + walked + (isMirrored ? -gesturing.x : gesturing.x);
    const float y = window.Bottom() + 10 + size * Who.drop + gesturing.y - steps + (place == Middle ? 60 * away : 0);
    return {frame, x + stage.ShiftX, y + stage.ShiftY, scale, scale * (1 + breath), presence.Value(), isMirrored};
}

// Who speaks has a margin of paper.
void Figure::DrawMargins(const Print& print, int order) const {
    const Picture margin{ArchiveOf(Who, WearsOilskins), "margin"};
    const float solid = print.opacity * print.opacity;  // it must not shine through who comes or goes
    if (IsOutOfRegister) {
        const float slip = (20 + 5 * std::sin(seconds * 1.1f)) * (print.isMirrored ? -1 : 1);  // red to the left
        print.Put(margin, {body.x - slip, body.y, body.width, body.height}, order, Faded(Inks::coral, 0.8f * solid));
        print.Put(margin, {body.x + slip, body.y, body.width, body.height}, order, Faded(0x4F8FE0FF, 0.8f * solid));
    }
    if (focus.Value() > 0) print.Put(margin, body, order + 1, Faded(Inks::paper, focus.Value() * solid));
}

void Figure::DrawBody(const Print& print, const Stage& stage, int order) const {
    const std::string archive = ArchiveOf(Who, WearsOilskins);
    const Colour light = Mixed(Inks::white, dusk, -focus.Value());
    const float faceHeight = eyes.height + mouth.height;
    const Box aroundFace[] = {{body.x, body.y, body.width, eyes.y - body.y},
                              {body.x, eyes.y, eyes.x - body.x, faceHeight},
                              {eyes.Right(), eyes.y, body.Right() - eyes.Right(), faceHeight},
                              {body.x, mouth.Bottom(), body.width, body.Bottom() - mouth.Bottom()}};
    for (const Box& part : aroundFace) print.Put({archive, "body", InBody(part)}, part, order, light);

    const bool blinks = std::fmod(seconds, 3.7f) < 0.12f;
    const bool talks = stage.IsSpeaking && stage.Speaker == Who.id && std::fmod(seconds, 0.24f) < 0.13f;
    print.Put({archive, "faces", InCell(2 * Look + blinks, eyes)}, eyes, order, light);
    print.Put({archive, "faces", InCell(2 * Look + talks, mouth)}, mouth, order, light);
}

// It pops up beside the head, and fades.
void Figure::DrawSign(const Print& print, int order) const {
    const float grown = std::min(1.0f, signTime / 0.18f), size = 140 * (grown + 0.25f * std::sin(pi * grown));
    const float x = print.x + (print.isMirrored ? -235 : 235) * print.scaleX;
    const float y = print.y + (eyes.y - 70) * print.scaleY + (sign == Drop ? 24 : -12) * signTime;
    Draw(print.frame, {sheetArchive, signPictures[sign]}, {x - size / 2, y - size / 2, size, size}, order,
         Faded(Inks::white, print.opacity * std::min(1.0f, (signSeconds - signTime) / 0.25f)));
}

}  // namespace Story
