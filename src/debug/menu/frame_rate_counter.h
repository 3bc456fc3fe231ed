// How many frames were shown in the last second, and how long the slowest took.
#pragma once

#include "engine/objects/object.h"

class Text;

class FrameRateCounter : public Component {
public:
    static inline Ref<FrameRateCounter> Instance;

    Ref<Text> Label;

    void OnWake() override;
    void OnEnable() override;
    void OnFrame() override;

private:
    int frames = 0;
    double since = 0, last = 0, slowest = 0;
};
