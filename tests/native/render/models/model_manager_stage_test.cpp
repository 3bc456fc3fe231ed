// The recorded room: Runa stands at about (530, 560) of the canvas, Tavenrok at (1360, 700), the lens between them.
#include "native/render/models/model_manager.h"

#include <fstream>

#include "content/cache/pkg_resource_manager.h"
#include "content/cache/resource_cache.h"
#include "core/game_setting.h"
#include "engine/draw/renderer.h"
#include "engine/draw/screen.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/library_values.h"
#include "native/render/models/touch_material_render.h"
#include "tests/native/render/story_stage.h"
#include "tests/temp_folder.h"
#include "ui/motion/ui_playable.h"

namespace {

// Each test changes its own copy of the recorded list, hands it over with Show and then reads
// pixels or the objects below ObjectPlaces. Pixel positions are those of the 1920 by 1080 canvas,
// counted from the top left.
class Models : public StoryStage {
protected:
    // Indexes into list.Models, so they must keep the order of the recording "room". Animation
    // also serves as a number: the six entries before it are the models that take a place.
    enum { Room, Runa, Tavenrok, Lens, Barrel, Oil, Animation };

    // Every test begins with models that are new.
    void SetUp() override {
        StoryStage::SetUp();
        Show("room");
    }

    // Looks only at the direct children of ObjectPlaces and wants the whole key: archive path, a
    // slash, the file, and for proxies and some archives a colon with the model's number. Gives
    // null when there is none.
    static Ref<Object> Model(const std::string& key) {
        for (const auto& model : ModelManager::Instance->ObjectPlaces->Children()) {
            if (model->Name == key) return model;
        }
        return nullptr;
    }
    static Ref<Object> RunasModel() { return Model("story/stand_001/model"); }
    static Ref<Object> RoomsModel() { return Model("story/lamp_room/model"); }

    // Copies of the oil proxy, numbered from 10 upwards so that no two copies share a key. They
    // have an empty FilePath and so name no part of the room.
    Msg::ModelList WithMoreThings(size_t count) const {
        auto crowded = list;
        for (size_t i = 0; i < count; ++i) {
            auto& proxy = crowded.Models.emplace_back(list.Models[Oil]);
            proxy.ModelNo = 10 + static_cast<int>(i);
            proxy.FilePath = "";
        }
        return crowded;
    }

    // Read anew for each test, because the framework makes a new fixture every time; changes to it
    // never reach another test.
    Msg::ModelList list = Recorded<Msg::ModelList>("room");
};

TEST_F(Models, StayUntilAListLeavesThemOut) {
    const std::string coat = ColorAt(510, 660);
    const auto runa = RunasModel();
    // An empty list takes nothing away. Only an entry that says it is not visible hides its model,
    // as the next list shows.
    Show(Msg::ModelList());
    EXPECT_EQ(ColorAt(510, 660), coat);

    auto without = list;
    without.Models[Runa].Visible = false;
    Show(without);
    EXPECT_NE(ColorAt(510, 660), coat);
    int type = 0, no = 0;
    // The pick colour still leads to model number 1 while that model is hidden.
    EXPECT_TRUE(ModelManager::Instance->HitCheck(255, 0, 0, type, no));
    EXPECT_EQ(no, 1);

    Show(list);
    // The same object comes back, not a new one made from the archive.
    EXPECT_EQ(RunasModel(), runa);
    EXPECT_EQ(ColorAt(510, 660), coat);
}

TEST_F(Models, OutliveAsManyListsAsTheyAreToldAndGoWithTheCache) {
    list.Models[Tavenrok].Visible = false;
    const auto tavenrok = Model("story/stand_100/model");
    // Tavenrok is left out from the first list on. With a wait of 2 he outlives two such lists and
    // goes with the third.
    ModelManager::Instance->ObservationChangeWait = 2;
    for (const bool isSeen : {true, true, false}) {
        Show(list);
        EXPECT_EQ(tavenrok->IsActive(), isSeen);
    }
    ModelManager::Instance->ClearCache();
    Show(list);
    // The Ref turns false because clearing the cache has destroyed the hidden model, not merely
    // switched it off. Runa is in the list and is there afterwards.
    EXPECT_FALSE(tavenrok);
    EXPECT_TRUE(RunasModel());
}

TEST_F(Models, PlayAStateWithoutStartingItAgain) {
    const Color night = PixelAt(700, 300);
    list.Models[Animation].FilePath = "morning";
    Show(list);
    // The state's name comes from FilePath, and "morning" must make this spot clearly brighter
    // than the night did.
    EXPECT_GT(PixelAt(700, 300).r, night.r + 0.4f);

    list.Models[Animation].QltPath = "ANIM_story/stand_001";
    list.Models[Animation].FilePath = "cheer";
    // All twenty lists name the same state. If each of them started the clip afresh, the jump
    // would never get to its end and the body would not be back at height 0.
    for (int i = 0; i < 20; ++i) Show(list);
    EXPECT_EQ(RunasModel()->Find("model/body")->Position.y, 0);  // she has landed

    list.Models[Animation].QltPath = "ANIM";
    Show(list);
    list.Models[Animation].QltPath = "ANIM_story/stand_001";
    list.Models[Animation].FilePath = "chara";
    list.Models[Animation].ModelNo = 37;
    Show(list);
    // The bare "ANIM" and the row 37 together leave exactly one line in the log.
    EXPECT_EQ(TakeErrors().size(), 1u);
}

TEST_F(Models, AreSeenByTheCamerasOfTheirBitsAndFaceOne) {
    const Ref<Object> second = &CameraManager::Instance->Camera3D[1]->GetObject();
    // The second camera stands 5 to the side of Runa and 9 above her. She may turn only about the
    // upright axis: if she also tipped upwards, forward.x would be 5 / sqrt(25 + 81), about 0.49,
    // and miss the 0.95 below.
    second->Position = RunasModel()->Position + Vector3(5, 9, 0);
    // The lower hexadecimal digit gives the layer: 0x13 has a 3 there and so belongs to cameras 0
    // and 1, as does 0x00, which names none. The upper digit 1 turns her to the second camera in
    // 0x13, but not in 0x11, where the second camera's own bit is missing. In 0x57 the upper 5
    // leaves her facing the first.
    const struct {
        int bits, layer;
        bool facesSecond;
    } cases[] = {
        {0x01, LayerModelChara0, false},  {0x02, LayerModelChara1, true},  {0x13, LayerModelChara01, true},
        {0x00, LayerModelChara01, false}, {0x11, LayerModelChara0, false}, {0x57, LayerModelChara012, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.bits);
        list.Models[Runa].CameraBit = c.bits;
        Show(list);
        EXPECT_EQ(RunasModel()->Find("model/body")->Layer, c.layer);
        const Vector3 forward = RunasModel()->WorldRotation() * Vector3(0, 0, 1);
        // Facing the second camera means looking along x, facing the first one means looking along
        // negative z.
        EXPECT_GT(c.facesSecond ? forward.x : -forward.z, 0.95f);
    }
}

TEST_F(Models, AreTintedAndLit) {
    const Color floor = PixelAt(380, 905), coat = PixelAt(510, 660);
    // Red comes first and alpha last. This value takes red and blue away and has to leave the
    // green of the coat exactly as it was.
    list.Models[Runa].Color = 0x005500FF;
    list.Models[Runa].Spotlight = true;
    Show(list);
    EXPECT_EQ(PixelAt(510, 660), (Color{0, coat.g, 0, 1}));
    // The spotlight is asked for by Runa's entry but is measured on the floor, which gains blue.
    EXPECT_GT(PixelAt(380, 905).b, floor.b + 0.05f);
}

TEST_F(Models, InConcentrationOnlyWhatCanBeLookedIntoKeepsItsColours) {
    const std::string floor = ColorAt(300, 1000), barrel = ColorAt(1560, 700);
    // The flag sits on the room's entry and works on the whole scene: the floor turns bluish,
    // while the barrel, which has a proxy, keeps its colour to the digit.
    list.Models[Room].Concentration = true;
    Show(list);
    EXPECT_GT(PixelAt(300, 1000).b, PixelAt(300, 1000).r);
    EXPECT_EQ(ColorAt(1560, 700), barrel);
    list.Models[Room].Concentration = false;
    Show(list);
    EXPECT_EQ(ColorAt(300, 1000), floor);
}

TEST_F(Models, AProxyTakesItsPartAlong) {
    std::vector<int> observed;
    for (const ObservationInfo& info : ModelManager::Instance->ObsInfoList) observed.push_back(info.no);
    // Proxies appear with 100 added to their number, so the barrel's 2 is listed as 102, apart
    // from Tavenrok's plain 2.
    EXPECT_EQ(observed, (std::vector{1, 2, 101, 102, 103}));

    const auto barrel = RoomsModel()->Find("Barrel"), oil = RoomsModel()->Find("Oil");
    const float x = barrel->Position.x;
    auto& dragged = list.Models[Barrel];
    dragged.ModelNo = 9;
    dragged.Reaction = true;
    dragged.Type = 2;
    dragged.Position.X = 0.01f;
    list.Models[Oil].Visible = false;
    Show(list);
    // The list's x runs against that of the scene, hence the minus. From its old x the part has to
    // end 0.01 lower and 1 higher.
    EXPECT_NEAR(barrel->Position.x, x - 0.01f + 1, 1e-4f);
    // Hiding the proxy also switches off the part of the room that it stands for.
    EXPECT_FALSE(oil->IsActive());
    EXPECT_EQ(ModelManager::Instance->ObsInfoList.size(), 3u);
}

// Only the last part of an archive's path finds the model; all of it counts for what kind it is.
TEST_F(Models, SomeAreKnownByTheirNames) {
    list.Models[Room].QltPath = "135_lab_pelsa/lamp_room";
    list.Models[Runa].QltPath = "crowd/stand_001";
    list.Models[Runa].ModelNo = 60;
    list.Models[Barrel].QltPath = "things300/lamp_room";
    list.Models[Barrel].FilePath = "Barrel";
    Show(list);
    // The second list meets the models that the first one made, so they have to be found again
    // under their keys.
    Show(list);
    EXPECT_TRUE(ModelManager::Instance->GetKinkoModelAnimation()->IsCurrent("night"));
    // Here the key carries the number 60, while the same figure below "story" has none. That keeps
    // several figures of one archive apart.
    EXPECT_TRUE(Model("crowd/stand_001/model:60")->Find("model/body")->Get<CapsuleCollider>());
    EXPECT_EQ(Model("things300/lamp_room/Barrel:2")->Get<MeshRenderer>()->Mesh->Name, "lamp_room_barrel");
}

// The sample has no machines, so a figure stands in for them.
TEST_F(Models, ASuitIsHitAllRoundItsMiddle) {
    // This is the loaded model that copies are made from, not a copy. The new name reaches every
    // figure made from now on, so it has to be put back at the end of the test.
    const auto part = PkgResourceManager::Instance->GetModel("stand_001")->Find("model/shadow");
    part->Name = "middle";
    // The numbers 035 to 039 count as suits, both ends included; their neighbours on either side
    // do not.
    const std::pair<std::string, bool> cases[] = {{"034", false}, {"035", true}, {"039", true}, {"040", false}};
    for (const auto& [number, isSuit] : cases) {
        SCOPED_TRACE(number);
        // The first part of the path decides the kind, the last part loads the sample figure.
        list.Models[Runa].QltPath = "stand_" + number + "/stand_001";
        list.Models[Runa].Position.Y = 100;  // away from all else
        Show(list);
        const auto middle = Model(list.Models[Runa].QltPath + "/model")->Find("model/middle");
        // Without a rotation of its own the part does not turn the offsets that are measured from
        // it below.
        middle->Rotation = Vector3(0);
        // The ray starts 9 in front of the middle and runs along z, so only x and y decide whether
        // it hits.
        const auto isHitAt = [&](float x, float y) {
            return Raycast({middle->WorldPosition() + Vector3(x, y, -9), {0, 0, 1}}).has_value();
        };
        // These points lie just inside the shape: its side is between 1.4 and 1.6 from the axis,
        // its lower end between 0.2 and 0.4 and its upper end between 5.2 and 5.4. Figures that
        // are no suits must be missed here too.
        for (const Vector2 inside : {Vector2(1.4f, 2.8f), Vector2(0, 0.4f), Vector2(0, 5.2f)}) {
            EXPECT_EQ(isHitAt(inside.x, inside.y), isSuit);
        }
        EXPECT_FALSE(isHitAt(1.6f, 2.8f) || isHitAt(0, 0.2f) || isHitAt(0, 5.4f));
    }
    part->Name = "shadow";
}

TEST_F(Models, MachinesTakeTheirStatesFromTheRowsOfTheirTable) {
    const struct {
        std::string archive;
        int row;
        const char* state;
    } cases[] = {
        {"stand_035/stand_001", 16, "0801_halden_wait"}, {"stand_035/stand_001", 23, "1401_vosk_wait"},
        {"stand_035/stand_001", 36, "2401_power_off"},   {"stand_007_20/stand_001", 6, "0501_wait"},
        {"stand_007_20/stand_001", 14, "1301_blow"},
    };
    for (const auto& c : cases) {
        list.Models[Runa].QltPath = c.archive;
        list.Models[Animation].QltPath = "ANIM_" + c.archive;
        // A first list with a plain state makes the model, because its UIPlayable must exist
        // before a state can be renamed.
        list.Models[Animation].FilePath = "wait";
        Show(list);
        const auto playable = Model(c.archive + "/model")->Get<UIPlayable>();
        // The sample figure has no such states, so one of its own takes the expected name. The row
        // is then right only if its text matches that name exactly.
        playable->states.at(1).name = c.state;
        // With "chara" the ModelNo is no model's number but a row of the table that belongs to the
        // archive. Row 14 of stand_007_20, for example, means "1301_blow".
        list.Models[Animation].FilePath = "chara";
        list.Models[Animation].ModelNo = c.row;
        Show(list);
        EXPECT_TRUE(playable->IsCurrent(c.state)) << c.state;
    }
}

TEST_F(Models, TakeThePicturesOfTheTextLanguage) {
    const TempFolder folder;
    // Two pixels by one with four channels make the 8 bytes. The width of 2 later tells this
    // picture from the model's own, which is wider.
    const std::string file = folder / "local.ab", picture = WritePng({2, 1, 4, std::vector<std::uint8_t>(8, 255)});
    std::ofstream(file, std::ios::binary) << WriteBundle({{"Texture", "lens", {}, picture}});
    // Whatever file is asked for, the answer is this bundle. The old function is kept and put back
    // at the end, since it is static and would serve later tests as well.
    const auto usualFiles = std::exchange(ResourceCache::LocalPathFromFile,
                                          [file](const std::string&) { return ResourceCache::FileInfo{file}; });
    const auto usualLanguage = std::exchange(GameSetting::TextLang, Master::LangType::Us);
    const auto lens = RoomsModel()->FindDeep("Lens"), copy = Copy(*lens);
    const auto pictureWidth = [](const Ref<Object>& model) {
        return model->Get<Renderer>()->Materials[0]->GetTexture(ModelValues::Picture)->Width();
    };

    // The picture in the bundle is called just "lens", so the "id_" in front and the "(Clone)"
    // behind must not count.
    copy->Name = "id_lens(Clone)";
    localizeModel(*copy);
    EXPECT_GT(pictureWidth(copy), 2) << "the bundle has not come yet";
    Pass(5);
    // The first call could only ask for the bundle. After a few frames it is there, and the same
    // call now sets the picture.
    localizeModel(*copy);
    EXPECT_EQ(pictureWidth(copy), 2);
    // The model that was copied keeps its picture, so the new one must not go into a material that
    // both share.
    EXPECT_GT(pictureWidth(lens), 2);

    DestroyNow(copy.Get());
    ResourceCache::LocalPathFromFile = usualFiles;
    GameSetting::TextLang = usualLanguage;
}

TEST_F(Models, TooManyEndTheListAndMakeRoomAfterwards) {
    // The recorded models are already in the list, so this many more must exceed the limit. One
    // line is logged for the list, not one for each entry that is left over.
    Show(WithMoreThings(ModelManager::MostModels));
    EXPECT_EQ(TakeErrors().size(), 1u);
    // A new number makes a new key, so this proxy cannot use an old object and needs a free place.
    list.Models[Oil].ModelNo = 4;
    Show(list);
    EXPECT_TRUE(Model("story/lamp_room/|Oil:4"));
    EXPECT_TRUE(RoomsModel()->Find("Oil")->IsActive());
}

TEST_F(Models, OneThatCannotBeMadeTakesNobodysPlace) {
    // Six recorded models and MostModels - 6 more fill the places exactly, with none to spare.
    auto full = WithMoreThings(ModelManager::MostModels - Animation);
    Show(full);
    const auto room = RoomsModel();
    for (const size_t kind : {Room, Oil}) {
        // The two go to the front, one as a whole model and one as a proxy. If either took a place
        // before failing, something that is shown would have to give way.
        full.Models.insert(full.Models.begin(), list.Models[kind])->QltPath = "story/nowhere";
    }
    Show(full);
    EXPECT_TRUE(room);
}

TEST_F(Models, EndlessNamesAndListsCostOneLine) {
    auto named = list;
    named.Models[Oil].FilePath.assign(1 << 20, 'x');
    // One entry more than allowed. The copy in named was made before this, so it tests the long
    // name alone.
    list.Models.resize(ModelManager::MostEntries + 1);
    const size_t count = ModelManager::Instance->ObjectPlaces->Children().size();
    for (const auto& endless : {named, list}) {
        Show(endless);
        EXPECT_EQ(TakeErrors().size(), 1u);
        // A list that is refused must not leave new objects behind either.
        EXPECT_EQ(ModelManager::Instance->ObjectPlaces->Children().size(), count);
    }
}

TEST_F(Models, ThePickCameraFindsPeopleAlsoFromCloseBy) {
    TouchMaterialRender& picker = *ModelManager::Instance->PickCamera;
    picker.GetObject().SetActive(true);
    const std::string coat = ColorAt(510, 660);  // draws the frame
    // Her pick colour is pure red, which must not show in the picture itself.
    EXPECT_NE(coat, "900");
    EXPECT_EQ(picker.RenderTexture()->Size(), Screen::Size() / 4.0f);

    const struct {
        float x, y;
        int no;
    } cases[] = {
        {510, 660, 1}, {1360, 700, 2}, {1350, 480, 2}, {1350, 420, -1}, {960, 300, -1}, {0, 0, -1}, {-500, 9e9f, -1},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(fmt::format("{}, {}", c.x, c.y));
        int type = 0, no = 0;
        Color color;
        // HitCheck takes shares of the canvas with y running upwards: a y of 660 becomes 1 - 660 /
        // 1080, about 0.39. Points far outside the canvas must simply find nothing.
        EXPECT_EQ(CameraManager::Instance->HitCheck(c.x / 1920, 1 - c.y / 1080, type, no, color), c.no != -1);
        EXPECT_EQ(no, c.no);
    }
    // Alpha is in the highest byte and red in the lowest, so this is Runa's red. The picker's own
    // GetHitColor in the next line counts y from the top and therefore gets 700 / 1080 as it is.
    EXPECT_EQ(CameraManager::Instance->GetHitColor(510 / 1920.0f, 1 - 660 / 1080.0f), int(0xFF0000FF));
    EXPECT_EQ(picker.GetHitColor(1360 / 1920.0f, 700 / 1080.0f), int(0xFF00FF00));
    picker.GetObject().SetActive(false);
}

TEST_F(Models, AProxyWithoutAPlaceStaysAtItsPart) {
    auto& oil = list.Models[Oil];
    oil.ModelNo = 9;
    oil.Position = {};
    // The first round makes the proxy, the second finds it again; in neither may the empty
    // position pull it away from its part.
    for (int i = 0; i < 2; ++i) {
        Show(list);
        EXPECT_EQ(Model(fmt::format("{}/{}:9", oil.QltPath, oil.FilePath))->WorldPosition(),
                  RoomsModel()->Find("Oil")->WorldPosition());
    }
}

TEST_F(Models, ThePickCameraSpoilsNoPictureWhenItReadsAllBack) {
    const std::string coat = ColorAt(510, 660);
    const bool usual = std::exchange(GameSetting::TouchEnabled, false);
    Object& picker = ModelManager::Instance->PickCamera->GetObject();
    picker.SetActive(true);
    list.Models[Runa].OffscrColor = 0x217FC5FF;  // no share of 255 that a float holds exactly
    Show(list);
    EXPECT_EQ(ColorAt(510, 660), coat);
    int type = 0, no = 0;
    Color color;
    EXPECT_TRUE(CameraManager::Instance->HitCheck(510 / 1920.0f, 1 - 660 / 1080.0f, type, no, color));
    // The bytes of OffscrColor in reverse order. They must agree exactly, so nothing may be lost
    // to rounding on the way through the picture.
    EXPECT_EQ(CameraManager::Instance->GetHitColor(510 / 1920.0f, 1 - 660 / 1080.0f), int(0xFFC57F21));
    picker.SetActive(false);
    GameSetting::TouchEnabled = usual;
}

TEST_F(Models, AWrappedMeshIsHitBetweenItsParts) {
    const auto object = Object::Create("Rungs");
    const auto collider = object->Add<ConvexMeshCollider>();
    collider->Mesh = std::make_shared<Mesh>();
    // Two flat triangles, one above and one below, with nothing between them at height 0. Only the
    // hull around both can be hit there.
    collider->Mesh->Positions = {{-1, 1, 0}, {1, 1, 0}, {0, 1.1f, 0}, {-1, -1, 0}, {1, -1, 0}, {0, -1.1f, 0}};
    collider->Mesh->Parts = {{{0, 1, 2, 3, 4, 5}}};
    // From z = -3 to the plane z = 0 it is 3. The next ray passes beside the hull, and the last
    // one starts behind it and runs away from it.
    EXPECT_EQ(collider->Entry({0.5f, 0, -3}, {0, 0, 1}), 3);
    EXPECT_FALSE(collider->Entry({1.5f, 0, -3}, {0, 0, 1}));
    EXPECT_FALSE(collider->Entry({0.5f, 0, 3}, {0, 0, 1}));
    DestroyNow(object.Get());
}

}  // namespace
