// Managers that exist once and are reached from everywhere.
#pragma once

#include "engine/objects/object.h"

// Base of managers that are components. The first instance wins; a later one destroys its own object at once. A winner
// at the root of the scene survives scene loads.
template <class T>
class TovixSingleton : public Component {
public:
    static inline Ref<T> Instance;
    static bool HasInstance() { return static_cast<bool>(Instance); }

    // A class with set-up of its own overrides `OnFirstWake`, which a duplicate never reaches.
    void OnWake() final {
        if (Instance && Instance != static_cast<T*>(this)) {
            DestroyNow(&GetObject());
            return;
        }
        Instance = static_cast<T*>(this);
        if (!GetObject().Parent()) GetObject().SurviveSceneLoads();
        OnFirstWake();
    }
    virtual void OnFirstWake() {}

    void OnDestroy() override {
        if (Instance == static_cast<T*>(this)) Instance = nullptr;
    }
};

template <class T>
using SerializedTovixSingleton = TovixSingleton<T>;

// Base of plain managers, made at first use.
template <class T>
class Singleton {
public:
    static T& Instance() {
        if (!instance) {
            instance = std::make_unique<T>();
            instance->Initialize();
        }
        return *instance;
    }
    static bool HasInstance() { return instance != nullptr; }
    virtual ~Singleton() = default;
    virtual void Initialize() {}

private:
    static inline std::unique_ptr<T> instance;
};

// Base of the game's many small components that need nothing but a place on an object.
class KinetorEx : public Component {};
