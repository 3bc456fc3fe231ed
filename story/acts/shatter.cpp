// `shatter`: all that is seen cracks like a pane and falls. The story goes on as the first pieces give way, so what it
// directs next is found behind them.
#include <array>
#include <complex>
#include <numbers>
#include <random>

#include "messages/media.h"
#include "story/act.h"

namespace Story {
namespace {

using Point = std::complex<float>;  // on the canvas; a product turns it

constexpr int framesForSheet = 15;    // to be out of the picture
constexpr int framesOfPatience = 60;  // for the game's captures
constexpr float secondsCracked = 0.5f, secondsFalling = 1.7f;
constexpr Point blow{1060, 420};

struct Shard {
    std::array<Point, 3> corners;
    float turning = 0, tumbling = 0;  // radians a second, in the picture and out of it

    Point Middle() const { return (corners[0] + corners[1] + corners[2]) / 3.0f; }
};

// Cracks run out from the blow, and rings of them round it. The outermost lies beyond any window.
std::vector<Shard> BreakPane() {
    constexpr size_t rays = 15;
    constexpr float rings[] = {110, 260, 470, 760, 1200, 2600};
    std::minstd_rand random;  // the same pane every time
    const auto about = [&](float reach) { return std::uniform_real_distribution(-reach, reach)(random); };
    std::vector<Shard> shards;
    std::array<Point, rays> inner, outer;
    inner.fill(blow);
    for (const float radius : rings) {
        for (size_t ray = 0; ray < rays; ++ray) {
            const float angle = (static_cast<float>(ray) + about(0.22f)) * 2 * std::numbers::pi_v<float> / rays;
            outer[ray] = blow + std::polar(radius * (1 + about(0.18f)), angle);
        }
        for (size_t ray = 0; ray < rays; ++ray) {
            const size_t next = (ray + 1) % rays;
            shards.push_back({{inner[ray], outer[ray], outer[next]}, about(1.2f), about(3)});
            if (inner[ray] != blow) shards.push_back({{inner[ray], outer[next], inner[next]}, about(1.2f), about(3)});
        }
        inner = outer;
    }
    return shards;
}

void AddShard(const Shard& shard, float seconds, float opacity, const Box& window,
              Msg::SpriteBurstList::Types::SpriteBurstListInfo& to) {
    const Point middle = shard.Middle(), away = middle - blow;
    const float distance = std::abs(away);
    const bool isCracked = seconds * 6000 > distance;
    const float loose = std::max(0.0f, seconds - secondsCracked - distance / 3500);  // for how long it has been
    const Point place = middle + away / distance * (220 * loose) + Point(0, 1500 * loose * loose);
    const float facing = std::cos(shard.tumbling * loose);
    for (const Point corner : shard.corners) {
        Point arm = corner - middle;
        if (isCracked) arm -= arm / std::abs(arm) * 5.0f;
        const Point at = place + Point(arm.real() * facing, arm.imag()) * std::polar(1.0f, shard.turning * loose);
        to.Posuv.insert(to.Posuv.end(), {at.real(), at.imag()});
    }
    const Colour lit = Mixed(Inks::fog, Inks::white, std::abs(facing));
    for (const Point corner : shard.corners) {
        to.Posuv.insert(to.Posuv.end(),
                        {(corner.real() - window.x) / window.width, (corner.imag() - window.y) / window.height});
        to.Color.push_back(static_cast<int32_t>(Faded(lit, opacity)));
    }
}

class Shatter : public Act {
public:
    void Strike() { Enter(Phase::Clearing); }

    void Step(Frame& frame, Stage& stage) override {
        ++frames;
        if (phase == Phase::Clearing && frames > framesForSheet) {
            frame.Send<Msg::ScreenCaptureRequest>().CaptureType = 1;  // without any content it might not arrive
            Enter(Phase::Capturing);
        } else if (phase == Phase::Capturing) {
            if (frame.Heard<Msg::ScreenCaptureResponse>()) Enter(Phase::Breaking);
            if (frames > framesOfPatience) Enter(Phase::Over);
        }
        if (phase == Phase::Breaking && Seconds() >= secondsCracked + secondsFalling) Enter(Phase::Over);
        if (phase == Phase::Breaking) Show(frame, stage.Opacity);
    }

    bool HoldsStory() const override {
        return phase == Phase::Breaking ? Seconds() < secondsCracked : phase != Phase::Over;
    }
    void Hurry() override { Enter(Phase::Over); }

private:
    enum class Phase { Clearing, Capturing, Breaking, Over };

    void Enter(Phase next) {
        phase = next;
        frames = 0;
    }
    float Seconds() const { return static_cast<float>(frames) / framesPerSecond; }

    void Show(Frame& frame, float ofStory) const {
        const float secondsLeft = secondsCracked + secondsFalling - Seconds();
        // Bare paper shows in the cracks, and hides how the scene behind is changed.
        Fill(frame, frame.Window, Order::effects + 90, Faded(Inks::paper, secondsLeft / 0.7f));
        auto& burst = frame.List<Msg::SpriteBurstList>().Sprites.emplace_back();
        burst.Header.SortOrderNo = Order::effects + 91;
        const float opacity = std::min(secondsLeft / 0.3f, ofStory);
        for (const Shard& shard : shards) AddShard(shard, Seconds(), opacity, frame.Window, burst);
    }

    const std::vector<Shard> shards = BreakPane();
    Phase phase = Phase::Over;
    int frames = 0;  // in that phase
};

const ActCommand shatter("shatter",
                         [](Arguments&) -> Direction { return [](Stage& stage) { stage.Get<Shatter>().Strike(); }; });

}  // namespace
}  // namespace Story
