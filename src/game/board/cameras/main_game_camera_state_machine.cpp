/*
 * Switches between normal views, which follow the pawn, and explore views, by activating one
 * virtual camera and waiting for cameraMixer to reach it. ChangeState picks the view and sets
 * isCameraMoveing; OnFrame clears that on arrival and then carries out a waiting request for
 * ExploreMap. The rise after a throw runs between blends, in explore views only. Apart from this,
 * OnLateStep opens and closes the shop shortcut on the main map. The three lists from the scene
 * are indexed by the camera mode, so they need an entry for each mode in use.
 */
#include "game/board/cameras/main_game_camera_state_machine.h"

#include "content/sheets/game_main_parameter.h"
#include "engine/objects/type.h"
#include "engine/space/camera_blender.h"
#include "game/board/cameras/vantry_moving_controller.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/character_move_direction_hint.h"
#include "game/board/moving/qav_player.h"
#include "game/board/moving/throw_dice_modal.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/board/squares/shop_masu_trigger.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "ui/pages/browser.h"

DESCRIBE(MainGameCameraStateMachine) {
    using Machine = MainGameCameraStateMachine;
    c.Base<Component>();
    c.Field("cameraMixer", &Machine::cameraMixer);
    c.Field("NormalCameras", &Machine::NormalCameras);
    c.Field("ExploreCameras", &Machine::ExploreCameras);
    c.Field("ExploreCameraControllers", &Machine::ExploreCameraControllers);
    c.Field("defaultCamera", &Machine::defaultCamera);
    c.Field("OnEditorMode", &Machine::OnEditorMode);
}

namespace {

using State = MainGameCameraState;

constexpr const char* editorModal = "CameraEditorModal";
constexpr float highEnough = 0.1f;  // below the height after a throw
constexpr float shopSight = 200;

const GameMainParameter& Parameters() { return GameMainParameter::Instance; }
QAVGameMaster& Board() { return *QAVGameMaster::Instance; }

}  // namespace

// ---- states

void MainGameCameraStateMachine::ChangeState(State state) {
    // Stored before the test for a running blend, because EndBlendOnArrival reads it later. A
    // further request in the same blend replaces it.
    nextState = state;
    if (isCameraMoveing) return;
    if (state == State::ExploreMap) {
        cameraMixer->DefaultBlendTime = Parameters().CameraSwitchMovingDuration;
        nextState = CurrentCameraMode == CameraMode::OutsideMode ? State::NormalExploreMap : State::TopdownExploreMap;
    }
    // The order of the enum decides here and in the IsOnAny tests: values before ExploreMap are
    // normal views, those after it explore views. A new state has to be put on the right side.
    nextState < State::ExploreMap ? EnterNormalView(nextState) : EnterExploreView(nextState);
    isCameraMoveing = true;
}

void MainGameCameraStateMachine::CheckIsOnNormalStateAndSet() {
    if (CurrentState != State::Normal) ChangeToNormalState();
}

void MainGameCameraStateMachine::EnterNormalView(State state) {
    Board().BindCameraFollowerToCharacter();
    cameraMixer->DefaultBlendTime = Parameters().CameraSwitchNormalDuration;
    // Must be set before the switch, which reads CurrentState to choose between the normal and the
    // explore camera.
    CurrentState = state;
    // Topdown keeps the offsets that the normal camera has at the moment; Normal loads those of
    // the mode again.
    if (state == State::Normal) ApplyModeSettings();
    SwitchCameraByModeAndState();
}

void MainGameCameraStateMachine::EnterExploreView(State state) {
    Board().RemoveCameraFollowerFromCharacter();
    CurrentState = state;
    SwitchCameraByModeAndState();
    const bool isEdited =
        OnEditorMode && state == State::TopdownExploreMap && CurrentCameraMode == CameraMode::CustomCamera;
    // Entering the view again while the editor is open does not open a second one.
    if (isEdited && !Browser::ExistModal(editorModal)) Browser::ShowModal(editorModal);
}

// ---- cameras

VirtualCamera& MainGameCameraStateMachine::NormalCamera() const { return *NormalCameras.at(Mode()); }

std::vector<Ref<VirtualCamera>> MainGameCameraStateMachine::AllCameras() const {
    auto all = NormalCameras;
    all.insert(all.end(), ExploreCameras.begin(), ExploreCameras.end());
    all.push_back(defaultCamera);
    return all;
}

void MainGameCameraStateMachine::ForceUpdateCameraModeAndState() {
    // The offsets come first, since the switch copies them from the normal camera to the default
    // camera or to the explore controller.
    ApplyModeSettings();
    SwitchCameraByModeAndState();
}

void MainGameCameraStateMachine::ApplyModeSettings() {
    NormalCamera().Body.Offset = Parameters().CameraPositionSettings().at(Mode());
    NormalCamera().Aim.Offset = Parameters().CameraRotationSettings().at(Mode());
}

void MainGameCameraStateMachine::ForceUpdateDefaultCamera() {
    defaultCamera->Aim.Offset = NormalCamera().Aim.Offset;
    defaultCamera->Body.Offset = NormalCamera().Body.Offset;
}

void MainGameCameraStateMachine::SwitchCameraByModeAndState() {
    for (const auto& camera : AllCameras()) {
        // The default camera is left as it is, because both switches below read its position. The
        // others go off, and the one chosen is turned on at the end.
        if (camera != defaultCamera) camera->GetObject().SetActive(false);
    }
    IsOnAnyNormalView() ? SwitchToNormalCamera() : SwitchToExploreCamera();
    currentCamera->GetObject().SetActive(true);
}

void MainGameCameraStateMachine::SwitchToNormalCamera() {
    // Before the first switch there is no camera to leave. Later the one being left is put where
    // the default camera stands, which has to happen before currentCamera is replaced.
    if (currentCamera) {
        currentCamera->GetObject().SetWorldPosition(defaultCamera->GetObject().WorldPosition());
        currentCamera->GetObject().SetWorldRotation(defaultCamera->GetObject().WorldRotation());
    }
    currentCamera = &NormalCamera();
    ForceUpdateDefaultCamera();
    currentxploreCameraController = nullptr;
    SetNormalCameraDampTime(0);
}

void MainGameCameraStateMachine::SwitchToExploreCamera() {
    const VirtualCamera& normal = NormalCamera();
    currentCamera = ExploreCameras.at(Mode());
    normal.GetObject().SetWorldPosition(defaultCamera->GetObject().WorldPosition());
    defaultCamera->Body.Offset = normal.Body.Offset;
    currentxploreCameraController = ExploreCameraControllers.at(Mode());
    // Exploring begins with the normal camera's offsets, so it starts from the same height and
    // angle. The controller ignores the position offset if its Host has another kind of body than
    // its trace type asks for.
    currentxploreCameraController->SetTraceOffsetPosition(normal.Body.Offset);
    currentxploreCameraController->SetRotationOffset(normal.Aim.Offset);
    currentxploreCameraController->ForceRetakeLastButtonPosition();
}

void MainGameCameraStateMachine::SetNormalCameraDampTime(float seconds) {
    // Goes by the enum's order: OutsideMode and InsideMode_01 get the damping, later modes keep
    // their own.
    if (CurrentCameraMode > CameraMode::InsideMode_01) return;
    NormalCamera().Aim.HorizontalDamping = NormalCamera().Aim.VerticalDamping = seconds;
}

void MainGameCameraStateMachine::BindFollowTarget(const Ref<Object>& target, bool asAimTarget) {
    followTarget = target;
    SetFollowTarget(target);
    // Without asAimTarget the cameras go on looking at whatever they looked at before.
    if (asAimTarget) BindLookAtTarget(target);
}

void MainGameCameraStateMachine::BindLookAtTarget(const Ref<Object>& target) {
    aimTarget = target;
    SetAimTarget(target);
}

void MainGameCameraStateMachine::SetFollowTarget(const Ref<Object>& target) {
    // Cameras that are switched off get the target too, so a later switch needs no new binding.
    for (const auto& camera : AllCameras()) camera->Follow = target;
}

void MainGameCameraStateMachine::SetAimTarget(const Ref<Object>& target) {
    for (const auto& camera : AllCameras()) camera->LookAt = target;
}

// ---- every frame

void MainGameCameraStateMachine::OnFrame() {
    if (!currentCamera) return;
    // The rise waits until the blend is over, as both would change the current camera's place.
    if (isCameraMoveing) return EndBlendOnArrival();
    if (ThrowDiceMoveing && IsOnAnyExploreView()) RiseAfterThrow();
}

void MainGameCameraStateMachine::EndBlendOnArrival() {
    const bool isThere = SamePlace(cameraMixer->GetObject().WorldPosition(), currentCamera->Pose().position);
    // Either sign ends the blend: the mixer stands where the current camera does, or it reports
    // its arrival.
    if (!isThere && !cameraMixer->HasArrivedAt(*currentCamera)) return;
    // Has to be cleared before the waiting request is carried out, or ChangeState would merely
    // store it again.
    isCameraMoveing = false;
    if (nextState == State::ExploreMap) ChangeToExploreMapState();
    // If exploring was just entered, ChangeState has already replaced nextState with one of the
    // two explore states, so hasZoomed is kept.
    if (nextState < State::ExploreMap) hasZoomed = false;
}

void MainGameCameraStateMachine::RiseAfterThrow() {
    const auto& controller = currentxploreCameraController;
    // ThrowDiceMoveing stays set here, so the rise is tried again in the next frame.
    if (!controller || !controller->IsCanGetTraceOffsetPosition()) return;
    Vector3 offset = controller->GetTraceOffsetPosition();
    if (offset.y < Parameters().AfterThrowZoomOutHight - highEnough) {
        // Each frame covers a share of what is left. With a height of 20 and a speed of 0.1, a
        // camera at 10 goes to 11 and then to 11.9. Such steps come ever closer without landing on
        // 20, so the rise counts as done from 19.9, by highEnough.
        offset.y = Lerp(offset.y, Parameters().AfterThrowZoomOutHight, Clamp01(Parameters().AfterThrowZoomOutSpeed));
        controller->SetTraceOffsetPosition(offset);
        return;
    }
    ThrowDiceMoveing = false;
    const auto hints = CharacterMoveDirectionHint::Instance;
    const auto die = ThrowDiceModal::Instance;
    if (die && die->isThrowingDice) return;  // it shows them as soon as taps on them count
    if (hints && !Board().Is(Act::isCharacterMoveing)) hints->EnableShowDirections(true);
}

// ---- the shop shortcut

void MainGameCameraStateMachine::OnLateStep() {
    if (QavEventDramaView::IsRunEvent || !TalentPlanGame::Instance || !MapDataLoader::Instance) return;
    if (MapDataLoader::Instance->CurrentMapName == MapName::MainMap) CheckCastShopMasu();
}

void MainGameCameraStateMachine::CheckCastShopMasu() {
    Ref<ShopMasuTrigger>& shown = ShopMasuTrigger::CurrentShowTrigger;
    const auto shop = ShopInSight();
    if (!shop) {
        // The exchange forgets the shop as it tests for it, so the shortcut is closed once and not
        // again in each frame without a shop.
        if (std::exchange(shown, nullptr)) TalentPlanGame::Instance->CloseShopShortCut();
        return;
    }
    // A tutorial or fog keeps the shortcut from opening but does not close one that is shown. That
    // one stays until no shop is in sight.
    if (shown || Board().Is(Act::isShowingTutorial) || MapDataLoader::Instance->IsUnderFog(shop->islandID)) return;
    shown = shop;
    TalentPlanGame::Instance->ShowShopShorCut(shop->island);
}

// Only one that the player has gone looking for counts.
Ref<ShopMasuTrigger> MainGameCameraStateMachine::ShopInSight() const {
    const QAVGameMaster& master = Board();
    if (!canShowShopTrigger || !master.Player || master.Is(Act::isCharacterMoveing)) return nullptr;
    if (SamePlace(master.Player->GetObject().WorldPosition(), master.CameraFollowAndAimTarget->WorldPosition())) {
        return nullptr;
    }
    return ShopMasuTrigger::SeenBy(cameraMixer->GetObject(), shopSight);
}
