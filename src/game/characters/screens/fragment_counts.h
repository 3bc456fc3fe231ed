// The purse of fragments, as the status and the skills show it.
#pragma once

#include "engine/draw/text.h"
#include "game/training/record/skill_plan.h"

class FragmentCounts : public Component {
public:
    Ref<Text> RedFragmentText, BlueFragmentText, GreenFragmentText;
    Color DefaultTextColor, OnCostTextColor;

    void Show(const FragmentCost& planned = {}) const;  // what is left after these
};
