/*
 * Opens a message modal when the object is made, unless one is already there, and closes the open
 * one when the object goes.
 */
#include "game/board/moving/calculating_message.h"

#include "core/util/undo.h"
#include "ui/dialogs/simple_message_modal.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

CalculatingMessage::CalculatingMessage() {
    if (SimpleMessageModal::Instance) return;
    Browser::ShowModal("SimpleMessageModal?Message=" + EscapeForAddress(Phrase("calculating")));
}

CalculatingMessage::~CalculatingMessage() {
    Undo([] {
        if (SimpleMessageModal::Instance) SimpleMessageModal::Instance->DoClose();
    });
}
