// "help" shows the list of help pages, "help HelpBattle" one of them.
#include "core/debug_command.h"
#include "ui/browser.h"

namespace {

const DebugCommand help("help", [](const std::string& page) {
    Browser::FadeOut(1).Then(
        nullptr, [page] { Browser::ShowModal(page.empty() ? "QavHelp?LastSelect=0" : page + "?LastSelect=-1"); });
});

}  // namespace
