/*
 * Puts a pooled image in the bed for each achievement, placed by PlaceOf, and lets the new ones
 * grow from nothing one after another.
 */
#include "frontend/garden/flower_bed.h"

#include "content/cache/pool_behaviour.h"
#include "engine/animation/tween.h"
#include "engine/draw/image.h"
#include "engine/objects/type.h"

DESCRIBE(FlowerBed) {
    c.Base<Component>();
    c.Field("Plant", &FlowerBed::Plant);
    c.Field("Shoot", &FlowerBed::Shoot);
    c.Field("Flowers", &FlowerBed::Flowers);
    c.Field("Rows", &FlowerBed::Rows);
}

namespace {

constexpr float FirstOpensAfter = 0.3f, AllOpenWithin = 0.4f, OpeningSeconds = 0.3f;

}  // namespace

void FlowerBed::Show(const std::vector<std::shared_ptr<MirelData>>& achievements) {
    const int count = static_cast<int>(achievements.size());
    for (int i = 0; i < count; ++i) {
        Object& plant = Plant->LoadOrCreate();
        plant.AnchoredPosition = PlaceOf(i, count);
        plant.Get<Image>()->Sprite = achievements[i]->IsUnLocked ? Flowers.at(i % Flowers.size()) : Shoot;
        if (!achievements[i]->IsNew) continue;
        plant.Scale = Vector3(0, 0, 1);
        // Of 10 plants the last waits 0.3 + 0.4 * 9 / 10 = 0.66 s; each starts before 0.7 s,
        // however many there are.
        const float delay = FirstOpensAfter + AllOpenWithin * i / count;
        Tween::Scale(&plant, Vector3(1), OpeningSeconds).Delay(delay).Ease(Ease::OutBack);
    }
}

// From the back row to the front, every other row on the gaps, and not quite as if by a ruler.
Vector2 FlowerBed::PlaceOf(int index, int count) const {
    // Rounded up, so 12 plants in 5 rows stand 3 to a row and Rows is not exceeded.
    const int perRow = (count + Rows - 1) / Rows;
    const int row = index / perRow;
    const Vector2 cell = GetObject().LocalRect().Size() / Vector2(perRow + 0.5f, Rows);
    const float across = index % perRow + (row % 2 == 0 ? 0.5f : 1.0f);
    // index * 3 % 5 runs 0, 3, 1, 4, 2, which lifts plants by up to 0.32 of a cell.
    const float down = row + 1 - index * 3 % 5 * 0.08f;
    return {across * cell.x, -down * cell.y};
}
