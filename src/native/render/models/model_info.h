// What the game notes on the story library's models, so that a finger can find them.
#pragma once

#include "engine/objects/object.h"
#include "engine/space/collider.h"

// Something that the player may look into.
struct ObservationInfo {
    static constexpr int Character = 1, Thing = 2;
    static constexpr int FirstThing = 100;  // things are selected by their model's number and this

    int id = 0;
    int type = 0;
    int no = 0;          // to select
    float x = 0, y = 0;  // pixels of the screen
    float distance = 0;  // from the finger, once somebody has measured it
};

int SelectNoOfThing(int modelNo);

// On every listed model, and on the meshes that a proxy stands for. A proxy is an unseen model that makes one part of
// another a thing of its own.
class ModelInfo : public Component {
public:
    int ModelType = 0, ModelNo = 0;
    Ref<Object> LinkObject;      // of a proxy: that part
    Ref<Object> ParticleObject;  // and what marks it
    bool IsConcentration = false, IsCollision = false, IsReaction = false;
    Color mainColor = Color::Clear();  // as last painted
    std::int32_t offColor = 0;         // the same, of what a finger finds it by
    Vector3 LinkObjOriginPos{0};

    void SetupLinkObject(Object& part, int type);
    bool DragsPart() const;

    void OnFrame() override;
};

// For events of a model's clips. Stopping the clips is no longer its business.
class ModelAnimeController : public Component {
public:
    void DisableAnimation() {}
};

// As if its mesh were wrapped in paper: a finger between the rungs of a ladder still hits the ladder.
class ConvexMeshCollider : public MeshCollider {
public:
    std::optional<float> Entry(Vector3 from, Vector3 along) const override;
};
