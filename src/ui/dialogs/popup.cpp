/*
 * Creates a dialog from a resource, fills it in and hands it to ScreenLocker, which calls back
 * when it opens, closes or gets the back key. Clicks and the back key meet in Answer, which stores
 * the result and asks the locker to let go. The locker's promise then runs the fitting callback
 * and passes the answer on.
 */
#include "ui/dialogs/popup.h"

#include "content/cache/resource_cache.h"
#include "core/util/util.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/ui/button.h"
#include "ui/motion/ui_playable.h"

DESCRIBE(Popup) {
    c.Base<Component>();
    c.Base<ScreenLocker::IModalEventHandler>();
    c.Field("MessageObj", &Popup::MessageObj);
    c.Field("YesButton", &Popup::YesButton);
    c.Field("NoButton", &Popup::NoButton);
    c.Field("YesButtonText", &Popup::YesButtonText);
    c.Field("NoButtonText", &Popup::NoButtonText);
    c.Field("Playable", &Popup::Playable);
    c.Operation("OnButtonClick", &Popup::OnButtonClick);
}

Promise<bool> Popup::Open(const std::string& message) { return Open(Option{.Message = message}); }

Promise<bool> Popup::OpenSingle(const std::string& message, const std::string& yesButtonText) {
    return Open(Option{.Message = message, .YesButtonText = yesButtonText, .SingleButton = true});
}

Promise<bool> Popup::OpenTextOnly(const std::string& message) {
    return Open(Option{.Message = message, .ButtonLess = true});
}

Promise<bool> Popup::Open(Option option, std::optional<ScreenLocker::Option> barrier) {
    if (!barrier) barrier = ScreenLocker::Option::Modal();
    // An object named in the option takes precedence over the one in the caller's barrier.
    if (option.RestoreObject) barrier->RestoredObject = option.RestoreObject;
    return ResourceCache::CreateAsComponent<Popup>(option.TargetResource)
        .Then(nullptr, [option, barrier](const Ref<Popup>& popup) {
            popup->Init(option);
            return ScreenLocker::Modal(&popup->GetObject(), barrier).Then(popup, [option, popup = popup.Get()] {
                // The callback runs inside this step, so it has finished before the caller's
                // promise resolves.
                const auto& callback = popup->result ? option.YesCallback : option.NoCallback;
                if (callback) callback();
                return popup->result;
            });
        });
}

void Popup::Init(const Option& option) {
    opt = option;
    // Both stay disabled until AllowInput has waited for WaitSecond.
    YesButton->Interactable = NoButton->Interactable = false;
    MessageObj->SetText(opt.Message);
    if (opt.ButtonLess) {
        // Switches off the buttons' parents, so whatever else hangs below those goes too. The text
        // then moves to a height of 110.
        for (const auto& button : {YesButton, NoButton}) button->GetObject().Parent()->SetActive(false);
        MessageObj->GetObject().SetLocalPosition({0, 110, 0});
    } else {
        YesButtonText->SetText(opt.YesButtonText);
        NoButtonText->SetText(opt.NoButtonText);
        NoButton->GetObject().SetActive(!opt.SingleButton);
    }
    StartRoutine(AllowInput());
}

Routine Popup::AllowInput() {
    co_await Seconds(opt.WaitSecond);
    // The flag is needed beside the buttons because the back key reaches Answer without them.
    canInput = YesButton->Interactable = NoButton->Interactable = true;
}

void Popup::OnButtonClick(Ref<Object> button) {
    const auto id = Util::GetStringId(*button);
    // Anything without \"true\" in its id, or without an id, counts as no.
    Answer(id && id->find("true") != id->npos);
}

void Popup::Answer(bool yes) {
    // Only the first answer counts. A second click while the dialog closes changes neither the
    // result nor unlocks again.
    if (!std::exchange(canInput, false)) return;
    // Must be stored before Unmodal, as the continuation in Open reads it once the locker is done.
    result = yes;
    ScreenLocker::Unmodal(&GetObject());
}

void Popup::OnModalOpen() {
    // A single button takes the focus even if FirstFocusYesButton is false, because the no button
    // is switched off then. A mere text has nothing to select.
    if (!opt.ButtonLess) (opt.FirstFocusYesButton || opt.SingleButton ? YesButton : NoButton)->Select();
    Playable->Play("SystemDialogIn");
}

void Popup::OnModalClose() { Playable->Play("SystemDialogOut"); }

void Popup::OnModalBackKeyPushed() {
    if (opt.BackKeyEnabled) Answer(false);
}
