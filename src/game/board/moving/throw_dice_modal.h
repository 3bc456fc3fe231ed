// The die of a turn. It is thrown, the squares in reach are marked, and the modal stays until the pawn has stopped.
//
//     "ThrowDiceModal"                      the result is the number of steps, or -1 when the player backs out
//     "ThrowDiceModal?ForaceThrow=True"     the same without backing out
//     "ThrowDiceModal?SkipThrowDice=True"   the steps are known already; the result is 1
//     "ThrowDiceModal?SpcialThrow=true"     only a number is wanted: see `ThrowForNumber`; with "&AbilityMasu=true" the
//                                           camera's button stays away
#pragma once

#include "core/util/timer.h"
#include "game/board/moving/destination_choice.h"

class CanvasGroup;
class DiceController;
class Image;
class Sprite;
class Text;

struct ThrowDiceContorl {
    int MinNumber = 1;
    int MaxNumber = 7;  // left out
    int Power = 1;
};

Promise<int> ThrowForNumber(ThrowDiceContorl wanted);  // -1 when the player backs out

class ThrowDiceModal : public DestinationChoice {
public:
    static inline Ref<ThrowDiceModal> Instance;  // of a turn; not of a throw for a number

    Ref<::DiceController> DiceController;
    Ref<Button> DiceButton, SpeedUpButton;
    Ref<CanvasGroup> DiceCanvasGroup, CancelDiceCanvasGroup;
    Ref<Object> ThrowPrompt, HurryKey;
    Ref<Text> DicePowerText;
    Ref<Text> DiceNumberText_Other, DiceNumberText_En;  // the steps left, each on a plate of its own
    std::vector<Ref<Image>> StepIcons;                  // the little die on those plates
    std::vector<std::shared_ptr<Sprite>> StepIconFaces;
    Ref<Object> SpExploreMapContainer, ConsoleExploreMapContainer;  // what helps to look about, on phones and elsewhere

    void OnActivateWidget(ModalOptionPtr option) override;

    void ThrowDice();
    void ThrowDiceWithResultAndPower(int face, int power);
    static int GetDiceResult(int min = 1, int max = 7);  // `max` is left out; a face set by the developers goes first

    void UpdateMoveAmount(int amount);
    void SetMovingUI(bool isMoving);
    void ChangeCameraToTopDown();

    void OnSpeedUpBtnClick();
    void StartSpeedUp();
    void EndSpeedUp();

    void DoCancel();
    void DoClose();

private:
    void ChooseLayout();
    void BeginSpecialThrow(const ModalOption& option);
    void BeginKnownSteps();
    void BeginThrow(bool mayCancel);
    void OfferDie(bool mayCancel);
    Routine ShowThrowGuide(bool mayCancel);
    Routine ShowStepsGuide();
    void ThrowByPad();
    void CancelByPad();
    void Roll(int face, bool staysInPlace);
    Routine Land();
    Routine ActiveReachableMasuAndSetRemainStepNumber();
    void OfferSquares();
    Routine ShowStatusWindow();
    Routine EndSpecialThrow();
    Promise<> DiceTextureFade(bool isFadeIn);

    Ref<Text> DiceNumberText;       // the one in use
    Ref<Object> MoveAbleContainer;  // its plate
    Ref<Object> ExploreMapContainer;
    Timer timer_;
    bool wasThrown = false;
    std::optional<float> oriSpeed;  // while the button that hurries is held
};
