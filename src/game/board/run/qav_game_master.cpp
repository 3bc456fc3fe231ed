/*
 * Holds the state of a training run and runs its board-wide actions. OnWake registers the run and
 * gives it the full number of turns; CheckSaveData may then lower that from a loaded record, and
 * CostGameTurnSilent counts it down and stores the result. The `acts` counters say what is going
 * on: card play holds one, and IsPlayersTurn and AnyPopView read them together with the modals and
 * the story view to decide whether the player may act. Teleports, camera handling and the end
 * screen are routines built from the same pawn, camera target and pad.
 */
#include "game/board/run/qav_game_master.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "content/sheets/game_main_parameter.h"
#include "core/util/undo.h"
#include "engine/draw/camera.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "game/board/cameras/camera_scroll.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/cameras/off_screen_arrow_marker.h"
#include "game/board/cameras/vantry_moving_controller.h"
#include "game/board/effects/lens_flare_sensor.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/character_move_direction_hint.h"
#include "game/board/moving/people.h"
#include "game/board/moving/stop_sequence.h"
#include "game/board/run/board_music.h"
#include "game/board/run/board_notices.h"
#include "game/board/run/talent_plan_game.h"
#include "game/training/cards/card_class_registry.h"  // upwards: a card may do anything on the board
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/browser.h"

DESCRIBE(QAVGameMaster) {
    c.Base<Component>();
    c.Field("mapLoader", &QAVGameMaster::mapLoader);
    c.Field("mainCamera", &QAVGameMaster::mainCamera);
    c.Field("mainGameCameraStateMachine", &QAVGameMaster::mainGameCameraStateMachine);
    c.Field("cameraScroll", &QAVGameMaster::cameraScroll);
    c.Field("CameraFollowAndAimTarget", &QAVGameMaster::CameraFollowAndAimTarget);
    c.Field("LensFlareSensor", &QAVGameMaster::LensFlareSensor);
    c.Field("SGPC", &QAVGameMaster::SGPC);
    c.Field("hitWorkableLayer", &QAVGameMaster::hitWorkableLayer);
    c.Field("RaycastWorkableLayer", &QAVGameMaster::RaycastWorkableLayer);
    c.Field("isLockDiceResult", &QAVGameMaster::isLockDiceResult);
}

namespace {

constexpr int DieFaces = 6;
constexpr float FarFromPawn = 5;

// Modals that AnyPopView treats as covering the board, matched by name. IsPlayersTurn doesn't use
// this list, as it asks for any modal at all.
constexpr const char* CoveringModals[] = {
    "YesNoDialogueModal",
    "CharacterStatusModal",
    "CharacterSkillModal",
    "CardItemBackpackModal",
    "LoadingModal",
    "BattleModal",
    "IkuseEquipmentShopModal",
    "RandomPickModal",
    "SimpleMessageModal",
    "CharacterStatusChangeModal",
    "RandomTreasureChestModal",
    "AbilityMasuEventModal",
};

}  // namespace

void QAVGameMaster::OnWake() {
    Instance = this;
    BeginRun();
    remainTurn_ = GameMainParameter::Instance.GameTotalTurn;
}

void QAVGameMaster::OnStart() {
    if (OffScreenArrowMarker::Instance) OffScreenArrowMarker::Instance->BindRenderCamera(mainCamera);
}

// ---- the turn

void QAVGameMaster::SetRemainTurn(int turn) {
    // Values outside 1 to the total are ignored rather than clamped, so this can't bring a run to
    // 0 turns; GameEnd does that.
    if (turn > 0 && turn <= GameMainParameter::Instance.GameTotalTurn) remainTurn_ = turn;
}

void QAVGameMaster::CostGameTurn() {
    CostGameTurnSilent(1);
    AudioSystem::PlaySe("J7_SE_154");
}

// The count stops at 0, yet the loop runs for the full cost: with 2 turns left and a cost of 3,
// the trainee still goes through TurnCost three times. Saving comes last, so that the record holds
// the lowered count and the state after the turn.
void QAVGameMaster::CostGameTurnSilent(int costTurn) {
    remainTurn_ = std::max(remainTurn_ - costTurn, 0);
    Log::Info("Turns left: {}", remainTurn_);
    for (int turn = 0; turn < costTurn; ++turn) {
        Trainee().TurnCost();
        // Comes after TurnCost, so that the power is read from the trainee's state as the turn
        // leaves it. The hints below depend on it.
        ResetDicePower();
    }
    // The farthest throw of one die: 6 squares at power 1, 12 at power 2.
    CharacterMoveDirectionHint::Instance->CalculateNextMovableMasu(DebugDicepower * DieFaces);
    Player->oriNpcData_ = People::MoveNpcPositionData(Player->isMatchNpc, DebugDicepower);
    Trainee().DoSave(true);
}

void QAVGameMaster::ResetDicePower() {
    DebugDicepower = Trainee().IsInclinationActive(QavIkuseiEnums::InclinationType::Sports) ? 2 : 1;
}

void QAVGameMaster::GameEnd() {
    remainTurn_ = 0;
    TalentPlanGame::Instance->UpdateTurnInfo();
}

// ---- what is going on

bool QAVGameMaster::TakesSquares() const {
    return !Is(Act::IsCheckingMoveTarget) && !Is(Act::BlockMasuCheck) && !Is(Act::IsShowDialog);
}

bool QAVGameMaster::IsPlayersTurn() {
    // Instance is tested first because the function is static and may be asked when there is no
    // board. One holder of any act is enough to make the answer false.
    return Instance && std::ranges::all_of(Instance->acts, [](int holders) { return holders == 0; }) &&
           !Browser::AnyModal() && !QavEventDramaView::IsRunEvent;
}

// More than a query: whenever something covers the board, it also hides the mark in the middle of
// the screen.
bool QAVGameMaster::AnyPopView() {
    const auto explorer = mainGameCameraStateMachine->currentxploreCameraController;
    const bool covered = std::ranges::any_of(CoveringModals, Browser::ExistModal) || QavEventDramaView::IsRunEvent ||
                         mainGameCameraStateMachine->IsOnAnyNormalView() || (explorer && explorer->FollowMode) ||
                         Is(Act::IsOnIslandUnlockAnimation);
    if (covered) HideCenterMark();
    return covered;
}

bool QAVGameMaster::IsIkuseEquipmentShopModalExist() const { return Browser::ExistModal("IkuseEquipmentShopModal"); }

// ---- the record

void QAVGameMaster::LoadData(const std::optional<InGameSaveData>& record) {
    QAV_INGAME_SAVE_DATA = record;
    if (record) RestoreState(*record);
}

void QAVGameMaster::CheckSaveData() {
    // Without a record the full count from OnWake stands. A stored count is clamped, so 50 turns
    // in a game of 40 become 40. The flag below is set either way, as it tells that the check is
    // over, not that a record was found.
    if (QAV_INGAME_SAVE_DATA) {
        Log::Info("{}", QAV_INGAME_SAVE_DATA->ToJson());
        remainTurn_ = std::clamp(QAV_INGAME_SAVE_DATA->LeftTurn, 0, GameMainParameter::Instance.GameTotalTurn);
    }
    isDoneSaveDataCheck = true;
}

std::string QAVGameMaster::CreateSaveData() {
    InGameSaveData record = StoredState();
    record.LastMapName = EnumName(mapLoader->CurrentMapName);
    record.LastStopMasuUid = Player->currentStopMasu->uId;
    record.ChallengeNPCid = mapLoader->GetChallengeNPCID();
    record.IsChallengeNPCState = Player->isGotChallengeCardState;
    record.IsSleepByTrap = IsSleepByTrap() && !IsResting();  // a rest is stored when it has been slept through
    record.IsSkipPlayTurnAndHappenEvent = Player->isSkipPlayTurnAndHappenEvent;
    for (const auto& [character, square] : mapLoader->GetNowActiveNpcMasuIdDictionary()) {
        // Pairs are stored flat, character first and square second: character 7 on square 42 adds
        // 7, 42. Whoever reads the list must take it two at a time, in this order.
        record.NpcMasuIdDictionary.push_back(character);
        record.NpcMasuIdDictionary.push_back(square);
    }
    return record.ToJson();
}

bool QAVGameMaster::IsSleepByTrap() const { return Player && Player->isSleepByTrap; }

bool QAVGameMaster::IsResting() const { return Is(Act::onSleepAction); }

int QAVGameMaster::ChallengerId() const { return mapLoader->GetChallengeNPCID(); }

// ---- cards

void QAVGameMaster::UseCard(QavIkuseiEnums::Card card) { StartRoutine(PlayCard(card)); }

// `playing` lives until the card's routine ends, so the command act is held throughout. UseCard
// starts this and returns at once, without waiting for the card.
Routine QAVGameMaster::PlayCard(QavIkuseiEnums::Card card) {
    const Acting playing(Act::Command);
    co_await CardClassRegistry::Play(card);
}

Routine QAVGameMaster::ProcessTeleportationCard(Ref<Masu> target, bool useJump, bool useDoStop) {
    if (useJump) co_await Player->DoCharacterJump();
    co_await CarryPawnTo(target);
    co_await AnnounceLanding(target);
    // The stop on the new square is optional and comes after the landing message, so its
    // consequences don't run into the announcement.
    if (useDoStop) co_await StopSequence::DoStopMove(Player);
}

// The pawn and camera are moved only once the screen is fully faded out, so the jump across the
// board isn't seen. Steps left from a throw are dropped first, or they would be walked from the
// new square. Fading in isn't awaited, so the landing plays while the picture returns.
Routine QAVGameMaster::CarryPawnTo(Ref<Masu> target) {
    ScreenFade fade;
    co_await fade.Out(0.75f);
    canMoveAmount = 0;
    Player->SetToMasuPosition(target, true);
    DoResetCameraPosition();
    co_await Seconds(0.5f);

    fade.In(1);
    CharacterMoveDirectionHint::Instance->RemoveAllHint();
    co_await Player->DoCharacterLanding();
}

Routine QAVGameMaster::AnnounceLanding(Ref<Masu> target) {
    co_await Seconds(0.25f);
    co_await BoardNotices::ShowLandingMessage(target);
    // Releases the pad only after the message has been shown; a caller that skips this routine
    // must unlock it some other way.
    SGPC->UnlockGamePadInput(0.15f);
}

// ---- the camera

void QAVGameMaster::SetMainCameraEnable(bool enable) {
    if (Instance) Instance->mainCamera->SetSwitchedOn(enable);
}

bool QAVGameMaster::IsCameraFarFromPawn() const {
    return glm::distance(CameraFollowAndAimTarget->WorldPosition(), Player->GetPosition()) > FarFromPawn;
}

// Detaches the camera target before placing it at the pawn, so that it no longer follows the
// pawn's movement. An explore view already open is kept; otherwise the state machine goes through
// the normal state into exploring.
void QAVGameMaster::DoResetCameraPosition() {
    RemoveCameraFollowerFromCharacter();
    CameraFollowAndAimTarget->SetWorldPosition(Player->GetPosition());
    if (mainGameCameraStateMachine->IsOnAnyExploreView()) return;
    mainGameCameraStateMachine->ChangeToNormalState();
    mainGameCameraStateMachine->ChangeToExploreMapState();
}

void QAVGameMaster::BindCameraFollowerToCharacter() {
    CameraFollowAndAimTarget->SetParent(&Player->GetObject());
    // A position relative to the new parent, so zero puts the target exactly on the pawn.
    CameraFollowAndAimTarget->Position = Vector3(0);
}

void QAVGameMaster::RemoveCameraFollowerFromCharacter() {
    CameraFollowAndAimTarget->SetParent(Player->GetObject().Parent(), true);
}

void QAVGameMaster::ExitCameraMoveMode() { mainGameCameraStateMachine->ChangeToNormalState(); }

void QAVGameMaster::HideCenterMark(bool force) {
    if (OffScreenArrowMarker::Instance) OffScreenArrowMarker::Instance->SetMoveCenterMarkEnable(false, force);
}

// ---- music and the end

void QAVGameMaster::SwitchBgmByMapName() {
    const auto tune = BoardMusic(mapLoader->CurrentMapName, Player->currentStopMasu->islandID);
    if (tune) AudioSystem::ReturnToBgm(*tune);
}

// Switches the pad off, then waits until the run's page is back and no story runs, so the final
// status doesn't open over either. It ends as soon as the modal is requested, not when it is
// closed.
Routine QAVGameMaster::DoWaitForEndEvent() {
    const auto pad = TalentPlanGame::Instance->SGPC;
    pad->ClearLastSelect();
    pad->ClearSelectButton();
    pad->SetSwitchedOn(false);
    co_await Until([] { return Browser::ExistPage("TalentPlanGame") && !QavEventDramaView::IsRunEvent; });
    co_await Seconds(1);
    ShowEndResult();
}

void QAVGameMaster::ShowEndResult() {
    Time::SetScale(1);
    Browser::ShowModal("CharacterStatusModal?IsGameEnd=True");
}

void QAVGameMaster::ReleaseAllPool() {
    for (const auto& pool : World::FindAll<PoolBehaviour>(true)) {
        // Pools under a root that outlives scene changes are left alone, since they are needed
        // beyond this board.
        if (pool && !pool->GetObject().Root().SurvivesSceneLoads()) pool->DestroyAll();
    }
}

HiddenBoard::HiddenBoard() {
    QAVGameMaster::SetMainCameraEnable(false);
    Browser::HidePageRoot();
}

// Camera and page are brought back in separate steps. The browser may be gone by then, hence the
// test; SetMainCameraEnable makes the same kind of test for the board.
HiddenBoard::~HiddenBoard() {
    Undo([] { QAVGameMaster::SetMainCameraEnable(true); });
    Undo([] {
        if (Browser::HasInstance()) Browser::ShowPageRoot();
    });
}
