// Chooses which of the board's virtual cameras is live. Each camera mode has a normal one, which keeps to the pawn, and
// one for exploring, which the player moves about. It also lifts the camera after a throw, and offers a look at the
// wares of a shop that the camera looks at.
#pragma once

#include "engine/objects/object.h"

class CameraBlender;
class ShopMasuTrigger;
class VantryMovingController;
class VirtualCamera;

// ExploreMap is a request only: it becomes one of the two after it.
enum class MainGameCameraState { Normal, Topdown, ExploreMap, NormalExploreMap, TopdownExploreMap };

enum class CameraMode { OutsideMode, InsideMode_01, InsideMode_02, InsideMode_03, CustomCamera };

class MainGameCameraStateMachine : public Component {
public:
    // Set in the scene; the lists go by mode.
    Ref<CameraBlender> cameraMixer;
    std::vector<Ref<VirtualCamera>> NormalCameras, ExploreCameras;
    std::vector<Ref<VantryMovingController>> ExploreCameraControllers;
    Ref<VirtualCamera> defaultCamera;  // carries the offsets of the normal camera
    bool OnEditorMode = false;         // exploring with the custom camera opens its editor

    Ref<VantryMovingController> currentxploreCameraController;  // none in normal views
    Ref<VirtualCamera> currentCamera;
    MainGameCameraState CurrentState = MainGameCameraState::Normal;
    CameraMode CurrentCameraMode = CameraMode::OutsideMode;
    bool isCameraMoveing = false;   // from one camera to another
    bool ThrowDiceMoveing = false;  // upwards, after a throw
    bool hasZoomed = false;         // the player has taken it away from the pawn
    bool canShowShopTrigger = true;

    // Of the requests that come during a blend, only one for ExploreMap is carried out afterwards.
    void ChangeState(MainGameCameraState state);
    void ChangeToNormalState() { ChangeState(MainGameCameraState::Normal); }
    void ChangeToExploreMapState() { ChangeState(MainGameCameraState::ExploreMap); }
    void CheckIsOnNormalStateAndSet();
    bool IsOnAnyNormalView() const { return CurrentState < MainGameCameraState::ExploreMap; }
    bool IsOnAnyExploreView() const { return CurrentState > MainGameCameraState::ExploreMap; }

    void ChangeCameraMode(CameraMode mode) { CurrentCameraMode = mode; }  // shows at the next switch
    void ForceUpdateCameraModeAndState();
    void ForceUpdateDefaultCamera();
    VirtualCamera& NormalCamera() const;  // of the current mode

    void SetNormalCameraDampTime(float seconds);
    void SetNormalExploreTopViewAfterThrowDice() { ThrowDiceMoveing = true; }

    void BindFollowTarget(const Ref<Object>& target, bool asAimTarget);
    void BindLookAtTarget(const Ref<Object>& target);
    void SetFollowTarget(const Ref<Object>& target);
    void SetAimTarget(const Ref<Object>& target);

    void OnFrame() override;
    void OnLateStep() override;

private:
    size_t Mode() const { return static_cast<size_t>(CurrentCameraMode); }
    std::vector<Ref<VirtualCamera>> AllCameras() const;

    void EnterNormalView(MainGameCameraState state);
    void EnterExploreView(MainGameCameraState state);
    void ApplyModeSettings();
    void SwitchCameraByModeAndState();
    void SwitchToNormalCamera();
    void SwitchToExploreCamera();
    void EndBlendOnArrival();
    void RiseAfterThrow();

    void CheckCastShopMasu();
    Ref<ShopMasuTrigger> ShopInSight() const;

    MainGameCameraState nextState = MainGameCameraState::Normal;
    Ref<Object> aimTarget, followTarget;
};
