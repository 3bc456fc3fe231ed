/*
 * Registers the marker component with its base, describing none of its fields.
 */
#include "native/render/sprites/line_info.h"

#include "engine/objects/type.h"

DESCRIBE(LineInfo) { c.Base<Component>(); }
