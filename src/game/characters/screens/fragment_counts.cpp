/*
 * Shows how much of each fragment is left once a planned cost is taken off the purse, and colours
 * the counts that the plan touches.
 */
#include "game/characters/screens/fragment_counts.h"

#include "engine/objects/type.h"
#include "save/qav_coin_manager.h"

DESCRIBE(FragmentCounts) {
    c.Base<Component>();
    c.Field("RedFragmentText", &FragmentCounts::RedFragmentText);
    c.Field("BlueFragmentText", &FragmentCounts::BlueFragmentText);
    c.Field("GreenFragmentText", &FragmentCounts::GreenFragmentText);
    c.Field("DefaultTextColor", &FragmentCounts::DefaultTextColor);
    c.Field("OnCostTextColor", &FragmentCounts::OnCostTextColor);
}

void FragmentCounts::Show(const FragmentCost& planned) const {
    constexpr int mostShown = 9999;
    const auto show = [&](Text& label, FragmentType type, int cost) {
        // The cap applies after the cost: 12000 held less 500 still shows 9999, while 10200 less
        // 300 shows 9900. Nothing is cut off below zero, so 3 less 5 shows -2.
        label.SetText(std::to_string(std::min(QAVCoinManager::GetDataByEnum(type) - cost, mostShown)));
        label.Color = cost > 0 ? OnCostTextColor : DefaultTextColor;
    };
    show(*RedFragmentText, FragmentType::Red, planned.RedCost);
    show(*BlueFragmentText, FragmentType::Blue, planned.BlueCost);
    show(*GreenFragmentText, FragmentType::Green, planned.GreenCost);
}
