/*
 * Pages through a list of texts, one for each press or tap, and closes with result 1 after the
 * last. Opening shows the first text through the same method that the presses use. The variant
 * with a picture does all this first and then picks its sprite by name.
 */
#include "ui/dialogs/in_game_message_modals.h"

#include <algorithm>

#include "core/util/for_now.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/ui/button.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/texts/common_text_manager.h"

DESCRIBE(InGameMessageModal) {
    c.Base<Modal>();
    c.Field("Message", &InGameMessageModal::Message);
    c.Field("NextButton", &InGameMessageModal::NextButton);
    c.Field("SGPC", &InGameMessageModal::SGPC);
    c.Operation("OnBackBtnClick", &InGameMessageModal::OnBackBtnClick);
}
DESCRIBE(InGameImageMessageModal::TutorialImgPack) {
    c.Field("name", &InGameImageMessageModal::TutorialImgPack::name);
    c.Field("sprite", &InGameImageMessageModal::TutorialImgPack::sprite);
}
DESCRIBE(InGameImageMessageModal) {
    c.Base<InGameMessageModal>();
    c.Field("Img", &InGameImageMessageModal::Img);
    c.Field("ImagePack", &InGameImageMessageModal::ImagePack);
}

namespace {

// An explanation may come while a press is on its way to the board. That must not take it away unread.
constexpr float surprise = 0.6f;

}  // namespace

void InGameMessageModal::OnActivateWidget(ModalOptionPtr option) {
    const auto several = std::dynamic_pointer_cast<InGameMessageModalOption>(option);
    // Without a list the address gives a single text. A list that is present but empty leaves
    // nothing to show, so the call at the end of this method closes the modal at once.
    messages = several && several->MessageList ? *several->MessageList : std::vector{option->GetStringParam("Message")};
    SGPC->Enter_ButtonDownAction = {this, [this] { OnBackBtnClick(); }};
    // Gamepad and taps are held back separately, each for the same 0.6 seconds. The first text
    // does not wait, as it is shown by a direct call.
    SGPC->SetWaitForSecondToAllowGamePadInput(surprise);
    StartRoutine(TakeTaps());
    OnBackBtnClick();
}

Routine InGameMessageModal::TakeTaps() {
    // The guard lives in the routine's frame and so lasts through the wait below.
    const ForNow untouchable(NextButton, NextButton->Interactable, false);
    co_await Seconds(surprise);
}

void InGameMessageModal::OnBackBtnClick() {
    // With two texts, opening moves shown from 0 to 1, the first press moves it to 2, and the
    // second press finds nothing left and closes.
    if (shown < messages.size()) return Message->SetText(messages[shown++]);
    ModalResult = 1;
    Close();
}

void InGameImageMessageModal::OnActivateWidget(ModalOptionPtr option) {
    InGameMessageModal::OnActivateWidget(option);
    const auto withPicture = std::dynamic_pointer_cast<InGameImageMessageModalOption>(option);
    if (!withPicture) return;
    std::string name = withPicture->SpriteName;
    // This name is no entry of the pack but stands for one of three, by language. Languages other
    // than US and ZH get the Japanese picture.
    if (name == "ShopTutorial") {
        const LanguageKey language = CommonTextManager::CurrentUseLanguage;
        name = language == LanguageKey::US ? "Shop_EN" : language == LanguageKey::ZH ? "Shop_ZH" : "Shop_JP";
    }
    const auto found = std::ranges::find(ImagePack, name, &TutorialImgPack::name);
    // An unknown name switches the image off, and the text is still shown.
    Img->SetSwitchedOn(found != ImagePack.end());
    if (found != ImagePack.end()) Img->Sprite = found->sprite;
}
