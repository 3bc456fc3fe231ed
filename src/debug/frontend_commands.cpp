// "Help" shows the pages of the help, some of which belong to screens that don't exist yet. "Help HelpBattle" opens one.
#include "core/debug_command.h"
#include "debug/menu/debug_menu.h"
#include "ui/browser.h"

namespace {

// They come up out of the dark.
void ShowPage(const std::string& page) {
    if (DebugMenu::HasInstance()) DebugMenu::Instance->Hide();
    Browser::FadeOut(1).Then(nullptr, [page] { Browser::ShowModal(page + "?LastSelect=-1"); });
}

void OpenHelp(const std::string& wanted) {
    if (!wanted.empty()) return ShowPage(wanted);
    std::vector<DebugMenu::Choice> pages;
    for (const std::string page : {"QavHelp", "HelpIkusei", "HelpBattle", "HelpVending", "HelpCredit"}) {
        pages.push_back({page, [page] { ShowPage(page); }});
    }
    DebugMenu::OpenTree("ヘルプ", std::move(pages));
}

const DebugCommand help("Help", OpenHelp);

}  // namespace
