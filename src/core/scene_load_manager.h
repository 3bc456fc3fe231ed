// Loads and unloads whole scenes, among them the training run's world.
#pragma once

#include <set>

#include "core/util/singleton.h"
#include "engine/objects/scene.h"

class SceneLoadManager : public TovixSingleton<SceneLoadManager> {
public:
    Routine LoadTargetScene(std::string sceneName, LoadMode mode);
    Routine LoadIkuseiMainGame();
    Routine ReleaseTargetScene(std::string sceneName);
};

// Tells the board's map loader where an object of an island's scene belongs.
class SceneTagger : public Component {
public:
    std::string TagName;
};
