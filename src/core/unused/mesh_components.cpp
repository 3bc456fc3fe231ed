/*
 * Four independent components that change how meshes are drawn. Two do their work once in OnStart,
 * ColorChanger repaints when its colour has changed, and SimpleBillboard turns its object around
 * each draw.
 */
#include "core/unused/mesh_components.h"

#include "core/game_setting.h"
#include "engine/draw/camera.h"
#include "engine/draw/mesh_renderer.h"

DESCRIBE(ColorChanger) {
    c.Base<Component>();
    c.Field("Color", &ColorChanger::color, &ColorChanger::SetColor);
}
DESCRIBE(MeshRenderSortReseter) {
    c.Base<Component>();
    c.Field("IncludeChilds", &MeshRenderSortReseter::IncludeChilds);
    c.Field("sortOrder", &MeshRenderSortReseter::sortOrder);
}
DESCRIBE(WireframeMesh) {
    c.Base<Component>();
    c.Field("MeshMode", &WireframeMesh::MeshMode);
}
DESCRIBE(SimpleBillboard) { c.Base<Component>(); }

void ColorChanger::SetColor(const ::Color& value) {
    // Or-ing keeps a change that is still waiting to be painted, even if the same colour is set
    // again.
    dirty |= color != value;
    color = value;
}

void ColorChanger::OnStart() {
    const auto camera = Get<Camera>();
    if (!camera) return;
    // The listener stays while the component is disabled, hence the check at each call.
    camera->BeforeDraw.Add(this, [this](Camera&) {
        if (IsEnabled()) Paint();
    });
}

void ColorChanger::Paint() {
    // Whichever comes first, the frame or the camera, paints and clears the flag; the other then
    // returns at once. The flag starts true, so the initial colour is painted too.
    if (!std::exchange(dirty, false)) return;
    for (const auto& mesh : GetObject().GetAll<MeshRenderer>(true)) mesh->OwnMaterial().Set("_Color", color);
}

void MeshRenderSortReseter::OnStart() {
    if (!GameSetting::UseSceneAssetbundle) return Destroy(this);
    for (const auto& mesh : GetObject().GetAll<MeshRenderer>(IncludeChilds, true)) mesh->SortingOrder = sortOrder;
}

void WireframeMesh::OnStart() {
    Mesh& mesh = Get<MeshRenderer>()->OwnMesh();
    // An unknown mode leaves the mesh as it was.
    if (mesh.Parts.empty() || MeshMode < 0 || MeshMode > 1) return;
    MeshPart& part = mesh.Parts[0];
    // Mode 1 keeps the indices and only has them read as lines. Parts after the first are not
    // touched in either mode.
    if (MeshMode == 0) part.Indices = EdgesOf(part.Indices);
    part.Lines = true;
    mesh.Changed();
}

// A pair of triangles is a square with one diagonal. There are twice as many corners as before; without a pair they
// stay at 0, where a line can't be seen.
std::vector<int> WireframeMesh::EdgesOf(const std::vector<int>& triangles) {
    constexpr std::pair<size_t, size_t> edges[] = {{0, 1}, {0, 3}, {0, 5}, {1, 3}, {3, 5}, {4, 5}};
    std::vector<int> lines(triangles.size() * 2);
    auto corner = lines.begin();
    for (size_t first = 0; first + 5 < triangles.size(); first += 6) {
        for (const auto [from, to] : edges) {
            *corner++ = triangles[first + from];
            *corner++ = triangles[first + to];
        }
    }
    return lines;
}

void SimpleBillboard::OnEnable() {
    renderer = Get<Renderer>();
    // Saves the local rotation just before a draw and takes over the camera's world rotation; the
    // listener below puts the saved one back, so the turn doesn't outlast the draw.
    before = renderer->BeforeDraw.Add(this, [this](Camera& camera) {
        rotation = GetObject().Rotation;
        GetObject().SetWorldRotation(camera.GetObject().WorldRotation());
    });
    after = renderer->AfterDraw.Add(this, [this](Camera&) { GetObject().Rotation = rotation; });
}

void SimpleBillboard::OnDisable() {
    if (!renderer) return;
    renderer->BeforeDraw.Remove(before);
    renderer->AfterDraw.Remove(after);
}
