// The system's own dialog, which needs neither pages nor the game's content: questions and notices of start-up and
// downloads. It stands on a barrier that catches every click beside it.
#pragma once

#include "core/util/singleton.h"
#include "ui/pages/screen_locker.h"

class Button;
class Text;
class UIPlayable;

class Popup : public KinetorEx, public ScreenLocker::IModalEventHandler {
public:
    struct Option {
        std::string Message;
        std::string YesButtonText = "はい", NoButtonText = "いいえ";
        bool FirstFocusYesButton = true;
        bool SingleButton = false;       // yes only
        bool ButtonLess = false;         // a mere text
        Ref<CanvasGroup> RestoreObject;  // can't be used while the pop-up is open
        std::string TargetResource = "Popup";
        float WaitSecond = 0;  // until it takes an answer
        OwnedFunction<void()> YesCallback, NoCallback;
        bool BackKeyEnabled = true;  // it answers no
    };

    Ref<Text> MessageObj, YesButtonText, NoButtonText;
    Ref<Button> YesButton, NoButton;  // the names of their objects end in ":true" and ":false"
    Ref<UIPlayable> Playable;

    // The promises resolve with the answer.
    static Promise<bool> Open(const std::string& message);
    static Promise<bool> OpenSingle(const std::string& message, const std::string& yesButtonText);
    static Promise<bool> OpenTextOnly(const std::string& message);
    static Promise<bool> Open(Option option, std::optional<ScreenLocker::Option> barrier = {});

    void OnButtonClick(Ref<Object> button);

    void OnModalOpen() override;
    void OnModalClose() override;
    void OnModalBackKeyPushed() override;

private:
    void Init(const Option& option);
    Routine AllowInput();
    void Answer(bool yes);

    Option opt;
    bool canInput = false;
    bool result = false;
};
