#include "engine/draw/camera.h"

#include <glm/ext/matrix_clip_space.hpp>

#include <algorithm>
#include <tuple>

#include "engine/draw/canvas.h"
#include "engine/draw/draw_list.h"
#include "engine/draw/gl.h"
#include "engine/draw/renderer.h"
#include "engine/draw/screen.h"
#include "engine/draw/shader_sources.h"
#include "engine/objects/world.h"

DESCRIBE(Camera) {
    c.Base<Component>();
    c.Field("Depth", &Camera::Depth);
    c.Field("Layers", &Camera::Layers);
    c.Field("Clear", &Camera::Clear);
    c.Field("Background", &Camera::Background);
    c.Field("Viewport", &Camera::Viewport);
    c.Field("Target", &Camera::Target);
    c.Field("Orthographic", &Camera::Orthographic);
    c.Field("Size", &Camera::Size);
    c.Field("FieldOfView", &Camera::FieldOfView);
    c.Field("Near", &Camera::Near);
    c.Field("Far", &Camera::Far);
}

void Camera::OnEnable() { enabled.push_back(this); }
void Camera::OnDisable() { std::erase(enabled, this); }

Ref<Camera> Camera::Main() {
    for (Camera* camera : enabled) {
        if (camera->GetObject().Tag == "MainCamera") return camera;
    }
    return nullptr;
}

Rect Camera::PixelRect() const {
    const Vector2 size = Target ? Target->Size() : Screen::Size();
    return {Viewport.x * size.x, Viewport.y * size.y, Viewport.width * size.x, Viewport.height * size.y};
}

Matrix Camera::View() const {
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
    const Vector2 share = (Vector2(at) / at.w + 1.0f) * 0.5f;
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
    const Vector3 from = ScreenToWorld(Vector3(point, Near)), to = ScreenToWorld(Vector3(point, Far));
    return {from, glm::normalize(to - from)};
}

namespace {

bool IsSeen(const Bounds& bounds, const Matrix& transform) {
    int outside[6] = {};
    for (int corner = 0; corner < 8; ++corner) {
        const Vector4 at =
            transform * Vector4(corner & 1 ? bounds.max.x : bounds.min.x, corner & 2 ? bounds.max.y : bounds.min.y,
                                corner & 4 ? bounds.max.z : bounds.min.z, 1);
        for (int axis = 0; axis < 3; ++axis) {
            outside[axis] += at[axis] < -at.w;
            outside[axis + 3] += at[axis] > at.w;
        }
    }
    return std::none_of(std::begin(outside), std::end(outside), [](int count) { return count == 8; });
}

struct Shown {
    Renderer* renderer;
    const Material* material;
    size_t part;
    bool transparent;
    int order, queue;
    std::uint64_t age;

    auto Key() const { return std::tuple(transparent, order, queue, age, part); }
};

}  // namespace

float Camera::UnitPixels(Vector3 point) const {
    const Matrix projection = Projection();
    const float w = (projection * View() * Vector4(point, 1)).w;
    return PixelRect().height / 2 * projection[1][1] / std::max(w, 0.001f);
}

bool Camera::Sees(const Bounds& bounds) const { return IsSeen(bounds, Projection() * View()); }

void Camera::Draw() {
    BeforeDraw.Raise(*this);
    const Rect pixels = PixelRect();
    const Matrix transform = Projection() * View();

    glBindFramebuffer(GL_FRAMEBUFFER, Target ? Target->GlFramebuffer() : Screen::GlFramebuffer());
    const glm::ivec2 origin(glm::round(Vector2(pixels.x, pixels.y))), size(glm::round(pixels.Size()));
    glViewport(origin.x, origin.y, size.x, size.y);
    if (Clear != Clears::Nothing) {
        glEnable(GL_SCISSOR_TEST);
        glScissor(origin.x, origin.y, size.x, size.y);
        glClearColor(Background.r, Background.g, Background.b, Background.a);
        glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT | (Clear == Clears::Color ? GL_COLOR_BUFFER_BIT : 0));
        glDisable(GL_SCISSOR_TEST);
    }

    static std::vector<Shown> shown;
    shown.clear();
    for (Renderer* renderer : Renderer::Enabled()) {
        if (!(Layers >> renderer->GetObject().Layer & 1) || !IsSeen(renderer->WorldBounds(), transform)) continue;
        for (size_t part = 0; part < renderer->PartCount(); ++part) {
            const Material* material = part < renderer->Materials.size() ? renderer->Materials[part].get() : nullptr;
            if (!material) material = renderer->DefaultMaterial().get();
            const int queue = material->DrawnQueue();
            shown.push_back({renderer, material, part, queue > Material::LastOpaqueQueue, renderer->SortingOrder, queue,
                             renderer->Id()});
        }
    }
    std::sort(shown.begin(), shown.end(), [](const Shown& a, const Shown& b) { return a.Key() < b.Key(); });

    const float nearPixels = pixels.height / 2 * Projection()[1][1];  // of a unit at a distance of 1
    static DrawList list;
    for (const Shown& one : shown) {
        Guarded(*one.renderer, [&] {
            one.renderer->BeforeDraw.Raise(*this);
            list.Place = one.renderer->GetObject().LocalToWorld();
            list.UnitPixels = nearPixels / std::max((transform * list.Place[3]).w, 0.001f);
            one.renderer->Draw(list, *one.material, one.part);
            one.renderer->AfterDraw.Raise(*this);
        });
    }
    list.Draw({.transform = transform, .pixels = pixels});
    Canvas::DrawAll(this);
    AfterDraw.Raise(*this);
}
