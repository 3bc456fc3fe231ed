/*
 * Shows a picture or a code until the player dismisses it. The animation and the player take
 * turns: the animation first unlocks closing, a press then starts \"FadeOut\", and the animation's
 * call of DoClose ends the modal. A press before the unlocking is dropped, not remembered.
 */
#include "ui/dialogs/cut_in_modals.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/draw/image.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/motion/simple_animplayer.h"
#include "ui/pages/browser.h"

DESCRIBE(CutInModal) {
    c.Base<Modal>();
    c.Field("mainImage", &CutInModal::mainImage);
    c.Field("Sa", &CutInModal::Sa);
    c.Field("SGPC", &CutInModal::SGPC);
    c.Operation("OnCheckFinished", &CutInModal::OnCheckFinished);
    c.Operation("PlayFadeOut", &CutInModal::PlayFadeOut);
    c.Operation("UnLockClose", &CutInModal::UnLockClose);
    c.Operation("DoClose", &CutInModal::DoClose);
}
DESCRIBE(PasswordGutInModal) {
    c.Base<Modal>();
    c.Field("Sa", &PasswordGutInModal::Sa);
    c.Field("SGPC", &PasswordGutInModal::SGPC);
    c.Operation("PlayFadeOut", &PasswordGutInModal::PlayFadeOut);
    c.Operation("doAllowFadeOut", &PasswordGutInModal::doAllowFadeOut);
    c.Operation("DoClose", &PasswordGutInModal::DoClose);
}

Promise<> ShowCutIn(std::shared_ptr<Sprite> picture) {
    return Browser::ShowModalUntilGone("CutInModal", std::move(picture)).Then(nullptr, [] {});
}

void CutInModal::OnActivateWidget(ModalOptionPtr option) {
    // The pointer form of any_cast gives null when Param holds another type, and the template's
    // own picture then stays.
    if (const auto* picture = std::any_cast<std::shared_ptr<Sprite>>(&option->Param)) mainImage->Sprite = *picture;
    SGPC->Enter_ButtonDownAction = {this, [this] { OnCheckFinished(); }};
    if (GameSetting::IsTouchMode()) SGPC->Cancel_ButtonDownAction = SGPC->Enter_ButtonDownAction;
}

void CutInModal::OnCheckFinished() {
    // This only looks at the flag and leaves it for PlayFadeOut to clear. Testing it before the
    // lock matters: a press that comes too early must not lock the gamepad while the picture
    // stays.
    if (!isCanClose) return;
    SGPC->LockGamePadInputAndClearSelect(true);
    PlayFadeOut();
}

void CutInModal::PlayFadeOut() {
    // Taking the flag and clearing it in one step lets a single call through, so further presses
    // during the fade neither restart it nor repeat the sound.
    if (!std::exchange(isCanClose, false)) return;
    AudioSystem::Common_DecideSe();
    Sa->PlayAnim("FadeOut");
}

void PasswordGutInModal::OnActivateWidget(ModalOptionPtr option) {
    SGPC->Enter_ButtonDownAction = {this, [this] { PlayFadeOut(); }};
}

void PasswordGutInModal::PlayFadeOut() {
    if (!std::exchange(AllowFadeOut, false)) return;
    AudioSystem::Common_DecideSe();
    Sa->PlayAnim("FadeOut");
}
