// Joins all meshes below it into one for each name of a material. They stand in the new child "Combine", in the
// coordinates of the world, and the objects that had them are gone.
#pragma once

#include "engine/objects/object.h"

class ComebinMesheDemo : public Component {
public:
    void OnStart() override { StartRoutine(doCombine()); }

private:
    Routine doCombine();
};
