/*
 * Walks the pawn over the board square by square and settles what follows when it stops. WalkOn
 * picks a neighbour and starts DoMoveToTargetPoint, whose tween calls Arrive at its end; Arrive
 * then walks on, halts for a new choice or stops, so the steps form a chain and not a loop.
 * isMoving is set for the whole walk, across the gaps between steps, and canMoveAmount on the game
 * master holds the steps left. At a stop the player may be asked: a yes starts the stop sequence,
 * anything else leads a step back or to the start of the walk.
 */
#include "game/board/moving/qav_player.h"

#include <fmt/ranges.h>

#include <numbers>

#include "audio/audio_system.h"
#include "content/sheets/game_main_parameter.h"
#include "core/game_setting.h"
#include "core/util/for_now.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/cameras/vantry_moving_controller.h"
#include "game/board/moving/character_animation_manager.h"
#include "game/board/moving/character_foot_print.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/stop_sequence.h"
#include "game/board/moving/throw_dice_modal.h"
#include "game/board/run/board_notices.h"
#include "game/board/run/talent_plan_game.h"
#include "game/board/squares/masu.h"
#include "game/characters/stats/card_id.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/record/qav_user_data.h"
#include "save/qav_option_data_manager.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

DESCRIBE(QavPlayer) {
    c.Base<BoardToken>();
    c.Field("PawnHeight", &QavPlayer::PawnHeight);
    c.Field("NpcHeight", &QavPlayer::NpcHeight);
    c.Field("HopHeight", &QavPlayer::HopHeight);
}

namespace {

constexpr float stairsHeight = 0.45f, jumpHeight = 5;
constexpr const char *stepsOnLand = "QAV_SE_022", *stepsOnPlanks = "QAV_SE_023";

Vector3 StandingPlace(const Masu& square) {
    return square.GetPosition() + Vector3(0, square.IsRoad() && IsStairs(square) ? stairsHeight : 0, 0);
}

GoDirection DirectionByPlace(Vector3 from, Vector3 to) {
    // x is compared before z, so a square that differs in both gives a sideways direction. Left is
    // towards larger x: from 2 to 5 is Left.
    if (from.x != to.x) return from.x > to.x ? GoDirection::Right : GoDirection::Left;
    if (from.z != to.z) return from.z > to.z ? GoDirection::Up : GoDirection::Down;
    return GoDirection::None;
}

void ShowStepsLeft() {
    if (const auto page = TalentPlanGame::Instance) page->UpdateMoveAmount(GameMaster().canMoveAmount, true);
}

void LetCameraFollow(bool follow) {
    if (const auto explore = BoardCameras().currentxploreCameraController) explore->FollowMode = follow;
}

// From wherever the player has zoomed it, a unit each frame, to the height at which a turn begins.
Routine doLerpCameraAngle() {
    const float height = GameMainParameter::Instance.CameraPositionSettings()[int(BoardCameras().CurrentCameraMode)].y;
    // The controller is fetched anew each frame, since the camera mode may change during the wait;
    // without one the loop ends.
    while (const auto explore = BoardCameras().currentxploreCameraController) {
        if (!explore->IsCanGetTraceOffsetPosition()) co_return;
        Vector3 offset = explore->GetTraceOffsetPosition();
        if (std::abs(offset.y - height) <= 0.1f) co_return;
        GameMaster().cameraStep = 0;
        // From 12 to 9.5 the height goes over 11 and 10 to 9.5, and the next round finds it close
        // enough.
        offset.y += std::clamp(height - offset.y, -1.0f, 1.0f);
        explore->SetTraceOffsetPosition(offset);
        co_await NextFrame();
    }
}

void HurryIfWished() {
    const float fast = GameMainParameter::Instance.Option_HighMoveSpeed;
    // The scale is only ever raised here, so a faster one is kept; SilenceFootsteps sets it back
    // to 1.
    if (QAVOptionDataManager::GetInt("IkuseiMoveSpeed") == 1 && Time::Scale() < fast) Time::SetScale(fast);
}

// The card that leads to the nearest person has asked already.
bool TakeMeetingCard() {
    auto& lastUsed = Trainee().CardLog.LastUsedCard;
    if (!lastUsed || lastUsed->m_ID != QavIkuseiEnums::Card::IKUSEI_CARD_Deai) return false;
    // Cleared through the reference, so the card spares the player the question at one stop only.
    lastUsed = nullptr;
    return true;
}

}  // namespace

void QavPlayer::OnStart() { SetHeight(GameMaster().Player == this ? PawnHeight : NpcHeight); }

void QavPlayer::OnDisable() {
    isMoving.reset();
    // The halved volume and the raised time scale do not belong to this object, so they must be
    // put back even when a walk is cut short.
    SilenceFootsteps();
}

// An error must not keep the pawn on its way for ever.
void QavPlayer::OnFrame() {
    // While the step's routine or the hop's tween runs, it will lead on by itself. With neither
    // running and isMoving still set, the chain has broken and nothing else would end the walk.
    if (!isMoving || step.IsRunning() || hop.IsRunning()) return;
    GameMaster().canMoveAmount > 0 ? HaltOnTheWay() : StopHere();
}

// ---- setting out

bool QavPlayer::TakeWayTo(const Ref<Masu>& square) {
    const auto way = MoveHints().GetTargetAutoMovePath(square);
    // An unreachable square empties the path, so that the former one is not followed by mistake.
    AutoMovePath = way.value_or(MasuPath());
    return way.has_value();
}

void QavPlayer::ConcatAutoMoveMasu(MasuPath entries) {
    // The entries go in front and are walked before what was already planned.
    AutoMovePath.insert(AutoMovePath.begin(), entries.begin(), entries.end());
    std::vector<std::string> steps;
    for (const auto& [square, direction] : AutoMovePath) {
        steps.push_back(fmt::format("{}||{}", square->GetObject().Name, EnumName(direction)));
    }
    Log::Info("AutoMovePath=> {}", fmt::join(steps, ">"));
}

moveableMasuInfo QavPlayer::GetAutoMoveNextMasu() {
    // Needs a path that is not empty; both callers test for that.
    const moveableMasuInfo next = AutoMovePath.front();
    AutoMovePath.erase(AutoMovePath.begin());
    return next;
}

void QavPlayer::StartAutoMove() {
    if (!CanSetOut() || AutoMovePath.empty()) return;
    const moveableMasuInfo next = GetAutoMoveNextMasu();
    const GoDirection fixed = FixedDirectionOf(*next.masu);
    // Where this square and the next both have a fixed direction, that of the next one is taken
    // and not the one the path gives.
    if (fixed != GoDirection::None && FixedDirectionOf(*currentStopMasu) != GoDirection::None) {
        WalkOn(fixed);
    } else {
        LeaveFor(next);
    }
}

void QavPlayer::caculateGoDirectionAndStartMoveAction(const Ref<Masu>& touched) {
    // Only the side on which the touched square lies counts: the pawn sets out to its neighbour
    // there, which may be another square.
    AutoMovingWithDirection(DirectionByPlace(currentStopMasu->GetPosition(), touched->GetPosition()));
}

void QavPlayer::AutoMovingWithDirection(GoDirection direction) {
    if (!CanSetOut()) return;
    // Otherwise the pawn would turn back to the old path after its first step in the chosen
    // direction.
    AutoMovePath.clear();
    WalkOn(direction);
}

bool QavPlayer::CanSetOut() const { return !isMoving && GameMaster().canMoveAmount > 0; }

// A path knows in which direction a square is entered. Behind a bent road that is not the one to set out in.
bool QavPlayer::LeaveFor(const moveableMasuInfo& next) {
    const GoDirection link = DirectionBetween(currentStopMasu, next.masu);
    return WalkOn(link != GoDirection::None ? link : next.goDirectionFromCharacter);
}

// Straight on, or else to the only side there is. False when the player has to decide.
bool QavPlayer::WalkOn(GoDirection direction) {
    const auto neighbour = [this](GoDirection way) { return currentStopMasu->getFrowardMasu(way); };
    if (!neighbour(direction)) {
        const auto [left, right] = SidesOf(direction);
        // Equal means that both sides are open or both closed, a fork or a dead end. With exactly
        // one open the bend is followed unasked; going back is not considered.
        if (bool(neighbour(left)) == bool(neighbour(right))) return false;
        direction = neighbour(left) ? left : right;
    }
    // Set before the step starts, because the animation reads it, and so does Arrive when a road
    // has to be walked on from.
    currentGoDirection = direction;
    step = StartRoutine(DoMoveToTargetPoint(neighbour(direction)));
    return true;
}

// ---- a step

Routine QavPlayer::DoMoveToTargetPoint(Ref<Masu> target) {
    // isMoving stays set from step to step, so only the first one waits for the camera and the
    // preparations.
    if (!isMoving) co_await SetOut();
    AnimationManager->DoMove(currentGoDirection);
    HurryIfWished();
    PlayFootsteps(*target);

    const Vector3 from = GetPosition(), to = StandingPlace(*target);
    const auto move = [this, from, to](float part) {
        SetPosition(glm::mix(from, to, part));
        // Half a sine wave: 0 at both ends and the full HopHeight midway, so the pawn is on the
        // ground whenever a step ends.
        Lift(HopHeight * std::sin(part * std::numbers::pi_v<float>));
    };
    // The routine ends as soon as the tween runs. From then on hop alone shows that the walk is
    // alive, and Arrive carries it on.
    hop = Tween::Number(this, 0, 1, GameMainParameter::Instance.CharacterMoveSpeedMin, move)
              .Ease(Ease::Linear)
              .OnEnd(this, [this, target] { Arrive(target); });
}

Routine QavPlayer::SetOut() {
    // This comes before the first wait, so that CanSetOut refuses another start while the camera
    // is still on its way.
    isMoving.emplace(Act::isCharacterMoveing);
    FadeTo(1, 0.2f);
    SquareMarkers::ShowArrows(false);
    if (const auto modal = ThrowDiceModal::Instance) modal->SetMovingUI(true);
    // A halt does not empty the log, so a walk that goes on after one keeps its first square and
    // step count as the place to return to.
    if (turnMoveLogList.IsEmpty()) {
        characterFootPrint->CreateFootPrint(currentStopMasu, *this);
        turnMoveLogList.Begin(currentStopMasu, GameMaster().canMoveAmount);
    }
    co_await BringCameraToPawn();
    LetCameraFollow(true);
    BoardCameras().SetNormalCameraDampTime(20);
}

Routine QavPlayer::BringCameraToPawn() {
    const ForNow fixing(this, onFixingCameraBeforeMove, true);
    BoardCameras().ThrowDiceMoveing = false;

    // Worked out once, before the aim is moved, since the end of the routine has to know whether
    // the screen was darkened.
    const bool isFar = GameMaster().IsCameraFarFromPawn();
    ScreenFade fade;
    const Ref<Object> aim = GameMaster().CameraFollowAndAimTarget;
    aim->SetParent(&GetObject(), true);
    if (isFar) {
        fade.Out(0);
        aim->Position = Vector3(0);
    } else if (!SamePlace(aim->Position, Vector3(0))) {
        Tween::Position(aim, Vector3(0), 0.5f);
        co_await Seconds(0.5f);
    }
    co_await doLerpCameraAngle();
    if (!isFar) co_return;
    co_await fade.In(0.5f);
    co_await Seconds(0.15f);
}

void QavPlayer::PlayFootsteps(const Masu& target) {
    const char* steps = target.IsRoad() && IsBridge(target) ? stepsOnPlanks : stepsOnLand;
    if (!lastAroundBGMVolume) {
        float& volume = AudioSystem::Instance->mainAroundBGMVolume;
        // On the first step the old volume is stored and half of it set: 0.8 becomes 0.4. Later
        // steps must not come here again, or the volume would go on shrinking.
        lastAroundBGMVolume = std::exchange(volume, volume / 2);
    } else if (footsteps == steps) {
        // On later steps the sound runs on until the ground changes. The first step starts it even
        // if the last walk ended on the same ground.
        return;
    }
    footsteps = steps;
    AudioSystem::SwitchAroundBgm(steps, true);
}

void QavPlayer::SilenceFootsteps() {
    // The stored volume is also the sign that a walk is sounding. Taking it out makes a second
    // call do nothing, so volume and time scale are not reset twice.
    const auto volume = std::exchange(lastAroundBGMVolume, std::nullopt);
    if (!volume) return;
    Time::SetScale(1);
    if (!AudioSystem::Instance) return;
    AudioSystem::PauseAroundBgm();
    AudioSystem::Instance->mainAroundBGMVolume = *volume;
}

void QavPlayer::Arrive(const Ref<Masu>& target) {
    currentStopMasu = target;
    if (target->IsRoad()) {
        // Roads return before the steps are counted, so they cost none. The pawn runs on along
        // them until one forces a stop or leaves the way open.
        if (target->forceStop || !WalkOn(currentGoDirection)) HaltOnTheWay();
        return;
    }

    int& stepsLeft = GameMaster().canMoveAmount;
    // The log works out the new count and the exchange returns the old one; a count that has risen
    // tells that the pawn is retracing its steps.
    const int stepsBefore = std::exchange(stepsLeft, turnMoveLogList.Arrive(target, stepsLeft));
    const bool stepsBack = std::exchange(isOnBackToLastMasu, false);
    // A way that leads back along the pad's steps may pass the entrance on which the turn began.
    const bool retraces = stepsLeft > stepsBefore && !AutoMovePath.empty();
    // Some kinds of square end a walk even with steps left. On the way back they must not, or the
    // pawn would be stopped again where it only means to pass.
    if (stepsLeft < 1 || (EndsAWalk(target->masuType) && !stepsBack && !retraces)) return StopHere();

    ShowStepsLeft();
    if (stepsBack) MoveHints().EnableShowDirections(true);
    DoGetNextAndMove();
}

void QavPlayer::DoGetNextAndMove() {
    if (!AutoMovePath.empty()) {
        const moveableMasuInfo next = GetAutoMoveNextMasu();
        Log::Info("{} |Next Dir ={}", next.masu->GetObject().Name, EnumName(next.goDirectionFromCharacter));
        if (!LeaveFor(next)) HaltOnTheWay();
    } else if (const auto modal = ThrowDiceModal::Instance; modal && modal->IsWalkedByPad()) {
        ComeToRest();  // what was offered for the throw still holds
    } else {
        HaltOnTheWay();
    }
}

// ---- the end of a walk

void QavPlayer::ComeToRest() {
    // Undoes what SetOut and the footsteps set up. The steps left and the log of the walk are
    // kept, so that the pawn can set out again from here.
    isMoving.reset();
    AutoMovePath.clear();
    SilenceFootsteps();
    AnimationManager->DoIdle();
    LetCameraFollow(false);
    if (const auto modal = ThrowDiceModal::Instance) modal->SetMovingUI(false);
}

// With steps left and no way to follow, as where roads fork: the player chooses anew from here.
void QavPlayer::HaltOnTheWay() {
    ComeToRest();
    StartRoutine(OfferSquaresAgain());
}

Routine QavPlayer::OfferSquaresAgain() {
    const Acting choosing(Act::Command);
    // The old hints and squares belong to the place of the former search, so they go before the
    // one from this square begins.
    MoveHints().RemoveAllHint();
    MoveHints().ClearMoveableMasuList();
    co_await MoveHints().SearchInTurn(GameMaster().canMoveAmount);
    MoveHints().CheckNewStopMasuAndShowDirection();
    MoveHints().EnableShowDirections(true);
    GameMaster().DoResetCameraPosition();
    if (const auto modal = ThrowDiceModal::Instance) co_return modal->ChooseAgain();
    co_await Browser::ShowModalUntilGone("ThrowDiceModal?SkipThrowDice=True");  // the walk of a card has none
}

void QavPlayer::StopHere() {
    ShowStepsLeft();
    ComeToRest();
    MoveHints().EnableShowDirections(false);
    const auto modal = ThrowDiceModal::Instance;
    // TakeMeetingCard stands first so that the card is used up even when the pad alone would have
    // spared the question.
    const bool hasAgreed = TakeMeetingCard() || (modal && modal->useRightStickToMove);
    if (!hasAgreed) return void(StartRoutine(AskToStop()));
    if (modal) modal->DoClose();
    DoStop();
}

Routine QavPlayer::AskToStop() {
    std::optional<bool> stays;
    {
        // The inner block ends this act with the answer, before the stop sequence or the way back
        // begins.
        const Acting asking(Act::BlockMasuCheck);
        const std::string question = BoardNotices::LandingText(*currentStopMasu) + "\n" + Phrase("msg_stop");
        stays = co_await Question(question, {.yesNoWindowType = YesNoWindowType::Rectangle});
    }

    const auto modal = ThrowDiceModal::Instance;
    if (stays == true) {
        if (modal) modal->DoClose();
        co_return DoStop();
    }
    // A single step back needs the modal and a mode other than touch. In all other cases a no
    // leads to the square where the walk began.
    const auto back = modal && !GameSetting::IsTouchMode() ? modal->TakePadStepBack(currentStopMasu) : std::nullopt;
    back ? StepBack(*back) : DoBackToLastStopMasu();
}

void QavPlayer::DoStop() { StartRoutine(StopSequence::DoStopMove(this)); }

// ---- going back

void QavPlayer::StepBack(const moveableMasuInfo& to) {
    // Tells the next Arrive not to stop on a square that would otherwise end the walk; Arrive
    // clears it again.
    isOnBackToLastMasu = true;
    GameMaster().cameraStep = 0;
    // Given back before the pawn moves, as Arrive hands this count to the log: from 0 it is
    // already 1.
    ++GameMaster().canMoveAmount;
    ShowStepsLeft();

    const GoDirection fixed = FixedDirectionBackOf(*currentStopMasu);
    const bool isFixed = fixed != GoDirection::None && FixedDirectionBackOf(*to.masu) != GoDirection::None;
    if (isFixed ? WalkOn(Reversed(fixed)) : LeaveFor(to)) return;
    // No step was started, so no Arrive will clear the flag, and the next walk would take its
    // first square for a step back.
    isOnBackToLastMasu = false;
    DoBackToLastStopMasu();
}

void QavPlayer::DoBackToLastStopMasu() {
    // Without a logged walk there is no start to return to, and nothing is changed.
    if (turnMoveLogList.IsEmpty()) return;
    ComeToRest();
    BoardCameras().SetNormalCameraDampTime(0);
    Browser::ShowModal("SimpleFadeModal?SimpleFadeType=2&Duration=1");

    GameMaster().cameraStep = 0;
    // Steps and square must be read before ForgetWalk empties the log. A walk begun with 5 steps
    // gets all 5 again, however many were used.
    GameMaster().canMoveAmount = turnMoveLogList.StepsAtStart();
    SetToMasuPosition(turnMoveLogList.Start(), true);
    ForgetWalk();
    ShowStepsLeft();
    StartRoutine(OfferSquaresAgain());
}

void QavPlayer::ForgetWalk() {
    characterFootPrint->ClearAllFootPrints();
    turnMoveLogList.Clear();
}

// ---- through the air

Routine QavPlayer::DoCharacterJump() {
    BoardCameras().canShowShopTrigger = false;
    if (const auto page = TalentPlanGame::Instance) page->HideOperations();
    co_await Seconds(0.35f);
    GameMaster().ExitCameraMoveMode();
    // The camera has to let go of the pawn before the rise, or it would be carried up along with
    // it.
    GameMaster().RemoveCameraFollowerFromCharacter();
    co_await Seconds(0.25f);
    Shadow->SetActive(false);
    co_await Tween::Y(&GetObject(), GetObject().Position.y + jumpHeight, 1).Ease(Ease::OutQuart).Ended();
}

Routine QavPlayer::DoCharacterLanding() {
    GameMaster().RemoveCameraFollowerFromCharacter();
    Shadow->SetActive(false);
    // The exchange keeps the ground height while it lifts the pawn: from 0.45 it is put at 5.45
    // and then sinks back to 0.45.
    const float ground = std::exchange(GetObject().Position.y, GetObject().Position.y + jumpHeight);
    co_await Tween::Y(&GetObject(), ground, 1).Ease(Ease::OutCirc).Ended();
    // Shadow, camera and shop trigger come back only now that the pawn is down, which ends the
    // state begun by the jump.
    Shadow->SetActive(true);
    GameMaster().BindCameraFollowerToCharacter();
    BoardCameras().canShowShopTrigger = true;
}

Ref<Masu> QavPlayer::GetRandomMass(MasuType type) {
    // Takes the first square of the kind, with no draw among several. A kind missing from the map
    // throws, so callers do not get null.
    if (const Ref<Masu> square = FirstSquareOf(type)) return square;
    throw std::runtime_error(fmt::format("the map has no square {}", EnumName(type)));
}
