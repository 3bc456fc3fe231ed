// Lies on a shop's square. While the board's camera looks at it, the page offers a look at that island's wares.
#pragma once

#include <string>

#include "engine/objects/component.h"

class ShopMasuTrigger : public Component {
public:
    static constexpr int Layer = 21;
    static inline Ref<ShopMasuTrigger> CurrentShowTrigger;  // the camera's to set and clear

    std::string island;  // as it stands in the shop's address
    int islandID = 0;

    // The one that a camera looks at from no farther than that.
    static Ref<ShopMasuTrigger> SeenBy(const Object& camera, float reach);

    void SettingIslandData(int newIslandID) { islandID = newIslandID; }

    void OnWake() override;
};
