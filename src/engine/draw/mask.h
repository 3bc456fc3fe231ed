// Shows the children of an object only inside its rectangle, or only where its picture is.
#pragma once

#include "engine/objects/component.h"

class Mask : public Component {
public:
    // The image on the same object cuts by its alpha. Its colour may be clear: only the picture counts.
    bool ByPicture = false;
};
