// The table on which the player throws against the keeper. The keeper's die never shows a six, but wins a tie.
#pragma once

#include "engine/objects/component.h"
#include "engine/objects/routine.h"

class Button;
class DiceController;
class SimpleGamePadCatcher;
class Text;

class DiceDuel : public Component {
public:
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<Button> DiceButton;
    Ref<Object> ThrowPrompt;
    Ref<DiceController> MyDiec, TavenrokDice;
    Ref<Text> MyName, KeeperName, MyNumber, KeeperNumber;

    bool DebugAttackWin = false;  // the next throw is a six

    Routine Play(std::string keeperName);  // shows the table, and ends when both dice lie
    bool IsWon() const { return myDiceResult > keeperResult; }
    void PutAway() { GetObject().SetActive(false); }

    void ThrowDice();

private:
    void SetTable(const std::string& keeperName);
    void OfferThrow(bool offered);
    int GetDiceResult();

    int myDiceResult = 0, keeperResult = 0;  // 0 until it is thrown
    bool finishedThrowDice = false;
};
