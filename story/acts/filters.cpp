// What the game lays over the picture.
//
// tint COLOUR [SECONDS]: the place is seen in that light, until "tint off". People and words keep their colours.
// blur [SECONDS]: it rushes outwards for so long.
// waves: pale lines wash over everything, as over a memory, until "waves off". sandstorm: a second of flurry.
#include "messages/event_drama.h"
#include "story/act.h"
#include "story/glide.h"

namespace Story {
namespace {

using Effect = Msg::PostEffectFilter::Types::PostEffectFilterInfo;
using ScreenFilter = Msg::SuccessScriptCommandFilterRequest::Types::Kind;

enum EffectId : uint64_t { tintId = 1, blurId };

// The game keeps an effect until it is told otherwise. Any frame may be the one that it sees, so each says it again.
Effect& Report(Frame& frame, EffectId id, Msg::PostProcessCommand command, bool isOn) {
    Effect& effect = frame.List<Msg::PostEffectFilter>().Filters.emplace_back();
    effect.Id = id;
    effect.Command = command;
    effect.State = isOn;
    return effect;
}

class Tint : public Act {
public:
    void ChangeTo(Colour next, float seconds) {
        former = Light();
        light = next;
        change = 0;
        change.To(1, seconds);
    }

    void Step(Frame& frame, Stage&) override {
        change.Step();
        Send(frame, Light());
    }
    void End(Frame& frame) override { Send(frame, Inks::white); }

private:
    Colour Light() const { return Mixed(former, light, change.Value()); }

    static void Send(Frame& frame, Colour colour) {
        constexpr int scale = 0;
        Effect& effect = Report(frame, tintId, Msg::PostProcessColorFilter, colour != Inks::white);
        effect.I = {scale};
        for (const float channel : ChannelsOf(colour)) effect.F.push_back(channel / 255);
        effect.F.insert(effect.F.end(), {0, 0, 0, 0, 1, 1});
    }

    Colour former = Inks::white, light = Inks::white;
    Glide change = 1;
};

class Blur : public Act {
public:
    void Begin(float seconds) { framesLeft = static_cast<int>(seconds * framesPerSecond); }

    void Step(Frame& frame, Stage&) override {
        Send(frame, framesLeft > 0);
        framesLeft = std::max(framesLeft - 1, 0);
    }
    void End(Frame& frame) override { Send(frame, false); }

private:
    static void Send(Frame& frame, bool on) {
        constexpr int drawnType = 3;
        Effect& effect = Report(frame, blurId, Msg::PostProcessRadialBlur, on);
        effect.I = {drawnType, 0, 0};
        effect.F.resize(10);  // the game wants them, but has a strength of its own
    }

    int framesLeft = 0;
};

class ScreenFilters : public Act {
public:
    void Ask(ScreenFilter filter) { wanted.push_back(filter); }

    void Step(Frame& frame, Stage&) override {
        for (const ScreenFilter filter : wanted) frame.Send<Msg::SuccessScriptCommandFilterRequest>().Kind = filter;
        wanted.clear();
    }
    void End(Frame& frame) override { frame.Send<Msg::SuccessScriptCommandFilterRequest>().Kind = ScreenFilter::None; }

private:
    std::vector<ScreenFilter> wanted;
};

const ActCommand tint("tint", [](Arguments& words) -> Direction {
    const Colour light = words.Takes("off") ? Inks::white : words.Ink();
    const float seconds = words.Seconds(1);
    return [=](Stage& stage) { stage.Get<Tint>().ChangeTo(light, stage.HasBegun ? seconds : 0); };
});

const ActCommand blur("blur", [](Arguments& words) -> Direction {
    const float seconds = words.Seconds(0.8f);
    return [=](Stage& stage) { stage.Get<Blur>().Begin(seconds); };
});

const ActCommand waves("waves", [](Arguments& words) -> Direction {
    const ScreenFilter filter = words.Takes("off") ? ScreenFilter::None : ScreenFilter::WaveLine;
    return [=](Stage& stage) { stage.Get<ScreenFilters>().Ask(filter); };
});

const ActCommand sandstorm("sandstorm", [](Arguments&) -> Direction {
    return [](Stage& stage) { stage.Get<ScreenFilters>().Ask(ScreenFilter::SandStorm); };
});

}  // namespace
}  // namespace Story
