// One person on the stage: where they stand, how they look, and how they move. Their pictures are the archive
// "story/ID" or "story/ID_oilskins", which sample/pack/Android/all/story/company.py draws.
#pragma once

#include "story/drawing.h"
#include "story/glide.h"
#include "story/people.h"
#include "story/stage.h"

namespace Story {

class Figure {
public:
    enum Place { Left, Middle, Right };
    enum Face { Plain, Glad, Sad, Wink, Cross, Amazed };  // in the order of their picture
    enum Gesture { Hop, Shiver, Nod, Lean };
    enum Sign { Alarm, Query, Drop, Note };

    static std::string ArchiveOf(const Person& person, bool inOilskins = false) {
        return "story/" + person.id + (inOilskins ? "_oilskins" : "");
    }

    Figure(Person who, Place place, bool makesEntrance);

    void GoTo(Place newPlace);
    void Leave();
    void Make(Gesture newGesture);
    void Show(Sign newSign);
    void Step(Frame& frame, const Stage& stage, int order);

    float Side() const { return side.Value(); }
    bool IsLeaving() const { return presence.Target() == 0; }
    bool IsGone() const { return IsLeaving() && !presence.IsMoving(); }

    Person Who;
    Face Look = Plain;
    bool WearsOilskins = false;
    bool IsOutOfRegister = false;  // the red and the blue have slipped

private:
    class Print;

    Print Stand(Frame& frame, const Stage& stage) const;
    void DrawMargins(const Print& print, int order) const;
    void DrawBody(const Print& print, const Stage& stage, int order) const;
    void DrawSign(const Print& print, int order) const;

    Place place;
    Glide side;      // -1 on the left, 1 on the right
    Glide presence;  // 0 off stage
    Glide focus;     // 1 for who speaks, -1 for who listens
    float seconds;
    Gesture gesture = Hop;
    float gestureTime = INFINITY;  // since it began
    Sign sign = Alarm;
    float signTime = INFINITY;
};

}  // namespace Story
