/*
 * Puts the road and the ground of each message onto pooled objects. RoadDraw and GroundDraw number
 * the pieces from 0 as they go, ObjectNumber hands out the object of that number or makes it, and
 * the two LoadMesh methods find or build its mesh. Road meshes are kept until Close, ground meshes
 * only while something besides the cache holds them. Close must run before the objects and meshes
 * of one game can give way to those of another.
 */
#include "native/render/minigames/nerveloop_track.h"

#include "core/util/util.h"
#include "native/render/library_values.h"
#include "native/render/list_checks.h"
#include "native/render/minigames/minigame_pieces.h"
#include "native/render/placing.h"

namespace {

using RoadType = NerveloopModelData::RoadType;

constexpr size_t quadsOfGround = 40;

// The first of a number that has none yet is made.
MeshRenderer& ObjectNumber(size_t number, std::vector<Ref<MeshRenderer>>& objects, const Ref<Object>& parent,
                           const std::shared_ptr<Material>& material) {
    // Only the next free number can be made, so callers must count up by one from 0; a greater
    // number would reach past the end below.
    if (number == objects.size()) {
        Counted(std::ssize(objects) + 1, "pieces of track");
        objects.push_back(MakePiece(parent, TagModel, LayerMinigame, {material}));
    }
    return *objects[number];
}

void SetTextures(Material& material, RoadType type, const NerveloopTrack::Road& road, bool logsMissing) {
    const auto set = [&](const char* name, const std::string& archive, const std::string& file) {
        material.Set(name, LoadTextture(archive, file, logsMissing));
    };
    if (type == RoadType::Lane) {
        set("_samp0", road.LaneTex_0QltPath, road.LaneTex_0FilePath);
        set("_samp1", road.LaneTex_1QltPath, road.LaneTex_1FilePath);
    } else if (type == RoadType::Line) {
        set("_samp0", road.LineTex_0QltPath, road.LineTex_0FilePath);
        set("_samp1", road.LineTex_1QltPath, road.LineTex_1FilePath);
    } else {
        set("_samp0", road.EdgeTex_0QltPath, road.EdgeTex_0FilePath);
        set("_samp1", road.EdgeTex_1QltPath, road.EdgeTex_1FilePath);
    }
    // Only the red part of the road's colour is used. At 0 the road shader shows the first picture
    // alone, at 1 the second.
    material.Set("_blend", ColorParse(road.Color).r);
}

}  // namespace

void PlaceByMatrix(Object& object, const std::vector<Msg::VyxMatrix4>& columns) {
    const Matrix place = MatrixOf(columns);
    StandAt(object, place);
    object.Scale = Util::GetScale(place);
}

void NerveloopTrack::RoadDraw(const std::vector<Road>& roads, const Setting& setting) {
    size_t number = 0;
    for (const Road& road : roads) {
        for (const RoadType type : {RoadType::Lane, RoadType::Line, RoadType::Edge}) {
            // The mesh comes first, so that a stretch the tables lack raises its error before an
            // object is made or changed for it.
            const auto mesh = LoadMeshRoad(type, road, *setting.modelData);
            MeshRenderer& shown = ObjectNumber(number++, cacheRoadObject_, setting.objectPlaces, setting.road_material);
            shown.Mesh = mesh;
            shown.SortingOrder = static_cast<int>(type);
            SetTextures(shown.OwnMaterial(), type, road, setting.logsMissing);
            StandAt(shown.GetObject(), MatrixOf(road.Matrix));
            shown.GetObject().SetActive(true);
        }
    }
}

std::shared_ptr<Mesh> NerveloopTrack::LoadMeshRoad(RoadType type, const Road& road, const NerveloopModelData& data) {
    // The address of the table entry stands for type, undulation, curve and part together. It
    // holds only while the tables stay where they are. If MakeMesh fails, the slot stays empty and
    // the next call tries again.
    auto& mesh = cacheRoadMesh_[&data.GetVertices(type, road.Und, road.Crv, road.Parts)];
    if (!mesh) mesh = data.MakeMesh(type, road.Und, road.Crv, road.Parts);
    return mesh;
}

void NerveloopTrack::GroundDraw(const std::vector<Ground>& grounds, const Setting& setting) {
    // A count of 1 means that the cache alone still holds the mesh. This runs before the drawing,
    // while the pieces still hold their last meshes, so quads that come again are found and not
    // rebuilt.
    std::erase_if(cacheGroundMesh_, [](const auto& cached) { return cached.second.use_count() == 1; });
    size_t number = 0;
    for (const Ground& ground : grounds) {
        // An empty ground takes no object numbers. It has to be passed over before the checks
        // below, which want full lists.
        if (ground.Pos.empty()) continue;
        Quad quad;
        // Reading the last entry, 479 of the positions and 159 of the colours, proves the whole
        // list long enough for the unchecked copies in the loop.
        At(ground.Pos, quadsOfGround * quad.corners.size() - 1);
        At(ground.Color, quadsOfGround * quad.colors.size() - 1);
        for (size_t i = 0; i < quadsOfGround; ++i) {
            std::copy_n(&ground.Pos[i * quad.corners.size()], quad.corners.size(), quad.corners.begin());
            std::copy_n(&ground.Color[i * quad.colors.size()], quad.colors.size(), quad.colors.begin());
            MeshRenderer& shown =
                ObjectNumber(number++, cacheGroundObject_, setting.objectPlaces, setting.ground_material);
            shown.Mesh = LoadMeshGround(quad);
            shown.GetObject().SetActive(true);
        }
    }
}

std::shared_ptr<Mesh> NerveloopTrack::LoadMeshGround(const Quad& quad) {
    // Corners and colours together are the key, so a quad that only changes its colour gets
    // another mesh.
    auto& mesh = cacheGroundMesh_[quad];
    if (mesh) return mesh;
    mesh = std::make_shared<Mesh>();
    for (size_t i = 0; i < quad.colors.size(); ++i) {
        mesh->Positions.emplace_back(quad.corners[3 * i], quad.corners[3 * i + 1], quad.corners[3 * i + 2]);
        mesh->Colors.push_back(ColorParse(quad.colors[i]));
    }
    mesh->Parts = {{.Indices = {QuadTriangles.begin(), QuadTriangles.end()}}};
    return mesh;
}

void NerveloopTrack::Close() {
    DestroyPieces(cacheRoadObject_);
    DestroyPieces(cacheGroundObject_);
    // These keys are addresses within the model data and must not outlive it.
    cacheRoadMesh_.clear();
    cacheGroundMesh_.clear();
}
