// The list of the help pages. Each button is named after the page that it opens.
#pragma once

#include "engine/ui/button.h"
#include "ui/pages/page.h"

class SimpleGamePadCatcher;

class QavHelp : public Modal {
public:
    std::vector<Ref<Button>> AllButtons;
    Ref<Button> BackButton;
    Ref<SimpleGamePadCatcher> SGPC;

    void DoBack();

    void OnActivateWidget(ModalOptionPtr option) override;  // "?LastSelect=2": that button is selected

private:
    void DoChagePage(const std::string& address);
    bool Leave();

    bool isOnChange = false;
};
