// Shows one quad or triangle of the story library. Its corners lie in the component itself, since they may change in
// every frame.
#pragma once

#include <array>
#include <span>

#include "engine/draw/draw_list.h"
#include "engine/draw/renderer.h"
#include "engine/objects/object.h"

class ShapeRenderer : public Renderer {
public:
    std::array<Corner, 4> Corners;  // of a quad 0 and 3 are opposite
    bool IsTriangle = false;

    // On a new object.
    template <class Kind>
    static Ref<Kind> Make(const Ref<Object>& parent, const char* tag, int layer) {
        const auto object = Object::Create(std::string(TypeName<Kind>()), parent);
        object->Tag = tag;
        object->Layer = layer;
        return object->template Add<Kind>();
    }

    std::span<const Corner> UsedCorners() const { return {Corners.data(), IsTriangle ? 3u : 4u}; }

    Bounds LocalBounds() const override;
    void Draw(DrawList& list, const Material& material, size_t part) override;
};

// A flat sprite or a piece of a burst, with what it showed last.
class SpriteInfo : public ShapeRenderer {
public:
    std::uint64_t keyhash = 0, updatehash = 0;
    std::string qltPath, filePath;  // for whoever looks into the scene
    bool IsFrameDraw = false;       // the current list has claimed it
};

// The library counts v from the top.
inline Vector2 ConvertUv(float u, float v) { return {u, 1 - v}; }
