/*
 * Builds road meshes out of the asset's tables. MakeMesh takes the corners from GetVertices and
 * the triangles from GetIndices, holds one against the other, and only then fills a mesh. It makes
 * a new one at each call, so keeping and sharing them is the caller's business.
 */
#include "native/render/minigames/nerveloop_model_data.h"

#include "engine/draw/mesh.h"
#include "engine/objects/type.h"
#include "native/render/list_checks.h"

DESCRIBE(NerveloopModelData) {
    c.Base<Asset>();
    c.Field("m_LaneVertex", &NerveloopModelData::m_LaneVertex);
    c.Field("m_LineVertex", &NerveloopModelData::m_LineVertex);
    c.Field("m_EdgeVertex", &NerveloopModelData::m_EdgeVertex);
    c.Field("m_LaneIndeces", &NerveloopModelData::m_LaneIndeces);
    c.Field("m_LineIndeces", &NerveloopModelData::m_LineIndeces);
    c.Field("m_EdgeIndeces", &NerveloopModelData::m_EdgeIndeces);
}

DESCRIBE(NerveloopModelData::SpPrimVertexXYZUV) {
    c.Field("xyz", &NerveloopModelData::SpPrimVertexXYZUV::xyz);
    c.Field("uv", &NerveloopModelData::SpPrimVertexXYZUV::uv);
}

DESCRIBE(NerveloopModelData::SpPrimIndex) { c.Field("value", &NerveloopModelData::SpPrimIndex::value); }

auto NerveloopModelData::GetVertices(RoadType type, int und, int crv, int parts) const -> const SpPrimVertexXYZUV& {
    const auto& table = type == RoadType::Lane ? m_LaneVertex : type == RoadType::Line ? m_LineVertex : m_EdgeVertex;
    // The flat place is counted in 64 bits, so that large numbers cannot wrap round before At
    // checks it. Undulation 1, curve 2 and part 3 give shape 9 and place 9 * 27 + 3 = 246.
    const std::int64_t shape = std::int64_t{und} * NerveloopRouteData_eCURVE_NUM + crv;
    return At(table, shape * NerveloopRouteData_ePARTS_NUM + parts);
}

const std::vector<int>& NerveloopModelData::GetIndices(RoadType type, int parts) const {
    // The edges have one list of triangles for all parts, so the part is not looked at here.
    if (type == RoadType::Edge) return m_EdgeIndeces;
    return At(type == RoadType::Lane ? m_LaneIndeces : m_LineIndeces, parts).value;
}

std::shared_ptr<Mesh> NerveloopModelData::MakeMesh(RoadType type, int und, int crv, int parts) const {
    const SpPrimVertexXYZUV& corners = GetVertices(type, und, crv, parts);
    const std::vector<int>& triangles = GetIndices(type, parts);
    // A triangle that names a lacking corner must fail here, before a mesh with a bad index
    // exists.
    for (const int corner : triangles) At(corners.xyz, corner);  // the tables have gaps
    const auto mesh = std::make_shared<Mesh>();
    mesh->Positions = corners.xyz;
    mesh->Uv = corners.uv;
    mesh->Parts = {{.Indices = triangles}};
    return mesh;
}
