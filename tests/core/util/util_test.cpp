#include "core/util/util.h"

#include <gtest/gtest.h>

#include "core/util/app_util.h"
#include "core/util/mesh_components.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/objects/world.h"

class UtilTest : public testing::Test {
protected:
    ~UtilTest() override { World::Clear(); }
};

TEST_F(UtilTest, ReadsIdsFromNames) {
    const struct { const char *parent, *name, *id; } cases[] = {
        {"Row:7", "Button", "7"}, {"Row:7", "Button:12", "12"}, {"Row:7", "a:b:c", "c"}, {"Row", "Button", nullptr},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        Object& object = *Object::Create(c.name, Object::Create(c.parent));
        const auto id = Util::GetStringId(object);
        EXPECT_EQ(id, c.id ? std::optional<std::string>(c.id) : std::nullopt);
    }
    EXPECT_EQ(Util::GetId(*Object::Create("Square:30")), 30);
    EXPECT_THROW(Util::GetId(*Object::Create("Square:big")), std::runtime_error);
}

TEST_F(UtilTest, FindsNeighboursInLists) {
    const std::vector<int> list{1, 2, 3};
    const struct { int of; bool loop; int next, prev; } cases[] = {
        {1, true, 2, 3}, {1, false, 2, 1}, {3, true, 1, 2}, {3, false, 3, 2}, {9, true, 1, 3}, {9, false, 1, 9},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(Next(list, c.of, c.loop), c.next) << c.of;
        EXPECT_EQ(Prev(list, c.of, c.loop), c.prev) << c.of;
    }
}

TEST_F(UtilTest, PacksColorsAsTheLibraryDoes) {
    const auto packed = static_cast<std::int32_t>(0x80FF0000);
    const Color color = AppUtil::IntToColor(packed);
    EXPECT_EQ(color, (Color{1, 0, 0, 128 / 255.0f}));
    EXPECT_EQ(AppUtil::ColorToInt(color), packed);
    EXPECT_EQ(Util::ColorFromString("ff000080"), color);
    EXPECT_THROW(Util::ColorFromString("f00"), std::invalid_argument);
}

TEST(WireframeMesh, TakesTheEdgesOfPairsOfTriangles) {
    EXPECT_EQ(WireframeMesh::EdgesOf({0, 1, 2, 3, 4, 5, 6, 7, 8}), (std::vector{0, 1, 0, 3, 0, 5, 1, 3, 3, 5, 4, 5}));
}

TEST_F(UtilTest, BillboardsFaceTheCameraWhileItDrawsThem) {
    Object& eye = *Object::Create("eye");
    eye.Rotation = {0, 90, 0};
    auto& camera = *eye.Add<Camera>();
    Object& board = *Object::Create("board", Object::Create("parent"));
    board.Parent()->Rotation = {0, 30, 0};
    board.Rotation = {10, 0, 0};
    auto& renderer = *board.Add<MeshRenderer>();
    board.Add<SimpleBillboard>();
    renderer.BeforeDraw.Raise(camera);
    EXPECT_NEAR(glm::dot(board.WorldRotation(), eye.WorldRotation()), 1, 1e-5);
    renderer.AfterDraw.Raise(camera);
    EXPECT_EQ(board.Rotation, Vector3(10, 0, 0));
}
