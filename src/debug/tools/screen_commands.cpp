// For whoever builds a screen and wants to see it.
#include "debug/menu/script_command.h"
#include "engine/objects/bundle.h"
#include "engine/objects/template.h"
#include "ui/pages/browser.h"

namespace {

// Any template, over whatever is on the screen.
const ScriptCommand show("show LampNotice", HasContent, [](Arguments& words) {
    const std::string name = words.Word();
    const auto found = std::dynamic_pointer_cast<Template>(Bundle::Shipped()->Find("Template", name));
    Need(found != nullptr, "there is no template " + name);
    Copy(found->Original(), Browser::Instance->PageTop);
});

}  // namespace
