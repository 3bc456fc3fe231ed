// What lives in the scenery of the board: paper cut-outs, the lighthouses, and the colour behind it all.
#pragma once

#include <memory>

#include "engine/objects/object.h"
#include "engine/objects/promise.h"
#include "game/characters/stats/qav_ikusei_enums.h"

class Sprite;

// A picture that faces the camera. It stirs a little in its own time, and folds like the page of a pop-up book.
class CutOut : public Component {
public:
    static constexpr float FoldSeconds = 0.45f;

    float PinnedAt = 0;  // of what is pinned to another cut-out, as sails to a mill: how far above that one's foot
    float Seconds = 4;   // of one to and fro
    float Rock = 0;      // degrees
    float Drift = 0;     // sideways
    float Swell = 0;     // a part of its size

    Promise<> Fold(float delay = 0);
    void Unfold(float delay);

    void OnWake() override;
    void OnLateStep() override;

private:
    Vector3 home{0}, size{1};
    float phase = 0;
    float upright = 1;
};

// Dark until the Grivvel of its island has fallen.
class Lighthouse : public Component {
public:
    MasuType Grivvel{};
    std::shared_ptr<Sprite> Lit;

    void OnFrame() override;
};

// While its map is shown, this is what the board's camera sees where nothing else is: the open sea, or the night.
class Backdrop : public Component {
public:
    ::Color Color;

    void OnFrame() override;
};

// The banks sink one by one, and the fog is gone.
void SinkFog(const Ref<Object>& fog);
// The land rises from the water, then its cut-outs fold up.
void RaiseScenery(const Ref<Object>& scenery);
// The blocks of an island come up one after the other, when its land has risen.
void RaiseSquares(const Object& island);
