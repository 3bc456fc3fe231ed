// Scenes that come with the content go before the shipped ones.
#include "core/scene_load_manager.h"

#include <gtest/gtest.h>

#include "content/cache/resource_cache.h"
#include "content/fs/pack_file_system.h"
#include "content/fs/pack_writer.h"
#include "core/game_setting.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/local_file.h"
#include "engine/services/paths.h"
#include "tests/caught_log.h"
#include "tests/temp_folder.h"

// The scenes Menu and Isle exist twice, once among the shipped files and once in a pack, and each
// carries a tag with its origin. Loading a scene and reading the tag tells which of the two was
// used.
class SceneBundleTest : public testing::Test {
protected:
    SceneBundleTest() {
        Time::UseVirtualClock(0.05);
        Paths::SetShipped(folder.path);
        // Must match the first folder of the paths in the pack below, or the packed bundles
        // wouldn't be found.
        ResourceCache::OverridePlatformDir = "Android";
        ReplaceFile(folder / "Scenes/shared.assets",
                    WriteBundle({SceneOf("Menu", "shipped"), SceneOf("Isle", "shipped")}));
        WritePack(folder / "pack",
                  {{"Android/maingamescene/2dscenes.ab", FileBytes(WriteBundle({SceneOf("Menu", "packed")}))},
                   {"Android/maingamescene/3dscenes.ab", FileBytes(WriteBundle({SceneOf("Isle", "packed")}))}});
        RogueFileSystem::Init({std::make_shared<PackFileSystem>((folder / "pack").string())});
    }

    static AssetRecord SceneOf(const char* name, const char* origin) {
        const Data tagger = Data::Map{{"class", "SceneTagger"}, {"TagName", origin}};
        const Data root = Data::Map{{"Name", "Root"}, {"components", Data::List{tagger}}};
        return {"Scene", name, {}, ToBytes(Data::Map{{"objects", Data::List{root}}})};
    }
    // Drives a routine frame by frame. The limit of 20 frames makes a routine that never ends fail
    // a later check instead of hanging the test.
    void Finish(Routine routine) const {
        const RoutineHandle running = scenes.StartRoutine(std::move(routine));
        for (int i = 0; i < 20 && running.IsRunning(); ++i) World::Frame();
    }
    std::string OriginOf(const char* scene) const {
        // Loaded alone, the scene brings the only tagger there is, so the first one found is the
        // right one.
        Finish(scenes.LoadTargetScene(scene, LoadMode::Alone));
        return World::FindFirst<SceneTagger>()->TagName;
    }

    const TempFolder folder;
    SceneLoadManager& scenes = *Object::Create("Scenes")->Add<SceneLoadManager>();
    CaughtLog log;
};

TEST_F(SceneBundleTest, AreLeftAloneUnlessTheyAreWanted) {
    // The pack holds both scenes, but with the setting off these calls neither use it nor report
    // anything.
    Finish(scenes.LoadUiAbFiles());
    Finish(scenes.LoadMainGameAbFile());
    EXPECT_EQ(OriginOf("Menu") + " " + OriginOf("Isle"), "shipped shipped");
    EXPECT_EQ(log.Take(), CaughtLog::Lines());
}

TEST_F(SceneBundleTest, TheWorldsBundleServesUntilItIsReleased) {
    GameSetting::UseSceneAssetbundle = true;
    Finish(scenes.LoadUiAbFiles());
    // The pack has no common.ab. That is reported once and doesn't keep the other interface bundle
    // from loading, as Menu comes from the pack below.
    EXPECT_EQ(log.Take(), CaughtLog::Lines{"error: maingamescene/common.ab ファイルが見つからなかった"});
    Finish(scenes.LoadMainGameAbFile());
    EXPECT_EQ(OriginOf("Isle"), "packed");
    // Only the world's bundle goes. Isle falls back to the shipped scene, while Menu still comes
    // from the interface bundle.
    scenes.ReleaseMainGameAbFile();
    EXPECT_EQ(OriginOf("Menu") + " " + OriginOf("Isle"), "packed shipped");
}
