// Shapes that rays can hit. They stand where their objects stand at the moment of the question; there are no forces.
#pragma once

#include <limits>
#include <optional>

#include "engine/draw/camera.h"
#include "engine/draw/mesh.h"

class Collider : public Component {
public:
    virtual Bounds LocalBounds() const = 0;
    Bounds WorldBounds() const;

    // In the object's own space: after how many times `along` the line enters the shape. None from inside.
    virtual std::optional<float> Entry(Vector3 from, Vector3 along) const = 0;

    void OnEnable() override;
    void OnDisable() override;

    static const std::vector<Collider*>& Enabled() { return enabled; }

private:
    static inline std::vector<Collider*> enabled;
};

class BoxCollider : public Collider {
public:
    Vector3 Center{0}, Size{1};

    Bounds LocalBounds() const override { return {Center - Size / 2.0f, Center + Size / 2.0f}; }
    std::optional<float> Entry(Vector3 from, Vector3 along) const override;
};

// Upright. One that is no higher than wide is a ball.
class CapsuleCollider : public Collider {
public:
    Vector3 Center{0};
    float Radius = 0.5f, Height = 1;

    Bounds LocalBounds() const override;
    std::optional<float> Entry(Vector3 from, Vector3 along) const override;

private:
    float HalfAxis() const { return std::max(Height / 2 - Radius, 0.0f); }
};

// Hit from both sides of its triangles.
class MeshCollider : public Collider {
public:
    std::shared_ptr<::Mesh> Mesh;

    Bounds LocalBounds() const override { return Mesh ? Mesh->GetBounds() : Bounds(); }
    std::optional<float> Entry(Vector3 from, Vector3 along) const override;
};

struct RayHit {
    Ref<Collider> collider;
    float distance = 0;
    Vector3 point{0};
};

constexpr float EndlessRay = std::numeric_limits<float>::infinity();

// The nearest hit on the enabled colliders in the layers, one bit for each. The ray's direction may have any length.
std::optional<RayHit> Raycast(const Ray& ray, float length = EndlessRay, std::uint32_t layers = ~0u);
