/*
 * Loads the board's scene and removes it again, while the loading modal covers the change. Callers
 * put the cover up first; Enter then builds the board and opens its page, and falls back to Leave
 * when either fails. Leave takes the scene down before it opens the next page.
 */
#include "game/training/routines/board_passage.h"

#include "audio/audio_system.h"
#include "core/scene_load_manager.h"
#include "engine/objects/world.h"
#include "game/board/islands/map_data_loader.h"  // upwards: it builds the board
#include "game/board/run/qav_game_master.h"      // upwards: it builds the board
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/browser.h"
#include "ui/pages/replace_page.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

namespace BoardPassage {

namespace {

constexpr float fadeTime = 0.5f;

// The address is taken by value because the routine outlives the call, and a reference could
// dangle after the first wait. The guide is hidden even when the modal is already up.
Routine ShowLoading(std::string address, Cover how) {
    SimpleGuideController::HideGuide();
    if (Browser::ExistModal("LoadingModal")) co_return;
    ScreenFade fade;
    if (how == Cover::BehindFade) co_await fade.Out(fadeTime);
    Browser::ShowModal(address);
    if (how == Cover::BehindFade) co_await fade.In(fadeTime);
}

Routine Build() {
    AudioSystem::PreLoadBGMOrSe(StartSound);
    co_await SceneLoadManager::Instance->LoadIkuseiMainGame();
    AudioSystem::PlaySe(AudioSystem::GetPreLoadBGMOrSe(StartSound));
    // Enter catches this, as it does whatever else is thrown while building.
    if (!QAVGameMaster::Instance) throw std::runtime_error("its scene is missing");
    co_await QAVGameMaster::Instance->mapLoader->QAVInGameMainEnter();
}

Routine TakeDown() {
    AudioSystem::ReleaseTargetPreLoadBGMOrSe(StartSound);
    co_await SceneLoadManager::Instance->LoadTargetScene("EmptyScene", LoadMode::Alone);
    // The files are released after the empty scene has replaced the board that used them.
    SceneLoadManager::Instance->ReleaseMainGameAbFile();
}

}  // namespace

Routine CoverForEntering(Cover how) {
    SimpleGuideController::LockTargetPageOrModal("QavMenu");
    SimpleGuideController::LockTargetPageOrModal("TalentPlanGame");
    co_await ShowLoading("LoadingModal?clearBgm=true", how);
}

Routine CoverForLeaving(Cover how) { co_await ShowLoading("LoadingModal", how); }

bool LoadStoredRun() {
    QAVUserData& user = *QAVUserData::Instance;
    user.useContinueStart = true;
    // The load starts from a new record, so nothing of an earlier run is mixed in. When it fails,
    // nothing here puts the earlier record or the continue flag back.
    user.IkuseiData = std::make_shared<CharacterIkuseiData>();
    if (!Trainee().DoLoadAll(true)) return false;
    QavEventDramaView::SetMainCharacter(Trainee().CharacterInfo.SpriteId);
    return true;
}

Routine Enter() {
    // A catch block can't contain co_await, so the outcome is kept here and the way back is taken
    // after it. A page that is rejected counts as a failure too.
    bool isThere = false;
    try {
        co_await Build();
        const auto page = ReplacePage("TalentPlanGame", false);
        co_await page;
        isThere = !page.IsRejected();
    } catch (...) {
        Log::Error("the board can't be built: {}", MessageOf(std::current_exception()));
    }
    if (isThere) co_return;
    co_await Leave();
    // The notice waits until the loading modal has gone, so the two are not up together.
    co_await Until([] { return !Browser::ExistModal("LoadingModal"); });
    co_await Notice(Phrase(LanguageDataGroup::OutGameAll, "setup_board_missing"));
}

Promise<> TellOfDamagedRun() { return Notice(Phrase(LanguageDataGroup::OutGameAll, "setup_run_damaged")); }

Routine Leave(std::string page, bool fade) {
    Guarded(*Browser::Instance, QAVGameMaster::ReleaseAllPool);
    // Runs as a routine of the browser, and the page is opened once the scene is gone.
    co_await Browser::Instance->StartRoutine(TakeDown());
    SimpleGuideController::LockTargetPageOrModal("QavMenu");
    co_await ReplacePage(page, fade);
}

}  // namespace BoardPassage
