// 300 glyphs that change in every frame, in each of the three kinds of list. The processor time is the main thread's:
// it checks the list, sets the glyphs and hands them to the driver. The real time includes the drawing.
#include <benchmark/benchmark.h>

#include "bench/headless_screen.h"
#include "engine/draw/text_renderer.h"
#include "native/render/text/sprite_moji_manager.h"
#include "native/render/text/sprite_text_manager.h"
#include "native/render/text/text_manager.h"

namespace {

constexpr int glyphCount = 300, glyphsInRow = 30;
constexpr float size = 60;
constexpr int32_t ink = 0x1D2740FF;

// Every glyph moves on by one letter a frame and wraps after Z: glyph 25 shows Z in frame 0 and A
// in frame 1. The codes stay within those that DiscFont provides.
int32_t CodeOf(int glyph, int frame) { return 'A' + (glyph + frame) % 26; }

// Ten rows of 30 boxes, shifted by one pixel a frame along both axes. Glyph 31 in frame 2 has
// column 1 and row 1, so its corner is at 62, 62.
Rect BoxOf(int glyph, int frame) {
    const Vector2 corner = Vector2(glyph % glyphsInRow, glyph / glyphsInRow) * size + float(frame);
    return {corner.x, corner.y, size, size};
}

// One text holds all glyphs in parallel arrays. Glyph i owns one code, four numbers from 4 * i and
// two colours from 2 * i, so each round must append exactly these amounts.
void Fill(Msg::TextList& list, int frame) {
    auto& text = list.Texts.emplace_back();
    for (int i = 0; i < glyphCount; ++i) {
        const Rect box = BoxOf(i, frame);
        text.Codes.push_back(CodeOf(i, frame));
        text.Pos.insert(text.Pos.end(), {box.x, box.y, box.XMax(), box.YMax()});
        text.Vcolor.insert(text.Vcolor.end(), {ink, ink});
    }
}

void Fill(Msg::SpriteTextList& list, int frame) {
    auto& text = list.Spritetexts.emplace_back();
    for (int i = 0; i < glyphCount; ++i) {
        const Rect box = BoxOf(i, frame);
        // This list takes places from -1 to 1 with y pointing up: x 0 becomes -1, x 960 becomes 0,
        // and y 540 becomes 0. The corners run around the box from the upper left.
        const float left = box.x / 960 - 1, right = box.XMax() / 960 - 1;
        const float top = 1 - box.y / 540, bottom = 1 - box.YMax() / 540;
        auto& letter = text.Texts.emplace_back();
        letter.Code = CodeOf(i, frame);
        letter.Mode = SpriteTextManager::Outlined;
        letter.Pos = {left, top, right, top, right, bottom, left, bottom};
        letter.Color = {ink, ink, ink, ink};
    }
}

void Fill(Msg::SpriteMojiList& list, int frame) {
    for (int i = 0; i < glyphCount; ++i) {
        const Rect box = BoxOf(i, frame);
        auto& letter = list.Spritemojis.emplace_back();
        letter.Code = CodeOf(i, frame);
        // Here the corners go row by row, upper left, upper right, lower left, lower right, not
        // around the box as for the sprite texts.
        letter.Pos = {box.x, box.y, box.XMax(), box.y, box.x, box.YMax(), box.XMax(), box.YMax()};
        letter.Color = {ink, ink};
    }
}

void SetUpFontAndCamera() {
    const auto fonts = Object::Create("Fonts")->Add<FontManager>();
    fonts->GlyphMaterial = std::make_shared<Material>(Shader::Find("Glyph"));
    fonts->DummyQuillform = Object::Create("Dummy", nullptr, false)->Add<TextRenderer>();
    fonts->DummyQuillform->Font = DiscFont();

    Object& eye = *Object::Create("Camera");
    // 960 and 540 divided by 100, the same centre that the sprite texts are computed from.
    eye.Position = {9.6f, 5.4f, -10};
    Camera& camera = *eye.Add<Camera>();
    camera.Orthographic = true;
    camera.Size = 5.4f;
}

// One body serves all three kinds: List selects the overload of Fill, and Manager receives the
// result. The screen is started first because that clears the world, which would remove the font,
// camera and manager.
template <class Manager, class List>
void ChangingGlyphs(benchmark::State& state) {
    StartHeadlessScreen();
    SetUpFontAndCamera();
    const auto manager = Object::Create("Glyphs")->Add<Manager>();
    manager->ObjectPlaces = &manager->GetObject();
    // Seven lists are filled in advance, so that building them is not measured. They are for
    // frames 0 to 6 and differ in letters and places.
    std::shared_ptr<List> lists[7];
    for (int frame = 0; auto& list : lists) Fill(*(list = std::make_shared<List>()), frame++);

    size_t frame = 0;
    const auto drawFrame = [&] {
        // After list 6 comes list 0, so two frames in a row never get the same list.
        manager->ResvMessage(lists[frame++ % std::size(lists)]);
        Screen::NeedPicture();
        DrawnFrame();
    };
    drawFrame();  // the first one makes the objects and compiles shaders
    // Guards against measuring an empty picture. After this error the measured loop runs no
    // iteration, but the world is still cleared.
    if (World::FindAll<GlyphRenderer>().size() != glyphCount) state.SkipWithError("the glyphs are not shown");
    for (auto _ : state) drawFrame();
    World::Clear();
}
BENCHMARK(ChangingGlyphs<TextManager, Msg::TextList>)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(ChangingGlyphs<SpriteTextManager, Msg::SpriteTextList>)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(ChangingGlyphs<SpriteMojiManager, Msg::SpriteMojiList>)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
