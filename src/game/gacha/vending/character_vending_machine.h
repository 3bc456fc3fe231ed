// The two panels of the card cabinet: the people of a town on the left, and on the right the three cards and nine
// frames of one of them.
#pragma once

#include "core/util/timer.h"
#include "game/gacha/vending/offered_item.h"

class PoolBehaviour;
class Text;
namespace CharacterGrothTable {
struct CharacterList;
}

class QavVendingMachineCharacterSelectButton : public Component {
public:
    Ref<Image> charaImg, BgImg;
    std::vector<std::shared_ptr<Sprite>> BgSprites;  // normal, focused

    std::string SpriteId, CharaName;

    void Initialize(const CharacterGrothTable::CharacterList& character);
    void Focus(bool focus);

    // Bound to its button.
    void OnSelect();
    void OnClick();
};

class QavVendingMachineCharacterVendingMachine : public Component {
public:
    using Offered = Ref<QavVendingMachineSimpleReward>;

    Ref<CanvasGroup> LeftCanvasGroup, RightCanvasGroup;
    Ref<PoolBehaviour> CharaBaseBtn;
    Ref<Text> CharaNameText;
    Ref<Text> OwnedText;                                                  // how many of the twelve
    std::vector<Ref<QavVendingMachineCharacterRarityBase>> TopThreeCard;  // R, S, U
    Ref<PoolBehaviour> WakuCardBaseBtn;                                   // the eight plain frames
    Ref<QavVendingMachineWakuCardBase> WrWakuCard;
    int LeftPanelMaxColumn = 5, RightPanelMaxColumn = 5;
    std::vector<int> UptoWhichTopThreeButtonList;  // for each card, the first column of frames that leads up to it
    float delayTime = 0.2f;                        // how long the focus rests before pictures are loaded

    std::string CurrSelectCharaSpriteId;

    void VisibleVendingMachine(bool visible);
    void SetupCharacterList(int tag);
    void SetupMachineCardList(std::string spriteId);
    void ShowWhatIsOwned();

    // The gamepad works in one panel at a time.
    void EnterRightPanel();
    void BackToLeftPanel();
    void SelectFirstCard();
    void SkipRewardSeOnce() { skipPlaySelectingSeOnce_reward = true; }

    void OnCharaBtnSelect(const QavVendingMachineCharacterSelectButton& button);
    void OnCharaBtnClick();
    void MaskBtnOnClick(const Offered& item);
    void MaskBtnOnSelect(const Offered& item);
    void MaskBtnOnDeselect(const Offered& item);

    void OnFrame() override;

private:
    void OfferFrames(const std::string& spriteId, int characterId);
    void BindRightPanelBtnNavigation();
    void ResetSlantedUi();
    void SetSlantedUi();
    void MoveCursor(const Offered& item);
    void SelectShownCharacter();

    std::vector<Ref<QavVendingMachineCharacterSelectButton>> charaButtons;
    std::vector<Ref<QavVendingMachineWakuCardBase>> WakuCards;  // as they stand on the shelves
    Offered underCursor;
    Timer timer_;
    bool isSetSlantedUi = true;
    bool skipPlaySelectingSeOnce_dotChara = false, skipPlaySelectingSeOnce_reward = false;
};
