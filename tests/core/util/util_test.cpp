/*
 * Checks small helpers that read ids from object names, step through lists, pack colours, test
 * flag bits and walk through object trees. Most cases are tables or plain values with their
 * expected results. Tests that create objects use the fixture, which clears the world afterwards
 * so that none are left for the next test.
 */
#include "core/util/util.h"

#include <gtest/gtest.h>

#include "core/game_setting.h"
#include "core/unused/fast_enum.h"
#include "core/unused/mesh_components.h"
#include "core/util/app_util.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/objects/world.h"

class UtilTest : public testing::Test {
protected:
    ~UtilTest() override { World::Clear(); }
};

TEST_F(UtilTest, ReadsIdsFromNames) {
    // The id is what follows the last colon of the object's own name. Without a colon there, the
    // parent's name is asked, and nullptr stands for no id at all.
    const struct {
        const char *parent, *name, *id;
    } cases[] = {
        {"Row:7", "Button", "7"},
        {"Row:7", "Button:12", "12"},
        {"Row:7", "a:b:c", "c"},
        {"Row", "Button", nullptr},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        Object& object = *Object::Create(c.name, Object::Create(c.parent));
        const auto id = Util::GetStringId(object);
        EXPECT_EQ(id, c.id ? std::optional<std::string>(c.id) : std::nullopt);
    }
    EXPECT_EQ(Util::GetId(*Object::Create("Square:30")), 30);
    // GetId needs a number after the colon and throws on other text.
    EXPECT_THROW(Util::GetId(*Object::Create("Square:big")), std::runtime_error);
}

TEST_F(UtilTest, FindsNeighboursInLists) {
    const std::vector<int> list{1, 2, 3};
    const struct {
        int of;
        bool loop;
        // At an end of the list, loop leads round to the other end, and without it the value
        // itself comes back. The value 9 isn't in the list: its next is the first element either
        // way, its previous is the last with loop and 9 itself without.
        int next, prev;
    } cases[] = {
        {1, true, 2, 3}, {1, false, 2, 1}, {3, true, 1, 2}, {3, false, 3, 2}, {9, true, 1, 3}, {9, false, 1, 9},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(Next(list, c.of, c.loop), c.next) << c.of;
        EXPECT_EQ(Prev(list, c.of, c.loop), c.prev) << c.of;
    }
}

TEST_F(UtilTest, PacksColorsAsTheLibraryDoes) {
    // The top byte is alpha, 0x80 or 128 of 255, and the next one is red. The Abgr form swaps red
    // and blue, which moves the FF to the lowest byte.
    const auto packed = static_cast<std::int32_t>(0x80FF0000);
    const Color color = AppUtil::IntToColor(packed);
    EXPECT_EQ(color, (Color{1, 0, 0, 128 / 255.0f}));
    EXPECT_EQ(AppUtil::ColorToInt(color), packed);
    EXPECT_EQ(AppUtil::ColorToIntAbgr(color), static_cast<std::int32_t>(0x800000FF));
    EXPECT_EQ(AppUtil::IntToColorAbgr(AppUtil::ColorToIntAbgr(color)), color);
    // Text has its alpha last, unlike the packed number, and the short form with three digits is
    // refused.
    EXPECT_EQ(Util::ColorFromString("ff000080"), color);
    EXPECT_THROW(Util::ColorFromString("f00"), std::invalid_argument);
}

TEST_F(UtilTest, BillboardsFaceTheCameraWhileItDrawsThem) {
    Object& eye = *Object::Create("eye");
    eye.Rotation = {0, 90, 0};
    auto& camera = *eye.Add<Camera>();
    Object& board = *Object::Create("board", Object::Create("parent"));
    // The turned parent makes sure that the board gets the camera's rotation in the world and not
    // just a copy of its local one.
    board.Parent()->Rotation = {0, 30, 0};
    board.Rotation = {10, 0, 0};
    auto& renderer = *board.Add<MeshRenderer>();
    board.Add<SimpleBillboard>();
    renderer.BeforeDraw.Raise(camera);
    // The product of two unit quaternions is 1 when they are equal.
    EXPECT_NEAR(glm::dot(board.WorldRotation(), eye.WorldRotation()), 1, 1e-5);
    // After the picture the board has its own rotation back, so the turn doesn't stay for others
    // who read it.
    renderer.AfterDraw.Raise(camera);
    EXPECT_EQ(board.Rotation, Vector3(10, 0, 0));
}

TEST(AppUtil, ReadsTheLibrarysFlags) {
    // Flags count on from word to word: the first word has only bit 31 set, the second only bit 1,
    // which is flag 32 + 1 = 33.
    const std::vector<std::int32_t> words{INT32_MIN, 0b10};
    for (int name = 0; name < 64; ++name) EXPECT_EQ(AppUtil::IsSpfFlgTrue(words, name), name == 31 || name == 33);
    // Two words hold flags 0 to 63, so both numbers lie just outside.
    for (const int name : {64, -1}) EXPECT_THROW(AppUtil::IsUiBtiFlagTrue(words, name), std::out_of_range);
    // A single word has no bit 33; the set bit is 33 - 32 = 1.
    EXPECT_TRUE(AppUtil::IsHsScriptDataStatusTrue(0b10, 33));
}

TEST(AppUtil, OnlyIPhonesHaveOtherMovies) {
    EXPECT_STREQ(AppUtil::GetMovieType(), "mp4");
    GameSetting::CurrentPlatformCache = RunPlatform::IPhone;
    EXPECT_STREQ(AppUtil::GetMovieType(), "webm");
}

TEST(FastEnum, TakesNamesInAnyCaseAndNumbers) {
    using Regions = FastEnum<Master::Region>;
    // Case and a leading blank don't matter, and a number without a name is written as the number
    // itself.
    const std::pair<const char*, const char*> cases[] = {{"EUROPE", "Europe"}, {" 3", "Global"}, {"9", "9"}};
    for (const auto& [given, name] : cases) EXPECT_EQ(Regions::ToString(Regions::Parse(given)), name);
    for (const char* given : {"Ostwick", ""}) EXPECT_THROW(Regions::Parse(given), std::invalid_argument);
}

TEST(Matrices, GiveTheirRotationBack) {
    for (const Vector3 degrees : {Vector3(0), Vector3(30, -50, 70), Vector3(-100, 20, -5), Vector3(0, 200, 0)}) {
        const Quaternion rotation = FromEuler(degrees);
        // The translation is there to show that it has no influence on the rotation read back.
        const Matrix place = glm::translate(Matrix(1), {1, 2, 3}) * glm::mat4_cast(rotation);
        // A quaternion and its negative are the same rotation, so a product of -1 is as good as 1.
        EXPECT_NEAR(std::abs(glm::dot(Util::GetRotation(place), rotation)), 1, 1e-3) << degrees.y;
    }
}

TEST_F(UtilTest, WalksUpwards) {
    const auto top = Object::Create("Row"), middle = Object::Create("Row", top), own = Object::Create("Row", middle);
    const auto renderer = top->Add<MeshRenderer>();
    own->Add<MeshRenderer>();
    // The nearest comes first, and the flag tells whether the object itself belongs to the list.
    EXPECT_EQ(Util::EachAncestors(*own, true), (std::vector{own, middle, top}));
    EXPECT_EQ(Util::EachAncestors(*own, false), (std::vector{middle, top}));
    // All three have the right name. The object's own renderer doesn't count and the middle has
    // none, so the search goes on to the top.
    EXPECT_EQ(Util::FindAncestorByName<MeshRenderer>(*own, "Row"), renderer);
    EXPECT_FALSE(Util::FindAncestorByName<MeshRenderer>(*top, "Row"));
}

TEST_F(UtilTest, AMaterialGoesToTheObjectOrItsWholeTree) {
    Object& top = *Object::Create("top");
    const auto &own = *top.Add<MeshRenderer>(), &shown = *Object::Create("shown", &top)->Add<MeshRenderer>();
    // The last argument creates the object inactive; a material for the whole tree has to reach it
    // too.
    const auto& hidden = *Object::Create("hidden", &top, false)->Add<MeshRenderer>();
    const auto paint = std::make_shared<Material>(), varnish = std::make_shared<Material>();
    Util::SetMaterial(top, paint, true);
    // Coming second and without the tree, the varnish replaces the paint on the top object alone,
    // so the children show that false stops there.
    Util::SetMaterial(top, varnish, false);
    EXPECT_EQ(own.Materials, std::vector{varnish});
    EXPECT_EQ(shown.Materials, std::vector{paint});
    EXPECT_EQ(hidden.Materials, std::vector{paint});
}
