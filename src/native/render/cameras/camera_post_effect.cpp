/*
 * Lays effect materials over a camera's picture, either one after another when it has drawn or
 * from listeners at earlier stages of its drawing. Both ways lead to Apply, which skips an effect
 * with no keyword on, does a plain darkening tint by blending, and otherwise copies the picture
 * and draws it back through the material. Effects and captures share the one copy, so it holds a
 * given picture only until the next step that copies. A capture is a listener too, which a routine
 * takes off at the end of the frame.
 */
#include "native/render/cameras/camera_post_effect.h"

#include <algorithm>

#include "engine/draw/screen.h"
#include "engine/draw/shader_sources.h"
#include "engine/services/log.h"
#include "native/render/cameras/camera_manager.h"

DESCRIBE(CameraPostEffect) {
    c.Base<ImagePass>();
    c.Field("shader", &CameraPostEffect::shader);
}

namespace {

// Each is a pass over the whole picture, in every frame.
constexpr size_t mostEffects = 32;

bool IsOn(const Material& material, std::string_view keyword) { return material.GetFloat(ShaderId(keyword)) != 0; }

// Without any keyword the shader gives back what it gets.
bool ChangesPicture(const Material& effect) {
    // The shader's own list of keywords is searched, so a keyword missing from that list never
    // counts as a change.
    return std::ranges::any_of(effect.Shader->Source().keywords, [&](auto keyword) { return IsOn(effect, keyword); });
}

// A tint that only darkens needs no copy of the picture: a sheet of colour does the same.
bool TintsByBlending(Camera& camera, const Material& effect) {
    // The lift by _Color2 adds light, which multiplying cannot do, so any opacity in it leaves the
    // work to the shader.
    if (!IsOn(effect, "_COLORMODE_SCALE") || effect.Get(ShaderId("_Color2")).w != 0) return false;
    const Vector4 tint = effect.Get(ShaderId("_Color1"));
    if (glm::clamp(tint, 0.0f, 1.0f) != tint) return false;
    Material sheet(Shader::Find("Flat"));
    sheet.State = {.Blend = Blending::Of(Blending::Usual::Multiply), .Cull = Culling::None};
    // This is the shader's mix with the picture factored out. A red of 0.5 at opacity 0.5 gives a
    // factor of 0.75, so 0.8 becomes 0.6, just as mixing 0.8 with 0.4 by half does.
    sheet.Set("_Color", Vector4(glm::mix(Vector3(1), Vector3(tint), tint.w), 1));
    Cover(camera.PixelRect(), sheet);
    return true;
}

Texture& OfSize(std::shared_ptr<Texture>& texture, glm::ivec2 size) {
    if (!texture || texture->Size() != Vector2(size)) {
        texture = Texture::ToDrawInto(size.x, size.y, {.hasDepth = false});
    }
    return *texture;
}

// Everything is taken by value, because the routine goes on after its caller has returned. The
// listener goes before the report, so that later frames do not draw over the finished capture.
Routine TakeCapture_Coro(Ref<Camera> camera, std::shared_ptr<Texture> texture, ListenerId listener,
                         Camera::Stage cameraEvent, CameraPostEffect::OnCaptured onComplete) {
    co_await EndOfFrame();
    camera->At(cameraEvent).Remove(listener);
    if (onComplete) onComplete(texture);
}

}  // namespace

// ---- after the camera has drawn

std::shared_ptr<Material> CameraPostEffect::GetPostEffectMaterial(Id id) {
    const auto pass = std::ranges::find(PostEffectMaterialList, id, &Pass::Key);
    return pass == PostEffectMaterialList.end() ? AddPostEffectMaterial(id) : pass->Value;
}

std::shared_ptr<Material> CameraPostEffect::AddPostEffectMaterial(Id id) {
    Counted(std::ssize(PostEffectMaterialList) + 1, "effects", mostEffects);
    PostEffectMaterialList.push_back({id, std::make_shared<Material>(shader)});
    return PostEffectMaterialList.back().Value;
}

// Takes away only the first pass with this id, and does nothing when there is none.
void CameraPostEffect::RemovePostEffectMaterial(Id id) {
    const auto pass = std::ranges::find(PostEffectMaterialList, id, &Pass::Key);
    if (pass != PostEffectMaterialList.end()) PostEffectMaterialList.erase(pass);
}

void CameraPostEffect::OnImage(Camera& camera) {
    for (const Pass& pass : PostEffectMaterialList) Apply(camera, *pass.Value);
}

void CameraPostEffect::Apply(Camera& camera, const Material& effect) {
    // The second test also draws: when it returns true, the tint is already on the picture.
    if (!ChangesPicture(effect) || TintsByBlending(camera, effect)) return;
    camera.CopyPicture(unfiltered);
    if (!IsOn(effect, "_RADIAL_BLUR")) return DrawOver(camera.PixelRect(), *unfiltered, &effect);

    // A blur reads many pixels for each, and nobody misses those that a smaller picture lacks.
    constexpr int smaller = 4;
    // A picture of 1920 by 1080 is blurred at 480 by 270. A side shorter than 4 would come to 0,
    // hence the lower bound of 1.
    const glm::ivec2 size = glm::max(glm::ivec2(unfiltered->Size()) / smaller, 1);
    DrawInto(OfSize(blurred, size), *unfiltered, &effect);
    DrawOver(camera.PixelRect(), *blurred);
}

// ---- while it draws

void CameraPostEffect::AddCommandBufferFilter(Id id, std::shared_ptr<Material> material, Camera::Stage cameraEvent) {
    auto& filters = PostEffectCommandBufferFilterMaterialList;
    Counted(std::ssize(filters) + 1, "colour filters", mostEffects);
    // The listener shares the material, so values set on it later show the next time it draws. An
    // empty material keeps its place in the list but draws nothing.
    const auto filter = [this, material = std::move(material)](Camera& camera) {
        if (material) Apply(camera, *material);
    };
    filters.push_back({id, cameraEvent, Get<Camera>()->At(cameraEvent).Add(this, filter)});
}

void CameraPostEffect::RemoveCommandBufferFilter(Id id) {
    auto& filters = PostEffectCommandBufferFilterMaterialList;
    const auto filter = std::ranges::find(filters, id, &StageFilter::Key);
    if (filter == filters.end()) return;
    // The entry holds the stage and the listener's number, so it may be erased only after the
    // listener is off.
    Get<Camera>()->At(filter->CameraEvent).Remove(filter->listener);
    filters.erase(filter);
}

// ---- captures

const Material* CameraPostEffect::CopyMaterial() {
    if (m_blitCopyMat) return m_blitCopyMat.get();
    if (const auto copyShader = Shader::Find("Hidden/Vyx/BlitCopy")) {
        m_blitCopyMat = std::make_shared<Material>(copyShader);
    } else {
        Log::Error("not found shader. `Hidden/Vyx/BlitCopy`");
    }
    return m_blitCopyMat.get();
}

void CameraPostEffect::TakeCapture(Camera::Stage cameraEvent, bool flip, OnCaptured onComplete) {
    const Material* const flipping = flip ? CopyMaterial() : nullptr;
    const auto camera = Get<Camera>();
    // The two textures take turns, 0, 1, 0 and so on, which is why a capture outlasts the next
    // one.
    auto& texture = m_capturedTextures[m_currentIndex];
    m_currentIndex = (m_currentIndex + 1) % m_capturedTextures.size();
    if (!texture) {
        const glm::ivec2 size(glm::round(camera->PixelRect().Size()));
        texture = Texture::ToDrawInto(size.x, size.y, {.shortColor = true, .hasDepth = false});
    }

    const ListenerId listener = camera->At(cameraEvent).Add(this, [this, texture, flipping](Camera& drawing) {
        drawing.CopyPicture(unfiltered);
        DrawInto(*texture, *unfiltered, flipping);
    });
    Screen::NeedPicture();
    CameraManager::Instance->StartRoutine(
        TakeCapture_Coro(camera, texture, listener, cameraEvent, std::move(onComplete)));
}
