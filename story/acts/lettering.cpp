// Words that are not said but shown: a caption over the place, and a noise whose letters fly off. Neither holds the
// story up.
#include <numbers>

#include "story/act.h"

namespace Story {

namespace {

constexpr float pi = std::numbers::pi_v<float>;

struct Point {
    float x = 0, y = 0;
};
using Corners = std::array<Point, 4>;  // top left, top right, bottom right, bottom left

struct Letter {
    int32_t code;
    Box picture;  // around its own middle
    float x;      // of that middle, from the middle of the row
};

// One row in bold, as large as asked unless that is too wide.
std::vector<Letter> SetRow(const std::string& text, float size, const Typeface& face) {
    constexpr float widest = 1300, halfCapital = 0.37f, spacing = 0.04f;
    const auto codes = Msg::CodesOf(text);
    float length = 0;
    for (const int32_t code : codes) length += face.Of(code).advance + spacing;
    size = std::min(size, widest / length);

    std::vector<Letter> row;
    float pen = -length / 2;
    for (const int32_t code : codes) {
        const Measure m = face.Of(code);
        const Box picture{(m.left - m.advance / 2) * size, (halfCapital - m.bottom - m.height) * size, m.width * size,
                          m.height * size};
        row.push_back({code, picture, (pen + (m.advance + spacing) / 2) * size});
        pen += m.advance + spacing;
    }
    return row;
}

struct Pose {
    Point at;
    float turn = 0;  // clockwise, in radians
    float scale = 1, opacity = 1;
};

Corners Placed(const Letter& letter, const Pose& pose) {
    const float cosine = std::cos(pose.turn) * pose.scale, sine = std::sin(pose.turn) * pose.scale;
    const auto place = [&](float x, float y) {
        return Point{pose.at.x + x * cosine - y * sine, pose.at.y + x * sine + y * cosine};
    };
    const Box& box = letter.picture;
    return {place(box.x, box.y), place(box.Right(), box.y), place(box.Right(), box.Bottom()),
            place(box.x, box.Bottom())};
}

float Progress(float seconds, float from, float length) { return std::clamp((seconds - from) / length, 0.0f, 1.0f); }

// From 0 to 1, and a little too far on the way.
float Springing(float part) {
    const float left = 1 - part;
    return 1 + left * left * (1.7f - 2.7f * left);
}

// Shows a row for some seconds. A new one takes the place of the last.
class Lettering : public Act {
public:
    void Begin(std::vector<Letter> letters, Colour ink) {
        row = std::move(letters);
        colour = ink;
        frames = 0;
    }

    void Step(Frame& frame, Stage& stage) final {
        const float seconds = static_cast<float>(++frames) / framesPerSecond;
        if (seconds > Length()) row.clear();
        if (row.empty()) return;
        Fonts::NameIn(frame.List<Msg::SpriteTextList>());  // single letters go by these names too
        Show(frame, stage.Font.bold.Number(), seconds);
    }

protected:
    virtual float Length() const = 0;
    virtual void Show(Frame& frame, int32_t font, float seconds) const = 0;
    float ShareOf(size_t letter) const { return static_cast<float>(letter) / static_cast<float>(row.size()); }

    std::vector<Letter> row;
    Colour colour = Inks::paper;

private:
    int frames = 0;
};

// ---- caption [INK]: the letters spring up on an arch, one after the other

class Caption : public Lettering {
    float Length() const override { return 4; }

    Pose PoseOf(size_t letter, float seconds) const {
        constexpr float top = 150, archRadius = 3600, fading = 0.5f;
        const float arrived = Progress(seconds, 0.2f + 0.6f * ShareOf(letter), 0.3f), x = row[letter].x;
        return {.at = {canvas.width / 2 + x, top + x * x / (2 * archRadius)},
                .turn = x / archRadius,
                .scale = Springing(arrived),
                .opacity = arrived * (1 - Progress(seconds, Length() - fading, fading))};
    }

    void Show(Frame& frame, int32_t font, float seconds) const override {
        constexpr int32_t outlined = 0x10;
        auto& text = frame.List<Msg::SpriteTextList>().Spritetexts.emplace_back();
        text.Header.SortOrderNo = Order::effects;
        text.FontNo = font;
        for (size_t i = 0; i < row.size(); ++i) {
            const Pose pose = PoseOf(i, seconds);
            auto& letter = text.Texts.emplace_back();
            letter.Code = row[i].code;
            letter.Mode = outlined;
            for (const Point corner : Placed(row[i], pose)) AddCentredPoint(letter.Pos, corner.x, corner.y);
            const auto face = static_cast<int32_t>(Faded(colour, pose.opacity)), rim = static_cast<int32_t>(Inks::ink);
            letter.Color = {face, face, rim, rim};
        }
    }
};

// ---- letters [INK]: they strike, tremble, and are blown away from the last to the first

class FlyingLetters : public Lettering {
    float Length() const override { return 3.2f; }

    Pose PoseOf(size_t letter, float seconds) const {
        constexpr float height = 400, striking = 0.16f, goldenAngle = 2.4f;
        const float whim = std::sin(static_cast<float>(letter) * goldenAngle + 1);
        const float struck = Progress(seconds, 0.25f * ShareOf(letter), striking);
        const float tremble = std::sin(seconds * 16 * pi + whim * pi) * 9 * std::exp(-3 * seconds);
        const float flown = Progress(seconds, 1.8f - 0.6f * ShareOf(letter), 1.4f), far = flown * flown;
        return {.at = {canvas.width / 2 + row[letter].x + 1500 * far,
                       height + tremble + 14 * whim - 520 * far + 110 * whim * std::sin(flown * 2 * pi) * flown},
                .turn = 0.1f * whim + (whim < 0 ? -9 : 7) * far,
                .scale = std::lerp(2.4f, 1.0f, struck) - 0.6f * far,
                .opacity = struck * (1 - Progress(flown, 0.8f, 0.2f))};
    }

    void Show(Frame& frame, int32_t font, float seconds) const override {
        constexpr float shadowOffset = 11;
        auto& list = frame.List<Msg::SpriteMojiList>();
        const auto add = [&](const Letter& letter, const Pose& pose, Colour ink, int order) {
            const Corners c = Placed(letter, pose);
            auto& glyph = list.Spritemojis.emplace_back();
            glyph.Header.SortOrderNo = order;
            glyph.FontNo = font;
            glyph.Code = letter.code;
            glyph.Pos = {c[0].x, c[0].y, c[1].x, c[1].y, c[3].x, c[3].y, c[2].x, c[2].y};
            glyph.Color.assign(2, static_cast<int32_t>(Faded(ink, pose.opacity)));
        };
        for (size_t i = 0; i < row.size(); ++i) {
            const Pose pose = PoseOf(i, seconds);
            // These letters can't have a rim, so copies in ink lie round and below them.
            for (const auto [right, down] : {Point{-0.5f, -0.5f}, {0.5f, -0.5f}, {-0.5f, 0.5f}, {1, 1}}) {
                Pose beside = pose;
                beside.at = {pose.at.x + right * shadowOffset * pose.scale,
                             pose.at.y + down * shadowOffset * pose.scale};
                add(row[i], beside, Inks::ink, Order::effects + 1);
            }
            add(row[i], pose, colour, Order::effects + 2);
        }
    }
};

template <class Kind>
Direction ReadLettering(Arguments& words, Colour usualInk, float size) {
    const Colour ink = words.IsAtEnd() ? usualInk : words.Ink();
    const Texts texts = words.Texts();
    for (const std::string& text : texts) {
        if (text.find('\n') != text.npos) words.Refuse("there is room for one row only");
    }
    return [=](Stage& stage) { stage.Get<Kind>().Begin(SetRow(texts[stage.Language], size, stage.Font.bold), ink); };
}

const ActCommand caption("caption", [](Arguments& words) { return ReadLettering<Caption>(words, Inks::paper, 84); });
const ActCommand letters("letters",
                         [](Arguments& words) { return ReadLettering<FlyingLetters>(words, Inks::lamp, 220); });

}  // namespace

}  // namespace Story
