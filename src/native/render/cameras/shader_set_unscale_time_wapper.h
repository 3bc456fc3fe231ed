// Tells all shaders, as "_UnscaledTime", the time that goes on whatever the game's speed.
#pragma once

#include "engine/draw/material.h"
#include "engine/objects/object.h"

class ShaderSetUnscaleTimeWapper : public Component {
public:
    static inline Ref<ShaderSetUnscaleTimeWapper> Instance;

    Ref<Object> FindParent;
    // Those that need it. Without any it switches itself off.
    std::vector<std::string> findTargetShaderNames;
    std::vector<std::shared_ptr<Material>> shardedMaterials;

    // The value is one for all, so new materials need nothing.
    void UpdateMaterialList() {}
    void AddNewMaterialFromTargetContainer(const Ref<Object>& target) {}
    void AddNewMaterialFromTarget(const Ref<Object>& target) {}

    void OnWake() override { Instance = this; }
    void OnStart() override;
    void OnFrame() override;
};
