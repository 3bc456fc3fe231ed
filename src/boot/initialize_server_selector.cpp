/*
 * Fetches a list of content releases and stores the tag of the one that is clicked. Init takes the
 * stored tag and starts Load, which fills the list; Redraw then makes a row for each entry and
 * marks the current one. In memory the tag has no prefix; OnItemClick puts it on for storing.
 */
#include "boot/initialize_server_selector.h"

#include "content/cache/pool_behaviour.h"
#include "core/game_setting.h"
#include "core/util/text.h"
#include "core/util/util.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/objects/type.h"
#include "engine/services/http.h"
#include "engine/services/preferences.h"
#include "save/prefs_formatter.h"
#include "ui/pages/screen_locker.h"

#include <fmt/format.h>

DESCRIBE(InitializeServerSelector) {
    c.Base<Component>();
    c.Static("HostList", &InitializeServerSelector::HostList);
    c.Field("ItemPool", &InitializeServerSelector::ItemPool);
    c.Operation("OnItemClick", &InitializeServerSelector::OnItemClick);
    c.Operation("OnCloseButtonClick", &InitializeServerSelector::OnCloseButtonClick);
}

namespace {

const std::string prefix = "vyx3-";

}  // namespace

void InitializeServerSelector::OnCloseButtonClick() { GetObject().SetActive(false); }

void InitializeServerSelector::Init() {
    GetObject().SetLocalPosition({0, 0, 0});
    GetObject().SetActive(true);
    currentTag = PlayerSlot::GetString("CfsTag.2", GameSetting::CfsTag);
    // Removes the prefix wherever it stands and however often: "vyx3-vyx3-a" becomes "a".
    for (size_t at; (at = currentTag.find(prefix)) != currentTag.npos;) currentTag.erase(at, prefix.size());
    StartRoutine(Load());
}

Routine InitializeServerSelector::Load() {
    const HttpRequest request({.Url = HostList});
    {
        const ScreenLock lock;
        co_await request;
    }
    std::vector<Item> items = {{"(デフォルト)", ""}};
    for (const auto line : Split(request.Text(), "\n")) {
        if (Trim(line).empty()) continue;
        const auto parts = Split(Trim(line), ",");
        if (parts.size() < 2) throw std::runtime_error(fmt::format("{}: expected name,tag in \"{}\"", HostList, line));
        items.emplace_back(std::string(parts[0]), std::string(parts[1]));
    }
    // Replaced only when all lines were read, so a bad line leaves the former list whole.
    hostList = std::move(items);
    Redraw();
}

void InitializeServerSelector::Redraw() {
    ItemPool->ReleaseAll();
    for (size_t i = 0; i < hostList.size(); ++i) {
        Object& row = ItemPool->LoadOrCreate();
        // OnItemClick gets the index back from this name through Util::GetId.
        row.Name = fmt::format("Item:{}", i);
        Util::FindByName<Text>(row, "Text")->SetText(hostList[i].Name);
        const bool isCurrent = hostList[i].CfsTag == currentTag;
        row.Get<Image>()->Color = isCurrent ? Color{1, 0, 0, 1} : Color{1, 1, 1, 1};
    }
}

void InitializeServerSelector::OnItemClick(Ref<Object> row) {
    currentTag = hostList.at(static_cast<size_t>(Util::GetId(*row))).CfsTag;
    Redraw();
    // The default entry is stored as an empty text, not as a bare prefix; "a" becomes "vyx3-a".
    const std::string tag = currentTag.empty() ? "" : prefix + currentTag;
    Preferences::SetText("CfsTag.2", tag);  // what the next start reads
    PlayerSlot::SetString("CfsTag.2", tag);
    PlayerSlot::Flush();
}
