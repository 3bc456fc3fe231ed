#include "debug/menu/initialize_debug_view.h"

#include "content/cache/resource_cache.h"
#include "core/game_setting.h"
#include "engine/draw/text.h"

DESCRIBE(InitializeDebugView) {
    c.Base<Component>();
    c.Field("DebugText", &InitializeDebugView::DebugText);
}

void InitializeDebugView::Redraw() {
    DebugText->SetText(fmt::format("ビルドタイプ: {}\nビルド番号: {}\nコミットID: {}\nアセバン使用: {}\n接続系: {}\n",
                                   GameSetting::BuildType, GameSetting::BuildNumber, GameSetting::CommitId,
                                   ResourceCache::EnableLoadDirect ? "False" : "True", GameSetting::CfsTag));
    GetObject().SetActive(GameSetting::DebugMenuEnabled);
}
