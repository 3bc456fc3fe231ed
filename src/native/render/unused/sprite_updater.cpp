/*
 * Asks the subclass for a picture at each update and sets it, whether or not it has changed.
 */
#include "native/render/unused/sprite_updater.h"

#include "engine/draw/image.h"
#include "engine/objects/type.h"

DESCRIBE(SpriteUpdater) {
    c.Base<Component>();
    c.Field("Image", &SpriteUpdater::Image);
    c.Field("Atlas", &SpriteUpdater::Atlas);
    c.Field("Id", &SpriteUpdater::Id);
}

void SpriteUpdater::UpdateGame(const Msg::UpdateFrame& frame) { Image->Sprite = getSprite(frame); }
