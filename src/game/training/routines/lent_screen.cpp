#include "game/training/routines/lent_screen.h"

#include "audio/audio_system.h"
#include "core/util/undo.h"
#include "game/board/effects/bug_world_effect_manager.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/simple_game_pad_catcher.h"
#include "native/render/cameras/camera_manager.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"

namespace {

constexpr const char* flicker = BugWorldEffectManager::Flicker;

bool flickers = false;  // the game's own screen, when the stage has it

void RestFlicker() {
    const auto effects = BugWorldEffectManager::Instance;
    if (!effects) return;
    flickers = flickers || effects->CheckIsPlaying(flicker);
    effects->PauseEffect(flicker);
}

// A story with filters of its own ends the flicker together with them.
void FlickerAgain() {
    const auto effects = BugWorldEffectManager::Instance;
    if (!std::exchange(flickers, false) || !effects) return;
    if (effects->CheckIsPause(flicker)) return effects->ResumeEffect(flicker);
    effects->StopEffect(flicker);
    effects->PlayEffect(flicker);
}

}  // namespace

void LendScreen() {
    NativeCameraController::OnCameraList();
    Browser::StoreLastSelectedStagent();
    SimpleGuideController::HideGuide();
    Browser::CheckCurtain("Event");
    RestFlicker();
    if (AudioSystem::HasInstance()) AudioSystem::PauseBgm();
}

void TakeScreenBack() {
    NativeCameraController::OffCameraList();
    SimpleGuideController::ShowGuide();
    Browser::CheckCurtain();
    Browser::RestoreLastSelectedStagent();
    FlickerAgain();
    if (AudioSystem::HasInstance()) AudioSystem::PlayBgm();
}

LentScreen::LentScreen() {
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set("stage", true);
    LendScreen();
}

LentScreen::~LentScreen() {
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set("stage", false);
    if (QavEventDramaView::IsRunEvent) return;          // a story takes over, and gives all back at its end
    if (Browser::HasInstance()) Undo(&TakeScreenBack);  // else the program ends
}
