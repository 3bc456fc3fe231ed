// The bag of cards. The player picks one and plays it; with "?RplaceCard=true" the bag is too full, and the only way
// out is to throw one away. The result is that card's place in the bag, or -1.
//
// With touch, the description and the button are always there. With a pad they appear when a card has been picked.
#pragma once

#include "game/training/items/ikusei_card_list.h"
#include "ui/pages/page.h"

class Button;
class CanvasGroup;
class CardFace;
class PoolBehaviour;
class ScrollView;
class SimpleGamePadCatcher;
class SimplePlatformSubUiController;
class Sprite;
class Text;

class CardItemBackpackModal : public Modal {
public:
    Ref<PoolBehaviour> CardItemObj;  // a row: a button with a CardFace
    Ref<ScrollView> List;
    Ref<Text> TitleText, currentCardCountText, maxCardCountText, Description, UseLabel;
    Ref<CardFace> SelectedFace;
    Ref<Button> FullScreenCloseButton, BackButton, DoUseCardButton;
    Ref<Object> DescriptionContainter, UseCardContainter;
    Vector2 UseCardContainerTouchModeSize{0};
    std::shared_ptr<Sprite> OnSelectSprite, UnSelectSprite;
    Color OverfullColor{1, 0, 0, 1};
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<SimplePlatformSubUiController> SPSC;  // may be absent
    Ref<::CanvasGroup> CanvasGroup;

    void OnActivateWidget(ModalOptionPtr option) override;

    // Bound to controls.
    void OnUseCard();
    void Leave();
    void KeepInView(Ref<Object> row);
    void OnUseBtnSelect() { LightUseButton(true, false); }
    void OnUseBtnDeSelect() { LightUseButton(false, false); }
    void OnUseBtnPointerEnter() { LightUseButton(true, true); }
    void OnUseBtnPointerExit() { LightUseButton(false, true); }
    void DoClose() { Close(); }  // at the end of the way out

    // Nothing calls it.
    Routine delayDoAction(std::function<void()> action, float seconds);

private:
    void AddRow(const IkuseiCardList::SimpleCard& card);
    void LinkRows();
    void ShowCounts();
    void SetUpMode();
    void SetUpUsePanel();

    bool CanChoose(const IkuseiCardList::SimpleCard& card) const;
    void SelectCard(int index);
    void MarkRow(int index, bool selected);
    void EnableUseButton(bool enable);
    void ShowUsePanel(bool show);
    void LightUseButton(bool lit, bool byPointer);
    void CloseCurrentSelectCard();
    void Cancel();

    void StopInput();
    void PlayClose();

    std::vector<IkuseiCardList::HeldCard> cardList;
    std::vector<Ref<Button>> buttons;
    int lastSelectId = -1;
    bool OnThrowCard = false;
};
