/*
 * Shows a letter of challenge, signed with the name of the character in the option, and then its
 * messages one at a time in a box. The box starts hidden; SetEndAnimation brings the first line,
 * ShowGetChallengeCardText the next two together. A tap closes the box through SetEndText, which
 * tells by EndText and EndEvent how far things have come.
 */
#include "game/board/moving/challenge_letter_modal.h"

#include "audio/audio_system.h"
#include "engine/draw/text.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/texts/phrase.h"

DESCRIBE(ChallengeLetterModal) {
    c.Base<Modal>();
    c.Field("Letter", &ChallengeLetterModal::Letter);
    c.Field("ChallengeMessage", &ChallengeLetterModal::ChallengeMessage);
    c.Field("Signature", &ChallengeLetterModal::Signature);
    c.Field("SGPC", &ChallengeLetterModal::SGPC);
    c.Operation("SetEndText", &ChallengeLetterModal::SetEndText);
}
DESCRIBE(ChallengeLetterAnimator) {
    c.Base<Component>();
    c.Field("modal", &ChallengeLetterAnimator::modal);
    c.Operation("EndAnimation", &ChallengeLetterAnimator::EndAnimation);
}

void ChallengeLetterModal::OnActivateWidget(ModalOptionPtr option) {
    Instance = this;
    AudioSystem::PlaySe("J7_SE_227");
    Signature->SetText(CommonTextManager::GetCharacterNameByCheck(option->GetStringParam("Name")));
    ChallengeMessage->GetObject().Parent()->SetActive(false);
}

void ChallengeLetterModal::SetEndAnimation() {
    // Only the first call shows the line; later ones find the flag set.
    if (!std::exchange(EndAnimation, true)) ShowMessage(Phrase("msg_kettou_1"));
}

void ChallengeLetterModal::ShowGetChallengeCardText() {
    ShowMessage(Phrase("msg_kettou_2") + "\n" + Phrase("msg_kettou_3"));
}

void ChallengeLetterModal::ShowMessage(std::string message) {
    ChallengeMessage->SetText(std::move(message));
    ChallengeMessage->GetObject().Parent()->SetActive(true);
    // Set anew for each message, because SetEndText clears all events.
    SGPC->Enter_ButtonDownAction = {this, [this] { SetEndText(); }};
}

void ChallengeLetterModal::SetEndText() {
    const Ref<Object> box = ChallengeMessage->GetObject().Parent();
    if (!box->ActiveSelf()) return;  // a tap too many must not skip a line that is still to come
    AudioSystem::Common_DecideSe();
    // EndEvent takes the old EndText: false at the first closing if nothing has set it before,
    // true at the next.
    EndEvent = std::exchange(EndText, true);
    box->SetActive(false);
    Letter->SetActive(false);
    SGPC->ClearAllEvent();
}
