// The road and the ground of the driving game. Their objects go by their place in the lists, and stay where they were
// last put when a list grows shorter.
#pragma once

#include <array>
#include <map>

#include "engine/draw/mesh_renderer.h"
#include "messages/minigames.h"
#include "native/render/minigames/nerveloop_model_data.h"

class NerveloopTrack {
public:
    using Road = Msg::NerveloopInfo::Types::NerveloopInfoRoad;
    using Ground = Msg::NerveloopInfo::Types::NerveloopInfoGround;

    struct Setting {
        Ref<Object> objectPlaces;
        std::shared_ptr<NerveloopModelData> modelData;
        std::shared_ptr<Material> road_material, ground_material;
        bool logsMissing = false;
    };

    void RoadDraw(const std::vector<Road>& roads, const Setting& setting);
    void GroundDraw(const std::vector<Ground>& grounds, const Setting& setting);
    void Close();

private:
    using RoadType = NerveloopModelData::RoadType;
    struct Quad {
        std::array<float, 12> corners;
        std::array<std::int32_t, 4> colors;

        auto operator<=>(const Quad&) const = default;
    };

    std::shared_ptr<Mesh> LoadMeshRoad(RoadType type, const Road& road, const NerveloopModelData& data);
    std::shared_ptr<Mesh> LoadMeshGround(const Quad& quad);

    std::vector<Ref<MeshRenderer>> cacheRoadObject_, cacheGroundObject_;
    std::map<const NerveloopModelData::SpPrimVertexXYZUV*, std::shared_ptr<Mesh>> cacheRoadMesh_;
    std::map<Quad, std::shared_ptr<Mesh>> cacheGroundMesh_;  // only those that are shown
};

// Position, rotation and scale below its parent, from a matrix of the library's.
void PlaceByMatrix(Object& object, const std::vector<Msg::VyxMatrix4>& columns);
