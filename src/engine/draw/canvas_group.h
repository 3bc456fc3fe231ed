// Fades a part of a canvas and switches off what it does. The three values are independent of each other.
#pragma once

#include "engine/objects/component.h"

class Object;

class CanvasGroup final : public Component {
public:
    float Alpha = 1;
    bool Interactable = true;
    bool BlocksRaycasts = true;  // whether the pointer finds anything in it
    bool IgnoreParentGroups = false;

    // What opens is hidden until all the pictures that it shows are on the device, for a second at most.
    static void ComeWhole(Object& opened);
    bool IsAwaited() const;
    void Arrive() { awaitedUntil = 0; }

    struct State {
        float alpha = 1;
        bool interactable = true, blocksRaycasts = true;
    };
    // What all groups above an object, and on it, make of it.
    static State Of(const Object& object);
    State Under(const State& above) const;

private:
    double awaitedUntil = 0;
};
