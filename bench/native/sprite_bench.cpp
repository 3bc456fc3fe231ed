// 500 sprites in a list that is new in every frame. The processor time is the main thread's: it checks the list, sets
// the sprites and hands them to the driver. The real time includes the drawing.
#include <benchmark/benchmark.h>

#include "bench/headless_screen.h"
#include "native/render/sprites/shader_manager.h"
#include "native/render/sprites/sprite_manager.h"

namespace {

constexpr int spriteCount = 500, spritesInRow = 30;
constexpr float size = 60;

// None repeats the same contents, Moving changes places and colours, and SetUpAnew changes these
// too but takes away the distinct hashes.
enum class Change { None, Moving, SetUpAnew };

// Builds the list for one frame in full, with the sprites in rows of 30. With None the frame
// number has no effect, so the lists are equal in contents yet separate objects.
std::shared_ptr<Msg::SpriteList> ListOf(Change change, int frame) {
    const auto list = std::make_shared<Msg::SpriteList>();
    const int step = change == Change::None ? 0 : frame;
    for (int i = 0; i < spriteCount; ++i) {
        // Sprite 31 at step 2 is in column 1 and row 1: it reaches from 62, 62 to 122, 122.
        const Vector2 low = Vector2(i % spritesInRow, i / spritesInRow) * size + float(step), high = low + size;
        ListedSprite& sprite = list->Sprites.emplace_back();
        sprite.Header.SortOrderNo = i;
        // The index is the same for a sprite in every list, so it can be recognised from frame to
        // frame. -1 is shared by all 500 and tells none of them apart.
        sprite.Hash = change == Change::SetUpAnew ? -1 : i;
        sprite.QltPath = "bench";
        sprite.FilePath = "Fade";
        // Four numbers for each corner: its place, then its texture coordinates from 0 to 1. The
        // corners go row by row.
        sprite.Pos = {low.x, low.y, 0, 0, high.x, low.y, 1, 0, low.x, high.y, 0, 1, high.x, high.y, 1, 1};
        // Only the lowest byte changes, from FF down to F9 at step 6, so the other three keep
        // their values.
        sprite.ColorMul = 0x2F5C96FF - step;
        sprite.RenderTargetMode = -1;
        sprite.Shader.FlashPixelShaderType = Msg::PixelShaderTypeTexture;
        sprite.Shader.BlendParamSrcColor = Msg::SpDrawStateBlendSrcAlpha;
        sprite.Shader.BlendParamDestColor = Msg::SpDrawStateBlendInvSrcAlpha;
        sprite.Shader.SpAlpha = 1;
    }
    return list;
}

// Must run after StartHeadlessScreen, which may clear the world. The manager gets its parent
// objects and fade texture here, before the first list arrives.
Ref<SpriteManager> SetUpStage() {
    Object& eye = *Object::Create("Camera");
    eye.Position = {9.6f, 5.4f, -10};
    Camera& camera = *eye.Add<Camera>();
    camera.Orthographic = true;
    camera.Size = 5.4f;

    Object::Create("Shaders")->Add<ShaderManager>();
    const auto manager = Object::Create("Sprites")->Add<SpriteManager>();
    manager->ObjectPlaces = &manager->GetObject();
    manager->ObjectProjection = Object::Create("Projection");
    // All three entries refer to the one projection object.
    manager->ObjectProjectionSplit.assign(3, manager->ObjectProjection);
    manager->FadeTexture = Texture::FromPixels(64, 64, std::vector<std::uint8_t>(64 * 64 * 4, 200));
    return manager;
}

void ChangingSprites(benchmark::State& state, Change change) {
    StartHeadlessScreen();
    const auto manager = SetUpStage();
    // Seven lists made before the measurement and used in turn. Even with None the manager gets
    // another list object in each frame.
    std::vector<std::shared_ptr<Msg::SpriteList>> lists;
    for (int frame = 0; frame < 7; ++frame) lists.push_back(ListOf(change, frame));

    size_t frame = 0;
    const auto drawFrame = [&] {
        manager->ResvMessage(lists[frame++ % lists.size()]);
        Screen::NeedPicture();
        DrawnFrame();
    };
    for (int i = 0; i < 2; ++i) drawFrame();  // these make the objects and compile shaders
    // Exactly one enabled renderer for each sprite is expected, so nothing else in the world may
    // add one. Otherwise the error keeps the measured loop from running.
    if (Renderer::Enabled().size() != spriteCount) state.SkipWithError("the sprites are not shown");
    for (auto _ : state) drawFrame();
    World::Clear();
}
BENCHMARK_CAPTURE(ChangingSprites, still, Change::None)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(ChangingSprites, moving, Change::Moving)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(ChangingSprites, set_up_anew, Change::SetUpAnew)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
