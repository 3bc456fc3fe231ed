/*
 * Shows the library's lines as thin quads taken from a pool. A list goes from the link through
 * ResvMessage to Draw as it arrives, without waiting for the next frame as a RenderManager does.
 * Each line gets its corners from Join, its own sort number and the one material that OnFirstWake
 * made.
 */
#include "native/render/sprites/line_manager.h"

#include "engine/objects/type.h"
#include "native/link/message_processor.h"
#include "native/render/library_values.h"

DESCRIBE(LineInfo) { c.Base<ShapeRenderer>(); }
DESCRIBE(LineManager) {
    c.Base<Component>();
    c.Field("ObjectPlaces", &LineManager::ObjectPlaces);
}

static const MessageProcessor<Msg::LineList> lineLists([](const auto& list) {
    if (LineManager::Instance) LineManager::Instance->ResvMessage(*list);
});

namespace {

constexpr float lineWidth = 0.05f;

}  // namespace

void LineInfo::Join(Vector2 from, Vector2 to, Color color) {
    const Vector2 way = to - from;
    const float length = glm::length(way);
    // Half the width, at right angles to the line: from (0, 0) to (4, 0) it is (0, 0.025). A line
    // without length would divide by zero, so its four corners fall together instead.
    const Vector2 side = length > 0 ? Vector2(-way.y, way.x) / length * (lineWidth / 2) : Vector2(0);
    const auto corner = [color](Vector2 at) { return Corner{.position = Vector3(at, 0), .color = PackColor(color)}; };
    Corners = {corner(from + side), corner(to + side), corner(from - side), corner(to - side)};
}

void LineManager::OnFirstWake() {
    material = std::make_shared<Material>(Shader::Find("Sprite"));
    // Added light only brightens, so crossing lines grow brighter where they meet.
    material->State.Blend = Blending::Of(Blending::Usual::Add);
}

void LineManager::ResvMessage(const Msg::LineList& list) {
    DrawChecked(list, [&] { Draw(list); });
}

void LineManager::Draw(const Msg::LineList& list) {
    const auto showing = lineList_.Begin();
    const auto make = [this] { return ShapeRenderer::Make<LineInfo>(ObjectPlaces, TagText, LayerTextView); };
    for (const auto& line : list.Lines) {
        const Vector2 from = CentredPoint(At(line.Pos, 0), At(line.Pos, 1));
        const Vector2 to = CentredPoint(At(line.Pos, 2), At(line.Pos, 3));
        LineInfo& info = lineList_.Take(make);
        info.Join(from, to, ColorParse(line.Color));
        info.Materials = {material};
        info.SortingOrder = line.Header.SortOrderNo;
    }
}
