// On a root object: the cameras below it see only what is below it, and no other camera sees that. So two scenes can
// stand in the same place and use the same layers.
#pragma once

#include <vector>

#include "engine/objects/component.h"

class SeparateWorld : public Component {
public:
    static const Object* Of(Object& object);  // the root of its world; none for the ordinary one

    void OnWake() override;
    void OnDestroy() override;

private:
    static inline std::vector<const Object*> roots;
};
