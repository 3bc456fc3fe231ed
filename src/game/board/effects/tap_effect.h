// A small burst wherever the player presses.
#pragma once

#include "engine/objects/object.h"

class ParticleSystem;
class PoolBehaviour;

class TapEffectManager : public Component {
public:
    Ref<PoolBehaviour> pool_;

    void OnFrame() override;

private:
    bool pushed_ = false;
};

class TapEffect : public Component {
public:
    Ref<ParticleSystem> Particle;

    void Init(const Ref<PoolBehaviour>& pool);  // it goes back there by itself

    void OnFrame() override;

private:
    double startAt_ = 0;
    Ref<PoolBehaviour> pool_;
};
