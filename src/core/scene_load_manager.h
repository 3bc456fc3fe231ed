// Loads and unloads whole scenes, among them the training run's world.
#pragma once

#include "core/util/singleton.h"
#include "engine/objects/scene.h"

class SceneLoadManager : public TovixSingleton<SceneLoadManager> {
public:
    Routine LoadTargetScene(std::string sceneName, LoadMode mode);
    Routine LoadIkuseiMainGame();
    Routine ReleaseTargetScene(std::string sceneName);

    // With `GameSetting::UseSceneAssetbundle` the content may bring scenes that go before the shipped ones: those of
    // the screens stay from the start on, those of the run's world as long as the run is open. A missing bundle is
    // logged, and the shipped scenes serve.
    Routine LoadUiAbFiles();
    Routine LoadMainGameAbFile();
    void ReleaseMainGameAbFile() { mainGameAbFile = nullptr; }

private:
    std::shared_ptr<Bundle> commonAbFile, uiAbFile, mainGameAbFile;
};

// Tells the board's map loader where an object of an island's scene belongs.
class SceneTagger : public Component {
public:
    std::string TagName;
};
