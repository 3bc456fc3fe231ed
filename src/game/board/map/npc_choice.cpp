/*
 * Turns a character away when its own sprite id, or the one paired with it in a small table, is
 * already taken.
 */
#include "game/board/map/npc_choice.h"

#include <algorithm>

namespace {

constexpr std::pair<std::string_view, std::string_view> twoForms[] = {
    {"111", "112"}, {"115", "116"}, {"120", "136"}, {"137", "138"}};

std::string_view OtherFormOf(std::string_view spriteId) {
    for (const auto& [one, other] : twoForms) {
        if (spriteId == one) return other;
        if (spriteId == other) return one;
    }
    // Without a second form the id stands for itself, and the second comparison changes nothing.
    return spriteId;
}

}  // namespace

bool MayBeNpc(const std::string& spriteId, const std::vector<std::string>& takenSpriteIds) {
    const std::string_view otherForm = OtherFormOf(spriteId);
    return std::ranges::none_of(takenSpriteIds, [&](const auto& id) { return id == spriteId || id == otherForm; });
}
