// Components whose fields clips animate, and which hand them on to the materials of other objects each frame. What an
// object lacks is passed over.
#pragma once

#include "engine/draw/material.h"
#include "engine/objects/component.h"

class AnimationPropertyAlpha2 : public Component {
public:
    float alpha2 = 0;
    std::vector<Ref<Object>> gameObhects;

    void OnStart() override;
    void OnFrame() override;

private:
    std::vector<std::shared_ptr<Material>> materials;
};

class AnimationPropertyIndex : public Component {
public:
    float index = 0;
    std::vector<Ref<Object>> gameObhects;

    void OnStart() override;
    void OnFrame() override;

private:
    std::vector<std::shared_ptr<Material>> materials;
};

// The same for the swirl's objects.
class AnimationPropertyIndexUzu : public AnimationPropertyIndex {};

class AnimationPropertyUv1Material : public Component {
public:
    float u101 = 0, v101 = 0;
    Ref<Object> targetObject;

    void OnStart() override;
    void OnFrame() override;

private:
    std::vector<std::shared_ptr<Material>> materials;
};

// One pair for each of eight materials.
class AnimationPropertyUv8Material : public Component {
public:
    float u801 = 0, v801 = 0, u802 = 0, v802 = 0, u803 = 0, v803 = 0, u804 = 0, v804 = 0;
    float u805 = 0, v805 = 0, u806 = 0, v806 = 0, u807 = 0, v807 = 0, u808 = 0, v808 = 0;
    Ref<Object> targetObject;

    void OnStart() override;
    void OnFrame() override;

private:
    std::vector<std::shared_ptr<Material>> materials;
};
