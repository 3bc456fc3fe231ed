#include "core/scene_load_manager.h"

#include "engine/objects/type.h"
#include "engine/services/log.h"

DESCRIBE(SceneLoadManager) { c.Base<Component>(); }
DESCRIBE(SceneTagger) {
    c.Base<Component>();
    c.Field("TagName", &SceneTagger::TagName);
}

Routine SceneLoadManager::LoadTargetScene(std::string sceneName, LoadMode mode) {
    Log::Info("Load scene {}", sceneName);
    co_await Scenes::Load(sceneName, mode);
    Log::Info("Finish load scene");
}

Routine SceneLoadManager::LoadIkuseiMainGame() {
    for (const char* scene : {"QavMainGame", "Island00_Object", "Island01_Object", "Island02_Object", "Island03_Object",
                              "Island04_Object", "Island05_Object"}) {
        co_await LoadTargetScene(scene, LoadMode::Added);
    }
    co_await ReleaseTargetScene("EmptyScene");
}

Routine SceneLoadManager::ReleaseTargetScene(std::string sceneName) {
    if (Scenes::IsLoaded(sceneName)) co_await Scenes::Unload(sceneName);
}
