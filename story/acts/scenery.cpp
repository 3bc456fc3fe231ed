// background PICTURE [SECONDS]: the painted place, which fades over the one before it. "off" leaves the night.
#include <utility>

#include "story/act.h"
#include "story/glide.h"

namespace Story {
namespace {

std::string ArchiveOf(const std::string& place) { return "story/" + place; }

class Scenery : public Act {
public:
    void ChangeTo(const std::string& next, float seconds) {
        // Starting again with the same picture would make it its own former one and fade it in
        // over itself.
        if (next == place) return;
        former = std::exchange(place, next);
        change = 0;
        change.To(1, seconds);
    }

    void Step(Frame& frame, Stage& stage) override {
        change.Step();
        stage.HasPlace = true;
        // A shaken picture is larger, so that its edge stays outside the window.
        const float spare = 4 * std::max(std::abs(stage.ShiftX), std::abs(stage.ShiftY));
        Box box = Covering({.width = frame.Window.width + spare, .height = frame.Window.height + spare});
        box.x += stage.ShiftX;
        box.y += stage.ShiftY;
        // The former picture lies beneath at full opacity while the new one fades in, so what is
        // behind both doesn't shine through. Once the change is over, it isn't drawn at all.
        if (change.IsMoving()) Paint(frame, former, box, Order::place, 1);
        Paint(frame, place, box, Order::place + 1, change.Value());
    }

    bool HoldsStory() const override { return change.IsMoving(); }
    void Hurry() override { change.Finish(); }

private:
    static void Paint(Frame& frame, const std::string& picture, const Box& box, int order, float opacity) {
        // An empty name stands for the night, so "off" fades like a picture and needs no archive.
        Sprite& sprite = picture.empty()
                             ? Fill(frame, box, order, Faded(Inks::night, opacity))
                             : Draw(frame, {ArchiveOf(picture), picture}, box, order, Faded(Inks::white, opacity));
        sprite.IsBg = true;
        SetSolid(sprite.Shader, opacity == 1);
    }

    std::string place, former;
    // Begins as finished, so that the first frames show plain night and don't hold the story.
    Glide change = 1;
};

const ActCommand background("background", [](Arguments& words) -> Direction {
    const std::string place = words.Takes("off") ? "" : words.Word("a picture");
    if (!place.empty()) words.Needs(ArchiveOf(place));
    const float seconds = words.Seconds(0.7f);
    // Before the story has begun the picture is simply there, whatever time was written.
    return [=](Stage& stage) { stage.Get<Scenery>().ChangeTo(place, stage.HasBegun ? seconds : 0); };
});

}  // namespace
}  // namespace Story
