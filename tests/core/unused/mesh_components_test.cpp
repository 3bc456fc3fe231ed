// Components that set something on all meshes of a tree.
#include "core/unused/mesh_components.h"

#include <gtest/gtest.h>

#include "core/game_setting.h"
#include "core/util/for_now.h"
#include "engine/draw/camera.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/objects/world.h"

namespace {

class MeshComponentsTest : public testing::Test {
protected:
    ~MeshComponentsTest() override { World::Clear(); }

    // Trunk and leaf are shown and bud is switched off, so a test can tell whether a component
    // also reaches hidden objects.
    Object& tree = *Object::Create("Tree");
    MeshRenderer& trunk = *tree.Add<MeshRenderer>();
    MeshRenderer& leaf = *Object::Create("Leaf", &tree)->Add<MeshRenderer>();
    MeshRenderer& bud = *Object::Create("Bud", &tree, false)->Add<MeshRenderer>();
};

TEST_F(MeshComponentsTest, ANewColorReachesWhatIsShownAndNoSharedMaterial) {
    const auto shared = std::make_shared<Material>();
    trunk.Materials = leaf.Materials = bud.Materials = {shared};
    auto& changer = *tree.Add<ColorChanger>();
    // Two colors in turn show that a change also arrives after the renderer has got a material of
    // its own.
    for (const Color color : {Color::White(), Color::Black()}) {
        changer.SetColor(color);
        World::Frame();
        EXPECT_EQ(leaf.Materials[0]->GetColor(ShaderId("_Color")), color);
    }
    // The hidden bud still has the very material it was given, and that one never received a
    // color.
    EXPECT_EQ(bud.Materials[0], shared);
    EXPECT_EQ(shared->Find(ShaderId("_Color")), nullptr);

    // Paints the leaf behind the changer's back. Setting black once more is no change for the
    // changer, so the white stays.
    leaf.OwnMaterial().Set("_Color", Color::White());
    changer.SetColor(Color::Black());  // as it was
    World::Frame();
    EXPECT_EQ(leaf.Materials[0]->GetColor(ShaderId("_Color")), Color::White());
}

TEST_F(MeshComponentsTest, OnACameraALateColorIsInTimeForItsPicture) {
    auto& camera = *tree.Add<Camera>();
    auto& changer = *tree.Add<ColorChanger>();
    World::Frame();
    changer.SetColor(Color::Black());
    // No frame runs after the new color is set, so the camera's event alone has to bring it to the
    // meshes.
    camera.BeforeDraw.Raise(camera);
    EXPECT_EQ(leaf.OwnMaterial().GetColor(ShaderId("_Color")), Color::Black());
}

TEST_F(MeshComponentsTest, TheOrderIsSetOnlyWhereScenesComeFromBundles) {
    for (const bool fromBundles : {false, true}) {
        // Holds the setting for one turn of the loop and then puts the old value back.
        const ForNow setting(nullptr, GameSetting::UseSceneAssetbundle, fromBundles);
        tree.Add<MeshRenderSortReseter>()->sortOrder = 5;
        World::Frame();
        // Unlike the color, the order also reaches the hidden bud.
        for (const auto* mesh : {&leaf, &bud}) EXPECT_EQ(mesh->SortingOrder, fromBundles ? 5 : 0);
    }
}

TEST_F(MeshComponentsTest, AWireframeLeavesTheSharedMeshAlone) {
    const auto shared = trunk.Mesh = std::make_shared<Mesh>();
    shared->Parts = {{.Indices = {0, 1, 2, 2, 1, 3}}};
    tree.Add<WireframeMesh>();
    World::Frame();
    EXPECT_TRUE(trunk.Mesh->Parts[0].Lines);
    // Two triangles have six indices and become six lines with two ends each, which makes 12. The
    // renderer gets a mesh of its own for them.
    EXPECT_EQ(trunk.Mesh->Parts[0].Indices.size(), 12u);
    EXPECT_FALSE(shared->Parts[0].Lines);
}

TEST(WireframeMesh, TakesTheEdgesOfPairsOfTriangles) {
    // Each pair of triangles turns six indices into six edges, or 12 numbers. The third triangle
    // has no partner, so its share of the 18 places stays zero.
    EXPECT_EQ(WireframeMesh::EdgesOf({0, 1, 2, 3, 4, 5, 6, 7, 8}),
              (std::vector{0, 1, 0, 3, 0, 5, 1, 3, 3, 5, 4, 5, 0, 0, 0, 0, 0, 0}));
}

}  // namespace
