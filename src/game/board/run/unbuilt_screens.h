// The bag and the shops are still to come. Until their templates are there, a notice stands in for them.
#pragma once

#include <algorithm>

#include "content/cache/resource_cache.h"
#include "core/missing.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

// As `Browser::ShowModalUntilGone`. The notice has no result.
inline Promise<std::any> ShowScreenIfBuilt(const std::string& address) {
    const auto screens = ResourceCache::PreloadedNames();
    if (std::ranges::find(screens, PageAddress::Parse(address).page) != screens.end()) {
        return Browser::ShowModalUntilGone(address);
    }
    Missing("the screens of the card bag and the shop");
    const auto text = Phrase(LanguageDataGroup::OutGameAll, "menu_later");
    return Notice(text, {.UesSizeMockup = YesNoSzieType::X1000_Y360}).Then(nullptr, [] { return std::any(); });
}
