// The rectangle of an object on a canvas, from the words `rect`, `at`, `size`, `margin` and `pivot`.
#pragma once

#include "engine/draw/sprite.h"
#include "source.h"

// As fields of the object. A picture without a size is as large as it was drawn, and stands on the origin of its
// drawing.
Data::Map ReadRect(const Node& object, const Sprite* picture);
