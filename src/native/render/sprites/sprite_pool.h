// The objects of the flat sprites. A sprite gets the object that needs the least change to show it.
#pragma once

#include <map>
#include <vector>

#include "native/render/sprites/shape_renderer.h"

class SpritePool {
public:
    void BeginList();

    // Each claims the oldest that fits, or none.
    SpriteInfo* ClaimUnchanged(std::uint64_t key, std::uint64_t updateHash);
    SpriteInfo* ClaimOfMaterial(std::uint64_t key);
    // One that was hidden when the list began, else a new one. Those that are shown may still be wanted as they are.
    SpriteInfo& ClaimSpare(const Ref<Object>& parent);

    void HideUnclaimed();
    void DestroySpare();

    const std::vector<Ref<SpriteInfo>>& All() const { return cacheSprite_; }

private:
    using Look = std::pair<std::uint64_t, std::uint64_t>;  // key and update hash

    std::vector<Ref<SpriteInfo>> cacheSprite_;

    // For one list. What was claimed by another of them is passed over when its turn comes.
    std::multimap<Look, SpriteInfo*> byLook;
    std::multimap<std::uint64_t, SpriteInfo*> byKey;
    std::vector<SpriteInfo*> trashSpriteList_, shown;  // the oldest last
};
