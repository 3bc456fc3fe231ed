// The ready-made stretches of the driving game's road: for each undulation, curve and kind of part, the lane, the line
// that is painted on it, and its edges.
#pragma once

#include <vector>

#include "engine/objects/asset.h"
#include "engine/objects/math.h"

class Mesh;

class NerveloopModelData : public Asset {
public:
    static constexpr int NerveloopRouteData_eUNDULATION_NUM = 5, NerveloopRouteData_eCURVE_NUM = 7,
                         NerveloopRouteData_ePARTS_NUM = 27;

    enum class RoadType { Lane, Line, Edge };

    struct SpPrimVertexXYZUV {
        std::vector<Vector3> xyz;
        std::vector<Vector2> uv;
    };
    struct SpPrimIndex {
        std::vector<int> value;
    };

    std::vector<SpPrimVertexXYZUV> m_LaneVertex, m_LineVertex, m_EdgeVertex;  // by undulation, then curve, then part
    std::vector<SpPrimIndex> m_LaneIndeces, m_LineIndeces;                    // by part
    std::vector<int> m_EdgeIndeces;

    // An error for a stretch that the tables lack.
    const SpPrimVertexXYZUV& GetVertices(RoadType type, int und, int crv, int parts) const;
    const std::vector<int>& GetIndices(RoadType type, int parts) const;
    std::shared_ptr<Mesh> MakeMesh(RoadType type, int und, int crv, int parts) const;
};
