// What one camera sees of the world in one frame, in the order of drawing.
#pragma once

#include <vector>

#include "engine/draw/camera.h"
#include "engine/draw/renderer.h"

class Sights {
public:
    // Finds the renderers in view and raises their BeforeDraw. For a frame without a picture, only those are looked at
    // that somebody listens to.
    Sights(Camera& camera, bool isDrawn);

    enum class Kind { Opaque, Transparent };
    bool IsEmpty() const { return sights.empty(); }
    void Draw(Kind kind) const;
    void Finish() const;  // raises AfterDraw

private:
    struct Sight {
        Ref<Renderer> renderer;
        std::shared_ptr<Material> material;
        size_t part;
        Matrix place;
    };
    struct Order {
        Kind kind;
        int sortingOrder, queue;
        float nearness;  // of transparent things
        std::uint64_t age;
        size_t sight;

        auto operator<=>(const Order&) const = default;
    };

    bool IsShown(const Renderer& renderer) const;
    bool IsInView(const Renderer& renderer, const Matrix& place) const;
    void Announce();
    void Gather();
    void Add(Renderer& renderer, const Matrix& place);

    Camera& camera;
    const Object* const world;  // none: the ordinary one
    const Matrix view, transform;
    std::vector<Ref<Renderer>> announced;
    std::vector<Sight> sights;
    std::vector<Order> orders;
};
