// A row of the character selection: one apprentice, and a slot for each rarity of their card.
#pragma once

#include "engine/objects/component.h"
#include "game/characters/stats/character_list.h"

class Button;
class Image;
class InclinationTag;
class Text;

class CharacterPack : public Component {
public:
    Ref<Button> button;
    Ref<Image> CenterIcon;  // the card's face, on the ground of its rarity
    Ref<Object> CenterLock, Cursor;

    // Bound to its button. The selection decides what they do.
    void ClickEvent();
    void OnCharacterMaskSelect();
    void UpdateLongTapEvent();

    const CharacterList* Character = nullptr;
    int Index = 0;  // of its row
    QavIkuseiEnums::CardRarity Rare{};
    bool isUnlock = false;  // the player may sail with this card
};

class CharacterPanel : public Component {
public:
    struct UiCharacterBaseInfo {
        int Index = 0;
        const CharacterList* Character = nullptr;
        bool HasTrainned = false;
        std::array<bool, 4> Unlocked{};  // by rarity
    };

    Ref<Image> DotIcon;
    Ref<Text> CharacterName;
    Ref<InclinationTag> Type;
    Ref<Object> TrainnedIcon;
    Ref<Object> Glow;                               // while the cursor is in this row
    std::vector<Ref<CharacterPack>> characterPack;  // by rarity

    UiCharacterBaseInfo Data;

    void Show(const UiCharacterBaseInfo& info);  // all but the pictures, which take a moment to read
    void ShowPictures();
    Ref<CharacterPack> FirstUnlocked() const;  // or none
    void ClickEvent();                         // beside the slots

private:
    void StandOut(bool maySail);
};
