// Components that set something on all meshes of a tree.
#include "core/util/mesh_components.h"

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

    Object& tree = *Object::Create("Tree");
    MeshRenderer& trunk = *tree.Add<MeshRenderer>();
    MeshRenderer& leaf = *Object::Create("Leaf", &tree)->Add<MeshRenderer>();
};

TEST_F(MeshComponentsTest, AColorReachesAllMeshesAndNoSharedMaterial) {
    const auto shared = std::make_shared<Material>();
    trunk.Materials = leaf.Materials = {shared};
    // The component sits on the root alone, so the leaf shows whether the colour also reaches
    // children.
    auto& changer = *tree.Add<ColorChanger>();
    for (const Color color : {Color::White(), Color::Black()}) {
        changer.SetColor(color);
        World::Frame();
        EXPECT_EQ(leaf.Materials[0]->GetColor(ShaderId("_Color")), color);
    }
    // The leaf has the colour but the shared material has no such property, so the renderers must
    // have got materials of their own before the colour was written.
    EXPECT_EQ(shared->Find(ShaderId("_Color")), nullptr);
}

TEST_F(MeshComponentsTest, OnACameraALateColorIsInTimeForItsPicture) {
    auto& camera = *tree.Add<Camera>();
    auto& changer = *tree.Add<ColorChanger>();
    World::Frame();
    // The frame is already over and no other follows, so the colour can reach the leaf only
    // through the camera's BeforeDraw.
    changer.SetColor(Color::Black());
    camera.BeforeDraw.Raise(camera);
    EXPECT_EQ(leaf.OwnMaterial().GetColor(ShaderId("_Color")), Color::Black());
}

TEST_F(MeshComponentsTest, TheOrderIsSetOnlyWhereScenesComeFromBundles) {
    for (const bool fromBundles : {false, true}) {
        const ForNow setting(nullptr, GameSetting::UseSceneAssetbundle, fromBundles);
        // The second pass adds a second component to the same tree. The first one, added while the
        // setting was false, has left the order at 0.
        tree.Add<MeshRenderSortReseter>()->sortOrder = 5;
        World::Frame();
        EXPECT_EQ(leaf.SortingOrder, fromBundles ? 5 : 0);
    }
}

TEST_F(MeshComponentsTest, AWireframeLeavesTheSharedMeshAlone) {
    // The test keeps its own pointer, because the component puts another mesh into trunk.Mesh and
    // the old one is still to be looked at.
    const auto shared = trunk.Mesh = std::make_shared<Mesh>();
    shared->Parts = {{.Indices = {0, 1, 2, 2, 1, 3}}};
    tree.Add<WireframeMesh>();
    World::Frame();
    EXPECT_TRUE(trunk.Mesh->Parts[0].Lines);
    EXPECT_FALSE(shared->Parts[0].Lines);
}

}  // namespace
