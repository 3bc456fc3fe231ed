/*
 * Saves a character in play as id and rarity, and rebuilds the rest from the character table on
 * loading. `LoadData` therefore needs a `CharacterDataManager` whose tables are already read.
 */
#include "game/characters/stats/character_list.h"

#include "core/json.h"
#include "engine/services/log.h"
#include "game/characters/stats/character_data_manager.h"

using CharacterGrothTable::SaveCharacterPack;

DESCRIBE(SaveCharacterPack) {
    c.Field("m_ID", &SaveCharacterPack::m_ID);
    c.Field("m_cardRarity", &SaveCharacterPack::m_cardRarity);
}

std::string SaveCharacterPack::SetToJson(int id, QavIkuseiEnums::CardRarity rarity) {
    m_ID = id;
    m_cardRarity = rarity;
    return ToJson(*this);
}

// Copies everything and then puts two fields back, so a member added to the struct is copied
// without a change here.
void CharacterList::Set(const CharacterList& other) {
    const auto ownRarity = CardRarity;
    const auto ownPositions = BustupFacePositions;
    *this = other;
    CardRarity = ownRarity;
    BustupFacePositions = ownPositions;
}

std::string CharacterList::CreateSaveData() const { return SaveCharacterPack().SetToJson(m_ID, CardRarity); }

void CharacterList::LoadData(const std::string& text) {
    const auto stored = FromJson<SaveCharacterPack>(text);
    Set(CharacterDataManager::Instance->GetCharacterById(stored.m_ID));
    // Must follow `Set`, which keeps the rarity this object had before.
    CardRarity = stored.m_cardRarity;
    if (IsRarity(CardRarity)) return;
    Log::Warning("Character {} is stored with the unknown rarity {}", stored.m_ID, static_cast<int>(CardRarity));
    CardRarity = AllRarities.front();
}

void CharacterList::ShowData() const {
    Log::Info(
        "|CharacterList| ID:{} [Name:{}] [NameShort:{}] [InclinationType:{}] [growType:{}] [GiveCard:{}] [Tag:{}]\n",
        m_ID, Name, NameShort, EnumName(InclinationType), EnumName(growType), GiveCard, EnumName(Tag));
}

// Comparing with the first and last is enough only while `AllRarities` is sorted and its values
// have no gaps.
bool IsRarity(QavIkuseiEnums::CardRarity rarity) {
    return rarity >= AllRarities.front() && rarity <= AllRarities.back();
}

// The letter is the last one of the enumerator's name, so IKUSEI_CARD_RARITY_S gives 'S'. Anything
// outside the four gives 'N'.
char RarityLetter(QavIkuseiEnums::CardRarity rarity) { return IsRarity(rarity) ? EnumName(rarity).back() : 'N'; }

// Pads on the left and never shortens: "7" becomes "007", "1234" stays.
std::string ThreeDigits(std::string_view number) { return fmt::format("{:0>3}", number); }

std::string ThreeDigits(int number) { return ThreeDigits(std::to_string(number)); }
