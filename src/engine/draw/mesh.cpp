/*
 * Turns meshes into bytes and back, and works out the boxes around them. ToBytes and FromBytes
 * must agree on the order: positions, both coordinates, colours, then the parts until the bytes
 * end. After the lists are written to, Changed has to drop what was derived from them; GetBounds
 * then measures anew when asked.
 */
#include "engine/draw/mesh.h"

#include "engine/objects/type.h"

DESCRIBE(Mesh) {
    c.Base<Asset>();
    c.Field("Positions", &Mesh::Positions);
    c.Field("Uv", &Mesh::Uv);
    c.Field("Uv2", &Mesh::Uv2);
    c.Field("Colors", &Mesh::Colors);
    c.Field("Parts", &Mesh::Parts);
}

DESCRIBE(MeshPart) {
    c.Field("Indices", &MeshPart::Indices);
    c.Field("Lines", &MeshPart::Lines);
}

namespace {

// A list is stored as its length and its items as they lie in memory.
template <class T>
void Put(std::string& bytes, const std::vector<T>& list) {
    const auto count = static_cast<std::uint32_t>(list.size());
    bytes.append(reinterpret_cast<const char*>(&count), sizeof count);
    bytes.append(reinterpret_cast<const char*>(list.data()), list.size() * sizeof(T));
}

std::string_view Take(std::string_view& bytes, size_t size) {
    // Every read passes here, so cut off bytes throw before anything is copied out of them.
    if (size > bytes.size()) throw DataError("the mesh is cut off");
    const std::string_view taken = bytes.substr(0, size);
    bytes.remove_prefix(size);
    return taken;
}

template <class T>
void Take(std::string_view& bytes, std::vector<T>& list) {
    std::uint32_t count = 0;
    Take(bytes, sizeof count).copy(reinterpret_cast<char*>(&count), sizeof count);
    // Taken before the list grows, so a false count throws and reserves no memory for it.
    const std::string_view items = Take(bytes, count * sizeof(T));
    list.resize(count);
    items.copy(reinterpret_cast<char*>(list.data()), items.size());
}

}  // namespace

// Each half side follows its column of the matrix, and the absolute values add up to the reach.
// Half sides (2, 1, 0) turned a quarter around z reach (1, 2, 0). There is no division by w, so
// the matrix must not be a perspective one.
Bounds Bounds::Placed(const Matrix& place) const {
    const Vector3 center(place * Vector4(Center(), 1)), half = Size() * 0.5f;
    const Vector3 reach = glm::abs(Vector3(place[0])) * half.x + glm::abs(Vector3(place[1])) * half.y +
                          glm::abs(Vector3(place[2])) * half.z;
    return {center - reach, center + reach};
}

// A point is in view when w + axis and w - axis are not negative on each axis. For each of the six
// planes this takes the corner farthest inside: with w 1, centre x 3 and half a side of 1, 1 - 3 +
// 1 = -1, so the box is out. False is certain, but a box near a corner of the view may pass though
// it is outside.
bool Bounds::ReachesInto(const Matrix& transform) const {
    const Vector3 half = Size() * 0.5f;
    const Vector4 center = transform * Vector4(Center(), 1);
    const Vector4 edges[] = {transform[0] * half.x, transform[1] * half.y, transform[2] * half.z};
    for (int axis = 0; axis < 3; ++axis) {
        for (const float side : {-1.0f, 1.0f}) {
            float farthestInside = center.w + side * center[axis];
            for (const Vector4& edge : edges) farthestInside += std::abs(edge.w + side * edge[axis]);
            if (!(farthestInside >= 0)) return false;  // what is nowhere, a NaN, is not in view either
        }
    }
    return true;
}

std::string Mesh::ToBytes() const {
    std::string bytes;
    Put(bytes, Positions);
    Put(bytes, Uv);
    Put(bytes, Uv2);
    Put(bytes, Colors);
    for (const MeshPart& part : Parts) {
        bytes += static_cast<char>(part.Lines);
        Put(bytes, part.Indices);
    }
    return bytes;
}

void Mesh::FromBytes(std::string_view bytes) {
    Take(bytes, Positions);
    Take(bytes, Uv);
    Take(bytes, Uv2);
    Take(bytes, Colors);
    // The number of parts is not stored: whatever follows the colours is read as parts.
    while (!bytes.empty()) {
        MeshPart& part = Parts.emplace_back();
        part.Lines = Take(bytes, 1)[0] != 0;
        Take(bytes, part.Indices);
    }
}

void Mesh::OnLoad(AssetBytes bytes) {
    if (!bytes.view.empty()) FromBytes(bytes.view);
    // Checked without bytes too, when the lists were filled in another way. Four corners allow the
    // indices 0 to 3.
    for (const MeshPart& part : Parts) {
        for (const int index : part.Indices) {
            if (index < 0 || static_cast<size_t>(index) >= Positions.size()) throw DataError("no such corner");
        }
    }
}

void Mesh::Clear() {
    Positions.clear();
    Uv.clear();
    Uv2.clear();
    Colors.clear();
    Parts.clear();
    Changed();
}

void Mesh::Changed() {
    device = nullptr;
    bounds.reset();
}

Bounds Mesh::GetBounds() const {
    if (Positions.empty()) return {};
    if (!bounds) {
        // Starts at a corner and not at zero, or a mesh from 5 to 6 would get a box from 0 to 6.
        bounds = {Positions[0], Positions[0]};
        for (const Vector3& position : Positions) {
            bounds->min = glm::min(bounds->min, position);
            bounds->max = glm::max(bounds->max, position);
        }
    }
    return *bounds;
}
