// The letter with which somebody challenges the trainee. It flies in and opens, and a line follows. Whoever showed it
// then presents the challenger, asks for the second line, and closes it.
#pragma once

#include "ui/pages/page.h"

class SimpleGamePadCatcher;
class Text;

class ChallengeLetterModal : public Modal {
public:
    static inline Ref<ChallengeLetterModal> Instance;

    Ref<Object> Letter;
    Ref<Text> ChallengeMessage;  // its parent is the box
    Ref<Text> Signature;
    Ref<SimpleGamePadCatcher> SGPC;

    bool EndAnimation = false;  // the letter lies open
    bool EndText = false;       // the first line was read
    bool EndEvent = false;      // and the second

    void OnActivateWidget(ModalOptionPtr option) override;
    void SetEndAnimation();
    void SetEndText();  // the player has read what is shown
    void ShowGetChallengeCardText();
    void DoClose() { Close(); }

private:
    void ShowMessage(std::string message);
};

// On the letter's animated object, whose clip calls it at its end.
class ChallengeLetterAnimator : public Component {
public:
    Ref<ChallengeLetterModal> modal;

    void EndAnimation() { modal->SetEndAnimation(); }
};
