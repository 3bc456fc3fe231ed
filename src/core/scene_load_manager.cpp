/*
 * Loads scenes by name and, if the settings ask for it, first registers bundles in which Scenes
 * also looks. LoadUiAbFiles must run before LoadMainGameAbFile, because it raises the flag the
 * latter checks. The manager keeps the bundles in its members, and LoadIkuseiMainGame strings the
 * steps together for the run's world.
 */
#include "core/scene_load_manager.h"

#include "content/cache/resource_cache.h"  // upwards: the platform's folder in the content
#include "content/fs/file_system.h"        // upwards: bundles of scenes are content
#include "core/game_setting.h"
#include "engine/objects/bundle.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"

DESCRIBE(SceneLoadManager) { c.Base<Component>(); }
DESCRIBE(SceneTagger) {
    c.Base<Component>();
    c.Field("TagName", &SceneTagger::TagName);
}

namespace {

using BundlePtr = std::shared_ptr<Bundle>;

// Resolves without a value when there is no file system or no such file; the callers' value_or
// then stores null.
Promise<BundlePtr> LoadScenesOf(const std::string& name) {
    const auto content = RogueFileSystem::Instance;
    const auto file = content ? content->GetFileInfo(ResourceCache::PlatformDir() + "/" + name) : std::nullopt;
    if (!file) {
        Log::Error("{} ファイルが見つからなかった", name);
        return Promise<BundlePtr>::Resolved();
    }
    Log::Info(file->PackFilePath);
    // A bundle is a stretch of a pack file, so position and size go along with the path.
    const auto loading = Bundle::Load(file->PackFilePath, size_t(file->Position), size_t(file->Size), name);
    return loading.Then(nullptr, [](const BundlePtr& bundle) {
        Scenes::AlsoLookIn(bundle);
        return bundle;
    });
}

}  // namespace

Routine SceneLoadManager::LoadUiAbFiles() {
    if (!GameSetting::UseSceneAssetbundle) co_return;
    // Raised before the first wait and whether or not the bundles are found.
    GameSetting::IsOnUseSceneAssetbundle = true;
    commonAbFile = (co_await LoadScenesOf("maingamescene/common.ab")).value_or(nullptr);
    uiAbFile = (co_await LoadScenesOf("maingamescene/2dscenes.ab")).value_or(nullptr);
}

Routine SceneLoadManager::LoadMainGameAbFile() {
    if (!GameSetting::IsOnUseSceneAssetbundle) co_return;
    mainGameAbFile = (co_await LoadScenesOf("maingamescene/3dscenes.ab")).value_or(nullptr);
}

Routine SceneLoadManager::LoadTargetScene(std::string sceneName, LoadMode mode) {
    Log::Info("Load scene {}", sceneName);
    co_await Scenes::Load(sceneName, mode);
    Log::Info("Finish load scene");
}

Routine SceneLoadManager::LoadIkuseiMainGame() {
    co_await LoadMainGameAbFile();
    // The bundle has to be registered by now, since the scenes are looked up by name. Each is
    // awaited before the next begins, and all are added to what is already open.
    for (const char* scene : {"QavMainGame", "Island00_Object", "Island01_Object", "Island02_Object", "Island03_Object",
                              "Island04_Object", "Island05_Object"}) {
        co_await LoadTargetScene(scene, LoadMode::Added);
    }
    // Goes last, so that the empty scene stays until the others have been loaded.
    co_await ReleaseTargetScene("EmptyScene");
}

Routine SceneLoadManager::ReleaseTargetScene(std::string sceneName) {
    if (Scenes::IsLoaded(sceneName)) co_await Scenes::Unload(sceneName);
}
