// Who somebody is: a row of the character table, and the small records that name one.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/objects/math.h"
#include "game/characters/stats/character_base_property.h"

namespace CharacterGrothTable {

// One character, in spite of the name.
struct CharacterList {
    int m_ID = -1;
    std::string Name, NameShort;  // text keys
    QavIkuseiEnums::InclinationType InclinationType = QavIkuseiEnums::InclinationType::None;
    QavIkuseiEnums::GrowType growType = QavIkuseiEnums::GrowType::GROW_TYPE_NONE;
    std::string GiveCard;
    QavIkuseiEnums::ProductTag Tag = QavIkuseiEnums::ProductTag::None;
    std::string SpriteId;  // "7"; names of pictures and events have it as `ThreeDigits`
    std::vector<std::string> BustupFaceIds{"000", "000", "000"};  // for N, R and S; U has a portrait of its own
    // Where three screens put the portrait, by rarity.
    std::array<Vector2, 4> BustupFacePositions{};
    std::array<Vector3, 4> BattleMemberSelectFacePositions{}, BattleModeFacePositions{};
    // Of a character in play; the table's rows have none.
    QavIkuseiEnums::CardRarity CardRarity = QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_COUNTER;

    void Set(const CharacterList& other);  // all but the rarity and `BustupFacePositions`
    void SetCardRare(QavIkuseiEnums::CardRarity rarity) { CardRarity = rarity; }
    QavIkuseiEnums::CardRarity GetCardRarity() const { return CardRarity; }

    // Id and rarity are stored. An unknown id comes back as the first character and an unknown rarity as N, each with
    // a warning; a damaged text raises a DataError.
    std::string CreateSaveData() const;
    void LoadData(const std::string& text);

    void ShowData() const;
};

struct SaveCharacterPack {
    int m_ID = 0;
    QavIkuseiEnums::CardRarity m_cardRarity = QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_N;

    std::string SetToJson(int id, QavIkuseiEnums::CardRarity rarity);
};

}  // namespace CharacterGrothTable

using CharacterGrothTable::CharacterList;

namespace IkuseiNPCList {

// Somebody who is met on the board, at one rarity, and what their gift brings.
struct NPCList {
    int m_Id = 0;  // the sprite number
    std::string Name;
    int GiveCard = 0;
    CharacterBaseProperty GrowProperty;
};

}  // namespace IkuseiNPCList

// One picture of the event gallery.
struct GallerySingleCharacterData {
    std::string Name, SpriteID;
    QavIkuseiEnums::CardRarity Rare = QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_N;
};

inline constexpr std::array AllRarities{
    QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_N, QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_R,
    QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_S, QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_U};

bool IsRarity(QavIkuseiEnums::CardRarity rarity);      // one of the four
char RarityLetter(QavIkuseiEnums::CardRarity rarity);  // 'N', 'R', 'S' or 'U'

// A number as the names of pictures and events have it: "007".
std::string ThreeDigits(std::string_view number);
std::string ThreeDigits(int number);
