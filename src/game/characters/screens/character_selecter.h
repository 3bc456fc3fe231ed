// What the board needs to show anybody as a pawn.
#pragma once

#include <memory>
#include <string>

#include "content/sheets/keyed_rows.h"
#include "engine/objects/object.h"
#include "game/characters/stats/qav_ikusei_enums.h"

class AnimationController;
class Texture;

enum class SpriteDictionaryTypes { Sprite4_x_4 };  // how the poses lie on a pawn's sheet

class CharacterSelecter : public Component {
public:
    struct CharacterData {
        int Id = 0;
        std::string Name;
        std::shared_ptr<Texture> MainTexture;
        std::shared_ptr<AnimationController> CharacterAnimator;  // none: the common one
        QavIkuseiEnums::InclinationType PlayerType{};
        SpriteDictionaryTypes TextureType = SpriteDictionaryTypes::Sprite4_x_4;
    };

    static inline Ref<CharacterSelecter> Instance;

    std::shared_ptr<AnimationController> CommonController;

    // Of the first character when the id is unknown. Only the sheets that are asked for are read.
    const CharacterData& GetCharacterDataByKey(int id);
    void AddNewCharacterData(const CharacterData& data) { characterDataListCache.TryAdd(data.Id, data); }

    void OnWake() override { Instance = this; }

private:
    KeyedRows<int, CharacterData> characterDataListCache;
};
