// Scenes: what the world is filled with, by name.
//
// Loads and unloads take effect at the beginning of a frame, one after the other in the order in which they were asked
// for. A loaded scene's objects wake; then its promise is resolved and `Loaded` raised; their start steps, and the
// routines that waited, follow in the same frame.
#pragma once

#include "engine/objects/event.h"
#include "engine/objects/promise.h"
#include "engine/objects/template.h"

class Bundle;

class Scene : public ObjectTree {};

enum class LoadMode { Alone, Added };

class Scenes {
public:
    // Alone: every object goes that doesn't survive scene loads.
    static Promise<> Load(std::string name, LoadMode mode = LoadMode::Alone);
    // What has moved below an object of another scene stays. Of a scene that was added twice, the younger goes.
    static Promise<> Unload(std::string name);
    static bool IsLoaded(std::string_view name);

    // Its scenes go before the shipped ones of their names, for as long as somebody else holds the bundle.
    static void AlsoLookIn(std::weak_ptr<Bundle> bundle);

    static inline Event<std::string> Loaded;  // the scene's name

    static void PutInPlace();  // at the beginning of a frame
};
