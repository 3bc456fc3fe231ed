// Tells over the boot screen which build this is.
#pragma once

#include "engine/objects/object.h"

class Text;

class InitializeDebugView : public Component {
public:
    Ref<Text> DebugText;

    void Redraw();
};
