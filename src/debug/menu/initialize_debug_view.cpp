/*
 * Fills a text with the build's type, number, commit and connection tag, and shows its object just
 * where the debug menu is enabled.
 */
#include "debug/menu/initialize_debug_view.h"

#include <algorithm>

#include "content/cache/resource_cache.h"
#include "core/game_setting.h"
#include "core/util/text.h"
#include "engine/draw/text.h"

DESCRIBE(InitializeDebugView) {
    c.Base<Component>();
    c.Field("DebugText", &InitializeDebugView::DebugText);
    c.Static("DebugUserIds", &InitializeDebugView::DebugUserIds);
}

bool InitializeDebugView::isDebugUser(const std::string& uid) {
    const auto isIt = [&](std::string_view id) { return Trim(id) == uid; };
    // An empty uid is refused first, because a list entry that trims to nothing would equal it.
    return !uid.empty() && std::ranges::any_of(Split(DebugUserIds, ","), isIt);
}

void InitializeDebugView::Redraw() {
    // The fourth value is inverted: loading directly means that no asset bundles are used, hence
    // "False".
    DebugText->SetText(fmt::format("ビルドタイプ: {}\nビルド番号: {}\nコミットID: {}\nアセバン使用: {}\n接続系: {}\n",
                                   GameSetting::BuildType, GameSetting::BuildNumber, GameSetting::CommitId,
                                   ResourceCache::EnableLoadDirect ? "False" : "True", GameSetting::CfsTag));
    GetObject().SetActive(GameSetting::DebugMenuEnabled);
}
