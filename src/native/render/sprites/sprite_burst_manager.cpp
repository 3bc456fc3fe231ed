/*
 * Draws bursts as loose triangles cut from the captured camera pictures, with one renderer for
 * each piece. Every list takes its renderers afresh from a reused store and gives them all the
 * same material, so the two captures need setting only once. The material and the root object must
 * be there before the first list comes.
 */
#include "native/render/sprites/sprite_burst_manager.h"

#include "engine/objects/type.h"
#include "native/render/cameras/camera_capture_manager.h"
#include "native/render/library_values.h"

DESCRIBE(SpriteBurstManager) {
    c.Base<Component>();
    c.Static("Enabled", &SpriteBurstManager::Enabled);
    c.Field("breakMaterial", &SpriteBurstManager::breakMaterial);
    c.Field("breakRootObject", &SpriteBurstManager::breakRootObject);
}

static const SpriteBurstManager::Receiver burstLists;

namespace {

using Burst = Msg::SpriteBurstList::Types::SpriteBurstListInfo;

constexpr int numbersOfPiece = 12;  // three positions, then three places in the capture

std::array<Corner, 4> CornersOf(const Burst& burst, std::int64_t piece) {
    std::array<Corner, 4> corners;
    for (int i = 0; i < 3; ++i) {
        // For corner 2 of piece 1 the position is at 16 and 17, its place in the capture at 22 and
        // 23, and its colour at 5.
        const auto number = [&](int offset) { return At(burst.Posuv, piece * numbersOfPiece + 2 * i + offset); };
        At(corners, i) = {.position = Vector3(CanvasPoint(number(0), number(1)), 0),
                          .uv = ConvertUv(number(6), number(7)),
                          .color = PackColor(ColorParse(At(burst.Color, piece * 3 + i)))};
    }
    return corners;
}

void SetTriangle(const std::array<Corner, 4>& corners, SpriteInfo& info) {
    // The object stands at the triangle's middle and the corners are stored relative to it, so the
    // piece appears where the list put it but has its own centre as origin.
    const Vector3 middle = (corners[0].position + corners[1].position + corners[2].position) / 3.0f;
    info.GetObject().Position = middle;
    info.IsTriangle = true;
    info.Corners = corners;
    for (Corner& corner : info.Corners) corner.position -= middle;
}

}  // namespace

void SpriteBurstManager::doRender(const Msg::SpriteBurstList& list) {
    const auto showing = breakSpriteList_.Begin();
    breakMaterial->Set("_samp0", CameraCaptureManager::Instance->CaptureTex3D);
    breakMaterial->Set("_samp1", CameraCaptureManager::Instance->CaptureTex2D);
    const auto make = [this] { return ShapeRenderer::Make<SpriteInfo>(breakRootObject, TagSprite, LayerSprite); };
    for (const Burst& burst : list.Sprites) {
        for (std::int64_t piece = 0; piece * numbersOfPiece < std::ssize(burst.Posuv); ++piece) {
            // Read before a renderer is taken, so a piece whose numbers cannot be read claims
            // none.
            const auto corners = CornersOf(burst, piece);
            SpriteInfo& info = breakSpriteList_.Take(make);
            SetTriangle(corners, info);
            info.Materials = {breakMaterial};
            info.SortingOrder = burst.Header.SortOrderNo;
        }
    }
}
