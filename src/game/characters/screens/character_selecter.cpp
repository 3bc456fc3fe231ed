/*
 * Collects what a pawn needs when its id is first asked for, and keeps it for later calls.
 */
#include "game/characters/screens/character_selecter.h"

#include "engine/animation/animation_controller.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/stats/character_data_manager.h"

DESCRIBE(CharacterSelecter) {
    c.Base<Component>();
    c.Field("CommonController", &CharacterSelecter::CommonController);
}

const CharacterSelecter::CharacterData& CharacterSelecter::GetCharacterDataByKey(int id) {
    if (const CharacterData* known = characterDataListCache.Find(id)) return *known;
    const CharacterList& row = CharacterDataManager::Instance->GetCharacterById(id);
    AddNewCharacterData({.Id = row.m_ID,
                         .Name = row.Name,
                         .MainTexture = CharacterPictures::GetDotTextureById(row.SpriteId),
                         .PlayerType = row.InclinationType});
    // Looks under the row's own id, as an unknown id brings the first character's row. The unknown
    // id itself is not stored, so it goes through the table each time.
    return *characterDataListCache.Find(row.m_ID);
}
