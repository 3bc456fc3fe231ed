// Turning to a page from which there is no way back, as nearly all screens of the game do.
#pragma once

#include "ui/pages/browser.h"

inline Promise<> ReplacePage(const std::string& address, bool fade = true) {
    const auto option = std::make_shared<PageOption>();
    option->ClearHistory = true;
    option->Fade = fade;
    return Browser::GoTo(address, option);
}
