// Notices and questions for routines. They go on when the dialog has left the screen, so the next one can follow:
//
//     co_await Notice(Phrase("msg_rest_00"));
//     if (co_await Question(Phrase("msg_exit"), {.UseBackGround = true}) == true) …
//
// Other modals: `Browser::ShowModalUntilGone`. No screen below a dialog takes input meanwhile.
#pragma once

#include "ui/dialogs/yes_no_dialogue_modal.h"

// Without buttons: a tap anywhere goes on. `look` says which window, how large, and whether it closes by itself.
Promise<> Notice(std::string message, YesNoDialogueOption look = {});

// Yes or no; with `OnlyYes`, one button.
Promise<bool> Question(std::string message, YesNoDialogueOption look = {});
Promise<bool> Question(ShopYesNoDialogueOption trade);

Until DialogsAreGone();  // for a notice that may follow one which nobody waited for
