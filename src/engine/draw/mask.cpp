/*
 * Registers Mask as a Component and names its one stored field.
 */
#include "engine/draw/mask.h"

#include "engine/objects/type.h"

DESCRIBE(Mask) {
    c.Base<Component>();
    c.Field("ByPicture", &Mask::ByPicture);
}
