// Every question and notice of the game's own screens.
#pragma once

#include "core/master.h"
#include "engine/draw/sprite.h"
#include "ui/pages/page.h"

class Button;
class Image;
class SimpleGamePadCatcher;
class SimplePlatformSubUiController;
class Text;

enum class YesNoWindowType { Square, Rectangle, Shop };

// Sizes of the square window, in units.
// clang-format off
enum class YesNoSzieType {
    None = -1,
    X800_Y360, X800_Y500, X800_Y800,
    X1000_Y360, X1000_Y500, X1000_Y650, X1000_Y800,
    X1200_Y360, X1200_Y500, X1200_Y800,
};
// clang-format on

struct YesNoDialogueOption {
    bool UseBackGround = false;  // dims what lies behind
    bool OnlyYes = false;
    bool UseFullScreenButton = false;                // a notice without buttons; a tap anywhere answers yes
    std::optional<LanguageKey> UseSpecificLanguage;  // none: the current one
    float AutoCloseTime = -1;                        // after which a notice answers yes by itself
    YesNoWindowType yesNoWindowType = YesNoWindowType::Square;
    YesNoSzieType UesSizeMockup = YesNoSzieType::None;
    std::string Message;
};

// For the shop's window: what is traded, and which stat it changes.
struct ShopYesNoDialogueOption : YesNoDialogueOption {
    std::shared_ptr<Sprite> ItemImageSprite;
    std::string ItemName;
    std::string ItemDescription;  // of a thing that changes neither attack nor defence
    std::string ChangeStatus;
    int OriStatusValue = -1, NewStatusValue = -1;  // both -1: none
};

// One layout of the window.
struct YesNoDialogueBase {
    Ref<Image> blackGround;
    Ref<Object> Base;
    Ref<Object> GoOn;  // tells how to leave a notice
    Ref<Text> Message, YesButtonMessage, NoButtonMessage;
    Ref<Button> YesButton, NoButton;  // side by side below one object
};

struct ShopYesNoDialogueBase : YesNoDialogueBase {
    Ref<Image> ItemImage;
    Ref<Image> StatusSign;  // beside the figures, for attack and defence
    Ref<Text> ItemName, ItemDescription, ChangeStatusText, OriStatusValue, NewStatusValue;
    std::shared_ptr<Sprite> WeaponSprite, ArmorSprite;
};

class YesNoDialogueModal : public Modal {
public:
    Ref<Button> FullScreenButton;
    YesNoDialogueBase Square, Rectangle;
    ShopYesNoDialogueBase Shop;
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<SimplePlatformSubUiController> SPSC;

    // Opens the dialog; the promise resolves with the answer.
    template <class Option>
    static Promise<bool> Ask(Option option) {
        return Show(std::any(std::move(option)));
    }

    void OnActivateWidget(ModalOptionPtr option) override;

    // Of several answers the first counts.
    void Yes();
    void No();
    void PlayClose();
    void DoClose() { Close(); }  // called at the end of the way out

private:
    static Promise<bool> Show(std::any option);

    std::array<const YesNoDialogueBase*, 3> Layouts() const { return {&Square, &Rectangle, &Shop}; }  // by window type
    void HideLayouts();
    void SetShopDialogueMessage(const ShopYesNoDialogueOption& option);
    void OfferAnswers(const YesNoDialogueOption& option);
    void SetUpNotice();
    Routine AnswerByKey();
    void UseLanguage(LanguageKey language);
    void PressFullScreen();
    Routine AnswerAfter(float seconds);
    void Answer(bool yes);

    const YesNoDialogueBase* current = nullptr;
    bool isPlayingEnd = false;  // an answer was given
};
