// The master of a training run. It lives and dies with the board's scene, holds what the die, the pawn, the squares and
// the cameras share, and does what concerns the whole board: it spends turns, plays cards and writes the board's
// record.
//
// Beside it stand its input (board_input.h), its notices (board_notices.h) and its tutorials (board_tutorials.h).
#pragma once

#include <array>
#include <optional>

#include "engine/objects/object.h"
#include "game/board/map/in_game_save_data.h"
#include "game/board/run/acting.h"
#include "game/training/record/run_state.h"

class Camera;
class CameraScroll;
class LensFlareSensor;
class MainGameCameraStateMachine;
class MapDataLoader;
class Masu;
class QavPlayer;
class ShopMasuTrigger;
class SimpleGamePadCatcher;

class QAVGameMaster : public Component, public RunState {
public:
    static inline Ref<QAVGameMaster> Instance;

    // Set in the scene.
    Ref<MapDataLoader> mapLoader;
    Ref<Camera> mainCamera;
    Ref<MainGameCameraStateMachine> mainGameCameraStateMachine;
    Ref<CameraScroll> cameraScroll;
    Ref<Object> CameraFollowAndAimTarget;
    Ref<::LensFlareSensor> LensFlareSensor;
    Ref<SimpleGamePadCatcher> SGPC;
    uint32_t hitWorkableLayer = 1;      // a bit for each layer that a tap may hit
    uint32_t RaycastWorkableLayer = 1;  // likewise, for the mark in the middle of the screen

    Ref<QavPlayer> Player;  // the pawn; the map loader makes it
    std::vector<Ref<ShopMasuTrigger>> ShopColliders;

    // ---- the turn
    int lastThrowDiceNumber = 0;    // steps of the whole throw
    int DebugDicepower = 1;         // multiplies the next throw, in ordinary play too
    int DebugDiceResult = 0;        // the face of the next throw; 0 leaves it to chance
    bool isLockDiceResult = false;  // a throw keeps these two

    void SetRemainTurn(int turn);
    void CostGameTurn();
    void CostGameTurnSilent(int costTurn);
    void ResetDicePower();  // 2 while a sporting character's skill is active, else 1
    void GameEnd();

    // ---- what is going on
    std::array<int, static_cast<size_t>(Act::Count)> acts{};  // how many hold each: see acting.h
    bool Is(Act act) const { return acts[static_cast<size_t>(act)] > 0; }
    bool TakesSquares() const;
    bool IsBetweenTurns() const override { return !Is(Act::onMasuEvent) && !Is(Act::onSleepAction); }
    static bool IsPlayersTurn();  // there is a board, nobody acts on it, no modal is open and no story runs
    bool isDoneFirstTalentPlanGameInit = false;  // the page has opened the run

    // Whether a window, a story or the camera keeps the player from the board.
    bool AnyPopView();
    bool IsIkuseEquipmentShopModalExist() const;

    // ---- the record
    std::optional<InGameSaveData> QAV_INGAME_SAVE_DATA = InGameSaveData{};  // as loaded; none in a new run
    bool isNewIkusei = false;
    bool isDoneSaveDataCheck = false;
    bool isAllowNormalSaveData = true;  // the character may be kept at the end

    void LoadData(const std::optional<InGameSaveData>& record);
    void CheckSaveData();
    std::string CreateSaveData() override;
    bool IsSleepByTrap() const override;
    bool IsResting() const override;
    int ChallengerId() const override;

    // ---- cards
    void UseCard(QavIkuseiEnums::Card card) override;
    Routine PlayCard(QavIkuseiEnums::Card card);
    Routine ProcessTeleportationCard(Ref<Masu> target, bool useJump, bool useDoStop);
    Routine CarryPawnTo(Ref<Masu> target);  // behind a fade; ends when it has landed
    Routine AnnounceLanding(Ref<Masu> target);

    // ---- the camera
    int cameraStep = 0;             // of the heights that the shoulder buttons go through
    bool isCameraMoving = false;    // by the player's hand; the tap that ends it chooses no square
    bool isLockCameraMove = false;  // by the developers

    void LockCameraMove() { isLockCameraMove = true; }
    void UnlockCameraMove() { isLockCameraMove = false; }
    static void SetMainCameraEnable(bool enable);
    bool IsCameraFarFromPawn() const;  // so far that it comes back behind a fade
    void DoResetCameraPosition();
    void BindCameraFollowerToCharacter();
    void RemoveCameraFollowerFromCharacter();
    void OnCameraMoveMode() { DoResetCameraPosition(); }
    void ExitCameraMoveMode();
    static void HideCenterMark(bool force = false);  // that of the off-screen arrows, if they are there

    // ---- music and the end
    void SwitchBgmByMapName();
    Routine DoWaitForEndEvent();
    void ShowEndResult();
    static void ReleaseAllPool();

    void OnWake() override;
    void OnStart() override;
    void OnDestroy() override { EndRun(); }
};

// While it lives, neither the board nor its page is drawn: a story has the screen to itself.
class HiddenBoard {
public:
    HiddenBoard();
    HiddenBoard(const HiddenBoard&) = delete;
    ~HiddenBoard();
};
