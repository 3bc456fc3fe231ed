// shake [SECONDS]: place and people are shaken. flash [COLOUR]: they are lit up for a moment.
#include "story/act.h"
#include "story/glide.h"

namespace Story {
namespace {

class Shake : public Act {
public:
    void Begin(float seconds) {
        // Jumping to 22 before gliding to 0 gives a new shake its full strength even while an
        // earlier one is still dying away.
        reach = 22;
        reach.To(0, seconds);
    }

    void Step(Frame&, Stage& stage) override {
        reach.Step();
        ++frames;
        // The sines advance by 1.3 and 0.9 radians a frame, so the two directions drift out of
        // step and the path isn't one straight line. At a reach of 22 the shift stays within 22
        // sideways and 11 up or down.
        stage.ShiftX = reach.Value() * std::sin(frames * 1.3f);
        stage.ShiftY = reach.Value() * std::sin(frames * 0.9f) / 2;
    }

private:
    Glide reach;
    float frames = 0;
};

class Flash : public Act {
public:
    void Strike(Colour newColour) {
        colour = newColour;
        opacity = 0.9f;
        opacity.To(0, 0.6f);
    }

    void Step(Frame& frame, Stage&) override {
        opacity.Step();
        if (opacity.IsMoving()) Fill(frame, frame.Window, Order::effects + 90, Faded(colour, opacity.Value()));
    }

private:
    Colour colour = 0;
    Glide opacity;
};

const ActCommand shake("shake", [](Arguments& words) -> Direction {
    const float seconds = words.Seconds(0.5f);
    return [=](Stage& stage) { stage.Get<Shake>().Begin(seconds); };
});

const ActCommand flash("flash", [](Arguments& words) -> Direction {
    const Colour colour = words.IsAtEnd() ? Inks::paper : words.Ink();
    return [=](Stage& stage) { stage.Get<Flash>().Strike(colour); };
});

}  // namespace
}  // namespace Story
