// Bundles, templates and scenes, from their files into the world and out of it.
#include "engine/objects/scene.h"

#include <gtest/gtest.h>

#include "engine/objects/bundle.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/local_file.h"
#include "engine/services/paths.h"
#include "tests/damage.h"
#include "tests/temp_folder.h"

namespace {

// Writes bundles into a temporary folder, loads them as scenes, templates or plain assets, and
// checks what arrives in the world. Page and Red build the records, WriteBundle turns them into
// bytes, and the shipped path set in SetUp makes the engine read them from the folder. Sheet
// components tell of their steps in this shared record, which shows the order in which loading,
// waking and starting follow one another.
std::vector<std::string> told;

}  // namespace

class Dye : public Asset {
public:
    std::string Hue;
    std::shared_ptr<Dye> Under;
    std::string Read;

    // Keeps its own copy of the bytes, so a test can tell which record the asset was read from.
    void OnLoad(AssetBytes bytes) override { Read = bytes.view; }
};
DESCRIBE(Dye) {
    c.Base<Asset>();
    c.Field("Hue", &Dye::Hue);
    c.Field("Under", &Dye::Under);
}

class Sheet : public Component {
public:
    std::shared_ptr<Dye> Color;
    Ref<Sheet> Next;
    Ref<Object> Thing;

    void OnWake() override { told.push_back("wake " + GetObject().Name); }
    void OnEnable() override { told.push_back("enable " + GetObject().Name); }
    void OnStart() override { told.push_back("start " + GetObject().Name); }
};
DESCRIBE(Sheet) {
    c.Base<Component>();
    c.Field("Color", &Sheet::Color);
    c.Field("Next", &Sheet::Next);
    c.Field("Thing", &Sheet::Thing);
}

class Waiter : public Component {
public:
    // The scene name is taken by value, since the routine still exists after the caller's string
    // is gone.
    Routine LoadAndTell(std::string scene, LoadMode mode) {
        co_await Scenes::Load(scene, mode);
        told.push_back("routine goes on");
    }
};
DESCRIBE(Waiter) { c.Base<Component>(); }

class SceneTest : public testing::Test {
protected:
    using Lines = std::vector<std::string>;

    void SetUp() override {
        Time::UseVirtualClock(1 / 60.0);
        told.clear();
        Paths::SetShipped(folder.path);
    }
    void TearDown() override {
        World::Clear();
        told.clear();
    }

    static Data Map(Data::Map map) { return map; }
    static Data List(Data::List list) { return list; }

    // A page with a child, each referring to the other and to a colour.
    static AssetRecord Page(std::string kind, std::string name) {
        // References are paths of indices: {1, 0} is the first component of the second object, {1}
        // the second object itself. The child's {0} names just an object and leads to the Sheet on
        // it.
        const auto sheet = [](Data next, Data thing) {
            return List({Map({{"class", "Sheet"}, {"Color", "red"}, {"Next", next}, {"Thing", thing}})});
        };
        const Data tree = Map(
            {{"objects", List({
                             Map({{"Name", name}, {"components", sheet(List({1, 0}), List({1}))}}),
                             Map({{"Name", name + " child"}, {"parent", 0}, {"components", sheet(List({0}), Data())}}),
                         })}});
        // The colour is named twice: here as "Dye red", with its type, and in the components by
        // the bare name in the field.
        return {kind, name, Map({{"Assets", List({"Dye red"})}}), ToBytes(tree)};
    }
    static AssetRecord Red() { return {"Dye", "red", Map({{"Hue", "warm"}}), "bytes of red"}; }

    static Lines Told() { return std::exchange(told, {}); }

    TempFolder folder;
};

TEST_F(SceneTest, ALoadHappensInOneFrameInItsOrder) {
    ReplaceFile(folder / "Scenes/shared.assets", WriteBundle({Red(), Page("Scene", "one"), Page("Scene", "two")}));
    Object::Create("old");
    Object& kept = *Object::Create("kept");
    // A load with LoadMode::Alone clears away "old" but has to leave this object, which also hosts
    // the routine waiting for the load.
    kept.SurviveSceneLoads();
    auto& waiter = *kept.Add<Waiter>();
    const ListenerId listener =
        Scenes::Loaded.Add(nullptr, [](const std::string& name) { told.push_back("loaded " + name); });

    waiter.StartRoutine(waiter.LoadAndTell("one", LoadMode::Alone));
    EXPECT_TRUE(World::Find("old") && Told().empty()) << "nothing happens inside the call";
    World::Frame();
    // Everything wakes before anything is enabled, Loaded is raised before the first start, and
    // the waiting routine goes on last, all in one frame.
    EXPECT_EQ(Told(), (Lines{"wake one", "wake one child", "enable one", "enable one child", "loaded one", "start one",
                             "start one child", "routine goes on"}));
    EXPECT_FALSE(World::Find("old"));
    EXPECT_TRUE(World::Find("kept"));

    // Added leaves scene one in place, so both pages can be compared below.
    waiter.StartRoutine(waiter.LoadAndTell("two", LoadMode::Added));
    World::Frame();
    EXPECT_TRUE(World::Find("one") && World::Find("two"));

    const auto sheet = World::Find("one")->Get<Sheet>();
    EXPECT_EQ(sheet->Next->GetObject().Name, "one child");
    // The two sheets refer to each other, so following Next twice leads back to the first.
    EXPECT_EQ(sheet->Next->Next, sheet);
    EXPECT_EQ(sheet->Thing, World::Find("one/one child"));
    EXPECT_EQ(sheet->Color->Read, "bytes of red");
    EXPECT_EQ(sheet->Color, World::Find("two")->Get<Sheet>()->Color) << "shared while in use";

    // Moved out of its scene before the unload, so the unload must not take it along.
    World::Find("one child")->SetParent(&kept);
    Scenes::Unload("one");
    World::Frame();
    EXPECT_FALSE(Scenes::IsLoaded("one"));
    EXPECT_FALSE(World::Find("one"));
    EXPECT_TRUE(World::Find("kept/one child")) << "it lives as long as its new parent";
    // Loaded is static; without this the listener would go on writing into the record during later
    // tests.
    Scenes::Loaded.Remove(listener);
}

TEST_F(SceneTest, AMissingSceneSaysSo) {
    ReplaceFile(folder / "Scenes/shared.assets", WriteBundle({}));
    std::string error;
    // The load fails in the frame, not in the call, so there is time to add the handler.
    Scenes::Load("Boot").Catch(nullptr, [&](std::exception_ptr e) { error = MessageOf(e); });
    World::Frame();
    EXPECT_EQ(error, "there is no scene Boot");
}

TEST_F(SceneTest, ABundleInsideAFileGivesItsAssetsByNameAndType) {
    ReplaceFile(folder / "Scenes/shared.assets", WriteBundle({Red()}));
    AssetRecord blue{"Dye", "blue", Map({{"Under", "red"}}), "bytes of blue"};
    const std::string bytes = WriteBundle({blue, Page("Template", "blue")});
    ReplaceFile(folder / "pack", "other things" + bytes + "more");
    // The bundle starts after the 12 characters of "other things", and its size keeps the reader
    // from running into "more".
    const auto loading = Bundle::Load(folder / "pack", 12, bytes.size());
    World::Frame();
    ASSERT_TRUE(loading.Value());
    const auto bundle = *loading.Value();
    EXPECT_EQ(bundle->All().size(), 2u);
    EXPECT_EQ(bundle->Get<Dye>("blue")->Read, "bytes of blue");
    // Red is not in this bundle, so the reference from blue has to be found among the shared
    // assets.
    EXPECT_EQ(bundle->Get<Dye>("blue")->Under->Hue, "warm") << "from the shipped assets";
    EXPECT_EQ(bundle->Get<Dye>("green"), nullptr);

    const auto page = bundle->Get<Template>("blue");
    const Object& copy = *Copy(page->Original());
    // The root alone gets "(Clone)"; the child keeps its name, as the lines below show.
    EXPECT_EQ(copy.Name, "blue(Clone)");
    EXPECT_EQ(Told(), (Lines{"wake blue(Clone)", "wake blue child", "enable blue(Clone)", "enable blue child"}))
        << "the original never wakes";
    EXPECT_EQ(World::FindAll<Sheet>(true).size(), 2u) << "nor is it found";
}

TEST_F(SceneTest, DamagedBundlesAreRefusedOrRead) {
    ReplaceFile(folder / "Scenes/shared.assets", WriteBundle({}));
    const std::string valid = WriteBundle({Red(), Page("Template", "page")});
    int refused = 0;
    // Each damaged copy must either be read or throw a runtime_error; another kind of exception
    // leaves the lambda and fails the test.
    WithDamagedCopies(valid, 3000, [&](const std::string& bytes) {
        try {
            Bundle bundle("damaged", FileBytes(bytes));
            for (const auto& asset : bundle.All()) {
                // Asked for inside the try, so a refusal at this point counts as well.
                if (const auto page = std::dynamic_pointer_cast<Template>(asset)) page->Original();
            }
        } catch (const std::runtime_error&) {
            ++refused;
        }
    });
    // Makes sure the damage really hits: if nearly all copies were accepted, the loop would prove
    // little.
    EXPECT_GT(refused, 1000);
}
