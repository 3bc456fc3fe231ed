/*
 * Wraps each wish in a message and hands it to GameManager, without waiting for an answer. Scene
 * jumps and mode starts share one request type and differ in the fields they fill; changes of
 * progress use another. Besides the message, a scene jump stores its address for the selector, and
 * a mode start notes the mode in GameSetting.
 */
#include "frontend/sp_debug.h"

#include "boot/initialize_title_selector.h"  // upwards: the selector offers the last jump again
#include "core/game_setting.h"
#include "engine/services/log.h"
#include "engine/services/preferences.h"
#include "game/game_manager.h"
#include "native/render/views/casino_views.h"

DESCRIBE(SpDebug) { c.Static("IsDebugCasino", &CasinoTitleView::IsDebugCasino); }

void SpDebug::GotoScene(int chapter, int scene, int subscene, bool stopPreparation, bool stopClueshotSelect) {
    // Chapter 3 selects number 13.
    GameManager::Instance->SelectNo = chapter + 10;
    auto request = std::make_shared<Msg::DebugSceneJumpRequest>();
    request->Mode = Msg::DebugSceneJumpRequest::Types::Load;
    request->Chapter = chapter;
    request->Scene = scene;
    // The stored preference can switch this on although the caller did not ask for it; the
    // remembered address follows the caller's wish alone.
    request->StopPreparation = stopPreparation || Preferences::Integer("StopPreparation") == 1;
    // Scene 0 of chapters 0 to 16 sets this in any case: 3:0 does, while 3:5 and 17:0 leave it to
    // the caller.
    request->StopClueshotSelect = stopClueshotSelect || (scene == 0 && chapter >= 0 && chapter <= 16);

    const std::string address = fmt::format("vyx///TitlePage?scene={0}:{1}:0{2}", chapter, scene,
                                            stopPreparation ? "?StopPreparation=true" : "");
    InitializeTitleSelector::SetLastTimeUrl(address);
    Log::Info("{}", address);
    GameManager::WriteMessage(std::move(request));
}

void SpDebug::GotoOmake(Mode mode, std::shared_ptr<Msg::DebugSceneJumpRequest> request) {
    GameSetting::BootUrlProgress = mode;
    // A request brought along keeps its other fields, such as the GoQavEventDrama that TitlePage
    // sets; only the mode is written over.
    if (!request) request = std::make_shared<Msg::DebugSceneJumpRequest>();
    request->DebugStartOmakeGame = mode;
    GameManager::WriteMessage(std::move(request));
}

void SpDebug::GotoGallery(Mode mode) {
    GameSetting::BootUrlProgress = mode;
    auto request = std::make_shared<Msg::DebugSceneJumpRequest>();
    request->DebugStartGallery = mode;
    GameManager::WriteMessage(std::move(request));
}

namespace {

// The pointer to member names the one flag to raise, so each request asks for a single change.
void ChangeProgress(bool Msg::DebugSaveDataRequest::*how) {
    auto request = std::make_shared<Msg::DebugSaveDataRequest>();
    (*request).*how = true;
    GameManager::WriteMessage(std::move(request));
}

}  // namespace

void SpDebug::SaveDataFullOpen() { ChangeProgress(&Msg::DebugSaveDataRequest::AllOpen); }
void SpDebug::SaveDataSupplyMax() { ChangeProgress(&Msg::DebugSaveDataRequest::SupplyMax); }
void SpDebug::SaveDataSupplyZero() { ChangeProgress(&Msg::DebugSaveDataRequest::SupplyZero); }
