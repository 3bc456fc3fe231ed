/*
 * Cuts a cast down to a group that stands evenly about position 0 and keys it by position.
 * GetThumbnailPosData leaves the choice to Balanced, which keeps the whole cast, a mirrored pair,
 * one person or nobody; FirstScene works apart from it, on the raw rows.
 */
#include "frontend/logbook/thumbnail_cast.h"

#include <algorithm>

namespace {

using Character = EventThumbnail::Character;

bool Mirror(const Character& a, const Character& b) { return std::abs(a.PosX) == std::abs(b.PosX); }

ThumbnailCast FocusedAlone(const ThumbnailCast& crowd, const std::string& focusSpriteId) {
    // The loop copies each character, so moving the one who stays to the middle leaves the crowd
    // unchanged.
    for (Character character : crowd) {
        character.PosX = 0;
        if (std::to_string(character.Id) == focusSpriteId) return {character};
    }
    return {};
}

ThumbnailCast MirroredPair(const ThumbnailCast& cast) {
    for (auto a = cast.begin(); a != cast.end(); ++a) {
        for (auto b = a + 1; b != cast.end(); ++b) {
            if (Mirror(*a, *b)) return {*a, *b};
        }
    }
    return {};
}

// Places -300, 0, 300 stay whole; -300, 0, 200 leave only the middle one; -300, 200 leave nobody.
ThumbnailCast Balanced(const ThumbnailCast& cast, const std::string& focusSpriteId) {
    if (cast.size() <= 1) return cast;
    if (cast.size() > 3) return FocusedAlone(cast, focusSpriteId);
    const auto middle = std::ranges::find(cast, 0, &Character::PosX);
    if (middle == cast.end()) return MirroredPair(cast);
    ThumbnailCast sides = cast;
    std::erase_if(sides, [](const Character& character) { return character.PosX == 0; });
    return MirroredPair(sides).empty() ? ThumbnailCast{*middle} : cast;
}

}  // namespace

ThumbnailCast FirstScene(const ThumbnailCast& characters) {
    ThumbnailCast scene;
    for (const Character& character : characters) {
        if (std::ranges::find(scene, character.PosX, &Character::PosX) != scene.end()) break;
        scene.push_back(character);
    }
    return scene;
}

std::map<int, Character> GetThumbnailPosData(const ThumbnailCast& characterData, const std::string& focusSpriteId) {
    std::map<int, Character> places;
    // Of two at the same place the later one replaces the earlier.
    for (const Character& character : Balanced(characterData, focusSpriteId)) places[character.PosX] = character;
    return places;
}
