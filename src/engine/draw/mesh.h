// Corners and triangles. May be rewritten every frame.
#pragma once

#include <optional>
#include <vector>

#include "engine/objects/asset.h"
#include "engine/objects/math.h"

struct Bounds {
    Vector3 min{0}, max{0};
    Vector3 Center() const { return (min + max) * 0.5f; }
    Vector3 Size() const { return max - min; }

    Bounds Placed(const Matrix& place) const;         // the upright box around it there
    bool ReachesInto(const Matrix& transform) const;  // the view that the transform leads into
};

struct DeviceMesh;

struct MeshPart {  // drawn with the renderer's material of the same place
    std::vector<int> Indices;
    bool Lines = false;  // pairs in place of triangles
};

class Mesh : public Asset {
public:
    // One for each corner. Missing colours are white, missing coordinates zero.
    std::vector<Vector3> Positions;
    std::vector<Vector2> Uv, Uv2;
    std::vector<Color> Colors;

    std::vector<MeshPart> Parts;

    void Clear();
    void Changed();  // after writing to the lists above
    Bounds GetBounds() const;

    std::string ToBytes() const;  // as the content builder stores it
    void OnLoad(AssetBytes bytes) override;

    // For drawing, on the main thread: as it is now. Whoever keeps it sees no later changes.
    const std::shared_ptr<DeviceMesh>& OnDevice();

private:
    void FromBytes(std::string_view bytes);

    std::shared_ptr<DeviceMesh> device;
    mutable std::optional<Bounds> bounds;  // none until they are asked for
};
