// A plant for each achievement: a shoot until it is reached, and then a flower. Those that are new open before the
// player's eyes.
#pragma once

#include "engine/objects/object.h"
#include "game/training/achievements/mirel_data.h"

class PoolBehaviour;
class Sprite;

class FlowerBed : public Component {
public:
    Ref<PoolBehaviour> Plant;  // an image that stands on its lower edge
    std::shared_ptr<Sprite> Shoot;
    std::vector<std::shared_ptr<Sprite>> Flowers;
    int Rows = 5;

    void Show(const std::vector<std::shared_ptr<MirelData>>& achievements);

private:
    Vector2 PlaceOf(int index, int count) const;
};
