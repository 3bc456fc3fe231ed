#include "game/board/squares/shop_masu_trigger.h"

#include "engine/objects/type.h"
#include "engine/space/collider.h"

DESCRIBE(ShopMasuTrigger) { c.Base<Component>(); }

void ShopMasuTrigger::OnWake() {
    Object& object = GetObject();
    object.Position = {0, 0.25f, 0};
    object.Layer = Layer;
    object.Add<BoxCollider>()->Size = {1, 0.5f, 1};
}
