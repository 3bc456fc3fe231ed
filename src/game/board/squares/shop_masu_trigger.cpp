/*
 * Finds a shop's square by a ray along the camera's view. The mask lets through only the layer
 * that OnWake gives the object, so colliders on other layers don't block the sight.
 */
#include "game/board/squares/shop_masu_trigger.h"

#include "engine/objects/type.h"
#include "engine/space/collider.h"

DESCRIBE(ShopMasuTrigger) { c.Base<Component>(); }

Ref<ShopMasuTrigger> ShopMasuTrigger::SeenBy(const Object& camera, float reach) {
    const Ray sight{camera.WorldPosition(), camera.WorldRotation() * Vector3(0, 0, 1)};
    const auto hit = Raycast(sight, reach, 1u << Layer);
    return hit ? hit->collider->Get<ShopMasuTrigger>() : nullptr;
}

void ShopMasuTrigger::OnWake() {
    Object& object = GetObject();
    object.Position = {0, 0.25f, 0};
    object.Layer = Layer;
    object.Add<BoxCollider>()->Size = {1, 0.5f, 1};
}
