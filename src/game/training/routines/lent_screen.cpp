#include "game/training/routines/lent_screen.h"

#include "audio/audio_system.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/simple_game_pad_catcher.h"
#include "native/render/cameras/camera_manager.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"

void LendScreen() {
    NativeCameraController::OnCameraList();
    Browser::StoreLastSelectedStagent();
    SimpleGuideController::HideGuide();
    Browser::CheckCurtain("Event");
    if (AudioSystem::HasInstance()) AudioSystem::PauseBgm();
}

void TakeScreenBack() {
    NativeCameraController::OffCameraList();
    SimpleGuideController::ShowGuide();
    Browser::CheckCurtain();
    Browser::RestoreLastSelectedStagent();
    if (AudioSystem::HasInstance()) AudioSystem::PlayBgm();
}

LentScreen::LentScreen() {
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set("stage", true);
    LendScreen();
}

LentScreen::~LentScreen() {
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set("stage", false);
    if (QavEventDramaView::IsRunEvent) return;     // a story takes over, and gives all back at its end
    if (Browser::HasInstance()) TakeScreenBack();  // else the program ends
}
