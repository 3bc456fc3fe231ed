/*
 * Turns the data of one apprentice into a row of the selection, and passes the row's input on to
 * SelectBaseCharacter. Show fills in all that is known at once and leaves the pictures hidden.
 * ShowPictures adds them later from the Data that Show has stored, so it may only follow Show.
 * Each slot carries its character, row index and rarity, which lets the selection work from a slot
 * alone.
 */
#include "game/training/setup/character_panel.h"

#include "core/game_setting.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/ui/button.h"
#include "engine/ui/layout.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/screens/inclination_tag.h"
#include "game/training/setup/select_base_character.h"
#include "ui/texts/phrase.h"

DESCRIBE(CharacterPack) {
    c.Base<Component>();
    c.Field("button", &CharacterPack::button);
    c.Field("CenterIcon", &CharacterPack::CenterIcon);
    c.Field("CenterLock", &CharacterPack::CenterLock);
    c.Field("Cursor", &CharacterPack::Cursor);
    c.Operation("ClickEvent", &CharacterPack::ClickEvent);
    c.Operation("OnCharacterMaskSelect", &CharacterPack::OnCharacterMaskSelect);
    c.Operation("UpdateLongTapEvent", &CharacterPack::UpdateLongTapEvent);
}

DESCRIBE(CharacterPanel) {
    c.Base<Component>();
    c.Field("DotIcon", &CharacterPanel::DotIcon);
    c.Field("CharacterName", &CharacterPanel::CharacterName);
    c.Field("Type", &CharacterPanel::Type);
    c.Field("TrainnedIcon", &CharacterPanel::TrainnedIcon);
    c.Field("Glow", &CharacterPanel::Glow);
    c.Field("characterPack", &CharacterPanel::characterPack);
    c.Operation("ClickEvent", &CharacterPanel::ClickEvent);
}

namespace {

constexpr float rowHeight = 148;

// A null picture hides the whole object, so that no image is drawn without a sprite.
void SetPicture(Image& image, CharacterPictures::Picture picture) {
    // The test comes first, because the picture is moved away in the next line.
    image.GetObject().SetActive(picture != nullptr);
    image.Sprite = std::move(picture);
}

}  // namespace

void CharacterPack::ClickEvent() { SelectBaseCharacter::Instance->OnSlotClick(this); }
void CharacterPack::UpdateLongTapEvent() { SelectBaseCharacter::Instance->OnSlotPress(this); }

// A finger selects with its tap: what it only touches may be the beginning of a swipe.
void CharacterPack::OnCharacterMaskSelect() {
    if (!GameSetting::IsTouchMode()) SelectBaseCharacter::Instance->SetOnSelect(this);
}

void CharacterPanel::ClickEvent() { SelectBaseCharacter::Instance->OnRowClick(*this); }

void CharacterPanel::Show(const UiCharacterBaseInfo& info) {
    // Kept for ShowPictures, and for the selection, which looks rows up by character and index.
    Data = info;
    GetObject().Name = fmt::format("Apprentice:{}", info.Character->m_ID);
    CharacterName->SetText(Phrase(LanguageDataGroup::CharacterName, info.Character->Name));
    Type->Show(info.Character->InclinationType);
    TrainnedIcon->SetActive(info.HasTrainned);
    Glow->SetActive(false);
    // A row may have shown somebody else before, so the old pictures go at once.
    SetPicture(*DotIcon, nullptr);
    for (const auto rarity : AllRarities) {
        // The rarity's value is the position of the slot. A row with too few slots ends in an
        // exception from at.
        CharacterPack& slot = *characterPack.at(static_cast<size_t>(rarity));
        slot.Character = info.Character;
        slot.Index = info.Index;
        slot.Rare = rarity;
        slot.isUnlock = info.Unlocked[static_cast<size_t>(rarity)];
        slot.CenterLock->SetActive(!slot.isUnlock);
        slot.Cursor->SetActive(false);
        SetPicture(*slot.CenterIcon, nullptr);
    }
    // FirstUnlocked reads the flags that the loop has just set.
    StandOut(FirstUnlocked() != nullptr);
}

// Those who can sail are in full colour and size, and so near each other.
void CharacterPanel::StandOut(bool maySail) {
    DotIcon->Color.a = CharacterName->Color.a = maySail ? 1 : 0.4f;
    Type->GetObject().SetActive(maySail);
    const float size = maySail ? 1 : 0.5f;
    // The layout height shrinks together with the scale: 148 for those who can sail, 74 for the
    // rest.
    Get<LayoutElement>()->PreferredSize.y = rowHeight * size;
    DotIcon->GetObject().Scale = Vector3(size);
    for (const auto& slot : characterPack) slot->GetObject().Scale = Vector3(size);
}

void CharacterPanel::ShowPictures() {
    const std::string& spriteId = Data.Character->SpriteId;
    SetPicture(*DotIcon, CharacterPictures::StandingPawn(spriteId));
    for (const auto& slot : characterPack) {
        // Locked slots keep the hidden picture from Show, under their lock.
        if (slot->isUnlock)
            SetPicture(*slot->CenterIcon, CharacterPictures::GetCharacterByRareAndId(slot->Rare, spriteId));
    }
}

Ref<CharacterPack> CharacterPanel::FirstUnlocked() const {
    // The search goes in order of rarity value, so the slot with the lowest unlocked one is found.
    const auto found = std::ranges::find_if(characterPack, [](const auto& slot) { return slot->isUnlock; });
    return found == characterPack.end() ? nullptr : *found;
}
