// The page behind the whole set-up of a run: the quay, and on it whoever is chosen just now, with their presents.
// The choosing is done in modals over it: first `SelectBaseCharacter`, then `SelectBaseCard`.
#pragma once

#include "game/characters/stats/character_list.h"
#include "ui/pages/page.h"

class CanvasGroup;
class Image;
class InclinationTag;
class SimplePlatformSubUiController;
class Sprite;
class Text;

class SelectCharacter : public Page {
public:
    using Sprites = std::vector<std::shared_ptr<Sprite>>;

    struct lastPickCharacterInfo {
        int index = -1;  // of its row
        int m_id = -1;
        QavIkuseiEnums::CardRarity rarity{};
        int lastTitle = 0;  // the tab on which it was decided
    };

    static inline Ref<SelectCharacter> Instance;

    Sprites rankSprites;              // by rarity
    Sprites rankN_BackgroundSprites;  // by inclination
    Sprites rank_BackgroundSprites;   // by rarity
    Ref<Image> CharacterBg, CharacterMainImage, CharacterRankBg;
    Ref<CanvasGroup> CharacterMainImageCanvasGroup;
    Ref<InclinationTag> CharacterTypeBg;
    Ref<Text> CharacterName;
    Ref<Object> Chosen, Nobody;  // the two faces of the plate below the portrait
    Ref<Object> Hints;           // the ground of the two below
    Ref<Object> LongTapMessage;
    Ref<Text> Strengths;            // what the one on the quay is good at
    std::vector<Ref<Image>> Items;  // the presents
    Ref<Object> SelectCharaTitle, SelectPresentTitle;
    Ref<SimplePlatformSubUiController> SPSC;

    lastPickCharacterInfo lastPickInfo;

    void OnActivatePage(PageOptionPtr option) override;

    void SetCharacter(int id, QavIkuseiEnums::CardRarity rarity, int index);  // -1 for nobody
    void SetPageTitle(QavIkuseiEnums::SelectCharacterType step);
    void SetPresent(const Sprites& sprites);  // none for an empty place

    void StartTrainee() const;  // makes the last pick the character in training

private:
    Routine ShowPortrait(CharacterList character, QavIkuseiEnums::CardRarity rarity);

    RoutineHandle changeCharacter;
};
