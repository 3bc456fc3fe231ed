/*
 * Closes a modal with the pressed button's answer as its result. CommonDialog only logs its
 * message and resolves to 0 at once.
 */
#include "ui/dialogs/plain_dialogs.h"

#include "engine/objects/type.h"

DESCRIBE(CheckYesOrNoModal) {
    c.Base<Modal>();
    c.Operation("DoYes", &CheckYesOrNoModal::DoYes);
    c.Operation("DoNo", &CheckYesOrNoModal::DoNo);
}

void CheckYesOrNoModal::Answer(bool yes) {
    ModalResult = yes;
    Close();
}

Promise<int> CommonDialog::Open(const std::string& message) {
    Log::Error("{}", message);
    return Promise<int>::Resolved(0);
}
