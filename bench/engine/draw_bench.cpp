// A frame from one present to the next, with everything on screen: 300 labelled buttons under 1,000 sprites. They all
// move, or a hundred of them do in a tenth of the page. The second number is the way to draw, as the painting counts
// them: in parts, or whole. The processor's time is that of all threads.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <cmath>

#include "bench/headless_screen.h"
#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "engine/draw/painting.h"
#include "engine/draw/screen.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/draw/text.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"

namespace {

// Alpha falls from full to nothing over the last pixel before the rim. At size 64 the radius is
// 32: a pixel 20 from the centre is clamped to 255, one at 31.5 gets 127, and one beyond 32 gets
// 0.
std::shared_ptr<Sprite> Disc(int size) {
    std::vector<std::uint8_t> pixels;
    for (int i = 0; i < size * size; ++i) {
        const float distance = std::hypot(float(i % size) - float(size) / 2, float(i / size) - float(size) / 2);
        const auto alpha = static_cast<std::uint8_t>(std::clamp(float(size) / 2 - distance, 0.0f, 1.0f) * 255);
        pixels.insert(pixels.end(), {240, 176, 46, alpha});
    }
    return Sprite::Of(Texture::FromPixels(size, size, pixels));
}

void PutOn(Object& object, Vector2 place, Vector2 size) {
    object.IsRect = true;
    object.AnchoredPosition = place;
    object.SizeDelta = size;
}

// The first `moving` sprites swing within `reach` on either side of the centre; the others rest.
// The benchmark's argument is cast straight to the way of painting, so the numbers given to Arg
// must be values of Painting::Ways.
void Page(benchmark::State& state, size_t moving, Vector2 reach) {
    StartHeadlessScreen();
    Painting::Way = static_cast<Painting::Ways>(state.range(0));
    Object& eye = *Object::Create("Camera");
    Camera& camera = *eye.Add<Camera>();
    camera.Orthographic = true;
    camera.Size = 5.4f;
    eye.Position.z = -10;
    std::vector<Object*> sprites;
    const auto disc = Disc(64);
    for (int i = 0; i < 1000; ++i) {
        sprites.push_back(Object::Create("Sprite").Get());
        sprites.back()->Add<SpriteRenderer>()->Sprite = disc;
    }

    Object& page = *Object::Create("Page");
    page.Add<Canvas>();
    const auto plate = Disc(64);
    // 24 on each side of a 64 pixel texture leaves 16 in the middle for the sliced image to
    // stretch.
    plate->Border = Vector4(24);
    const auto font = DiscFont();
    for (int i = 0; i < 300; ++i) {
        Object& button = *Object::Create("Button", &page);
        // 15 columns, 122 apart, and 20 rows, 52 apart. Button 17 is in column 2 and row 1, thus
        // at -611, -448. The steps exceed the size of 116 by 48, so buttons don't overlap.
        PutOn(button, {-855 + i % 15 * 122, -500 + i / 15 * 52}, {116, 48});
        auto& image = *button.Add<Image>();
        image.Sprite = plate;
        image.Type = Image::Types::Sliced;
        Object& label = *Object::Create("Label", &button);
        PutOn(label, {0, 0}, {100, 40});
        auto& text = *label.Add<Text>();
        text.Font = font;
        text.Size = 20;
        text.Content = "Button" + std::to_string(i);
    }

    const auto drawFrame = [&] {
        for (size_t i = 0; i < sprites.size(); ++i) {
            const bool moves = i < moving;
            // The index sets the sprites apart along their path. Without the time in it, a resting
            // sprite is given the same position in every frame.
            const float turn = (moves ? float(Time::Now()) : 0) + float(i);
            // Resting sprites are spread over the wide room in both benchmarks; only the moving
            // ones are confined to `reach`.
            const Vector2 room = moves ? reach : Vector2(9, 5);
            sprites[i]->Position = {std::sin(turn * 1.3f) * room.x, std::cos(turn) * room.y, 0};
        }
        // The picture is requested before the frame that shall draw it. DrawnFrame then waits for
        // the graphics commands to finish, so their cost falls into this iteration.
        Screen::NeedPicture();
        DrawnFrame();
    };
    drawFrame();  // the first one compiles shaders
    for (auto _ : state) drawFrame();
    // The way is static and would otherwise carry over into the benchmarks that run later.
    Painting::Way = Painting::Ways::Parts;
    World::Clear();
}

void FullPage(benchmark::State& state) { Page(state, 1000, {9, 5}); }
void ATenthMoves(benchmark::State& state) { Page(state, 100, {2.7f, 1.4f}); }
BENCHMARK(FullPage)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();
BENCHMARK(ATenthMoves)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

}  // namespace
