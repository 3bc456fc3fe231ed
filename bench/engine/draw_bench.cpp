// A frame from one present to the next, with everything on screen: 300 labelled buttons under 1,000 moving sprites.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <cmath>

#include "bench/headless_screen.h"
#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "engine/draw/screen.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/draw/text.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"

namespace {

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

void FullPage(benchmark::State& state) {
    StartHeadlessScreen();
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
    plate->Border = Vector4(24);
    const auto font = DiscFont();
    for (int i = 0; i < 300; ++i) {
        Object& button = *Object::Create("Button", &page);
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
            const float turn = float(Time::Now()) + float(i);
            sprites[i]->Position = {std::sin(turn * 1.3f) * 9, std::cos(turn) * 5, 0};
        }
        Screen::NeedPicture();
        DrawnFrame();
    };
    drawFrame();  // the first one compiles shaders
    for (auto _ : state) drawFrame();
    World::Clear();
}
BENCHMARK(FullPage)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
