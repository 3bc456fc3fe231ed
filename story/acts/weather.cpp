// weather KIND: rain, snow or sparks drift behind the people, until "weather off".
#include "story/act.h"
#include "story/glide.h"
#include "story/sheet.h"

namespace Story {
namespace {

struct Kind {
    const char* picture;
    int count;            // on the canvas
    float width, height;  // of the nearest
    float speedX, speedY, sway;
};

constexpr std::string_view kindNames[] = {"rain", "snow", "sparks"};
// In the order of kindNames, since the index of the name picks the kind.
constexpr Kind kinds[] = {
    {"rain", 70, 24, 96, -260, 1300, 0},
    {"flake", 60, 26, 26, -20, 90, 30},
    {"spark", 30, 64, 64, 0, -50, 20},
};

// Between 0 and 1, and the same every time.
float Scatter(int number, float salt) {
    // The + 1 keeps number 0 from giving sin(0), which would be 0 for every salt.
    const float value = std::sin(static_cast<float>(number + 1) * salt) * 4375.85f;
    return value - std::floor(value);
}

// Brings a value into the range from first up to first + length. floor rounds downwards, so
// negative values work as well: Wrapped(-30, -10, 100) is -10 - 30 + 100 = 60.
float Wrapped(float value, float first, float length) { return first + value - length * std::floor(value / length); }

class Weather : public Act {
public:
    void Begin(const Kind& newKind, float fadeSeconds) {
        // Keeps the address only, so the kind must outlive this act, as the entries of kinds do.
        kind = &newKind;
        opacity.To(1, fadeSeconds);
    }
    void Clear() { opacity.To(0, 1); }

    void Step(Frame& frame, Stage&) override {
        opacity.Step();
        seconds += 1 / framesPerSecond;
        if (opacity.Value() == 0) return;
        const Box& window = frame.Window;
        for (int i = 0; i < kind->count; ++i) {
            // near lies between 0.5 and 1 and governs size, speed and opacity together, which
            // gives depth: a raindrop at 0.5 is 12 by 48 and falls at 650 instead of 1300.
            const float near = 0.5f + Scatter(i, 3.7f) / 2, width = near * kind->width, height = near * kind->height;
            const float sway = kind->sway * std::sin(seconds + static_cast<float>(i));
            const float x = Scatter(i, 12.9f) * window.width + near * kind->speedX * seconds + sway;
            const float y = Scatter(i, 78.2f) * window.height + near * kind->speedY * seconds;
            // The range starts one picture before the edge and is longer by one picture, so the
            // jump from one side to the other happens out of sight.
            const Box box{Wrapped(x, window.x - width, window.width + width),
                          Wrapped(y, window.y - height, window.height + height), width, height};
            Draw(frame, {sheetArchive, kind->picture}, box, Order::people - 1,
                 Faded(Inks::white, near * opacity.Value()));
        }
    }

private:
    const Kind* kind = nullptr;
    Glide opacity;
    float seconds = 0;
};

const ActCommand weather("weather", [](Arguments& words) -> Direction {
    if (words.Takes("off")) return [](Stage& stage) { stage.Get<Weather>().Clear(); };
    const Kind* kind = &kinds[words.OneOf("the weather", kindNames)];
    return [=](Stage& stage) { stage.Get<Weather>().Begin(*kind, stage.HasBegun ? 1 : 0); };
});

}  // namespace
}  // namespace Story
