/*
 * Turns the meshes of a glTF file into the engine's own mesh bytes. AddMeshes loads a file once
 * and gives the asset book a callback for each mesh, which runs Convert. That walks the primitives
 * and adds their corners to arrays shared by the whole mesh, then one part with indices for each
 * primitive. Corners and indices alike come through Read, which gives a Vector4 for each element
 * whatever number type is stored.
 */
#include "meshes.h"

#include <tiny_gltf.h>

#include <cstring>
#include <numeric>

#include "engine/draw/mesh.h"

namespace {

class Model {
public:
    explicit Model(const std::filesystem::path& file) {
        tinygltf::TinyGLTF loader;
        std::string error, warning;
        const bool worked = file.extension() == ".glb"
                                ? loader.LoadBinaryFromFile(&model, &error, &warning, file.string())
                                : loader.LoadASCIIFromFile(&model, &error, &warning, file.string());
        if (!worked) throw Fault({file.string()}, error);
    }

    const std::vector<tinygltf::Mesh>& Meshes() const { return model.meshes; }

    // glTF is right-handed, turns its faces the other way, and counts texture rows from the top.
    std::string Convert(const tinygltf::Mesh& source) const {
        Mesh mesh;
        const std::map<std::string, int>* corners = nullptr;  // neighbouring primitives may share theirs
        size_t first = 0;
        for (const tinygltf::Primitive& primitive : source.primitives) {
            // Only the group before is compared, so neighbours with equal attributes share corners
            // instead of repeating them. After a group of 4 corners the next one starts at 4, and
            // its index 2 becomes 6 in the mesh.
            if (!corners || *corners != primitive.attributes) {
                corners = &primitive.attributes;
                first = mesh.Positions.size();
                AddCorners(*corners, mesh);
            }
            mesh.Parts.push_back(PartOf(primitive, first, mesh.Positions.size() - first));
        }
        return mesh.ToBytes();
    }

private:
    void AddCorners(const std::map<std::string, int>& attributes, Mesh& mesh) const {
        if (!attributes.contains("POSITION")) throw DataError("a primitive has no positions");
        const auto positions = Read(attributes.at("POSITION"));
        const auto read = [&](const char* name, Vector4 missing) {
            auto values = attributes.contains(name) ? Read(attributes.at(name)) : std::vector<Vector4>();
            // Padding or cutting to the number of positions keeps the four arrays parallel, also
            // when only some primitives have colours or a second set of coordinates.
            values.resize(positions.size(), missing);
            return values;
        };
        // Its y of 1 becomes 0 in the flip below, so missing coordinates end as (0, 0).
        const Vector4 origin(0, 1, 0, 0);
        for (const Vector4& at : positions) mesh.Positions.emplace_back(-at.x, at.y, at.z);
        for (const Vector4& uv : read("TEXCOORD_0", origin)) mesh.Uv.emplace_back(uv.x, 1 - uv.y);
        for (const Vector4& uv : read("TEXCOORD_1", origin)) mesh.Uv2.emplace_back(uv.x, 1 - uv.y);
        for (const Vector4& c : read("COLOR_0", Vector4(1))) mesh.Colors.push_back({c.x, c.y, c.z, c.w});
    }

    MeshPart PartOf(const tinygltf::Primitive& primitive, size_t first, size_t count) const {
        MeshPart part{.Lines = primitive.mode == TINYGLTF_MODE_LINE};
        if (!part.Lines && primitive.mode != TINYGLTF_MODE_TRIANGLES) throw DataError("expected triangles or lines");
        // Without indices the corners are taken in their order, beginning at first.
        if (primitive.indices < 0) {
            part.Indices.resize(count);
            std::iota(part.Indices.begin(), part.Indices.end(), static_cast<int>(first));
        } else {
            for (const Vector4& index : Read(primitive.indices)) {
                // The limit is the group's own count, checked before the shift by first. Otherwise
                // an index could reach the corners of another group.
                if (index.x >= float(count)) throw DataError("no such corner");
                part.Indices.push_back(static_cast<int>(first) + static_cast<int>(index.x));
            }
        }
        // The last two corners of each triangle change places: 0, 1, 2 becomes 0, 2, 1. One or two
        // indices left over at the end stay as they are.
        for (size_t i = 0; !part.Lines && i + 2 < part.Indices.size(); i += 3) {
            std::swap(part.Indices[i + 1], part.Indices[i + 2]);
        }
        return part;
    }

    // Up to four numbers for each element; those that it lacks are 1.
    std::vector<Vector4> Read(int index) const {
        const tinygltf::Accessor& accessor = model.accessors.at(static_cast<size_t>(index));
        if (accessor.sparse.isSparse || accessor.bufferView < 0) throw DataError("sparse accessors are not read");
        const tinygltf::BufferView& view = model.bufferViews.at(static_cast<size_t>(accessor.bufferView));
        const std::vector<unsigned char>& data = model.buffers.at(static_cast<size_t>(view.buffer)).data;
        const int numbers = tinygltf::GetNumComponentsInType(static_cast<std::uint32_t>(accessor.type));
        const int size = tinygltf::GetComponentSizeInBytes(static_cast<std::uint32_t>(accessor.componentType));
        const int stride = accessor.ByteStride(view);
        if (numbers > 4 || stride <= 0) throw DataError("expected numbers or vectors");
        std::vector<Vector4> values;
        for (size_t i = 0; i < accessor.count; ++i) {
            const size_t at = view.byteOffset + accessor.byteOffset + i * static_cast<size_t>(stride);
            // Three floats with a stride of 12 start at byte 24 for i = 2, so the buffer must hold
            // 36 bytes.
            if (at + static_cast<size_t>(numbers * size) > data.size()) throw DataError("the buffer is too short");
            // Since all four begin as 1, a colour stored without alpha comes out opaque.
            Vector4& value = values.emplace_back(1);
            for (int n = 0; n < numbers; ++n) value[n] = Number(&data[at] + n * size, accessor);
        }
        return values;
    }

    static float Number(const unsigned char* bytes, const tinygltf::Accessor& accessor) {
        // The argument only picks the type. The bytes are copied because they need not be aligned
        // for it. A normalized byte of 51 gives 51 / 255 = 0.2.
        const auto as = [&]<class T>(T number) {
            std::memcpy(&number, bytes, sizeof number);
            return float(number) / (accessor.normalized ? float(std::numeric_limits<T>::max()) : 1);
        };
        switch (accessor.componentType) {
            case TINYGLTF_COMPONENT_TYPE_FLOAT: return as(float());
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE: return as(std::uint8_t());
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT: return as(std::uint16_t());
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT: return as(std::uint32_t());
            default: throw DataError("signed whole numbers are not read");
        }
    }

    tinygltf::Model model;
};

}  // namespace

void AddMeshes(const std::filesystem::path& file, AssetBook& assets) {
    const Place place{file.string()};
    Problems::Guard(place, [&] {
        // Each callback shares ownership of the model, so the reference to its mesh stays valid
        // for as long as the book keeps the callback.
        const auto model = std::make_shared<const Model>(file);
        for (const tinygltf::Mesh& mesh : model->Meshes()) {
            if (mesh.name.empty()) throw DataError("a mesh has no name");
            assets.Add("Mesh", mesh.name, place,
                       [model, &mesh](AssetRecord& record) { record.bytes = model->Convert(mesh); });
        }
    });
}
