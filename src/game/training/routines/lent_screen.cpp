#include "game/training/routines/lent_screen.h"

#include "audio/audio_system.h"
#include "input/simple_game_pad_catcher.h"
#include "native/render/cameras/camera_manager.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"

LentScreen::LentScreen() {
    NativeCameraController::OnCameraList();
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set("stage", true);
    Browser::StoreLastSelectedStagent();
    SimpleGuideController::HideGuide();
    AudioSystem::PauseBgm();
}

LentScreen::~LentScreen() {
    NativeCameraController::OffCameraList();
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set("stage", false);
    if (!Browser::HasInstance() || !AudioSystem::HasInstance()) return;  // the program ends
    SimpleGuideController::ShowGuide();
    Browser::RestoreLastSelectedStagent();
    AudioSystem::PlayBgm();
}
