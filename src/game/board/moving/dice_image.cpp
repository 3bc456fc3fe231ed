/*
 * Paints a die as flat shapes on the canvas: first one filled silhouette with its outline, then
 * over it the pictures of the faces that look towards the viewer. Every point is worked out from
 * the model's world rotation and then loses its z. No depth sorting is needed, because the faces
 * of a cube that are turned to the viewer never cover each other.
 */
#include "game/board/moving/dice_image.h"

#include <algorithm>
#include <numbers>

#include "engine/draw/draw_list.h"
#include "engine/objects/type.h"

DESCRIBE(DiceImage) {
    c.Base<Graphic>();
    c.Field("Model", &DiceImage::Model);
    c.Field("Faces", &DiceImage::Faces);
    c.Field("Ink", &DiceImage::Ink);
    c.Field("Shade", &DiceImage::Shade);
    c.Field("Outline", &DiceImage::Outline);
}

namespace {

struct Face {
    Vector3 normal, up;
};
// Runs parallel to Faces: one index picks the directions here and the picture there, so the two
// orders must stay the same.
constexpr Face faces[] = {{{1, 0, 0}, {0, 1, 0}},  {{-1, 0, 0}, {0, 1, 0}}, {{0, 1, 0}, {0, 0, 1}},
                          {{0, -1, 0}, {0, 0, 1}}, {{0, 0, 1}, {0, 1, 0}},  {{0, 0, -1}, {0, 1, 0}}};

constexpr float cornerRadius = 0.24f;  // of a face's picture, which reaches from -1 to 1
constexpr int rimPoints = 72;
const Vector3 towardsLight = glm::normalize(Vector3(-0.55f, 0.45f, -0.7f));

// The point of the rounded cube that lies farthest in a direction: a corner of the one of its faces that reaches most.
Vector3 Farthest(Vector3 direction) {
    Vector3 best(0);
    for (int axis = 0; axis < 3; ++axis) {
        Vector3 along = direction;
        along[axis] = 0;
        // Takes each axis in turn as the normal of a face, whose picture is a square with corner
        // circles of 0.24 centred at 0.76. For (0.6, 0.8, 0) the x face gives (1, 1, 0), which
        // reaches 1.4, while the z face reaches only about 1.3. The tiny addend avoids dividing by
        // zero when the direction runs along the axis.
        Vector3 point =
            glm::sign(direction) * (1 - cornerRadius) + along * (cornerRadius / (glm::length(along) + 1e-6f));
        point[axis] = glm::sign(direction[axis]);
        if (glm::dot(point, direction) > glm::dot(best, direction)) best = point;
    }
    return best;
}

// All that the die covers, and the outline round it. The outermost pixel fades, which smooths the edge.
void DrawBody(DrawList& list, Quaternion rotation, Vector2 center, float half, float outline, Color ink) {
    const float pixel = 1 / list.PlacePixels();
    std::vector<Corner> corners{{.position = Vector3(center, 0), .color = PackColor(ink)}};
    std::vector<int> triangles;
    for (int i = 0; i < rimPoints; ++i) {
        const float angle = 2 * std::numbers::pi_v<float> * i / rimPoints;
        const Vector3 outward(std::cos(angle), std::sin(angle), 0);
        // The direction is turned into the die's own frame, where the faces lie along the axes,
        // and the point found is turned back. As outward has no z, that point lies on the rim of
        // the silhouette.
        const Vector2 onRim = center + Vector2(rotation * Farthest(glm::inverse(rotation) * outward)) * half;
        const Vector3 edge = Vector3(onRim, 0) + outward * outline;
        corners.push_back({.position = edge, .color = PackColor(ink)});
        corners.push_back({.position = edge + outward * pixel, .color = PackColor(ink.WithAlpha(0))});

        // Corner 0 is the centre, and rim point i owns the solid corner 1 + 2i and the clear one
        // after it. The modulo joins the last point, with corners 143 and 144, to corners 1 and 2.
        const int here = 1 + 2 * i, next = 1 + 2 * ((i + 1) % rimPoints);
        triangles.insert(triangles.end(), {0, next, here, here, next, next + 1, here, next + 1, here + 1});
    }
    list.Add(corners, triangles);
}

Color Lit(Vector3 normal, Color shade) {
    // The factor gives full light from a dot product of 0.8 up; at 0 or below the face keeps the
    // plain shade.
    const float light = Clamp01(glm::dot(normal, towardsLight) * 1.25f);
    return {Lerp(shade.r, 1, light), Lerp(shade.g, 1, light), Lerp(shade.b, 1, light), 1};
}

}  // namespace

void DiceImage::Draw(DrawList& list, const Rect& rect) {
    if (!Model || Faces.size() != std::size(faces)) return;
    const Quaternion rotation = Model->WorldRotation();
    const float half = rect.width / 2;

    list.Use(DrawnMaterial());
    DrawBody(list, rotation, rect.Center(), half, Outline, Ink * Color);

    for (size_t i = 0; i < Faces.size(); ++i) {
        const Vector3 normal = rotation * faces[i].normal, up = rotation * faces[i].up;
        // The viewer looks along positive z, so such a face is edge-on or turned away.
        if (normal.z >= 0) continue;
        const Vector3 right = glm::cross(normal, up);
        const Rect uv = Faces[i]->Uv();
        const auto corner = [&](float x, float y) {
            return Corner{.position = Vector3(rect.Center() + Vector2(normal + right * x + up * y) * half, 0),
                          .uv = Vector2(uv.x, uv.y) + uv.Size() * Vector2(x + 1, y + 1) / 2.0f,
                          .color = PackColor(Lit(normal, Shade) * Color)};
        };
        list.Use(DrawnMaterial(), Faces[i]->Texture.get());
        list.Add(std::array{corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1)});
    }
}
