/*
 * Fills the texts of a toggled overlay with the state of the screen's layers and, in one of two
 * panels, the held bundles and files or the controls and canvas groups. Two commands toggle the
 * overlay and choose the panel. OnFrame then renews the layers on every frame and the longer lists
 * about once a second. The list of controls is built only while its text is switched on, since it
 * searches the whole world.
 */
#include "debug/tools/debug_hud.h"

#include <fmt/ranges.h>

#include <map>

#include "content/cache/pkg_resource_manager.h"
#include "core/debug_command.h"
#include "core/util/text.h"
#include "core/util/util.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/ui/selectable.h"
#include "ui/pages/app_browser.h"

DESCRIBE(DebugHud) {
    c.Base<Component>();
    c.Field("ViewListText", &DebugHud::ViewListText);
    c.Field("FileNameText", &DebugHud::FileNameText);
    c.Field("AssetListText", &DebugHud::AssetListText);
    c.Field("PkgResourceListText", &DebugHud::PkgResourceListText);
    c.Field("RaycastInfoText", &DebugHud::RaycastInfoText);
}

namespace {

std::string Coloured(bool isOn, std::string_view text) {
    return fmt::format("<color={}>{}</color>", isOn ? "green" : "red", text);
}

std::string Truth(bool isOn) { return Coloured(isOn, isOn ? "True" : "False"); }

template <class T>
std::string boolText(const Mergeable<T>& setting, std::string_view label) {
    // A layer that does not override a setting shows no label for it. A green label means that it
    // asks for the thing, a red one that it asks for its absence.
    return setting.Overrided ? Coloured(static_cast<bool>(setting.Value), label) + ' ' : "";
}

std::string Layers() {
    std::vector<std::string> lines;
    for (const auto& layer : AppBrowser::Instance->GetStateList()) {
        const AppBrowserState& state = layer.State;
        lines.push_back(layer.Name + ' ' + boolText(state.ShowBackButton, "Back") +
                        boolText(state.ShowMenuButton, "Menu") + boolText(state.ShowCurtain, "Curtain") +
                        boolText(state.ShowExitButton, "Exit"));
    }
    return fmt::to_string(fmt::join(lines, "\n"));
}

std::string HeldBundles() {
    std::vector<std::string> lines;
    for (const auto& bundle : ResourceCache::LoadedResources()) {
        // Bundles that are loaded but have no holder are left out.
        if (bundle->RefCount >= 1) lines.push_back(fmt::format("{0} {1}", bundle->Name, bundle->RefCount));
    }
    return fmt::to_string(fmt::join(lines, "\n"));
}

void ToggleWithPanel(bool ofFiles) {
    DebugHud::Toggle();
    // The toggle may just have closed the overlay, and then there is no panel to choose. The other
    // command therefore also closes an open overlay and does not switch its panel.
    if (!DebugHud::Instance) return;
    DebugHud::Instance->FileNameText->GetObject().Parent()->SetActive(ofFiles);
    DebugHud::Instance->RaycastInfoText->GetObject().Parent()->SetActive(!ofFiles);
}

const DebugCommand commands[] = {
    {"ShowDebugHud", OnlyIf(HasContent, [] { ToggleWithPanel(true); })},
    {"LogRayCast", OnlyIf(HasContent, [] { ToggleWithPanel(false); })},
};

}  // namespace

std::string DebugHud::raycastStatus() {
    // Sorts the lines by path and keeps equal paths apart: an object with both a control and a
    // canvas group gets two lines.
    std::multimap<std::string, std::string> states;  // by path
    const auto add = [&](const Object& object, std::string state) {
        // Whatever lies below the debug menu is left out. Without a menu nothing is filtered.
        const bool isTool = DebugMenu::Instance && object.IsBelow(DebugMenu::Instance->GetObject());
        if (!isTool) states.emplace(Util::GetHierarchyPath(object), std::move(state));
    };
    for (const auto& control : World::FindAll<Selectable>()) {
        add(control->GetObject(), "interactable: " + Truth(control->Interactable));
    }
    for (const auto& group : World::FindAll<CanvasGroup>()) {
        add(group->GetObject(),
            "interactable: " + Truth(group->Interactable) + " blocksRaycasts: " + Truth(group->BlocksRaycasts));
    }
    std::string text;
    for (const auto& [path, state] : states) {
        // Shortens the path only for display, after sorting: "Screens/Home(Clone)/Ok" becomes
        // "Home/Ok".
        text += Replace(Replace(path, "Screens/", ""), "(Clone)", "") + "  " + state + '\n';
    }
    return text;
}

void DebugHud::OnFrame() {
    ViewListText->SetText(Layers());
    // The layers above are renewed before this return, so they never wait. After an update at
    // 12.0, the lists below come again on the first frame later than 13.0.
    if (Time::Now() <= lastUpdatedAt + 1) return;
    lastUpdatedAt = Time::Now();
    AssetListText->SetText(HeldBundles());
    PkgResourceListText->SetText(fmt::to_string(fmt::join(PkgResourceManager::Instance->GetAddressInfoList(), "\n")));
    if (RaycastInfoText->IsSwitchedOn()) RaycastInfoText->SetText(raycastStatus());
}
