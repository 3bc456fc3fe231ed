// In the recorded list a unit of space takes about 200 points of the canvas, and the origin is its middle.
#include "native/render/sprites/sprite3d_manager.h"

#include "messages/screen.h"
#include "tests/native/render/story_stage.h"

namespace {

class SpritesInSpace : public StoryStage {
protected:
    void SetUp() override {
        StoryStage::SetUp();
        // Read before the moths are handed over, so this is the colour of the empty canvas.
        ground = ColorAt(960, 200);
        Show("moths");
    }

    static size_t Count() { return Sprite3dManager::Instance->ObjectPlaces->Children().size(); }
    // The point lies 55 to the right of a moth's middle and 30 above it, since the origin is at y
    // = 540.
    std::string WingOfMothAt(int x) { return ColorAt(x + 55, 510); }

    std::string ground;
    Msg::Sprite3dList list = Recorded<Msg::Sprite3dList>("moths");
};

TEST_F(SpritesInSpace, StandUprightWhereTheyArePut) {
    EXPECT_EQ(WingOfMothAt(355), "988");
    EXPECT_EQ(WingOfMothAt(960), "900");
    EXPECT_EQ(WingOfMothAt(1565), "008");
    for (const int middle : {355, 960, 1565}) {
        EXPECT_NE(ColorAt(middle + 160, 470), ground) << "the larger wings are the upper ones";
        EXPECT_EQ(ColorAt(middle + 160, 610), ground);
    }
}

TEST_F(SpritesInSpace, KeepTheirCornersUntilTheHashChanges) {
    // Entries 1, 5, 9 and 13 are the y of the four corners. With the old hash the change goes
    // unread. With a new one the wing turns up at (410, 107): 355 + 55 across, and 403 points
    // above 510.
    for (size_t y = 1; y < 16; y += 4) list.Sprite3ds[0].Pos[y] -= 200;
    Show(list);
    EXPECT_EQ(WingOfMothAt(355), "988");
    list.Sprite3ds[0].VertexHash = 2;
    list.Sprite3ds[1].Id = 7;
    list.Sprite3ds[1].VertexHash = 0;
    Show(list);
    EXPECT_EQ(WingOfMothAt(355), ground);
    EXPECT_EQ(ColorAt(410, 107), "988");
    EXPECT_EQ(WingOfMothAt(960), ground);
}

TEST_F(SpritesInSpace, GoWithTheirIdOrTheirPicture) {
    list.Sprite3ds[0].FilePath = "wasp";
    // Two entries with one id share one object, and the first entry, whose picture has another
    // name, shows none: of three objects one is left.
    list.Sprite3ds[2].Id = list.Sprite3ds[1].Id;
    Show(list);
    EXPECT_EQ(Count(), 1u);
    Show(Msg::Sprite3dList());
    EXPECT_EQ(Count(), 0u);
}

TEST_F(SpritesInSpace, FaceTheCameraWhenAskedTo) {
    auto cameras = Recorded<Msg::CameraList>("moths");
    // The camera stands to the left of the row and looks along it, so the moths lie one behind the
    // other.
    cameras.Camera[0].PositionX = -10;
    cameras.Camera[0].PositionZ = 0;
    cameras.Camera[0].RotationY = 90;
    Show(cameras);
    Show(list);
    EXPECT_EQ(WingOfMothAt(960), "900");  // the one before it is seen from its edge
}

TEST_F(SpritesInSpace, OneMayMoveAll) {
    auto& block = list.Sprite3ds[0].FloatData;
    // These are eight numbers where nine are needed: the list costs one error and the moths stay.
    // The ninth completes the block, whose leading 3 moves them all about 600 points to the right,
    // from 355 to 960 and from 960 to 1565.
    block.insert(block.end(), {3, 0, 1, 0, 0, 0, 1, 1});
    Show(list);
    EXPECT_EQ(TakeErrors().size(), 1u);
    EXPECT_EQ(WingOfMothAt(960), "900");
    block.push_back(1);
    Show(list);
    EXPECT_EQ(WingOfMothAt(960), "988");
    EXPECT_EQ(WingOfMothAt(1565), "900");
}

TEST_F(SpritesInSpace, OnlyThoseOfAVoteOrAClashAreMasked) {
    using Status = Msg::GameFlashStruct::Types;
    Sprite3dManager::UseDummyTexture = true;
    auto mask = list.Sprite3ds[0], masked = mask;
    mask.QltPath = masked.QltPath = "t_clash";
    mask.Shader.SpAlpha = masked.Shader.SpAlpha = 1;
    mask.Status = Status::GameFlashParameterStatusMaskTexture;
    masked.Status = Status::GameFlashParameterStatusMaskBase;
    masked.Id = 9;
    masked.Header.SortOrderNo = 1;
    // One unit puts the masked sprite 200 points to the right of its mask. Both cover x = 450,
    // only the mask covers 250, and only the masked one 650.
    masked.Matrix_3d[3].Val[0] += 1;
    list.Sprite3ds = {masked, mask};
    Show(list);
    EXPECT_EQ(ColorAt(250, 540), ground);
    EXPECT_EQ(ColorAt(450, 540), "999");
    EXPECT_EQ(ColorAt(650, 540), ground);

    // A mask works within its own archive, so the masked sprite is now seen whole.
    list.Sprite3ds[0].QltPath = "other";
    Show(list);
    EXPECT_EQ(ColorAt(650, 540), "999");
    Sprite3dManager::UseDummyTexture = false;
}

TEST_F(SpritesInSpace, AListOfUnknownShadersCostsOneLine) {
    list.Sprite3ds.resize(300, list.Sprite3ds[0]);
    int number = 0;
    for (auto& sprite : list.Sprite3ds) {
        sprite.QltPath = "t_clash/moths";
        sprite.Shader.PixelShaderName = "unknown" + std::to_string(++number);
    }
    Show(list);
    EXPECT_EQ(TakeErrors().size(), 1u);
}

TEST_F(SpritesInSpace, ListsThatEndEarlyPileNothingUp) {
    // The third entry ends each list after two sprites with new ids, so six rounds could leave
    // twelve objects. At most six may stay.
    list.Sprite3ds[2].Pos.clear();
    for (int round = 0; round < 6; ++round) {
        for (auto& sprite : list.Sprite3ds) sprite.Id += 10;
        Show(list);
    }
    EXPECT_EQ(TakeErrors().size(), 6u);
    EXPECT_LE(Count(), 2 * list.Sprite3ds.size());
}

TEST_F(SpritesInSpace, ShareACachedMaterialWhateverTheirAlpha) {
    auto entry = list.Sprite3ds[0];
    const auto material = Sprite3dManager::Instance->GetCacheMaterial(entry);
    // The lowest byte of a colour is its alpha, which does not part materials. 0x8000 sets the
    // byte of blue, which does.
    entry.ColorAdd = 0x80;
    EXPECT_EQ(Sprite3dManager::Instance->GetCacheMaterial(entry), material);
    entry.ColorAdd = 0x8000;
    EXPECT_NE(Sprite3dManager::Instance->GetCacheMaterial(entry), material);
}

}  // namespace
