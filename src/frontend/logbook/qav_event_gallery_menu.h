// The logbook's index: the people of one town on the left page, and on the right one whoever is selected.
#pragma once

#include "game/characters/stats/character_list.h"
#include "ui/pages/page.h"
#include "ui/views/view_window.h"

class CanvasGroup;
class PoolBehaviour;
class QavEventGalleryCharacterCard;
class SimpleGamePadCatcher;
class Text;

class QavEventGalleryMenu : public Page {
public:
    using Card = QavEventGalleryCharacterCard;
    using ProductTag = QavIkuseiEnums::ProductTag;

    Ref<PoolBehaviour> cardPool;
    ViewWindow viewWindow;  // a tab for each town
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<::CanvasGroup> CanvasGroup;
    Ref<Button> DecideBtn;       // for touch
    Ref<Object> Person, Nobody;  // the right page shows one of them
    Ref<Image> Portrait;
    Ref<Text> PersonName, PersonWritten;

    bool IsDecideChara = false;  // the page is being left

    void OnActivatePage(PageOptionPtr option) override;

    void OnTabClick(const std::string& productTag);
    void OnDecideBtnclick();
    void GoToQavMenu();

    // For the cards
    void Introduce(const CharacterList* character);
    void SettingCurrentSelectingCharacterCard(Ref<Card> cardData);
    bool SameAsCurrentSelectingCharacterCard(Ref<Card> cardData) const;
    bool TakesAnotherCard() const;  // not right after one was tapped
    void Open(Ref<Card> card);

    void BindSelectEvent(Object& target);  // nothing calls it

private:
    void RenderTagData(const std::string& productTag);  // a town's tag, or the sprite id of somebody from there
    void ShowData(ProductTag tag, const std::string& focusSpriteID);
    void CreateCharacterCards(const std::vector<const CharacterList*>& characterList, const std::string& focusSpriteID);
    void TurnToTown(ProductTag tag);
    ProductTag GetNextProductTag(int offset) const;
    static ProductTag TranferToProductTag(const std::string& productTag);
    Routine TurnToPagesOf(Ref<Card> card);

    ProductTag nowTag = ProductTag::None;
    std::string focusCharacterID;  // whose page was open last
    Ref<Card> currentSelectingCharacterCard_;
    double nextTapAt = 0;
};
