/*
 * Draws the characters into a small texture, each in a flat colour, and turns the colour at a
 * point into the character it stands for. OnWake copies the camera settings that are not followed
 * later and hooks into the drawing, so MainCamera must be set by then. Until FitTexture has made
 * the texture, the colour questions answer as for a miss. HitCheck and GetHitColor2 both go
 * through GetHitColor2Color, while GetHitColor reads the picture that ReadAll saves.
 */
#include "native/render/models/touch_material_render.h"

#include "core/game_setting.h"
#include "engine/draw/camera.h"
#include "engine/draw/material.h"
#include "engine/draw/screen.h"
#include "engine/input/input.h"
#include "engine/objects/type.h"
#include "native/render/library_values.h"
#include "native/render/models/model_manager.h"

DESCRIBE(TouchMaterialRender) {
    c.Base<Component>();
    c.Field("MainCamera", &TouchMaterialRender::MainCamera);
}

namespace {

// Nearest first, and farther up and down than sideways: people stand upright.
constexpr glm::ivec2 hitDeltas[] = {
    {0, 0}, {-1, 0}, {0, -1}, {1, 0},  {0, 1}, {-1, -1}, {1, -1}, {-1, 1}, {1, 1}, {-2, 0}, {2, 0}, {0, -2},
    {0, 2}, {0, -3}, {0, 3},  {0, -4}, {0, 4}, {0, -5},  {0, 5},  {0, -6}, {0, 6}, {0, -7}, {0, 7},
};

bool IsBlack(Color color) { return color.r == 0 && color.g == 0 && color.b == 0; }

// Alpha is always full, so a miss gives 0xFF000000 and not 0. Packed(255, 0, 0) gives 0xFF0000FF.
std::int32_t Packed(std::uint32_t red, std::uint32_t green, std::uint32_t blue) {
    return static_cast<std::int32_t>(0xFF000000 | blue << 16 | green << 8 | red);
}

}  // namespace

void TouchMaterialRender::OnWake() {
    camera_ = Get<Camera>();
    camera_->Depth = MainCamera->Depth;
    camera_->Orthographic = MainCamera->Orthographic;
    camera_->Size = MainCamera->Size;
    camera_->Clear = Camera::Clears::Color;
    // The background must count as black, since IsBlack is how the questions tell that nobody
    // stands there.
    camera_->Background = Color::Clear();
    camera_->Layers = 1u << LayerModelChara012;
    camera_->BeforeDraw.Add(this, [this](Camera&) { BeforeDraw(); });
    camera_->At(Camera::Stage::AfterEverything).Add(this, [this](Camera&) {
        if (OffscreenEnable && !GameSetting::TouchEnabled) ReadAll();
    });
    // The value is global to all materials, so it has to go back before another camera draws.
    camera_->AfterDraw.Add(this, [](Camera&) { Material::Global().Set(ModelValues::ColorMap, 0.0f); });
    OffscreenEnable = true;
}

void TouchMaterialRender::FitTexture() {
    // A screen of 1920 by 1080 gives 480 by 270. The lower limit of 1 keeps a tiny screen from
    // giving an empty texture.
    const glm::ivec2 size = glm::max(glm::ivec2(Screen::Size()) / RenderFractions, 1);
    if (renderTexture_ && renderTexture_->Size() == Vector2(size)) return;
    camera_->Target = renderTexture_ = Texture::ToDrawInto(size.x, size.y);
}

// Without a display nothing is drawn unasked, and the question comes when the finger has gone.
void TouchMaterialRender::OnFrame() {
    if (!Input::Touches().empty()) Screen::NeedPicture();
}

void TouchMaterialRender::BeforeDraw() {
    GetObject().SetWorldPosition(MainCamera->GetObject().WorldPosition());
    GetObject().SetWorldRotation(MainCamera->GetObject().WorldRotation());
    camera_->Viewport = MainCamera->Viewport;
    camera_->FieldOfView = MainCamera->FieldOfView;
    camera_->Near = MainCamera->Near;
    camera_->Far = MainCamera->Far;
    Material::Global().Set(ModelValues::ColorMap, 1.0f);
}

void TouchMaterialRender::ReadAll() {
    saveTexture_ = ReadBack(*renderTexture_, {0, 0, renderTexture_->Size().x, renderTexture_->Size().y});
}

// ---- questions

bool TouchMaterialRender::HitCheck(float x, float y, int& type, int& no, Color& color) const {
    // Set first, because a black pixel ends the check before ModelManager is asked.
    type = no = -1;
    color = GetHitColor2Color(x, y);
    return !IsBlack(color) && ModelManager::Instance->HitCheck(color.r * 255, color.g * 255, color.b * 255, type, no);
}

Color TouchMaterialRender::GetHitColor2Color(float x, float y) const {
    if (!renderTexture_) return Color::Clear();
    const Vector2 size = renderTexture_->Size(), point = glm::roundEven(size * Vector2(x, y));
    for (const glm::ivec2 delta : hitDeltas) {
        const Vector2 pixel = point + Vector2(delta);
        if (!Rect{0, 0, size.x, size.y}.Contains(pixel)) continue;
        const Color color = ReadPixel(*renderTexture_, Whole(pixel.x), Whole(pixel.y));
        if (!IsBlack(color)) return color;
    }
    return Color::Clear();
}

std::int32_t TouchMaterialRender::GetHitColor2(float x, float y) const {
    const Color color = GetHitColor2Color(x, y);
    const glm::uvec3 bytes(color.r * 255, color.g * 255, color.b * 255);
    return Packed(bytes.x, bytes.y, bytes.z);
}

std::int32_t TouchMaterialRender::GetHitColor(float x, float y) {
    if (!renderTexture_) return Packed(0, 0, 0);
    ReadAll();
    // y is turned over, as the texture's rows count from the bottom. For x = 0.5 and y = 0 in 480
    // by 270 the point is (240, 270), clamped to (240, 269), which is pixel 269 * 480 + 240 =
    // 129360.
    const Vector2 size = renderTexture_->Size(), point = glm::clamp(size * Vector2(x, 1 - y), Vector2(0), size - 1.0f);
    const int first = (Whole(point.y) * saveTexture_.width + Whole(point.x)) * saveTexture_.channels;
    const auto& bytes = saveTexture_.pixels;
    return Packed(At(bytes, first), At(bytes, first + 1), At(bytes, first + 2));
}
