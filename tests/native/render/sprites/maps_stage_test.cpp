// Maps, lines and bursts.
#include "native/render/sprites/line_manager.h"
#include "native/render/sprites/rsc_map_sprite_manager.h"
#include "tests/native/render/story_stage.h"

namespace {

using Map = Msg::RscMapSpriteList;

// Colours as ColorAt gives them, one digit each for red, green and blue.
constexpr const char *sea = "133", *hull = "722";

// Begins each test with the recorded chart: three sprites, the last two of them boats that share
// one material. Later lists change only what they mention.
class Chart : public StoryStage {
protected:
    void SetUp() override {
        StoryStage::SetUp();
        Show("chart");
    }

    // The first sprite of the recording is no boat, hence the 1. The boats have the ids 2 and 3.
    static Map::Types::SpriteInfo Boat(size_t which) { return Recorded<Map>("chart").Sprites.at(1 + which); }
    static size_t Materials() { return RscMapSpriteManager::Instance->CachedMaterials(); }

    void Send(std::vector<Map::Types::SpriteInfo> sprites) {
        Map list;
        list.Sprites = std::move(sprites);
        Show(list);
    }
    void Operate(Map::Types::MapSpriteOpCode code, uint64_t id) {
        Map list;
        auto& operation = list.Operations.emplace_back();
        operation.Id = id;
        operation.Opcode = code;
        Show(list);
    }

    // One spot on the hull of each boat, the first boat's on the left.
    std::pair<std::string, std::string> Hulls() { return {ColorAt(390, 410), ColorAt(1490, 910)}; }
    static auto Are(std::string first, std::string second) { return std::pair(first, second); }
};

TEST_F(Chart, StaysUntilItsSpritesAreHiddenOrDeleted) {
    Show(Map());
    EXPECT_EQ(Hulls(), Are(hull, hull));
    EXPECT_EQ(ColorAt(352, 308), "862");  // the left sail
    Operate(Map::Types::Hide, 2);
    EXPECT_EQ(Hulls(), Are(sea, hull));
    // Sending a hidden sprite again is enough to show it.
    Send({Boat(0)});
    Operate(Map::Types::Delete, 3);
    // Deleting what is already gone must do no harm and log nothing.
    Operate(Map::Types::Delete, 3);
    EXPECT_EQ(Hulls(), Are(hull, sea));
    // The first boat still uses the material that both shared, so it goes only with the second
    // deletion.
    EXPECT_EQ(Materials(), 2);
    Operate(Map::Types::Delete, 2);
    EXPECT_EQ(Materials(), 1);

    Map last;
    last.Sprites = {Boat(0)};
    // The deletion of the map also takes the sprite that comes in the same list.
    last.DeleteMap = true;
    Show(last);
    EXPECT_EQ(Materials(), 0);
    EXPECT_TRUE(RscMapSpriteManager::Instance->m_root->Children().empty());
}

TEST_F(Chart, MeshChangesOnlyWithItsHash) {
    auto boat = Boat(0);
    // No quads at all, but under the old hash: the mesh is not read and the boat stays. With a new
    // hash the same numbers count, and it vanishes.
    boat.QuadDrawCount = 0;
    Send({boat});
    EXPECT_EQ(Hulls(), Are(hull, hull));
    boat.VertexHash = 2;
    Send({boat});
    EXPECT_EQ(Hulls(), Are(sea, hull));
}

TEST_F(Chart, ScissorCutsOnlyItsOwnSpriteOfThoseThatShareAMaterial) {
    auto boat = Boat(0);
    // The cut lies between the left sail at y 308 and the hull at 410. The other boat has the same
    // material and must stay whole.
    boat.Shader.Scissor2d = {0, 0, 1000, 350};
    Send({boat});
    EXPECT_EQ(Hulls(), Are(sea, hull));
    EXPECT_EQ(ColorAt(352, 308), "862");
    Send({Boat(0)});
    EXPECT_EQ(Hulls(), Are(hull, hull));
}

// The boats' material has the hash 0.
TEST_F(Chart, NewSpriteReleasesNobodysMaterial) {
    // A new sprite that has no material yet must not be taken for one that holds hash 0, or these
    // two would release the boats' material when they get their own or go.
    for (const uint64_t id : {10, 11}) {
        auto stranger = Boat(0);
        stranger.Id = id;
        stranger.MaterialHash = 99;
        stranger.FilePath = "unheard_of";
        Send({stranger});
        Operate(Map::Types::Delete, id);
    }
    EXPECT_EQ(Materials(), 2);

    auto boats = std::vector{Boat(0), Boat(1)};
    // Once both boats have left hash 0 nobody uses its material, and the count falls from 2 to 1.
    for (auto& boat : boats) boat.MaterialHash = 7;
    Send(boats);
    EXPECT_EQ(Materials(), 1);
}

TEST_F(Chart, KeepsAFewDeletedObjectsForNewSprites) {
    Map many;
    for (uint64_t id = 100; id < 150; ++id) {
        // Each sprite is made and deleted by the same list, so the sprites must be handled before
        // the operations.
        many.Sprites.emplace_back(Boat(0)).Id = id;
        auto& deletion = many.Operations.emplace_back();
        deletion.Id = id;
        deletion.Opcode = Map::Types::Delete;
    }
    Show(many);
    const Object& root = *RscMapSpriteManager::Instance->m_root;
    // 0x64 is 100, the first of them. A deleted object that is kept must give back the memory of
    // its mesh.
    EXPECT_EQ(root.Find("RscMapSprite:0x64")->Get<MeshRenderer>()->Mesh->Positions.capacity(), 0);
    auto boat = Boat(0);
    boat.Id = 0xAB;
    Send({boat});
    // The three recorded sprites and a full pool. The new boat took its object from the pool, so
    // the number of children does not grow.
    EXPECT_EQ(root.Children().size(), 3 + RscMapSpriteManager::MaxPoolObject);
    EXPECT_TRUE(root.Find("RscMapSprite:0xab")->IsActive());
}

TEST_F(Chart, SpriteThatLacksNumbersEndsTheListAndStaysAsItWas) {
    void (*const spoilers[])(Map::Types::SpriteInfo&) = {
        [](auto& boat) { boat.QuadDrawCount = 5000000; },
        [](auto& boat) { boat.Quads[0].Xy.pop_back(); },
        [](auto& boat) { boat.Quads[0].Uv.pop_back(); },
        [](auto& boat) { boat.ColorMul.pop_back(); },
    };
    for (const auto spoil : spoilers) {
        auto boat = Boat(0);
        // Without a new hash the spoilt numbers would never be read.
        boat.VertexHash = 2;
        spoil(boat);
        Send({boat});
        EXPECT_EQ(TakeErrors().size(), 1);
        // The numbers have to be checked before the old mesh is touched, or the boat would be lost
        // or torn.
        EXPECT_EQ(Hulls(), Are(hull, hull));
    }
}

TEST_F(Chart, EndlessNameDoesNotGetIntoTheLog) {
    auto boat = Boat(0);
    boat.MaterialHash = 99;
    boat.Shader.PixelShaderName = "unheard_of";
    boat.QltPath.insert(0, std::string(100000, '/'));
    // The same fault twice in one list gives one line, and that line must not contain the path of
    // 100000 signs.
    Send({boat, boat});
    const auto errors = TakeErrors();
    ASSERT_EQ(errors.size(), 1);
    EXPECT_LT(errors[0].size(), 200);
}

TEST_F(Chart, LinesAddTheirLightAndComeAtOnce) {
    EXPECT_EQ(ColorAt(1600, 180), "933");  // y runs upwards
    EXPECT_EQ(ColorAt(1600, 190), sea);
    EXPECT_EQ(ColorAt(990, 60), "193");
    EXPECT_EQ(ColorAt(990, 523), "993");

    auto shorter = Recorded<Msg::LineList>("chart");
    shorter.Lines[1].Pos.resize(3);
    // Handed over without letting a frame pass: both the error and the line objects must be there
    // at once.
    RecordedList::HandOver(std::make_shared<Msg::LineList>(shorter));
    EXPECT_EQ(TakeErrors().size(), 1);
    // The second line lacks numbers and ends the list, but the first one before it is kept.
    EXPECT_EQ(LineManager::Instance->ObjectPlaces->GetAll<LineInfo>(true).size(), 1);
}

class Burst : public StoryStage {};

TEST_F(Burst, PiecesShowTheirPartsOfTheCapture) {
    Show("burst");
    EXPECT_EQ(ColorAt(300, 200), "009");
    EXPECT_EQ(ColorAt(300, 700), "900");
    EXPECT_EQ(ColorAt(1200, 200), "300");
    EXPECT_EQ(ColorAt(750, 450), "090");  // a piece is a triangle

    auto shorter = Recorded<Msg::SpriteBurstList>("burst");
    // With one number missing, the piece at (300, 200) still gets its colour. The other two spots
    // show the ground, "090", as the gap beside the triangle did before.
    shorter.Sprites[0].Color.pop_back();
    Show(shorter);
    EXPECT_EQ(TakeErrors().size(), 1);
    EXPECT_EQ(ColorAt(300, 200), "009");
    EXPECT_EQ(ColorAt(300, 700), "090");
    EXPECT_EQ(ColorAt(1200, 200), "090");
}

}  // namespace
