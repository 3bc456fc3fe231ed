// A character who has finished a run, as a party gets it.
#pragma once

#include "game/training/record/character_ikusei_data.h"

// None when its save is absent or damaged.
inline std::shared_ptr<CharacterIkuseiData> LoadFinishedCharacter(const SaveName& card) {
    auto character = std::make_shared<CharacterIkuseiData>();
    character->SetIkuseiCharacter(card.id, card.rarity);
    return character->DoLoadAll(false) ? character : nullptr;
}
