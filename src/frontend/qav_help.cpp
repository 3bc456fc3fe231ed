/*
 * Every way out of the help list, a page button or back, passes through Leave(), which lets only
 * the first press start a fade and a change of modals.
 */
#include "frontend/qav_help.h"

#include "audio/audio_system.h"
#include "engine/objects/object_name.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(QavHelp) {
    c.Base<Modal>();
    c.Field("AllButtons", &QavHelp::AllButtons);
    c.Field("BackButton", &QavHelp::BackButton);
    c.Field("SGPC", &QavHelp::SGPC);
    c.Operation("DoBack", &QavHelp::DoBack);
}

void QavHelp::OnActivateWidget(ModalOptionPtr option) {
    SGPC->Cancel_ButtonDownAction = {this, [this] { BackButton->OnClick.Raise(); }};
    for (size_t i = 0; i < AllButtons.size(); ++i) {
        // The third button, i = 2, opens its page with "?LastSelect=2", the same parameter that
        // this list reads for its own selection.
        const std::string page(PlainName(AllButtons[i]->GetObject()));
        AllButtons[i]->OnClick.Add(this, [this, page, i] { DoChagePage(fmt::format("{}?LastSelect={}", page, i)); });
    }
    // at() throws for an index outside the list, so whoever opens the list must name an existing
    // button.
    SGPC->BindDefaultButtonAndAutoSelect(AllButtons.at(option->GetIntParam("LastSelect")), 0.5f, true);
    SGPC->LockGamePadInput();
    Browser::FadeIn(1).Then(this, [this] { SGPC->UnlockGamePadInput(0.15f); });
}

bool QavHelp::Leave() {
    // Nothing sets the flag back, since both callers end in Close().
    if (std::exchange(isOnChange, true)) return false;
    SGPC->LockGamePadInputAndClearSelect(true);
    return true;
}

void QavHelp::DoChagePage(const std::string& address) {
    if (!Leave()) return;
    AudioSystem::J7_DecideSe();
    Browser::FadeOut(1).Then(this, [this, address] {
        Close();
        Browser::ShowModal(address);
    });
}

void QavHelp::DoBack() {
    if (!Leave()) return;
    AudioSystem::Common_CancelSe();
    Browser::FadeOut(1).Then(this, [this] {
        Close();
        Browser::FadeIn(1);
    });
}
