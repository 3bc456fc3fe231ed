/*
 * Opens the shared yes/no dialog and turns its untyped answer into a promise of a bool. A notice
 * is a question whose answer is dropped.
 */
#include "ui/dialogs/notices.h"

#include "ui/pages/browser.h"

namespace {

Promise<bool> Show(std::any option) {
    // Throws if the dialog's result holds anything but a bool.
    return Browser::ShowModalUntilGone("YesNoDialogueModal", std::move(option))
        .Then(nullptr, [](const std::any& answer) { return std::any_cast<bool>(answer); });
}

}  // namespace

Promise<> Notice(std::string message, YesNoDialogueOption look) {
    // Set here whatever the caller's look says, since a notice is dismissed by a tap anywhere.
    look.UseFullScreenButton = true;
    return Question(std::move(message), std::move(look)).Then(nullptr, [] {});
}

Promise<bool> Question(std::string message, YesNoDialogueOption look) {
    look.Message = std::move(message);
    return Show(std::move(look));
}

Promise<bool> Question(ShopYesNoDialogueOption trade) {
    trade.yesNoWindowType = YesNoWindowType::Shop;
    return Show(std::move(trade));
}

Until DialogsAreGone() {
    return Until([] { return !Browser::ExistModal("YesNoDialogueModal"); });
}
