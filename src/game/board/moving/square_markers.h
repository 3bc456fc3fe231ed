// The markers on the squares that are offered, from a pool in the scene.
#pragma once

#include <memory>

#include "engine/objects/object.h"

class Masu;
class PoolBehaviour;
class Texture;

class SquareMarkers {
public:
    // Set in the scene.
    Ref<PoolBehaviour> MoveableHintObject;
    std::shared_ptr<Texture> unSelectMarkSprite, onSelectMarkSprite;

    void Mark(Masu& square);
    void MarkAsChosen(const Ref<Masu>& square);  // and no other one
    void EnableShowDirections(bool enable);
    void RemoveAllHint();
    static void ShowArrows(bool show);  // at the screen's edge, to those beyond it

private:
    std::vector<Ref<Object>> allHints;
    Ref<Object> chosenHint;
};

Routine FillPool(Ref<PoolBehaviour> pool);  // with markers, so that no throw has to make any
