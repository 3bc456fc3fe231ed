/*
 * In touch mode, gives its own object a button and sends each click either to another button's
 * click event or to the option page, which is handed this component to read the row and level
 * from.
 */
#include "frontend/qav_option_panel_button.h"

#include "core/game_setting.h"
#include "engine/objects/optional.h"
#include "frontend/qav_option.h"

DESCRIBE(QavOptionPanelButton) {
    c.Base<Component>();
    c.Field("thisOperationType", &QavOptionPanelButton::thisOperationType);
    Optional(c, "OptionPage", &QavOptionPanelButton::OptionPage);
    c.Field("OperationTargte", &QavOptionPanelButton::OperationTargte);
    c.Field("targetLevel", &QavOptionPanelButton::targetLevel);
    Optional(c, "InvokeBtn", &QavOptionPanelButton::InvokeBtn);
}

void QavOptionPanelButton::OnStart() {
    if (!GameSetting::IsTouchMode()) return;
    auto& button = *GetObject().Add<Button>();
    // Without transitions and navigation the added button leaves the lamp's look and the moving
    // selection alone.
    button.Transition = Selectable::Transitions::None;
    button.Navigation = Selectable::Navigations::None;
    button.OnClick.Add(this, [this] { ThisBtnAction(); });
}

void QavOptionPanelButton::ThisBtnAction() {
    // A State part needs InvokeBtn; a Level part without a page ignores the tap.
    if (thisOperationType == OperationType::State) {
        InvokeBtn->OnClick.Raise();
    } else if (OptionPage) {
        OptionPage->OnPanelOperationBtnClick(*this);
    }
}
