/*
 * Fits canvases to the screen or their camera's area, draws them and finds the graphics under a
 * pixel. Walk goes through a canvas in drawing order for two visitors: Drawer fills a draw list,
 * and Finder collects what lies at a point, so hits follow the same order as the picture. Sorted
 * gives both the order of the canvases. Units on a canvas start at its centre and are converted to
 * pixels by Scale. Only the outermost canvas counts; those inside it are drawn as part of it.
 */
#include "engine/draw/canvas.h"

#include <algorithm>
#include <tuple>

#include "engine/draw/canvas_group.h"
#include "engine/draw/graphic.h"
#include "engine/draw/image.h"
#include "engine/draw/mask.h"
#include "engine/draw/painting.h"
#include "engine/draw/screen.h"
#include "engine/objects/optional.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"

DESCRIBE(Canvas) {
    c.Base<Component>();
    c.Field("ReferenceSize", &Canvas::ReferenceSize);
    c.Field("SortingOrder", &Canvas::SortingOrder);
    Optional(c, "Camera", &Canvas::Camera);
}

namespace {

// The object's place on its canvas.
Matrix PlaceOn(const Canvas& canvas, const Object& object) {
    // The climb ends only here, so the object must be the canvas's own or stand below it.
    // Canvas::Of gives such a canvas.
    if (&object == &canvas.GetObject()) return Matrix(1);
    return PlaceOn(canvas, *object.Parent()) * object.LocalToParent();
}

Rect BoundsOf(const Rect& rect, const Matrix& place) {
    const Vector2 center(place * Vector4(rect.Center(), 0, 1)), half = rect.Size() * 0.5f;
    // The reach along each axis is the sum of what both sides contribute. A rectangle of 4 by 2,
    // turned by 90 degrees, has halves 2 and 1 and reaches 1 and 2, so its bounds are 2 by 4.
    const Vector2 reach = glm::abs(Vector2(place[0])) * half.x + glm::abs(Vector2(place[1])) * half.y;
    return {center.x - reach.x, center.y - reach.y, 2 * reach.x, 2 * reach.y};
}

// The point of a plane, given by the matrix's first two columns, that lies at a point of the picture.
std::optional<Vector2> Unproject(const Matrix& place, Vector2 point) {
    const glm::mat2 axes(place[0], place[1]);
    // A plane seen edge-on or scaled to almost nothing has no single such point. A scale of 0.0005
    // both ways gives 2.5e-7 and falls under this.
    if (std::abs(glm::determinant(axes)) < 1e-6f) return std::nullopt;
    return glm::inverse(axes) * (point - Vector2(place[3]));
}

// Goes through a canvas in the order of drawing. The visitor has three operations: Show for each graphic, Cut for each
// mask, which shows what it is given and cuts it, and Await for what comes whole.
template <class Visitor>
void Walk(Visitor& visitor, const Object& object, const Matrix& place, CanvasGroup::State group) {
    const Mask* mask = nullptr;
    Graphic* first = nullptr;
    CanvasGroup* awaited = nullptr;
    // Components may stand in any order, so the mask and groups are gathered before anything is
    // shown. `group` is a copy: its changes reach this object and its children, but not its
    // siblings.
    for (Component* component : object.Components()) {
        if (auto* graphic = dynamic_cast<Graphic*>(component)) {
            if (graphic->IsEnabled() && !first) first = graphic;
        } else if (auto* found = dynamic_cast<CanvasGroup*>(component)) {
            group = found->Under(group);
            if (found->IsAwaited()) awaited = found;
        } else if (const auto* cut = dynamic_cast<const Mask*>(component)) {
            if (cut->IsEnabled()) mask = cut;
        }
    }
    const Rect rect = first || mask ? object.LocalRect() : Rect();
    const auto children = [&] {
        for (const Object* child : object.PeekChildren()) {
            if (child->ActiveSelf()) Walk(visitor, *child, place * child->LocalToParent(), group);
        }
    };
    const auto all = [&] {
        if (first) {
            for (Component* component : object.Components()) {
                auto* graphic = dynamic_cast<Graphic*>(component);
                if (graphic && graphic->IsEnabled()) visitor.Show(*graphic, place, rect, group);
            }
        }
        // The object's own graphics are shown before the cut, so a mask limits only the children.
        // Without an enabled graphic, a mask by picture falls back to its rectangle.
        mask ? visitor.Cut(mask->ByPicture ? first : nullptr, place, rect, children) : children();
    };
    // An awaited group includes its own graphics and everything below it.
    awaited ? visitor.Await(*awaited, all) : all();
}

struct Drawer {
    DrawList& list;

    void Show(Graphic& graphic, const Matrix& place, const Rect& rect, const CanvasGroup::State& group) {
        if (group.alpha * graphic.Color.a <= 0) return;
        list.Place = place;
        list.Tint = graphic.Tint.WithAlpha(graphic.Tint.a * group.alpha);
        Guarded(graphic, [&] { graphic.Draw(list, rect); });
    }
    template <class Children>
    void Cut(Graphic* picture, const Matrix& place, const Rect& rect, const Children& children) {
        // Nested masks narrow each other, and the old clip returns for the siblings. A clip must
        // already be set, which DrawAll does with the canvas area.
        const auto outer = list.Clip;
        list.Clip = Common(*outer, BoundsOf(rect, place));
        // What is not as upright as the rectangle of the clip is cut by drawing its shape.
        const bool isShape = picture || std::abs(place[0].y) + std::abs(place[1].x) > 1e-4f;
        if (isShape) {
            list.BeginMask();
            list.Place = place;
            // The list still holds the tint of what was shown last, with its group's alpha, which
            // must not affect the mask.
            list.Tint = {};
            DrawShape(picture, rect);
            list.CutByMask();
        }
        children();
        if (isShape) list.EndMask();
        list.Clip = outer;
    }
    template <class All>
    void Await(CanvasGroup& group, const All& all) {
        // The mark limits the question to what this group adds, leaving out what was listed before
        // it.
        const size_t mark = list.Mark();
        all();
        if (list.KeepWhole(mark)) group.Arrive();
    }

private:
    void DrawShape(Graphic* picture, const Rect& rect) {
        if (picture) {
            const Color color = std::exchange(picture->Color, {});  // only the picture counts
            Guarded(*picture, [&] { picture->Draw(list, rect); });
            // The graphic itself was changed for the drawing, so its colour must go back.
            picture->Color = color;
        } else {
            static const Material plain(Shader::Find("Sprite"));
            list.Use(plain);
            list.AddQuad(rect, {0, 0, 1, 1});
        }
    }
};

struct Finder {
    Vector2 point;
    std::vector<Ref<Graphic>> found;

    void Show(Graphic& graphic, const Matrix& place, const Rect& rect, const CanvasGroup::State& group) {
        // Alpha is not tested here, so a graphic that Drawer skips as fully faded can still be
        // found.
        if (!graphic.RaycastTarget || !group.blocksRaycasts) return;
        const auto local = Unproject(place, point);
        if (local && graphic.Contains(*local, rect)) found.push_back(&graphic);
    }
    template <class Children>
    void Cut(Graphic*, const Matrix& place, const Rect& rect, const Children& children) {
        const auto local = Unproject(place, point);
        // A point outside the mask skips all children. A mask by picture counts with its whole
        // rectangle here.
        if (local && rect.Contains(*local)) children();
    }
    template <class All>
    void Await(CanvasGroup&, const All& all) {
        // Searching only looks: the group is not told to arrive.
        all();
    }
};

}  // namespace

// ---- places

Ref<Canvas> Canvas::Of(const Object& object) {
    const auto parent = object.Parent();
    // The parents are asked first, so a button on a canvas inside another canvas belongs to the
    // outer one.
    if (auto outer = parent ? Of(*parent) : nullptr) return outer;
    return object.Get<Canvas>();
}

bool Canvas::IsOutermost() const { return Of(GetObject()) == this; }

Rect Canvas::Pixels() const { return Camera ? Camera->PixelRect() : Rect{0, 0, Screen::Size().x, Screen::Size().y}; }

float Canvas::Scale() const {
    const Vector2 ratio = Pixels().Size() / ReferenceSize;
    // The smaller ratio lets the whole reference size fit. A reference of 1920 by 1080 on 2560 by
    // 1080 pixels has ratios 1.33 and 1, so the scale is 1 and Fit makes the canvas 2560 units
    // wide.
    return std::min(ratio.x, ratio.y);
}

Vector2 Canvas::FromScreen(Vector2 pixel) const { return (pixel - Pixels().Center()) / Scale(); }
Vector2 Canvas::ToScreen(Vector2 point) const { return point * Scale() + Pixels().Center(); }

std::optional<Vector2> Canvas::ScreenToLocal(const Object& object, Vector2 pixel) {
    if (const auto canvas = Of(object)) return Unproject(PlaceOn(*canvas, object), canvas->FromScreen(pixel));
    const auto camera = Camera::Main();
    if (!camera) return std::nullopt;
    const Ray ray = camera->ScreenRay(pixel);
    const Matrix toLocal = glm::inverse(object.LocalToWorld());
    // The origin takes part in translation (w = 1), the direction does not (w = 0).
    const Vector3 from(toLocal * Vector4(ray.origin, 1)), along(toLocal * Vector4(ray.direction, 0));
    // The ray must meet the object's plane z = 0 ahead of it. From z = -4 with a step of 2 it does
    // so after 2 steps; a parallel or receding ray gives no point.
    if (std::abs(along.z) < 1e-6f || -from.z / along.z < 0) return std::nullopt;
    return Vector2(from - along * (from.z / along.z));
}

Vector2 Canvas::LocalToScreen(const Object& object, Vector2 point) {
    if (const auto canvas = Of(object)) return canvas->ToScreen(PlaceOn(*canvas, object) * Vector4(point, 0, 1));
    const auto camera = Camera::Main();
    return camera ? Vector2(camera->WorldToScreen(object.LocalToWorld() * Vector4(point, 0, 1))) : Vector2(0);
}

std::vector<Ref<Graphic>> Canvas::Under(Vector2 pixel) {
    std::vector<Ref<Graphic>> all;
    for (const Canvas* canvas : Sorted()) {
        Finder finder{canvas->FromScreen(pixel), {}};
        Walk(finder, canvas->GetObject(), Matrix(1), CanvasGroup::Of(canvas->GetObject()));
        all.insert(all.end(), finder.found.begin(), finder.found.end());
    }
    // Drawing goes from back to front; callers get the frontmost graphic first.
    std::reverse(all.begin(), all.end());
    return all;
}

// ---- size

void Canvas::OnWake() {
    Fit();
    // For up to a second the canvas may wait for its pictures. Unscaled time lets the wait run out
    // while game time stands still.
    awaitedUntil = Time::Unscaled() + 1;
}

void Canvas::OnEnable() {
    // FitAll passes over disabled canvases, so the size may be out of date by now.
    Fit();
    enabled.push_back(this);
}

void Canvas::OnDisable() { std::erase(enabled, this); }

void Canvas::Fit() {
    if (!IsOutermost()) return;
    Object& object = GetObject();
    object.IsRect = true;
    // The anchors sit in the middle because FromScreen and ToScreen count from the centre.
    object.AnchorMin = object.AnchorMax = object.Pivot = Vector2(0.5f);
    object.SizeDelta = Pixels().Size() / Scale();
}

void Canvas::FitAll() {
    for (Canvas* canvas : enabled) canvas->Fit();
}

// ---- drawing

std::vector<Canvas*> Canvas::Sorted() {
    const auto key = [](const Canvas* canvas) {
        const auto* camera = canvas->Camera.Get();
        // Canvases with a camera come first, by its depth. The id settles ties, so equal canvases
        // do not change places between frames.
        return std::tuple(camera ? 0 : 1, camera ? camera->Depth : 0, canvas->SortingOrder, canvas->Id());
    };
    const auto isShown = [](const Canvas* canvas) {
        // Inner canvases are reached by the walk through the outer one. With its camera disabled,
        // a canvas is neither drawn nor found.
        return canvas->IsOutermost() && (!canvas->Camera || canvas->Camera->IsEnabled());
    };
    std::vector<Canvas*> sorted;
    std::copy_if(enabled.begin(), enabled.end(), std::back_inserter(sorted), isShown);
    std::sort(sorted.begin(), sorted.end(), [&](auto* a, auto* b) { return key(a) < key(b); });
    return sorted;
}

void Canvas::DrawAll(const ::Camera* camera) {
    struct Layer {
        DrawList list;
        DrawList::Target target;
    };
    static std::vector<Layer> layers;  // which keep their memory
    size_t count = 0, first = 0;
    for (Canvas* canvas : Sorted()) {
        // A null camera selects the canvases that have none.
        if (canvas->Camera.Get() != camera) continue;
        if (count == layers.size()) layers.emplace_back();
        auto& [list, target] = layers[count++];
        const Rect pixels = canvas->Pixels(), area = canvas->GetObject().LocalRect();
        // Maps canvas units to -1 to 1: at scale 1 on 1920 pixels, x = 960 becomes 1.
        target = {.transform = glm::scale(Matrix(1), Vector3(2 * canvas->Scale() / pixels.Size(), 1)),
                  .pixels = pixels,
                  .layered = true};
        list.UnitPixels = canvas->Scale();
        list.Clip = area;
        Drawer drawer{list};
        Walk(drawer, canvas->GetObject(), Matrix(1), CanvasGroup::Of(canvas->GetObject()));
        if (Time::Unscaled() < canvas->awaitedUntil && list.KeepWhole(0)) {
            // Ends the wait early, so later frames do not ask again.
            canvas->awaitedUntil = 0;
            PreparePictures(canvas->GetObject());  // what its clips will show
        }
        // Whatever lies beneath a canvas that covers its whole area is hidden. If the second of
        // three covers, `first` is 1 and only the last two are painted.
        if (list.Covers(area)) first = count - 1;
    }
    for (size_t i = 0; i < count; ++i) {
        // The hidden lists must be emptied too, since the layers outlive this call and would bring
        // old content into the next.
        i < first ? layers[i].list.Clear() : Painting::Add(layers[i].list, layers[i].target);
    }
}
