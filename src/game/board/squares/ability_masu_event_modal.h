// The player picks one of the three colours and throws a die of 4 to 6 for fragments of it. The result is always -1.
//
//     "AbilityMasuEventModal?FragmentPower=2"                    what the die is multiplied by
//     "AbilityMasuEventModal?IsChallenge=true&FragmentPower=2"   as a rival's reward, with the question alone
#pragma once

#include "save/qav_coin_manager.h"
#include "ui/pages/page.h"

class Button;
class CanvasGroup;
class SimpleAnimplayer;
class SimpleGamePadCatcher;
class Text;

class AbilityMasuEventModal : public Modal {
public:
    Ref<Object> FragmentContainer, MessageContainer;
    std::vector<Ref<Button>> FragmentButtons;  // both in the order of FragmentType
    std::vector<Ref<Text>> FragmentCountTextList;
    Ref<Text> Message;
    Ref<Button> CheckSkillBtn;
    Ref<CanvasGroup> MainViewCanvasGroup;
    Ref<SimpleAnimplayer> SAplayer;  // its closing clips end with DoClose
    Ref<SimpleGamePadCatcher> SGPC;

    void OnActivateWidget(ModalOptionPtr option) override;

    void SelectFragment(int id);
    void CheckSkill();
    void PlayClose();
    void DoClose() { Close(); }

private:
    void OnFree() override;
    void SetFragmentCounts();
    void ShowChoice(bool show);
    Routine ThrowDice(FragmentType colour);
    Routine ShowSkills();

    int GetFragmentPower = 1;
};
