/*
 * Turns a camera's place and settings into matrices and a pixel area, converts points between
 * world and screen, and runs the camera's turn in a frame. TakeTurn raises BeforeDraw, collects
 * the Sights, draws them if the frame is drawn, and raises AfterDraw. Draw binds the target,
 * clears it and goes through the stages, where listeners and image passes may use CopyPicture and
 * Filter. The enabled cameras stand in one shared list, from which Main picks.
 */
#include "engine/draw/camera.h"

#include <glm/ext/matrix_clip_space.hpp>

#include <algorithm>

#include "engine/draw/canvas.h"
#include "engine/draw/gl.h"
#include "engine/draw/image_pass.h"
#include "engine/draw/painting.h"
#include "engine/draw/screen.h"
#include "engine/draw/sights.h"
#include "engine/objects/world.h"

DESCRIBE(Camera) {
    c.Base<Component>();
    c.Field("Depth", &Camera::Depth);
    c.Field("Layers", &Camera::Layers);
    c.Field("Clear", &Camera::Clear);
    c.Field("Background", &Camera::Background);
    c.Field("Viewport", &Camera::Viewport);
    c.Field("Target", &Camera::Target);
    c.Field("DrawsInto", &Camera::DrawsInto);
    c.Field("OverCanvases", &Camera::OverCanvases);
    c.Field("Orthographic", &Camera::Orthographic);
    c.Field("Size", &Camera::Size);
    c.Field("FieldOfView", &Camera::FieldOfView);
    c.Field("Near", &Camera::Near);
    c.Field("Far", &Camera::Far);
    c.Field("Fog", &Camera::Fog);
    c.Field("FogStart", &Camera::FogStart);
    c.Field("FogEnd", &Camera::FogEnd);
}

void Value<LayerSet>::Read(LayerSet& value, const Data& data, Links& links) {
    if (!data.IsList()) return FromData(value.bits, data, links);
    // The set may hold a default, such as all layers, so a list starts from empty. The layers 0
    // and 3 give 1 + 8 = 9.
    value = 0;
    for (const Data& layer : data.Items()) {
        // A shift by 32 or more is undefined for 32 bits.
        if (layer.Number() < 0 || layer.Number() > 31) throw DataError("layers run from 0 to 31");
        value.bits |= 1u << static_cast<int>(layer.Number());
    }
}

void Camera::OnWake() {
    if (DrawsInto) Target = DrawsInto->GetTexture();
}

void Camera::OnEnable() { enabled.push_back(this); }
void Camera::OnDisable() { std::erase(enabled, this); }

Ref<Camera> Camera::Main() {
    // The list is in the order of enabling, so of several tagged cameras the one enabled earliest
    // wins.
    for (Camera* camera : enabled) {
        if (camera->GetObject().Tag == "MainCamera") return camera;
    }
    return nullptr;
}

Rect Camera::PixelRect() const {
    const Vector2 size = Target ? Target->Size() : Screen::Size();
    // Both edges are rounded, not the size, so viewports that share an edge leave no gap. Split at
    // a third, a width of 100 gives 0 to 33 and 33 to 100.
    const Vector2 low = glm::round(Vector2(Viewport.x, Viewport.y) * size);
    const Vector2 high = glm::round(Vector2(Viewport.XMax(), Viewport.YMax()) * size);
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

Matrix Camera::View() const {
    // Built from rotation and position alone, so the object's scale does not distort the picture.
    Matrix place = glm::mat4_cast(GetObject().WorldRotation());
    place[3] = Vector4(GetObject().WorldPosition(), 1);
    return glm::inverse(place);
}

Matrix Camera::Projection() const {
    const float aspect = Aspect();
    return Orthographic ? glm::ortho(-Size * aspect, Size * aspect, -Size, Size, Near, Far)
                        : glm::perspective(glm::radians(FieldOfView), aspect, Near, Far);
}

Vector3 Camera::WorldToScreen(Vector3 point) const {
    const Vector4 seen = View() * Vector4(point, 1);
    const Vector4 at = Projection() * seen;
    const Rect pixels = PixelRect();
    // Dividing by w gives -1 to 1, which becomes a share from 0 to 1 of the pixel area.
    const Vector2 share = (Vector2(at) / at.w + 1.0f) * 0.5f;
    // The z is the distance before projection, the form that ScreenToWorld takes back. Callers
    // must look at its sign, as a point behind the camera also gets an x and y.
    return {pixels.x + share.x * pixels.width, pixels.y + share.y * pixels.height, seen.z};
}

Vector3 Camera::ScreenToWorld(Vector3 point) const {
    const Rect pixels = PixelRect();
    const Vector2 share((point.x - pixels.x) / pixels.width, (point.y - pixels.y) / pixels.height);
    // Half of what is seen at that distance.
    const float height = Orthographic ? Size : point.z * std::tan(glm::radians(FieldOfView) / 2);
    const Vector2 seen = (share * 2.0f - 1.0f) * Vector2(height * Aspect(), height);
    return Vector3(glm::inverse(View()) * Vector4(seen, point.z, 1));
}

Ray Camera::ScreenRay(Vector2 point) const {
    // Two points make the ray fit both projections: orthographic rays are parallel and do not
    // start in one point.
    const Vector3 from = ScreenToWorld(Vector3(point, Near)), to = ScreenToWorld(Vector3(point, Far));
    return {from, glm::normalize(to - from)};
}

bool Camera::Sees(const Bounds& bounds) const { return bounds.ReachesInto(Projection() * View()); }

// ---- drawing

void Camera::TakeTurn(bool isDrawn) {
    BeforeDraw.Raise(*this);
    // A listener may have destroyed the camera.
    if (IsDestroyed()) return;
    // Collected after BeforeDraw, so what its listeners change still counts in this frame.
    const Sights sights(*this, isDrawn);
    if (isDrawn && !IsDestroyed()) Draw(sights);
    sights.Finish();
    AfterDraw.Raise(*this);
}

void Camera::Draw(const Sights& sights) {
    glBindFramebuffer(GL_FRAMEBUFFER, Target ? Target->GlFramebuffer() : Screen::GlFramebuffer());
    // Without a graphics card even clearing takes its time, and nothing would meet this depth.
    if (Clear == Clears::Color) {
        Painting::Clear(PixelRect(), Background);
    } else if (Clear == Clears::Depth && !sights.IsEmpty()) {
        Painting::Clear(PixelRect(), std::nullopt);
    }
    SetFog(Fog && FogEnd > FogStart);
    // Transparent things blend with what is already there, so the opaque ones come first.
    sights.Draw(Sights::Kind::Opaque);
    At(Stage::BeforeTransparent).Raise(*this);
    sights.Draw(Sights::Kind::Transparent);
    // The fog switch is global; left on, it would reach the canvases, the image passes and the
    // next camera.
    SetFog(false);
    At(Stage::AfterTransparent).Raise(*this);
    Canvas::DrawAll(this);
    At(Stage::BeforeImagePasses).Raise(*this);
    RunImagePasses();
    At(Stage::AfterEverything).Raise(*this);
    if (Target) Target->GlResolved();
}

void Camera::SetFog(bool on) const {
    Material& global = Material::Global();
    global.SetKeyword("FOG_ON", on);
    if (!on) return;
    global.Set("_FogColor", Background);
    global.Set("_FogRange", Vector4(FogStart, FogEnd, 0, 0));
}

void Camera::RunImagePasses() {
    for (const auto& pass : GetObject().GetAll<ImagePass>()) {
        // An earlier pass may have removed or disabled this one, so it is tested just before its
        // turn.
        if (pass && pass->IsEnabled()) Guarded(*pass, [&] { pass->OnImage(*this); });
    }
}

void Camera::CopyPicture(std::shared_ptr<Texture>& into) const {
    // What still waits to be painted would be missing from the copy.
    Painting::DrawWaiting();
    const Rect pixels = PixelRect();
    const glm::ivec2 size(glm::round(pixels.Size()));
    // The copy has the size of the camera's area, not of the whole target, and is reused while
    // that stays the same.
    if (!into || into->Size() != Vector2(size)) into = Texture::ToDrawInto(size.x, size.y, {.hasDepth = false});
    const Gl::KeptTarget kept;
    glBindFramebuffer(GL_FRAMEBUFFER, Target ? Target->GlResolved() : Screen::GlResolved());
    into->CopyPicture(pixels);
}

void Camera::Filter(const Material& material) {
    // A picture cannot be read while it is drawn into, so the material reads a copy. The member
    // keeps that texture for the next call.
    CopyPicture(unfiltered);
    DrawOver(PixelRect(), *unfiltered, &material);
}
