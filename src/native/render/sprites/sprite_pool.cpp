/*
 * Lends out the sprites' objects for the length of one list. BeginList sorts them by look, by key
 * and by whether they are shown, and the claims take from these indexes. An object stands in
 * several of them, so the flag IsFrameDraw is what keeps it from being claimed twice.
 * HideUnclaimed and DestroySpare have to wait for the last claim.
 */
#include "native/render/sprites/sprite_pool.h"

#include <algorithm>

#include "native/render/library_values.h"
#include "native/render/list_checks.h"

namespace {

// True only for the first to ask since BeginList lowered the flag.
bool Claim(SpriteInfo& info) { return !std::exchange(info.IsFrameDraw, true); }

template <class Key>
SpriteInfo* ClaimFirst(std::multimap<Key, SpriteInfo*>& waiting, const Key& key) {
    for (auto entry = waiting.lower_bound(key); entry != waiting.end() && entry->first == key;) {
        SpriteInfo* info = entry->second;
        entry = waiting.erase(entry);
        if (Claim(*info)) return info;
    }
    return nullptr;
}

SpriteInfo* ClaimLast(std::vector<SpriteInfo*>& waiting) {
    while (!waiting.empty()) {
        SpriteInfo* info = waiting.back();
        waiting.pop_back();
        if (Claim(*info)) return info;
    }
    return nullptr;
}

}  // namespace

void SpritePool::BeginList() {
    byLook.clear();
    byKey.clear();
    trashSpriteList_.clear();
    shown.clear();
    for (const auto& owned : cacheSprite_) {
        SpriteInfo& info = *owned;
        info.IsFrameDraw = false;
        byLook.emplace(Look(info.keyhash, info.updatehash), &info);
        byKey.emplace(info.keyhash, &info);
        (info.GetObject().ActiveSelf() ? shown : trashSpriteList_).push_back(&info);
    }
    // ClaimLast takes from the back, so both are turned round for the oldest object to go first.
    std::ranges::reverse(trashSpriteList_);
    std::ranges::reverse(shown);
}

SpriteInfo* SpritePool::ClaimUnchanged(std::uint64_t key, std::uint64_t updateHash) {
    return ClaimFirst(byLook, Look(key, updateHash));
}

SpriteInfo* SpritePool::ClaimOfMaterial(std::uint64_t key) { return ClaimFirst(byKey, key); }

SpriteInfo& SpritePool::ClaimSpare(const Ref<Object>& parent) {
    if (SpriteInfo* hidden = ClaimLast(trashSpriteList_)) return *hidden;
    // Lists that fail hide nothing, and would let the pool grow for ever. No list is longer than a full pool.
    if (cacheSprite_.size() >= MostListItems) {
        // Only a full pool gives up a shown object, though a later sprite might have matched it.
        if (SpriteInfo* unclaimed = ClaimLast(shown)) return *unclaimed;
    }
    SpriteInfo& made = *cacheSprite_.emplace_back(ShapeRenderer::Make<SpriteInfo>(parent, TagSprite, LayerSprite));
    made.GetObject().SetActive(false);
    Claim(made);
    return made;
}

void SpritePool::HideUnclaimed() {
    while (SpriteInfo* info = ClaimLast(shown)) info->GetObject().SetActive(false);
}

void SpritePool::DestroySpare() {
    while (SpriteInfo* info = ClaimLast(trashSpriteList_)) DestroyNow(&info->GetObject());
    // References to the objects just destroyed compare equal to null and go here.
    std::erase(cacheSprite_, nullptr);
}
