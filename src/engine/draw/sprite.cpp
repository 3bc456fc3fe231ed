/*
 * Describes a sprite's fields and derives from them where it lies in its texture and a tight
 * outline around what is seen of it. Drawing takes both: the outline's points are shares of the
 * rectangle, and the uv rectangle turns them into places in the texture.
 */
#include "engine/draw/sprite.h"

#include <algorithm>
#include <limits>

#include "engine/objects/type.h"

DESCRIBE(Sprite) {
    c.Base<Asset>();
    c.Field("Texture", &Sprite::Texture);
    c.Field("Rect", &Sprite::Rect);
    c.Field("Pivot", &Sprite::Pivot);
    c.Field("Border", &Sprite::Border);
    c.Field("PixelsPerUnit", &Sprite::PixelsPerUnit);
    c.Field("SolidParts", &Sprite::SolidParts);
    c.Field("OtherParts", &Sprite::OtherParts);
}

// The texture must exist. Its name and size are read before the pointer is moved away.
std::shared_ptr<Sprite> Sprite::Of(std::shared_ptr<::Texture> texture, Vector2 pivot) {
    auto made = std::make_shared<Sprite>();
    made->Name = texture->Name;
    made->Rect = {0, 0, float(texture->Width()), float(texture->Height())};
    made->Texture = std::move(texture);
    made->Pivot = pivot;
    return made;
}

// A rectangle at x 64 and 32 wide gives 0.25 and 0.125 in a texture of 256. Without a texture, or
// with one of no width, the whole range stands in and nothing is divided by 0.
Rect Sprite::Uv() const {
    if (!Texture || Texture->Width() == 0) return {0, 0, 1, 1};
    const Vector2 size = Texture->Size();
    return {Rect.x / size.x, Rect.y / size.y, Rect.width / size.x, Rect.height / size.y};
}

// Worked out once and kept, so the rectangle and the parts must be final before the first call.
// The parts count from the sprite's own corner, not the texture's.
const std::vector<Vector2>& Sprite::Outline() const {
    if (!outline.empty()) return outline;
    std::vector<::Rect> parts = OtherParts;
    parts.insert(parts.end(), SolidParts.begin(), SolidParts.end());
    if (parts.empty()) parts.push_back({0, 0, Rect.width, Rect.height});

    // How far the picture reaches in eight directions; each point is where two neighbouring borders meet.
    constexpr Vector2 directions[] = {{-1, 0}, {-1, 1}, {0, 1}, {1, 1}, {1, 0}, {1, -1}, {0, -1}, {-1, -1}};
    // Centre plus half the extent along the direction. A part of 10 by 20 at the origin reaches 15
    // + 15 = 30 towards (1, 1), which is its corner (10, 20).
    const auto reach = [&](Vector2 direction) {
        float farthest = std::numeric_limits<float>::lowest();
        for (const ::Rect& part : parts) {
            farthest =
                std::max(farthest, glm::dot(direction, part.Center()) + glm::dot(glm::abs(direction), part.Size()) / 2);
        }
        return farthest;
    };
    for (size_t i = 0; i < std::size(directions); ++i) {
        const Vector2 a = directions[i], b = directions[(i + 1) % std::size(directions)];
        // Finds the point whose products with a and b are the two reaches. Neighbouring directions
        // are never parallel, so the inverse exists.
        const Vector2 point = Vector2(reach(a), reach(b)) * glm::inverse(glm::mat2(a, b)) / Rect.Size();
        // For a plain rectangle the slanted borders only touch the corners, so the points fall
        // together in pairs and four remain. The last may also meet the first.
        if (outline.empty() || (point != outline.back() && point != outline.front())) outline.push_back(point);
    }
    return outline;
}
