/*
 * Collects what one camera shows in a frame and hands it over for drawing. The constructor first
 * raises BeforeDraw, then, if there will be a picture, gathers one sight for each part of each
 * renderer in view and sorts their orders. Draw runs once through the orders of one kind, and
 * Finish raises AfterDraw for those that were announced. Renderers are held as Ref, because
 * listeners may destroy them between these steps.
 */
#include "engine/draw/sights.h"

#include <algorithm>

#include "engine/draw/painting.h"
#include "engine/draw/separate_world.h"
#include "engine/objects/world.h"

// The transform is made from the view, so the view must stay declared before it. A camera without
// layers raises no events either.
Sights::Sights(Camera& camera, bool isDrawn)
    : camera(camera),
      world(SeparateWorld::Of(camera.GetObject())),
      view(camera.View()),
      transform(camera.Projection() * view) {
    if (camera.Layers == 0) return;
    Announce();
    if (isDrawn) Gather();
}

bool Sights::IsShown(const Renderer& renderer) const {
    return camera.Shows(renderer.GetObject()) && SeparateWorld::Of(renderer.GetObject()) == world;
}

bool Sights::IsInView(const Renderer& renderer, const Matrix& place) const {
    return renderer.GetBounds().ReachesInto(transform * place);
}

// Listeners may do anything to any renderer, so they have all had their say before the first is looked at for drawing.
void Sights::Announce() {
    std::vector<Ref<Renderer>> heard;
    for (Renderer* renderer : Renderer::Enabled()) {
        if (!renderer->BeforeDraw.IsEmpty() || !renderer->AfterDraw.IsEmpty()) heard.push_back(renderer);
    }
    // By age, so that the order of the events does not depend on that of the enabled renderers.
    std::ranges::sort(heard, {}, [](const auto& renderer) { return renderer->Id(); });
    for (const auto& renderer : heard) {
        // Asked anew for each one, since an earlier listener may have destroyed, disabled or moved
        // it.
        if (!renderer || !renderer->IsEnabled() || !IsShown(*renderer)) continue;
        if (!IsInView(*renderer, renderer->PlaceFor(view))) continue;
        // Entered before the event, so Finish reaches the same renderers in the same order.
        announced.push_back(renderer);
        const Pin pin(renderer.Get());
        Guarded(*renderer, [&] { renderer->BeforeDraw.Raise(camera); });
    }
}

void Sights::Gather() {
    for (Renderer* renderer : Renderer::Enabled()) {
        if (!IsShown(*renderer)) continue;
        const Matrix place = renderer->PlaceFor(view);
        if (IsInView(*renderer, place)) Add(*renderer, place);
    }
    // The fields of Order are compared as they are declared: kind, sorting order, queue, nearness,
    // age, and last the index, which keeps the parts of one renderer in sequence. Moving a field
    // changes what is drawn first.
    std::ranges::sort(orders, std::less());
}

void Sights::Add(Renderer& renderer, const Matrix& place) {
    for (size_t part = 0; part < renderer.PartCount(); ++part) {
        // A slot that is missing or empty takes the default: with three parts and one material,
        // the second and third part do.
        auto material = part < renderer.Materials.size() ? renderer.Materials[part] : nullptr;
        if (!material) material = renderer.DefaultMaterial();
        const bool isOpaque = material->IsOpaque();
        // Opaque parts all get 0, so distance does not count among them. The index is that of the
        // sight pushed right after this.
        orders.push_back({isOpaque ? Kind::Opaque : Kind::Transparent, renderer.SortingOrder, material->DrawnQueue(),
                          isOpaque ? 0 : -(view * place[3]).z, renderer.Id(), sights.size()});
        sights.push_back({&renderer, std::move(material), part, place});
    }
}

void Sights::Draw(Kind kind) const {
    static DrawList list;  // which keeps its memory
    const Rect pixels = camera.PixelRect();
    // With 1080 pixels of height and a factor of 1 in the projection this is 540; a thing at w 10
    // then has 54 pixels for a unit.
    const float nearPixels = pixels.height / 2 * camera.Projection()[1][1];  // of a unit at a distance of 1
    const Order* former = nullptr;
    for (const Order& order : orders) {
        const Sight& sight = sights[order.sight];
        if (order.kind != kind || !sight.renderer) continue;
        // A new rank begins where sorting order or queue changes between two sights that are
        // really drawn; skipped ones do not count.
        if (former && (former->sortingOrder != order.sortingOrder || former->queue != order.queue)) list.NextRank();
        former = &order;
        list.Place = sight.place;
        // The lower limit keeps the division sound for things at the camera or behind it.
        list.UnitPixels = nearPixels / std::max((transform * sight.place[3]).w, 0.001f);
        Guarded(*sight.renderer, [&] { sight.renderer->Draw(list, *sight.material, sight.part); });
    }
    Painting::Add(list, {.transform = transform, .pixels = pixels});
}

// A renderer that was disabled since then still hears AfterDraw; only one that no longer exists is
// passed over.
void Sights::Finish() const {
    for (const auto& renderer : announced) {
        if (!renderer) continue;
        const Pin pin(renderer.Get());
        Guarded(*renderer, [&] { renderer->AfterDraw.Raise(camera); });
    }
}
