// For whoever builds a screen and wants to see it.
#include "core/debug_command.h"
#include "engine/objects/bundle.h"
#include "engine/objects/template.h"
#include "ui/pages/browser.h"

namespace {

// "show LampNotice": any template, over whatever is on the screen.
const DebugCommand show("show", [](const std::string& name) {
    const auto found = std::dynamic_pointer_cast<Template>(Bundle::Shipped()->Find("Template", name));
    if (!found) return Log::Error("there is no template {}", name);
    Copy(found->Original(), Browser::Instance->PageTop);
});

}  // namespace
