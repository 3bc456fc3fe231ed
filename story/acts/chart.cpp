// `chart [ISLAND…]` unrolls the sea chart, and a boat sails from each island that is named to the next. `chart off`
// rolls it up. The chart is a map, which the game keeps: it is sent only while it moves or fades.
#include <array>
#include <complex>

#include "story/act.h"
#include "story/glide.h"
#include "story/source.h"

namespace Story {
namespace {

using Point = std::complex<float>;
using MapSprite = Msg::RscMapSpriteList::Types::SpriteInfo;

constexpr const char* archive = "story/chart";
constexpr float tile = 100;
constexpr int columns = 8, rows = 6;
constexpr Box sea{570, 70, (columns * tile), (rows * tile)};
constexpr float margin = 22;

// These names, the places below and the first marks in the picture share one order: a word's index
// serves for all three.
constexpr std::string_view islandNames[] = {"ostwick", "saltern", "heather", "chalk", "pinewood", "lantern_rock"};
constexpr Point islands[] = {{690, 535}, {705, 215}, {915, 405}, {1030, 175}, {1115, 550}, {1258, 310}};
constexpr size_t fogMark = 6, roseMark = 7;  // in the picture `marks`, after the islands

constexpr float secondsToRoll = 0.6f, secondsOfLeg = 0.7f;
constexpr Colour routeLight = 0xD36300FF;  // added to the sea it gives the lamp's yellow

// From the bottom up.
enum Layer { Outline, Paper, SeaEdge, Sea, Route, Islands, Fog, Boat, Rollers };
// The map's sprites and the things drawn anew in each frame share this scale, which is how the
// route comes to lie between the sea and the islands.
int OrderOf(Layer layer) { return Order::effects + layer; }

Box Grown(const Box& box, float by) { return {box.x - by, box.y - by, box.width + 2 * by, box.height + 2 * by}; }
Box Around(Point middle, float size) { return {middle.real() - size / 2, middle.imag() - size / 2, size, size}; }

// ---- the map

Msg::VyxVector2 Pair(float x, float y) {
    Msg::VyxVector2 pair;
    pair.X = x;
    pair.Y = y;
    return pair;
}

MapSprite NewMapSprite(Layer layer, const Picture& picture, Colour colour = Inks::white) {
    MapSprite sprite;
    // The layer is the sprite's Id as well, so no two sprites of the map may share one.
    sprite.Id = layer;
    sprite.Header.SortOrderNo = OrderOf(layer);
    sprite.QltPath = picture.archive;
    sprite.FilePath = picture.file;
    sprite.MaterialHash = static_cast<uint32_t>(NumberOf(picture.file));
    sprite.Shader = PlainShader();
    Msg::VyxColor corner;
    const auto [red, green, blue, alpha] = ChannelsOf(colour);
    std::tie(corner.R, corner.G, corner.B, corner.A) = std::tuple(red, green, blue, alpha);
    sprite.ColorMul.assign(4, corner);
    return sprite;
}

void AddQuad(MapSprite& sprite, const Box& box, const Box& part = {0, 0, 1, 1}) {
    auto& quad = sprite.Quads.emplace_back();
    // Corners go left to right, the upper two first. The part of the picture needs only its upper
    // left and lower right corner.
    quad.Xy = {Pair(box.x, box.y), Pair(box.Right(), box.y), Pair(box.x, box.Bottom()),
               Pair(box.Right(), box.Bottom())};
    quad.Uv = {Pair(part.x, part.y), Pair(part.Right(), part.Bottom())};
    ++sprite.QuadDrawCount;
}

void AddMark(MapSprite& sprite, size_t mark, Point middle, float size) {
    // The picture has four marks in a row and two rows: mark 6 is in column 2 of row 1, so its
    // part begins at 0.5, 0.5.
    const size_t column = mark % 4, row = mark / 4;
    AddQuad(sprite, Around(middle, size), {static_cast<float>(column) / 4, static_cast<float>(row) / 2, 0.25f, 0.5f});
}

// Each plate is covered in the middle by the next, so that only a rim is seen: 5 of ink, 18 of
// paper, then 4 of ink around the sea.
MapSprite Plate(Layer layer, float beyondSea, Colour colour) {
    MapSprite plate = NewMapSprite(layer, {"", "Polygon"}, colour);
    AddQuad(plate, Grown(sea, beyondSea));
    return plate;
}

MapSprite SeaTiles() {
    MapSprite tiles = NewMapSprite(Sea, {archive, "sea"});
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            // Every third tile has a wave, one column further right in each row: 0, 3 and 6 in the
            // first, 1, 4 and 7 in the second.
            const bool hasWave = (column + 2 * row) % 3 == 0;
            const Box place{sea.x + static_cast<float>(column) * tile, sea.y + static_cast<float>(row) * tile, tile,
                            tile};
            AddQuad(tiles, place, {hasWave ? 0.5f : 0, 0, 0.5f, 1});
        }
    }
    return tiles;
}

std::vector<MapSprite> WholeMap() {
    MapSprite land = NewMapSprite(Islands, {archive, "marks"}), fog = NewMapSprite(Fog, {archive, "marks"});
    for (size_t i = 0; i < std::size(islands); ++i) {
        AddMark(land, i, islands[i], 256);
        // The first two islands are clear. On the others the fog lies below the middle, to the
        // left and right by turns.
        if (i > 1) AddMark(fog, fogMark, islands[i] + Point(i % 2 ? 20 : -20, 62), 180);
    }
    AddMark(land, roseMark, {sea.Right() - 66, sea.Bottom() - 66}, 120);
    return {Plate(Outline, margin + 5, Inks::ink),
            Plate(Paper, margin, Inks::paper),
            Plate(SeaEdge, 4, Inks::ink),
            SeaTiles(),
            land,
            fog};
}

// The game takes new colours only with a new hash.
void SetOpacity(MapSprite& sprite, float opacity) {
    // The cast keeps the lowest byte of the colour, which is its alpha.
    const auto alpha = static_cast<uint8_t>(Faded(Inks::white, opacity));
    for (Msg::VyxColor& corner : sprite.ColorMul) corner.A = alpha;
    // Runs from 1 to 256, so the hash is never 0.
    sprite.VertexHash = 1u + alpha;
}

// ---- the route

// `legs` from the route's first island. A boat lies off the shore, and never holds a straight course.
Point Along(const std::vector<size_t>& route, float legs) {
    // The route must not be empty. With three stops, 1.5 is halfway along the second leg; at 2
    // there is no next island, `way` is zero and the boat stays at the last.
    const size_t leg = std::min(static_cast<size_t>(legs), route.size() - 1);
    const Point from = islands[route[leg]], way = islands[route[std::min(leg + 1, route.size() - 1)]] - from;
    const float part = legs - static_cast<float>(leg);
    // The product of complex numbers turns the way a little to the side. The bend is nothing at
    // both ends and an eighth of the leg's length in the middle.
    return from + Point(0, 30) + way * Point(part, 0.5f * part * (1 - part));
}

void DrawDash(Frame& frame, Point from, Point to, float opacity) {
    auto& line = frame.List<Msg::LineList>().Lines.emplace_back();
    line.Header.SortOrderNo = OrderOf(Route);
    line.Color = static_cast<int32_t>(Faded(routeLight, opacity));
    // The end stands three times, so the dash is straight however its four points are joined.
    for (const Point point : {from, to, to, to}) AddCentredPoint(line.Pos, point.real(), point.imag());
}

class Chart : public Act {
public:
    void Unroll(std::vector<size_t> stops) {
        open.To(1, secondsToRoll);
        route = std::move(stops);
        // A chart that is already open starts its new voyage from the first island, too.
        sailed = 0;
    }
    void RollUp() { open.To(0, secondsToRoll / 2); }

    void Step(Frame& frame, Stage& stage) override {
        open.Step();
        // An unchanged map is not sent again; the rollers, the route and the boat below are drawn
        // in every frame while the chart is open.
        if (open.Value() != sentOpen || stage.Opacity != sentOpacity) SendMap(frame, stage.Opacity);
        if (open.Value() == 0) return;
        const Box shown = Shown();
        for (const float x : {shown.x, shown.Right()}) {
            Draw(frame, {archive, "roller"}, {x - 30, sea.y - 60, 60, sea.height + 120}, OrderOf(Rollers));
        }
        // The boat waits until the chart is wholly open, and is gone as soon as it begins to roll
        // up.
        if (open.Value() == 1 && !route.empty()) Sail(frame, stage.Opacity);
    }

    // Only the unrolling and rolling up hold the story, not the voyage, which goes on beside it.
    bool HoldsStory() const override { return open.IsMoving(); }
    void Hurry() override { open.Finish(); }
    void End(Frame& frame) override { frame.List<Msg::RscMapSpriteList>().DeleteMap = true; }

private:
    // The strip between the rollers, which widens from the middle. The whole is 854 wide from 543;
    // half open, it is 427 wide from 756.5.
    Box Shown() const {
        const Box whole = Grown(sea, margin + 5);
        const float width = whole.width * open.Value();
        return {whole.x + (whole.width - width) / 2, whole.y, width, whole.height};
    }

    void SendMap(Frame& frame, float opacity) {
        sentOpacity = opacity;
        // Noted before the return below, so that a closed chart is deleted once and not in each
        // frame.
        sentOpen = open.Value();
        if (sentOpen == 0) return End(frame);
        auto& sprites = frame.List<Msg::RscMapSpriteList>().Sprites = WholeMap();
        const Box shown = sentOpen < 1 ? Shown() : canvas;
        for (MapSprite& sprite : sprites) {
            // The third value is the right edge and not a width. Only the sides are cut; once the
            // chart is open the whole canvas is let through.
            sprite.Shader.Scissor2d = {shown.x, 0, shown.Right(), canvas.height};
            SetOpacity(sprite, opacity);
        }
    }

    void Sail(Frame& frame, float opacity) {
        const auto legs = static_cast<float>(route.size() - 1);
        // Three islands make two legs and take 2.4 seconds. With a single one there is no leg: the
        // boat just lies there, without dashes.
        if (legs > 0) sailed.To(legs, 1 + legs * secondsOfLeg);
        sailed.Step();
        constexpr float dashesOfLeg = 10;
        for (float dash = 0; dash < sailed.Value() * dashesOfLeg; ++dash) {
            // A dash fills 0.6 of its tenth of a leg, but never runs ahead of the boat: at 0.25
            // the third goes from 0.2 to 0.25 instead of 0.26.
            const float end = std::min((dash + 0.6f) / dashesOfLeg, sailed.Value());
            DrawDash(frame, Along(route, dash / dashesOfLeg), Along(route, end), opacity);
        }
        Draw(frame, {archive, "boat"}, Around(Along(route, sailed.Value()) - Point(0, 14), 72), OrderOf(Boat));
    }

    Glide open;
    // These are the values of a chart not yet unrolled, so at full opacity it sends nothing.
    float sentOpen = 0, sentOpacity = 1;
    std::vector<size_t> route;
    Glide sailed;  // legs
};

const ActCommand chart("chart", [](Arguments& words) -> Direction {
    // Looked for first, as the loop below takes each word for an island.
    if (words.Takes("off")) return [](Stage& stage) { stage.Get<Chart>().RollUp(); };
    words.Needs(archive);
    std::vector<size_t> route;
    while (!words.IsAtEnd()) route.push_back(words.OneOf("an island", islandNames));
    // Without any island the route is empty, and the chart unrolls with no boat. The direction
    // keeps its own copy of the route, as `words` is read long before.
    return [route](Stage& stage) { stage.Get<Chart>().Unroll(route); };
});

}  // namespace
}  // namespace Story
