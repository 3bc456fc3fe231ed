/*
 * Merges the first part of each triangle mesh on or below this object into one mesh per material
 * name. The routine walks the renderers, and for each one Grab finds or makes the group and Append
 * copies the vertices into it in world coordinates. Each source is destroyed once it has been
 * copied. One frame later, Show builds a child of "Combine" for each group. The groups live in the
 * routine itself, so they outlast the wait.
 */
#include "debug/scenes/comebin_meshe_demo.h"

#include "core/debug_log.h"
#include "core/util/text.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/objects/type.h"

DESCRIBE(ComebinMesheDemo) { c.Base<Component>(); }

namespace {

struct Group {
    std::shared_ptr<Material> material;  // the first of its name
    std::shared_ptr<Mesh> mesh = std::make_shared<Mesh>();
};

// The first part of a mesh, as it stands in the world.
void Append(Mesh& to, const Mesh& from, const Matrix& place) {
    // Vertices already there, and so the shift for the new indices: with 4 present, index 2 of the
    // added mesh becomes 6.
    const size_t first = to.Positions.size();
    const auto append = [&](auto& all, const auto& more) {
        if (more.empty()) return;
        // Fills in defaults for earlier vertices that lacked this attribute, so that entry i still
        // belongs to position i. If 4 corners without colours are followed by 3 with them, the
        // result is 4 defaults and then the 3.
        all.resize(first, {});
        all.insert(all.end(), more.begin(), more.end());
    };
    append(to.Colors, from.Colors);
    append(to.Uv, from.Uv);
    append(to.Uv2, from.Uv2);
    for (const Vector3& corner : from.Positions) to.Positions.emplace_back(place * Vector4(corner, 1));
    to.Parts.resize(1);
    for (const int index : from.Parts.front().Indices)
        to.Parts.front().Indices.push_back(index + static_cast<int>(first));
    to.Changed();
}

// Must hold before Grab, because Append reads the first part unchecked. Only that part is tested.
bool HasTriangles(const MeshRenderer& renderer) {
    return renderer.Mesh && !renderer.Mesh->Parts.empty() && !renderer.Mesh->Parts.front().Lines;
}

void Grab(const MeshRenderer& renderer, std::vector<Group>& groups) {
    const bool hasMaterial = !renderer.Materials.empty() && renderer.Materials.front();
    const auto material = hasMaterial ? renderer.Materials.front() : renderer.DefaultMaterial();
    auto group = std::ranges::find_if(groups, [&](const Group& g) { return g.material->Name == material->Name; });
    // The insertion may move the vector's storage, so the iterator is taken anew from its result.
    if (group == groups.end()) group = groups.insert(group, {material});
    Append(*group->mesh, *renderer.Mesh, renderer.GetObject().LocalToWorld());
}

void Show(const Group& group, Object& combine) {
    const Ref<Object> object = Object::Create(group.material->Name, &combine);
    object->Layer = combine.Layer;
    const auto renderer = object->Add<MeshRenderer>();
    renderer->Mesh = group.mesh;
    renderer->Materials = {group.material};
    // What is there for its shadow alone shows nothing, since nothing is lit.
    renderer->SetSwitchedOn(ToLower(group.material->Name).find("shadow") == std::string::npos);
}

}  // namespace

Routine ComebinMesheDemo::doCombine() {
    std::vector<Group> groups;
    int count = 0;
    for (const auto& renderer : GetObject().GetAll<MeshRenderer>(true)) {
        Object& object = renderer->GetObject();
        if (!HasTriangles(*renderer)) {
            Log::Warning("{} has no triangles to combine", object.Name);
            continue;
        }
        // Copying comes before the destruction below. On this component's own object only the
        // renderer goes, because the object is still needed as the parent of "Combine".
        Grab(*renderer, groups);
        ++count;
        &object == &GetObject() ? Destroy(renderer) : Destroy(&object);
    }
    co_await NextFrame();

    const Ref<Object> combine = Object::Create("Combine");
    combine->Layer = GetObject().Layer;
    combine->SetParent(&GetObject(), true);
    for (const Group& group : groups) Show(group, *combine);
    DebugLog::Put("{} meshes have become {}", count, groups.size());
}
