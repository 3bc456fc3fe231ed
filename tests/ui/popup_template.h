// What the template of a pop-up holds.
#pragma once

#include "engine/draw/text.h"
#include "ui/dialogs/popup.h"
#include "ui/motion/ui_playable.h"
#include "ui_fixture.h"

// Hangs a message, an animation and a row of two labelled buttons below the pop-up and stores each
// in the field that the pop-up reads. The buttons come before their labels, which are their
// children.
inline void BuildPopup(Popup& popup) {
    const auto make = [](const char* name, Object& parent) -> Object& { return *Object::Create(name, &parent); };
    popup.MessageObj = make("Message", popup.GetObject()).Add<Text>();
    popup.Playable = popup.GetObject().Add<UIPlayable>();
    Object& row = make("Buttons", popup.GetObject());
    popup.YesButton = make("YesButton:true", row).Add<Button>();
    popup.NoButton = make("NoButton:false", row).Add<Button>();
    popup.YesButtonText = make("Label", popup.YesButton->GetObject()).Add<Text>();
    popup.NoButtonText = make("Label", popup.NoButton->GetObject()).Add<Text>();
    for (const auto& button : {popup.YesButton, popup.NoButton}) {
        // Both buttons call the same method by name and hand over their own object, which is what
        // tells the answers apart.
        button->OnClick.Bindings = {{&popup, "OnButtonClick", Ref<Entity>(&button->GetObject())}};
    }
}
